// The facade's own rules, and every operation against the rows that the stand-in servers have.
#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/AppTime.h"
#include "game/app/WWWTestTool.h"
#include "game/data/GameDataSystem.h"
#include "game/net/AccountCode.h"
#include "game/net/GameEventDef_net.h"
#include "game/ui/WaitIndicator.h"
#include "tests/net/Network.h"

namespace {

// Tests the facade's own rules without much play: reading the prepared answers, choosing
// addresses, comparing times, account codes, the waiting sign and fetches from the portal. The
// first test walks through the answer folders, finds the handler by file name, lets the server
// send that text and expects a code that isn't negative. Tests on Network have a server of their
// own, while those on plain TEST call the functions or build the one object they need.
TEST_F(Network, ReadsAllThatIsWrittenDown) {
  GameDataSystem::Initial();
  OpenSession();
  namespace fs = std::filesystem;
  const fs::path tables = fs::path(*Assets::Path(Assets::Kind::Table, "ServerSetting")).parent_path().parent_path();
  int count = 0;
  for (const std::string folder : {"answers", "accounts/new", "accounts/middle", "accounts/full"}) {
    for (const auto& file : fs::directory_iterator(tables / folder)) {
      // The handler's name is the file name up to its first dot.
      const auto handler = AppNetworkSystem::GetHandler(Split(file.path().filename().string(), ".").front());
      if (!handler) continue;  // the portal's news
      caller.told.clear();
      server.Answer(std::string(handler->form.name), ReadText(file.path()).value());
      handler->PostJson(caller.Call());
      Finish();
      ASSERT_EQ(caller.told.size(), 1u);
      EXPECT_GE(caller.told[0].code, 0) << file.path();
      ++count;
    }
  }
  // Keeps the test from passing when the folders are empty or the names no longer match a handler.
  EXPECT_GT(count, 70);
}

TEST_F(Network, KnowsItsServers) {
  auto row = std::make_shared<t_server_list>();
  row->server_code = "12";
  row->server_name = "Twelve";
  row->protocol = "https";
  row->server_ip = "game.example";
  row->server_port = "443";
  row->server_web = "game";
  row->cdn = " http://content.example/all ";
  AppNetworkSystem::m_server_list_data = std::vector<Row<t_server_list>>{row};
  EXPECT_EQ(AppNetworkSystem::GetGameServerUrl(), "http://127.0.0.1:" + std::to_string(server.port()) + "/arpg0930/");
  // From here on the row decides, and no longer the address that MakeNetwork had set.
  AppNetworkSystem::SetupGameServer(AppNetworkSystem::FindServer("12"));
  EXPECT_EQ(AppExceptionManager::m_post_url, "https://game.example:443/game/exception_report.php");
  EXPECT_EQ(AppNetworkSystem::GetCDN("Android"), "http://content.example/all/Android/");
  EXPECT_EQ(AppNetworkSystem::GetServerName(12), "Twelve");
  EXPECT_EQ(AppNetworkSystem::GetServerName(13), "");
  // With these empty, the protocol falls back to http, the path gets no doubled slash, and the
  // content address comes from ServerSetting.
  row->protocol = row->server_web = row->cdn = "";
  AppNetworkSystem::SetupGameServer(row);
  EXPECT_EQ(AppNetworkSystem::GetGameServerUrl("x.php"), "http://game.example:443/x.php");
  EXPECT_EQ(AppNetworkSystem::GetCDN("Android"), ServerSetting::Get().GetUpdaterUrlBase("Android"));
}

TEST(Facade, ComparesTimesOfTheDay) {
  // The parts are compared as numbers: as text, 9:59:59 would come after 10:00:00. The start
  // belongs to the span and the end doesn't, so 12:0:0 already gives 1.
  const std::pair<const char*, int> cases[] = {{"9:59:59", -1}, {"10:0:0", 0}, {"11:59:59", 0}, {"12:0:0", 1}};
  for (const auto& [time, expected] : cases) {
    AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong(std::string("2024-2-29 ") + time));
    EXPECT_EQ(AppNetworkSystem::CheckCurrentTime("10:00:00", "12:00:00"), expected) << time;
  }
}

