// The ranked arena by touches: from the door into a fight, and how that has ended.
#include "game/net/operations/arena.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/operations/fights.h"
#include "game/ui/GameEventDef_ui.h"
#include "peer/rules/arena.h"
#include "tests/peer/Touched.h"

namespace {

// Plays the fights of the arena without a real stage. Meet() finds a rival, Fight() starts a fight
// against him and reports its result, and OpenResult() puts up the screen that shows it.
// OpenResult() has to come before Fight() where a test looks at that screen.
class Arena : public Touched {
 protected:
  // He may be fought, though he was not offered.
  std::string Meet(int number) {
    std::string rival;
    // The guid is assigned inside the call, so the account expects the same rival that is returned
    // to the test.
    Visit([&](auto& account) { peer::ExpectRevenge(account, rival = peer::Rival(account, number).guid); });
    return rival;
  }
  // The report of a fight against this rival, by the key of its start.
  void Fight(int number, int result) {
    const auto rival = Meet(number);
    // The rival's team is put in place by hand before the fight is asked for, as no screen has
    // chosen him here.
    GameDataSystem::own::m_pvpb_opponent_team = MakeRow(t_account_team(rival, 0));
    EXPECT_EQ(Ask<PVPB_GetOpponentCharData_Handler>([&](auto& request) {
                request.opponent_guid = rival;
                // The flag is read when the request is made, so a test that wants a revenge sets
                // it before it calls Fight().
                request.revenge = GameGlobalVariables::m_bRevengeModeFlag ? "1" : "0";
              }),
              0);
    // The result goes the way of the event and not straight into a request, so the code that
    // listens for the end of a fight is tested too.
    dispatchEvent(Event::PVPB_RESULT, {.id = result});
    Finish();
  }
  void OpenResult() {
    Ask("PVPB_GetMyData_Handler");
    GameGlobalMode::SetupGameMode(GameMode::PVPB_MODE, 1);
    Copy(SceneLoader::LoadTemplate("ArenaResult"));
    const auto stage = SceneObject::Make("stage");
    // The stage is switched off before it gets its component, and the instance is set by hand. It
    // is there for the code that asks for it, and no fight is played on it.
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    Run(0.1);
  }
};

TEST_F(Arena, LeadsFromItsDoorToTheRankingsAndIntoAFight) {
  std::vector<int> stage;
  // Remembers what the stage would be loaded with. As long as the vector is empty, no fight has
  // begun.
  GameEventManager::addEventListener(Event::READY_TO_LOAD_STAGE,
                                     {&caller, [&](GameEvent& evt) { stage = *evt.iDataArray; }}, true);
  Open("ArenasScene", Event::PVP_MENU_SHOW);
  EXPECT_TRUE(Shown("m_anim_red_ball"));
  Press("m_objs 1");
  Finish();
  EXPECT_FALSE(Shown("pvp_hub"));
  EXPECT_EQ(Text("m_labelRank"), "41");
  std::vector<int> places;
  for (const char* row : {"m_OpponentPlayer 1", "m_OpponentPlayer 2", "m_OpponentPlayer 3"}) {
    // The number is the last word of the label, so a text such as "Place 12" gives 12.
    places.push_back(ToInt(Split(Text(row + std::string("/Label - rank")), " ").back()));
  }
  // As the places are in rising order, it is enough that the first is above zero.
  EXPECT_TRUE(std::ranges::is_sorted(places) && places[0] > 0);

  Press("m_collider_rank_board");
  EXPECT_TRUE(Shown("m_RankTopThree 1"));
  EXPECT_FALSE(Shown("ranked_arena"));
  // The board is hidden by hand and the event brings back the hub, from which the challenges below
  // are made.
  Widget("ranking_board")->SetActive(false);
  dispatchEvent(Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true});
  Finish();

  // One refusal is ordered. The first touch on the challenge meets it and must load nothing, and
  // the same touch again must get through, so a refusal may not leave the button dead.
  server.Spoil("PVPB_GetOpponentCharData_Handler", peer::Fault::kRefusal, 1, -118);
  Press("m_OpponentPlayer 2/Button - Challenge");
  EXPECT_TRUE(stage.empty());
  Press("m_OpponentPlayer 2/Button - Challenge");
  EXPECT_EQ(stage, (std::vector{901, 1, 1}));
  // The key of the start is kept for the report, which has to name the fight it belongs to.
  EXPECT_EQ(PlayStageStartHandler::m_stage_key.substr(0, 6), "arena-");
  EXPECT_GT(GameDataSystem::m_curr_oppo_fight_points, 0);
}

