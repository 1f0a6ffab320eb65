// The market's root.
#pragma once

#include "game/game.h"

// Lets the whole market be closed by switching off its object.
class UIMarketMainMgr : public Component {
  COMPONENT(UIMarketMainMgr, Component)
  OPERATION(HideMenu) { object().SetActive(false); }
};
