/*
 * Works off answers one by one: AddTask starts the Work routine when none is running, and Work
 * lets each handler rebuild its data before calling back.
 */
#include "game/net/AppNetworkHandlerManager.h"

#include "game/app/AppExceptionManager.h"
#include "game/net/HandlerBase.h"

REGISTER(AppNetworkHandlerManager)

void AppNetworkHandlerManager::Awake() {
  if (!Instance) Instance = this;
}

void AppNetworkHandlerManager::AddTask(std::shared_ptr<MyWebRequest> answer) {
  m_queue_tasks.push_back(std::move(answer));
  // A routine already running finds the new answer by itself, as it looks at the queue again after
  // each one.
  if (!std::exchange(m_working, true)) StartRoutine(Work());
}

Routine AppNetworkHandlerManager::Work() {
  while (!m_queue_tasks.empty()) {
    const auto answer = std::move(m_queue_tasks.front());
    m_queue_tasks.pop_front();
    const auto handler = answer->handler;
    try {
      co_await handler->RebuildData(answer->response);
    } catch (...) {
      AppExceptionManager::ShowExceptionMessage(std::current_exception());
    }
    if (handler) handler->ExecuteCallback(answer);
  }
  m_working = false;
}
