/*
 * Runs the page where a piece of equipment is picked, previewed and recast for gold. A tab sets
 * the item type, ShowList fills the list for it, and Select keeps the chosen piece and the widgets
 * in step. Confirm sends the request, OnAnswer completes the reward list, and PlayResult shows the
 * light and the rewards before the list is built again. m_bLock is held while a request or the
 * animation runs, so that clicks can't change m_select meanwhile.
 */
#include "game/growth/Recasting_Equip.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/UITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/growth/RecastReturns.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/PaperTab.h"

REGISTER(Recasting_Equip)

void Recasting_Equip::ShowMenu() {
  Recasting_BaseUI::ShowMenu();
  uiListGenerator->sorting = SORTING_TYPE::LV;
  m_select_equip_type = ITEM_TYPE::WEAPON;
  ShowList();
}

void Recasting_Equip::OnSelect_Tab(Ref<SceneObject> tab) {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto place = std::ranges::find(tabs, tab);
  if (place == tabs.end()) return;
  const int type = ITEM_TYPE::WEAPON + static_cast<int>(place - tabs.begin());
  // exchange stores the new type and hands back the old one, so a press on the open tab keeps both
  // list and selection.
  if (std::exchange(m_select_equip_type, type) != type) ShowList();
}

// Only what nobody wears, and what something was spent on.
void Recasting_Equip::ShowList() {
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    // Tabs follow the order of the item types: tab 2 stands for ITEM_TYPE::WEAPON + 2.
    const bool selected = m_select_equip_type == ITEM_TYPE::WEAPON + static_cast<int>(i);
    SelectPaperTab(tabs[i], selected, "btn_09_pressed", "btn_09_normal");
  }
  List<Row<t_account_warehouse_equip>> listed;
  for (const auto& equip : GameDataSystem::GetWarehouseWeaponList(m_select_equip_type)) {
    const auto item = GameDataSystem::GetItemDef(equip->equip_id);
    // Prices are keyed by recycle type and rank. A piece whose rank has no price is left out.
    const bool has_price =
        item && GameDataSystem::m_recycle_cost_data_dict.contains(Join("-", int{RECYCLE_TYPE::EQUIP}, item->rank));
    const bool worked_on = equip->equip_level > 0 || equip->forging > 0 || equip->star_exp > 0;
    if (has_price && worked_on && equip->equip_char_sn == "0") listed.push_back(equip);
  }
  uiListGenerator->Refresh(listed, {});
  // The chosen piece may not be in the new list, so the selection is dropped.
  Select(nullptr);
}

void Recasting_Equip::Select(const Row<t_account_warehouse_equip>& equip) {
  // The old mark has to go before m_select is overwritten, as its sn is needed to find the cell.
  if (m_select) uiListGenerator->OnSelectUI(m_select->sn, false);
  m_select = equip;
  if (equip) uiListGenerator->OnSelectUI(equip->sn, true);
  nodeON->SetActive(static_cast<bool>(equip));
  nodeOFF->SetActive(!equip);
  SetReady(btnPreview, static_cast<bool>(equip));
  selectEquip->object().SetActive(static_cast<bool>(equip));
  animEquip->object().SetActive(false);
  spriteEquipFrame->SetSprite(equip ? "cardlight_pad" : "nocard_pad");
  spriteEquipFrame->SetSize(equip ? 234 : 174, equip ? 234 : 174);
  if (!equip) return;
  selectEquip->Refresh(equip);
  animEquip->Refresh(equip);
  UITools::GetComponentInChild<UILabel>(nodeON, "Label - Name")
      ->SetText(GameDataSystem::GetItemDef(equip->equip_id)->c_name);
}

void Recasting_Equip::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  // A second click on the chosen piece lets it go.
  Select(m_select && m_select->sn == sn ? nullptr : GameDataSystem::GetEquip(sn, m_select_equip_type));
}

int Recasting_Equip::Cost() const {
  // Needs a chosen piece; both callers test m_select first.
  return RecastReturns::CostOf(RECYCLE_TYPE::EQUIP, GameDataSystem::GetItemDef(m_select->equip_id)->rank);
}

void Recasting_Equip::OnClick_RecastingPreview() {
  if (m_bLock || !m_select) return;
  recastingMgr->ShowPreview(RecastReturns::OfEquip(*m_select), "STRENGTHEN_EQDES_TIPS02", Cost(), false);
}

bool Recasting_Equip::Confirm() {
  if (m_bLock || !m_select) return false;
  // Gold equal to the cost is enough.
  if (GameDataSystem::game_gold() < Cost()) {
    dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
    return false;
  }
  m_bLock = true;
  AppNetworkSystem::RecastingEquip(m_select->sn, m_select_equip_type, MARKET_CURRENCY::GOLD(),
                                   {this, &Recasting_Equip::OnAnswer});
  return true;
}

void Recasting_Equip::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  m_bLock = false;
  // The page may have been closed while the request was out; then nothing is played.
  if (code != 1 || !object().active()) return;
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  if (!rewards.empty()) {  // it is among what comes back
    const auto item = MakeRow<t_reward_item>({.item_id = std::to_string(m_select->equip_id), .item_amount = 1});
    // The same row goes into the plain and the merged list, so both show the piece.
    rewards[0]->m_reward_items.push_back(item);
    rewards[0]->m_merged_reward_items.push_back(item);
  }
  StartRoutine(PlayResult());
}

Routine Recasting_Equip::PlayResult() {
  // OnAnswer has just released the lock; it is taken again until the rewards are shown.
  m_bLock = true;
  MenuSoundManager::PlaySound("UI_REBIRTH");
  selectEquip->object().SetActive(false);
  animEquip->object().SetActive(true);
  co_await Seconds(1.5f);
  RewardUIManager::Show(RewardUIManager::SHOW_TYPE::RECASTING_SUCCESS, true);
  m_bLock = false;
  ShowList();
}
