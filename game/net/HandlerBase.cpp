/*
 * Carries an operation from its post to its callback. Posting hands a copy of the request to the
 * dispatcher, unless a recent answer to the same inputs will do. When the exchange ends,
 * _HandleResponse settles the code, and HandleResponse applies the answer or shows the error. The
 * answer in hand sits in m_current, and whoever takes it out owes the callback. The flag
 * answers_tap is shared by all handlers and passes the mark of a tap on to requests made while an
 * answer is handled.
 */
#include "game/net/HandlerBase.h"

#include "engine/device/Input.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/AppNetworkHandlerManager.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AsTap.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/WebRequestDispatcher.h"

namespace {

bool answers_tap = false;  // a tap asked for the answer in hand, so what is asked next belongs to it

// A request that a tap sends goes out in the frame in which the finger lifts; timers send at any time.
bool IsTap() {
  return answers_tap ||
         std::ranges::any_of(Input::Touches(), [](const Touch& touch) { return touch.phase == TouchPhase::kEnded; });
}

}  // namespace

// Each object restores the value it found, so they can be nested: an inner one puts back true, and
// only the outermost puts back what was there before.
AsTap::AsTap() : before_(std::exchange(answers_tap, true)) {}
AsTap::~AsTap() { answers_tap = before_; }

void HandlerBase::Post(_OnResponseCallback callback) {
  // Filled in at each post, because the request object lives for the whole run. PostJson alone
  // sends the guid that the request already holds.
  m_request->account_guid = GameGlobalVariables::account_guid;
  PostJson(std::move(callback));
}

void HandlerBase::PostJson(_OnResponseCallback callback) {
  // Only operations that keep their last answer need this text, as the key that a later request is
  // compared with.
  const auto inputs = form.last_answer_seconds > 0 ? form.write(*m_request) : "";
  if (ExecuteCallbackWithLastResponse(inputs, callback)) return;
  auto request = std::make_shared<MyWebRequest>();
  request->handler = this;
  // The shared request may be rewritten before the answer comes. The copy is what sent() reads
  // then.
  request->request = form.copy(*m_request);
  request->inputs = inputs;
  request->callback = std::move(callback);
  // The gate is also the mark of a tap: it is read back into answers_tap when the answer is
  // handled.
  if (IsTap()) request->gate.emplace();
  WebRequestDispatcher::Instance->PostJson(std::move(request));
}

bool HandlerBase::ExecuteCallbackWithLastResponse(const std::string& inputs,
                                                  const _OnResponseCallback& callback) const {
  if (!m_LastJsonObj || m_LastInputs != inputs) return false;
  // With 5 seconds, an answer kept at 100 still serves at 104, and at 105 the request goes out
  // again.
  if (AppTime::CurrentTime() - m_LastJsonObjCacheTime >= form.last_answer_seconds) return false;
  // This runs before Post returns, so callers must be ready for their callback at once.
  callback(m_LastJsonObj, m_LastResponseErrorCode, m_LastResponseErrorMessage);
  return true;
}

void HandlerBase::_HandleResponse(std::shared_ptr<MyWebRequest> answer) {
  m_current = std::move(answer);
  answers_tap = m_current->gate.has_value();
  try {
    if (m_current->failure) {
      HandleError();
    } else if (m_current->response) {
      m_current->err_code = m_current->response->err_code;
      m_current->err_msg = m_current->response->err_msg;
    } else {
      m_current->err_code = MyWebRequest::kUnreadable;
      AppExceptionManager::ShowExceptionMessage(GetRequestName() + "," + m_current->problem);
    }
    HandleResponse();
  } catch (...) {
    AppExceptionManager::ShowExceptionMessage(std::current_exception());
    // If m_current is already empty, the answer was handed on and must not be called back twice.
    // Otherwise the response is dropped, so that the caller sees a failure and ExecuteCallback
    // does not keep the answer.
    if (m_current) {
      m_current->response = nullptr;
      m_current->err_code = MyWebRequest::kUnreadable;
      ExecuteCallback();  // whoever waits must go on
    }
  }
  m_current = nullptr;
  answers_tap = false;
}

// What the server sent instead of an answer may be a result all the same, but never a good one.
void HandlerBase::HandleError() {
  const std::string text = form.secret ? "a failure" : Cut(*m_current->failure, 300);
  AppExceptionManager::ShowExceptionMessage(GetRequestName() + "," + text);
  m_current->err_code = MyWebRequest::kFailed;
  try {
    const auto result = ReadJson<WWWResponse>(*m_current->failure);
    // A failure must not pass for a good result: a body with code -5 replaces kFailed and brings
    // its message, while one with code 3 leaves kFailed standing.
    if (result.err_code >= 0) return;
    m_current->err_code = result.err_code;
    m_current->err_msg = result.err_msg;
  } catch (const Json::Error&) {
  }
}

