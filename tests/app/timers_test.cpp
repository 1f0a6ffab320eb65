/*
 * Drives the game's timers through frames and checks what they refill, what they ask the server
 * and which reminders come up. For the timers of the server, definitions, amounts and the current
 * time are set first, because the time that remains is worked out from them. Other tests cover a
 * countdown that can be paused and steps that run one after the other.
 */
#include <sys/stat.h>
#include <unistd.h>

#include "engine/device/Device.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/RoutinePool.h"
#include "game/app/TimerObject.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LocalNotificationManager.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/AppNetworkSystem_reports.h"
#include "tests/net/Network.h"

namespace {

class Timers : public Network {
 protected:
  Timers() { GameDataSystem::own::m_market_cost_names = {{"game_ap", 1}, {"game_ap_max", 44}}; }
  static void Define(int id, const std::string& name, int seconds) {
    const auto row = std::make_shared<t_timer_def>(t_timer_def{id, name, seconds});
    GameDataSystem::own::m_timer_def[id] = GameDataSystem::own::m_timer_names[name] = row;
  }
  // What the server was asked since the last time.
  std::vector<std::string> Posted() {
    // Requests still on their way have to arrive first. The counter then moves past the ones
    // reported, so the next call starts after them.
    Finish();
    std::vector<std::string> posted;
    const auto requests = server.requests();
    for (; seen < requests.size(); ++seen) posted.push_back(requests[seen].operation);
    return posted;
  }
  std::size_t seen = 0;
  static void Count(int seconds) {
    for (int i = 0; i < seconds; ++i) {
      Frame::Run(1);
      AppNetworkSystem::UpdateTimers();
    }
  }
};

TEST_F(Timers, RefillAmountsAndAskTheServerInTheLobby) {
  Define(1, "game_ap", 60);
  Define(2, "session_time", 90);
  Define(9, "broken", 60);
  GameDataSystem::SetAccountResource("game_ap", 3);
  GameDataSystem::SetAccountResource("game_ap_max", 4);
  AppTime::SetupCurrentTime(1000);
  AppNetworkSystem::SetupTimer(2, TimeTool::LongTimeToDateTimeString(0));
  // The timer of 60 seconds started at 970 and it is 1000, so 30 are left. The row with the
  // unreadable time comes first and must not keep this one from being set.
  AppNetworkSystem::InitialAllTimer(
      Rows<t_account_warehouse_timer>({{"", 9, "nonsense"}, {"", 1, TimeTool::LongTimeToDateTimeString(970)}}));
  Count(1);
  EXPECT_EQ(AppNetworkSystem::GetApRecoveryTime(), 29);              // goes on from the server's time
  EXPECT_EQ(AppNetworkSystem::GetTimerSeconds("session_time"), 89);  // begins anew
  EXPECT_EQ(AppNetworkSystem::GetSpRecoveryTime(), 0);
  EXPECT_FALSE(AppNetworkSystem::GetTimer("unknown"));

  // The seconds that were left run out and 3 becomes 4, which is the most. Outside the lobby the
  // server is not asked.
  Count(30);
  EXPECT_EQ(GameDataSystem::GetAccountResource("game_ap"), 4);
  EXPECT_TRUE(Posted().empty());
  GameGlobalVariables::s_bInTheLobby = true;
  // 90 seconds have now passed since the start: the session timer of 90 ends, and so does the next
  // round of 60 after the first 30. Both ask the server, and the full amount stays at 4.
  Count(59);
  EXPECT_EQ(GameDataSystem::GetAccountResource("game_ap"), 4);
  EXPECT_EQ(Posted(), (std::vector<std::string>{"CheckGameApHandler", "RefreshAccountSession"}));
  AppNetworkSystem::DoRefreshAccountSession();
  // A second call while the first is on its way sends nothing.
  AppNetworkSystem::DoRefreshAccountSession();
  EXPECT_EQ(Posted().size(), 1u);
}

TEST_F(Timers, FollowTheServersAnswers) {
  Define(3, "spell_points_time", 600);
  GameDataSystem::own::m_market_cost_names["spell_points"] = 5;
  AppTime::SetupCurrentTime(1000);
  server.Answer("CheckSpellPointsHandler", R"({"ap_data":{"ap_name":"spell_points","ap_current":7},)"
                                           R"("timer_data":{"timer_id":3,"timer_value":")" +
                                               TimeTool::LongTimeToDateTimeString(900) + "\"}}");
  AppNetworkSystem::CheckSpellPoints();
  Finish();
  EXPECT_EQ(GameDataSystem::GetAccountResource("spell_points"), 7);
  // 600 seconds from 900 on leave 500 at 1000, and one more passes here.
  Count(1);
  EXPECT_NEAR(AppNetworkSystem::GetSpRecoveryTime(), 499, 1);

  // Nobody has tapped, so nobody hears of refusals, nor of log messages that are lost.
  server.Spoil("CheckSpellPointsHandler", peer::Fault::kRefusal);
  server.Spoil("AddDlLogHandler", peer::Fault::kServerError);
  AppNetworkSystem::CheckSpellPoints();
  AppNetworkSystem::AddDlLog(1, 2, 3, 4, 5, 6);
  Finish();
  EXPECT_EQ(GameDataSystem::GetAccountResource("spell_points"), 7);
  EXPECT_EQ(boxes.size(), 0u);
}

