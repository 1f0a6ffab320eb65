/*
 * Runs the list of errands: it is fetched, sorted and shown, and from it errands are opened,
 * claimed or finished early. The missions are requested first and the account's slots after them;
 * the list is rebuilt only when both have come. Its cells call OnEnter, ClaimReward and
 * ShowBuyGoldWindow. A claim that succeeds sends an event that starts both requests again. The
 * number of errands taken is counted with each rebuilding, and OnEnter holds it against the VIP
 * limit.
 */
#include "game/missions/XiaTravelUIManager.h"

#include "engine/core/Time.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/missions/XiaTravelTeamUnit.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/rewards/RewardUIManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(XiaTravelUIManager)

using LanguageStringTable::GetText;

// Home means on the way and past the end. An end that can't be read counts as now, so that errand
// is home.
static bool IsHome(const t_account_xiatravel_mission& slot) {
  const auto now = AppTime::CurrentDateTime();
  return slot._state == 1 && TimeTool::FindDateTime(slot.end_time).value_or(now) <= now;
}

void XiaTravelUIManager::Awake() {
  if (!_instance) _instance = this;
  // The grids fill their cells through these, so they have to be set before the first list is
  // shown.
  m_gridXiaMission->OnSetValue = {this, &XiaTravelUIManager::Refresh_Mission};
  m_gridXiaTravel->OnSetValue = {this, &XiaTravelUIManager::Refresh_Candidate};
  Listen(this, Event::XIA_TRAVEL_MISSION_SHOW, &XiaTravelUIManager::XiaTravelShow);
  Listen(this, Event::XIA_TRAVEL_MISSION_REFRESH_DATA, &XiaTravelUIManager::XiaTravelShow);
  // Goes past the time limit of XiaTravelShow, so a claimed reward changes the list without
  // waiting.
  Listen(this, Event::XIA_TRAVEL_REFRESH_MISSION, &XiaTravelUIManager::RequestMissions);
  Listen(this, Event::XIA_TRAVEL_MAIN_SHOW, &XiaTravelUIManager::SetXiaMissionUIData);
  Listen(this, Event::XIA_TRAVEL_MAIN_HIDE, &XiaTravelUIManager::XiaTravelMainHide);
  Listen(this, Event::DAILY_MISSION_SHOW, &XiaTravelUIManager::XiaTravelMainHide);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_XIATRAVEL_MISSION,
                                            {this, &XiaTravelUIManager::OpenFirst});
}
void XiaTravelUIManager::Start() { OnCloseWindow(); }

// Those under way stand before it.
void XiaTravelUIManager::OpenFirst() {
  for (const auto& entry : m_gridXiaMission->GetListData()) {
    const auto errand = entry.As<XiaTravelMissionData>();
    if (errand->now_state->_state == 0) return OnEnter(errand);
  }
}

// ---- The list

void XiaTravelUIManager::XiaTravelShow() {
  OnCloseWindow();
  constexpr double kSeconds = 20;
  // Within 20 seconds of the last request the list stays as it was drawn: asked for at 100, it is
  // not fetched again before 120. An empty one is always asked for.
  if (!GameDataSystem::m_xiatravel_mission_data.empty() && Time::real_now < m_LimitTime) return;
  m_LimitTime = Time::real_now + kSeconds;
  RequestMissions();
}
void XiaTravelUIManager::RequestMissions() {
  AppNetworkSystem::GetXiaTravelMissionData({this, &XiaTravelUIManager::Response_Missions});
}
void XiaTravelUIManager::Response_Missions(const Row<WWWResponse>&, int code, const std::string&) {
  // The slots wait for the missions, since the two are paired by index.
  if (code >= 0) AppNetworkSystem::GetAccountXiaTravelMission({this, &XiaTravelUIManager::Response_Slots});
}
void XiaTravelUIManager::Response_Slots(const Row<WWWResponse>&, int code, const std::string&) {
  if (code >= 0) SetXiaMissionList();
}

// Missions and slots come in the same order.
void XiaTravelUIManager::SetXiaMissionList() {
  const auto& missions = GameDataSystem::m_xiatravel_mission_data;
  const auto& slots = GameDataSystem::m_account_xiatravel_mission;
  // Unequal lengths can't be paired; the old list, count and heroes then stay.
  if (missions.size() != slots.size()) return;
  std::vector<Row<XiaTravelMissionData>> errands;
  m_OutSide_team_self.clear();
  m_XiaMissionCount = 0;
  m_isAnyReward = false;
  for (std::size_t i = 0; i < slots.size(); ++i) {
    const auto& slot = *slots[i];
    const bool home = IsHome(slot);
    m_isAnyReward |= home;
    // State 2 still counts against the limit, although it is left out of the list below. Expired
    // slots don't count.
    if (slot._state != 0 && slot.expired != 1) ++m_XiaMissionCount;
    if (slot._state == 2) continue;
    errands.push_back(MakeRow(XiaTravelMissionData{missions[i], slots[i], home}));
    // Heroes who are home but whose reward is unclaimed are still in state 1, and so count as
    // away.
    if (slot._state == 1) m_OutSide_team_self.insert({slot.sn1, slot.sn2, slot.sn3, slot.sn4, slot.sn5});
  }
  m_RedBallObj->SetActive(m_isAnyReward);
  // The minus puts state 1 before 0, and the negation puts those at home first, as false sorts
  // before true. So (-1, false, 5) comes before (-1, true, 2), and that before (0, true, 1). Equal
  // errands keep their order.
  std::ranges::stable_sort(errands, {}, [](const auto& errand) {
    return std::tuple(-errand->now_state->_state, !errand->m_isOver, errand->reward_data->mission_group);
  });
  m_gridXiaMission->GetListData().assign(errands.begin(), errands.end());
  m_gridXiaMission->Refresh();
  m_scrollXiaMission->ResetPosition();
  SetLastText();
}

