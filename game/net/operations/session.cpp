/*
 * Opens the session, keeps what the server hands back for it, and sets the application's clock
 * from the server time that the answers carry. All three handlers override HandleResponse and
 * finish with ExecuteCallback, so whoever asked hears of a failed request, too.
 */
#include "game/net/operations/session.h"

#include "engine/device/Device.h"
#include "game/app/AppManager.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppSecurity.h"

ENTER_HANDLER(1, SessionHandler)
ENTER_HANDLER(10, ServerTimeSyncHandler)
ENTER_HANDLER(24, RefreshAccountSession)

namespace {

void SetClock(const std::string& t) {
  if (!t.empty()) AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong(t));
}

void SetClock(const WWWResponse* response) {
  if (!response) return;
  if (response->err_code == 0) return SetClock(response->t);
  LogWarning("[error] SessionHandler -> response.err_code = " + std::to_string(response->err_code));
}

}  // namespace

void SessionHandler::Post(_OnResponseCallback callback) {
  // The packet number starts over before the request is posted, as a new session begins with it.
  AppNetworkSystem::ResetCurrentPacketSN();
  request().a = AppSecurity::ConvertToBase64(std::to_string(GameGlobalVariables::m_svn_revision));
  request().b = AppSecurity::ConvertToBase64(AppManager::GetDeviceID());
  request().c = Device::kPlatform;
  PostJson(std::move(callback));
}

// Whoever asked shows what is wrong: a newer application is offered with its address.
void SessionHandler::HandleResponse() {
  // Taken before the success test, as a refusal can carry the address, too; without a response the
  // earlier values stay.
  if (m_current->response) {
    GameGlobalVariables::m_app_package_url = response().package_url;
    GameGlobalVariables::m_app_package_size = response().package_size;
  }
  if (Succeeded()) {
    AppNetworkSystem::Session_Id = AppSecurity::ConvertFromBase64(response().a);
    AppNetworkSystem::Session_Ip = AppSecurity::ConvertFromBase64(response().b);
    // The key is set up from the values as they came, not from the decoded ones stored above.
    AppSecurity::SetupSessionMd5Key(response().a, response().b, response().d);
    SetClock(response().t);
  }
  ExecuteCallback();
}

void ServerTimeSyncHandler::HandleResponse() {
  SetClock(m_current->response.get());
  ExecuteCallback();
}

void RefreshAccountSession::HandleResponse() {
  SetClock(m_current->response.get());
  ExecuteCallback();
}
