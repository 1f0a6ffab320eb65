// One operation of the game server: what is sent, what comes back, and what an answer does.
#pragma once

#include "engine/formats/Json.h"
#include "engine/formats/Text.h"
#include "game/net/MyWebRequest.h"

// Which codes an operation takes as success.
enum class Success { kZeroOrMore, kZero, kOne, kZeroOrOne, kOneOrMore };
// Which failures the player is told of: all, and code 0 if that is one, too; only those that end the session, as when
// no answer came that can be read; or none.
enum class Errors { kAll, kAllWithZero, kNoAnswer, kNone };

// There is one object of each class, for the whole run. A class is written as a Handler, below.
class HandlerBase : public Object {
 public:
  // What a class says of itself. Plain functions: large answers are read on a thread of their own.
  struct Form {
    std::string_view name;  // of the class; its messages are named after it
    std::shared_ptr<WWWRequest> (*copy)(const WWWRequest& request);
    std::string (*write)(const WWWRequest& request);
    Row<WWWResponse> (*read)(std::string_view json);  // throws what is wrong with it
    Success success;
    Errors errors;
    int last_answer_seconds;  // who asks the same again so soon gets the last answer
    bool secret;              // its messages never go into logs and reports
    // An operation with an `md5` keeps its answer on the device, and gets a whole one only when it has changed.
    void (*set_md5)(WWWRequest& request, std::string md5);
    std::string (*cache_name)(const WWWRequest& request);
  };
  const Form& form;

  std::string GetRequestName() const { return std::string(form.name) + "_Request"; }
  std::string GetResponseName() const { return std::string(form.name) + "_Response"; }

  // Sends the request as it stands now.
  virtual void Post(_OnResponseCallback callback);
  void PostJson(_OnResponseCallback callback);

  // The exchange has ended, well or not.
  void _HandleResponse(std::shared_ptr<MyWebRequest> answer);
  // Fills large tables, over many frames. SetupAfterResponse begins it.
  virtual Routine RebuildData(Row<WWWResponse> response);
  void ExecuteCallback(const std::shared_ptr<MyWebRequest>& answer);

  static void ShowMessage(const std::string& msg);  // in passing, not in a box

 protected:
  // A copied request gets lists of its own: who asked may clear his before it goes out.
  static void OwnLists(const Kind& kind, void* request);
  // What another operation answered last is no longer right.
  static void Forget(std::string_view handler_name);
  // A null among an answer's rows is none of them. Whoever goes through the table would stop there.
  static void DropMissingRows(const Kind& kind, void* response);
  HandlerBase(const Form& form, std::shared_ptr<WWWRequest> request) : form(form), m_request(std::move(request)) {}

  // Applies a good answer or shows the error, then calls back.
  virtual void HandleResponse();
  // What a good answer does.
  virtual void OnSuccess() {}
  // Hands the answer to RebuildData, once all that came before are done; who waits for it is called back after that.
  void SetupAfterResponse();
  void ExecuteCallback();  // with the answer in hand
  bool Succeeded() const;
  void ShowResponseErrorCode() const;

  const std::shared_ptr<WWWRequest> m_request;
  Row<MyWebRequest> m_current;  // whose answer is being handled

 private:
  bool ExecuteCallbackWithLastResponse(const std::string& inputs, const _OnResponseCallback& callback) const;
  void HandleError();

  Row<WWWResponse> m_LastJsonObj;
  std::int64_t m_LastJsonObjCacheTime = 0;
  std::string m_LastInputs;
  int m_LastResponseErrorCode = 0;
  std::string m_LastResponseErrorMessage;
};

struct t_account_adventure_record;
struct t_account_warehouse_char;
namespace GameDataSystem {
void ResetRewardLogs();
void AddWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows);
void DbLogProcess(const List<std::string>& logs);
void BuildRewardLogs();
void AddAccountAdvRecordRows(const List<Row<t_account_adventure_record>>& records, bool after_stage_record);
void RefreshAccountNewbieMissionStatus();
}  // namespace GameDataSystem

