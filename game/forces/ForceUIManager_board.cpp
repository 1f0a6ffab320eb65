// The force's board: chores that all do together. The first three of the house put them up.
#include "engine/core/Time.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/ForceConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"
#include "game/forces/ForceMissionInterface.h"
#include "game/forces/ForceSendMessage.h"
#include "game/forces/ForceUIManager.h"
#include "game/forces/IsDue.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

namespace {

// Plain starts at 1, and any other value that is neither kUrgent nor kGrand counts as plain too:
// free, and at 100 percent. The numbers must hold still, because a bare rank goes to the server
// and mission_rank comes back to be compared with them.
enum Rank { kPlain = 1, kUrgent, kGrand };

int CostOfRank(int rank) {
  if (rank == kGrand) return ForceConstant("force_mission_rank_3_cost");
  return rank == kUrgent ? ForceConstant("force_mission_rank_2_cost") : 0;
}
int RewardOf(int rank) {  // in percent
  if (rank == kGrand) return ForceConstant("force_mission_rank_3_bouns");
  return rank == kUrgent ? ForceConstant("force_mission_rank_2_bouns") : 100;
}

// Only one at a time, besides those that the house has anyway.
bool CheckCanPush() {
  // Any record with a release_type above 1 blocks, whether or not it has minutes left. An empty
  // list lets the player push.
  return std::ranges::none_of(GameDataSystem::m_mission_records,
                              [](const auto& mission) { return mission->release_type > 1; });
}

}  // namespace

// ---- In short, in the house

void ForceUIManager::GetForceStartMissionDataCallback(const Answer&, int code, const std::string&) {
  if (code >= 0) Refresh_StartMissionData();
}

// Redraws the running chores from the records as they stand now. A war mission counts as running
// but gets no line, so with it alone the list is empty and m_ZeroMission stays hidden all the
// same.
void ForceUIManager::Refresh_StartMissionData() {
  constexpr double kPause = 30;
  bool running = false;
  auto& lines = m_gridStartMission->GetListData();
  lines.clear();
  for (const auto& mission : GameDataSystem::m_mission_records) {
    if (!ForceMissionInterface::MinutesLeft(*mission)) continue;
    running = true;
    if (mission->mission_type != kWarMission) lines.push_back(mission);
  }
  m_gridStartMission->Refresh();
  m_gridStartMission->object().GetComponentInParents<UIScrollView>()->ResetPosition();
  m_ZeroMission->SetActive(!running);
  // m_Time_Mission also decides in StepMission whether to ask, so both lists go by one clock.
  if (IsDue(m_Time_Mission, kPause)) AppNetworkSystem::CheckForceMission();
}

// ---- All of it

void ForceUIManager::StepMission() {
  // Opens the board from what is known if that is fresh, or else asks first. Opened at second 100,
  // the stamp becomes 115: a click at 110 shows the board at once, one at 116 asks again.
  constexpr double kPause = 15;
  if (m_Time_Mission < Time::real_now || !GameDataSystem::m_force_Mission) {
    // Stamped before the answer, so a failed request holds the next one back as well, unless there
    // is no m_force_Mission at all.
    m_Time_Mission = Time::real_now + kPause;
    AppNetworkSystem::GetCustomForceMisisonList({this, &ForceUIManager::GetForceMissionDataCallback});
    AppNetworkSystem::CheckForceMission();
  } else {
    ShowBoard();
  }
  // Prices and bonuses need constants alone, so they are written on both ways, even before the
  // answer has opened the board.
  const auto bonus = [](int rank) { return LanguageStringTable::GetText("FORCE_MISSION_BONUS", RewardOf(rank)); };
  m_UpCost->SetText(Number(CostOfRank(kUrgent)));
  m_BetterCost->SetText(Number(CostOfRank(kGrand)));
  m_UpGiftCount->SetText(bonus(kUrgent));
  m_BetterGiftCount->SetText(bonus(kGrand));
}

