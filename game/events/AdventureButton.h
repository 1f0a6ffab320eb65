// The button of encounters shows while there are any.
#pragma once

#include "game/app/GameEventManager.h"

class AdventureButton : public Component {
  COMPONENT(AdventureButton, Component)

 private:
  void Awake() override;
  void Check(GameEvent& evt) { object().SetActive(evt.bFlag); }
};
