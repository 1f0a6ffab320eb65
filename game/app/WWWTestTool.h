// Single calls beside the requests of the game: the portal's lists, reports, and what the makers try out.
#pragma once

#include <optional>

#include "game/game.h"

namespace engine {
struct WebAnswer;
}

class WWWTestTool : public Object {
  COMPONENT(WWWTestTool, Object)
  using TestCompleteCallback = Callback<int>;  // 1 for an answer, -1 for none
  static inline int timeout_ms = 30'000;
  static inline std::string cookie;  // of the session with the game server: "PHPSESSID=..." or empty

  ~WWWTestTool() override { ForceClose(); }
  void Setup(const std::string& url, TestCompleteCallback callback);
  bool IsWorking() const { return m_www != nullptr; }
  const std::string& text() const { return m_text_result; }

  // Nothing happens while a call is on its way. With a form, which is escaped already, it is a POST.
  void StartWork(const std::optional<std::string>& wwwForm = std::nullopt);
  void ForceClose();  // nobody is called back

 private:
  void OnAnswer(const WebAnswer& answer);

  std::string m_url;
  TestCompleteCallback m_callback;
  std::shared_ptr<const WebAnswer> m_www;
  std::string m_text_result;
};

// The login's look at the chosen server. It opens no connection: the first request shows soon enough who answers.
class SocketTestTool {
 public:
  using TestCompleteCallback = Callback<int>;
  void Setup(const std::string&, int, TestCompleteCallback callback) { m_callback = std::move(callback); }
  void StartTest() { m_callback(1); }

 private:
  TestCompleteCallback m_callback;
};
