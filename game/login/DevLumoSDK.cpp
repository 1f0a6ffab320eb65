/*
 * Forwards login and role requests to the native Lumo kit and turns its notifications into game
 * events. The answer to GetAppConfig sets the game's id and channel before it starts the host
 * list. Logging out and leaving the platform end in the same event.
 */
#include "game/login/DevLumoSDK.h"

#include "engine/formats/Text.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/login/GameEventDef_login.h"
#include "game/login/NativeSdk.h"
#include "game/net/AppNetworkSystem.h"

REGISTER(DevLumoSDKTools)

namespace DevLumoSDK {

namespace {
void Call(const std::string& function, const NativeSdk::Arguments& arguments = {}) {
  NativeSdk::Call("DevLumoSDK", function, arguments);
}
NativeSdk::Arguments Texts(const RoleInfo& role) {
  // The native side gets these by position, so the order must stay as it is for both role
  // requests.
  return {role.serverId,  role.serverName, role.roleId,    role.roleName,
          role.roleLevel, role.balance,    role.partyName, role.vipLevel};
}
}  // namespace

void GetAppConfig() { Call("U3dLumoGetAppConfig"); }
void Login() { Call("U3dLumoLogin"); }
void Logout() { Call("U3dLumoLogout"); }
void ChangeAccount() { Call("U3dLumoChangeAccount"); }
void SubmitRoleInfo(const RoleInfo& role) { Call("U3dLumoSubmitRoleInfo", Texts(role)); }
void CreateRole(const RoleInfo& role) { Call("U3dLumoCreateRole", Texts(role)); }

}  // namespace DevLumoSDK

static void Tell(EventName name, const std::string& token) {
  // The empty second text keeps the array at two entries.
  dispatchEvent(name, {.strDataArray = std::vector<std::string>{token, ""}});
}

void DevLumoSDKTools::kLumoCPLoginNotification(std::string token) {
  // "ab12-77" becomes "ab12"; a token without "-" stays whole.
  Tell(GameEventDef::DEV_LUMO_LOGIN_DONE, Split(token, "-")[0]);
}

void DevLumoSDKTools::kLumoCPLogoutNotification(std::string) { dispatchEvent(GameEventDef::DEV_LUMO_LEAVE_PLATFORM); }
void DevLumoSDKTools::kLumoCPLeavePlatformNotification(std::string) {
  dispatchEvent(GameEventDef::DEV_LUMO_LEAVE_PLATFORM);
}

void DevLumoSDKTools::kLumoCPChangeAccountNotification(std::string token) {
  token = Split(token, "-")[0];
  Tell(GameEventDef::DEV_LUMO_CHANGE_ACCOUNT, token);
  // Stored before the next event, so that the login it forces can find the new token.
  GameGlobalVariables::relogin_channel_token = token;
  dispatchEvent(GameEventDef::FORCE_TO_LOGIN);
}

void DevLumoSDKTools::kLumoCPGetAppConfigNotification(std::string config) {
  const auto parts = Split(config, "-");
  AppNetworkSystem::GameId = ToInt(parts[0]);
  // "12-34" gives game id 12 and channel "34"; a plain "12" leaves the channel as it was.
  if (parts.size() > 1) GameGlobalVariables::m_Channel_Pid = parts[1];
  dispatchEvent(GameEventDef::START_GET_HOST_LIST);  // in any case: the login waits for it
}
