// What the client promises out of the tables, the server does.
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/growth/MasterUIManager.h"
#include "game/net/operations/draws.h"
#include "game/net/operations/equipment.h"
#include "game/net/operations/evolution.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/heroes.h"
#include "game/net/operations/mail.h"
#include "game/net/operations/refining.h"
#include "game/net/operations/shops.h"
#include "game/net/operations/team_stages.h"
#include "peer/rules/missions.h"
#include "tests/peer/Played.h"

using namespace GameDataSystem;

namespace {

TEST_F(Played, ThingsDrawnLeaveTheGoldenTicketWhereItIs) {
  Gain({{"game_money", 1000000}});
  const int left = GetNextGoldCardCount();
  // Ten things are drawn at once, paid for and outside the tutorial. The countdown must stay as it
  // was, and no hero may be among the rewards.
  Does<MarketDrawItemHandler>([](auto& r) { r.draw_box = 5, r.draw_count = 10, r.free_draw = r.tutorial_mode = 0; });
  EXPECT_EQ(GetNextGoldCardCount(), left);
  EXPECT_TRUE(m_reward_logs_char().empty());
}

TEST_F(Played, FindsNewGoodsAtNoon) {
  // Joins the ids of the goods in their order into one text, so any change on the shelf shows as a
  // different string.
  const auto shelf = [&] {
    Run(4);  // until then the client keeps what it has read
    std::string goods;
    Ask<GetAccountMultipleShopDataHandler>([](auto& r) { r.shop_id = MultipleShopType::recycle_shop; });
    for (const auto& row : m_market_recycle_shop_data) goods += std::to_string(row->shop_item_id) + " ";
    return goods;
  };
  // From 11:50 five minutes lead to 11:55, when the goods must be the same, and ten more to 12:05,
  // when they must be new. This holds both sides of noon.
  Visit([](auto& account) { account.SetClock("2024-01-01 11:50:00"); });
  const auto morning = shelf();
  Visit([](auto& account) { account.Pass(300); });
  EXPECT_EQ(shelf(), morning);
  Visit([](auto& account) { account.Pass(600); });
  EXPECT_NE(shelf(), morning);
  EXPECT_EQ(Ask<BuyAccountMultipleShopHandler>([](auto& r) { r.shop_id = 2, r.shop_item_sn = 1, r.shop_item_id = 1; }),
            -6602);
  boxes.clear();

  const auto noon = shelf();
  // The clock stands still from here on, so only the refresh that was paid for can have changed
  // the goods.
  Gain({{"game_gold", 1000}});
  EXPECT_GE(Ask<AccountShopRefreshItemHandler>([](auto& r) { r.shop_id = MultipleShopType::recycle_shop; }), 0);
  EXPECT_NE(shelf(), noon) << "they are paid for";
}

TEST_F(Played, GetsTheOldHandsLevelWhenItsBarIsFull) {
  const auto& master = m_account_master_level;
  const auto next = Lookup(m_master_level_data_dict, master->lv + 1);
  // Coppers and points are provided first, so that experience is the only thing that can be
  // lacking.
  Gain({{"game_money", next->game_money}, {"master_points", next->master_points}});
  const auto way = [&] { return MasterProgress(*next); };
  // One point short of this the server must refuse, and with the last point it must agree. The bar
  // is worked out by the client, so this ties its full bar to the server's decision.
  const int left = way().needed - way().progress;
  Visit([=](auto& account) { account.GainMasterExp(left - 1); });
  Refuses<ConfirmAccountMasterLevelUpHandler>(-111, [](auto&) {});
  Visit([](auto& account) { account.GainMasterExp(1); });
  EXPECT_EQ(way().part, 1);
  Does<ConfirmAccountMasterLevelUpHandler>([](auto&) {});
}

TEST_F(Played, GetsTheThanksAndCoppersThatCornersAreWorth) {
  Ask("GetMarketShopDataHandler");
  Give({5013}, 3);
  const auto item = GetItemDef(5013);
  int points = 0, money = 0;
  // The client's own sum for three corners is the expected value; the server must add exactly that
  // to what was there before.
  ASSERT_TRUE(TryGetExcCharPieceValues(item->rank, GetCharacterDef(item->string_tag)->talent, 3, points, money));
  const int had_points = GetAccountResource("hero_points"), had_money = GetAccountResource("game_money");
  Does<CharPieceToHeroPointsHandler>(
      [&](auto& r) { r.piece_sns = std::vector{Find(5013)}, r.numbers = std::vector{3}; });
  EXPECT_EQ(GetAccountResource("hero_points"), had_points + points);
  EXPECT_EQ(GetAccountResource("game_money"), had_money + money);
}

// New equipment has the first star; the next one may be paid for before its level allows it.
TEST_F(Played, GetsAStarThatWasPaidForLater) {
  Give({1111, 879}, 20);
  Gain({{"game_money", 1000000}});
  const auto sn = Find(1111);
  const auto weapon = [&] { return GetEquip(sn, ITEM_TYPE::WEAPON); };
  const auto steps = Lookup(m_star_up_data_equip_exp, weapon()->Get_id_tag());
  // New equipment already holds the experience that its star stands for, and does not begin at
  // zero.
  EXPECT_EQ(Lookup(steps->data_dict, weapon()->star)->add_exp, weapon()->star_exp);
  const auto improve = [&](std::vector<std::string> sns, std::vector<int> types, std::vector<int> numbers) {
    // Captures by value: the lists are parameters of the outer function and would be gone by the
    // time the request is filled in.
    return [=](auto& r) {
      r.main_equip_sn = sn, r.sub_type = ITEM_TYPE::WEAPON;
      r.item_sns = sns, r.item_types = types, r.item_numbers = numbers;
    };
  };
  // The twenty pieces are accepted and paid in, but the star stays at 1 because the level is too
  // low.
  Does<StarUpEquipHandler>(improve({Find(879)}, {31}, {20}));
  EXPECT_EQ(weapon()->star, 1);
  // An empty request adds nothing and only asks for the star. It is refused now and, once the
  // level has been raised, the same request succeeds with what was paid before.
  Refuses<StarUpEquipHandler>(-111, improve({}, {}, {}));
  Visit([&](auto& account) { account.SetEquipLevel(account.Equip(sn, 21), 21, 20); });
  Does<StarUpEquipHandler>(improve({}, {}, {}));
  EXPECT_GT(weapon()->star, 1);
}

TEST_F(Master, LiftsTheTraitsWithEachWaking) {
  for (const auto& [level, row] : m_evolution_slot) {
    // The highest level has no next row and is passed over. Between all others the limit must
    // truly rise, or a waking would bring nothing.
    if (const auto next = Lookup(m_evolution_slot, level + 1)) EXPECT_GT(next->slot_max_level, row->slot_max_level);
  }
}

// One star, and the corners of the others for his new self.
TEST_F(Master, OwnsUpWithOneStar) {
  const auto old = GetCharByCid("Char_QVMC0104");
  // A copy, so that the hero can still be found after the evolution, whatever becomes of the old
  // row.
  const std::string sn = old->sn;
  // This hero is sent away first, and the corners that come with the evolution must be his.
  Visit([](auto& account) { account.DropHero(GetCharByCid("Char_QVMB0009")->sn); });
  Does<EVO_EvolutionHandler>([&](auto& r) { r.char_sn = sn; });
  EXPECT_EQ(GetChar(sn)->strengthen, 1);
  ASSERT_EQ(m_reward_logs_item().size(), 1u) << "its window shows them";
  EXPECT_EQ(GetItemDef(m_reward_logs_item()[0]->item_id)->string_tag, "Char_QVMB0009");
}

TEST_F(Played, FindsTheDessertOfATableThatWasCleared) {
  // Opens a table, wins there with the key from the start, and returns the room's id. The table
  // stays open, so the caller decides how it ends.
  const auto win = [&] {
    EXPECT_EQ(Ask<TS_CreateRoomHandler>([](auto& r) { r.type = 1, r.cid = "Char_QVMB0004"; }), 1);
    const auto room = m_team_stage_room_data.at(1)->room_id;
    EXPECT_EQ(Ask<PlayTeamStageStartHandler>([&](auto& r) { r.room_id = room; }), 1);
    Ask<PlayTeamStageEndHandler>(
        [&](auto& r) { r.room_id = room, r.stage_key = PlayTeamStageStartHandler::m_stage_key, r.win = 1; });
    return room;
  };
  const auto parcels = [&] {
    Ask("GetAccountMailListHandler");
    return std::ranges::count_if(m_account_mails_arr, [](const auto& mail) { return mail->extra_id == 5004; });
  };
  const auto room = win();
  // Winning alone sends nothing. The first parcel comes when the room is closed, the second when a
  // night passes over a room left open.
  EXPECT_EQ(parcels(), 0);
  EXPECT_EQ(Ask<TS_CloseRoomHandler>([&](auto& r) { r.room_id = room; }), 1);
  EXPECT_EQ(parcels(), 1);
  win();
  Visit([](auto& account) { account.Pass(86400); });
  EXPECT_EQ(parcels(), 2) << "tables are cleared at night";
}

TEST_F(Played, MeetsSomebodyOnEachDayThatIsNamed) {
  Ask("GetActivityScheduleTableHandler");
  for (int day = 1; day <= 4; ++day) {
    Ask("CheckAccountActivityScheduleHandler");
    // On day n there must be n records and the last must name day n: on the third day three, with
    // condition 3 at index 2.
    const auto steps = GetActivityAccountRecords("101");
    EXPECT_EQ(steps.size(), static_cast<std::size_t>(day)) << "the next one is not at the door yet";
    EXPECT_EQ(GetActivityCondition("101")[day - 1]->condition, day);
    Visit([](auto& account) { account.Pass(86400); });
  }
}

TEST_F(Played, FindsAChestForAllStarsOnBothSidesOfTheMap) {
  for (const int first : {1, 101}) {
    // Without a first chapter the loop below would end at once and prove nothing.
    ASSERT_TRUE(GetChapterData(first));
    // Walks on until a number has no chapter, so chapters added at the end are checked as well, at
    // each of their ranks.
    for (int chapter = first; const auto data = GetChapterData(chapter); ++chapter) {
      for (int rank = 1; rank <= data->ranks_cnt; ++rank) EXPECT_TRUE(GetChapterRewardData(chapter, rank)) << chapter;
    }
  }
}

}  // namespace
