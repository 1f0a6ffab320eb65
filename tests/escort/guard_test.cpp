// A cart on its way, from the first step to what it has brought.
#include "engine/ui/UILabel.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/Number.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/escort/EscortGuardFightTeam.h"
#include "game/escort/UIEscortGuard.h"
#include "game/net/operations/escort.h"
#include "game/net/operations/escort_guard.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/battle/Stages.h"

using namespace GameDataSystem;

namespace {

// SetUp puts the requests in the order of a real journey: the team is saved, the road chosen, its
// events fetched and the guard started. Then the stage is prepared and BeginEscortGuard called.
// The ASSERTs end SetUp at the first step that fails.
class GuardedRoad : public Stages {
 protected:
  void SetUp() override {
    Stages::SetUp();
    SetupEscortFightTeam(TEAM_TYPE::ESCORT_GUARD_TEAM);
    // Three requests share this, so they name the same road as m_escort_guard_path_id, which is
    // set by hand below.
    const auto on_road = [](auto& r) { r.path_id = 1; };
    Ask<AccountEscortGuardTeamHandler>([](auto& r) {
      r.mode = 1;
      r.account_team_data = WriteJson(*GetFightTeam(TEAM_TYPE::STAGE_TEAM));
    });
    own::m_escort_guard_path_id = 1;
    own::m_escort_guard_cart_id = Ask<SelectEscortGuardPathHandler>(on_road);
    Ask<GetEscortGuardEventHandler>(on_road);
    ASSERT_EQ(Ask<StartEscortGuardHandler>(on_road), 1);
    ASSERT_TRUE(AppNetworkSystem::PrepareStage(401, 1, 1));
    BeginEscortGuard(9);
  }
};

TEST_F(GuardedRoad, LeadsPastRobbersToItsReward) {
  m_escort_guard_team->fight_points = 1'000'000;  // no bandit is a match for them
  // A bandit stands at index 0 and events at 1 and 2. The zeros fill the list up to nine.
  own::m_escort_trigger_area_types =
      std::vector<int>{ESCORT_AREA::BANDIT, ESCORT_AREA::EVENT, ESCORT_AREA::EVENT, 0, 0, 0, 0, 0, 0};
  // Both bring 5 % more goods. The second one leaves the player a choice, and he lets it pass.
  constexpr int kDirect = 3, kSelect = 1;
  for (const auto& [sn, event] : {std::pair{1, kDirect}, {2, kSelect}}) {
    m_escort_guard_event_logs_dict.at(sn)->event_id = event;
    m_escort_guard_event_logs_dict.at(sn)->result_id = 1;
  }
  // Each refusal brings up a yes/no box, which the listener below answers with yes at once. The
  // journey then goes on, and two boxes are counted in the end.
  for (const auto* question : {"GetEscortGuardFightHandler", "EndEscortGuardHandler"}) {
    server.Spoil(question, peer::Fault::kRefusal);
  }
  int asked = 0;
  Listen(
      &caller, Event::MESSAGE_BOX_SHOW_YESNO, [&](GameEvent& box) { ++asked, box.btn_yes_callback(); }, true);
  // The money is noted at the end of the portals, so that the label can be compared with what has
  // come in since then.
  int money = 0;
  Listen(
      &caller, Event::ESCORT_GUARD_END_PORTAL, [&](GameEvent&) { money = game_money(); }, true);
  Enter(GameMode::CART_MODE, 401, 1);
  // At most 300 rounds of half a second, so 150 seconds of play. Finish lets the answers of each
  // round arrive, without which the cart would wait for them.
  for (int i = 0; i < 300 && !Shown("m_nodeResult"); ++i) {
    Run(0.5);
    Finish();
  }
  ASSERT_TRUE(Shown("m_nodeResult"));
  EXPECT_EQ(asked, 2) << "a refused portal or report can be tried again";
  EXPECT_EQ(m_current_block_id, 3);
  EXPECT_EQ(Text("m_labelMoney"), Number(game_money() - money));

  // The server has told of a player at the first portal.
  ASSERT_EQ(m_escort_fight_type.size(), 2u);
  EXPECT_EQ(m_escort_fight_type[0], -1);
  EXPECT_LT(m_escort_fight_percents[0], 1.0f / 3);
  EXPECT_GT(m_escort_fight_percents[1], 1.0f / 3);
  EXPECT_EQ(SceneObject::Find("m_transFlagRoot")->childCount(), 2);
  // Two events of 5 % each would make 10. The second was declined, so 5 + 0 = 5 remains.
  EXPECT_EQ(m_escort_guard_percent_bonus, 5);
  dispatchEvent(Event::ESCORT_GUARD_SHOW_FIGHT_LOGS);
  const auto rows = SceneObject::Find("GuardLog")->GetComponentsInChildren<EscortGuardFightTeam>(true);
  ASSERT_EQ(rows.size(), 2u);
  // The first row tells of the bandits, the second of the player, so their names have to differ.
  EXPECT_EQ(rows[0]->m_labelTeamName->text(), LanguageStringTable::GetText("ESCORT_NPC_ROB_NAME"));
  EXPECT_NE(rows[1]->m_labelTeamName->text(), rows[0]->m_labelTeamName->text());

  SceneObject::FindComponent<UIEscortGuard>()->OnClick_EndResult();
  bool back = false;
  Listen(
      &caller, Event::ESCORT_MAIN_MENU_SHOW, [&](GameEvent&) { back = true; }, true);
  EXPECT_TRUE(Until([&] { return back; }));
}

TEST_F(GuardedRoad, WaitsForWhoeverThinksOfTurningBack) {
  Enter(GameMode::CART_MODE, 401, 1);
  // The boxes are copied here, because they are answered after the event has been sent and not
  // while it is being handled.
  std::vector<GameEvent> asked;
  Listen(
      &caller, Event::MESSAGE_BOX_SHOW_YESNO, [&](GameEvent& box) { asked.push_back(box); }, true);
  // The first round says no and the second yes. Time has to run again after both, but the stage is
  // left after the yes.
  for (int i = 0; i < 2; ++i) {
    SceneObject::FindComponent<UIEscortGuard>()->OnClick_GiveUpEscort();
    EXPECT_EQ(Time::scale, 0) << "else the cart goes through a portal meanwhile";
    i == 0 ? asked[i].btn_no_callback() : asked[i].btn_yes_callback();
    EXPECT_GT(Time::scale, 0);
  }
  EXPECT_TRUE(Until([] { return !StageCharSystem::instance; }));
}

}  // namespace
