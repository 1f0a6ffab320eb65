// One encounter, of any kind.
#pragma once

#include "game/events/AdventureUIManager.h"
#include "game/game.h"

class AdventureEvent_Base : public Component {
  COMPONENT(AdventureEvent_Base, Component)
  FIELD(Ref<AdventureUIManager>, manager);
  Row<AdventureData> ref_AdventureData;
};
