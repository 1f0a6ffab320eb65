// What answers about letters, friends, gifts and the island leave in the store, and on the device.
#include "engine/formats/File.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/RevengeMailCacheSystem.h"
#include "game/data/RichDataSystem.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/GameEventDef_net.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

// Opens a session as account 77 on server s1 and lets a test feed in single answers. Get runs one
// question and its answer to the end, after which the store, the files and the message boxes can
// be looked at.
class Answers : public Network {
 protected:
  void SetUp() override {
    Network::SetUp();
    Initial();
    OpenSession();
    // Both values are part of the folder's name, MailBox-s1-77, so they must be set before the
    // folders are opened.
    GameGlobalVariables::server_code = "s1";
    GameGlobalVariables::account_guid = "77";
    OpenFolders();
  }
  // Picks the folders of the current account and loads what lies in them. Tests call it again to
  // stand for a new login, or to see what really reached the files.
  void OpenFolders() {
    MailCacheSystem::SetupAccountMailFolder();
    MailCacheSystem::ReadAllMails();
    RevengeMailCacheSystem::SetupAccountMailFolder();
    RevengeMailCacheSystem::ReadAllMails();
  }
  // The folder is fixed to account 77, whoever is logged in, and the names are joined by spaces.
  // They come in text order, so 30.txt stands before 5.txt.
  static std::string Letters(const std::string& kind = "MailBox") {
    std::string names;
    for (const auto& name : ListFiles(GameGlobalVariables::m_ab_cache_folder + "/" + kind + "-s1-77")) {
      names += (names.empty() ? "" : " ") + name;
    }
    return names;
  }
  // One answer to one question, whole. Returns the code that the asker was told, or "nobody".
  std::string Get(const std::string& operation, const std::string& answer, auto ask) {
    // Boxes and codes of an earlier question would be taken for this one's, so they go first. The
    // answer must be in place before asking, and Finish must run before the code is read.
    boxes.clear();
    caller.told.clear();
    server.Answer(operation, answer);
    ask(caller.Call());
    Finish();
    return caller.told.empty() ? "nobody" : std::to_string(caller.told[0].code);
  }
  void GetLetters(const std::string& rows) {
    Get("GetAccountMailListHandler", R"({"m_list":[)" + rows + "]}",
        [](auto done) { AppNetworkSystem::GetAccountMailList(done); });
  }
};

TEST_F(Answers, KeepLettersUntilTheyAreGone) {
  int unread = -1;
  GameEventManager::addEventListener(GameEventDef::MAIN_MENU_UI_STATE_COUNT,
                                     {&caller, [&](GameEvent& event) { unread = event.iData; }}, true);
  // Three of the four are unread. The last sn would lead out of the folder as a file name, so it
  // gets no file, but the letter stays in memory and is counted.
  GetLetters(R"({"sn":"5"},{"sn":"6","read_flag":1},{"sn":"7"},{"sn":"../8"})");
  EXPECT_EQ(unread, 3);
  EXPECT_EQ(Letters(), "5.txt 6.txt 7.txt");

  Get("DeleteMailHandler", "{}", [](auto done) { AppNetworkSystem::DeleteMail("6", done); });
  EXPECT_EQ(Letters(), "5.txt 7.txt");

  // Somebody has taken it on another device.
  EXPECT_EQ(Get("ConfirmGetRewardFromMailHandler", R"({"err_code":-8729})",
                [](auto done) { AppNetworkSystem::ConfirmGetRewardFromMail("5", done); }),
            "-8729");
  // The player gets one box, the asker gets the code, and the letter goes, since there is nothing
  // left to take from it.
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_EQ(Letters(), "7.txt");
  Get("ConfirmGetRewardFromMailHandler", R"({"err_code":0})",
      [](auto done) { AppNetworkSystem::ConfirmGetRewardFromMail("7", done); });
  EXPECT_EQ(boxes.size(), 1u);

  // The third argument is the letter that held the request; its file goes with the answer.
  Get("ConfirmAskAddFriendHandler", "{}", [](auto done) { AppNetworkSystem::ConfirmAskAddFriend("9", 0, "7", done); });
  EXPECT_EQ(Letters(), "");
  ASSERT_EQ(m_account_mails_arr.size(), 1u);
  EXPECT_EQ(m_account_mails_arr[0]->sn, "../8") << "no file may have this name";
}

