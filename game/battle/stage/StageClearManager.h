// Ends a block of a stage once its enemies are dead, and gives what they leave behind.
#pragma once

#include "game/game.h"

class StageClearManager : public Component {
  COMPONENT(StageClearManager, Component)
  static inline Ref<StageClearManager> Instance;

  void AddEnemy(const Ref<SceneObject>&, bool) {}

 private:
  void Awake() override { Instance = this; }
};
