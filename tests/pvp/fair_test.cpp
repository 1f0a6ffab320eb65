// The Six-Street Fair on its real screens, through both of its days.
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/pvp/CrossArenaMemberUnit.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// A player whose day is moved by hand. Visit() sets the hour and opens the fair afresh, and
// SignUp() is a visit on the first morning that ends with his teams entered. A test that wants
// results signs up first and then visits a later hour.
struct Fair : Touched {
  Fair() : Touched("full") {}
  void SetUp() override {
    Touched::SetUp();
    Ask("GetStaticTable_CrossArena");
    // Both are switched on here, so that no earlier test decides what is shown.
    m_cross_arena_show_not_pass = m_cross_arena_show_end_sign = true;
    InitialTeams();  // another test's player may have left his
    LogIn();
  }
  // The lobby opens it by its clock.
  void Visit(const char* time) {
    // The order matters. The server's clock is set first, then the client takes over the time and
    // asks whether he has signed up, and only then are the phase and that answer read for the
    // event.
    server.Visit([time](auto& account) { account.SetClock(time); });
    Ask("ServerTimeSyncHandler");
    Ask("CA_CheckSignUpHandler");
    // An earlier visit may have left its scene and its menus, which would be found in place of the
    // new ones.
    if (const auto scene = SceneObject::Find("FairScene")) scene->Destroy();
    MenuManager::RemoveAllPopupMenu();
    Open("FairScene", Event::SHOW_CROSS_ARENA_MAIN, {.iData = GetCrossArenaMatch(), .bFlag = m_cross_arena_sign_up});
    Run(2);
  }
  void SignUp() {
    Visit("2024-01-01 09:00:00");
    Press("Button - OnClickedEditTeamComplete");
    // A failure here ends this helper alone, and the test that called it goes on.
    ASSERT_TRUE(m_cross_arena_sign_up);
  }
};

TEST_F(Fair, IsThereForTwoDays) {
  SignUp();
  EXPECT_TRUE(Shown("m_MainMenu"));
  // One row for each visit. An empty name means that no picture is lit, or that there is no page
  // to look at yet.
  struct Hour {
    const char* time;
    int phase;
    std::string running;  // the stage whose picture is lit
    std::string page;     // behind the picture of the last stage that can be looked at
  };
  // Phases 1 to 3 are the rounds while they run. From 10 on they are the pauses, where the last
  // digit counts the rounds that are over: 11 comes after the first and 12 after the second.
  const Hour hours[] = {{"2024-01-01 21:35:00", 10, "", ""},
                        {"2024-01-01 21:50:00", 1, "m_RoundImg01", ""},
                        {"2024-01-01 22:00:00", 11, "", "m_RoundImg01 m_promotionList"},
                        {"2024-01-02 10:45:00", 2, "m_RoundImg02", "m_RoundImg02 m_SecondBattleList"},
                        {"2024-01-02 12:30:00", 12, "", "m_RoundImg02 m_SecondUpPlayerList"},
                        {"2024-01-02 18:20:00", 3, "m_RoundImg03", "m_RoundImg03 m_FinalBattleList"}};
  for (const auto& hour : hours) {
    SCOPED_TRACE(hour.time);
    Visit(hour.time);
    EXPECT_EQ(GetCrossArenaMatch(), hour.phase);
    for (const std::string image : {"m_RoundImg01", "m_RoundImg02", "m_RoundImg03"}) {
      // All three pictures are looked at each time, so one that stays lit after its round is
      // noticed.
      EXPECT_EQ(Shown(image + "/RoundImg_Y"), hour.running == image) << image;
    }
    // A result that has come in lies over the page and has to be put away before the picture can
    // be pressed.
    if (Shown("m_allObjResultPanel")) Press("Button - OnClickedMask 2");
    if (hour.page.empty()) continue;
    // The first word is the picture to press and the second the list it opens, as in m_RoundImg01
    // and m_promotionList.
    const auto way = Split(hour.page, " ");
    Press(way[0] + "/Button - Round");
    EXPECT_TRUE(Shown(way[1]));
    Run(1);
    // A list that is shown but has no rows would pass the check before, so its grid is looked at
    // as well.
    EXPECT_TRUE(Widget(way[1] + "/m_genericGrid")->childCount() > 0);
  }
  Visit("2024-01-02 21:00:00");
  EXPECT_EQ(GetCrossArenaMatch(), 4);
  // Stops here if there is no champion, since his name is read on the next line.
  ASSERT_TRUE(m_cross_arena_champion);
  EXPECT_EQ(Text("ChampionName"), m_cross_arena_champion->username);
  EXPECT_TRUE(boxes.empty());
}

