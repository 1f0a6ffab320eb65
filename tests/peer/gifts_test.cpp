// Gifts, missions and lessons: each once, and only when it is due.
#include "game/net/operations/gifts.h"

#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/net/operations/activities.h"
#include "game/net/operations/equipment.h"
#include "game/net/operations/heroes.h"
#include "game/net/operations/missions.h"
#include "game/net/operations/tutorial.h"
#include "game/net/operations/vip.h"
#include "peer/rules/missions.h"
#include "tests/peer/Played.h"

namespace {

// Each test claims a reward, claims it again, and tries one that is not yet due, moving the
// server's clock or counters in between. Small lambdas build the requests, so that the same claim
// can be repeated unchanged and only the state of the account decides the answer. In most cases
// -117 means that the condition is not met and -114 that the reward has been taken. What was
// claimed stays claimed for the rest of a test, so the order of the steps matters.
TEST_F(Played, GetsGiftsForComingBack) {
  // Returns a function that fills in the request. The values are captured by copy, because the
  // inner lambda outlives this call.
  const auto claim = [](int day, int expired) {
    return [=](auto& r) { r.reward_id = 1, r.day = day, r.expired = expired; };
  };
  EXPECT_EQ(Ask<ConfirmCumulativeLoginRewardHandler>(claim(1, 0)), 1);
  Refuses<ConfirmCumulativeLoginRewardHandler>(-114, claim(1, 0));
  Refuses<ConfirmCumulativeLoginRewardHandler>(-117, claim(2, 0));
  // The calendar says the second, but at four in the morning the new day has not begun for the
  // server.
  Visit([](auto& account) { account.SetClock("2024-01-02 04:00:00"); });
  Refuses<ConfirmCumulativeLoginRewardHandler>(-117, claim(2, 0));  // it is still the first day
  // This leads to 04:00 on the 5th, which still counts as the 4th. He was there on the 1st and is
  // there now, so this is his second day of attendance, and the 2nd and 3rd are the two he missed.
  Visit([](auto& account) { account.Pass(3 * 86400); });            // two days are missed
  // No row in the store means none held, so it counts as 0.
  const auto buns = [] {
    const auto row = GameDataSystem::GetStoreItem("321");
    return row ? row->numbers : 0;
  };
  const int before = buns();
  EXPECT_EQ(Ask<ConfirmCumulativeLoginRewardHandler>(claim(2, 0)), 2);
  EXPECT_EQ(buns(), before + 2) << "regulars get twice as many on this day";
  Does<ConfirmCumulativeLoginRewardHandler>(claim(3, 1));
  Does<ConfirmCumulativeLoginRewardHandler>(claim(4, 1));
  // The two missed days have been made up as days 3 and 4, so there is no third one to claim.
  Refuses<ConfirmCumulativeLoginRewardHandler>(-113, claim(5, 1));

  const auto sit = [](auto& r) { r.type = r.order = 1; };
  EXPECT_EQ(Ask("GetOnlineRewardDataHandler"), 1);
  // The claim needs time to pass after the request for the data above; the 120 seconds below are
  // enough.
  Refuses<ConfirmOnlineRewardHandler>(-117, sit);
  Visit([](auto& account) { account.Pass(120); });
  Does<ConfirmOnlineRewardHandler>(sit);
  Refuses<ConfirmOnlineRewardHandler>(-114, sit);

  Does<ConfirmAccountDailyGiftHandler>([](auto& r) { r.gift_id = 1; });
  // The answer is the number of the gift. A code used twice gives -120, and an unknown one -119.
  EXPECT_EQ(Ask<ConfirmActiveCodeHandler>([](auto& r) { r.active_code = "FIVEFOLD"; }), 1001);
  Refuses<ConfirmActiveCodeHandler>(-120, [](auto& r) { r.active_code = "FIVEFOLD"; });
  Refuses<ConfirmActiveCodeHandler>(-119, [](auto& r) { r.active_code = "SIXFOLD"; });

  // Day 1 was claimed in January and must be open again; nine o'clock is late enough for the new
  // day to have begun.
  Visit([](auto& account) { account.SetClock("2024-02-01 09:00:00"); });
  EXPECT_EQ(Ask<ConfirmCumulativeLoginRewardHandler>(claim(1, 0)), 1) << "each month has a board of its own";
}

TEST_F(Played, TakesPartInActivities) {
  Give({341, 342}, 10);
  // Builds a claim for one step of an activity. The schedule is kept as a pointer, which is enough
  // because string literals are passed.
  const auto claim = [](const char* schedule, int type, int order, int buys) {
    return [=](auto& r) { r.schedule_sn = schedule, r.type_id = type, r.c_order = order, r.is_buy = buys; };
  };
  Ask("CheckAccountActivityScheduleHandler");
  Does<ConfirmActivityRewardHandler>(claim("103", ACTIVITY_ID::LIMITED_TEAM_LEVEL, 4, 0));
  // For activities a second claim gives -8598, not the -114 of the other rewards.
  Refuses<ConfirmActivityRewardHandler>(-8598, claim("103", ACTIVITY_ID::LIMITED_TEAM_LEVEL, 4, 0));
  Refuses<ConfirmActivityRewardHandler>(-8598, claim("101", ACTIVITY_ID::LOGIN_MISSION_PERMANENT, 2, 0));
  // Sets his might a little too low for the step. The one lesson below raises it, so the same
  // claim then passes without the counter being set again.
  Visit([](auto& account) { peer::SetCounter(account, peer::kMight, 2'999); });
  Refuses<ConfirmActivityRewardHandler>(-117, claim("102", ACTIVITY_ID::LIMITED_FIGHT_POINTS, 1, 0));
  Does<StrengthenSpellHandler>([](auto& r) { r.char_sn = "10003000004", r.spell_pos = 1; });
  Does<ConfirmActivityRewardHandler>(claim("102", ACTIVITY_ID::LIMITED_FIGHT_POINTS, 1, 0));
  const int gold = GameDataSystem::game_gold();
  Does<ConfirmActivityRewardHandler>(claim("105", ACTIVITY_ID::BARGAIN_PACKAGE, 1, 0));
  EXPECT_EQ(GameDataSystem::game_gold(), gold - 60);
  Refuses<ConfirmActivityRewardHandler>(-118, claim("104", ACTIVITY_ID::BARGAIN_PACKAGE, 4, 1));  // is for sale nowhere
  // Refused at first, although the 60 spent above are already gone; after 1000 more are paid the
  // same claim passes.
  const auto thousand = claim("104", ACTIVITY_ID::ADD_SPEND_GOLD, 3, 0);
  Refuses<ConfirmActivityRewardHandler>(-117, thousand);
  Visit([](auto& account) { account.Pay("game_gold", 1000); });
  Does<ConfirmActivityRewardHandler>(thousand);
  Does<DrawTreasureBowlHandler>([](auto&) {});
  Does<ActivityPiecesFusionHandler>([](auto& r) { r.schedule_sn = "109", r.fusion_type = 1; });
}

TEST_F(Played, FulfilsMissions) {
  const auto mission = [](auto& r) { r.mission_type = 8, r.mission_order = 1; };
  // Who asks the same again within a second gets the last answer; after another question there is a new one.
  const auto ask_another = [&] {
    // Asks for a mission he has not fulfilled, so the question changes nothing on his account.
    Refuses<GetDailyMissionRewardHandler>(-117, [](auto& r) { r.mission_type = 4, r.mission_order = 1; });
  };
  Refuses<GetDailyMissionRewardHandler>(-117, mission);
  ask_another();
  Give({1111}, 1);
  Does<StrengthenEquipHandler>(
      [&](auto& r) { r.main_equip_sn = Find(1111), r.sub_type = 21, r.target_level = 1, r.keyToStrengthen = 0; });
  Does<GetDailyMissionRewardHandler>(mission);
  // Without this the next claim would get the success above as its answer once more, and the
  // refusal would never be seen.
  ask_another();
  Refuses<GetDailyMissionRewardHandler>(-114, mission);

  // The request states a value of 0 and step 3 is still granted, so the progress does not come
  // from what the client says.
  const auto goal = [](int order, int need) {
    return [=](auto& r) {
      r.achieve_group = 15, r.achieve_order = order, r.achieve_condition = need, r.achieve_value = 0;
    };
  };
  Does<ConfirmGetRewardFromAchievement_Handler>(goal(3, 60));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-114, goal(3, 60));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-117, goal(4, 100));
  // Chapters, heroes, friends, guests of a rank, stars: he has five chapters and fourteen heroes.
  const auto looked_up = [](int group, int order, int need) {
    return [=](auto& r) { r.achieve_group = group, r.achieve_order = order, r.achieve_condition = need; };
  };
  // Each pair lies on both sides of what he has: with five chapters step 5 passes and step 6 does
  // not, and with fourteen heroes 12 are enough and 16 are not.
  Does<ConfirmGetRewardFromAchievement_Handler>(looked_up(2, 5, 1));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-117, looked_up(2, 6, 1));
  Does<ConfirmGetRewardFromAchievement_Handler>(looked_up(8, 4, 12));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-117, looked_up(8, 5, 16));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-117, looked_up(9, 4, 20));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-117, looked_up(10, 5, 5));
  Refuses<ConfirmGetRewardFromAchievement_Handler>(-117, looked_up(16, 4, 7));
  Does<ConfirmNewbieMissionRewardHandler>(
      [](auto& r) { r.mission_group = 3, r.mission_order = 1, r.mission_condition = 5; });
}

TEST_F(Newcomer, TakesLessons) {
  const auto pass = [](int id) { return [id](auto& r) { r.tutorial_id = id, r.tutorial_flag = 0; }; };
  Does<UpdateAccountTutorialHandler>(pass(6));
  EXPECT_TRUE(GameDataSystem::GetCharByCid("Char_QVMB0003"));
  const auto before = Held();
  // A lesson taken twice is answered with 1 and not refused, so only the unchanged holdings show
  // that the gift is not given again.
  EXPECT_EQ(Ask<UpdateAccountTutorialHandler>(pass(6)), 1);
  EXPECT_EQ(Held(), before);
  Does<UpdateAccountTutorialHandler>(pass(12));
  Does<UpdateAccountTutorialHandler>(pass(22));
  const auto gift = GameDataSystem::GetCacheRewardInfoList()->at(0);
  // The merged list is read just below, so the merging has to be done first.
  gift->MergeData();
  EXPECT_EQ(gift->m_merged_reward_items.size(), 1u) << "its last step shows them";
  Does<UpdateAccountTutorialHandler>(pass(23));
}

}  // namespace
