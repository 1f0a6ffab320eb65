// The seconds that are left of a duel about a cart. Stands on its label.
#pragma once

#include "game/game.h"

class EscortTimerUI : public Component {
  COMPONENT(EscortTimerUI, Component)

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void Show(int seconds);
  bool m_bFinish = true;
};
