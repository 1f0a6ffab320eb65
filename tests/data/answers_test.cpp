// What the login and the screens ask for, from the stand-in server into the store.
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/RichDataSystem.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

TEST_F(Network, FillsTheStoreWithActivitiesShopsAndTravels) {
  Initial();
  OpenSession();
  server.Answer("GetAccountDataHandler", R"({"vip_package_records_rows":[{"vip_level":3,"package_id":7}],
      "account_team_lv_reward_records":[{"team_level":5}], "account_team_lv_package_records":[{"team_level":5,"_i":2}],
      "account_xiatravel_change_mission_rows":[{"_group":1,"_count":4}]})");
  server.Answer("CheckAccountActivityScheduleHandler", R"({"create_check_time":"now",
      "account_activity_records_rows":[{"schedule_sn":"1203","c_order":2}]})");
  server.Answer("GetAccountAdventureDataHandler", R"({"record_rows":[{"sn":"900"}]})");
  // 900 is known from the call before, so just 901 counts as won after this stage.
  server.Answer("PlayEventStageQuicklyHandler", R"({"account_adventure_record_rows":[{"sn":"900"},{"sn":"901"}]})");
  server.Answer("GetMarketShopRecordsHandler", R"({"market_shop_records":[{"shop_id":7,"shop_counter":2}]})");
  // The answer says nothing of the package, so the record of package 3 comes from the client
  // itself. With package 2 from the account data that makes two for level 5.
  server.Answer("BuyTeamLevelPackageHandler", "{}");
  // The check brings only create_check_time, and this value has to outlast it.
  own::m_activity_record_check_time = "before";
  AppNetworkSystem::GetAccountData();
  AppNetworkSystem::GetActivityScheduleTable(0);
  AppNetworkSystem::CheckAccountActivitySchedule();
  AppNetworkSystem::GetAccountAdventureData();
  AppNetworkSystem::PlayEventStageQuickly(201, 1, 1, 1);
  AppNetworkSystem::GetEventLotteryData();
  AppNetworkSystem::GetTreasureBowlDataHandler();
  AppNetworkSystem::GetOnlineRewardData();
  AppNetworkSystem::GetXiaTravelMissionData();
  AppNetworkSystem::GetMarketShopData();
  AppNetworkSystem::GetMarketRecords();
  AppNetworkSystem::GetAccountMultipleShop(1);
  AppNetworkSystem::BuyTeamLevelPackage(5, 3);
  Finish();
  EXPECT_TRUE(boxes.empty());

  EXPECT_TRUE(m_account_vip_package_records_dict.contains(3));
  EXPECT_TRUE(m_team_lv_reward_records_dict.contains(5));
  EXPECT_EQ(m_team_lv_package_records_dict.at(5).size(), 2u);
  EXPECT_EQ(m_account_xiatravel_change_mission_dict.at(1), 4);
  EXPECT_FALSE(m_activity_schedule_dict.empty());
  EXPECT_FALSE(m_activity_condition_dict.empty());
  EXPECT_FALSE(m_activity_reward_data_dict.empty());
  EXPECT_EQ(m_activity_create_check_time, "now");
  EXPECT_EQ(m_activity_record_check_time, "before");
  EXPECT_EQ(GetActivityAccountRecords("1203").size(), 1u);
  EXPECT_EQ(m_last_adv_record_sn, 901);
  EXPECT_EQ(m_after_stage_adv_records.size(), 1u);
  EXPECT_FALSE(m_event_lottery_show_characters.empty());
  EXPECT_GT(m_treasure_bowl_max_draw_times, 0);
  EXPECT_FALSE(m_online_reward_schedule_dict.empty());
  EXPECT_FALSE(m_xiatravel_mission_data.empty());
  EXPECT_FALSE(GetMarketShopItemList().empty());
  EXPECT_FALSE(m_package_reward_dict.empty());
  // The answer names no item of the shop, so its count of 2 is found under item 0.
  EXPECT_EQ(GetAccountShopCount(7, 0), 2);
  EXPECT_FALSE(m_secret_market_shop_data.empty());
}

