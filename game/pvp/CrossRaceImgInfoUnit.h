// One of the fair's three stages: to come, running or over.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class CrossRaceImgInfoUnit : public Component {
  COMPONENT(CrossRaceImgInfoUnit, Component)
  FIELD(Ref<SceneObject>, RoundImg);
  FIELD(Ref<SceneObject>, RoundImg_Y);  // frames: running, over
  FIELD(Ref<SceneObject>, RoundImg_B);
  FIELD(Ref<SceneObject>, RoundImg_Title);
  FIELD(Ref<UILabel>, RoundImg_Time);
  FIELD(Ref<SceneObject>, RoundImg_Look);  // "See how it went"

  enum State { kToCome, kRunning, kOver };
  void Show(State state, const std::string& time);  // without a time none is shown
};
