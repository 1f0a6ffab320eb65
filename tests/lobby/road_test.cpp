/*
 * Plays whole sign-in journeys by pressing buttons by name, from the first start to the name
 * screen or the lobby. Around them the tests refuse a request, stop the server or pause the game,
 * and check that a box can be confirmed and the login reached again. The presses are ordered,
 * since a later button may sit on a screen that an earlier press has opened.
 */
#include "tests/lobby/Road.h"

#include "game/data/StringTable.h"

namespace {

TEST_F(Road, LeadsNewPlayersAndThoseWhoComeAgain) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(PressAll({"Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}));
  ASSERT_TRUE(InTheLobby());
  const auto name = GameGlobalVariables::account_username;
  EXPECT_FALSE(name.empty());
  EXPECT_EQ(Text("m_LabelNickName"), name);

  // The purse answers over every screen.
  ASSERT_TRUE(PressAll({"Button - OnClickWarehouse", "Panel - Purse/Button - OnClickBuyMoney",
                        "VipBuy/Panel - Window/Button - HideMenu", "Panel - Purse/Button - OnClickBuyAp",
                        "VipBuy/Panel - Window/Button - HideMenu"}));
  // After leaving for the login menu, the known player comes back through objLoginNotBinding
  // instead of objFirstLogin and lands in the lobby without choosing a name, so the name kept
  // above must still be shown.
  ASSERT_TRUE(PressAll({"Button - OnClickOption", "Button - OnClick_GoToLoginMenu"}));
  ASSERT_TRUE(PressAll({"Button - HideNewsUI 2", "objLoginNotBinding/Door/Button - OnClick_Login"}));
  ASSERT_TRUE(InTheLobby());
  EXPECT_EQ(Text("m_LabelNickName"), name);
}

TEST_F(Road, EndsAtTheDoorWhenTheLoginIsRefused) {
  server->Spoil("HelloWorldHandler", peer::Fault::kRefusal);
  ASSERT_TRUE(PressAll(kFirstTime));
  server->Spoil("GetMultilanguageTable", peer::Fault::kRefusal);
  for (int i = 0; i < 2; ++i) {  // each time one box, and once more
    ASSERT_TRUE(PressAll({"m_NodeNormalBox/Button - OnClickConfirm", "Button - HideNewsUI 2"}));
    ASSERT_TRUE(Press("objFirstLogin/Door/Button - OnClick_Login"));
  }
  EXPECT_TRUE(Press("Button - OnClick_RandomName"));
}

TEST_F(Road, BeginsAnewWhenTheServerIsDown) {
  // The news must be up before the server goes, so that it is the login and not the start that
  // meets a dead server.
  ASSERT_TRUE(Until([] { return SceneObject::Find("objNews") != nullptr; }));
  server.reset();
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(Press("m_NodeNormalBox/Button - OnClickConfirm"));
  server.emplace();
  // A new server may listen on another port, so the setting must follow it before the next login.
  ServerSetting::Get().port = server->port();
  ASSERT_TRUE(PressAll({"Button - HideNewsUI 2", "objFirstLogin/Door/Button - OnClick_Login"}));
  EXPECT_TRUE(Press("Button - OnClick_RandomName"));
}

TEST_F(Road, LeadsBackFromTheLobbyWhenTheConnectionIsLost) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(PressAll({"Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}));
  ASSERT_TRUE(InTheLobby());
  server.reset();
  ASSERT_TRUE(Press("m_NodeNormalBox/Button - OnClickConfirm"));
  EXPECT_TRUE(Until([] { return Scenes::Active() == "AppLoginUI"; }));
}

TEST_F(Road, TellsWhoWasAwayForLongWhyItBeginsAnew) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(PressAll({"Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}));
  ASSERT_TRUE(InTheLobby());
  Frame::Pause(true);
  Frame::Run(601);
  Frame::Pause(false);
  ASSERT_TRUE(Until([] { return SceneObject::Find("objNews") != nullptr; }));
  // Compared through its key, so the check doesn't depend on the wording in the table.
  EXPECT_EQ(Text("m_MessageLabel"), StringTable::GetStringByKey("ERR_SESSION_OVER"));
  ASSERT_TRUE(PressAll({"m_NodeNormalBox/Button - OnClickConfirm", "Button - HideNewsUI 2",
                        "objLoginNotBinding/Door/Button - OnClick_Login"}));
  EXPECT_TRUE(InTheLobby());
}

}  // namespace