// An operation is its two records, and what differs from the usual:
//
//   struct StarUpCharHandler : Handler<StarUpCharHandler> {
//     static constexpr auto kSuccess = Success::kZero;
//     struct Request : WWWRequest {
//       RECORD(Request, WWWRequest)
//       FIELD(std::string, main_char_sn);
//     };
//     using Response = LogsResponse;
//   };
//
// `using Changes = struct GetXHandler;` names one whose last answer is old after this one.
// Its source file says ENTER_HANDLER(37, StarUpCharHandler), with its place in the order of registration.
template <class T> class Handler : public HandlerBase {
 public:
  using Request = WWWRequest;
  using Response = WWWResponse;
  static constexpr auto kSuccess = Success::kZeroOrMore;
  static constexpr auto kErrors = Errors::kAll;
  static constexpr int kLastAnswerSeconds = 0;
  static constexpr bool kSecret = false;
  static constexpr bool kReplaysLogs = true;  // false where the lines of an answer change nothing here
  static constexpr bool kIsProgress = false;  // true where newbie missions may be done after it

  Handler() : HandlerBase(TheForm(), std::make_shared<typename T::Request>()) {}
  const Type& GetType() const override {
    static const std::string name(form.name);
    static const Type type{name.c_str(), {"Object", "HandlerBase", name.c_str()}, {}, {}};
    return type;
  }

  // What the next post sends. What nobody writes keeps its value from post to post.
  auto& request() const { return static_cast<typename T::Request&>(*m_request); }

 protected:
  // The answer in hand, and the request that it answers.
  auto& response() const { return static_cast<typename T::Response&>(*m_current->response); }
  auto& sent() const { return static_cast<const typename T::Request&>(*m_current->request); }

  void OnSuccess() override {
    if constexpr (requires { typename T::Changes; }) Forget(ClassName<typename T::Changes>());
    constexpr bool kRewards = std::derived_from<typename T::Response, RewardsResponse>;
    if constexpr (kRewards) {
      GameDataSystem::ResetRewardLogs();
      if constexpr (requires { response().reward_char_rows; }) {
        GameDataSystem::AddWarehouseChar(response().reward_char_rows);
      }
      if constexpr (requires { response().account_warehouse_char_rows; }) {
        GameDataSystem::AddWarehouseChar(response().account_warehouse_char_rows);
      }
    }
    if constexpr (T::kReplaysLogs && requires { response().logs; }) GameDataSystem::DbLogProcess(response().logs);
    if constexpr (kRewards) GameDataSystem::BuildRewardLogs();
    if constexpr (requires { response().account_adventure_record_rows; }) {
      GameDataSystem::AddAccountAdvRecordRows(response().account_adventure_record_rows, true);
    }
    if constexpr (T::kIsProgress) GameDataSystem::RefreshAccountNewbieMissionStatus();
  }

 private:
  static const Form& TheForm() {
    static const Form form = MakeForm();
    return form;
  }
  static Form MakeForm() {
    using Sent = typename T::Request;
    Form form{
        .name = ClassName<T>(),
        .copy = [](const WWWRequest& request) -> std::shared_ptr<WWWRequest> {
          auto copy = std::make_shared<Sent>(static_cast<const Sent&>(request));
          OwnLists(KindOf<Sent>(), copy.get());
          return copy;
        },
        .write = [](const WWWRequest& request) { return WriteJson(static_cast<const Sent&>(request)); },
        .read = [](std::string_view json) -> Row<WWWResponse> {
          auto response = std::make_shared<typename T::Response>();
          ReadJson(json, *response);
          DropMissingRows(KindOf<typename T::Response>(), response.get());
          return response;
        },
        .success = T::kSuccess,
        .errors = T::kErrors,
        .last_answer_seconds = T::kLastAnswerSeconds,
        .secret = T::kSecret,
    };
    if constexpr (requires(Sent & request) { request.md5; }) {
      form.set_md5 = [](WWWRequest& request, std::string md5) { static_cast<Sent&>(request).md5 = std::move(md5); };
      form.cache_name = [](const WWWRequest& request) {
        const std::string name = std::string(ClassName<T>()) + "_Request";
        // Texts of all countries are kept side by side.
        if constexpr (requires(Sent & sent) { sent.country_id; }) {
          return name + "_" + SafeFileName(static_cast<const Sent&>(request).country_id);
        }
        return name;
      };
    }
    return form;
  }
};
