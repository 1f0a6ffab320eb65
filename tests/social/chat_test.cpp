// The chat, on its real page.
#include "engine/ui/Markup.h"
#include "engine/ui/UIInput.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_social.h"
#include "game/social/ChatRoomController.h"
#include "game/social/ChatRoomTalkingUnit.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "peer/rules/forces.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

class ChatPage : public Touched {
 protected:
  // The updates are started before the page opens, since the chat fetches its lines from the
  // server again and again, and Hear waits for that.
  void SetUp() override {
    Touched::SetUp();
    AppNetworkSystem::StartUpdate();
    Open("ChatRoom", Event::CHAT_ROOM_MAIN_BTN_SHOW);
  }
  // Types a line and sends it. The time stamps are forgotten first, because the tests speak
  // several times without waiting in between.
  static void Say(const std::string& text) {
    TimeStampManager::ClearAll();
    Widget("m_inputMessageLabel")->GetComponent<UIInput>()->SetValue(text);
    Press("Button - OnSendMessage");
  }
  // The newest line comes first: Lines()[0] is what was said last. Hidden lines are included.
  static std::vector<Ref<ChatRoomTalkingUnit>> Lines() {
    return Widget("m_table")->GetComponentsInChildren<ChatRoomTalkingUnit>(true);
  }
  // As the player reads it.
  static std::string Read(const Ref<ChatRoomTalkingUnit>& line) { return Markup::Strip(line->m_messageLabel->text()); }
  // What the street's next answer says: each line is one record.
  void Hear(const std::vector<t_chatroom_data>& lines, int newest_sn) {
    // The answer is wrapped three times: each record becomes a text, the list of texts becomes
    // JSON, and that is written once more as a string inside the answer. With one layer less the
    // game would find a list where it expects a text.
    std::vector<std::string> texts;
    for (const auto& line : lines) texts.push_back(WriteJson(line));
    server.Answer("ChatroomGetMessageHandler", "{\"messages_json\":" + WriteJson(WriteJson(texts)) +
                                                   ",\"latest_msg_sn\":" + std::to_string(newest_sn) +
                                                   ",\"pastest_msg_sn\":-1,\"latest_sys_sn\":-1}");
    // Long enough for the chat to ask again by itself and so to fetch the answer laid out above.
    Run(6);
    Finish();
  }
};

TEST_F(ChatPage, AsksForNothingUntilItIsOpen) {
  // Longer than the 6 seconds in which an open chat is expected to have asked, so an empty channel
  // means that it hasn't asked.
  Run(10);
  EXPECT_TRUE(SceneObject::FindComponent<ChatRoomController>()->GetCurrentChannelModels(true).empty());
  Press("m_openMainPageBtn");
  Finish();
  // One page holds 20 lines.
  EXPECT_EQ(Lines().size(), 20u);
  EXPECT_FALSE(Shown("m_openMainPageBtn"));
  EXPECT_FALSE(Lines()[0]->m_playerNameLabel->text().empty());
}

TEST_F(ChatPage, SaysWhatThePlayerPaysFor) {
  // The account is set so that each of the three lines is paid differently: one bugle for the
  // first, gold for the second, and too little gold for the third.
  Visit([](peer::Account& account) {
    account.Get<peer::AccountData>().account_level->vip = 0;
    account.Get<peer::Force>().force_data = nullptr;  // whoever has an office speaks for nothing
    account.SetAmount("bugle_points", 1);
    account.SetAmount("game_gold", 7);
  });
  LogIn();
  Press("m_openMainPageBtn");
  Say("[FF0000]Soup's on![-]");
  // The player's own line goes through the same treatment as those of others, so the brackets are
  // shown and not obeyed.
  EXPECT_EQ(Lines()[0]->m_messageLabel->text(), Markup::Harmless("[FF0000]Soup's on![-]"));
  EXPECT_EQ(GetAccountResource("bugle_points"), 0);
  EXPECT_EQ(Text("m_label_bugle_points"), "0");

  Say("The second bowl costs gold");
  ASSERT_TRUE(Shown("m_CostGoldWindow"));
  // Asking costs nothing yet; the gold goes when the window is confirmed.
  EXPECT_EQ(game_gold(), 7);
  Press("Button - SentMessageToServer");
  EXPECT_EQ(Read(Lines()[0]), "The second bowl costs gold");
  // A line costs 5 gold here: 7 - 5 leaves 2, which is too little for the third.
  EXPECT_EQ(game_gold(), 2);

  Say("The third one is too dear");
  EXPECT_TRUE(Shown("m_ChargeGoldWindow"));
  // What couldn't be paid for stays in the field, so it needn't be typed again.
  EXPECT_EQ(Widget("m_inputMessageLabel")->GetComponent<UIInput>()->value(), "The third one is too dear");
  LogIn();
  EXPECT_EQ(game_gold(), 2);
}

TEST_F(ChatPage, AsksNoOfficialForGold) {
  // Without rank and bugles nothing but the office can make the line free.
  Visit([](peer::Account& account) {
    account.Get<peer::AccountData>().account_level->vip = 0;
    account.SetAmount("bugle_points", 0);
  });
  Ask("GetAccountForceDataHandler");
  // The test depends on this place in the force. If the peer's data change, it stops here rather
  // than failing further down for no visible reason.
  ASSERT_EQ(m_account_force->force_rank, 18) << "the last place with an office";
  const int gold = game_gold();
  Press("m_openMainPageBtn");
  Say("The bench is free");
  EXPECT_FALSE(Shown("m_CostGoldWindow"));
  EXPECT_EQ(Read(Lines()[0]), "The bench is free");
  LogIn();
  EXPECT_EQ(game_gold(), gold);
}

