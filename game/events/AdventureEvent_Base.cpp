/*
 * Carries the player's answer to the server and clears an encounter away once it is settled. A
 * derived event hands Confirm the member function to run on success, while a failure makes the
 * encounter answerable again. ShowReward and IsGone both end in Drop, which takes the entry out of
 * the list or, after a fight, brings up the next one.
 */
#include "game/events/AdventureEvent_Base.h"

#include "game/app/MessageBox.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(AdventureEvent_Base)

void AdventureEvent_Base::SetButtons(const char* blue, const char* brown) const {
  const auto text = [](const std::string& id) { return id.empty() ? "" : LanguageStringTable::GetText(id); };
  // Only an offer can be too late. For types 2 and 3 the end of the time is what makes them ready.
  const bool too_late = !ref_AdventureData->TakesTime() && ref_AdventureData->IsOver();
  manager->SetButtons(too_late ? "" : text(blue), text(brown));
}

// ---- What it costs

void AdventureEvent_Base::ShowCostNotEnoughNotice(int cost_type) {
  if (cost_type == MARKET_CURRENCY::GOLD()) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  if (cost_type == MARKET_CURRENCY::MONEY()) {
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  }
  const auto currency = Lookup(GameDataSystem::m_market_cost_type, cost_type);
  ShowMessageBox(LanguageStringTable::GetText("COST_NOT_ENOUGH", currency ? currency->cost_description : ""));
}

bool AdventureEvent_Base::CheckWarehouseResEnough(int cost_type, int cost) {
  // A cost type below 1 passes without a look at the account, and a balance equal to the cost is
  // enough.
  if (cost_type < 1 || GameDataSystem::GetAccountResource(cost_type) >= cost) return true;
  ShowCostNotEnoughNotice(cost_type);
  return false;
}

// ---- What comes of it

void AdventureEvent_Base::Confirm(int confirm, int double_reward, Done done) {
  // Otherwise the pop-up could run out of patience and bring up the next encounter while the
  // answer is under way.
  manager->StopWaiting();
  const auto data = ref_AdventureData;
  AppNetworkSystem::ConfirmAdventureRecord(
      data->sn, confirm, double_reward,
      {this, [this, data, done](const Row<WWWResponse>&, int code, const std::string&) {
         if (code >= 0) return (this->*done)(data);
         data->Used = false;
         IsGone(data, code);
       }});
}

bool AdventureEvent_Base::IsGone(const Row<AdventureData>& data, int code) {
  constexpr int kGone = -6492;
  if (code != kGone) return false;
  // Refused with an empty callback, as nothing here depends on the answer.
  AppNetworkSystem::ConfirmAdventureRecord(data->sn, 0, 0, {});
  Drop(data);
  return true;
}

void AdventureEvent_Base::Drop(const Row<AdventureData>& data) {
  if (listed()) return manager->RemoveGridItem_ResetPosition_ShowFirstData(data);
  manager->playAdventureEvent_lowerFrist();
}

void AdventureEvent_Base::ShowReward(const Row<AdventureData>& data) {
  if (!listed()) {
    // After a fight the next encounter has to wait until the reward window is closed.
    RewardUIManager::RegisterWindowCloseCallback({this, [this, data] { Drop(data); }});
    return RewardUIManager::Show(RewardUIManager::WINDOW, true);
  }
  Drop(data);  // the last one leads home, where all windows close
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}
