/*
 * Feeds lines to the war's ticker and lets time run, to show that it skips what it knows, puts the
 * own force first, finishes a line before the next, and hides when none is left.
 */
#include "game/data/GameDataSystem_forces.h"
#include "game/forces/ForceWarBroadcastRecord.h"
#include "game/forces/GameEventDef_forces.h"
#include "tests/app/App.h"

namespace {

using namespace GameDataSystem;
using Line = t_force_event_broadcast_records;

TEST_F(App, TheWarsFieldTellsOfTheOwnForceFirst) {
  GameDataSystem::ClearAll();
  own::m_account_force = MakeRow(t_account_force{.force_id = 1});
  const auto strip = SceneObject::Make("Ticker");
  const auto label = SceneObject::Make("Line")->AddComponent<UILabel>();
  const auto ticker = strip->AddComponent<ForceWarBroadcastRecord>();
  ticker->m_panel = strip->AddComponent<UIPanel>();
  ticker->m_Broadcast = label;
  const auto hear = [](std::vector<Line> lines) {
    // The lines have to be stored before the event is sent, since the event carries none of them.
    Update_GVG_EventBroadcastRecords(Rows(lines));
    dispatchEvent(Event::FORCE_WAR_BROADCAST);
  };
  hear({});
  EXPECT_FALSE(strip->active());

  hear({{.sn = "1", .broadcast_msg = "theirs", .force_id = 2}});
  EXPECT_EQ(label->text(), "theirs");
  hear({{.sn = "1", .broadcast_msg = "theirs", .force_id = 2},  // known already
        {.sn = "2", .broadcast_msg = "theirs, too", .force_id = 3},
        {.sn = "3", .broadcast_msg = "ours", .force_id = 1}});
  EXPECT_EQ(label->text(), "theirs");  // to its end
  Run(7);
  EXPECT_NEAR(ticker->m_panel->alpha(), 0.5f, 0.05f);
  Run(1.5);
  EXPECT_EQ(label->text(), "ours");
  EXPECT_EQ(ticker->m_panel->alpha(), 1);
  Run(8);
  EXPECT_EQ(label->text(), "theirs, too");
  Run(8);
  EXPECT_FALSE(strip->active());
}

}  // namespace
