/*
 * Holds the common ground of the network layer: the handlers, the packet number, the switch for
 * the timers, the session calls, error boxes and the cache on the device. Handler classes enter
 * their makers before main; Facade::Awake turns these into objects, which GetHandler and Post then
 * find by name. Facade::Update drives the timers between StartUpdate and StopUpdate.
 */
#include "game/net/AppNetworkSystem.h"

#include "engine/formats/Archive.h"
#include "engine/formats/File.h"
#include "game/app/AppManager.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MessageBox.h"
#include "game/data/StringTable.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/AppSecurity.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"
#include "game/net/operations/session.h"
#include "game/net/operations/stages.h"

namespace AppNetworkSystem {

REGISTER(Facade)

static const bool ends = AppManager::AtBackToLogin({StopUpdate, ResetRequests});

namespace {
// Filled before main, and in any order.
auto& Makers() {
  // A static inside a function is made at the first call, so it exists for whichever file's
  // initializer enters a handler first.
  static std::map<int, MakeHandler> makers;
  return makers;
}
// The keys only view their text, which must live as long as the entry.
std::map<std::string_view, std::unique_ptr<HandlerBase>> handlers;
int packet_sn = 0;
bool timers_run = false;

std::string CacheFile(const std::string& name) { return DataFolder() + "/AppNetwork/" + name + ".z"; }

void OnEventAppPauseResume(GameEvent&) {
  // Before the first lobby a pause needs neither a session refresh nor a new time. After that the
  // clock is synchronized even in a fight.
  if (!timers_run) return;
  if (InTheLobby()) DoRefreshAccountSession();  // a fight goes on, also into the next day
  Post<ServerTimeSyncHandler>({});
}

void OnResponse_RefreshAccountSession(const Row<WWWResponse>&, int i_error_code, const std::string& str_error_msg) {
  // Only codes below -9979 lead to login, so -9980 does and -9979 does not. Other failures pass
  // without a message.
  if (i_error_code < kFatalBelow) ShowErrorMessageThenReturnLogin(i_error_code, str_error_msg);
}

void OnNetworkError_ClickYes() {
  dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);
  AppManager::BackToLoginStage();
}
}  // namespace

void Facade::Awake() {
  Instance = this;
  SetupPostUrl();
  SetupNetworkHandlers();
}
void Facade::Start() {
  GameEventManager::addEventListener(GameEventDef::ON_APPLICATION_PAUSE_RESUME, &OnEventAppPauseResume, true);
}
void Facade::Update() {
  if (timers_run) UpdateTimers();
}
void Facade::OnDestroy() { handlers.clear(); }

bool EnterHandler(int position, MakeHandler make) {
  // emplace does not overwrite: the first maker keeps the position, and the second is logged and
  // left out.
  if (!Makers().emplace(position, make).second) LogError("two handlers at position " + std::to_string(position));
  return true;
}
void SetupNetworkHandlers() {
  for (const auto& [position, make] : Makers()) {
    auto handler = make();
    // Taken before the next statement moves the handler away.
    const auto name = handler->form.name;
    handlers.emplace(name, std::move(handler));
  }
}
Ref<HandlerBase> GetHandler(std::string_view handler_name) {
  const auto found = handlers.find(handler_name);
  return found == handlers.end() ? nullptr : found->second.get();
}

int CurrentPacketSN() { return packet_sn; }
int IncCurrentPacketSN() { return ++packet_sn; }
// The next IncCurrentPacketSN therefore gives 2.
void ResetCurrentPacketSN() { packet_sn = 1; }

void StartUpdate() { timers_run = true; }
void StopUpdate() { timers_run = false; }
bool IsWorking() { return timers_run; }
bool InTheLobby() { return GameGlobalVariables::s_bInTheLobby; }

void SessionTest(const _OnResponseCallback& callback) {
  // The old session's id, address and key must go before the request is made, so that nothing of
  // them enters the new one.
  Session_Id.clear();
  Session_Ip.clear();
  AppSecurity::ClearSessionMd5Key();
  Post<SessionHandler>(callback);
}
void RefreshAccountSession() { Post<::RefreshAccountSession>(&OnResponse_RefreshAccountSession); }
void CheckGameMoney() { Post<CheckGameMoneyHandler>({}); }

int CheckCurrentTime(const std::string& start_time, const std::string& end_time) {
  // Puts the server's current date before both times. For 09:00:00 to 10:00:00 the result is -1 at
  // 08:59:59, 0 at 09:00:00 and 1 at 10:00:00. The end has to be later on the same day than the
  // start.
  const std::string date = Split(TimeTool::LongTimeToDateTimeString(AppTime::CurrentTime()), " ").front() + " ";
  if (AppTime::CurrentTime() < TimeTool::DateTimeStringToLong(date + start_time)) return -1;
  return AppTime::CurrentTime() >= TimeTool::DateTimeStringToLong(date + end_time) ? 1 : 0;
}

std::string ConvertErrorCodeToMsg(int err_code, const std::string& err_msg) {
  return StringTable::ConvertErrorCode(err_code, err_msg);
}
void ShowMsgBox(const std::string& msg) {
  LogInfo(msg);
  ShowMessageBox(msg);
}
void ShowErrorMessage(int err_code, const std::string& err_msg) {
  ShowMsgBox(ConvertErrorCodeToMsg(err_code, err_msg));
}
void ShowErrorMessageThenReturnLogin(int err_code, const std::string& err_msg) {
  dispatchEvent(GameEventDef::MESSAGE_BOX_SHOW, {.strData = ConvertErrorCodeToMsg(err_code, err_msg),
                                                 .bFlag = true,  // before all boxes that wait
                                                 .btn_yes_callback = &OnNetworkError_ClickYes});
  // With the timers stopped, their callbacks cannot post new requests while the box waits for its
  // button.
  StopUpdate();
  ResetRequests();
}
void ResetRequests() {
  // Does nothing while there is no dispatcher.
  if (const auto dispatcher = WebRequestDispatcher::Instance) dispatcher->Reset();
}

bool StorePacketToCache(const std::string& name, const std::string& text) {
  // The name serves both as file name and as entry in the archive, so reading needs the same name
  // and password. False means that packing or writing failed.
  const auto archive = Zip(name, text, ServerSetting::Get().cache_password);
  return archive && WriteCopy(CacheFile(name), *archive);
}
std::optional<std::string> GetPacketFromCache(const std::string& name) {
  return ZipReader::OpenFile(CacheFile(name)).Read(name, ServerSetting::Get().cache_password);
}
void DeletePacketFromCache(const std::string& name) { DeleteFile(CacheFile(name)); }

}  // namespace AppNetworkSystem