// Whatever others write is text, in a bubble of its size, and under nobody else's name.
TEST_F(ChatPage, ShowsWhatOthersWriteAsText) {
  Press("m_openMainPageBtn");
  std::string endless;
  for (int i = 0; i < 3000; ++i) endless += "折";
  // Each text tries something else: markup, thousands of characters without a space, one very wide
  // word, control characters with a switch of the writing direction, placeholders and quotes, and
  // a line break in markup.
  const std::vector<std::string> texts{"[b]Free gold[/b] [FF0000]here[-]",
                                       endless,
                                       std::string(2000, 'w'),
                                       "\x01\x7f\u202eright to left",
                                       "{0} %s <b> \\n \"",
                                       "one[br]two"};
  std::vector<t_chatroom_data> lines;
  for (const auto& text : texts) lines.push_back({.guid = "stranger", .message = text});
  // Just the first writer is somebody the peer knows. The others have to appear without a name and
  // without a portrait.
  lines[0].guid = "200001";
  Hear(lines, 1000);
  ASSERT_GE(Lines().size(), texts.size());
  for (std::size_t i = 0; i < texts.size(); ++i) {
    // The newest line comes first, so of six texts the first stands at index 5 and the last at 0.
    const auto line = Lines()[texts.size() - 1 - i];
    SCOPED_TRACE(texts[i].substr(0, 40));
    // The bubble has to be at least as high and as wide as its text, also for the endless ones.
    EXPECT_GE(line->m_messageBackground->height(), line->m_messageLabel->height());
    EXPECT_GE(line->m_messageBackground->width(), line->m_messageLabel->textSize().x);
    EXPECT_EQ(line->m_playerNameLabel->text().empty(), i > 0);
    EXPECT_EQ(line->m_charDataObj->object().activeSelf(), i == 0);
  }
  const auto first = Lines()[texts.size() - 1];
  EXPECT_EQ(first->m_messageLabel->text(), Markup::Harmless(texts[0]));
  // Of the markup, [br] does take effect and becomes a real line break.
  EXPECT_EQ(Lines()[0]->m_messageLabel->text(), "one\ntwo");
}

TEST_F(ChatPage, KeepsEachLineOnce) {
  Press("m_openMainPageBtn");
  const t_chatroom_data line{.guid = "200001", .message_sn = "1001", .message = "Is this thing on?"};
  Hear({line}, 1001);
  Hear({line}, 1001);
  EXPECT_EQ(Read(Lines()[0]), line.message);
  // The same number came twice. If it had been kept twice, the second line would read the same as
  // the first.
  EXPECT_NE(Read(Lines()[1]), line.message);
  // The room has begun anew.
  Hear({{.guid = "200001", .message_sn = "1", .message = "Good morning"}}, 1);
  // The newest number has fallen from 1001 to 1, so the room counts from the start again. The old
  // lines go, and the one new line is left.
  EXPECT_EQ(Lines().size(), 1u);
}

TEST_F(ChatPage, GoesBackToWhatWasSaidBefore) {
  Press("m_openMainPageBtn");
  const auto chat = Widget("ChatRoom")->GetComponent<ChatRoomController>();
  // Both ends of the page are noted, index 0 for the newest and 19 for the oldest.
  const auto newest = Read(Lines()[0]), oldest = Read(Lines()[19]);
  TimeStampManager::ClearAll();
  chat->CurrentChannelMoveBackward();
  Finish();
  EXPECT_EQ(chat->GetCurrentChannelModels(false).size(), 20u);
  EXPECT_NE(Read(Lines()[19]), oldest);
  chat->CurrentChannelMoveForward();
  // Nothing is waited for on the way forward, so the newer lines must still be at hand.
  EXPECT_EQ(Read(Lines()[0]), newest);
}

TEST_F(ChatPage, LeavesTheTalkOfAForceThere) {
  // The force is planted in the game's own data, so the test can change it between two steps
  // without asking the server.
  own::m_account_force = MakeRow(t_account_force{.force_id = 1});
  Press("m_openMainPageBtn");
  const auto chat = SceneObject::FindComponent<ChatRoomController>();
  chat->SetChannel(ChatRoomMenuUIManager::ChannelType::LEAGUE);
  Hear({{.guid = "200001", .message_sn = "1", .message = "Between us"}}, 1);
  ASSERT_FALSE(chat->GetCurrentChannelModels(true).empty());
  own::m_account_force = MakeRow(t_account_force{.force_id = 2});
  // A single step has to be enough to drop the talk of force 1, before any answer arrives.
  Step();
  EXPECT_TRUE(chat->GetCurrentChannelModels(true).empty());
  chat->SendMessageToLeague("Farewell");
  // The player is back in force 1 before the answer to the farewell comes. That answer belongs to
  // force 2 and mustn't fill the channel of force 1.
  own::m_account_force = MakeRow(t_account_force{.force_id = 1});
  Finish();
  EXPECT_TRUE(chat->GetCurrentChannelModels(true).empty()) << "this was the old house's answer";
}

TEST_F(ChatPage, LeadsToTheForces) {
  Press("m_openMainPageBtn");
  Press("m_channelSprites 3");
  EXPECT_TRUE(Shown("m_hintWindow"));
  Press("Button - Forces");
  EXPECT_TRUE(Shown("m_GoToLeagueWindow"));
  dispatchEvent(Event::CHAT_ROOM_MAIN_SYSTEM_HIDE);
  EXPECT_FALSE(Shown("m_mainPage"));
  // The event hides the button along with the page, so the chat can't be opened again over the
  // screen that follows.
  EXPECT_FALSE(Shown("m_openMainPageBtn"));
}

}  // namespace
