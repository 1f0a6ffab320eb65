/*
 * Talks to the social network's graph through web requests. They all go through Ask, which puts
 * the path below ApiUrl, adds the headers and hands the reply through Read to the caller's
 * callback. The login stores the token that Headers then adds to later requests. LogAppEvent is
 * the only one that does nothing before Init.
 */
#include "game/login/SocialSdk.h"

#include "engine/formats/Text.h"
#include "game/login/TriPartySDKSettings.h"
#include "game/net/ServerSetting.h"

namespace SocialSdk {

namespace {

bool initialized = false;
AccessToken token;

// Holds no state. It is there as the object that the callbacks below are bound to.
class Kit : public Object {
 public:
  const Type& GetType() const override {
    static const Type type{"SocialSdk"};
    return type;
  }
};
Kit& kit = *new Kit;  // answers may come until the very end

using Form = std::vector<std::pair<std::string, std::string>>;

// An error of the transport goes first: the body is parsed only when there is none, and a failure
// to parse then becomes the error. The raw text is kept either way.
Result Read(const WebAnswer& answer) {
  Result result{answer.error, answer.bytes, {}};
  try {
    if (result.error.empty()) result.answer = ReadJson<Json::Value>(answer.bytes);
  } catch (const Json::Error& error) {
    result.error = error.what();
  }
  return result;
}

void Ask(const std::string& path, const std::optional<Form>& form, const Done& done) {
  // Takes off one leading slash, since ApiUrl already ends in one: "/me/friends" and "me/friends"
  // give the same address.
  WebRequest request{.address = ApiUrl() + path.substr(path.starts_with('/') ? 1 : 0)};
  request.headers = Headers(request.address);
  if (form) request.form = WriteForm(*form);
  Web::Start(request, {&kit, [done](const WebAnswer& answer) { done(Read(answer)); }});
}

std::string List(const std::vector<std::string>& ids) {
  std::string text;
  // The comma depends on what is there so far: "a" and "b" give "a,b", and no ids give an empty
  // text.
  for (const auto& id : ids) text += (text.empty() ? "" : ",") + id;
  return text;
}

}  // namespace

void Init() { initialized = true; }
bool IsInitialized() { return initialized; }
bool IsLoggedIn() { return !token.text.empty(); }
const AccessToken& CurrentAccessToken() { return token; }

WebHeaders Headers(const std::string& address) {
  // The slash belongs to the comparison. Without it, a longer host name that begins in the same
  // way would be sent the token, too.
  if (token.text.empty() || !address.starts_with(GraphHost() + "/")) return {};
  return {{"Authorization", "Bearer " + token.text}};
}

void LogInWithReadPermissions(const std::vector<std::string>& permissions, const Done& done) {
  const auto take = [done](const Result& result) {
    // Stored before done runs, so the caller's callback already sees the new state through
    // IsLoggedIn and CurrentAccessToken.
    token = {result.answer["user_id"].Text(), result.answer["access_token"].Text()};
    done(result);
  };
  Ask("login", Form{{"permissions", List(permissions)}}, {&kit, take});
}

void AppRequest(const std::string& title, const std::string& message, const std::vector<std::string>& to,
                const std::vector<std::string>& excluded_ids, const Done& done) {
  const Form form{{"title", title}, {"message", message}, {"to", List(to)}, {"excluded_ids", List(excluded_ids)}};
  Ask("me/apprequests", form, done);
}

void FeedShare(const Post& post) {
  const Form form{{"link", post.link},
                  {"name", post.name},
                  {"caption", post.caption},
                  {"description", post.description},
                  {"picture", post.picture}};
  Ask("me/feed", form, {});
}

std::string GraphHost() {
  const auto& host = TriPartySDKSettings::Instance()->m_strGraphHost;
  const auto& portal = ServerSetting::Get();
  if (!host.empty()) return host;
  return ServerSetting::BuildHostUrl(portal.host_protocol_base, portal.host, ToText(portal.port), "", "graph");
}
std::string ApiUrl() { return GraphHost() + "/v2.5/"; }

void Get(const std::string& path, const Done& done) { Ask(path, std::nullopt, done); }
// The wish to delete travels as a form field, and no caller learns of the answer.
void Delete(const std::string& path) { Ask(path, Form{{"method", "delete"}}, {}); }

void LogAppEvent(const std::string& name, const std::map<std::string, std::string>& parameters) {
  if (!initialized) return;
  Form form(parameters.begin(), parameters.end());
  // A form is a list of pairs, so a parameter that is itself called "event" would stand in it
  // twice.
  form.emplace_back("event", name);
  Ask("activities", form, {});
}

}  // namespace SocialSdk
