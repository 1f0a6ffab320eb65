/*
 * Turns the two login callbacks of the Harbo kit into game events, with the token or the message.
 */
#include "game/login/DevHarboSDKTools.h"

#include "game/login/GameEventDef_login.h"
#include "game/login/NativeSdk.h"

REGISTER(DevHarboSDKTools)

void DevHarboSDKTools::OnRequestLoginSuccessCallback(std::string token) {
  NativeSdk::Tell(GameEventDef::DEV_HARBO_LOGIN_DONE, token);
}
void DevHarboSDKTools::OnRequestLoginFailureCallback(std::string message) {
  NativeSdk::Tell(GameEventDef::DEV_HARBO_LOGIN_FAIL, message);
}
