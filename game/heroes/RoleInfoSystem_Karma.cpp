/*
 * Fills the two lists of bonds and answers a press on one of their conditions. OnPress_Condition
 * works out whether a hero or an item was pressed, then SetButton loads the popup's two buttons
 * with an operation's name and a text argument. The operations at the end turn that text back into
 * a record, close the popup and lead to the hero, the equipment window or the places where the
 * thing is found.
 */
#include "game/heroes/RoleInfoSystem_Karma.h"

#include "engine/formats/Text.h"
#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/UIButton.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/heroes/KarmaPopup.h"

REGISTER(RoleInfoSystem_Karma)
SPARE_WIDGETS(RoleInfoSystem_Karma);  // the window's buttons choose among the operations

void RoleInfoSystem_Karma::Refresh(const Row<t_account_warehouse_char>& hero) {
  karmaInfoUnit->Refresh(hero);
  godWeaponInfoUnit->Refresh(hero);
  // Placed once both lists have been filled for this hero.
  godWeaponInfoUnit->PlaceBelow(karmaInfoUnit);
}

void RoleInfoSystem_Karma::OnPress_Condition(Ref<SceneObject> cell) {
  const auto pressed = cell->GetComponent<ItemInfoUnit>();
  if (!pressed) return;
  KarmaPopup::Show(karmaDetail, pressed);
  const auto hero = pressed->refreshVal<t_character_data>();
  labelTitle->SetText(
      LanguageStringTable::GetText(hero ? "UI_ROLEINFO_CHAR_DESCRIPTION" : "UI_ROLEINFO_GODWEAPON_DESCRIPTION"));
  std::string id;
  if (hero) {
    // The way to get a hero leads through his pieces, so this id is that of the piece item, while
    // the Go button below carries the hero's own cid.
    id = std::to_string(GameDataSystem::GetCharPieceId(hero->cid));
    const bool owned = GameDataSystem::GetCharByCid(hero->cid) != nullptr;
    SetButton("Btn - Go", "CHARLIST_ALL", "OnClick_ChangeCharReview", hero->cid, owned);
  } else if (const auto item = pressed->refreshVal<t_item_data>()) {
    id = std::to_string(item->guid);
    const bool wearable = item->item_type == ITEM_TYPE::EQUIP || item->item_type == ITEM_TYPE::ARTIFACT;
    // Go is offered for equipment and artifacts that lie in the warehouse; the type test comes
    // first, so other items skip the search.
    const bool owned = wearable && GameDataSystem::IsExistEquipInWarehouse(item->guid, item->sub_type);
    SetButton("Btn - Go", "CHARACTER_25_EQUIP", "OnClick_ShowEquipWindow", id, owned);
  }
  SetButton("Btn - Get", "CHARACTER_24_TOGET", "OnClick_ShowSource", id, true);
}

void RoleInfoSystem_Karma::SetButton(const char* name, const char* text, const char* operation,
                                     const std::string& argument, bool active) {
  const auto button = karmaDetail->FindChild(name);
  const auto press = button->GetComponent<UIButton>();
  // The click is bound anew at each call, since the same two buttons serve heroes and items in
  // turn. An inactive one isn't given the operation, and its colour and frame change with it.
  press->SetClick(&object(), active ? operation : "");
  press->m_text = argument;
  const auto label = button->FindChild("Label - Text")->GetComponent<UILabel>();
  label->SetText(LanguageStringTable::GetText(text));
  label->SetColour(active ? Theme::kInk : Theme::kOff);
  button->FindChild("Sprite - Frame")->GetComponent<UISprite>()->SetSprite(active ? "btn_gold" : "btn_paper_off");
}

void RoleInfoSystem_Karma::OnClick_ChangeCharReview(std::string cid) {
  const auto hero = GameDataSystem::GetCharByCid(cid);
  // The hero is looked up afresh by his cid; if he isn't found, the popup stays open and the
  // screen keeps its hero.
  if (!hero) return;
  CloseWindows();
  object().GetComponent<RoleInfoSystem>()->Refresh_Char(hero);
}

void RoleInfoSystem_Karma::OnClick_ShowEquipWindow(std::string item_id) {
  const auto item = Lookup(GameDataSystem::m_item_data, ToInt(item_id));
  if (!item) return;
  CloseWindows();
  // Sent by name to this object, where the equipment tab has an operation so called that takes the
  // kind as a number.
  object().Send("OpenChangeEquipWindow", item->sub_type);
}

void RoleInfoSystem_Karma::OnClick_ShowSource(std::string item_id) {
  const auto item = Lookup(GameDataSystem::m_item_data, ToInt(item_id));
  CloseWindows();
  if (!item) return;
  const auto type = item->sub_type == ITEM_TYPE::CHAR_PIECE ? SourceHintType::charPiece : SourceHintType::godWeapon;
  object().GetComponent<RoleInfoSystem>()->ShowSourceStageHint(item->guid, 0, type);
}
