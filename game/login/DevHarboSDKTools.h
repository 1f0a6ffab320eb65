// What the login kit of the publisher Harbo tells.
#pragma once

#include "game/game.h"

class DevHarboSDKTools : public Component {
  COMPONENT(DevHarboSDKTools, Component)
  OPERATION(OnRequestLoginSuccessCallback, std::string token);
  OPERATION(OnRequestLoginFailureCallback, std::string message);
};
