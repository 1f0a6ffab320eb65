#include "engine/device/Web.h"

#include <curl/curl.h>

#include <chrono>
#include <filesystem>
#include <fstream>

#include "engine/core/Log.h"
#include "engine/formats/Text.h"

namespace engine {

namespace {

constexpr curl_off_t kMostReserved = 32 << 20;  // whatever the server claims
constexpr long kSomething = 100;                // bytes in a second: single drops are nothing

struct Transfer {
  WebRequest request;
  Callback<const WebAnswer&> callback;
  std::shared_ptr<WebAnswer> answer = std::make_shared<WebAnswer>();
  CURL* curl = curl_easy_init();
  curl_slist* headers = nullptr;
  std::string part;  // a download grows here, beside its place
  std::ofstream file;
  char error[CURL_ERROR_SIZE] = "";
  std::optional<CURLcode> result;

  Transfer(WebRequest request, Callback<const WebAnswer&> callback);
  Transfer(const Transfer&) = delete;
  ~Transfer();
  void Finish();
};

struct Client {
  CURLM* multi;
  std::vector<std::unique_ptr<Transfer>> transfers;

  Client() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
  }
  ~Client() {
    transfers.clear();
    curl_multi_cleanup(multi);
  }
};

Client& client() {
  static Client client;
  return client;
}

std::size_t OnBytes(const char* data, std::size_t, std::size_t size, Transfer* transfer) {
  WebAnswer& answer = *transfer->answer;
  curl_off_t total = 0;
  curl_easy_getinfo(transfer->curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
  answer.total = std::max<curl_off_t>(total, 0);
  answer.received += size;
  if (std::max(answer.received, answer.total) > transfer->request.most) return 0;  // ends the transfer
  if (transfer->part.empty()) {
    // All the room at once: while a large text grows, copying it takes long.
    if (answer.bytes.empty()) answer.bytes.reserve(std::min<curl_off_t>(answer.total, kMostReserved));
    answer.bytes.append(data, size);
  } else if (!transfer->file.write(data, size)) {
    return 0;
  }
  return size;
}

std::size_t OnHeader(const char* data, std::size_t, std::size_t size, Transfer* transfer) {
  WebHeaders& headers = transfer->answer->headers;
  const std::string line(data, size);
  if (line.starts_with("HTTP/")) headers.clear();  // the answer after a redirection
  const auto colon = line.find(':');
  const auto begin = line.find_first_not_of(" \t\r\n", colon + 1);
  if (colon == std::string::npos) return size;
  const auto value = begin == std::string::npos ? "" : line.substr(begin, line.find_last_not_of(" \t\r\n") + 1 - begin);
  const auto [header, added] = headers.emplace(line.substr(0, colon), value);
  // Cookies are split at semicolons, and their dates have commas.
  if (!added) header->second += (strcasecmp(header->first.c_str(), "Set-Cookie") == 0 ? "; " : ", ") + value;
  return size;
}

Transfer::Transfer(WebRequest wanted, Callback<const WebAnswer&> done)
    : request(std::move(wanted)), callback(std::move(done)) {
  const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(curl, option, value); };
  set(CURLOPT_URL, request.address.c_str());
  set(CURLOPT_PROTOCOLS_STR, request.form ? "http,https" : "http,https,file");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, 10L);
  set(CURLOPT_FAILONERROR, 1L);
  set(CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout_ms));
  set(CURLOPT_CONNECTTIMEOUT, static_cast<long>(Web::patience));
  set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(Web::patience));
  set(CURLOPT_LOW_SPEED_LIMIT, kSomething);
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_QUICK_EXIT, 1L);  // else giving up on a slow name server waits for it, and the frame with it
  if (request.address.find("://127.0.0.1:") != std::string::npos) set(CURLOPT_PROXY, "");  // none leads back here
  set(CURLOPT_ERRORBUFFER, error);
  set(CURLOPT_WRITEFUNCTION, &OnBytes);
  set(CURLOPT_WRITEDATA, this);
  set(CURLOPT_HEADERFUNCTION, &OnHeader);
  set(CURLOPT_HEADERDATA, this);
  for (const auto& [name, value] : request.headers) {
    headers = curl_slist_append(headers, (value.empty() ? name + ";" : name + ": " + value).c_str());
  }
  set(CURLOPT_HTTPHEADER, headers);
  if (request.form) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.form->size()));
    set(CURLOPT_POSTFIELDS, request.form->c_str());
  }
  if (!request.file.empty()) {
    static int count = 0;
    part = request.file + "." + std::to_string(++count) + ".part";
    file.open(part, std::ios::binary);
  }
  curl_multi_add_handle(client().multi, curl);
}

Transfer::~Transfer() {
  curl_multi_remove_handle(client().multi, curl);
  curl_easy_cleanup(curl);
  curl_slist_free_all(headers);
  std::error_code ignored;
  if (!part.empty()) std::filesystem::remove(part, ignored);
}

void Transfer::Finish() {
  long status = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  answer->status = static_cast<int>(status);
  if (*result != CURLE_OK) answer->error = *error ? error : curl_easy_strerror(*result);
  if (std::max(answer->received, answer->total) > request.most) answer->error = "longer than it may be";
  if (!part.empty() && answer->error.empty()) {
    std::error_code failure;
    file.close();
    if (file) std::filesystem::rename(part, request.file, failure);
    if (!file || failure) answer->error = "cannot write " + request.file;
  }
  answer->done = true;
}

}  // namespace

std::string WriteForm(const std::vector<std::pair<std::string, std::string>>& fields) {
  std::string form;
  for (const auto& [name, value] : fields) form += (form.empty() ? "" : "&") + name + "=" + EscapeUrl(value);
  return form;
}

std::shared_ptr<const WebAnswer> Web::Start(WebRequest request, Callback<const WebAnswer&> done) {
  const auto answer = client().transfers.emplace_back(new Transfer(std::move(request), std::move(done)))->answer;
  int count = 0;
  curl_multi_perform(client().multi, &count);  // it goes out now and not in the next frame
  return answer;
}

void Web::Cancel(const std::shared_ptr<const WebAnswer>& answer) {
  std::erase_if(client().transfers, [&](const auto& transfer) { return transfer->answer == answer; });
}

void Web::Poll() {
  auto& [multi, transfers] = client();
  int count = 0;
  curl_multi_perform(multi, &count);
  while (const CURLMsg* message = curl_multi_info_read(multi, &count)) {
    const auto ended = std::ranges::find(transfers, message->easy_handle, &Transfer::curl);
    (*ended)->result = message->data.result;
  }
  // Looked for anew each time: a callback may start, cancel or wait for others.
  const auto next = [&] {
    return std::ranges::find_if(transfers, [](const auto& t) { return t->result.has_value(); });
  };
  for (auto ended = next(); ended != transfers.end(); ended = next()) {
    const auto transfer = std::move(*ended);
    transfers.erase(ended);
    transfer->Finish();
    try {
      transfer->callback(*transfer->answer);
    } catch (...) {
      LogException(std::current_exception(), "receiving a web answer");
    }
  }
}

bool Web::Busy() { return !client().transfers.empty(); }

bool Web::Wait(double seconds) {
  using Clock = std::chrono::steady_clock;
  const auto end = Clock::now() + std::chrono::duration<double>(seconds);
  for (Poll(); Busy() && Clock::now() < end; Poll()) curl_multi_poll(client().multi, nullptr, 0, 10, nullptr);
  return !Busy();
}

}  // namespace engine
