// Up the tower by touches, and what is left of a fight there.
#include "game/net/operations/tower.h"

#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/Number.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/fights.h"
#include "game/tower/GameEventDef_tower.h"
#include "game/tower/TowerStageUnit.h"
#include "game/tower/TowerTeamMemberInterface.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/upgrades/GameEventDef_upgrades.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// Runs the tower against the test server. The floor comes from the client's stage records, so
// SetUp asks for the stage definitions and then for the player's data before a test uses Floor.
class Tower : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Ask("PVPC_GetStageDef_Handler");
    Ask("PVPC_GetData_Handler");
  }
  // There is one record for each floor reached, so the count is the floor now faced and its record
  // lies at Floor() - 1: with three records, floor 3 is at index 2.
  static int Floor() { return static_cast<int>(m_pvpc_stage_records.size()); }
  // Both places are looked up before the first touch. If one is missing, the assertion leaves here
  // and no finger is put down.
  static void Carry(const std::string& card, const std::string& place) {
    const auto from = UIEvents::PlaceOf(Widget(card)), to = UIEvents::PlaceOf(Widget(place));
    ASSERT_TRUE(from && to);
    for (const auto& [at, phase] :
         {std::pair(*from, TouchPhase::kBegan), {*to, TouchPhase::kMoved}, {*to, TouchPhase::kEnded}}) {
      Input::Send({0, at, phase});
      Run(0.1);
    }
  }
};

TEST_F(Tower, LetsInWhomTheServerKnowsToBeWell) {
  // A fight that the server has refused has left this.
  const auto leader = GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1;
  own::m_pvpc_my_warehouse_char_dict[leader] = MakeRow(t_pvp_c_warehouse_char{.char_sn = leader, .char_hp = 0});
  // Static, because the listener below is a plain function pointer and cannot capture locals. It
  // keeps both totals as they stood when the event came.
  static int mine, guards;
  GameEventManager::addEventListener(
      Event::READY_TO_LOAD_STAGE, +[](GameEvent&) { mine = m_my_team_fight_points, guards = m_curr_oppo_fight_points; },
      true);
  Open("TowerScene", Event::TREASURE_STAGE_SHOW);
  for (const auto& unit : Widget("m_tower_stage_grid")->GetComponentsInChildren<TowerStageUnit>()) {
    if (unit->floor() == Floor()) Press(&unit->object());
  }
  Press("Button - OnClickEnterTreasurePrepare");
  // The client's record says he has no health, but the server holds no such thing; entering must
  // go by the server and leave him in the lead.
  EXPECT_EQ(GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1, leader);
  Press("m_EnterButton");
  EXPECT_GT(mine, 0);
  EXPECT_NE(Text("m_labelTeamFightPoint").find(Number(mine)), std::string::npos);
  EXPECT_EQ(guards, m_pvpc_stage_records[Floor() - 1]->opponent_team_fight_points);
}

TEST_F(Tower, LetsWhoIsCarriedToTheBackBringHisOwnSkill) {
  Open("TowerScene", Event::TREASURE_FIGHT_PREPARE_SHOW, {.id = Floor()});
  const auto team = GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  const auto leader = team->main_sn_1;
  // The place is given a skill that differs from the leader's own, so a skill left over from the
  // place would be noticed: if his is 2, this is 0.
  team->sub_sk_2 = (GetCharSupportSkillIdx(leader) + 1) % 3;
  Carry("tower_team/m_NowTeamMember 1", "tower_team/m_NowTeamMember 5");
  EXPECT_EQ(team->sub_sn_2, leader);
  EXPECT_EQ(team->sub_sk_2, GetCharSupportSkillIdx(leader));
}

TEST_F(Tower, LetsSupportersWhoChangePlacesKeepTheirSkills) {
  Open("TowerScene", Event::TREASURE_FIGHT_PREPARE_SHOW, {.id = Floor()});
  const auto team = GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  // Two different skills, so that a swap shows: place 4 is sub_sn_1 and place 5 is sub_sn_2, and
  // after the carry 2 and 1 have changed sides with their owners.
  team->sub_sk_1 = 2;
  team->sub_sk_2 = 1;
  const auto last = team->sub_sn_2;
  Carry("tower_team/m_NowTeamMember 4", "tower_team/m_NowTeamMember 5");
  EXPECT_EQ(team->sub_sn_1, last);
  EXPECT_EQ(team->sub_sk_1, 1);
  EXPECT_EQ(team->sub_sk_2, 2);
}