TEST_F(Network, KeepsWhatTheLastRewardsBroughtIn) {
  Initial();
  OpenSession();
  server.Answer("OpenChestHandler", R"({"logs":["ar+,2,5"]})");
  // Besides its logs this answer carries a whole row of a hero, which has to reach the warehouse
  // as well.
  server.Answer("ConfirmGetRewardFromMailHandler", R"({"err_code":1, "logs":["ar+,2,7"],
      "account_warehouse_char_rows":[{"sn":"31","cid":"1001"}]})");
  // An empty answer, so that asking for the amounts anew can't replace those from the logs.
  server.Answer("GetAccountResourceHandler", "{}");
  AppNetworkSystem::OpenChest(1, 1);
  AppNetworkSystem::ConfirmGetRewardFromMail("0");
  Finish();
  // The amounts add up over both answers, 5 + 7 = 12, but the rewards to show are those of the
  // second alone.
  EXPECT_EQ(GetAccountResource(2), 12);
  EXPECT_TRUE(GetMyChar("31"));
  ASSERT_EQ(GetCacheRewardInfoList().size(), 1u);
  EXPECT_EQ(GetCacheRewardInfoList()[0]->GetAccountResource(2), 7);
}

TEST_F(Network, ReplaysNoLinesOfTutorials) {
  Initial();
  OpenSession();
  // Unlike the logs of a chest, these must not be replayed: the amount stays 0, and the caller is
  // told all the same.
  server.Answer("AccountTutorialStartHandler", R"({"logs":["ar+,2,5"]})");
  AppNetworkSystem::AccountTutorialStart(1, caller.Call());
  Finish();
  EXPECT_EQ(caller.told.size(), 1u);
  EXPECT_EQ(GetAccountResource(2), 0);
}

TEST_F(Network, HearsWhatOthersSay) {
  Initial();
  OpenSession();
  // The messages are packed twice: the field is a text that holds a JSON array, and each element
  // is again a text that holds a JSON object. That is why the innermost quotes carry three
  // backslashes.
  server.Answer("ChatroomGetMessageHandler", R"-({"latest_msg_sn":9,"pastest_msg_sn":4,"latest_sys_sn":2,
      "messages_json":"[\"{\\\"guid\\\":\\\"7\\\",\\\"message\\\":\\\"hi\\\"}\"]"})-");
  AppNetworkSystem::GetChatroomMsg(1, 0, 0, 1, caller.Call());
  server.Answer("GetLeaderInfoHandler", R"({"my_data":{"guid":"1"},"all_data":[{"guid":"7","username":"Ann"}]})");
  AppNetworkSystem::GetLeaderInfoData(std::vector<std::string>{"7"}, caller.Call());
  Finish();
  EXPECT_EQ(caller.told.size(), 2u);
  ASSERT_EQ(m_chatroom_data.size(), 1u);
  // A message names its sender by guid, and the leader data is keyed by the same guid, so the name
  // is found through it.
  EXPECT_EQ(m_leader_info_dict.at(m_chatroom_data[0]->guid)->username, "Ann");
  EXPECT_EQ(m_my_leader_info->guid, "1");
  EXPECT_EQ(GameGlobalVariables::latest_msg_sn, 9);

  // An empty text means that there is no news: the caller isn't told, so his count stays at the 2
  // from before, and the last message number stays 9.
  server.Answer("ChatroomGetMessageHandler", R"({"messages_json":""})");
  AppNetworkSystem::GetChatroomMsg(1, 9, 2, 1, caller.Call());
  Finish();
  EXPECT_EQ(caller.told.size(), 2u);
  EXPECT_EQ(GameGlobalVariables::latest_msg_sn, 9);

  // Unlike the empty text, an empty array counts as an answer: the list is there, without
  // elements, and the message from before is gone. The logs of this answer are replayed.
  server.Answer("ChatroomAddMessageHandler", R"({"latest_msg_sn":10,"messages_json":"[]","logs":["ar=,2,7"]})");
  AppNetworkSystem::AddChatroomMsg(1, 9, "hello", "", caller.Call());
  Finish();
  EXPECT_TRUE(m_chatroom_data && m_chatroom_data.empty());
  EXPECT_EQ(GetAccountResource(2), 7);
}

