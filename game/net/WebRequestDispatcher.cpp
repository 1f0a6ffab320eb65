/*
 * Sends queued requests one at a time and brings their answers back to the handlers. Update starts
 * Exchange for the front request, which looks for a kept answer, sends, waits across frames and
 * has Read unzip, decipher and parse what came. With a response or a failure, the request then
 * joins the second dispatcher's queue, from which LateUpdate calls the handler. While
 * m_current_request is set no other request starts, so Exchange has to clear it at its end. The
 * cookie and the packet number carry over from one exchange to the next.
 */
#include "game/net/WebRequestDispatcher.h"

#include <thread>

#include "engine/core/Beside.h"
#include "engine/device/Web.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Text.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventManager.h"
#include "game/app/WWWTestTool.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppSecurity.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/ServerSetting.h"

REGISTER(WebRequestDispatcher)
REGISTER(WebResponseDispatcher)

namespace {

using Form = HandlerBase::Form;

constexpr std::size_t kMost = 64 << 20;  // bytes of an answer; the largest tables need a fifth of it

// An answer that was kept on the device from an earlier run.
struct Kept {
  std::string name;  // empty for operations that keep nothing
  std::optional<std::string> text;
  // Digest of the text, empty when there is no text.
  std::string md5;
};

// When the response is null, either `failed` is set or `problem` says why.
struct Reading {
  Row<WWWResponse> response;
  std::string problem;
  bool failed = false;    // not enciphered with this session's key
  bool outdated = false;  // what was kept would do, but an older client has written it
};

// What a PHP server puts before its answer when something is wrong with it says more than the reader's complaint.
std::string ProblemOf(const std::string& text, const Form& form, const std::exception& error) {
  if (form.secret) return "cannot be read";  // the complaint quotes what it stumbled over
  const auto notice = text.find("Notice:", 1);
  // Cuts from the notice to the end of its table row. Without a closing tag, substr takes the rest
  // of the text.
  return notice == std::string::npos ? error.what() : text.substr(notice, text.find("</tr>", notice) - notice);
}

// Turns the reader's exception into a null response with a problem, so that Read can still decide
// what to do next.
Reading ReadText(const std::string& text, const Form& form) {
  try {
    return {form.read(text)};
  } catch (const std::exception& error) {
    return {nullptr, ProblemOf(text, form, error)};
  }
}

// Undoes base64, then gzip. If either fails the result is empty text, which goes on to the next
// step like any other.
std::string Unzip(const std::string& text) {
  const auto bytes = FromBase64(text);
  return bytes ? Gunzip(*bytes, kMost).value_or("") : "";
}

std::string Header(const WebAnswer& answer, const char* name) {
  const auto found = answer.headers.find(name);
  return found == answer.headers.end() ? "" : found->second;
}

// Takes the answer and what was kept, so that they go here: giving back so much memory takes long, too.
Reading Read(std::shared_ptr<const WebAnswer> answer, const std::string& key, const Form& form, const Kept kept) {
  const int zip = ToInt(Header(*answer, "Zip"));
  // Zip 1 means compressed, 2 enciphered and 3 both. With 3 the text is unzipped before it is
  // deciphered, so the server has to encipher first and compress last.
  std::string text = zip == 1 || zip == 3 ? Unzip(answer->bytes) : answer->bytes;
  answer = nullptr;
  if (zip == 2 || zip == 3) {
    auto clear = Aes::DecryptRJ256(key, ServerSetting::Get().chain_start, text);
    if (!clear) return {.failed = true};
    text = *std::move(clear);
  }
  Reading reading = ReadText(text, form);
  if (kept.name.empty() || !reading.response) return reading;
  // Code 0 brings new content, which is stored as the deciphered text that ReadText can take
  // again. Code 1 says that the kept text still holds, so that is read in place of the answer.
  if (reading.response->err_code == 0) AppNetworkSystem::StorePacketToCache(kept.name, text);
  if (reading.response->err_code != 1) return reading;
  if (!kept.text) return {nullptr, "nothing is kept that could still be right"};
  reading = ReadText(*kept.text, form);
  // The kept text was right for the server but this client can't parse it. It is deleted, and
  // Exchange asks once more.
  reading.outdated = !reading.response;
  if (reading.outdated) AppNetworkSystem::DeletePacketFromCache(kept.name);
  return reading;
}

// A thread of its own for what may take longer than a frame; the rest is done when it is asked for.
template <class F> auto Begin(bool large, F work) {
  return large ? Beside::Start(std::move(work)) : std::async(std::launch::deferred, std::move(work));
}
// Deferred work reports `deferred` and not `timeout`, so it counts as ready at once and then runs
// inside get().
bool IsReady(const auto& work) { return work.wait_for(std::chrono::seconds(0)) != std::future_status::timeout; }
constexpr std::size_t kLarge = 50'000;

// The last holder lets go in some frame, and freeing thousands of rows takes a third of it.
Row<WWWResponse> FreedElsewhere(Row<WWWResponse> response) {
  // Taken before the holder moves into the deleter. The new pointer's deleter owns the original
  // one and passes it to a detached thread when the last user lets go.
  auto* const shown = response.get();
  return std::shared_ptr<WWWResponse>(shown, [response = std::move(response)](auto*) mutable {
    std::thread([response = std::move(response), mark = std::make_unique<Beside::Mark>()]() mutable {
      response = nullptr;
    }).detach();
  });
}

}  // namespace

void WebRequestDispatcher::Awake() {
  Instance = this;
  WWWTestTool::cookie.clear();
}

