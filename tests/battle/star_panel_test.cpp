/*
 * Checks the panel that shows a stage's star conditions during a fight. The first test hands over
 * a stage record before the yard opens, then lets a hero fall and time run out to see the ticks go
 * away, and slides the panel in and out. The second opens the yard without giving any conditions
 * and expects neither the button nor the list.
 */
#include "engine/ui/UILabel.h"
#include "game/battle/hud/StageConditionPanel.h"
#include "game/data/GameDataSystem.h"
#include "game/data/records/settings.h"
#include "game/data/records/stages.h"
#include "game/net/operations/fights.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "tests/battle/Yard.h"

namespace {

class StarPanel : public Yard {
 protected:
  static Row<StageConditionElement> Condition(StageConditionEnum type, int number = 0) {
    return MakeRow(StageConditionElement{.type = type, .condition_int = number});
  }
  // A line counts as ticked when the first child of its toggle is active.
  static bool Met(int line) {
    return SceneObject::FindComponent<StageConditionPanel>()->uiConditionUnit.at(line).toggle->child(0)->activeSelf();
  }
};

TEST_F(StarPanel, TicksWhatIsDoneWhileTheFightGoesOn) {
  const auto stage = MakeRow<t_stage_data>();
  stage->time_limit = 100;
  stage->condition_data =
      std::vector{Condition(StageConditionEnum::未定義), Condition(StageConditionEnum::隊伍角色存活數量),
                  Condition(StageConditionEnum::通關時間, 3)};
  PlayStageStartHandler::m_stage_data = stage;
  const auto clock = SceneObject::Make("clock");
  clock->KeepAcrossLoads();
  clock->AddComponent("GameDataUpdater");
  GameDataSystem::StartUpdate();
  Open();
  TakeMinds();
  EXPECT_TRUE(Shown("uiConditionUnit 2"));
  EXPECT_FALSE(Shown("uiConditionUnit 3"));
  EXPECT_TRUE(Shown("btnSwitchOn"));
  EXPECT_TRUE(Met(0));
  Manager().SetTargetDead(Manager().m_roster.m_curr_players[0]);
  Run(0.1);
  EXPECT_FALSE(Met(0)) << "a hero has fallen";
  EXPECT_TRUE(Met(1));

  const auto panel = SceneObject::FindComponent<StageConditionPanel>();
  const auto place = [&] { return panel->rootCondition->localPosition().x; };
  const float hidden = place();
  panel->OnClick_SwtichCondition();
  Run(0.5);
  EXPECT_LT(place(), hidden);
  EXPECT_FALSE(Shown("btnSwitchOn"));
  Run(5);
  // More than five seconds have run by now, past the 3 of the time condition, so its tick is gone.
  EXPECT_FALSE(Met(1));
  panel->OnClick_SwtichCondition();
  Run(0.05);
  dispatchEvent(Event::STORY_SHOWING);  // hides it on the way
  dispatchEvent(Event::STORY_END);
  Run(0.5);
  // The comparison is exact: a slide cut short by a story must still end at the very x it began
  // from.
  EXPECT_EQ(place(), hidden);
  EXPECT_TRUE(Shown("btnSwitchOn"));
  EXPECT_FALSE(Shown("btnSwitchOff"));
}

TEST_F(StarPanel, IsOnlyForStagesThatHaveConditions) {
  Open();
  EXPECT_FALSE(Shown("btnSwitchOn"));
  EXPECT_FALSE(Shown("rootCondition"));
}

}  // namespace
