// The game's way to its servers. Other headers open this namespace again, each with the operations of one topic.
#pragma once

#include "game/net/HandlerBase.h"

namespace AppNetworkSystem {

// Codes below this one end in a box that leads back to login.
inline constexpr int kFatalBelow = -9979;

class Facade : public Component {
  COMPONENT(Facade, Component)
  // Ask for whole tables, as if nothing was kept on the device.
  FIELD(bool, m_BuildOfflineData) = false;

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDestroy() override;
};
inline Ref<Facade> Instance;

// ---- Account and login channel, set at login
inline std::string m_server_code;
inline std::string m_server_guid;
inline std::string m_account_code;
inline std::string m_account_guid;
inline int ChannelId = 0;
inline std::string ChannelUid;
inline std::string ChannelToken;
inline int GameId = 0;

// ---- Handlers: one object of each operation's class, in the order of their positions
using MakeHandler = std::unique_ptr<HandlerBase> (*)();
bool EnterHandler(int position, MakeHandler make);
void SetupNetworkHandlers();
Ref<HandlerBase> GetHandler(std::string_view handler_name);  // none when no class of that name is entered
template <class T> Ref<T> GetHandler() { return static_cast<T*>(GetHandler(ClassName<T>()).get()); }
#define ENTER_HANDLER(position, Class)                                                 \
  [[maybe_unused]] static const bool entered_##Class = AppNetworkSystem::EnterHandler( \
      position, []() -> std::unique_ptr<HandlerBase> { return std::make_unique<Class>(); });

// Fills an operation's request and sends it. What is not filled keeps its value from the last time.
template <class T, class F> void Post(const _OnResponseCallback& callback, F fill) {
  const auto handler = GetHandler<T>();
  fill(handler->request());
  handler->Post(callback);
}
template <class T> void Post(const _OnResponseCallback& callback) { GetHandler<T>()->Post(callback); }

// ---- The number that each request carries
int CurrentPacketSN();
int IncCurrentPacketSN();
void ResetCurrentPacketSN();

// ---- The recovery timers run from the first lobby until login
void StartUpdate();
void StopUpdate();
bool IsWorking();
bool InTheLobby();

// ---- Session. It sets the server's clock, AppTime.
inline std::string Session_Id;
inline std::string Session_Ip;
void SessionTest(const _OnResponseCallback& callback);
void RefreshAccountSession();  // a lost session leads to login
void CheckGameMoney();
// -1 before, 0 within and 1 after these times of the server's day ("hh:mm:ss"), the end itself excluded.
int CheckCurrentTime(const std::string& start_time, const std::string& end_time);

// ---- Messages
std::string ConvertErrorCodeToMsg(int err_code, const std::string& err_msg);
void ShowMsgBox(const std::string& msg);
void ShowErrorMessage(int err_code, const std::string& err_msg);
inline void ShowMsgBox_ByErrorCode(int err_code, const std::string& err_msg) { ShowErrorMessage(err_code, err_msg); }
// No request goes out any more, and the box's button leads to login.
void ShowErrorMessageThenReturnLogin(int err_code, const std::string& err_msg);
void ResetRequests();

// ---- Answers kept on the device, also called on other threads
bool StorePacketToCache(const std::string& name, const std::string& text);
std::optional<std::string> GetPacketFromCache(const std::string& name);
void DeletePacketFromCache(const std::string& name);

}  // namespace AppNetworkSystem
