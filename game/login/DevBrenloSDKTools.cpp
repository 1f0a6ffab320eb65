/*
 * Passes requests by name to the native DevBrenloSDK and turns its login callbacks into game
 * events. The requests return nothing to the caller, so a login's outcome is known only when
 * DEV_BRENLO_LOGIN_DONE or DEV_BRENLO_LOGIN_FAIL arrives.
 */
#include "game/login/DevBrenloSDKTools.h"

#include "game/login/GameEventDef_login.h"
#include "game/login/NativeSdk.h"

REGISTER(DevBrenloSDKTools)

void DevBrenloSDKTools::Call(const std::string& function) { NativeSdk::Call("DevBrenloSDK", function); }

void DevBrenloSDKTools::BrenloInitial() { Call("BrenloInit"); }
void DevBrenloSDKTools::BrenloLogin() { Call("BrenloLogin"); }
void DevBrenloSDKTools::BrenloLogout() { Call("BrenloLogout"); }
void DevBrenloSDKTools::BrenloFBInvite() { Call("BrenloFBInvite"); }
// On the native side the three bind names begin with a small letter, unlike the methods here.
void DevBrenloSDKTools::OnTryBindPlatform() { Call("onTryBindPlatform"); }
void DevBrenloSDKTools::OnTryBindGoogle() { Call("onTryBindGoogle"); }
void DevBrenloSDKTools::OnTryBindFacebook() { Call("onTryBindFacebook"); }

void DevBrenloSDKTools::OnRequestLoginSuccessCallback(std::string token) {
  NativeSdk::Tell(GameEventDef::DEV_BRENLO_LOGIN_DONE, token);
}
void DevBrenloSDKTools::OnRequestLoginFailureCallback(std::string message) {
  NativeSdk::Tell(GameEventDef::DEV_BRENLO_LOGIN_FAIL, message);
}
