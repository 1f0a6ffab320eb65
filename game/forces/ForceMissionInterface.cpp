/*
 * Fills one entry of the force's mission board. Refresh writes title, content and reward, then
 * RefreshStarting switches the parts for a mission that is running, done or not on the board. A
 * record whose time is over is treated there like no record at all.
 */
#include "game/forces/ForceMissionInterface.h"

#include "game/app/AppTime.h"
#include "game/app/Number.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/forces/ForceRewards.h"

REGISTER(ForceMissionInterface)

std::optional<int> ForceMissionInterface::MinutesLeft(const t_force_mission_records& mission) {
  const auto end = TimeTool::FindDateTime(mission.limit_time);
  const auto now = AppTime::CurrentDateTime();
  // No readable end counts as over. With 59 seconds left the result is 0 minutes, which is still a
  // value, so the mission goes on running.
  if (!end || *end < now) return {};
  return std::chrono::duration_cast<std::chrono::minutes>(*end - now).count();
}

void ForceMissionInterface::Refresh(const ForceMissionData& data) {
  const auto& mission = *data.m_Mission_data;
  const auto& now = data.m_NowMission_Data;
  m_labelName->SetText(mission.title);
  m_labelContent->SetText(mission.content);
  const int rank = now ? now->mission_rank : 0;
  const char* const colour = rank == 3 ? "[A330D9]" : rank == 2 ? "[1070FF]" : "";
  ForceRewards::Show(m_RewardObj, mission.reward_package_id, data.m_RewardAdd, colour);
  m_TransPush->m_number = static_cast<float>(mission.id);
  m_TransGo->m_number = static_cast<float>(mission.goto_ui);
  RefreshStarting(now);
}

void ForceMissionInterface::RefreshStarting(const Row<t_force_mission_records>& now) {
  const auto minutes = now ? MinutesLeft(*now) : std::nullopt;
  // Done implies running, and testing running first also keeps a null record from being read.
  const bool running = minutes.has_value(), done = running && now->cur_value >= now->condition;
  const int place = GameDataSystem::m_account_force ? GameDataSystem::m_account_force->force_rank : 0;
  constexpr int kLeaders = 3;
  // Place 0 stands for no force or no place, so the lower bound matters.
  const bool decides = place >= 1 && place <= kLeaders;

  m_SpType->object().SetActive(running);
  m_labelType->object().SetActive(running);
  m_TransTime->SetActive(running);
  m_labelTime->object().SetActive(running);
  m_labelCount->object().SetActive(running && !done);
  m_TransGo->object().SetActive(running && !done);
  m_TransFinish->SetActive(done);
  // When the mission is not running, exactly one of button and mask shows, depending on the
  // player's place.
  m_TransPush->object().SetActive(!running && decides);
  m_TransMask->SetActive(!running && !decides);
  // Everything below reads the record and the minutes, which exist only for a running mission.
  if (!running) return;
  SetMissionType(*now);
  m_labelCount->SetText(Number(now->cur_value) + "/" + Number(now->condition));
  // 125 minutes are passed on as 2 hours and 5 minutes.
  m_labelTime->SetText(
      TimeLeft(LanguageStringTable::GetText("FORCE_MISSION_TIME"), *minutes / 60 % 24, TwoDigits(*minutes % 60)));
}

// One of the house's own, or put up by somebody, the better the dearer.
void ForceMissionInterface::SetMissionType(const t_force_mission_records& now) {
  // Rank 0 is kept for release_type 1; the clamp holds the others to 1 to 3. The sprites count one
  // higher than the texts, so rank 3 takes MissionType04.
  const int rank = now.release_type == 1 ? 0 : std::clamp(now.mission_rank, 1, 3);
  m_labelType->SetText(LanguageStringTable::GetText(rank == 0 ? "FORCE_MISSION_TYPE_SYSTEM"
                                                              : "FORCE_MISSION_TYPE0" + std::to_string(rank)));
  m_SpType->SetSprite("MissionType0" + std::to_string(rank + 1));
}
