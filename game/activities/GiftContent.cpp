/*
 * Draws the things in a present, each in a cell of its own. ShowContents walks the list and hands
 * each item to the GiftContent in its cell.
 */
#include "game/activities/GiftContent.h"

#include "game/app/Number.h"
#include "game/cards/ListUITools.h"
#include "game/ui/GridCells.h"

REGISTER(GiftContent)

void GiftContent::Refresh(const RewardItem& item) {
  const bool hero = item.m_itemType == RewardItem::Character, corners = item.m_itemType == RewardItem::PieceItem;
  m_texture->Load(item.m_iconName);
  m_frame->object().SetActive(hero || corners);
  m_attribute->object().SetActive(hero || corners);
  // Rank and element are read just for heroes and pieces; for the rest both sprites are hidden and
  // keep their old picture.
  if (hero || corners) {
    m_frame->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(item.m_rank));
    m_attribute->SetSprite("icon_type_0" + std::to_string(item.m_element));
  }
  m_glass->SetActive(corners);
  m_light->SetActive(hero);
  m_name->SetText(item.m_name);
  m_amount->SetText("X" + Number(item.m_amount));
}

void ShowContents(const Ref<UIGrid>& grid, const std::vector<RewardItem>& items) {
  const int count = static_cast<int>(items.size());
  for (int i = 0; i < count; ++i) GridCells::At(grid, i)->GetComponentInChildren<GiftContent>()->Refresh(items[i]);
  GridCells::End(grid, count);
}
