/*
 * Sends letters through the customer service window to a test server and checks the message boxes,
 * the window and the request. The first test goes from letters that are not sent, through a
 * refusal, to one that is accepted, with the chosen server's row changed on the way. The second
 * drags a long letter with touches, one phase a frame.
 */
#include "engine/device/Input.h"
#include "engine/ui/UIInput.h"
#include "engine/ui/UIRoot.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/MultilanguageManager_switch.h"
#include "game/start/CustomerService.h"
#include "tests/net/Network.h"

namespace {

TEST_F(Network, CarriesLettersToThePeopleBehindTheGame) {
  MultilanguageManager::InitLanguage("uk");
  LanguageStringTable::Init();
  const auto text = [](const char* id) { return LanguageStringTable::GetText(id); };
  // A row of its own, which stays in use after SetupGameServer, so the number set on it further
  // down counts for the next letter.
  auto chosen = MakeRow(*AppNetworkSystem::CurrentGameServer());
  AppNetworkSystem::SetupGameServer(chosen);
  Scenes::LoadAdditive("CustomerService");
  Run(0.1);
  const auto service = SceneObject::FindComponent<CustomerService>();
  ASSERT_TRUE(service);
  // Gives the text of the last box, or "" if none came up. The window is opened anew each time
  // because a letter that is accepted closes it.
  const auto submit = [&](const std::string& letter) {
    boxes.clear();
    service->object().SetActive(true);
    service->m_inputUI->SetValue(letter);
    service->Submit();
    Finish();
    return boxes.empty() ? "" : boxes.back().strData;
  };
  EXPECT_EQ(submit(" \n"), text("UI_GAMESETTING_SERVICE_INVAILE_CONTENT"));
  EXPECT_TRUE(service->object().active());
  EXPECT_EQ(submit("Hello"), "");  // the server has no number, which is told in passing
  EXPECT_TRUE(server.requests().empty());
  chosen->server_code = "7";
  // This answer serves one request; the same letter is accepted right after it.
  server.Answer("SendQAHandler", R"({"err_code":-114})");
  EXPECT_NE(submit("Hello"), text("UI_GAMESETTING_SERVICE_SUBMIT_SUCCESS"));
  EXPECT_TRUE(service->object().active());
  EXPECT_EQ(service->m_inputUI->value(), "Hello") << "he need not write it again";

  EXPECT_EQ(submit("Hello"), text("UI_GAMESETTING_SERVICE_SUBMIT_SUCCESS"));
  EXPECT_FALSE(service->object().active());
  // The code "7" is text in the row but goes out as the number 7.
  const auto sent = WriteJson(server.requests().back().json);
  EXPECT_NE(sent.find(R"("server_id":7,"qa_content":"Hello")"), std::string::npos) << sent;
}

TEST_F(Network, LetsLongLettersBeDragged) {
  Scenes::LoadAdditive("CustomerService");
  Run(0.1);
  const auto service = SceneObject::FindComponent<CustomerService>();
  std::string letter;
  for (int i = 0; i < 20; ++i) letter += "a line\n";
  service->m_inputUI->SetValue(letter);
  Step();
  const auto& written = service->m_inputUI->m_label->object();
  const float before = written.position().y;
  const Vec2 start = UIRoot::ToPixels(Vec2(service->m_inputUI->object().position()));
  Input::Send({.position = start, .phase = TouchPhase::kBegan});
  Step();
  // Up by 100 pixels; the text has to follow the finger.
  Input::Send({.position = start + Vec2(0, 100), .phase = TouchPhase::kMoved});
  Step();
  EXPECT_GT(written.position().y, before);
}

}  // namespace