TEST_F(Timers, WithoutAHandlerStayDownUntilTheServerSetsThem) {
  AppTime::SetupCurrentTime(1000);
  ApTimerObject timer(1);
  EXPECT_TRUE(timer.Setup(990, 12));
  EXPECT_FALSE(timer.Setup(990, 12));
  // Of 12 seconds since 990 two are left, so after five the timer is down. It is 1005 now: a setup
  // that ends at 995 does not raise it, but one that ends at 1020 leaves 15, and 14 a second
  // later.
  for (int i = 0; i < 5; ++i) Frame::Run(1), timer.UpdateTimer();
  EXPECT_TRUE(timer.IsTimeout());
  timer.Setup(990, 5);
  EXPECT_TRUE(timer.IsTimeout());
  timer.Setup(1000, 20);
  EXPECT_FALSE(timer.IsTimeout());
  Frame::Run(1), timer.UpdateTimer();
  EXPECT_EQ(timer.GetSeconds(), 14);
}

TEST_F(Timers, OfTheGameStandStillInAPause) {
  auto timer = SceneObject::Make("Timer")->AddComponent<TimerObject>();
  int rings = 0;
  timer->Init(1, {timer.get(), [&] { ++rings; }});
  timer->StartCountdown();
  Run(0.5);
  timer->Pause();
  Run(5);
  EXPECT_NEAR(timer->GetRemainTime(), 0.5f, 0.02f);
  timer->Resume();
  Run(0.25);
  timer->Resume();  // there is nothing to resume
  // 0.25 and 0.2 of the remaining 0.5 are gone, 0.05 short of the end; the second Resume has added
  // nothing.
  Run(0.2);
  EXPECT_EQ(rings, 0);
  Run(0.1);
  EXPECT_EQ(rings, 1);
  timer->StartCountdown();
  EXPECT_NEAR(timer->GetRemainTime(), 1, 0.02f);
}

// A desktop whose notes go into a file.
TEST_F(Timers, RemindOnlyWhoeverIsAway) {
  const auto folder = DataFolder() + "/bin";
  // Writes each argument in brackets, so the file shows what was passed and in which order.
  WriteFile(folder + "/notify-send", "#!/bin/sh\nprintf '[%s]' \"$@\" >> " + folder + "/notes\n");
  chmod((folder + "/notify-send").c_str(), 0700);
  setenv("PATH", (folder + ":" + getenv("PATH")).c_str(), 1);
  const auto expect_after = [&](float seconds, const std::string& expected) {
    for (float i = 0; i < seconds; ++i) Frame::Run(1), Device::ShowDueNotices();
    const auto notes = [&] { return ReadFile(folder + "/notes").value_or(""); };
    for (int i = 0; i < 1000 && notes() != expected; ++i) usleep(5'000);  // they are programs of their own
    EXPECT_EQ(notes(), expected);
  };
  const auto soon = TimeTool::DateTimeToString(TimeTool::Now() + std::chrono::minutes(3));
  Define(1, "game_ap", 10);
  // Five are missing at 10 seconds each, so the amount is full 50 seconds after the pause: not yet
  // at 49, but at 51.
  GameDataSystem::SetAccountResource("game_ap", 95);
  GameDataSystem::SetAccountResource("game_ap_max", 100);
  SceneObject::Make("Notes")->AddComponent<LocalNotificationManager>();
  LocalNotificationManager::SetupPushMessage(
      Rows<t_push_message>({{201, "", "full", "Come back", 1},
                            {202, "", "nobody has defined it", "", 1},
                            {201, "", "off", "", 0},
                            {101, Split(soon, " ")[1], "daily", "It is time", 1}}));
  expect_after(60, "");
  Frame::Pause(true);
  expect_after(49, "");
  expect_after(2, "[--][full][Come back]");
  // 60 + 49 + 2 + 75 make 186 seconds, past the three minutes of the daily one.
  expect_after(75, "[--][full][Come back][--][daily][It is time]");
}

TEST_F(Timers, RunStepsOneAFrame) {
  std::string story;
  const auto tell = [&](const char* what) { return [&story, what] { story += what; }; };
  SceneObject::Make("Pool")->AddComponent<RoutineSingletonManager>();
  auto routine = RoutineSingletonManager::Pool->GetRoutine();
  routine->Enqueue({{0, tell("a")}, {0, tell("b")}, {0.5f, tell("c")}});
  Frame::Run(0.2f);
  EXPECT_EQ(story, "a");
  Frame::Run(0.2f);
  EXPECT_EQ(story, "ab");
  for (int i = 0; i < 2; ++i) Frame::Run(0.2f);
  EXPECT_EQ(story, "ab");
  Frame::Run(0.2f);
  EXPECT_EQ(story, "abc");
  // The routine is not handed out again at once; it is back in the pool some frames after its last
  // step.
  EXPECT_NE(RoutineSingletonManager::Pool->GetRoutine(), routine);
  for (int i = 0; i < 3; ++i) Frame::Run(0.2f);
  EXPECT_EQ(RoutineSingletonManager::Pool->GetRoutine(), routine);

  story.clear();
  RTM_ProcessManager process;
  process.AddStep(0.1f, tell("1"));
  process.AddStep(0.2f, tell("2"));
  process.Update(1);
  process.StartRunning();
  // One second would cover both waits, but an update runs one step at most. What is left over
  // carries on, so the next update needs no time at all.
  process.Update(1);
  EXPECT_EQ(story, "1");
  process.Update(0);
  EXPECT_EQ(story, "12");
  EXPECT_FALSE(process.IsRunning());
}

}  // namespace
