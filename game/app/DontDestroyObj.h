// Its object stays when another scene opens.
#pragma once

#include "game/game.h"

class DontDestroyObj : public Component {
  COMPONENT(DontDestroyObj, Component)

 private:
  void Awake() override { object().root()->KeepAcrossLoads(); }
};
