// In the fight of the first lesson stories are told again, though the player may have seen them.
#pragma once

#include "game/game.h"

class TutorialStageProcess : public Component {
  COMPONENT(TutorialStageProcess, Component)

 private:
  void Awake() override;
  void OnDestroy() override;
  bool m_reviewed_before = false;
};