// The routine stops first, so that Exchange can't go on and hand over a request that is dropped
// here. It no longer reaches its own hiding of the indicator either, hence the event at the end.
void WebRequestDispatcher::Reset() {
  StopRoutines();
  if (m_current_request) Web::Cancel(m_current_request->transfer);
  m_current_request = nullptr;
  m_RequestList.clear();
  WWWTestTool::cookie.clear();
  dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);
}

void WebRequestDispatcher::Update() {
  if (m_current_request || m_RequestList.empty()) return;
  m_current_request = std::move(m_RequestList.front());
  m_RequestList.pop_front();
  StartRoutine(Exchange(m_current_request));
}

// Unless it is stopped, it hands the request over once, whether by its own end, after an
// exception, or through the nested exchange.
Routine WebRequestDispatcher::Exchange(std::shared_ptr<MyWebRequest> request, bool whole) {
  const Form& form = request->handler->form;
  try {
    Kept kept;
    // Operations with a set_md5 keep their answers. The cache name is made here from the request;
    // reading the cache and the digest are left to the other thread.
    if (form.set_md5) {
      whole |= AppNetworkSystem::Instance->m_BuildOfflineData;
      auto work = Begin(true, [name = form.cache_name(*request->request), whole] {
        auto text = whole ? std::nullopt : AppNetworkSystem::GetPacketFromCache(name);
        std::string md5 = text ? Md5(*text) : "";
        return Kept{name, std::move(text), std::move(md5)};
      });
      const auto ready = [&work] { return IsReady(work); };
      co_await Until(ready);
      kept = work.get();
      // Has to come before Send, which writes the request out. With `whole` the digest is empty.
      form.set_md5(*request->request, kept.md5);
    }

    Send(*request);
    const WebAnswer& answer = *request->transfer;
    const auto arrived = [&answer] { return answer.done; };
    co_await Until(arrived);

    if (answer.error.empty()) FindCookie(Header(answer, "Set-Cookie"));
    const auto protocol = Header(answer, "Protocol");
    if (!answer.error.empty()) {
      request->failure = answer.error;
    } else if (protocol != request->handler->GetResponseName()) {
      LogWarning("request.Response is not equal to " + protocol);
      request->failure = answer.bytes;
    } else {
      // Worked out before the next statement moves both the kept text and the transfer away. An
      // operation that keeps its answers counts as large at any size, since Read may also write to
      // the cache.
      const bool large = answer.bytes.size() > kLarge || !kept.name.empty();
      // The transfer now belongs to the work, so the reference `answer` must not be used below.
      // The session key is copied here, as it was when the answer arrived.
      auto work = Begin(large, [&form, kept = std::move(kept), transfer = std::move(request->transfer),
                                key = AppSecurity::SessionMd5Key()]() mutable {
        return Read(std::move(transfer), key, form, std::move(kept));
      });
      const auto ready = [&work] { return IsReady(work); };
      if (!ready()) co_await Until(ready);
      const Reading reading = work.get();
      request->response = large && reading.response ? FreedElsewhere(reading.response) : reading.response;
      request->problem = reading.problem;
      if (reading.failed) {
        request->failure = "the answer is not enciphered with this session's key";
      } else {
        // Counts on for an answer that can't be parsed, too, but not after a failed transfer, a
        // wrong protocol or a failed deciphering. Send puts the current number into the next form.
        AppNetworkSystem::IncCurrentPacketSN();
      }
      if (reading.outdated) {
        dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);
        // With `whole` no kept text is loaded, so the second round can't be outdated again. It
        // hands over the request and clears the current one itself; going on below would deliver
        // the answer twice.
        co_await Exchange(request, true);
        co_return;
      }
    }
  } catch (const std::exception& error) {
    // An exception, also one that get() brings over from the other thread, becomes a failure, so
    // that the handler hears of it and the queue moves on.
    request->failure = error.what();
  }
  WebResponseDispatcher::Instance->AddResponse(std::move(request));
  m_current_request = nullptr;
  dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);
}

void WebRequestDispatcher::Send(MyWebRequest& request) {
  const HandlerBase& handler = *request.handler;
  WebHeaders headers{{"Content-Type", "application/x-www-form-urlencoded;charset=utf-8"}};
  if (!WWWTestTool::cookie.empty()) headers["Cookie"] = WWWTestTool::cookie;
  dispatchEvent(GameEventDef::SHOW_NETWORK_INDICATOR);
  request.transfer = Web::Start({
      .address = m_postURL + "?t=" + ToText(static_cast<float>(Time::real_now)),
      .headers = headers,
      .form = WriteForm({{"protocol", handler.GetRequestName()},
                         {"req_time", std::to_string(AppTime::CurrentTime())},
                         {"failed_cnt", "0"},
                         {"security_level", "0"},
                         {"sn", std::to_string(AppNetworkSystem::CurrentPacketSN())},
                         {"req_json", handler.form.write(*request.request)}}),
      .timeout_ms = timeout_ms,
      .most = kMost,
  });
}

// Keeps the name and value without the attributes: "PHPSESSID=abc; path=/" leaves "PHPSESSID=abc".
// Without such a part the former cookie stays.
void WebRequestDispatcher::FindCookie(const std::string& set_cookie) {
  for (const auto& part : Split(set_cookie, ";")) {
    if (Trim(part).starts_with("PHPSESSID=")) {
      WWWTestTool::cookie = Trim(part);
      return;
    }
  }
}

void WebResponseDispatcher::LateUpdate() {
  if (responses.empty()) return;
  const auto answer = std::move(responses.front());
  // Taken off the queue before the handler runs, which may itself cause new answers to be added.
  // An answer whose handler is gone is dropped.
  responses.pop_front();
  if (answer->handler) answer->handler->_HandleResponse(answer);
}