TEST_F(Arena, HasClosedDoorsBesideIt) {
  GameDataSystem::m_account_level->team_level = 12;
  Open("ArenasScene", Event::PVP_MENU_SHOW);
  Run(1);
  // PlaceOf() tells whether a touch would reach the widget. At this level the first door can be
  // touched and the second cannot.
  EXPECT_TRUE(UIEvents::PlaceOf(Widget("m_objs 1")));
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("m_objs 2"))) << "its padlock takes the touch";
}

// Without Nerve a challenge leads to more of it. After a fight all have to catch their breath.
TEST_F(Arena, SellsNerveAndLetsNobodyFightWithoutRest) {
  Visit([](auto& account) { account.SetAmount("pvp_ap", 0); });
  Gain({{"game_gold", 1000}});
  Ask("ServerTimeSyncHandler");
  // The shop is opened before the arena, so that the challenge without Nerve has a window to lead
  // to. The button pressed below belongs to it.
  Open("VipBuy");
  Open("ArenasScene", Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true});
  Press("m_OpponentPlayer 1/Button - Challenge");
  Press("Button - OnClick_Buy");
  EXPECT_GT(GameDataSystem::GetAccountResource("pvp_ap"), 0);
  EXPECT_FALSE(Shown("m_AddPvpbApBtn"));
  ExpectRemembered();

  // There is enough Nerve now, so that what stops the challenge at the end is the rest and not the
  // want of Nerve.
  Gain({{"pvp_ap", 2}});
  Ask<PVPB_GetOpponentCharData_Handler>(
      [](auto& request) { request.opponent_guid = GameDataSystem::m_pvpb_match_opponents_data[0]->guid; });
  // This fight is made of requests alone. The start has to be answered first, because the report
  // reads the stage key that came of it.
  Ask<PVPB_SaveMatchResult_Handler>([](auto& request) {
    request.opponent_guid = GameDataSystem::m_pvpb_match_opponents_data[0]->guid;
    request.stage_key = PlayStageStartHandler::m_stage_key;
    request.match_result = -1;
  });
  dispatchEvent(Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true});
  Finish();
  // A little over a second, so that the countdown has moved on at least once.
  Run(1.1);
  EXPECT_TRUE(Shown("m_CdTimeLabel"));
  Tap("m_OpponentPlayer 1/Button - Challenge");
  // The touch must not even send a request while he has to rest.
  EXPECT_FALSE(WebRequestDispatcher::Instance->Busy());
}

TEST_F(Arena, TellsHowAFightHasEnded) {
  OpenResult();
  // Read before the fight, as the gain is counted from here.
  const int applause = GameDataSystem::GetAccountResource("arena_coin");
  Fight(3, 1);
  EXPECT_TRUE(RunUntil([] { return Shown("m_PvpResultObj") && Shown("m_BoardObj"); }, 3));
  // He was at place 41 and is now at place 4, which makes 37 places.
  EXPECT_EQ(Text("m_rank_plus"), "(+37)");
  EXPECT_EQ(Text("m_destiny_points_label"), "+30");
  EXPECT_EQ(GameDataSystem::GetAccountResource("arena_coin"), applause + 30);
  ExpectRemembered();

  // Now he is among the ten best himself.
  SceneObject::Find("ArenaResult")->Destroy();
  // The three best have their own rows, so the grid begins with place 4, and that row has to be
  // his own.
  Open("ArenasScene", Event::PVPB_RANKLIST_SHOW);
  EXPECT_EQ(Text("m_rank_grid/labelScore"), "Place 4");
  EXPECT_EQ(Text("m_rank_grid/labelUserName"), Text("m_MyRankData/labelUserName"));
  Press("m_rank_grid/spriteCheck");
  EXPECT_EQ(Text("m_labelTeamName"), Text("m_MyRankData/labelUserName"));
  EXPECT_TRUE(Shown("m_teamMember 5"));

  // The evening pays for that place.
  Visit([](auto& account) { account.Pass(86400); });
  // The day is passed at the server, so the letters have to be asked for before the client knows
  // of the reward.
  Ask("GetAccountMailListHandler");
  const auto pays = [](const auto& letter) {
    return letter->mail_tag == MAIL_TYPE::REWARD_PVPB && letter->package_id > 0;
  };
  // Exactly one letter, for a second would pay the same place twice.
  EXPECT_EQ(std::ranges::count_if(GameDataSystem::m_account_mails_arr, pays), 1);
}