void ForceUIManager::GetForceMissionDataCallback(const Answer&, int code, const std::string&) {
  if (code >= 0) ShowBoard();
}

// The menu goes in under the object's name, and Click_MissionMask must take it out under the same
// one.
void ForceUIManager::ShowBoard() {
  MenuManager::AddShowingMenu(object().name, {this, &ForceUIManager::Click_MissionMask});
  m_Mission->SetActive(true);
  Refresh_MissionData();
}

// What is being done comes first.
void ForceUIManager::Refresh_MissionData() {
  // Rows are built afresh each time, so a chore that has ended loses its mark and its bonus
  // without any clearing.
  std::vector<Row<ForceMissionInterface::ForceMissionData>> chores;
  for (const int id : GameDataSystem::m_force_mission_data_index) {
    const auto mission = Lookup(GameDataSystem::m_force_mission_data, id);
    if (!mission || mission->type == kWarMission) continue;
    const auto chore = chores.emplace_back(MakeRow(ForceMissionInterface::ForceMissionData{mission}));
    for (const auto& now : GameDataSystem::m_mission_records) {
      // The records have to match by id and still have time left. Should several do so, the last
      // one gives the mark and the reward.
      if (now->mission_id != id || !ForceMissionInterface::MinutesLeft(*now)) continue;
      chore->m_NowMission_Data = now;
      chore->m_RewardAdd = RewardOf(now->mission_rank);
    }
  }
  // Stable, so that both halves keep the order of the index: of 1, 2, 3, 4 with 3 running comes 3,
  // 1, 2, 4.
  std::ranges::stable_partition(chores, [](const auto& chore) { return static_cast<bool>(chore->m_NowMission_Data); });
  m_gridMission->GetListData().assign(chores.begin(), chores.end());
  m_gridMission->Refresh();
  m_gridMission->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

void ForceUIManager::Click_MissionMask() {
  MenuManager::RemoveShowingMenu(object().name);
  m_Mission->SetActive(false);
}

// What lies over everything, such as a shop, leaves the house open.
void ForceUIManager::Click_GoToUI(int id) {
  if (id <= 0 || !GameUISystem::CheckGoToCondition(id, true)) return;
  // For FORCE_UI there is nowhere to go, so the board just closes.
  if (id != UI_DEF::FORCE_UI && !GameUISystem::GoToUI(id)) return;
  Click_MissionMask();
}

// ---- Putting something up

void ForceUIManager::Click_MissionPush(int mission_id) {
  MenuSoundManager::PlaySound("UI_OPEN");
  if (!CheckCanPush()) return ShowMessageBox(LanguageStringTable::GetText("FORCE_MISSION_DONT_PUSH"));
  // Kept for Click_MissionRealPush, which is given the rank but not the mission.
  released_ = mission_id;
  m_pushMission->SetActive(true);
}

void ForceUIManager::Click_MissionRealPush(int rank) {
  MenuSoundManager::PlaySound("UI_OPEN");
  // Whoever cannot pay gets a notice from CheckCost, and the window stays open for another rank.
  if (!CheckCost(rank)) return;
  AppNetworkSystem::ReleaseCustomForceMisison(released_, rank, {this, &ForceUIManager::SendForceMissionCallback});
  m_pushMission->SetActive(false);
}

bool ForceUIManager::CheckCost(int rank) {
  if (GameDataSystem::game_money() >= CostOfRank(rank)) return true;
  if (rank == kGrand) {
    dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  } else {
    dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  }
  return false;
}

void ForceUIManager::SendForceMissionCallback(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  // The records feed the running list and CheckCanPush; the second answer opens the board again,
  // redrawn.
  AppNetworkSystem::GetForceMissionRecords({this, &ForceUIManager::GetForceStartMissionDataCallback});
  AppNetworkSystem::GetCustomForceMisisonList({this, &ForceUIManager::GetForceMissionDataCallback});
}