TEST_F(Tower, HasSoupForTheFolded) {
  const auto leader = GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1;
  // The match is started first, and the result then carries the stage key as it stands after that.
  Ask<PVPC_StartMatch_Handler>([](auto& r) { r.stage_id = Floor(); });
  const auto row = [](const std::string& sn) {
    return List<Row<t_pvp_c_warehouse_char>>(std::vector{MakeRow(t_pvp_c_warehouse_char{.char_sn = sn, .char_hp = 0})});
  };
  ASSERT_GE(Ask<PVPC_SaveFightResult_Handler>([&](auto& r) {
              r.stage_id = Floor();
              r.stage_key = PlayStageStartHandler::m_stage_key;
              r.pvpc_my_team_char_data = row(leader);
              r.pvpc_opponent_team_char_data = row("7");
            }),
            0);
  // Says yes at once to the unlock question, so that it does not hold up the revival.
  GameEventManager::addEventListener(
      Event::VIP_CHECK_UNLOCK, +[](GameEvent& evt) { evt.btn_yes_callback(); }, false);
  Open("TowerScene", Event::TREASURE_FIGHT_PREPARE_SHOW, {.id = Floor()});
  EXPECT_EQ(GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1, "0") << "he stays behind";
  // Called anew for each press, so it finds whichever cell shows him at that time; null if no cell
  // does.
  const auto in_list = [&]() -> Ref<SceneObject> {
    for (const auto& cell : Widget("tower_team")->GetComponentsInChildren<TowerTeamMemberInterface>()) {
      if (cell->ui_data() && cell->ui_data()->now_char->sn == leader) return &cell->charInfoUnit->object();
    }
    return nullptr;
  };
  const int bowls = GetAccountResource("revive_points");
  // The first press on a folded hero leads to the revival, which costs one point. Once he is well,
  // the second press puts him back in the lead.
  Press(in_list());
  Press("Button - OnClickComfirmRevive");
  EXPECT_EQ(GetAccountResource("revive_points"), bowls - 1);
  Press(in_list());
  EXPECT_EQ(GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1, leader);
}

TEST_F(Tower, HasABedAtItsFoot) {
  // The client's copy is emptied first, so the count is what the server remembers and nothing
  // older.
  const auto folded = [this] {
    own::m_pvpc_my_warehouse_char_dict.clear();
    Ask("PVPC_GetMyWarehouseCharData_Handler");
    return m_pvpc_my_warehouse_char_dict.size();
  };
  // Reports one own fighter without health, checks that the server has noted it, and then lets a
  // day of 86400 seconds pass on the account.
  const auto lose_and_sleep = [&] {
    Ask<PVPC_StartMatch_Handler>([](auto& r) { r.stage_id = Floor(); });
    EXPECT_GE(Ask<PVPC_SaveFightResult_Handler>([&](auto& r) {
                r.stage_id = Floor();
                r.stage_key = PlayStageStartHandler::m_stage_key;
                r.pvpc_my_team_char_data = std::vector{MakeRow(t_pvp_c_warehouse_char{.char_sn = "7", .char_hp = 0})};
                r.pvpc_opponent_team_char_data = std::vector<Row<t_pvp_c_warehouse_char>>();
              }),
              0);
    EXPECT_EQ(folded(), 1u);
    Visit([](auto& account) { account.Pass(86400); });
  };
  ASSERT_GT(Floor(), 1);
  // Above the first floor a night's rest changes nothing: the fighter is still folded.
  lose_and_sleep();
  EXPECT_EQ(folded(), 1u);
  Ask("PVPC_ResetData_Handler");
  // Emptied by hand so that Floor counts just what the server sends after the reset. At floor 1
  // the same loss is healed by the next day.
  own::m_pvpc_stage_records = {};
  Ask("PVPC_GetData_Handler");
  ASSERT_EQ(Floor(), 1);
  lose_and_sleep();
  EXPECT_EQ(folded(), 0u) << "there is no fresh start there";
}

TEST_F(Tower, RemembersAllGuardsWhoHaveFought) {
  const auto lose = [&](const char* guard) {
    Ask<PVPC_StartMatch_Handler>([](auto& r) { r.stage_id = Floor(); });
    EXPECT_GE(Ask<PVPC_SaveFightResult_Handler>([&](auto& r) {
                r.stage_id = Floor();
                r.stage_key = PlayStageStartHandler::m_stage_key;
                r.pvpc_my_team_char_data = std::vector<Row<t_pvp_c_warehouse_char>>();
                r.pvpc_opponent_team_char_data =
                    std::vector{MakeRow(t_pvp_c_warehouse_char{.char_sn = guard, .char_hp = 0})};
              }),
              0);
  };
  // Two lost fights name a different guard each. The second report must add to the first rather
  // than replace it, so two come back after the local copy is cleared.
  lose("7");
  lose("8");
  own::m_pvpc_opponent_warehouse_char_dict.clear();
  Ask("PVPC_GetData_Handler");
  EXPECT_EQ(m_pvpc_opponent_warehouse_char_dict.size(), 2u);
}