void XiaTravelUIManager::Refresh_Mission(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto errand = entry.As<XiaTravelMissionData>();
  cell->name = "Errand-" + std::to_string(errand->reward_data->_order);
  cell->GetComponent<XiaTravelMissionInterface>()->Refresh(errand);
}

static int CheckLastTimesMaxCount() {
  return GameDataSystem::GetVipUnlockMaxCnt(GameDataSystem::vip(), VIP_TYPE::XIA_TRAVEL_REFRESH_COUNT);
}
void XiaTravelUIManager::SetLastText() {
  const int most = CheckLastTimesMaxCount();
  // With 5 allowed and 2 taken, the text gets 3 and 5.
  m_LastTimes->SetText(GetText("XIA_UI_TEXT_20_LAST", most - m_XiaMissionCount, most));
}

void XiaTravelUIManager::OnEnter(const Row<XiaTravelMissionData>& errand) {
  constexpr int kPrivilege = VIP_TYPE::XIA_TRAVEL_REFRESH_COUNT;
  // At the limit no errand opens. If a higher VIP level would allow more, an event goes out for
  // that; otherwise a message says that this is the most.
  if (m_XiaMissionCount >= CheckLastTimesMaxCount()) {
    if (GameDataSystem::vip() >= GameDataSystem::GetVipUnlockMaxLevel(kPrivilege)) {
      return ShowMessageBox(GetText("XIA_UI_TEXT_22_MAX"));
    }
    return dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = kPrivilege});
  }
  MenuManager::RegisterBackCallback(&object(), {this, &XiaTravelUIManager::CloseErrand});
  // Has to come before the event, whose listener from Awake shows the errand chosen here.
  SetXiaTravelMainData(errand->reward_data);
  dispatchEvent(Event::XIA_TRAVEL_MAIN_SHOW);
}

void XiaTravelUIManager::OnClickTip() {
  MenuSoundManager::PlaySound("OPEN");
  m_TipObj->SetActive(true);
}

// ---- What they bring home

void XiaTravelUIManager::ClaimReward(int order, bool at_once) {
  AppNetworkSystem::ConfirmXiaTravelMissionReward(order, at_once, {this, &XiaTravelUIManager::Response_Reward});
}
void XiaTravelUIManager::Response_Reward(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  dispatchEvent(Event::XIA_TRAVEL_REFRESH_MISSION);
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}

// Each begun step of the time that is left costs the same.
void XiaTravelUIManager::ShowBuyGoldWindow(int order) {
  const auto slot = GameDataSystem::GetAccountXiaTravelMissionByOrder(order);
  if (!slot) return;
  // The first row holds the length of a step in seconds and its price. Without a row, or with a
  // length below 1, which could not be divided by, a step is 300 seconds for 1 gold.
  const auto prices = GameDataSystem::GetGameParameters("xiatravel_mission_now_finish");
  const bool known = prices && !prices.empty() && prices[0]->_value1 >= 1;
  const std::int64_t seconds = known ? prices[0]->_value1 : 300, gold = known ? prices[0]->_value2 : 1;
  const auto end = TimeTool::FindDateTime(slot->end_time);
  const auto left = end ? std::max<std::int64_t>(TimeTool::DateTimeToLong(*end) - AppTime::CurrentTime(), 0) : 0;
  // Rounded up to whole steps: 601 seconds at 300 a step give (601 + 299) / 300 = 3, which at 2
  // gold each makes 6. No time left costs nothing.
  cost_gold = static_cast<int>((left + seconds - 1) / seconds * gold);
  // Kept with the price for OnClickNowFinishConfirm, which does not work either out again.
  order_queue = order;
  m_CostValue->SetText(Number(cost_gold));
  m_BuyGoldWindow->SetActive(true);
  // OnCloseWindow takes the entry away by the same name, so the two have to agree.
  MenuManager::AddShowingMenu(object().name, {this, &XiaTravelUIManager::OnCloseWindow});
}
void XiaTravelUIManager::OnClickNowFinishConfirm() {
  MenuSoundManager::PlaySound("OPEN");
  // Closes the window whether or not there is gold enough; the order and the price outlast it.
  OnCloseWindow();
  if (GameDataSystem::game_gold() < cost_gold) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  ClaimReward(order_queue, true);
}
// Start and XiaTravelShow call this too, when the window may not be open.
void XiaTravelUIManager::OnCloseWindow() {
  m_BuyGoldWindow->SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
}
