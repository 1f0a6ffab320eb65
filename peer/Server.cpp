#include "peer/Server.h"

#include <httplib.h>

#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "game/net/AppSecurity.h"
#include "game/net/ServerSetting.h"
#include "peer/GameServer.h"
#include "peer/SocialNetwork.h"

namespace peer {

using namespace engine;
using Json::Value;

namespace {

struct Planned {
  int n;
  std::optional<Fault> fault;
  int code;
  std::string json;
};

}  // namespace

struct Server::State {
  State(const std::string& account, const std::string& file) : game(account, file), plays(!file.empty()) {}

  httplib::Server http;
  std::thread thread;
  int port = 0;

  std::mutex mutex;
  std::condition_variable stopping;
  bool stop = false;
  GameServer game;
  SocialNetwork network;
  std::map<std::string, std::vector<Planned>> plans;  // by operation
  std::map<std::string, std::string> keys;            // of sessions, by cookie
  const bool plays;                                   // and no test, which wants to know all requests
  std::vector<Request> requests;
  void Remember(Request request) {
    if (!plays) requests.push_back(std::move(request));
  }

  struct File {
    std::string bytes;
    std::size_t most;
  };
  std::map<std::string, File> files;  // that take the place of real ones
  std::vector<std::string> downloads;

  bool IsFromWebPage(const httplib::Request& request) const;
  void Route(const httplib::Request& request, httplib::Response& answer);
  bool SendFile(const std::string& name, httplib::Response& answer);