TEST_F(Answers, StayForTheNextLogin) {
  GetLetters(R"({"sn":"5","mail_subject":"Hello"},{"sn":"12"},{"sn":"30"})");
  const auto folder = GameGlobalVariables::m_ab_cache_folder + "/MailBox-s1-77/";
  // A file cut short cannot be read. It is dropped when the folder is next opened, and the last sn
  // goes back to 12 - 1 = 11, although 30 is held, because a later number would leave 12 out of
  // what is asked for.
  WriteFile(folder + "12.txt", "{ torn");
  ClearAll();
  EXPECT_EQ(m_account_mails_arr.size(), 0u);
  OpenFolders();
  ASSERT_EQ(m_account_mails_arr.size(), 2u);
  EXPECT_EQ(m_account_mails_arr[0]->mail_subject, "Hello");
  EXPECT_EQ(m_account_mail_last_sn, 11);  // so the server sends the lost one again
  EXPECT_EQ(Letters(), "30.txt 5.txt");

  // Another account sees none of them.
  GameGlobalVariables::account_guid = "78";
  OpenFolders();
  EXPECT_EQ(m_account_mails_arr.size(), 0u);
  MailCacheSystem::DeleteMailFolder("s1", "77");
  EXPECT_EQ(Letters(), "");
}

TEST_F(Answers, NewsOfLettersFetchThem) {
  // Laid ready for a question that the test does not ask itself: CheckAccountLatestMail fetches
  // the letters when the code is 1, and leaves them alone on 0.
  server.Answer("GetAccountMailListHandler", R"({"m_list":[{"sn":"5"}]})");
  Get("CheckAccountLatestMail", R"({"err_code":0})", [](auto done) { AppNetworkSystem::CheckAccountLatestMail(done); });
  EXPECT_TRUE(m_account_mails.empty());
  Get("CheckAccountLatestMail", R"({"err_code":1})", [](auto done) { AppNetworkSystem::CheckAccountLatestMail(done); });
  EXPECT_EQ(m_account_mails.size(), 1u);
  Get("CheckAccountLatestMail", R"({"err_code":-5})",
      [](auto done) { AppNetworkSystem::CheckAccountLatestMail(done); });
  EXPECT_TRUE(boxes.empty());  // nobody has asked for it
}

TEST_F(Answers, RememberWhomToAvenge) {
  // The file name joins mail_tag and sn, as 2-3.txt for letter 3 with tag 2, and the dictionary in
  // memory is keyed by the same two.
  Get("GetAccountRevengeMailListHandler", R"({"m_list":[{"sn":"3","mail_tag":2},{"sn":"4","mail_tag":0}]})",
      [](auto done) { AppNetworkSystem::GetAccountRevengeMailList(done); });
  EXPECT_EQ(Letters("RevengeMailBox"), "0-4.txt 2-3.txt");

  const auto avenge = [](auto done) { AppNetworkSystem::MailRevenged(2, "3", done); };
  EXPECT_EQ(Get("MailRevengedHandler", R"({"err_code":-5777})", avenge), "nobody");
  EXPECT_EQ(boxes.size(), 1u);
  // Reads the files again, so the flag shows what was written and not what memory still held. A
  // refused request leaves it 0, and the asker is not told, just the player through a box.
  OpenFolders();
  EXPECT_EQ(m_account_revenge_mails_dict.at(2).at("3")->revenge_flag, 0);
  EXPECT_EQ(Get("MailRevengedHandler", "{}", avenge), "0");
  OpenFolders();
  EXPECT_EQ(m_account_revenge_mails_dict.at(2).at("3")->revenge_flag, 1);
}

TEST_F(Answers, MoveFriendsAndEnemies) {
  Get("GetAccountFriendsDataHandler", R"({"m_friends":[{"friend_guid":"1"},{"friend_guid":"2"}]})",
      [](auto done) { AppNetworkSystem::GetAccountFriendsData(done); });
  const auto before = m_my_friends;
  const auto leave = [](auto done) { AppNetworkSystem::DelFriend("1", done); };
  // Here 1 means that the friend is gone. 0 changes nothing, so it has to be tried while the
  // friend is still there.
  Get("DelFriendHandler", R"({"err_code":0})", leave);
  EXPECT_TRUE(IsFriend("1"));
  Get("DelFriendHandler", R"({"err_code":1})", leave);
  EXPECT_FALSE(IsFriend("1"));
  EXPECT_TRUE(IsFriend("2"));
  EXPECT_EQ(m_my_friends_dict.size(), 1u);
  EXPECT_EQ(before.size(), 2u);  // a screen may hold it

  Get("GetAccountHatredsDataHandler", R"({"m_hatreds":[{"hatred_guid":"8"}]})",
      [](auto done) { AppNetworkSystem::GetAccountHatredsData(done); });
  Get("DelHatredHandler", R"({"err_code":1})", [](auto done) { AppNetworkSystem::DelHatred("8", done); });
  EXPECT_TRUE(m_my_hatreds_dict.empty());

  Get("SearchFriendHandler", R"({"m_friend":{"friend_guid":"4"}})",
      [](auto done) { AppNetworkSystem::SearchFriend("4", done); });
  EXPECT_EQ(m_last_search_friend->friend_guid, "4");
  // A failed search clears the friend found before, and does so without a box.
  Get("RandomSearchFriendHandler", R"({"err_code":-9})",
      [](auto done) { AppNetworkSystem::RandomSearchFriend("", done); });
  EXPECT_FALSE(m_last_search_friend);
  EXPECT_TRUE(boxes.empty());
}

