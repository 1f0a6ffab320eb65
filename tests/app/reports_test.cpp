/*
 * Makes the game fail on purpose and checks what is posted to an HTTP server on this machine and
 * what lands in the log folder. The fixture puts both reporters into the scene, so a test only has
 * to cause failures and run frames. Posts go out some time after the failure, which is why the
 * first test alternates between frames and waits for the web.
 */
#include <httplib.h>

#include <thread>

#include "engine/device/Web.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/StringUtility.h"
#include "tests/app/App.h"

namespace {

class Broken : public Component {
  COMPONENT(Broken, Component)
  void Update() override { throw std::runtime_error("on purpose"); }
};
REGISTER(Broken)

class Reports : public App {
 protected:
  Reports() {
    SceneObject::Make("Reports")->AddComponent<AppExceptionManager>();
    SceneObject::Make("Crashes")->AddComponent<EngineCrashLog>();
    Run(0.1);
  }
  // Only the start of a name counts, so "ex_" leaves out files named "engine_ex_...".
  static std::vector<std::string> Files(const std::string& category) {
    auto files = ListFiles(DataFolder() + "/logs");
    std::erase_if(files, [&](auto& file) { return !file.starts_with(category); });
    return files;
  }
};

TEST_F(Reports, ReachTheServerOneAfterTheOther) {
  httplib::Server server;
  server.set_keep_alive_max_count(1);  // or its end takes seconds
  std::mutex mutex;
  std::vector<std::string> got;
  server.Post("/report", [&](const auto& request, auto&) {
    const std::lock_guard lock(mutex);
    got.push_back(request.get_param_value("msg"));
  });
  const auto count = [&] {
    const std::lock_guard lock(mutex);
    return got.size();
  };
  // Bound before the thread starts, so the port is known when the address is put together.
  const int port = server.bind_to_any_port("127.0.0.1");
  std::thread thread([&] { server.listen_after_bind(); });

  GameGlobalVariables::server_code = "7";
  GameGlobalVariables::account_guid = "guid";
  GameGlobalVariables::m_svn_revision = 3;
  // One argument for two placeholders gives "a5b" and also leaves behind the report that arrives
  // first.
  EXPECT_EQ(StringUtility::StringFormat("a{0}b{1}", 5), "a5b");
  for (int i = 0; i < 10; ++i) AppExceptionManager::ShowExceptionMessage(std::string("the same & more"));
  Run(3);
  EXPECT_EQ(count(), 0u);  // nobody has said where to
  AppExceptionManager::m_post_url = "http://127.0.0.1:" + std::to_string(port) + "/report";
  Run(1.9);
  Web::Wait(5);
  EXPECT_EQ(count(), 0u);
  // Ten rounds leave time for more than two reports, so repeated messages would show in the count.
  for (int i = 0; i < 10; ++i) {
    Run(1);
    Web::Wait(5);
  }
  server.stop();
  // After the join no handler can run, and got is read without the lock.
  thread.join();
  ASSERT_EQ(got.size(), 2u);
  EXPECT_TRUE(got[0].starts_with("7,guid,3,\r\n"));
  EXPECT_NE(got[0].find("\r\nformat: a{0}b{1} , arps.Length: 1\r\n"), std::string::npos) << got[0];
  EXPECT_EQ(got[1], "7,guid,3,\r\nthe same & more");
  EXPECT_FALSE(Files("ex_").empty());
}

TEST_F(Reports, FillTheDeviceNoMoreThanTheyMay) {
  SceneObject::Make("Broken")->AddComponent<Broken>();
  Run(2);
  EXPECT_EQ(Files("engine_ex_").size(), 50u);
}

}  // namespace
