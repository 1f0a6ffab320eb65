#pragma once

#include "game/game.h"

// A way into a stage's fight without a server or a lobby, for who builds stages.
class FightStage : public Component {
  COMPONENT(FightStage, Component)
  FIELD(std::string, m_layout) = "1_1_1_A";
  FIELD(std::vector<std::string>, m_heroes);

 private:
  void Start() override;
};