bool HandlerBase::Succeeded() const {
  // HandleError can set a code but never a response, so the code alone does not decide.
  if (!m_current->response) return false;
  const int code = m_current->err_code;
  switch (form.success) {
    case Success::kZeroOrMore:
      return code >= 0;
    case Success::kZero:
      return code == 0;
    case Success::kOne:
      return code == 1;
    case Success::kZeroOrOne:
      return code == 0 || code == 1;
    case Success::kOneOrMore:
      return code >= 1;
  }
  return false;
}

void HandlerBase::HandleResponse() {
  const bool tells_all = form.errors == Errors::kAll || form.errors == Errors::kAllWithZero;
  // Under kOne, code 0 is no success, but kAll stays silent about it because 0 is not below 0.
  // With kAllWithZero the limit is 1, and the player is told.
  const int first_good = form.errors == Errors::kAllWithZero ? 1 : 0;
  const bool ends_session = !m_current->response || m_current->err_code < AppNetworkSystem::kFatalBelow;
  if (Succeeded()) {
    OnSuccess();
  } else if (ends_session ? form.errors != Errors::kNone : tells_all && m_current->err_code < first_good) {
    ShowResponseErrorCode();
  }
  if (m_current) ExecuteCallback();
}

void HandlerBase::SetupAfterResponse() {
  // Emptying m_current keeps HandleResponse from calling back before the tables are filled.
  AppNetworkHandlerManager::Instance->AddTask(std::exchange(m_current, nullptr));
}
Routine HandlerBase::RebuildData(Row<WWWResponse>) { co_return; }

void HandlerBase::Forget(std::string_view handler_name) {
  // Clearing the object is enough, as ExecuteCallbackWithLastResponse tests it before anything
  // else.
  if (const auto handler = AppNetworkSystem::GetHandler(handler_name)) handler->m_LastJsonObj = nullptr;
}

// Calls with the kind of each list in a record, and the list.
static void EachList(const Kind& kind, void* record, auto&& call) {
  for (const auto& field : kind.type().fields) {
    // Passes only fields that are held by pointer and whose element has a size, which means lists.
    // The record must be of the very type that the kind describes, since fields are reached by
    // their offsets.
    if (!field.kind->make || !field.kind->element().size) continue;
    auto& list = *static_cast<AnyShared*>(static_cast<void*>(static_cast<char*>(record) + field.offset));
    if (list.held()) call(*field.kind, list);
  }
}

void HandlerBase::OwnLists(const Kind& kind, void* request) {
  EachList(kind, request, [](const Kind& list_kind, AnyShared& list) {
    auto own = list_kind.make();
    // The copy has to be made before Hold, which replaces the list that it reads from.
    list_kind.element().Copy(own.get(), list.held());
    list.Hold(std::move(own));
  });
}

void HandlerBase::DropMissingRows(const Kind& kind, void* response) {
  EachList(kind, response, [](const Kind& list_kind, AnyShared& list) {
    const Kind& rows = list_kind.element();
    // Rows that are not held by pointer cannot be null, so such lists stay as they are.
    if (!rows.element().make) return;
    const auto row = [&](std::size_t i) { return static_cast<AnyShared*>(rows.at(list.held(), i)); };
    std::size_t kept = 0;
    for (std::size_t i = 0, size = rows.size(list.held()); i < size; ++i) {
      // Moves the held rows forward in their order. For A, null, B: A swaps with itself, the null
      // is passed over, B swaps into place 1, and the resize to 2 cuts off the null.
      if (row(i)->held()) std::swap(*row(kept++), *row(i));
    }
    rows.resize(list.held(), kept);
  });
}

void HandlerBase::ExecuteCallback() { ExecuteCallback(std::exchange(m_current, nullptr)); }

void HandlerBase::ExecuteCallback(const std::shared_ptr<MyWebRequest>& answer) {
  // Answers with an error code are kept too, as long as there was a response. Keeping comes before
  // the callback, so a callback that asks the same again already finds this answer.
  if (answer->response && form.last_answer_seconds > 0) {
    m_LastJsonObj = answer->response;
    m_LastJsonObjCacheTime = AppTime::CurrentTime();
    m_LastInputs = answer->inputs;
    m_LastResponseErrorCode = answer->err_code;
    m_LastResponseErrorMessage = answer->err_msg;
  }
  // Set again here because this may run after RebuildData, when _HandleResponse has long reset the
  // flag.
  answers_tap = answer->gate.has_value();
  try {
    answer->callback(answer->response, answer->err_code, answer->err_msg);
  } catch (...) {
    AppExceptionManager::ShowExceptionMessage(std::current_exception());
  }
  answers_tap = false;
}

void HandlerBase::ShowResponseErrorCode() const {
  const auto& [code, message] = std::tie(m_current->err_code, m_current->err_msg);
  if (code < AppNetworkSystem::kFatalBelow) {
    AppNetworkSystem::ShowErrorMessageThenReturnLogin(code, message);
  } else {
    AppNetworkSystem::ShowErrorMessage(code, message);
  }
}

void HandlerBase::ShowMessage(const std::string& msg) {
  dispatchEvent(GameEventDef::SHOW_MESSAGE_INDICATOR, {.strData = msg});
}
