// The war's hours: it waits, is fought, counted, and over until the next morning.
#include "game/cards/ForceConstant.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/TwoDigits.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"

using namespace std::chrono;

namespace {

constexpr minutes kCounting(5);

// Takes the time of day only. Minutes are padded and hours are not: five past eight gives "8 :
// 05".
std::string Clock(DateTime time) {
  const hh_mm_ss clock(time - floor<days>(time));
  return std::to_string(clock.hours().count()) + " : " + TwoDigits(static_cast<int>(clock.minutes().count()));
}

}  // namespace

int ForceWarUIManager::CallCheckForceWarTime() {
  SetForceWarDate();
  return CheckForceWarTimeType();
}

// The stored hours are minutes since midnight: 1205 is 20 hours and 5 minutes, so 20:05. Clamping
// keeps the result within today, so 1440 becomes 23:00 and not midnight.
void ForceWarUIManager::SetForceWarDate() {
  const auto today = floor<days>(AppTime::CurrentDateTime());
  const auto at = [&](int minute) {
    return today + hours(std::clamp(minute / 60, 0, 23)) + minutes(std::clamp(minute % 60, 0, 59));
  };
  constexpr int kStart = 8 * 60, kEnd = 21 * 60 + 30;
  const auto start = Lookup(GameDataSystem::m_game_force_data, "force_battle_start_time");
  const auto end = Lookup(GameDataSystem::m_game_force_data, "force_battle_end_time");
  m_ForceStart_Date = at(start ? start->_value : kStart);
  // A stored end includes the counting: 1290 means 21:30, so the fighting ends at 21:25 and the
  // counting at 21:30.
  m_ForceEnd_Date = start ? at(end ? end->_value : kEnd) - kCounting : at(kEnd);
}

int ForceWarUIManager::CheckForceWarTimeType() {
  const auto now = AppTime::CurrentDateTime();
  const auto counted = m_ForceEnd_Date + kCounting;
  // Each look at the phase also resets the shared countdown and sets it running, whichever screen
  // asked.
  const auto until = [&](DateTime end, Phase phase) {
    m_TotalSec = duration<double>(end - now).count();
    m_isUpdatebyTime = true;
    return phase;
  };
  if (m_ForceStart_Date < now && now < m_ForceEnd_Date) return until(m_ForceEnd_Date, FIGHTING);
  // Runs to five in the morning of the next day: asked at 22:00, it leaves seven hours.
  if (counted < now) return until(floor<days>(now) + days(1) + hours(5), OVER);
  if (m_ForceEnd_Date < now && now < counted) return until(counted, COUNTING);
  return until(m_ForceStart_Date, WAITING);
}

std::string ForceWarUIManager::GetForceStartTime() { return Clock(m_ForceStart_Date); }
std::string ForceWarUIManager::GetForceEndTime() { return Clock(m_ForceEnd_Date); }

// ---- In the lobby

void ForceWarUIManager::UpdateForceWarTime() {
  if (!m_isUpdatebyTime) return;
  const int left = static_cast<int>(m_TotalSec);
  // Hours aren't split off, so seven hours start as "420 : 00". The lower limit keeps the label at
  // "0 : 00" while m_TotalSec runs on below zero.
  m_lbWarCountDown->SetText(std::to_string(left / 60) + " : " + TwoDigits(std::max(left % 60, 0)));
  m_TotalSec -= Time::real_delta;
  constexpr double kLate = -2;  // by then the server is sure to have gone on, too
  if (m_TotalSec >= kLate) return;
  // Stops the clock so that the request goes out once and not at every update. GetForceCallback
  // starts it again through CallCheckForceWarTime, even after a refusal.
  m_isUpdatebyTime = false;
  AppNetworkSystem::GetForceBattleRanking({this, &ForceWarUIManager::GetForceCallback});
}

void ForceWarUIManager::SetBroadcastStart() {
  m_Time_CountDown = static_cast<float>(ForceConstant("force_broadcast_gap_time", 10));
  m_Update_CountDown = true;
}

void ForceWarUIManager::UpdateCountDown() {
  if (!m_Update_CountDown) return;
  m_Time_CountDown -= Time::delta;
  if (m_Time_CountDown > 0) return;
  // Wound up again before asking, so the next request doesn't depend on this one being answered.
  SetBroadcastStart();
  AppNetworkSystem::GVG_GetBroadcastRecords({this, &ForceWarUIManager::GetBroadcastRecordsCallback});
}
