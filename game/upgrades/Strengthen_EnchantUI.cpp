/*
 * Folds an enchant item into a piece of equipment for a fixed price. One list serves both choices,
 * and m_Select says which it holds: its keys are serials for equipment and item ids for enchants.
 * Choosing a piece shows its values and its present enchant; choosing an enchant previews the new
 * effect and readies the button. A piece that already has an enchant asks for confirmation first,
 * and both ways lead to Request.
 */
#include "game/upgrades/Strengthen_EnchantUI.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/ReadyButton.h"

REGISTER(Strengthen_EnchantUI)

namespace {

// Shown as the cost once an enchant is chosen, and checked against the player's money in Request.
constexpr int kPrice = 1000;

}  // namespace

void Strengthen_EnchantUI::ShowMenu() {
  Strengthen_ListUI::ShowMenu();
  noticeWindow->SetActive(false);
  // Both choices are dropped before the list is filled, because ShowList marks whatever they hold.
  m_selectEquip = nullptr;
  m_selectEnchant_id.clear();
  ShowList(SELECT_TYPE::EQUIP);
  ShowDetail(false);
}

void Strengthen_EnchantUI::ShowList(SELECT_TYPE type) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_Select = type;
  if (type == SELECT_TYPE::EQUIP) {
    const auto selected = m_selectEquip ? m_selectEquip->sn : "";
    return uiListGenerator->Refresh(GameDataSystem::GetWarehouseWeaponList(equipUI->kind()), {selected});
  }
  List<Row<t_account_warehouse_fusion_item>> listed;
  for (const auto& held : GameDataSystem::GetFusionItemList()) {
    const auto item = GameDataSystem::GetItemDef(held->fusion_item_id);
    if (item && item->sub_type == ITEM_TYPE::ENCHANT) listed.push_back(held);
  }
  uiListGenerator->Refresh(listed, {m_selectEnchant_id});
}

void Strengthen_EnchantUI::OnHold_Unit(const std::string& key, Ref<SceneObject> cell) {
  // An enchant's key is no serial, so holding one must not reach the base class, which is used for
  // equipment here.
  if (m_Select == SELECT_TYPE::EQUIP) Strengthen_ListUI::OnHold_Unit(key, cell);
}

void Strengthen_EnchantUI::OnClick_Unit(const std::string& key, Ref<SceneObject>) {
  if (m_Select == SELECT_TYPE::EQUIP) {
    // The old mark goes before the new one is set; the other way round, clicking the same piece
    // twice would leave it unmarked.
    if (m_selectEquip) uiListGenerator->OnSelectUI(m_selectEquip->sn, false);
    m_selectEquip = GameDataSystem::GetEquip(key, equipUI->kind());
    uiListGenerator->OnSelectUI(key, true);
    ShowDetail(static_cast<bool>(m_selectEquip));
    ShowEquip();
  } else {
    uiListGenerator->OnSelectUI(m_selectEnchant_id, false);
    m_selectEnchant_id = key;
    uiListGenerator->OnSelectUI(key, true);
    ShowEnchant(GameDataSystem::GetItemDef(key));
  }
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void Strengthen_EnchantUI::ShowEquip() {
  const auto item = m_selectEquip ? GameDataSystem::GetItemDef(m_selectEquip->equip_id) : nullptr;
  if (!item) return;
  targetName->SetText(item->c_name);
  ShowIcon(equipIcon, *item);
  const int main = MainTypeOf(item->sub_type);
  // The main value first, then the two extra ones. Type 0 leaves a line blank, as do labels beyond
  // the third.
  const std::array<std::pair<int, int>, 3> values{{{main, ValueOf(m_selectEquip, main)},
                                                   {item->plus_type_1, item->plus_value_1},
                                                   {item->plus_type_2, item->plus_value_2}}};
  for (std::size_t i = 0; i < labelName.size(); ++i) {
    const auto [type, value] = i < values.size() ? values[i] : std::pair(0, 0);
    // An aura is described by the item's string_tag and has no number beside it.
    const bool special = type == ITEM_EFFECT::AURA_ASSET;
    labelName[i]->SetText(type == 0 ? "" : special ? EquipDesLabel::Aura(item->string_tag) : EquipDesLabel::Name(type));
    labelValue.at(i)->SetText(type == 0 || special ? "" : EquipDesLabel::Number(type, value));
  }
  const auto own = GameDataSystem::GetItemDef(m_selectEquip->enchanting);
  // A chosen enchant keeps its icon and price when the piece changes. ShowEnchant paints the
  // effect green, so the ink has to come after it.
  if (m_selectEnchant_id.empty()) ShowEnchant(own);
  ShowEffect(own, Theme::kInk);
}

void Strengthen_EnchantUI::ShowEnchant(const Row<t_item_data>& item) {
  enchantIcon->object().SetActive(static_cast<bool>(item));
  enchantIcon->object().parent()->FindChild("Sprite - PrevRankFrame")->SetActive(static_cast<bool>(item));
  if (item) ShowIcon(enchantIcon, *item);
  enchantName->SetText(item ? item->c_name : "");
  // Goes by the choice and not by the item: the enchant a piece already has is shown too, but
  // costs 0 and leaves the button unready.
  const bool chosen = !m_selectEnchant_id.empty();
  enchantCost->SetText(Number(chosen ? kPrice : 0));
  ShowReady(nodeBtnStrengthen->GetComponent<UISprite>(),
            UITools::GetComponentInChild<UILabel>(nodeBtnStrengthen, "Label - Text"), chosen);
  ShowEffect(item, Theme::kGood);
}

// What the piece has is in ink, what it would get is green.
void Strengthen_EnchantUI::ShowEffect(const Row<t_item_data>& item, const Colour& colour) {
  enchantType->SetText(item ? EquipDesLabel::Name(item->base_type)
                            : StringTable::GetStringByKey("ENCHANT_EFFECT_IS_NONE"));
  enchantValue->SetText(item ? "+" + EquipDesLabel::Number(item->base_type, item->base_value) : "");
  for (const auto& label : {enchantType, enchantValue}) label->SetColour(colour);
}

// ---- Folding in

void Strengthen_EnchantUI::OnClick_Strengthen() {
  if (m_selectEnchant_id.empty()) {
    return ShowMessageBox(StringTable::GetStringByKey("PLEASE_SELECT_A_ENCHANT_ITEM"));
  }
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // 0 means no enchant yet. Otherwise the notice opens, and OnClick_ConfirmEnchant makes the
  // request.
  if (m_selectEquip->enchanting != 0) return noticeWindow->SetActive(true);
  Request();
}

void Strengthen_EnchantUI::OnClick_ConfirmEnchant() {
  OnClickClose_Window();
  Request();
}
void Strengthen_EnchantUI::OnClickClose_Window() {
  noticeWindow->SetActive(false);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void Strengthen_EnchantUI::Request() {
  // With less than the price, the offer to buy money takes the place of the request.
  if (GameDataSystem::game_money() < kPrice) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  AppNetworkSystem::EnchantingEquip(m_selectEquip->sn, equipUI->kind(), m_selectEnchant_id,
                                    {this, &Strengthen_EnchantUI::OnAnswer});
}

void Strengthen_EnchantUI::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // A code of 0 also counts as done. If the screen has closed, nothing is redrawn, and the next
  // ShowMenu clears the choice.
  if (code < 0 || !object().active()) return;
  // Cleared first, so that ShowEquip shows the piece's own enchant again and the new list has no
  // mark.
  m_selectEnchant_id.clear();
  ShowEquip();
  ShowList(SELECT_TYPE::FUSION);
}