// Starts the network with the server's "full" data, an account that has already made progress.
class Veteran : public Network {
 protected:
  Veteran() : Network("full") {}
};

TEST_F(Veteran, FindsAllProgressAgain) {
  Initial();
  OpenSession();
  AppNetworkSystem::GetAchievementData();
  AppNetworkSystem::GetAccountData();
  AppNetworkSystem::GetDailyMissionData();
  AppNetworkSystem::GetDailyMissionRecord();
  Finish();
  EXPECT_TRUE(boxes.empty());
  // The 5000 reached are well over the 50 asked for, so the condition is met, though the reward
  // hasn't been claimed. The row is kept for the second half of the test.
  const auto goal = GetAchievementData(12, 2, 50, 0);
  EXPECT_EQ(goal->m_current_achieve_value, 5000);
  EXPECT_TRUE(goal->m_condition_flag);
  EXPECT_FALSE(goal->m_already_got_rewards);
  EXPECT_FALSE(m_daily_mission_data_dict.empty());
  EXPECT_FALSE(m_daily_mission_record_list.empty());
  EXPECT_FALSE(CheckAccountInMonthly());

  // The same account again, now with claims: the goal from above, a monthly card that is valid far
  // into the future, and a rich mission that is listed twice.
  server.Answer("GetAccountDataHandler", R"({
      "achievement_records":[{"achieve_group":12,"achieve_order":2,"achieve_condition":50}],
      "account_monthly_card_data":{"valid_date":"2099-1-31 0:0:0","any":1},
      "account_newbie_mission_records":[{"mission_group":2,"mission_order":1,"mission_condition":5}],
      "account_rich_mission_records":[{"mission_group":3,"mission_order":2},{"mission_group":3,"mission_order":2}],
      "account_rich_mission_value":[{"mission_group":3,"_value":8}],
      "account_rich_mission_reward_logs":[{"reward_id":4}]})");
  AppNetworkSystem::GetAccountData();
  // The records come before the missions they belong to, and have to mark them once these are
  // loaded.
  AppNetworkSystem::GetNewbieMissionData();
  Finish();
  // This row was fetched before the second answer, so the claim is seen here only if the row is
  // changed in place and not replaced. Once claimed, the goal is no longer to be shown.
  EXPECT_TRUE(goal->m_already_got_rewards);
  EXPECT_FALSE(goal->m_show_flag);
  EXPECT_TRUE(CheckAccountInMonthly());
  EXPECT_TRUE(m_account_newbie_mission_list.at("2-1-5")->m_already_got_rewards);
  // The key is group and order, so the record that came twice is kept once.
  EXPECT_EQ(*RichDataSystem::m_account_rich_mission_records_list, std::vector<std::string>{"3-2"});
  EXPECT_EQ(RichDataSystem::m_account_rich_mission_value_dict[3], 8);
  EXPECT_EQ(*RichDataSystem::m_rich_mission_reward_logs_list, std::vector{4});
}

TEST_F(Veteran, TakesTheRewardsOfMissionsOnce) {
  Initial();
  OpenSession();
  AppNetworkSystem::GetAchievementData();
  AppNetworkSystem::GetAccountData();
  AppNetworkSystem::GetNewbieMissionData();
  Finish();
  server.Answer("ConfirmGetRewardFromAchievement_Handler", R"({"logs":["ar=,2,7"]})");
  // The 9 tells whether the amounts were asked for anew. After the achievement the 7 from its logs
  // still stands; after the newbie mission it is 9.
  server.Answer("GetAccountResourceHandler",
                R"({"account_warehouse_resources":[{"resource_id":2,"resource_value":9}]})");
  AppNetworkSystem::ConfirmGetRewardFromAchieve(12, 2, 50, 0);
  Finish();
  EXPECT_EQ(GetAccountResource(2), 7);
  EXPECT_TRUE(GetAchievementData(12, 2, 50, 0)->m_already_got_rewards);
  // The next goal of the same group must not be marked along with the one claimed.
  EXPECT_FALSE(GetAchievementData(12, 3, 100, 0)->m_already_got_rewards);

  AppNetworkSystem::ConfirmNewbieMissionReward(2, 1, 5);
  Finish();
  EXPECT_EQ(GetAccountResource(2), 9);
  EXPECT_TRUE(m_account_newbie_mission_list.at("2-1-5")->m_already_got_rewards);
  // A claimed mission also loses its condition flag, so it no longer counts as waiting to be
  // claimed.
  EXPECT_FALSE(m_account_newbie_mission_list.at("2-1-5")->m_condition_flag);
}