TEST_F(Answers, TellNewsOnce) {
  std::string rows;
  // Thirty rows are more than the store keeps: the last 24 stay, so the oldest left is 30 - 24 + 1
  // = 7, while the last sn is still 30.
  for (int sn = 1; sn <= 30; ++sn) rows += Join("", sn > 1 ? "," : "", R"({"sn":")", sn, R"("})");
  Get("RefreshMarqueeHandler", R"({"rows":[)" + rows + "]}",
      [](auto done) { AppNetworkSystem::RefreshMarqueeMessage(done); });
  EXPECT_EQ(m_last_message_queue_sn, 30);
  ASSERT_EQ(m_account_marquee_messsage_once.size(), 24u);
  EXPECT_EQ(m_account_marquee_messsage_once.front()->sn, "7");
  EXPECT_EQ(m_account_marquee_messages.size(), 24u);

  AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong("2017-9-2 12:00:00"));
  // Makes the fields of a row for channels 7 and 0 with a condition of type 3. The condition is
  // JSON inside a JSON string, hence the escaped quotes, and has its numbers as text.
  const auto level = [](int min) {
    return Join("", R"("channel_ids":"7,0","where_json":"[{\"type\":3,\"min\":\")", min, R"(\",\"max\":\"999\"}]")");
  };
  // Just 1 and 6 are shown. 2 asks for at least 998, 3 is not for channel 0, the condition of 4
  // cannot be read, and 5 ended one second before the time set above. A row without an end time,
  // such as 1, does not run out.
  Get("GetSystemMarqueeListHandler",
      R"({"system_marquee_list":[{"sn":"1",)" + level(0) + R"(},{"sn":"2",)" + level(998) +
          R"(},{"sn":"3","channel_ids":"7","where_json":"[]"},{"sn":"4","channel_ids":"0","where_json":"[oops"},
          {"sn":"5","channel_ids":"0","where_json":"[]","end_time":"2017-9-2 11:59:59"},
          {"sn":"6","channel_ids":"0","where_json":"[]","end_time":"2017-9-2 12:09:00"}]})",
      [](auto done) { AppNetworkSystem::GetSystemMarqueeList(done); });
  std::string shown;
  for (const auto& row : m_system_marquee_message) shown += row->sn;
  EXPECT_EQ(shown, "16");

  Get("GetRankingDataHandler", R"({"top10":[{"guid":"5","ranking":1}]})",
      [](auto done) { AppNetworkSystem::GetRankingData(1, done); });
  EXPECT_EQ(m_ranking_groupdata.size(), 1u);
  EXPECT_EQ(m_ranking_mydata->ranking, -1);
}

TEST_F(Answers, MarkWhatHasBeenClaimed) {
  Get("GetAccountDailyGiftHandler",
      R"({"m_list":[{"gift_id":"1"}],"m_data":[{"daily_gift_id":1},{"daily_gift_id":2}]})",
      [](auto done) { AppNetworkSystem::GetAccountDailyGift(done); });
  const auto sign = [](auto done) { AppNetworkSystem::ConfirmAccountDailyGift(2, done); };
  // This code goes to the asker without a box, while 0 brings a box and leaves the gift unclaimed.
  // Of the three answers, the one with code 1 sets the flag.
  EXPECT_EQ(Get("ConfirmAccountDailyGiftHandler", R"({"err_code":-6935})", sign), "-6935");
  EXPECT_TRUE(boxes.empty());
  Get("ConfirmAccountDailyGiftHandler", R"({"err_code":0})", sign);
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_EQ(m_account_daily_gift_data[1]->reward_confirm_flag, 0);
  Get("ConfirmAccountDailyGiftHandler", R"({"err_code":1})", sign);
  EXPECT_EQ(m_account_daily_gift_data[1]->reward_confirm_flag, 1);

  Get("GetCumulativeLoginDataHandler", R"({"schedule":{"reward_id":4},
      "account_cumulative_login":[{"reward_id":4,"month":9,"day":1},{"reward_id":4,"month":9,"day":2}]})",
      [](auto done) { AppNetworkSystem::GetCumulativeLoginData(done); });
  // The answer brings back just the day that changed. It is merged into the list, so day 1 gets
  // its flag and day 2 stays, instead of the list shrinking to one row.
  Get("ConfirmCumulativeLoginRewardHandler", R"({"err_code":1,
      "account_cumulative_login":[{"reward_id":4,"month":9,"day":1,"confirm_flag":1}]})",
      [](auto done) { AppNetworkSystem::ConfirmCumulativeLoginReward(4, 1, 0, done); });
  ASSERT_EQ(m_account_cumulative_login.size(), 2u);
  EXPECT_EQ(m_account_cumulative_login[0]->confirm_flag, 1);

  Get("CheckUpdateRewardHandler", R"({"update_reward_data":[{}],"update_reward_preorder_record":false})",
      [](auto done) { AppNetworkSystem::CheckUpdateReward(done); });
  Get("UpdateRewardPreorderHandler", R"({"update_reward_preorder_record":true})",
      [](auto done) { AppNetworkSystem::PreorderUpdateReward(done); });
  Get("UpdateRewardReceiveHandler", R"({"update_reward_receive_record":true})",
      [](auto done) { AppNetworkSystem::ReceiveUpdateReward(done); });
  EXPECT_EQ(m_update_reward_data.size(), 1u);
  EXPECT_TRUE(m_update_reward_preorder_record && m_update_reward_receive_record);

  Get("GetAccountTreasureBowlRecordsHandler", R"({"draw_times":2,"max_draw_times":0,"add_gold":90})",
      [](auto done) { AppNetworkSystem::GetAccountTreasureBowlRecords(done); });
  EXPECT_EQ(m_treasure_bowl_draw_times, 2);
  EXPECT_EQ(m_treasure_bowl_add_gold, 90);
}

