// How the three forces stand, at the end of the day, too, and what the war pays.
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/ForceConstant.h"
#include "game/cards/UIRedBall.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceTitle.h"
#include "game/forces/ForceWarMissionInterface.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/ui/TweenNumberText.h"

namespace {

// The target type by which the reward tip finds the mission that counts fights.
constexpr int kFights = 25;  // what one of them counts

// Force numbers count from 1, the places of the array from 0. A force without a row has 0 points.
std::array<int, 3> Points() {
  std::array<int, 3> points{};
  for (int i = 0; i < 3; ++i) {
    const auto force = Lookup(GameDataSystem::m_force_battle_ranking, i + 1);
    if (force) points[i] = force->total_force_feat_point;
  }
  return points;
}

// The one filter for what belongs to the war: the badge, the list and the reward tip start from
// it, so they agree on the missions.
std::vector<Row<t_force_mission_data>> Missions() {
  std::vector<Row<t_force_mission_data>> missions;
  for (const auto& [id, mission] : GameDataSystem::m_force_mission_data) {
    if (mission->type == kWarMission) missions.push_back(mission);
  }
  return missions;
}

using LanguageStringTable::GetText;

}  // namespace

// ---- The forces

std::array<int, 3> ForceWarUIManager::CheckNowForceWarRank() {
  // A place is one more than the number of forces ahead, and among equals the lower number is
  // ahead. Points of 50, 80 and 50 give places 2, 1 and 3. The places are therefore always 1, 2
  // and 3 without a repeat, which the callers need: they use them as indexes and would otherwise
  // put two forces on one spot.
  const auto points = Points();
  std::array<int, 3> places{1, 1, 1};
  for (int i = 0; i < 3; ++i) {
    for (int j = 0; j < 3; ++j) places[i] += points[j] > points[i] || (points[j] == points[i] && j < i);
  }
  return places;
}

void ForceWarUIManager::SetForceWarTopRank() {
  // Heights by place, not by force: the leader's title stands highest.
  constexpr std::array<float, 3> kHeights{171, 126, 78};
  const auto points = Points(), places = CheckNowForceWarRank();
  const int all = points[0] + points[1] + points[2];
  for (int i = 0; i < 3; ++i) {
    m_ForceTitle[i]->SetLocalPosition({-516, kHeights[places[i] - 1], 0});
    m_ForceKing_Icon[i]->SetActive(places[i] == 1);
    // The share of all points. At the start, when nobody has any, the test avoids a division by
    // zero and the bars stay empty.
    m_BarValue[i]->SetValue(all > 0 ? static_cast<float>(points[i]) / static_cast<float>(all) : 0);
    // Keeps the new points for the next call and gets the old ones, from which the number runs up
    // and the gain is taken: 120 before and 150 now shows +30.
    const int before = std::exchange(m_AddScore[i], points[i]);
    TweenNumberText::Begin(m_lbForceScore[i], 2, before, points[i]);
    const bool gained = before > 0 && points[i] > before;  // not what was unknown before
    m_lbAddScore[i]->SetText(gained ? "+" + Number(points[i] - before) : "");
    // The last fade left the label invisible, so it is made visible again before a new fade
    // starts. The delay lets the gain be read first.
    m_lbAddScore[i]->SetAlpha(1);
    if (gained) TweenAlpha::Begin(m_lbAddScore[i]->object(), 1, 0)->m_delay = 1;
  }
}

void ForceWarUIManager::RefreshForceWarFinish() {
  // By place again: the winner stands in the middle and above the other two.
  constexpr std::array<Vec3, 3> kSteps{Vec3(-142, 97, 0), Vec3(-469, -3, 0), Vec3(181, 2, 0)};
  const auto points = Points(), places = CheckNowForceWarRank();
  for (int i = 0; i < 3; ++i) {
    const auto write = [&](const char* label, const std::string& text) {
      m_FinishForce[i]->FindChild(label)->GetComponent<UILabel>()->SetText(text);
    };
    m_FinishForce[i]->SetLocalPosition(kSteps[places[i] - 1]);
    write("Label_ForceName", GetText("FORCE_WAR_FINISH_FORCE" + std::to_string(i + 1)));
    write("Label_FightPoint", GetText("FORCE_WAR_FINISH_TOTAL", points[i]));
  }
  m_FinishState->Show();
}

