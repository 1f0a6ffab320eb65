// A line that tells a condition of a stage's stars, and whether it is met.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/game.h"

struct UIStageCondition {
  RECORD(UIStageCondition)
  FIELD(Ref<SceneObject>, toggle);  // with the tick on it
  FIELD(Ref<UILabel>, labelDesc);

  // With its text and its test. None hides the line.
  void SetConditionData(const Row<StageConditionElement>& data);
  void CheckCondition();
  void SetDisplayState(bool met);

  Row<StageConditionElement> m_data;
};
