// The road of every request to the game server and of its answer back: one after the other, in order.
#pragma once

#include <deque>

#include "game/net/MyWebRequest.h"

class WebRequestDispatcher : public Component {
  COMPONENT(WebRequestDispatcher, Component)
  static inline Ref<WebRequestDispatcher> Instance;
  static inline int timeout_ms = 9000;

  void PostJson(std::shared_ptr<MyWebRequest> request) { m_RequestList.push_back(std::move(request)); }
  void SetupPostUrl(const std::string& url) { m_postURL = url; }
  // Forgets the session's cookie and all requests, also the one on its way; nobody is called back.
  void Reset();
  bool Busy() const { return m_current_request || !m_RequestList.empty(); }

 private:
  void Awake() override;
  void Update() override;
  // `whole`: as if nothing was kept on the device.
  Routine Exchange(std::shared_ptr<MyWebRequest> request, bool whole = false);
  void Send(MyWebRequest& request);
  void FindCookie(const std::string& set_cookie);

  std::deque<std::shared_ptr<MyWebRequest>> m_RequestList;
  std::shared_ptr<MyWebRequest> m_current_request;
  std::string m_postURL;
};

// Hands over one answer a frame, late in the frame.
class WebResponseDispatcher : public Component {
  COMPONENT(WebResponseDispatcher, Component)
  static inline Ref<WebResponseDispatcher> Instance;

  void AddResponse(std::shared_ptr<MyWebRequest> answer) { responses.push_back(std::move(answer)); }
  bool Busy() const { return !responses.empty(); }

 private:
  void Awake() override { Instance = this; }
  void LateUpdate() override;

  std::deque<std::shared_ptr<MyWebRequest>> responses;
};
