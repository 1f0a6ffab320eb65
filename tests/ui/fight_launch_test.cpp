/*
 * Checks what is handed to a battle when a stage is launched from the lobby: names, serial
 * numbers, supporters, the friend and the arena handicap. FightLaunch fills the static game data
 * with heroes and teams and replaces the making of scenes by a list of the names asked for. Launch
 * sends the event, after which the tests read StageConfig and StageLoadingSystem. The lobby has to
 * exist first, as it is set up before anything is launched.
 */
#include "game/app/GameGlobalMode.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/ui/Menus.h"

namespace {

// Heroes "1" to "9" are owned; the two teams are ready.
class FightLaunch : public Menus {
 protected:
  FightLaunch() {
    Lobby();
    // Writes down the name and hands back an empty set of objects, so no real scene is built. It
    // refers to this fixture.
    Scenes::make = [this](const std::string& name) {
      opened.push_back(name);
      return Scenes::Objects(std::in_place);
    };
    for (int i = 1; i < 10; ++i) {
      const std::string sn = std::to_string(i);
      t_account_warehouse_char hero{};
      hero.sn = sn;
      hero.cid = "Char_" + sn;
      GameDataSystem::own::m_warehouse_chars[sn] = MakeRow(hero);
    }
    // The first three places fight and the last two support. Nobody owns "77", so its place must
    // come out empty, and "0" stands for a free one.
    GameDataSystem::own::m_team_dict[TEAM_TYPE::STAGE_TEAM] = MakeTeam({"1", "2", "77", "4", "0"});
    GameDataSystem::own::m_team_dict[TEAM_TYPE::PVPB_TEAM] = MakeTeam({"2", "0", "0", "0", "0"});
    TeachingManager::Pass(TeachingDef::FINISH);  // until then free places are filled
  }
  static Row<t_account_team> MakeTeam(const t_account_team::Slots& sns) {
    t_account_team team;
    team.team_sns = sns;
    return MakeRow(team);
  }
  std::vector<std::string> opened;
  // The three numbers become the stage name "3_2_1".
  static void Launch() { dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{3, 2, 1}}); }
};

TEST_F(FightLaunch, TakesTheTeamAndItsFriendAlongOnce) {
  t_account_friends_info chosen{};
  chosen.cid = "Char_Friend";
  chosen.main_sn_1 = "501";
  GameDataSystem::own::m_last_selected_friend = MakeRow(chosen);
  Launch();
  // The second launch must be ignored; the count of opened scenes below shows that only one got
  // through.
  Launch();
  // "77" leaves its place empty instead of letting others move up, and the friend comes fourth.
  // The three names not given here are empty strings.
  EXPECT_EQ(StageConfig::battleNameList, (std::array<std::string, 7>{"Char_1", "Char_2", "", "Char_Friend"}));
  EXPECT_EQ(StageConfig::battleSNList[3], "501");
  EXPECT_EQ(StageConfig::supportNameList, (std::array<std::string, 2>{"Char_4", ""}));
  EXPECT_EQ(StageLoadingSystem::m_stage_name, "3_2_1");
  Run(0.2);
  EXPECT_EQ(std::ranges::count(opened, "ReadyToLoadStage"), 1);
  EXPECT_FALSE(UIEvents::GateIsOpen()) << "a hasty tap would spend another try";
  // Touches stay blocked after a launch until the manager goes, so the gate is not left shut for
  // what follows.
  MenuManager::instance->Release();
  Run(0.1);
  EXPECT_TRUE(UIEvents::GateIsOpen());
}

TEST_F(FightLaunch, GivesTheStrongerSideOfAnArenaItsHandicap) {
  using namespace GameDataSystem;
  GameGlobalMode::m_gameMode = GameMode::PVPB_MODE;
  own::m_pvpb_opponent_team = MakeTeam({"5", "6", "0", "7", "0"});
  m_pvpb_opponent_team->sub_sk_1 = 2;
  const auto mode = [](int mine, int other) {
    own::m_my_team_fight_points = mine;
    own::m_curr_oppo_fight_points = other;
    Launch();
    // The flag is read only if there is a mode; without one it is reported as 0, whatever it
    // holds.
    return std::array{m_pvp_op_mode, m_pvp_op_mode ? m_op_flag_normal : 0};
  };
  using Result = std::array<int, 2>;
  // No parameters are set yet. A lead of 2000 gives a handicap, while 1999 on the next line does
  // not.
  EXPECT_EQ(mode(5000, 3000), (Result{1, 20}));
  EXPECT_EQ(mode(3000, 4999), (Result{0, 0}));
  // The results below follow the difference in points: 500 lies under the first row's 1000 and
  // gives nothing, 2500 lies between 1000 and 3000 and takes 25 from the second row, and 4500 lies
  // beyond both and gives nothing.
  own::m_game_parameters["pvp_op_param"] = Rows<t_game_parameters>({{"", 1, 1000, 0, 0}, {"", 2, 3000, 25, 40}});
  EXPECT_EQ(mode(5000, 4500), (Result{0, 0}));
  // The other side is stronger here, hence -1 instead of 1.
  EXPECT_EQ(mode(2000, 4500), (Result{-1, 25}));
  EXPECT_EQ(mode(9000, 4500), (Result{0, 0}));
  EXPECT_EQ(StageConfig::opponentNameList, (std::array<std::string, 5>{"Char_5", "Char_6"}));
  EXPECT_EQ(StageConfig::opponentSupportSpellIndexList[0], 2);
  // The arena team starts with hero 2 and the stage team with hero 1, so this shows which of them
  // was taken.
  EXPECT_EQ(StageConfig::battleNameList[0], "Char_2");
}

}  // namespace
