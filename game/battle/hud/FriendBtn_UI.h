// Calls the friend who came along, and shows how long he stays.
#pragma once

#include "game/battle/hud/SpellPanelButton.h"

class FriendBtn_UI : public SpellPanelButton {
  COMPONENT(FriendBtn_UI, SpellPanelButton)
};
