// Letters and friends, on their real screens.
#include "peer/rules/letters.h"

#include <ranges>

#include "engine/ui/UIInput.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/RevengeMailCacheSystem.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/operations/arena.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/friends.h"
#include "game/net/operations/mail.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "peer/rules/revenge.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// Each test on this fixture begins with an account that has aged a day and has just logged in, so
// its letters and friends are already in GameDataSystem when a screen opens. Calling NextLogin
// again within a test shows whether a change also reached the server or the cache, and not only
// the lists in memory.
class LetterScreens : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Visit([](auto& account) { account.Pass(86400); });
    NextLogin();
  }
  // What a login does about letters and friends.
  void NextLogin() {
    // What was cached is read first and the server's list comes after it. Finish stands before the
    // questions about friends so that the letters have arrived by then.
    MailCacheSystem::SetupAccountMailFolder();
    MailCacheSystem::ReadAllMails();
    RevengeMailCacheSystem::SetupAccountMailFolder();
    RevengeMailCacheSystem::ReadAllMails();
    Ask("CheckSystemMailScheduleHandler");
    AppNetworkSystem::GetAccountMailList();
    Finish();
    Ask("GetAccountFriendsDataHandler");
    Ask("GetAccountHatredsDataHandler");
  }
  // Cells are named after their letters. The newest stand on top.
  static std::string CellOf(int tag, bool goes = false) {  // by itself, after its time
    for (const auto& mail : *m_account_mails_arr | std::views::reverse) {
      const auto cell = "Mail-" + mail->sn;
      // The negation binds before the comparison: with goes false, only a letter whose delete_time
      // is empty fits, with true, only one that has a delete_time. Letters whose cell isn't in
      // view are passed over.
      if (mail->mail_tag == tag && !mail->delete_time.empty() == goes && Shown(cell)) return cell;
    }
    ADD_FAILURE() << "no letter of this kind is in view: " << tag;
    return "Mail-0";
  }
  // Searches from the front of the list, so it finds the oldest letter of the kind, whether or not
  // a cell shows it. Without one it gives nullptr, which the tests use as a plain no.
  static Row<t_account_mail_info> LetterOf(int tag) {
    const auto mail = std::ranges::find(m_account_mails_arr, tag, [](const auto& one) { return one->mail_tag; });
    return mail == m_account_mails_arr.end() ? nullptr : *mail;
  }
};

TEST_F(LetterScreens, GiveWhatIsInThem) {
  server.Visit([](auto& account) {
    peer::Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_SYSTEM, .extra_type = 2, .extra_num = 300});
  });
  NextLogin();
  Open("LettersScene", Event::SHOW_MAIL_MENU);
  const int money = game_money();
  const auto cell = CellOf(MAIL_TYPE::REWARD_SYSTEM);
  // "Mail-" has five characters, so substr(5) of "Mail-12" is the sn "12". The row is kept here
  // because its sn is still needed after the map has lost it.
  const auto mail = m_account_mails.at(cell.substr(5));
  Press(cell + "/Button - OnClick_ReceiveGift");
  EXPECT_FALSE(m_account_mails.contains(mail->sn));
  EXPECT_FALSE(Shown(cell));
  EXPECT_EQ(game_money(), money + 300);
  // The gift must count once. Neither reading the letters again nor loading the account again may
  // bring the letter back or make 300 into 600.
  NextLogin();
  LogIn();
  EXPECT_FALSE(m_account_mails.contains(mail->sn));
  EXPECT_EQ(game_money(), money + 300);
}

TEST_F(LetterScreens, AreReadOnceAndRemembered) {
  Open("LettersScene", Event::SHOW_MAIL_MENU);
  const int unread = GetMailUnreadCount();
  const auto cell = CellOf(MAIL_TYPE::SYSTEM_POST);
  Press(cell + "/Button - OnClick_ViewSystemPost");
  EXPECT_TRUE(Shown("nodeViewMailContent"));
  EXPECT_EQ(GetMailUnreadCount(), unread - 1);

  Press("nodeViewMailContent/Btn - Group2/Button - OnClick_DeleteViewContentMail");
  EXPECT_FALSE(Shown("nodeViewMailContent"));
  EXPECT_FALSE(m_account_mails.contains(cell.substr(5)));
  // The letter was already read when it was deleted, so deleting takes nothing more from the
  // count. With 4 unread at first it is 3 here, also after the lists are loaded anew.
  NextLogin();
  EXPECT_EQ(GetMailUnreadCount(), unread - 1);
}

