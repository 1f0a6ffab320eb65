/*
 * Passes requests by name to the native DevYurnSDK. GetUid and GetToken return their answers at
 * once, while the outcome of a login or a state request comes later through a callback and goes on
 * as an event. A log-out sends no event of its own here but leads straight back to the login
 * stage.
 */
#include "game/login/DevYurnSDKTools.h"

#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/login/GameEventDef_login.h"
#include "game/login/NativeSdk.h"
#include "game/login/TriPartySDKSettings.h"

REGISTER(DevYurnSDKTools)

static std::string Call(const std::string& function, const NativeSdk::Arguments& arguments = {}) {
  return NativeSdk::Call("DevYurnSDK", function, arguments);
}
static std::string Ask(const std::string& function) {
  const auto answer = Call(function);
  // Callers get "0", never an empty text, when the kit has no answer.
  return answer.empty() ? "0" : answer;
}

void DevYurnSDKTools::initSDK() {
  const auto settings = TriPartySDKSettings::Instance();
  Call("U3D_initSDK", {settings->m_strYurnAppID, settings->m_strYurnAppKey});
}
void DevYurnSDKTools::Login(int iflag) { Call("U3D_Login", {ToText(iflag)}); }
void DevYurnSDKTools::Logout(int iflag) { Call("U3D_Logout", {ToText(iflag)}); }
void DevYurnSDKTools::LoginState() { Call("U3D_LoginState"); }
std::string DevYurnSDKTools::GetUid() { return Ask("U3D_GetUid"); }
std::string DevYurnSDKTools::GetToken() { return Ask("U3D_GetToken"); }

void DevYurnSDKTools::U3D_loginCallBack(std::string paramNoti) {
  NativeSdk::Tell(GameEventDef::DEV_YURN_LOGIN_DONE, paramNoti);
}
void DevYurnSDKTools::U3D_logOutCallBack() { AppManager::BackToLoginStage(); }
void DevYurnSDKTools::U3D_LoginState_CallBack(std::string paramNoti) {
  NativeSdk::Tell(GameEventDef::DEV_YURN_LOGIN_STATE, paramNoti);
}