TEST_F(Arena, CountsAFightThatIsLeft) {
  OpenResult();
  const auto rival = Meet(3);
  const int fights = GameDataSystem::GetAccountResource("pvp_ap");
  GameDataSystem::own::m_pvpb_opponent_team = MakeRow(t_account_team(rival, 0));
  Ask<PVPB_GetOpponentCharData_Handler>([&](auto& request) { request.opponent_guid = rival; });
  // Giving up takes the place of a result. The fight has been started, so it costs one Nerve
  // although no result was chosen.
  dispatchEvent(Event::GAME_GIVE_UP);
  Finish();
  EXPECT_EQ(GameDataSystem::GetAccountResource("pvp_ap"), fights - 1);
  ExpectRemembered();
}

TEST_F(Arena, IsLostByWhoeverEndsTheGameInADuel) {
  // The offers have to be there before the first of them is read.
  Ask("PVPB_GetMyOpponent_Handler");
  // Both are copies, so they stay the same through the logins below.
  const auto offered = GameDataSystem::m_pvpb_match_opponents_data[0]->guid, avenged = Meet(3);
  // Asks for a fight and returns the code of the answer, where 0 means that it was granted.
  const auto challenge = [&](const std::string& guid, const char* letter) {
    return Ask<PVPB_GetOpponentCharData_Handler>([&](auto& request) {
      request.opponent_guid = guid;
      request.revenge = letter;
    });
  };
  const auto nerve = [] { return GameDataSystem::GetAccountResource("pvp_ap"); };
  // Sending the team is what marks that he has really gone in. Without it a granted challenge
  // costs nothing, as the first login shows.
  const auto go_in = [&] {
    AppNetworkSystem::PVPB_UpdateMyTeam();
    Finish();
  };
  const int before = nerve();
  EXPECT_EQ(challenge(offered, "0"), 0);
  // A login takes the place of a game that was ended and started again.
  LogIn();
  EXPECT_EQ(nerve(), before) << "the answer was lost on the way";
  EXPECT_EQ(challenge(offered, "0"), 0);
  go_in();
  EXPECT_EQ(Ask("HelloWorldHandler"), 0);
  LogIn();
  // He had gone in this time, so the fight counts though no report was ever sent.
  EXPECT_EQ(nerve(), before - 1);
  EXPECT_EQ(challenge(avenged, "1"), 0) << "he is still to be had";
  go_in();
  LogIn();
  EXPECT_EQ(nerve(), before - 2);
  // The revenge was used up by the fight he left, so the same rival is refused.
  EXPECT_EQ(challenge(avenged, "1"), -118);
  boxes.clear();
}

TEST_F(Arena, LeadsOutOfAFightWhoseReportIsRefused) {
  OpenResult();
  // The refusal waits for the report, so the fight itself still starts as usual and its end is
  // what goes wrong.
  server.Spoil("PVPB_SaveMatchResult_Handler", peer::Fault::kRefusal, 1, -118);
  Fight(3, 0);
  boxes.clear();
  // The result has to appear all the same, or the player would be stuck on the stage. With no
  // answer there is no change of rank to show.
  EXPECT_TRUE(RunUntil([] { return Shown("m_PvpResultObj"); }, 3));
  EXPECT_EQ(Text("m_rank_plus"), "");
  EXPECT_TRUE(Shown("m_lose_spriteSoul"));
  EXPECT_GT(Widget("m_destiny_points_label")->position().x, Widget("m_lose_spriteSoul")->position().x);

  // A revenge is not about places and applause.
  SceneObject::Find("ArenaResult")->Destroy();
  OpenResult();
  // Set after the result screen is up and before Fight() reads it for the request.
  GameGlobalVariables::m_bRevengeModeFlag = true;
  GameGlobalVariables::m_nowRevengeMailSN = "1";
  const int applause = GameDataSystem::GetAccountResource("arena_coin");
  Fight(4, -1);
  // The flag is global, so it is put back before the checks and does not reach another test.
  GameGlobalVariables::m_bRevengeModeFlag = false;
  EXPECT_EQ(GameDataSystem::GetAccountResource("arena_coin"), applause);
  EXPECT_TRUE(RunUntil([] { return Shown("m_PvpResultObj"); }, 3));
  EXPECT_FALSE(Shown("m_destiny_points_label") || Shown("m_lose_spriteSoul") || Shown("m_plays_label"));
  Tap("Button - OnClickConfirmPvpResult 2");
  Run(0.1);
  // Confirming has to take the stage away as well, and the instance with it.
  EXPECT_FALSE(StageCharSystem::instance);
}

}  // namespace
