// What a special activity shows beside the list.
#pragma once

#include "game/game.h"

class SpecialActivityContent : public Component {
  COMPONENT(SpecialActivityContent, Component)
};
