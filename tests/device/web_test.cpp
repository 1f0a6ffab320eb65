/*
 * Runs Web against a local HTTP server and checks answers, failures, limits, certificates,
 * callbacks and downloads. The fixture serves from a thread of its own, while the test thread
 * starts requests and then calls Web::Wait to see them through. Web::Start hands back a shared
 * answer at once, and its fields are filled in later. The flag stop holds every request for /slow
 * until a test or TearDown sets it.
 */
#include "engine/device/Web.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <openssl/x509.h>

#include <filesystem>
#include <fstream>
#include <thread>

using namespace engine;

namespace {

std::string Read(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// A server on a port that the system picks, and a folder for downloads.
class WebTest : public testing::Test {
 protected:
  void SetUp() override {
    server.Get("/text", [](const auto&, auto& answer) { answer.set_content("text", "text/plain"); });
    server.Post("/form", [](const auto& request, auto& answer) {
      // The cookie goes back as a header and the form's name as the body, so one answer shows that
      // both arrived.
      answer.set_header("Protocol", request.get_header_value("Cookie"));
      answer.set_content(request.get_param_value("name"), "text/plain");
    });
    server.Get("/broken", [](const auto&, auto& answer) {
      // Promises 1000 bytes, sends 4 and gives up. The status 200 is out by then, so the failure
      // shows only in the missing bytes.
      answer.set_content_provider(1000, "text/plain",
                                  [](auto, auto, auto& sink) { return sink.write("half", 4), false; });
    });
    server.Get("/slow", [this](const auto&, auto& answer) {
      while (!stop) std::this_thread::sleep_for(std::chrono::milliseconds(5));
      answer.set_content("late", "text/plain");
    });
    server.Get("/moved", [](const auto&, auto& answer) { answer.set_redirect("/text"); });
    server.Get("/thief", [](const auto&, auto& answer) { answer.set_redirect("file:///etc/hostname"); });
    server.set_keep_alive_max_count(1);  // else stopping it waits for idle connections
    const int port = server.bind_to_any_port("127.0.0.1");
    address = "http://127.0.0.1:" + std::to_string(port);
    // listen_after_bind returns only once the server stops, so it needs its own thread. SetUp then
    // waits until it runs, so that no test asks too early.
    thread = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();
    std::filesystem::create_directories(folder);
  }
  void TearDown() override {
    // The order matters: a handler of /slow has to be let go first, then the server can stop, and
    // only then does the thread end and can be joined.
    stop = true;
    server.stop();
    thread.join();
    std::filesystem::remove_all(folder);
  }

  // Written by the test's thread and read by those of the server, hence atomic.
  std::atomic<bool> stop = false;
  httplib::Server server;
  std::thread thread;
  std::string address;
  const std::string folder = testing::TempDir() + "web_test_" + std::to_string(getpid());
};

// Keeps the body of each answer in the order of the calls, or the word "error" for a failed one,
// so a test can compare how often and with what it was called. Callbacks are bound to the object,
// so destroying it shows whether a late answer still tries to reach it.
class AnswerReceiver : public Object {
  COMPONENT(AnswerReceiver, Object)
  std::vector<std::string> got;
  void OnAnswer(const WebAnswer& answer) { got.push_back(answer.error.empty() ? answer.bytes : "error"); }
  Callback<const WebAnswer&> Call() { return {this, &AnswerReceiver::OnAnswer}; }
};
REGISTER(AnswerReceiver)

TEST_F(WebTest, PostsAFormAndFindsHeadersInAnyCase) {
  const auto answer = Web::Start({.address = address + "/form",
                                  .headers = {{"Cookie", "PHPSESSID=7"}},
                                  .form = "name=%E4%BF%A0&other=1",
                                  .timeout_ms = 9000});
  ASSERT_TRUE(Web::Wait(10));
  EXPECT_EQ(answer->error, "");
  // The form is sent percent-encoded: E4 BF A0 is 俠 in UTF-8, decoded by the server.
  EXPECT_EQ(answer->bytes, "俠");
  EXPECT_EQ(answer->headers.at("PROTOCOL"), "PHPSESSID=7");
}

TEST_F(WebTest, TellsWhatWentWrong) {
  const struct {
    std::string address;
    // The status is 0 where no HTTP answer came, as with a timeout or a closed port. An error can
    // also come with a real status: 200 for the broken body, and 302 for a redirect to a file,
    // which is not followed.
    int status;
  } cases[] = {
      {address + "/missing", 404}, {address + "/broken", 200}, {address + "/slow", 0},      {"http://127.0.0.1:1/", 0},
      {address + "/thief", 302},   {"no address", 0},          {"file:///no/such/file", 0}, {"", 0},
  };
  for (const auto& [wrong, status] : cases) {
    // Each case runs twice, once into memory and once into a file.
    for (const std::string file : {"", "/download"}) {
      const std::string path = file.empty() ? "" : folder + file;
      const auto answer =
          Web::Start({.address = wrong, .timeout_ms = wrong.ends_with("/slow") ? 300 : 9000, .file = path});
      // Even an address that cannot work, such as an empty one, is reported as failed only through
      // Wait and not from within Start.
      EXPECT_FALSE(answer->done);
      ASSERT_TRUE(Web::Wait(10));
      EXPECT_TRUE(answer->done);
      EXPECT_NE(answer->error, "") << wrong;
      EXPECT_EQ(answer->status, status) << wrong;
    }
  }
  // No failed download may leave a file behind, not even a partial one.
  EXPECT_TRUE(std::filesystem::is_empty(folder));
}

TEST_F(WebTest, WaitsForNoEndThatNeverComes) {
  // Set before the requests start, as none of them gives a timeout_ms of its own.
  Web::patience = 1;
  // One byte every 50 ms keeps the connection busy. Reaching the limit of 50,000 would take 2,500
  // seconds, so something other than the size has to end it.
  server.Get("/drops", [](const auto&, auto& answer) {
    answer.set_chunked_content_provider("text/plain", [](auto, auto& sink) {
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
      return sink.write("x", 1);
    });
  });
  server.Get("/endless", [](const auto&, auto& answer) {
    answer.set_chunked_content_provider(
        "text/plain", [](auto, auto& sink) { return sink.write(std::string(10'000, 'x').data(), 10'000); });
  });
  // One byte more than the 50,000 allowed.
  server.Get("/large", [](const auto&, auto& answer) { answer.set_content(std::string(50'001, 'x'), "text/plain"); });
  std::vector<std::shared_ptr<const WebAnswer>> answers;
  for (const auto* path : {"/slow", "/drops", "/endless", "/large"}) {
    answers.push_back(Web::Start({.address = address + path, .most = 50'000}));
  }
  ASSERT_TRUE(Web::Wait(10));
  for (const auto& answer : answers) {
    EXPECT_NE(answer->error, "");
    EXPECT_LE(answer->bytes.size(), 50'000u);
  }
}

TEST_F(WebTest, RefusesACertificateThatNobodyVouchesFor) {
  const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> key(EVP_RSA_gen(2048), EVP_PKEY_free);
  const std::unique_ptr<X509, void (*)(X509*)> certificate(X509_new(), X509_free);
  // Valid from now on for an hour, and made out to the very address that is asked. So neither the
  // dates nor the name are a reason to refuse it.
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
  X509_set_pubkey(certificate.get(), key.get());
  X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate.get()), "CN", MBSTRING_ASC,
                             reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1, 0);
  // Issuer and subject are the same and its own key signs it, so no known authority stands behind
  // it.
  X509_set_issuer_name(certificate.get(), X509_get_subject_name(certificate.get()));
  // The signature covers the fields set above, so it has to come last.
  X509_sign(certificate.get(), key.get(), EVP_sha256());
  httplib::SSLServer safe(certificate.get(), key.get());
  safe.Get("/", [](const auto&, auto& answer) { answer.set_content("text", "text/plain"); });
  const int port = safe.bind_to_any_port("127.0.0.1");
  std::thread listening([&] { safe.listen_after_bind(); });
  const auto answer = Web::Start({.address = "https://127.0.0.1:" + std::to_string(port)});
  // Not an ASSERT: returning here would destroy a thread that is still joinable, which ends the
  // whole program.
  EXPECT_TRUE(Web::Wait(10));
  EXPECT_NE(answer->error.find("certificate"), std::string::npos) << answer->error;
  safe.stop();
  listening.join();
}

TEST_F(WebTest, CallsEachReceiverOnceAndNoneThatIsGoneOrHasCancelled) {
  AnswerReceiver receiver;
  auto gone = std::make_unique<AnswerReceiver>();
  Web::Start({.address = address + "/moved"}, receiver.Call());
  Web::Start({.address = address + "/text"}, gone->Call());
  const auto cancelled = Web::Start({.address = address + "/slow"}, receiver.Call());
  // One that ends in the same frame as another, which cancels it.
  std::shared_ptr<const WebAnswer> second;
  // The callback takes second by reference, as it is assigned only on the next line. That works
  // because no callback runs before Wait.
  Web::Start({.address = "file:///dev/null"}, {&receiver, [&](const WebAnswer&) { Web::Cancel(second); }});
  second = Web::Start({.address = "file:///dev/null"}, receiver.Call());
  EXPECT_TRUE(receiver.got.empty());
  // Destroyed after its request began but before any Wait, so its answer has nobody to go to.
  gone.reset();
  while (receiver.got.empty()) Web::Wait(0.01);
  // /slow is still held by the server at this point, so it is cancelled while under way. Setting
  // stop afterwards lets the handler return.
  Web::Cancel(cancelled);
  stop = true;
  EXPECT_TRUE(Web::Wait(10));
  // The one entry is from /moved, whose redirect led to /text. Had the second read of /dev/null
  // been reported, an empty string would stand here too.
  EXPECT_EQ(receiver.got, std::vector<std::string>{"text"});
}

TEST_F(WebTest, DownloadsIntoAFileThatIsWholeOrTheOldOne) {
  const std::string file = folder + "/bundle", big(3'000'000, 'x');
  std::ofstream(file) << "old";
  std::atomic<bool> go_on = false;
  server.Get("/big", [&](const auto&, auto& answer) {
    // Sends the first 1,000,000 bytes at once and holds back the other 2,000,000 until go_on, so
    // the test can look at a download that is half done.
    answer.set_content_provider(big.size(), "text/plain", [&](std::size_t offset, std::size_t, auto& sink) {
      while (offset > 0 && !go_on) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      return sink.write(big.data() + offset, offset == 0 ? 1'000'000 : big.size() - offset);
    });
  });
  const auto answer = Web::Start({.address = address + "/big", .file = file});
  const auto other = Web::Start({.address = address + "/text", .file = folder + "/other"});
  while (answer->received < 1'000'000 || !other->done) Web::Wait(0.01);
  EXPECT_EQ(answer->received, 1'000'000);
  EXPECT_EQ(answer->total, 3'000'000);
  // The old content has to stay readable until the new one is complete.
  EXPECT_EQ(Read(file), "old");
  EXPECT_EQ(Read(folder + "/other"), "text");
  go_on = true;
  ASSERT_TRUE(Web::Wait(10));
  EXPECT_EQ(answer->error, "");
  // A failed EXPECT_EQ would print both strings of three million characters.
  EXPECT_TRUE(Read(file) == big);

  const auto copy = Web::Start({.address = "file://" + folder + "/other"});
  ASSERT_TRUE(Web::Wait(10));
  EXPECT_EQ(copy->bytes, "text");
}

}  // namespace
