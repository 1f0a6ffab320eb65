#pragma once

#include "game/game.h"

// Leads from a scene that is only on the way to the next one.
class AutoLoadNextStage : public Component {
  COMPONENT(AutoLoadNextStage, Component)
  FIELD(std::string, m_NextStage);
  FIELD(float, m_DelaySeconds) = 0.01f;  // below 0 it stays

 private:
  void Start() override;
  void LoadNext();
};
