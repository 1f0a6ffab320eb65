/*
 * Passes calls to the login kits through one replaceable handler, and carries their answers back
 * to scene objects by name. The default handler answers by itself, with a token made from the
 * channel and the device's id. Each answer goes through Answer, which puts it off to the next
 * frame, so Call has returned before a receiver hears anything.
 */
#include "game/login/NativeSdk.h"

#include "engine/device/Device.h"
#include "engine/scenes/Frame.h"

namespace NativeSdk {

namespace {

// The stand-in game server reads the player's id out of it.
std::string Token(const std::string& channel) { return "pass." + channel + Device::UniqueId(); }

std::string StandIn(const std::string&, const std::string& function, const Arguments&) {
  constexpr auto kLumo = "DevLumoSDKTools";
  constexpr auto kBrenlo = "DevBrenloSDKTools";
  // Kept between calls: BrenloLogin gets the failure callback until BrenloInit has been called
  // once, and the success callback from then on.
  static bool brenlo_ready = false;
  if (function == "U3dLumoGetAppConfig") {
    Answer(kLumo, "kLumoCPGetAppConfigNotification", "1-1");
  } else if (function == "U3dLumoLogin") {
    Answer(kLumo, "kLumoCPLoginNotification", Token("lumo"));
  } else if (function == "U3dLumoLogout") {
    Answer(kLumo, "kLumoCPLogoutNotification");
  } else if (function == "U3dLumoChangeAccount") {
    Answer(kLumo, "kLumoCPChangeAccountNotification", Token("other"));
  } else if (function == "BrenloInit") {
    brenlo_ready = true;
  } else if (function == "BrenloLogin" && brenlo_ready) {
    Answer(kBrenlo, "OnRequestLoginSuccessCallback", Token("brenlo"));
  } else if (function == "BrenloLogin") {
    Answer(kBrenlo, "OnRequestLoginFailureCallback", "not initialised");
  }
  return "";
}

}  // namespace

Kits kits = StandIn;

std::string Call(const std::string& kit, const std::string& function, const Arguments& arguments) {
  return kits(kit, function, arguments);
}

void Answer(const std::string& object, const std::string& operation, const std::string& text) {
  // Captures copies, because the caller's texts may be gone by the next frame. The receiver is
  // looked up only then; when none is found, the answer is dropped.
  Frame::Next([=] {
    if (const auto receiver = SceneObject::Find(object)) receiver->Send(operation, text);
  });
}

void Tell(EventName event, const std::string& text) { dispatchEvent(event, {.strData = text}); }

}  // namespace NativeSdk