TEST_F(Fair, GoesOnWithoutWhoHasLeftAndComesAgain) {
  SignUp();
  // The first hero of a team that has been entered. He is dropped at the server after the sign-up,
  // so the fights have to be held without him.
  const auto leaves = GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B)->main_sn_1;
  server.Visit([&](auto& account) { account.DropHero(leaves); });
  Visit("2024-01-01 22:00:00");
  EXPECT_TRUE(m_cross_arena_pre_match_result);
  // A week later the fair begins anew, and the old sign-up must not count for it.
  Visit("2024-01-08 09:00:00");
  EXPECT_EQ(GetCrossArenaMatch(), 0);
  EXPECT_FALSE(m_cross_arena_sign_up);
  EXPECT_TRUE(boxes.empty());
  // What he has not asked for waits in his letters.
  Ask("GetAccountMailListHandler");
  EXPECT_TRUE(std::ranges::any_of(m_account_mails_arr, [](const auto& letter) {
    return letter->mail_tag >= MAIL_TYPE::CROSS_ARENA_WIN && letter->extra_num > 0;
  }));
}

TEST_F(Fair, ClosesWhatIsOpenBeforeItIsLeft) {
  SignUp();
  // Only the first pair names its type, and the others are made to match it.
  for (const auto& [button, window] : {std::pair("m_editTeamButton", "m_TeamLis"),
                                       {"Button - Fights", "m_Score"},
                                       {"Button - Rules", "m_HintContent"},
                                       {"Button - Prizes", "m_RewardContent"}}) {
    SCOPED_TRACE(button);
    Press(std::string("cross_arena/") + button);
    EXPECT_TRUE(Shown(std::string("cross_arena/") + window));
    // True means that the way back has closed something here, so the fair itself stays open.
    EXPECT_TRUE(MenuManager::ExecuteMenuCallback());
    EXPECT_FALSE(Shown(std::string("cross_arena/") + window));
    EXPECT_TRUE(Shown("m_MainMenu"));
  }
  // With no window left there is nothing to close, and the way back may lead out.
  EXPECT_FALSE(MenuManager::ExecuteMenuCallback());
  Press("m_editTeamButton");
  Press("Button - OnClickEditCrossArenaTeamA");
  EXPECT_FALSE(MenuManager::ExecuteMenuCallback()) << "there is another screen now";

  Visit("2024-01-01 22:00:00");
  ASSERT_TRUE(Shown("m_allObjResultPanel"));
  // The window is hidden by hand while its panel is still there. Going back must then be held up
  // each time, or he would leave before he has seen his result.
  Widget("m_objResultInfo")->SetActive(false);
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(MenuManager::ExecuteMenuCallback()) << "the result still comes";
}

TEST_F(Fair, TakesThreeWholeTeamsAndPaysForThem) {
  const auto team = GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B);
  // A copy, because the team is changed below and has to be put back.
  const auto whole = team->team_sns;
  Visit("2024-01-01 09:00:00");
  int might = 0;
  for (const auto& sn : whole) might += GetChar(sn)->fight_points;
  EXPECT_EQ(team->fight_points, might);
  // A "0" stands for an empty place. One such place is enough for the sign-up to end in a box.
  team->ResetTeamSns({whole[0], whole[1], whole[2], whole[3], "0"});
  Press("Button - OnClickedEditTeamComplete");
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_FALSE(m_cross_arena_sign_up);
  team->ResetTeamSns(whole);
  // The same press with five heroes has to work, which shows that the gap was the reason.
  SignUp();
  EXPECT_EQ(GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B)->team_sns, whole);

  // Read after the sign-up and before the results, so the differences below are the prizes alone.
  const int silver = GetAccountResource("cross_silver"), gold = GetAccountResource("cross_gold");
  Visit("2024-01-01 22:00:00");
  ASSERT_TRUE(m_cross_arena_pre_match_result);
  // Copied, so that it stays the same through the later login and visit.
  const auto result = *m_cross_arena_pre_match_result;
  EXPECT_EQ(result.win + result.lose, 5);
  EXPECT_EQ(GetAccountResource("cross_silver") - silver, result.ranking <= 8 ? 5 : 0);
  // Each win pays 100, so three wins out of five bring 300.
  EXPECT_EQ(GetAccountResource("cross_gold") - gold, 100 * result.win);
  EXPECT_TRUE(Shown("m_objResultInfo"));
  // The login fetches the amounts again, so the prize is known to be at the server and not just on
  // the screen.
  LogIn();
  EXPECT_EQ(GetAccountResource("cross_gold") - gold, 100 * result.win);

  // Nobody is paid or told twice.
  Visit("2024-01-01 22:10:00");
  EXPECT_EQ(GetAccountResource("cross_gold") - gold, 100 * result.win);
  EXPECT_FALSE(Shown("m_allObjResultPanel"));

  Press("Button - Fights");
  // One record for each of the five fights, the same number as wins and losses together.
  EXPECT_EQ(m_cross_arena_records_all_match.size(), 5u);
  Press("m_Score/m_genericGrid/CrossMyRecordListInterface");
  EXPECT_TRUE(Shown("m_panelScoreAnalysis"));
  // The last member of the last team on the right, so the teams are filled to their end.
  EXPECT_TRUE(Shown("m_rightTeamListMgr/m_Team3_Member 5"));
}

