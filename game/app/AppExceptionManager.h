// Tells the people who look after the game what went wrong: into a file on the device, and to the server.
#pragma once

#include <deque>

#include "game/app/WWWTestTool.h"

struct GameEvent;

class AppExceptionManager : public Component {
  COMPONENT(AppExceptionManager, Component)
  static inline Ref<AppExceptionManager> Instance;
  static inline std::string m_post_url;  // reports wait until the network layer sets it

  static void ShowExceptionMessage(const std::string& text);
  static void ShowExceptionMessage(std::exception_ptr error);
  // Runs a step whose failure must not keep the next ones from running.
  template <class F> static void Try(F&& step) {
    try {
      step();
    } catch (...) {
      ShowExceptionMessage(std::current_exception());
    }
  }

 private:
  void Awake() override;
  void LateUpdate() override;
  void OnDestroy() override;
  void OnClientExceptionReport(GameEvent& evt);

  WWWTestTool m_www;
  std::string m_current_post_msg;
  float m_post_timer = 0;
};

// Keeps what the engine caught, each in a file of its own.
class EngineCrashLog : public Component {
  COMPONENT(EngineCrashLog, Component)

 private:
  void Start() override;
  void OnDestroy() override;
  void HandleLog(LogKind kind, const std::string& text);
  int m_sn = 0;
};
