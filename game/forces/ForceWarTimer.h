// The seconds that are left of a duel in the war. Stands on its label.
#pragma once

#include "game/game.h"

class ForceWarTimer : public Component {
  COMPONENT(ForceWarTimer, Component)

 private:
  void Awake() override;
  void Update() override;
  bool m_bFinish = false;
};
