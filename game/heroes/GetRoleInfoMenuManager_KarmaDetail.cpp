/*
 * Opens a window about the condition that is pressed. OnPress_Condition lets KarmaPopup::Show fill
 * the window and then has ShowExist add a line that depends on whether the cell holds a hero or an
 * item. The mask goes on and off with the window, and enabling the component starts with both off.
 */
#include "game/heroes/GetRoleInfoMenuManager_KarmaDetail.h"

#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/heroes/KarmaPopup.h"
#include "game/inventory/ItemSourceUnit.h"

REGISTER(GetRoleInfoMenuManager_KarmaDetail)

// No way leads on from here, so it says whether a hero is in the house, and where a thing is to be had.
static void ShowExist(const Ref<SceneObject>& label, const ItemInfoUnit& pressed) {
  const auto hero = pressed.refreshVal<t_character_data>();
  const auto item = pressed.refreshVal<t_item_data>();
  const bool wearable = item && (item->item_type == ITEM_TYPE::EQUIP || item->item_type == ITEM_TYPE::ARTIFACT);
  const bool owned = hero && GameDataSystem::GetCharByCid(hero->cid);
  const auto text = StringTable::GetStringByKey(wearable ? "UI_KARMA_ACHIEVED_TIP_EQUIP_SOURCE"
                                                : owned  ? "INVENTORY"
                                                         : "NOT_INVENTORY");
  // Heroes get the line whether owned or not, items only if they are equipment or artifacts.
  label->SetActive(hero || wearable);
  // Wearable implies that there is an item, so its record is read only in that case.
  const auto places = wearable ? ItemSourceUnit::NamesOf(item->drop_description) : "";
  label->GetComponent<UILabel>()->SetText(StringUtility::StringFormat(text, "\n", places, "\n"));
  label->GetComponent<UILabel>()->SetColour(owned || wearable ? Theme::kGood : Theme::kPencil);
}

void GetRoleInfoMenuManager_KarmaDetail::OnPress_Condition(Ref<SceneObject> cell) {
  const auto pressed = cell->GetComponent<ItemInfoUnit>();
  if (!pressed) return;
  m_NodeMask->SetActive(true);
  KarmaPopup::Show(karmaDetail, pressed);
  // Has to come after KarmaPopup::Show, which switches this very label off.
  ShowExist(karmaDetail->FindChild("Label - IsExist"), *pressed);
}

void GetRoleInfoMenuManager_KarmaDetail::OnClick_CloseKarmaDetail() {
  m_NodeMask->SetActive(false);
  karmaDetail->SetActive(false);
}