TEST_F(LetterScreens, BringFriendsWhoWriteBack) {
  Open("LettersScene", Event::SHOW_MAIL_MENU);
  const auto cell = CellOf(MAIL_TYPE::AKS_FRIEND, true);
  const auto guid = m_account_mails.at(cell.substr(5))->sender_guid;
  const int seats = GetAccountResource("friends_cnt_max");
  // The limit is set to the number of friends he has, so with 5 friends there is no sixth seat.
  // The yes must then fail with one box and leave the letter in place, since the same cell is
  // pressed again once the old limit is back.
  SetAccountResource("friends_cnt_max", static_cast<int>(m_my_friends.size()));
  Press(cell + "/Button - OnClick_AgreeInvite");
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_FALSE(IsFriend(guid));
  SetAccountResource("friends_cnt_max", seats);
  Press(cell + "/Button - OnClick_AgreeInvite");
  EXPECT_TRUE(IsFriend(guid));
  EXPECT_FALSE(Shown(cell));
  SceneObject::Find("LettersScene")->Destroy();

  Open("FriendsScene", Event::SHOW_COMMUNITY_MENU);
  Press("Friend-" + guid + "/Button - OnClick_MailShow");
  EXPECT_TRUE(Shown("m_windowSendMail"));
  Press("Button - OnClick_SendMailtoFriend");
  EXPECT_FALSE(Shown("m_windowSendMail"));
  NextLogin();
  ASSERT_TRUE(LetterOf(MAIL_TYPE::FRIEND_MAIL));
  EXPECT_EQ(LetterOf(MAIL_TYPE::FRIEND_MAIL)->sender_guid, guid);

  Press("Friend-" + guid + "/Sprite - Row");
  Press("m_windowFriendInfo/Button - OnClick_Delete");
  EXPECT_FALSE(IsFriend(guid));
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("Friend-" + guid)));
  NextLogin();
  EXPECT_FALSE(IsFriend(guid));
}

TEST_F(Master, MakesFriendsWithWhoeverHasAsked) {
  Ask("GetAccountMailListHandler");
  int asked = 0;
  // Goes over a copy, since a confirmed request may take its letter out of m_account_mails_arr
  // during the loop.
  for (const auto& mail : List<Row<t_account_mail_info>>(*m_account_mails_arr)) {
    if (mail->mail_tag != MAIL_TYPE::AKS_FRIEND) continue;
    ++asked;
    EXPECT_GE(Ask<ConfirmAskAddFriendHandler>(
                  [&](auto& r) { r.friend_guid = mail->sender_guid, r.answer_flag = 1, r.mail_sn = mail->sn; }),
              0);
  }
  // Without a single request the loop would check nothing and the test would still pass.
  EXPECT_GT(asked, 0);
}

TEST_F(LetterScreens, FindNewFriends) {
  Open("FriendsScene", Event::SHOW_COMMUNITY_MENU);
  Press("Button - OnClick_RandomFriend");
  ASSERT_TRUE(Shown("m_windowSearchSuccessed"));
  const auto guid = m_last_search_friend->friend_guid;
  Press("Button - OnClick_AddFriend");
  EXPECT_FALSE(Shown("m_windowSearchSuccessed"));
  EXPECT_EQ(boxes.size(), 1u);
  NextLogin();
  EXPECT_TRUE(IsFriend(guid));

  server.Spoil("RandomSearchFriendHandler", peer::Fault::kRefusal);
  Press("Button - OnClick_RandomFriend");
  EXPECT_FALSE(Shown("m_windowSearchSuccessed"));
  // The box of the invitation is still in the list, so the refused search must add exactly one: 1
  // + 1 = 2.
  EXPECT_EQ(boxes.size(), 2u);
}

TEST_F(LetterScreens, RememberWhoAttacked) {
  const auto foe = "200007";
  // The sn 3 gives the cell its name Attack-3, and the guid gives the later row the name
  // Enemy-200007.
  server.Answer("GetAccountRevengeMailListHandler",
                R"({"m_list":[{"sn":"3","mail_tag":1,"sender_guid":"200007","mail_content":"He took the cart."}]})");
  AppNetworkSystem::GetAccountRevengeMailList();
  Finish();
  Open("FriendsScene", Event::SHOW_COMMUNITY_MENU);
  Press("Tab - Escort");
  Press("Attack-3/m_colliderAddRevenge");
  EXPECT_TRUE(m_my_hatreds_dict.contains(foe));
  Press("Tab - Enemy");
  Press("Enemy-200007/Sprite - Row");
  Press("m_windowHatredInfo/Button - OnClick_Delete");
  EXPECT_FALSE(m_my_hatreds_dict.contains(foe));
  NextLogin();
  EXPECT_FALSE(m_my_hatreds_dict.contains(foe));
}

