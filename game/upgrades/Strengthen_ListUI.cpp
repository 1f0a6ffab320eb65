/*
 * Ties the list of pieces to the handlers of the screen, and holds what the upgrade screens share:
 * icons in their frames, the main value of a piece, and the switch between something chosen and
 * nothing.
 */
#include "game/upgrades/Strengthen_ListUI.h"

#include "game/app/UITools.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(Strengthen_ListUI)

void Strengthen_ListUI::ShowMenu() {
  Strengthen_BaseUI::ShowMenu();
  auto& list = *uiListGenerator;
  // These handlers are virtual, so the override of a derived screen answers the list.
  list.onClickCallbackKey = {this, &Strengthen_ListUI::OnClick_Unit};
  list.onHoldCallbackKey = {this, &Strengthen_ListUI::OnHold_Unit};
  list.onReleaseCallbackKey = {this, &Strengthen_ListUI::OnRelease_Unit};
  list.sorting = SORTING_TYPE::RANK;
}

void Strengthen_ListUI::OnHold_Unit(const std::string& sn, Ref<SceneObject> cell) {
  const auto equip = GameDataSystem::GetEquip(sn, equipUI->kind());
  if (equip) equipUI->ShowEquipChar(GameDataSystem::GetChar(equip->equip_char_sn), cell);
}

void Strengthen_ListUI::ShowIcon(const Ref<UITexture>& icon, const t_item_data& item) {
  icon->Load(item.icon);
  // The frame is looked for beside the icon, under the same parent; without one only the icon
  // changes.
  const auto frame = UITools::GetComponentInChild<UISprite>(icon->object().parent(), "Sprite - PrevRankFrame");
  if (frame) frame->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(item.rank));
}

int Strengthen_ListUI::MainTypeOf(int kind) {
  return kind == ITEM_TYPE::ACC ? ITEM_EFFECT::HP : kind == ITEM_TYPE::ARMOR ? ITEM_EFFECT::DEF : ITEM_EFFECT::ATK;
}

int Strengthen_ListUI::ValueOf(const Row<t_account_warehouse_equip>& equip, int type) {
  int place = 0;
  // GetEquipValue is read by place, so the type is turned into a place first.
  GameDataSystem::TryGetEquipValuesIndexByType(type, place);
  return GameDataSystem::GetEquipValue(equip).at(place);
}

void Strengthen_ListUI::ShowDetail(bool shown) {
  nodeON->SetActive(shown);
  nodeOFF->SetActive(!shown);
}
