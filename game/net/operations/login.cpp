/*
 * Logs the player in and makes the account that the server names the current one. Login encrypts a
 * description of the device and the login data and posts them; HandleResponse takes over the
 * identity if the answer allows it and then runs the callback in every case. TakeIdentity depends
 * on its order: old values are compared before they are overwritten, and the account is set before
 * its preference files are opened.
 */
#include "game/net/operations/login.h"

#include "engine/device/Device.h"
#include "engine/ui/UIRoot.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/RevengeMailCacheSystem.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/AppSecurity.h"

ENTER_HANDLER(8, LoginHandler)
ENTER_HANDLER(9, HelloWorldHandler)
ENTER_HANDLER(276, FbLoginCheckHandler)
ENTER_HANDLER(277, FbInviteFriendsHandler)

ClientSystemInfo ClientSystemInfo::CollectSystemInfo() {
  // Every value is sent as text, so numbers go through ToText.
  ClientSystemInfo info;
  info.platform = Device::kPlatform;
  info.deviceName = Device::Name();
  info.deviceModel = Device::Model();
  info.operatingSystem = Device::OperatingSystem();
  info.processorCount = ToText(Device::Processors());
  info.systemMemorySize = ToText(Device::MemoryMb());
  info.graphicsDeviceName = Device::graphics.name;
  info.graphicsDeviceVendor = Device::graphics.vendor;
  info.graphicsDeviceVersion = Device::graphics.version;
  info.graphicsShaderLevel = "30";
  info.graphicsMemorySize = "0";  // the system does not say
  info.screenWidth = ToText(UIRoot::pixels().x);
  info.screenHeight = ToText(UIRoot::pixels().y);
  return info;
}

// The time is taken when the object is made, not when it is sent, so build a new one for each
// login.
LoginData::LoginData()
    : svn_revision(ToText(GameGlobalVariables::m_svn_revision)),
      server_code(AppNetworkSystem::CurrentGameServerCode()),
      t(ToText(AppTime::CurrentTime())),
      persistentDataPath(DataFolder()) {}

void HelloWorldHandler::Login(const LoginData& data, _OnResponseCallback callback) {
  request().device_id = AppSecurity::Encrypt_Session(AppManager::GetDeviceID());
  request().device_info = AppSecurity::Encrypt_Session(WriteJson(ClientSystemInfo::CollectSystemInfo()));
  // The three parts are encrypted one by one, and all must be in the request before PostJson sends
  // it.
  request().login_json = AppSecurity::Encrypt_Session(WriteJson(data));
  PostJson(std::move(callback));
}

// What is wrong with the login itself is told by whoever asked.
void HelloWorldHandler::HandleResponse() {
  // Without an answer an error is shown; a code of 0 or more takes the identity; a negative code
  // such as -1 leaves the current identity untouched. The callback comes last, so after a success
  // it already sees the new account.
  if (!m_current->response) {
    ShowResponseErrorCode();
  } else if (response().err_code >= 0) {
    TakeIdentity();
  }
  ExecuteCallback();
}

void HelloWorldHandler::TakeIdentity() {
  const auto& answer = response();
  // std::tie holds references, not copies. The comparison must therefore stand before the
  // assignments below; after them both sides would be equal and the old account's data would never
  // be cleared. A change of server alone, with the same guid, is enough to clear it.
  const auto last = std::tie(GameGlobalVariables::server_code, GameGlobalVariables::account_guid);
  if (last != std::tie(answer.server_code, answer.account_guid)) GameDataSystem::ClearAccount();

  GameGlobalVariables::server_guid = answer.server_guid;
  GameGlobalVariables::server_code = answer.server_code;
  GameGlobalVariables::account_guid = answer.account_guid;
  GameGlobalVariables::account_code = answer.account_code;
  GameGlobalVariables::account_username = answer.account_username;
  AppPlayerPrefs::m_ServerGuid = answer.server_guid;
  // Set before the two Init calls, and these before GetString below, so that the last server is
  // read once the new account is in place.
  AppPlayerPrefs::SetAccount(answer.account_guid);
  AccountPrefsFile::Init();
  AppPlayerPrefsFile::Init();
  // AppNetworkSystem holds its own copy of these four, which must change together with those in
  // GameGlobalVariables.
  AppNetworkSystem::m_server_guid = answer.server_guid;
  AppNetworkSystem::m_server_code = answer.server_code;
  AppNetworkSystem::m_account_guid = answer.account_guid;
  AppNetworkSystem::m_account_code = answer.account_code;

  // Letters that another device has read, or another server has written, are not these.
  constexpr auto kLastServer = "LAST_SERVER_CODE";
  // From server s1 to s1 with the flag at 0 the stored letters stay; from s1 to s2, or with the
  // flag at 1, both folders are deleted.
  if (AccountPrefsFile::GetString(kLastServer) != answer.server_code || answer.diff_device_flag == 1) {
    MailCacheSystem::DeleteMailFolder(answer.server_code, answer.account_guid);
    RevengeMailCacheSystem::DeleteMailFolder(answer.server_code, answer.account_guid);
  }
  // Written after the comparison, which would otherwise find the new code and miss every change of
  // server.
  AccountPrefsFile::SetString(kLastServer, answer.server_code);
}
