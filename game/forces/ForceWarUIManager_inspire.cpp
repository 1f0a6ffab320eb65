// A pep talk for all the player's heroes, a rest for one of them, and what more of both costs.
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarTeamManager.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"

namespace {

// Keys of the two goods: both are used in the table of costs and in the count of uses, and the pep
// talk's also for what the account holds.
constexpr int kInspire = 48, kRecovery = 49;

// A use for which the table has no row costs 0.
int CostFrom(int resource, int use_times) {
  const auto row = Lookup(GameDataSystem::m_force_resource_cost_data, resource, use_times);
  return row ? row->cost_value : 0;
}

}  // namespace

// ---- Prices. A step costs what its first use does: pep talks take it from the next use on, rests at once.

int ForceWarUIManager::GetItemDataBuyCost_Inspire(int use) {
  // With steps at 1, 5 and 10, the fifth pep talk still costs what the first does, and the sixth
  // takes the price of step 5. Uses beyond the last step keep its price, since the loop stops
  // there.
  const auto& steps = GameDataSystem::m_Inspire_use_times;
  if (steps.empty()) return 0;
  std::size_t step = 0;
  while (step + 1 < steps.size() && use > steps[step + 1]) ++step;
  return CostFrom(kInspire, steps[step]);
}
int ForceWarUIManager::GetItemDataBuyCost_Recovery(int use) {
  // The sign makes the difference: with steps at 1, 5 and 10, the fifth rest already takes the
  // price of step 5.
  const auto& steps = GameDataSystem::m_Recovery_use_times;
  if (steps.empty()) return 0;
  std::size_t step = 0;
  while (step + 1 < steps.size() && use >= steps[step + 1]) ++step;
  return CostFrom(kRecovery, steps[step]);
}

// Counts from 1: somebody without a record is about to make his first use, and after three uses
// the answer is 4.
int ForceWarUIManager::NextUse(int resource) {
  const auto used = Lookup(GameDataSystem::m_account_force_resource_use_times, resource);
  return used ? used->use_times + 1 : 1;
}

// Both goods share one window, so the other one is hidden before it opens.
void ForceWarUIManager::Offer(const Ref<SceneObject>& goods, const Ref<UILabel>& label, int cost) {
  for (const auto& each : {m_InspireItemObj, m_RecoveryItemObj}) each->SetActive(each == goods);
  label->SetText(Number(cost));
  m_BuyItemTimes->SetActive(true);
}

// Closes the window whether or not the gold is enough, and takes nothing itself: it only checks,
// and sends the player to the notice when he has too little.
bool ForceWarUIManager::Pays(int cost) {
  m_BuyItemTimes->SetActive(false);
  const bool can = MarketCheckEnoughCostValue::CheckGold(cost);
  if (!can) dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  return can;
}

// ---- Pep talks

void ForceWarUIManager::OnClickInspire() {
  // Three cases in this order: already inspired gives a message, a pep talk in stock is used at
  // once, and only without one does the window with the price open.
  if (GameDataSystem::m_ForceAddAllStateSelf[2] > 0) {
    return AppNetworkSystem::ShowMsgBox(LanguageStringTable::GetText("FORCE_UI_TEXT_68_HAVE"));
  }
  if (GameDataSystem::GetAccountResource(kInspire) > 0) {
    return AppNetworkSystem::GVG_Inspire({this, &ForceWarUIManager::OnInspireCallback});
  }
  Offer(m_InspireItemObj, m_InspireButCost, GetItemDataBuyCost_Inspire(NextUse(kInspire)));
}

void ForceWarUIManager::OnClickBuyInspire() {
  // The price is worked out again in the same way as for the window, so the check matches what was
  // shown as long as the count of uses has not changed.
  if (!Pays(GetItemDataBuyCost_Inspire(NextUse(kInspire)))) return;
  AppNetworkSystem::GVG_Inspire({this, &ForceWarUIManager::OnInspireCallback});
  // Asked for after the purchase because NextUse works from the stored count, and the next price
  // depends on it.
  AppNetworkSystem::GetAccountForceData();
  AppNetworkSystem::GetAccountForceResourceUseTimes();
}

// Raises the stack by hand instead of asking for the records again, and makes the record when
// there is none yet. That has to come before SetInspired, which reads the stack.
void ForceWarUIManager::OnInspireCallback(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  auto& record = GameDataSystem::own::m_account_force_command_records;
  if (!record) record = MakeRow<t_account_force_command_records>();
  ++record->inspire_stack;
  SetText();
  SetInspired();
  SetEffectInspire();
}

void ForceWarUIManager::GetInspireRecordsCallback(const Answer&, int code, const std::string&) {
  if (code >= 0) SetInspired();
}
// Turns the stack into 0 or 1, so a stack of 3 counts no more than one of 1, and then has the
// bonus worked out with it. OnClickInspire reads this mark to refuse a second pep talk.
void ForceWarUIManager::SetInspired() {
  const auto& record = GameDataSystem::m_account_force_command_records;
  GameDataSystem::own::m_ForceAddAllStateSelf[2] = record && record->inspire_stack > 0;
  ShowBonus();
}

// ---- Rests

void ForceWarUIManager::OnClickBuyRecovery() {
  // The rest goes to the hero whom m_Team names as recovering when the request is sent. Sound and
  // refresh wait for the server's yes.
  if (!Pays(GetItemDataBuyCost_Recovery(NextUse(kRecovery)))) return;
  const auto rested = [this](const Answer&, int code, const std::string&) {
    if (code >= 0) RefreshRecovery();
  };
  AppNetworkSystem::GVG_UseGoldPellet(m_Team->recovering(), {this, rested});
  AppNetworkSystem::GetAccountForceData();
  AppNetworkSystem::GetAccountForceResourceUseTimes();
}

// The team is asked for last, so m_UseGold is already set when the answer comes.
void ForceWarUIManager::RefreshRecovery() {
  MenuSoundManager::PlaySound("UI_Level_up");
  m_UseGold = true;
  SetText();
  AskForTeam();
}