TEST_F(Veteran, KnowsFriendsForceAndGrownHeroesAgain) {
  Initial();
  OpenSession();
  server.Answer("GetAccountFriendsDataHandler", R"({"m_friends":[{"friend_guid":"7"}]})");
  server.Answer("GetAccountHatredsDataHandler", R"({"m_hatreds":[{"hatred_guid":"8"}]})");
  AppNetworkSystem::GetAccountFriendsData();
  AppNetworkSystem::GetAccountHatredsData();
  AppNetworkSystem::GetAccountForceData();
  AppNetworkSystem::MW_GetAccountValues();
  AppNetworkSystem::EVO_GetAccountEvoData();
  AppNetworkSystem::GetEscortTips();
  AppNetworkSystem::PVPC_BuildStageDef();
  Finish();
  EXPECT_TRUE(boxes.empty());
  EXPECT_TRUE(m_my_friends_dict.contains("7"));
  EXPECT_TRUE(m_my_hatreds_dict.contains("8"));
  EXPECT_EQ(m_account_force->force_id, 1);
  EXPECT_FALSE(m_warehouse_char_evo.empty());
  EXPECT_FALSE(m_escort_tips.empty());
  EXPECT_TRUE(GetPVPC_StageDataById(1));

  // The answer names no force, so the one from before has to go. It gives way to an empty one with
  // force_id 0, not to null, since the row is read right after.
  server.Answer("GetAccountForceDataHandler", R"({"err_code":0})");
  AppNetworkSystem::GetAccountForceData();
  Finish();
  EXPECT_EQ(m_account_force->force_id, 0);  // the player has left it
}

TEST_F(Veteran, LeavesNothingForTheNextPlayer) {
  Initial();
  OpenSession();
  // Logs in under the given guid. ClearAll runs before the server has answered, so at that point
  // it isn't known whether the same player comes back.
  const auto log_in = [&](const std::string& guid) {
    ClearAll();  // as the login scene does
    // The raw text ends with the opening quote of the guid, and the text after it adds the closing
    // one.
    server.Answer("HelloWorldHandler", R"({"err_code":0,"server_code":"1","account_guid":")" + guid + "\"}");
    AppNetworkSystem::LoginByDeviceID({});
    Finish();
  };
  log_in("1");
  server.Answer("GetAccountDataHandler", R"({"account_tutorial_logs":[{"tutorial_id":5,"pass_state":1}],
      "account_warehouse_resources":[{"resource_id":2,"resource_value":9}],
      "account_rich_mission_reward_logs":[{"reward_id":4}]})");
  server.Answer("GetAccountFriendsDataHandler", R"({"m_friends":[{"friend_guid":"7"}]})");
  AppNetworkSystem::GetAccountData();
  AppNetworkSystem::GetAccountFriendsData();
  AppNetworkSystem::GetAccountForceData();
  Finish();
  // One sign each of tutorials, amounts, friends, force and rich missions, so that a table which
  // is forgotten shows up by its place in the list.
  const auto known = [] {
    return std::vector<bool>{TeachingManager::IsTeached(5), game_money() > 0, !m_my_friends.empty(),
                             static_cast<bool>(m_account_force),
                             !RichDataSystem::m_rich_mission_reward_logs_list.empty()};
  };
  // ClearAll has run and the test asks for nothing again, yet all five have to be there: ClearAll
  // alone doesn't drop them.
  log_in("1");  // the same one again
  EXPECT_EQ(known(), std::vector<bool>(5, true));
  // It is the other guid in the login's answer that makes the store let go of the five.
  log_in("2");
  EXPECT_EQ(known(), std::vector<bool>(5, false));
}

}  // namespace