// ---- Missions

bool ForceWarUIManager::CheckForceMission() {
  // The records are kept by target type, not by mission id. A mission counts when its goal is
  // reached and its flag is still 0; one such mission is enough.
  return std::ranges::any_of(Missions(), [](const auto& mission) {
    const auto done = Lookup(GameDataSystem::m_account_force_mission_records, mission->target_type);
    return done && done->cur_value >= done->condition && done->flag == 0;
  });
}

void ForceWarUIManager::Check_MissionDataReward(const Answer&, int code, const std::string&) {
  CountToSendNetwork();
  // The yes or no becomes the count, so the badge shows 1 however many missions are ready.
  if (code >= 0) UIRedBallManager::SetRedBallCount(UIRedBallDef::FORCE_WAR_REWARD, CheckForceMission());
}

// Opens the window at once; the list is filled when the records arrive in Refresh_MissionData.
void ForceWarUIManager::OnClickGiftReward() {
  MenuSoundManager::PlaySound("UI_OPEN");
  m_GiftReward->SetActive(true);
  GiftRewardCallback();
}
void ForceWarUIManager::GiftRewardCallback() {
  AppNetworkSystem::GetAccountForceMissionRecords({this, &ForceWarUIManager::Refresh_MissionData});
}

void ForceWarUIManager::Refresh_MissionData(const Answer& answer, int code, const std::string& message) {
  if (code < 0) return;
  auto& list = m_gridMission->GetListData();
  // Has to be read before the list is cleared. Only the first filling scrolls to the top, so a
  // later refresh leaves the player where he was.
  const bool first = list.empty();
  list.clear();
  for (const auto& mission : Missions()) list.emplace_back(mission);
  m_gridMission->Refresh();
  if (first) m_scrollMission->ResetPosition();
  // The same answer also sets the badge, so list and badge come from the same records.
  Check_MissionDataReward(answer, code, message);
}

// The entries have to be the rows that Refresh_MissionData put in, as they are read back as that
// type.
void ForceWarUIManager::SetUIMissionData(Ref<SceneObject> cell, const GridEntry& mission) {
  cell->GetComponentInChildren<ForceWarMissionInterface>()->Refresh(mission.As<t_force_mission_data>());
}

// ---- What there is to win

void ForceWarUIManager::OnClickForceWarRewardTip() {
  m_NewTipWindow->SetActive(true);
  const auto missions = Missions();
  // Without a mission that counts fights the tip gets 0.
  const auto fights = std::ranges::find(missions, kFights, [](const auto& mission) { return mission->target_type; });
  m_ForceRewardTip->SetMissionData(fights == missions.end() ? 0 : (*fights)->target_amount);

  // "1", "2~5", and "6 and below".
  std::string lines;
  const auto& rewards = GameDataSystem::m_force_battle_ranking_reward;
  for (std::size_t i = 0; i < rewards.size(); ++i) {
    // A row names only the last place it pays; the first follows from the row before, so the rows
    // have to be in ascending order. After a row for 1, one for 5 begins at 2.
    const int last = rewards[i]->ranking, first = i > 0 ? rewards[i - 1]->ranking + 1 : last;
    std::string places = GetText("FORCE_UI_TEXT_74_RANK", last);
    if (first < last) places = GetText("FORCE_UI_TEXT_74_RANK", first) + "~" + places;
    // The last row replaces its range by an open end. A single row is no such end and keeps its
    // plain place.
    if (i > 0 && i + 1 == rewards.size()) places = GetText("FORCE_UI_TEXT_75_OUT", first);
    // Places 4 to 8 share one title; for the rest the title of the row's last place is taken.
    const bool elder = last >= 4 && last <= 8;
    lines += (i > 0 ? "\n" : "") + GetText("FORCE_UI_TEXT_73_RANK", places, rewards[i]->force_merit_point,
                                           elder ? GetText("FORCE_UI_TEXT_76_FIVE") : ForceTitle(last));
  }
  m_RankReward->SetText(lines);
}
