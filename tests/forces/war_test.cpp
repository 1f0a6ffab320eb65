// The war of the forces: its hours and prices, and its lobby under a finger.
#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/forces/ForceWarTeamManager.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/net/operations/force_war.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/app/App.h"
#include "tests/peer/Touched.h"

namespace {

using namespace GameDataSystem;
using War = ForceWarUIManager;

// Sets the client's clock alone, on a fixed day. The lobby tests further down set the server's and
// let the client follow.
void SetClock(const std::string& time) {
  AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong("2024-1-2 " + time));
}

class WarHours : public App {
 protected:
  // Clears constants that another test may have left, since the hours are also tested without
  // them.
  WarHours() { GameDataSystem::ClearAll(); }
  static void Constant(const std::string& name, int value) {
    own::m_game_force_data[name] = MakeRow(t_game_force_data{._name = name, ._value = value});
  }
  // These times belong to a start at 480 and an end at 1290. The very second of the start still
  // counts as waiting, and the fighting stops before the end to leave time for counting.
  static constexpr struct {
    const char* time;
    int phase;
  } kDay[] = {{"3:00:00", War::WAITING},   {"8:00:00", War::WAITING},   {"8:00:01", War::FIGHTING},
              {"21:24:00", War::FIGHTING}, {"21:27:00", War::COUNTING}, {"21:31:00", War::OVER},
              {"23:59:00", War::OVER}};
};

TEST_F(WarHours, FollowTheServersConstants) {
  // Minutes since midnight: 480 is 8:00 and 1290 is 21:30. The end that is shown lies five minutes
  // earlier, at 21:25, where the counting begins.
  Constant("force_battle_start_time", 480);
  Constant("force_battle_end_time", 1290);
  for (const auto& [time, phase] : kDay) {
    SetClock(time);
    EXPECT_EQ(War::CallCheckForceWarTime(), phase) << time;
  }
  EXPECT_EQ(War::GetForceStartTime() + ", " + War::GetForceEndTime(), "8 : 00, 21 : 25");
  // 1500 minutes would be 25:00, past the end of the day. What is shown is 22:55, five minutes
  // before 23:00.
  Constant("force_battle_end_time", 1500);
  War::SetForceWarDate();
  EXPECT_EQ(War::GetForceEndTime(), "22 : 55");
}

TEST_F(WarHours, AreKnownWithoutConstants) {
  // Without constants the evening runs a little longer: 21:29 would already be counting with the
  // ones above, and here it is still fighting.
  SetClock("21:29:00");
  EXPECT_EQ(War::CallCheckForceWarTime(), War::FIGHTING);
  SetClock("21:34:00");
  EXPECT_EQ(War::CallCheckForceWarTime(), War::COUNTING);
}

TEST(WarPrices, GrowInSteps) {
  const auto step = [](int resource, int use, int cost) {
    return MakeRow(t_force_resource_cost_data{resource, use, cost});
  };
  // Each step names a resource, a number of uses and a price. Both resources get the same steps,
  // so a difference in the results comes from the way they are read.
  BuildForceResourceCostData(std::vector{step(48, 1, 10), step(48, 5, 20), step(48, 10, 40), step(49, 1, 10),
                                         step(49, 5, 20), step(49, 10, 40)});
  constexpr struct {
    int use, talk, rest;
  } kUses[] = {{1, 10, 10}, {5, 10, 20}, {6, 20, 20}, {9, 20, 20}, {10, 20, 40}, {11, 40, 40}};
  // The two prices treat the limits differently. Talking still costs 10 at the fifth use and rises
  // with the sixth, while a rest costs 20 from the fifth on; the same happens at the tenth.
  for (const auto& [use, talk, rest] : kUses) {
    EXPECT_EQ(War::GetItemDataBuyCost_Inspire(use), talk) << use;
    EXPECT_EQ(War::GetItemDataBuyCost_Recovery(use), rest) << use;
  }
  GameDataSystem::ClearAll();
  // Without any steps both prices are 0.
  EXPECT_EQ(War::GetItemDataBuyCost_Inspire(1) + War::GetItemDataBuyCost_Recovery(1), 0);
}

