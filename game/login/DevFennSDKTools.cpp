/*
 * Drives the Fenn login kit by native calls and passes on its answers. InitSDK sets the kit up and
 * starts it; once the kit reports its library loaded, Login follows without a further call from
 * the game. A successful login becomes an event, while a log-off leads straight back to the login
 * stage.
 */
#include "game/login/DevFennSDKTools.h"

#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/login/GameEventDef_login.h"
#include "game/login/TriPartySDKSettings.h"

REGISTER(DevFennSDKTools)

std::string DevFennSDKTools::Call(const std::string& function, const NativeSdk::Arguments& arguments) {
  return NativeSdk::Call("Bonjour", function, arguments);
}

void DevFennSDKTools::InitSDK() {
  Call("U3D_initSDK", {"1695", TriPartySDKSettings::Instance()->m_strFennAppKey, "DevFennSDKTools"});
  Call("U3D_setOrientationMaskType", {"0"});
  Call("U3D_setBuoyPosition", {"30", "30"});
  Call("U3D_setIsOpenNSlogData", {"0"});
  Call("U3D_startFennSDK");
}
void DevFennSDKTools::Login() { Call("U3D_login"); }
void DevFennSDKTools::Logout() { Call("U3D_logout"); }
void DevFennSDKTools::ShowCenter() { Call("U3D_showSDKCenter"); }
// An answer that is not a number, an empty one included, counts as state 1.
int DevFennSDKTools::LoginState() { return ParseInt(Call("U3D_loginState")).value_or(1); }
void DevFennSDKTools::TokenVerifyCallBack(int paramIsSuccess) {
  Call("U3D_tokenVerifyCallBack", {ToText(paramIsSuccess)});
}

void DevFennSDKTools::U3D_fennDylibLoadSucceedCallBack() { Login(); }
void DevFennSDKTools::U3D_fennLoginSuccessCallBack(std::string paramNoti) {
  NativeSdk::Tell(GameEventDef::DEV_FENN_LOGIN_DONE, paramNoti);
}
void DevFennSDKTools::U3D_fennLogOffCallBack() { AppManager::BackToLoginStage(); }