TEST_F(Fair, TakesBetsOnTheFinalFromWhoeverWatches) {
  // He has not signed up and comes on the second day, when there is only the final to watch.
  Visit("2024-01-02 18:20:00");
  EXPECT_EQ(boxes.size(), 1u);  // it's too late to sign up
  Press("m_RoundImg03/Button - Round");
  Run(1);
  server.Visit([](auto& account) {
    account.SetAmount("game_money", 50000);
    // A fixed seed makes the draw the same in each run. It is set before the final is decided, so
    // that the bet below is a winning one.
    account.chance.seed(4);  // he is lucky
  });
  // Money changed at the server is unknown to the client until he logs in again.
  LogIn();
  // The rate is read before the bet, as the prize is worked out from it.
  const int pays = std::stoi(Text("m_left_betPercent"));
  Press("Button - OnClickedLeftBetButton");
  // The bet costs 20000 of his 50000.
  EXPECT_EQ(game_money(), 30000);
  EXPECT_TRUE(Shown("m_left_alreadyBet"));
  EXPECT_TRUE(Shown("m_right_another_bet"));

  Visit("2024-01-02 18:50:00");
  Ask("CA_GetBetRecordsHandler");
  ASSERT_EQ(m_cross_arena_bet_records.size(), 1u);
  ASSERT_EQ(m_cross_arena_bet_records[0]->win_bet, 1);
  // The rate is a percentage, and one per cent of 20000 is 200. A rate of 150 would pay 30000 and
  // leave him with 60000.
  EXPECT_EQ(game_money(), 30000 + 200 * pays);
  // Coming again must not pay the same bet a second time.
  Visit("2024-01-02 18:55:00");
  EXPECT_EQ(game_money(), 30000 + 200 * pays);
}

TEST_F(Fair, ShowsWhoIsStrongerByHisElement) {
  Visit("2024-01-01 09:00:00");
  // Who won each of the three fights, seen from the left: the first and the third are won there,
  // the second on the right.
  std::string text = "1,0,1;";
  for (int side = 0; side < 2; ++side) {
    for (int i = 0; i < 15; ++i) {
      // Team and place both count from 1, so i = 7 is the third member of team 2. The eighth
      // number is the element: 3 for the first two on the right, 1 for everybody else.
      text += Join(",", i / 5 + 1, i % 5 + 1, "Char_QVMC0101", 5, 1, 10, 0, side == 0 ? 1 : i < 2 ? 3 : 1, 100) + ";";
    }
  }
  dispatchEvent(Event::SHOW_CROSS_ARENA_ANALYSIS, {.iData = 3,
                                                   .strData = text,
                                                   .iDataArray = std::vector{1, 1, 0, 0},
                                                   .strDataArray = std::vector<std::string>{"She", "He", "7", "8"}});
  const auto won = [](const char* side, int team) {
    return Widget(Join("", side, "/m_winSprite ", team))->activeSelf();
  };
  EXPECT_TRUE(won("m_leftTeamListMgr", 1) && !won("m_leftTeamListMgr", 2) && won("m_leftTeamListMgr", 3));
  EXPECT_TRUE(!won("m_rightTeamListMgr", 1) && won("m_rightTeamListMgr", 2) && !won("m_rightTeamListMgr", 3));
  const bool left = Shown("m_leftTeamListMgr/m_Team1_Member 1/m_element_win");
  const bool right = Shown("m_rightTeamListMgr/m_Team1_Member 1/m_element_win");
  // The two elements differ in this pair, so exactly one side carries the mark.
  EXPECT_NE(left, right);
  // Here both have the same element, and neither is stronger by it.
  EXPECT_FALSE(Shown("m_leftTeamListMgr/m_Team2_Member 1/m_element_win"));
}

}  // namespace