// Everybody's evening, at five past eight.
class WarLobby : public Touched {
 protected:
  WarLobby() : Touched("full") { War::m_TimeToGetForceAcc = 0; }
  void SetUp() override {
    Touched::SetUp();
    // The hour is set on the server before the login, so everything the client fetches afterwards
    // belongs to the evening of war.
    Visit([](auto& account) { account.SetClock("2024-01-02 20:05:00"); });
    LogIn();
    Ask("ServerTimeSyncHandler");
    Ask("GetAccountForceDataHandler");
  }
  static void OpenLobby() { Open("ForceWarScene", Event::FORCE_WAR_SHOW); }
  static Row<t_account_team> Team() { return GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM); }
  // As a fight has left him.
  void Hurt(const std::string& sn, int health) {
    // Goes through a whole fight on the server, from match to result, because the result has to
    // carry the key of a start. Nobody is listed as winner or loser; what changes is the health of
    // the one hero.
    EXPECT_GE(Ask<GVG_FightMatchHandler>([](auto&) {}), 0);
    EXPECT_GE(Ask<GVG_FightStartHandler>([](auto&) {}), 0);
    EXPECT_GE(Ask<GVG_FightResultHandler>([&](auto& r) {
                r.stage_key = GVG_FightStartHandler::m_stage_key;
                r.char_sns = std::vector{sn};
                r.char_hps = std::vector{health};
                r.win_sns = r.lose_sns = std::vector<std::string>();
                r.buff_stack_1s = r.buff_stack_3s = r.buff_stack_4s = std::vector{0};
              }),
              0);
  }
};

TEST_F(WarLobby, TalksUpHeroesOnce) {
  OpenLobby();
  Run(2);
  EXPECT_EQ(Text("m_lbForceScore 1"), "44,657");
  const int talks = GetAccountResource("force_inspire");
  Press("Button - Orders");
  Press("Button - OnClickInspire");
  EXPECT_EQ(GetAccountResource("force_inspire"), talks - 1);
  EXPECT_EQ(Text("m_lbATK"), "Attack +10%");
  EXPECT_EQ(m_ForceWar_AllBuff[1], 10);
  EXPECT_TRUE(boxes.empty());
  // The talk already works, so the second press ends in a box and costs nothing.
  Press("Button - OnClickInspire");
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_EQ(GetAccountResource("force_inspire"), talks - 1);
}

TEST_F(WarLobby, CallsOutAnOrderForTheWholeForce) {
  Visit([](auto& account) { account.Gain("force_points", 1000); });
  OpenLobby();
  Press("Button - Orders");
  Press("Button - OnForceRankCommandClick");
  EXPECT_EQ(Text("m_lbPushCommandContent"), "The whole force: health and attack +5%.");
  Press("Button - OnForcePushCommandClick");
  // One order in the middle place is worth 5 percent, as the health label shows.
  EXPECT_EQ(m_ForceAddAllStateSelf, (std::array{0, 1, 0}));
  EXPECT_EQ(Text("m_SelfForceRankCommandUI/m_CommandContentTime 2"), "One More Push ×1");
  EXPECT_EQ(Text("m_lbHP"), "Health +5%");
  // Moves the server's clock, brings the client's after it and gives the screen a moment to
  // notice.
  const auto wait = [&](int seconds) {
    Visit([&](auto& account) { account.Pass(seconds); });
    Ask("ServerTimeSyncHandler");
    Run(0.1);
  };
  wait(100);
  // An order lasts 600 seconds at most, so no more than 500 can be left after 100.
  EXPECT_LE(std::stoi(Text("m_SelfForceRankCommandUI/m_CommandSeconds 2")), 500);
  Press("Window - Orders/Button - Close");
  EXPECT_EQ(m_ForceAddAllStateSelf, (std::array{0, 1, 0}));
  wait(1800);  // their leaders' next one is over, too
  EXPECT_EQ(m_ForceAddAllStateSelf, (std::array{0, 0, 0})) << "its time is over, though nobody was looking";
}

TEST_F(WarLobby, StartsNoFightForThoseWhoHaveLeft) {
  OpenLobby();
  // With the opponents removed, any that appear later must have come from a new match.
  own::m_gvg_opponent_team = nullptr;
  Press("Button - SendFightStandby");
  Run(0.1);
  EXPECT_NE(Text("m_lbWaiting"), "");
  MenuManager::TurnOffLastPopupMenu(true);  // as the lobby's bar does before it opens something else
  dispatchEvent(Event::FORCE_WAR_SHOW);
  Run(4);
  Finish();
  // Closing the lobby has to end the waiting. If the standby lived on, four seconds after the
  // return would be enough for a match to arrive, as the second press shows.
  EXPECT_FALSE(m_gvg_opponent_team);
  EXPECT_EQ(Text("m_lbWaiting"), "");
  Press("Button - SendFightStandby");
  Run(4);
  Finish();
  EXPECT_TRUE(m_gvg_opponent_team) << "who comes back can fight";
}

