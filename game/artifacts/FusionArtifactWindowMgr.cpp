/*
 * Fills the window of one artifact from its item definition and lists the given heroes beside it,
 * weakest first.
 */
#include "game/artifacts/FusionArtifactWindowMgr.h"

#include "game/cards/ItemHintUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/records/warehouse.h"

REGISTER(FusionArtifactWindowMgr)

void FusionArtifactWindowMgr::Refresh(const std::vector<Row<t_account_warehouse_char>>& heroes, int item_id) {
  object().SetActive(true);
  if (const auto item = GameDataSystem::GetItemDef(item_id)) {
    m_textureIcon->Load(item->icon);
    m_spriteRank->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(item->rank));
    m_labelName->SetText(item->c_name);
    m_labelInfo->SetText(item->description);
    // The result is taken as the number of label pairs in use. The pairs after it are blanked so
    // that no value of an earlier item stays.
    const auto lines = static_cast<std::size_t>(ItemHintUnit::ShowValues(item, m_labelValueName, m_labelValue));
    for (std::size_t i = lines; i < m_labelValueName.size(); ++i) {
      m_labelValueName[i]->SetText("");
      m_labelValue[i]->SetText("");
    }
  }
  auto sorted = heroes;
  // Lowest rank first, then lowest level: (2, 30) comes before (3, 1). With more heroes than slots
  // the strongest ones are left out.
  std::ranges::sort(sorted, {}, [](const auto& hero) { return std::pair(hero->rank, hero->level); });
  for (std::size_t i = 0; i < m_Chars.size(); ++i) {
    m_Chars[i]->object().SetActive(i < sorted.size());
    if (i < sorted.size()) m_Chars[i]->Refresh(sorted[i]);
  }
}
