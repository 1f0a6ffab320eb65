// Red dots on what leads to lessons that wait for the player.
#pragma once

#include <map>

#include "game/game.h"

class LessonDots : public Component {
  COMPONENT(LessonDots, Component)
  static bool IsDone(int lesson);  // by the player himself, before anybody has shown him

 private:
  void Update() override;
  std::map<int, Ref<SceneObject>> m_dots;  // by lesson; they go with their screens
};