TEST(AccountCode, StandsForTheIds) {
  // The code is the id in base 32, with 2 as the digit for zero and 3 for one: 32 has the digits 1
  // and 0 and becomes "32", 1024 has 1, 0, 0 and becomes "322".
  const std::pair<std::string, std::string> cases[] = {
      {"12", "E"}, {"31", "Z"}, {"32", "32"}, {"1024", "322"}, {"123456789", "5PRMAP"}, {"0", "2"}};
  for (const auto& [id, code] : cases) {
    EXPECT_EQ(AccountCode::ConvertGuidToCode(id), code);
    EXPECT_EQ(AccountCode::ConvertCodeToGuid(code), id);
  }
  // The last one is too large for 64 bits, and like the others gives an empty code.
  for (const std::string wrong : {"", "-1", "x", "99999999999999999999"}) {
    EXPECT_EQ(AccountCode::ConvertGuidToCode(wrong), "");
  }
  const struct {
    std::string typed, server, account;
    int parts;
  } typed[] = {{" e-322 ", "12", "1024", 2},
               {"322", "", "1024", 1},
               {"E-3-2", "", "", 3},
               {"E-0!", "12", "", 2},
               {"", "", "", 1}};
  // The result counts the pieces between the dashes, even when they are no good: "E-0!" gives 2
  // with the server 12 and no account. Blanks and small letters don't matter, so " e-322 " is
  // server 12 and account 1024.
  for (const auto& [text, server_guid, account_guid, parts] : typed) {
    std::string server, account;
    EXPECT_EQ(AccountCode::ConvertAccountCodeToGuid(text, server, account), parts);
    EXPECT_EQ(server, server_guid) << text;
    EXPECT_EQ(account, account_guid) << text;
  }
}

TEST(Indicator, ShowsOnlyWhatTakesLongAndDoesNotFlicker) {
  auto tree = SceneObject::MakeAsleep("Indicator");
  const Ref<SceneObject> seen = &tree->AddChild(SceneObject::MakeAsleep("Node"));
  tree->AddComponent<NetworkIndicator>()->m_ui_node = seen;
  SceneObject::Place(std::move(tree));
  // Game time stands still, so the sign has to count real time.
  Time::scale = 0;
  const auto pass = [](int frames) {
    for (int i = 0; i < frames; ++i) Frame::Run(0.05f);
  };
  const auto send = [](EventName event) { dispatchEvent(event); };
  pass(1);
  send(GameEventDef::SHOW_NETWORK_INDICATOR);
  // 19 frames of 0.05 are 0.95 seconds, still too short to show; two more make 1.05, and the sign
  // appears.
  pass(19);
  EXPECT_FALSE(seen->active());
  pass(2);
  EXPECT_TRUE(seen->active());
  send(GameEventDef::HIDE_NETWORK_INDICATOR);
  pass(1);
  // Only 0.05 seconds after the hiding. Had the sign gone at once, it would need about a second to
  // return, and the five frames below would find it hidden.
  send(GameEventDef::SHOW_NETWORK_INDICATOR);
  pass(5);
  EXPECT_TRUE(seen->active());
  send(GameEventDef::HIDE_NETWORK_INDICATOR);
  pass(3);
  EXPECT_FALSE(seen->active());
}

TEST_F(Network, FetchesFromThePortal) {
  WWWTestTool tool;
  std::vector<int> results;
  const auto fetch = [&](const std::string& url) {
    tool.Setup(url, {&caller, [&](int result) { results.push_back(result); }});
    tool.StartWork();
  };
  fetch(AppNetworkSystem::GetServerListUrl());
  // A second start while the first still runs must not bring a second result.
  tool.StartWork();
  Web::Wait(10);
  EXPECT_EQ(results, std::vector<int>{1});
  EXPECT_EQ(ReadJson<Json::Value>(tool.text())["rows"][0]["server_port"].Text(), std::to_string(server.port()));
  // Nothing is expected to listen on this port: the result is -1, and the earlier text is gone.
  fetch("http://127.0.0.1:1/");
  Web::Wait(10);
  EXPECT_EQ(results, (std::vector<int>{1, -1}));
  EXPECT_EQ(tool.text(), "");
  fetch(AppNetworkSystem::GetNewsUrl());
  // Closing drops the callback too, so the results stay at two.
  tool.ForceClose();
  Web::Wait(10);
  EXPECT_EQ(results.size(), 2u);
}

}  // namespace
