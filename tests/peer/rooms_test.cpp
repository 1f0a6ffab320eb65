// Stages that players fight together, and encounters beside the road.
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/net/operations/adventures.h"
#include "game/net/operations/event_stages.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/friends.h"
#include "game/net/operations/team_stages.h"
#include "game/net/operations/travel.h"
#include "tests/peer/Played.h"

using namespace GameDataSystem;

namespace {

// A fight in a room has a fixed course: make the room, start, end, take the rewards, close. Each
// step needs what the one before it left behind, and the refusals show what happens out of turn.
TEST_F(Played, FightsWithOthersFromARoom) {
  Gain({{"game_gold", 500}});
  EXPECT_EQ(Ask<TS_GetRoomListHandler>([](auto& r) { r.type = 1; }), 1);
  EXPECT_EQ(m_team_stage_room_list_data.at(1).size(), 4u);
  EXPECT_EQ(Ask<TS_CreateRoomHandler>([](auto& r) { r.type = 1, r.cid = "Char_QVMB0004"; }), 1);
  // The server chooses the number of the room, so it is read from the data kept under type 1, the
  // type asked for when the room was made.
  const auto room = m_team_stage_room_data.at(1)->room_id;
  Refuses<TS_JoinRoomHandler>(-114, [](auto& r) { r.room_id = "101"; });
  EXPECT_EQ(Ask<TS_GetRoomMemberDataHandler>([&](auto& r) { r.room_id = room; }), 1);
  // ASSERT and not EXPECT, since the lines below read by index and would reach past the end of a
  // shorter list.
  ASSERT_EQ(m_team_stage_now_room_members_data.size(), 5u);
  EXPECT_EQ(m_team_stage_now_room_members_data[0]->player_hero_sn, "10003000001");
  EXPECT_TRUE(GetChar(m_team_stage_now_room_members_data[2]->player_hero_sn));
  EXPECT_EQ(m_team_stage_now_room_members_data[3]->player_guid, "0");

  // The very request that is granted after the win. Before a fight it gets -117.
  Refuses<TS_GetExRewardHandler>(-117, [&](auto& r) { r.room_id = room; });
  EXPECT_EQ(Ask<PlayTeamStageStartHandler>([&](auto& r) { r.room_id = room; }), 1);
  // The key of the fight is written by the start, so the end can only follow it.
  Does<PlayTeamStageEndHandler>(
      [&](auto& r) { r.room_id = room, r.stage_key = PlayTeamStageStartHandler::m_stage_key, r.win = 1; });
  // The members are asked for again, as the list from before the fight cannot know who has won.
  EXPECT_EQ(Ask<TS_GetRoomMemberDataHandler>([&](auto& r) { r.room_id = room; }), 1);
  EXPECT_EQ(m_team_stage_now_room_members_data[0]->player_complete_flag, 1) << "the others have won, too";
  ASSERT_EQ(m_team_stage_now_fight_reward_data_list.size(), 2u);
  EXPECT_EQ(m_team_stage_now_fight_reward_data_list[1]->reward_time, 2);
  // Takes the reward of time 2, the one that the list has just offered as its second. Asking once
  // more gets -114, so each is paid once.
  Does<TS_GetMoreRewardHandler>([](auto& r) { r.type = 1, r.reward_time = 2; });
  Refuses<TS_GetMoreRewardHandler>(-114, [](auto& r) { r.type = 1, r.reward_time = 2; });
  Does<TS_GetExRewardHandler>([&](auto& r) { r.room_id = room; });
  Does<TS_GetMoreExRewardHandler>([&](auto& r) { r.room_id = room, r.reward_time = 3; });
  EXPECT_EQ(Ask<TS_CloseRoomHandler>([&](auto& r) { r.room_id = room; }), 1);
  EXPECT_FALSE(m_team_stage_room_data.contains(1));
}

TEST_F(Played, MeetsStrangers) {
  Ask("GetAccountAdventureDataHandler");
  // The inner function copies what it needs, because it is run after accept has returned.
  const auto accept = [](const char* sn, int doubled) {
    return [=](auto& r) { r.record_sn = sn, r.confirm = 1, r.double_reward = doubled; };
  };
  Does<ConfirmAdventureRecordHandler>(accept("1", 0));
  // Record 2 is refused with -117 at first. Half an hour later, 1800 seconds, the same request
  // goes through.
  Refuses<ConfirmAdventureRecordHandler>(-117, accept("2", 2));
  Visit([](auto& account) { account.Pass(1800); });
  Does<ConfirmAdventureRecordHandler>(accept("2", 2));
  Does<ConfirmAdventureRecordHandler>(accept("3", 1));
  // Record 1 was settled above and cannot be confirmed again.
  Refuses<ConfirmAdventureRecordHandler>(-6492, accept("1", 0));
  const auto fight = [](auto& r) { r.record_sn = "4", r.confirm = 1; };
  const auto end = [](int win) {
    // The key is no captured value: it is read when the request is filled, and so belongs to the
    // latest start.
    return [=](auto& r) { r.stage_key = PlayAdvStageStartHandler::m_stage_key, r.win = win; };
  };
  EXPECT_EQ(Ask<PlayAdvStageStartHandler>(fight), 1);
  EXPECT_EQ(Ask<PlayAdvStageEndHandler>(end(0)), 1);
  EXPECT_EQ(Ask<PlayAdvStageStartHandler>(fight), 1) << "who has lost may try again";
  server.Visit([](auto& account) { account.Pass(30 * 86400); });  // who has begun in time is paid
  // Counted after the thirty days have passed, so that only the end of the fight lies between the
  // two amounts.
  const int money = game_money();
  EXPECT_EQ(Ask<PlayAdvStageEndHandler>(end(1)), 1);
  EXPECT_GT(game_money(), money) << "like any other fight";
  LogIn();
  Ask("GetAccountAdventureDataHandler");
  EXPECT_TRUE(m_account_adventure_records_dict.empty()) << "the guest at the inn has left";
}

TEST_F(Played, KnowsWhichFriendsAreAway) {
  EXPECT_EQ(Ask<AskAddFriendHandler>([](auto& r) { r.friend_guid = "200001"; }), 1);
  Ask("CheckSystemMailScheduleHandler");  // he says yes
  Ask("GetAccountXiaTravelMissionHandler");
  // The first of the five has a number that begins with the guid of the friend, 200001, and the
  // other four are numbered from 10003. That is why this friend is expected to be away afterwards.
  EXPECT_EQ(Ask<XiaTravelStartMissionHandler>([](auto& r) {
              r.mission_order = m_account_xiatravel_mission[0]->mission_order;
              r.sn1 = "20000101";
              r.sn2 = "10003000009", r.sn3 = "10003000010", r.sn4 = "10003000011", r.sn5 = "10003000012";
            }),
            1);
  // Asked for only after the journey has begun, or mission_state would be that of before.
  Ask("GetAccountFriendsDataHandler");
  ASSERT_EQ(m_my_friends.size(), 1u);
  EXPECT_EQ(m_my_friends[0]->mission_state, 1);
}

// With team_hp held at 5000 only the time tells the fights apart, and each second costs 100
// points: 60 seconds give 24500, 100 give 20500 and 200 give 10500.
TEST_F(Played, SitsOnADoorstepForTheBestFight) {
  const auto fight = [&](int seconds, int doorstep = 1) {
    const auto at = [=](auto& r) { r.chapter_id = 500, r.stage_id = doorstep; };
    EXPECT_EQ(Ask<PlayChapterLordStartHandler>([&](auto& r) { at(r), r.friend_guid = r.friend_main_char_sn = "0"; }),
              1);
    EXPECT_EQ(Ask<PlayChapterLordEndHandler>([&](auto& r) {
                at(r), r.stage_key = PlayChapterLordStartHandler::m_stage_key;
                r.win = 1, r.game_timer = seconds, r.team_hp = 5000;
              }),
              1);
    const auto& result = *GetChapterLordScoreData();
    // The casts give all three numbers one type, without which the vector could not deduce its
    // own.
    return std::vector{static_cast<int>(result.score), static_cast<int>(result.score_gap), result.rankup_order};
  };
  // The extra parentheses keep the commas between the braces from splitting the arguments of the
  // macro.
  EXPECT_EQ(fight(200), (std::vector{10500, 3501, 0}));
  EXPECT_EQ(fight(60), (std::vector{24500, 0, 2}));
  EXPECT_EQ(fight(100), (std::vector{20500, 0, 0})) << "the better one counts";
  EXPECT_EQ(Ask("GetChapterLordsDataHandler"), 1);
  // The key is chapter and stage. The last fight brought 20500, yet the 24500 of the one before it
  // stands.
  EXPECT_EQ(GetChapterLordDataByKey("500-1")[1]->score, 24500);

  EXPECT_EQ(fight(1, 2)[2], 1);
  Visit([](auto& account) { account.Pass(86400); });
  EXPECT_EQ(Ask("GetAccountMailListHandler"), 1);
  const auto pays = [](const auto& letter) { return letter->mail_tag == MAIL_TYPE::REWARD_LORD; };
  // He has fought at stages 1 and 2, but a day later there is a single letter with this tag.
  EXPECT_EQ(std::ranges::count_if(m_account_mails_arr, pays), 1) << "for both doors";
}

}  // namespace
