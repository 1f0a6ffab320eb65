// Encounters on the road.
#pragma once

#include "game/game.h"

struct AdventureData {
  std::string disappear_time;
  int type = 0;
};

class AdventureUIManager : public Component {
  COMPONENT(AdventureUIManager, Component)
  void show_Event_MenuMode_callback(const Row<AdventureData>&) {}
};