// The server takes a question about the team for the end of a fight that has begun.
TEST_F(WarLobby, AsksNothingWhileAFightBegins) {
  OpenLobby();
  MenuManager::TurnOffLastPopupMenu(true);
  dispatchEvent(Event::FORCE_WAR_SHOW);  // soon after, its questions begin anew
  Run(3);
  Press("Button - SendFightStandby");
  // Twelve seconds, with the requests finished after each, give a question that is still running
  // every chance to be sent.
  for (int i = 0; i < 12; ++i) Run(1), Finish();
  EXPECT_TRUE(m_gvg_opponent_team);
  // A fight taken for ended would leave fallen heroes behind, so a health of 0 would give it away.
  for (const auto& [sn, state] : m_force_warehouse_char_dict) EXPECT_NE(state->char_hp, 0) << sn;
}

TEST_F(WarLobby, GoesOnAfterAnyRefusal) {
  // The first answer about the heroes is a refusal, and the screen must still be able to ask
  // again.
  server.Spoil("GVG_GetWarehouseCharData_Handler", peer::Fault::kRefusal);
  OpenLobby();
  Press("Button - OnClickWarTeam");  // asks again
  Press("Button - OnClickWarTeam");
  EXPECT_TRUE(Shown("m_slots"));
}

TEST_F(WarLobby, KnowsWhomOthersHaveGotUp) {
  Hurt(Team()->GetCharSn(1), 0);
  OpenLobby();
  EXPECT_EQ(Text("m_TotalTeamUseTimes"), "31/32");
  // An empty list means that nobody is hurt any more. It has to replace the old state, or the
  // second hero would stay fallen on this screen.
  server.Answer("GVG_GetWarehouseCharData_Handler", R"({"err_code":1,"force_warehouse_chars":[]})");
  Run(11);  // it isn't asked for more often
  dispatchEvent(Event::FORCE_WAR_SHOW);
  Run(0.3);
  Finish();
  EXPECT_EQ(Text("m_TotalTeamUseTimes"), "32/32");
  EXPECT_FALSE(Shown("m_TeamMember 2/Label - State"));
}

TEST_F(WarLobby, PaysTheNextDayWhatItPromises) {
  Hurt(Team()->GetCharSn(0), 10);
  OpenLobby();
  Press("Button - OnClickForceWarRewardTip");
  EXPECT_NE(Text("m_RankReward").find("Place 9~18: 120 House Chits"), std::string::npos);
  Visit([](auto& account) { account.Pass(86400); });
  Ask("GetAccountMailListHandler");
  const auto pays = [](const auto& letter) { return letter->extra_type == 46 && letter->extra_num == 120; };
  // Exactly one letter may bring the 120 which the reward list has promised for places 9 to 18.
  EXPECT_EQ(std::ranges::count_if(m_account_mails_arr, pays), 1);
}

TEST_F(WarLobby, LeavesTheFallenBehindUntilTheyHaveRested) {
  // Both are copied, since the team is rearranged below. Places count from 0 here and from 1 in
  // the names of the widgets.
  const auto fallen = Team()->GetCharSn(1), last = Team()->GetCharSn(4);
  Hurt(fallen, 0);
  Hurt(last, 10);
  OpenLobby();
  EXPECT_TRUE(Shown("m_TeamMember 2/Label - State"));
  // Ten health is little but enough to fight; the mark is for those at 0.
  EXPECT_FALSE(Shown("m_TeamMember 5/Label - State"));
  EXPECT_EQ(Text("m_TotalTeamUseTimes"), "31/32");

  Press("Button - OnClickWarTeam");
  // Opening the team takes the fallen hero out and leaves "0", an empty place, until the player
  // returns.
  EXPECT_EQ(Team()->GetCharSn(1), "0");
  Press("m_NowTeamMember 5/Button - Skill");
  Press("Skill2");
  Press("Button - ReturnToWarMain");
  // The gap is closed on the way back, so the last hero moves from place 4 to 3. The skill chosen
  // for him in his old place has to move along.
  EXPECT_EQ(Team()->GetCharSn(3), last) << "the others stand together";
  // A new login loads the team from the server, which shows that the change was sent and not just
  // displayed.
  LogIn();
  EXPECT_EQ(Team()->GetTeamCount(), 4) << "the server knows it, too";
  EXPECT_EQ(Team()->sub_sk_1, 1) << "he has his skill with him";

  Press("Button - OnClickRecovery");
  const int rests = GetAccountResource("force_recovery");
  Press("customGrid/charInfoUnit");  // whoever needs it comes first
  Press("Button - OnClickRecoveryUnit");
  EXPECT_EQ(GetAccountResource("force_recovery"), rests - 1);
  EXPECT_FALSE(Shown("m_RecoveryMenu"));
  Press("customGrid/charInfoUnit");
  EXPECT_EQ(boxes.size(), 1u) << "he doesn't need another one";
  Press("Button - ReturnToWarMain");
  // The rest has brought the fallen hero back into the count, which stood at 31 before.
  EXPECT_EQ(Text("m_TotalTeamUseTimes"), "32/32");
}

}  // namespace