TEST_F(Tower, IsLeftForItsFootOnlyOnPurpose) {
  Visit([](auto& account) { account.SetAmount("pvpc_reset_points", 2); });
  LogIn();
  Open("TowerScene", Event::TREASURE_STAGE_SHOW);
  const int floor = Floor();
  ASSERT_GT(floor, 1);
  // The boxes are copied, so their callbacks can be called after the event is over. The button by
  // itself must only ask; the floor falls to 1 once yes is called and the request has finished.
  std::vector<GameEvent> asked;
  GameEventManager::addEventListener(Event::MESSAGE_BOX_SHOW_YESNO,
                                     {&caller, [&](GameEvent& box) { asked.push_back(box); }}, true);
  Press("Button - OnClickResetTreasureStage");
  EXPECT_EQ(Floor(), floor);
  ASSERT_EQ(asked.size(), 1u);
  asked[0].btn_yes_callback();
  Finish();
  EXPECT_EQ(Floor(), 1);
}

TEST_F(Tower, ShowsItsBarToWhoeverScrolls) {
  Open("TowerScene", Event::TREASURE_STAGE_SHOW);
  Run(1);
  EXPECT_FALSE(Shown("m_scBar"));
  Input::Send({0, {640, 500}, TouchPhase::kBegan});
  // Ten moves of 20 pixels, from 500 down to 320, each with its own step, so that it is taken as a
  // scroll and not as a jump.
  for (int way = 0; way < 200; way += 20) {
    Input::Send({0, {640, 500 - way}, TouchPhase::kMoved});
    Step();
  }
  EXPECT_TRUE(Shown("m_scBar"));
  Input::Send({0, {640, 300}, TouchPhase::kEnded});
  // The bar outlasts the finger by a while: it is still there after Run(2) and gone after Run(3)
  // more.
  Run(2);
  EXPECT_TRUE(Shown("m_scBar"));
  Run(3);
  EXPECT_FALSE(Shown("m_scBar"));
}

// Adds what a finished fight needs: the game mode, a started match and the result window. The
// battle object stays inactive; its instance is there because leaving the result has to clear it.
class TowerResult : public Tower {
 protected:
  void SetUp() override {
    Tower::SetUp();
    GameGlobalMode::SetupGameMode(GameMode::EXPEDITION_MODE, 1);
    Ask<PVPC_StartMatch_Handler>([](auto& r) { r.stage_id = Floor(); });
    Copy(SceneLoader::LoadTemplate("TowerResult"));
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    Run(0.1);
  }
  static void Win() {
    // Sends the result of a won fight. The buttons must wait until the server has answered, and
    // Finish lets that happen; they then appear after a refusal as well, so the player is not
    // stuck.
    dispatchEvent(Event::PVPB_RESULT, {.id = 1});
    EXPECT_FALSE(Shown("m_ConfirmButton") || Shown("m_NextStageButton")) << "the server has yet to hear of it";
    Finish();
    EXPECT_TRUE(Shown("m_ConfirmButton"));
  }
};

TEST_F(TowerResult, ShowsWhatTheFloorPaysAndItsChest) {
  // Purse and floor are noted before the win, as the gains are measured against them. Floor() is
  // read again for the bonus: at 4 it adds 40 bricks.
  const int money = game_money(), bricks = GetAccountResource("pvp_c_money");
  const auto floor = GetPVPC_StageDataById(Floor());
  Win();
  EXPECT_TRUE(RunUntil([] { return Shown("m_GridAward"); }, 8));
  EXPECT_EQ(game_money(), money + floor->reward_money);
  EXPECT_EQ(GetAccountResource("pvp_c_money"), bricks + floor->pvp_c_money + 10 * Floor())
      << "with what the new keeper gets";
  EXPECT_EQ(Widget("m_GridAward")->childCount(), 3) << "money, bricks, and a key";
}

TEST_F(TowerResult, ForgetsAFightThatTheServerRefuses) {
  // Stands for a guard beaten in the fight under way. When the server refuses the result, the
  // client must drop him, or he would be missing from the next try.
  own::m_pvpc_opponent_warehouse_char_dict["7"] = MakeRow(t_pvp_c_warehouse_char{.char_sn = "7", .char_hp = 0});
  server.Answer("PVPC_SaveFightResult_Handler", R"({"err_code": -100})");
  Win();
  EXPECT_TRUE(m_pvpc_opponent_warehouse_char_dict.empty());
  Tap("m_ConfirmButton");
  Run(0.1);
  EXPECT_FALSE(StageCharSystem::instance);
}

}  // namespace