TEST_F(LetterScreens, TellOfAttacksThatAreAvengedOnce) {
  // He has a place that one can take from him, and a cart.
  Ask<PVPB_GetMyOpponent_Handler>([](auto& r) { r.refresh = 1; });
  const auto rival = m_pvpb_match_opponents_data[0]->guid;
  Ask<PVPB_GetOpponentCharData_Handler>([&](auto& r) { r.opponent_guid = rival; });
  Ask<PVPB_SaveMatchResult_Handler>(
      [&](auto& r) { r.opponent_guid = rival, r.stage_key = PlayStageStartHandler::m_stage_key, r.match_result = 1; });
  Visit([](auto& account) { peer::TellOfRobbery(account, peer::Rival(account, 0)); });
  for (int day = 0; day < 3; ++day) {
    Visit([](auto& account) { account.Pass(86400); });
    Ask("HelloWorldHandler");
  }
  // Three days have passed for the account, so the client's time is brought up to date before the
  // letters are fetched.
  Ask("ServerTimeSyncHandler");
  AppNetworkSystem::GetAccountRevengeMailList();
  Finish();
  Open("FriendsScene", Event::SHOW_COMMUNITY_MENU);
  for (const auto& letters : m_account_revenge_mails_list) ASSERT_FALSE(letters.empty());
  const auto& letter = m_account_revenge_mails_list[0][0];
  const auto& raid = m_account_revenge_mails_list[2][0];
  // Both letters now carry the same time, so age makes no difference between the two buttons.
  raid->mail_time = letter->mail_time;
  m_pvp_af_fight_mode = 10;  // so many raids were wanted last
  Listen(&caller, Event::MESSAGE_BOX_SHOW_YESNO, [](GameEvent& question) { question.btn_yes_callback(); });
  Press("Tab - RobTreasure");
  Press("Attack-" + raid->sn + "/m_colliderGoToRevenge");
  // The 10 left over from earlier raids must not go along: a revenge asks for mode 1.
  EXPECT_EQ(server.requests().back().json["mode"].Int(), 1);

  Press("Tab - PVPB");
  const auto text = Text("Attack-" + letter->sn + "/m_labelContent");
  EXPECT_TRUE(text.starts_with(letter->sender_username)) << text;
  Press("Attack-" + letter->sn + "/m_colliderGoToRevenge");
  // Reads the flag and clears it in one step, as it is a global that would otherwise stay set for
  // later tests.
  EXPECT_TRUE(std::exchange(GameGlobalVariables::m_bRevengeModeFlag, false));
  EXPECT_GT(m_pvpb_opponent_team->fight_points, 0) << "else only the avenger's heroes dodge";
  EXPECT_EQ(m_pvpb_opponent_team->guid, letter->sender_guid);
  EXPECT_EQ(letter->revenge_flag, 1);
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("Attack-" + letter->sn + "/m_colliderGoToRevenge")));
}

// The same letters on the screen with two tabs.
TEST_F(LetterScreens, HaveATabForWriting) {
  Open("MailTabs", Event::SHOW_MAIL_MENU);
  const auto gifts = std::ranges::count_if(*m_account_mails_arr, [](auto& mail) { return mail->extra_num > 0; });
  ASSERT_GT(gifts, 1);
  Press(CellOf(MAIL_TYPE::SYSTEM_POST) + "/Button - OnClick_ViewSystemPost");
  EXPECT_TRUE(Shown("nodeViewMailContent"));
  Press("nodeViewMailContent/Button - OnClick_CloseWindow");
  Press("Button - OnClick_ReceiveAllGift");
  EXPECT_FALSE(LetterOf(MAIL_TYPE::REWARD_SYSTEM));

  // The writing tab lists friends, so one is asked for and NextLogin brings his yes before the tab
  // is opened.
  AppNetworkSystem::AskAddFriend("200007");
  Finish();
  NextLogin();
  Press("Tab - Send Mail");
  Press("gridFriendList/Sprite - Row");
  ASSERT_TRUE(Shown("nodeWriteWindow"));
  Press("Button - OnClick_SendMail");
  EXPECT_TRUE(Shown("nodeWriteWindow"));  // nothing is written yet
  Widget("Input - Subject")->GetComponent<UIInput>()->SetValue("Dinner");
  Widget("Input - Content")->GetComponent<UIInput>()->SetValue("At six.");
  // Only the first sending is refused. The window must stay with its subject and text, because the
  // next press sends them without typing again.
  server.Spoil("SendMailHandler", peer::Fault::kRefusal);
  Press("Button - OnClick_SendMail");
  EXPECT_TRUE(Shown("nodeWriteWindow"));
  Press("Button - OnClick_SendMail");
  EXPECT_FALSE(Shown("nodeWriteWindow"));
  NextLogin();
  EXPECT_TRUE(LetterOf(MAIL_TYPE::FRIEND_MAIL));
}

}  // namespace
