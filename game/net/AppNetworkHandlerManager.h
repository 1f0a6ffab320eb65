// Lets one handler at a time fill its large tables, over many frames.
#pragma once

#include <deque>

#include "game/net/MyWebRequest.h"

class AppNetworkHandlerManager : public Component {
  COMPONENT(AppNetworkHandlerManager, Component)
  static inline Ref<AppNetworkHandlerManager> Instance;

  // Whoever waits for this answer is called back at the end, whatever happens on the way.
  void AddTask(std::shared_ptr<MyWebRequest> answer);
  bool Busy() const { return m_working; }

 private:
  void Awake() override;
  Routine Work();

  std::deque<std::shared_ptr<MyWebRequest>> m_queue_tasks;
  bool m_working = false;
};