TEST_F(Answers, MoveThePlayerOnTheIsland) {
  using namespace RichDataSystem;
  Get("GetRichDataHandler",
      R"({"m_rich_grid_data":[{"grid_type":3,"icon":"find"}],"m_rich_event_data":[{"event_order":6}],
      "m_rich_mission_data":[{"mission_group":1,"mission_order":2,"_condition":5}],
      "m_rich_mission_reward":[{"reward_id":1,"package_id":800}]})",
      [](auto done) { AppNetworkSystem::GetRichData(done); });
  // Grid 7 of map 1 finds its data through grid_type 3. The grid on map 3 has type 9, which has no
  // row, so asking for it gives nothing.
  Get("GetRichRecordsHandler", R"({"account_rich_records":{"main_map_sn":1,"current_grid_order":7},"sub_map_type":2,
      "rich_main_map":[{"map_sn":1,"grid_order":7,"grid_type":3}],"rich_sub_map":[{"map_sn":3,"grid_order":0,"grid_type":9}]})",
      [](auto done) { AppNetworkSystem::GetRichRecords(done); });
  EXPECT_EQ(GetRichGridDataByMap(1, 7)->icon, "find");
  EXPECT_FALSE(GetRichGridDataByMap(3, 0));
  EXPECT_EQ(GetRichRewardForPackageID(1), 800);
  EXPECT_EQ(GetRichRewardForPackageID(2), 0);

  // The log line brings the progress of mission group 1 to 5, which meets the _condition of 5 in
  // order 2. Order 3 has no row and so is not achieved.
  Get("RichRollDiceHandler",
      R"({"dice_point":4,"m_account_rich_records":{"current_grid_order":11},"logs":["+rich-mission-v,1,5"]})",
      [](auto done) { AppNetworkSystem::RichRollDice(done); });
  EXPECT_EQ(m_QueueDiceIndex, 4);
  EXPECT_EQ(m_account_rich_records->current_grid_order, 11);
  EXPECT_TRUE(CheckRichMissionAchieve(1, 2));
  EXPECT_FALSE(CheckRichMissionAchieve(1, 3));
  int grid = 12;
  // Four questions bring the same kind of record. The number goes up with each, from 12 to 15, so
  // an answer that left the old position in place would be noticed.
  for (const auto& [operation, ask] : std::initializer_list<std::pair<const char*, void (*)(_OnResponseCallback)>>{
           {"RichLuckyDiceHandler", [](auto done) { AppNetworkSystem::RichLuckyDice(1, 0, done); }},
           {"RichSelectRoadHandler", [](auto done) { AppNetworkSystem::RichSelectRoad(1, 8, done); }},
           {"RichEnterTransportHandler", [](auto done) { AppNetworkSystem::RichEnterTransport(1, done); }},
           {"RichFinishLapHandler", [](auto done) { AppNetworkSystem::RichFinishLap(done); }}}) {
    Get(operation, Join("", R"({"m_account_rich_records":{"current_grid_order":)", grid, "}}"), ask);
    EXPECT_EQ(m_account_rich_records->current_grid_order, grid++) << operation;
  }
}

}  // namespace
