/*
 * Runs countdowns against the server's clock and calls back when a round ends. The timers sit in
 * one map by id, and UpdateTimers drives them each frame. InitialAllTimer first sets the rounds
 * from the server's values and then attaches the callbacks, which reset their timer so that the
 * next round begins.
 */
#include "game/net/ApTimerObject.h"

#include "game/app/AppExceptionManager.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/TimeStampManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/AppNetworkSystem_progress.h"

// Members are initialized in the order of their declaration, so m_interval_seconds already holds
// its 6000 when m_next_dt is computed.
ApTimerObject::ApTimerObject(int id)
    : m_id(id), m_last_dt(AppTime::CurrentTime()), m_next_dt(m_last_dt + m_interval_seconds) {}

bool ApTimerObject::Setup(std::int64_t start, int interval_seconds) {
  const auto end = start + interval_seconds;
  const bool changed = start != m_last_dt || end != m_next_dt;
  m_last_dt = start;
  m_next_dt = end;
  m_interval_seconds = interval_seconds;
  const auto left = end - AppTime::CurrentTime();
  // With start 1000 and interval 300, at time 1200 there are 100 seconds left. At 1400 nothing is
  // left and m_timeout stays as it was: a running timer calls back at its next tick, one that had
  // already run out stays quiet.
  if (left > 0) {
    m_timeout = false;
    m_counting_seconds = static_cast<int>(left);
  }
  return changed;
}

void ApTimerObject::Reset() { Setup(AppTime::CurrentTime(), m_interval_seconds); }

void ApTimerObject::UpdateTimer() {
  // It starts at 6000, so the first call counts at once. What goes beyond a second may be dropped,
  // because OnTick reads the clock and does not add up seconds.
  m_update_timer += Time::real_delta;
  if (m_update_timer < 1) return;
  m_update_timer = 0;
  OnTick();
}

void ApTimerObject::OnTick() {
  if (m_timeout) return;
  m_counting_seconds = static_cast<int>(std::max<std::int64_t>(m_next_dt - AppTime::CurrentTime(), 0));
  if (m_counting_seconds > 0) return;
  // Set before the callback, which may call Reset and clear it. The other way round, the flag
  // would stop the new round.
  m_timeout = true;
  if (m_callback) m_callback(*this);
}

namespace AppNetworkSystem {

namespace {

std::map<int, Row<ApTimerObject>> m_dict_timer_objects;

}  // namespace

Row<ApTimerObject> GetTimer(int id) {
  // The lookup itself adds an empty entry for a new id, which is filled right after.
  auto& timer = m_dict_timer_objects[id];
  if (!timer) timer = std::make_shared<ApTimerObject>(id);
  return timer;
}
// Unlike the lookup by id, an unknown name makes no timer and gives null.
Row<ApTimerObject> GetTimer(const std::string& name) {
  const auto definition = GameDataSystem::GetTimerDef(name);
  return definition ? GetTimer(definition->timer_id) : nullptr;
}
int GetTimerSeconds(int id) { return GetTimer(id)->GetSeconds(); }
int GetTimerSeconds(const std::string& name) {
  const auto timer = GetTimer(name);
  return timer ? timer->GetSeconds() : 0;
}

// False means either no definition or a round that is the same as before.
bool SetupTimer(int id, const std::string& timer_value) {
  const auto definition = GameDataSystem::GetTimerDef(id);
  if (!definition) return false;
  return GetTimer(id)->Setup(TimeTool::DateTimeStringToLong(timer_value), definition->timer_recover_time);
}
bool SetupTimer(const std::string& name, const std::string& timer_value) {
  const auto definition = GameDataSystem::GetTimerDef(name);
  return definition && SetupTimer(definition->timer_id, timer_value);
}
bool SetupTimer(const Row<t_account_warehouse_timer>& timer) {
  return timer && SetupTimer(timer->timer_id, timer->timer_value);
}

void Reset_Timer(const std::string& name, ApTimerObject::_OnTimeoutCallback callback) {
  if (const auto timer = GetTimer(name)) timer->Reset();
  Init_Timer(name, std::move(callback));
}
void Init_Timer(const std::string& name, ApTimerObject::_OnTimeoutCallback callback) {
  if (const auto timer = GetTimer(name)) timer->SetupCallback(std::move(callback));
}

void InitialAllTimer(const List<Row<t_account_warehouse_timer>>& timers) {
  // One that cannot be read must not keep the others from running.
  for (const auto& timer : timers) AppExceptionManager::Try([&] { SetupTimer(timer); });

  // What the client asks again and again, in the lobby.
  const auto ask = [](const char* name, void (*checks)()) {
    Reset_Timer(name, [checks](ApTimerObject& timer) {
      // Reset comes first and outside the lobby too, or the timer would stop after one round in a
      // fight. A check missed there is not made up for.
      timer.Reset();
      if (GameGlobalVariables::s_bInTheLobby) checks();
    });
  };
  ask("session_time", DoRefreshAccountSession);
  ask("marquee_message", [] {
    RefreshMarqueeMessage();
    GetSystemMarqueeList();
  });
  ask("reward_schedule", [] { CheckRewardSchedule(); });
  ask("check_latest_mail_time", [] { CheckAccountLatestMail(); });
  ask("check_activity_schedule", [] { CheckAccountActivitySchedule(); });
  ask("check_activity_records", [] { CheckAccountActivityRecords(); });
  ask("check_refresh_activity_records", [] {
    // Reading the flag also clears it, so one raised flag leads to one request.
    if (std::exchange(GameDataSystem::own::m_refresh_activity_records, false)) CheckAccountActivityRecords();
  });

  // What refills by one each round, from the server's time on. In the lobby the server then has the last word.
  const auto refill = [](const char* name, const char* resource, int (*most)(), void (*check)(bool grew)) {
    Init_Timer(name, [=](ApTimerObject& timer) {
      timer.Reset();
      const int amount = GameDataSystem::GetAccountResource(resource);
      // With a maximum of 10, an amount of 9 becomes 10 and counts as grown. At 10 or above it
      // stays as it is, but the server is still asked in the lobby.
      const bool grows = amount < most();
      if (grows) GameDataSystem::SetAccountResource(resource, amount + 1);
      if (GameGlobalVariables::s_bInTheLobby) check(grows);
    });
  };
  refill(
      "game_ap", "game_ap", [] { return GameDataSystem::GetAccountResource("game_ap_max"); },
      [](bool grew) {
        if (grew) GameDataSystem::DispatchGameApUpdate();
        CheckGameAp();
      });
  refill(
      "free_gold_draw", "free_gold_draw", [] { return 1; }, [](bool) { CheckFreeGoldDrawAp(); });
  refill(
      "spell_points_time", "spell_points", [] { return GameDataSystem::GetAccountResource("spell_points_max"); },
      [](bool) { CheckSpellPoints(); });
  refill(
      "blood_books_time", "blood_books", [] { return 10; }, [](bool) { CheckBloodBooks(); });
}

void UpdateTimers() {
  // Walks a copy, so a timer that a callback creates through GetTimer does not join in until the
  // next frame.
  for (const auto& [id, timer] : std::map(m_dict_timer_objects)) timer->UpdateTimer();
}

void DoRefreshAccountSession() {
  // The timer and the return from a pause both come through here and share this limit.
  if (TimeStampManager::CheckTimePass("DoRefreshAccountSession", 10)) RefreshAccountSession();
}

}  // namespace AppNetworkSystem
