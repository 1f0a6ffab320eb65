// Players of the publisher Brenlo: what the game asks of its login kit, and what the kit tells.
#pragma once

#include "game/game.h"

class DevBrenloSDKTools : public Component {
  COMPONENT(DevBrenloSDKTools, Component)
  static constexpr int CHANNEL_ID = 800;  // among the publisher's own channels

  static void BrenloInitial();  // before all others
  static void BrenloLogin();
  static void BrenloLogout();
  static void BrenloFBInvite();
  static void OnTryBindPlatform();
  static void OnTryBindGoogle();
  static void OnTryBindFacebook();

  // The kit calls these.
  OPERATION(OnRequestLoginSuccessCallback, std::string token);
  OPERATION(OnRequestLoginFailureCallback, std::string message);

 private:
  static void Call(const std::string& function);
};
