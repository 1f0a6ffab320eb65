/*
 * Makes one web call at a time: Setup gives the address and callback, StartWork sends, and
 * OnAnswer keeps the text and reports. m_www is both the handle of the running call and the sign
 * of being busy.
 */
#include "game/app/WWWTestTool.h"

#include "engine/device/Web.h"
#include "game/app/AppTime.h"

REGISTER(WWWTestTool)

void WWWTestTool::Setup(const std::string& url, TestCompleteCallback callback) {
  m_url = url;
  m_callback = std::move(callback);
}

void WWWTestTool::StartWork(const std::optional<std::string>& wwwForm) {
  if (m_www) return;
  m_text_result.clear();
  WebHeaders headers;
  if (wwwForm) {
    headers["Content-Type"] = "application/x-www-form-urlencoded;charset=utf-8";
    if (!cookie.empty()) headers["Cookie"] = cookie;
  } else {
    headers["Time"] = TimeTool::LongTimeToDateTimeString(AppTime::CurrentTime());
  }
  m_www = Web::Start({.address = m_url, .headers = headers, .form = wwwForm, .timeout_ms = timeout_ms},
                     {this, &WWWTestTool::OnAnswer});
}

void WWWTestTool::ForceClose() {
  if (!m_www) return;
  Web::Cancel(std::exchange(m_www, nullptr));
  // The next call needs a new Setup, as the callback is dropped here.
  m_callback = {};
}

void WWWTestTool::OnAnswer(const WebAnswer& answer) {
  const bool good = answer.error.empty() && !answer.bytes.empty();
  if (good) m_text_result = answer.bytes;
  // Cleared before the callback, which may then start another call.
  m_www = nullptr;
  m_callback(good ? 1 : -1);
}