  void AskNetwork(const httplib::Request& request, httplib::Response& answer);
  std::string OpenSession(httplib::Response& answer);
  std::optional<Planned> Plan(const std::string& operation);
  void Spoil(Fault fault, httplib::Response& answer, std::unique_lock<std::mutex>& lock);
  std::string ServerList() const;
};

Server::Server(int port, const std::string& account, const std::string& file)
    : state_(std::make_unique<State>(account, file)) {
  State& state = *state_;
  const ServerSetting& setting = ServerSetting::Get();
  const std::string root = "/" + setting.web_root + "/";
  state.http.Post(root + setting.route_php, [&](const auto& request, auto& answer) { state.Route(request, answer); });
  const auto portal = [&](const std::string& page, auto usual) {
    const auto send = [&state, page, usual](const auto&, auto& answer) {
      const std::lock_guard lock(state.mutex);
      const auto plan = state.Plan(page);
      answer.set_content(plan ? plan->json : usual(), "application/json");
    };
    state.http.Get(root + page, send);
    state.http.Post(root + page, send);
  };
  portal(setting.server_list_php, [&] { return state.ServerList(); });
  portal(setting.news_php, [&] { return state.game.Answer("GetNewsResponse", {}); });
  state.http.Post(root + setting.exception_php, [](const auto&, auto&) {});
  // The banners of activities are in no bundle.
  state.http.Get(root + R"(activity/(\w+)\.png)", [](const auto& request, auto& answer) {
    const auto path = engine::Assets::Path(engine::Assets::Kind::Texture, request.matches[1].str());
    answer.status = path ? 200 : 404;
    if (path) answer.set_content(engine::ReadText(*path).value_or(""), "image/png");
  });
  const std::string content = root + "resources/android/";
  state.http.set_mount_point(content,
                             std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/bundles/android");
  state.http.set_pre_routing_handler([&state, content](const auto& request, auto& answer) {
    const bool refused = state.IsFromWebPage(request);
    if (refused) answer.status = 403;
    const bool sent =
        !refused && request.path.starts_with(content) && state.SendFile(request.path.substr(content.size()), answer);
    return refused || sent ? httplib::Server::HandlerResponse::Handled : httplib::Server::HandlerResponse::Unhandled;
  });

  const auto network = [&](const auto& request, auto& answer) { state.AskNetwork(request, answer); };
  state.http.Get("(/graph/v2.5/|/graph/)(.+)", network);
  state.http.Post("(/graph/v2.5/|/graph/)(.+)", network);
  state.http.set_keep_alive_max_count(1);  // else stopping it waits for idle connections
  state.http.set_tcp_nodelay(true);
  state.port =
      port == 0 ? state.http.bind_to_any_port("127.0.0.1") : (state.http.bind_to_port("127.0.0.1", port) ? port : 0);
  if (state.port <= 0) throw std::runtime_error("port " + std::to_string(port) + " is taken");
  state.thread = std::thread([&state] { state.http.listen_after_bind(); });
  while (!state.http.is_running()) std::this_thread::yield();
}

Server::~Server() {
  {
    const std::lock_guard lock(state_->mutex);
    state_->stop = true;
  }
  state_->stopping.notify_all();
  state_->http.stop();
  state_->thread.join();
}

int Server::port() const { return state_->port; }

void Server::Spoil(const std::string& operation, Fault fault, int n, int code) {
  const std::lock_guard lock(state_->mutex);
  state_->plans[operation].push_back({n, fault, code, ""});
}
void Server::Answer(const std::string& operation, const std::string& json, int n) {
  const std::lock_guard lock(state_->mutex);
  state_->plans[operation].push_back({n, std::nullopt, 0, json});
}
std::vector<Server::Request> Server::requests() const {
  const std::lock_guard lock(state_->mutex);
  return state_->requests;
}

std::vector<std::string> Server::Visit(const std::function<void(Account& account)>& change) {
  const std::lock_guard lock(state_->mutex);
  Account& account = state_->game.account;
  change(account);
  account.Keep();
  account.TakeNewHeroes();
  return account.TakeLog();
}
std::vector<std::string> Server::TakeComplaints() {
  const std::lock_guard lock(state_->mutex);
  return std::exchange(state_->game.complaints, {});
}

void Server::Serve(const std::string& file, const std::string& bytes, std::size_t most) {
  const std::lock_guard lock(state_->mutex);
  state_->files[file] = {bytes, most};
}
std::vector<std::string> Server::downloads() const {
  const std::lock_guard lock(state_->mutex);
  return state_->downloads;
}

// Any page that a browser shows can send something here. It has an origin, or reaches us under a name of its own.
bool Server::State::IsFromWebPage(const httplib::Request& request) const {
  return request.has_header("Origin") || request.get_header_value("Host") != "127.0.0.1:" + std::to_string(port);
}

bool Server::State::SendFile(const std::string& name, httplib::Response& answer) {
  const std::lock_guard lock(mutex);
  downloads.push_back(name);
  const auto found = files.find(name);
  if (found == files.end()) return false;
  const auto& [bytes, most] = found->second;
  if (most >= bytes.size()) {
    answer.set_content(bytes, "application/octet-stream");
  } else {
    answer.set_content_provider(bytes.size(), "application/octet-stream",
                                [part = bytes.substr(0, most)](auto, auto, auto& sink) {
                                  sink.write(part.data(), part.size());
                                  return false;
                                });
  }
  return true;
}

// What was planned for this answer; the others come one step nearer.
std::optional<Planned> Server::State::Plan(const std::string& operation) {
  auto& all = plans[operation];
  std::optional<Planned> now;
  for (auto& plan : all) {
    if (--plan.n == 0) now = plan;
  }
  std::erase_if(all, [](const Planned& plan) { return plan.n <= 0; });
  return now;
}

void Server::State::Route(const httplib::Request& request, httplib::Response& answer) {
  std::unique_lock lock(mutex);
  std::string operation = request.get_param_value("protocol");
  operation = operation.substr(0, operation.rfind("_Request"));
  const std::string cookie = request.get_header_value("Cookie");
  Value json = ReadJson<Value>(request.get_param_value("req_json"));
  Remember({operation, request.body, cookie, json});
  if (operation == "HelloWorldHandler" && keys.contains(cookie)) {
    const auto login = Aes::DecryptRJ256(keys[cookie], ServerSetting::Get().chain_start, json["login_json"].Text());
    json.Set("login_json", login.value_or(""));
  }
  const auto plan = Plan(operation);

  std::string text;
  if (plan && plan->fault == Fault::kRefusal) {
    text = "{\"err_code\":" + std::to_string(plan->code) + "}";
  } else if (plan && !plan->json.empty()) {
    text = plan->json;
  } else if (plan && plan->fault == Fault::kRubbish) {
    text = "<html>502 Bad Gateway</html>";
  } else if (plan && plan->fault == Fault::kUnknownMember) {
    text = R"({"err_code":1,"no_such_member":1})";
  } else {
    text = operation == "SessionHandler" ? OpenSession(answer) : game.Answer(operation, json);
  }

  // Large answers are packed, and all are enciphered but the one that brings the key.
  const bool zipped = text.size() > 1000;
  const auto key = operation == "SessionHandler" ? keys.end() : keys.find(cookie);
  if (key != keys.end()) text = Aes::EncryptRJ256(key->second, ServerSetting::Get().chain_start, text).value();
  if (zipped) text = ToBase64(Gzip(text));
  answer.set_header("Protocol", operation + "_Response");
  answer.set_header("Zip", std::to_string((zipped ? 1 : 0) + (key != keys.end() ? 2 : 0)));
  answer.set_content(text, "text/html");
  if (plan && plan->fault) Spoil(*plan->fault, answer, lock);
}

void Server::State::Spoil(Fault fault, httplib::Response& answer, std::unique_lock<std::mutex>& lock) {
  switch (fault) {
    case Fault::kLate:
      stopping.wait_for(lock, std::chrono::seconds(30), [this] { return stop; });
      break;
    case Fault::kBrokenOff:
      answer.body.clear();
      answer.set_content_provider(1000, "text/html",
                                  [](auto, auto, auto& sink) { return sink.write("half", 4), false; });
      break;
    case Fault::kServerError:
      answer.status = 500;
      break;
    case Fault::kUnnamed:
      answer.headers.erase("Protocol");
      break;
    case Fault::kOtherOperation:
      answer.headers.erase("Protocol");
      answer.set_header("Protocol", "LoginHandler_Response");
      break;
    case Fault::kBadZip:
      answer.headers.erase("Zip");
      answer.set_header("Zip", "1");
      answer.body = "no archive";
      break;
    case Fault::kBadCipher:
      answer.headers.erase("Zip");
      answer.set_header("Zip", "2");
      answer.body = "no cipher";
      break;
    case Fault::kRefusal:
    case Fault::kRubbish:
    case Fault::kUnknownMember:
      break;  // their texts are wrong already
  }
}

void Server::State::AskNetwork(const httplib::Request& request, httplib::Response& answer) {
  std::unique_lock lock(mutex);
  Value parameters = Value::Object();
  for (const auto& [name, value] : request.params) parameters.Set(name, value);
  // Nowhere else: others read addresses.
  const std::string pass = request.get_header_value("Authorization");
  parameters.Set("access_token", pass.starts_with("Bearer ") ? pass.substr(7) : "");
  const std::string path = request.matches[2];
  Remember({"graph/" + path, request.body, "", parameters});
  const auto plan = Plan("graph/" + path);
  const auto told = network.Ask("http://127.0.0.1:" + std::to_string(port) + "/graph/v2.5/", path, parameters);
  answer.status = told.status;
  answer.set_content(plan && !plan->fault ? plan->json : told.text, told.type.c_str());
  if (plan && plan->fault) Spoil(*plan->fault, answer, lock);
}

std::string Server::State::OpenSession(httplib::Response& answer) {
  const std::string id = "session" + std::to_string(keys.size() + 1);
  const std::string a = ToBase64(id), b = ToBase64("127.0.0.1"), d = ToBase64(Md5(id));
  keys["PHPSESSID=" + id] = Aes::SessionKey(a, b, d);
  answer.set_header("Set-Cookie", "PHPSESSID=" + id + "; path=/");
  Value text = ReadJson<Value>(game.Answer("ServerTimeSyncHandler", {}));
  text.Set("a", a);
  text.Set("b", b);
  text.Set("d", d);
  return WriteJson(text);
}

std::string Server::State::ServerList() const {
  const ServerSetting& setting = ServerSetting::Get();
  const std::string root = "http://127.0.0.1:" + std::to_string(port) + "/" + setting.web_root;
  const Value row = Value::Members{
      {"server_code", "1"},       {"server_name", "五折 Fivefold"},      {"protocol", "http"},
      {"server_ip", "127.0.0.1"}, {"server_port", std::to_string(port)}, {"server_web", setting.web_root},
      {"server_status", 1},       {"cdn", root + "/resources"},
  };
  return WriteJson(Value(Value::Members{{"err_code", 0}, {"rows", Value::List{row}}}));
}

}  // namespace peer
