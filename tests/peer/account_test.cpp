// The stand-in server's account: what it keeps, what it undoes, and how strictly it reads.
#include "peer/Account.h"

#include "game/data/records/activities.h"
#include "game/data/records/items.h"
#include "peer/GameServer.h"
#include "peer/Players.h"
#include "peer/rules/session.h"
#include "tests/app/App.h"

namespace {

using Json::Value;

class AccountTest : public App {
 protected:
  const std::string file = DataFolder() + "/server/new.json";
  static int Ask(peer::GameServer& server, const char* operation, const std::string& request) {
    return ReadJson<Value>(server.Answer(operation, ReadJson<Value>(request)))["err_code"].Int(-1000);
  }
};

TEST_F(AccountTest, IsThereAgainAtTheNextStart) {
  {
    peer::GameServer server("new", file);
    EXPECT_EQ(Ask(server, "ApplyUsernameHandler", R"({"account_username":"Half a \"Goose\""})"), 1);
    server.account.Give(321, 2);
    server.account.Pass(3 * 86400);
    server.account.Keep();
  }
  // Whoever is killed while it writes leaves the old file and a half one beside it.
  WriteFile(file + ".half", "{\"Life");
  peer::GameServer server("new", file);
  EXPECT_EQ(ReadJson<Value>(server.Answer("HelloWorldHandler", {}))["account_username"].Text(), "Half a \"Goose\"");
  EXPECT_EQ(server.account.Count(321), 2);
  EXPECT_EQ(server.account.Today().substr(0, 10), "2024-01-04");
  server.account.Pass(-86400);  // the machine's clock is set back
  server.account.Keep();
  EXPECT_EQ(peer::GameServer("new", file).account.Today().substr(0, 10), "2024-01-04");
  EXPECT_EQ(peer::GameServer("new").account.Count(321), 0);
}

TEST_F(AccountTest, BeginsAnewBesideAFileThatIsDamaged) {
  for (const char* damaged : {"{\"Life\":", ""}) {
    WriteFile(file, damaged);
    EXPECT_EQ(peer::Account("new", file).team_level(), 1);
  }
  EXPECT_EQ(ReadFile(file + ".unreadable"), "{\"Life\":");
  EXPECT_EQ(ReadFile(file + ".unreadable2"), "");
  EXPECT_EQ(peer::Account("new", file).team_level(), 1);
  EXPECT_FALSE(FileExists(file + ".unreadable3"));
}

struct Chores {
  RECORD(Chores)
  static constexpr auto kAnswers = "GetDailyMissionRecordsHandler";
  FIELD(peer::Rows<t_daily_mission_record>, daily_mission_records);
};
TEST_F(AccountTest, IsPaidOnceForAChoreThatCameWithAnUpdate) {
  {
    peer::Account account("middle", file);
    account.Get<Chores>().daily_mission_records.push_back(MakeRow(t_daily_mission_record{5, 1, 0, 3, 0}));
    account.Keep();
  }
  peer::GameServer server("middle", file);
  server.account.SetClock("2024-01-01 12:30:00");
  const auto eat = [&] {
    return Ask(server, "GetDailyMissionRewardHandler", R"({"mission_type":2,"mission_order":1})");
  };
  EXPECT_EQ(eat(), 1);
  EXPECT_EQ(eat(), -114);
}

TEST_F(AccountTest, MeetsPeopleWithNamesItCanRead) {
  peer::GameServer server("new");
  const auto name_for = [&](const char* country) {
    server.Answer("GetMultilanguageTable", Value::Members{{"country_id", country}});
    return peer::MakePlayer(7, 10).username;
  };
  EXPECT_GT(name_for("tw")[0] & 0x80, 0);
  EXPECT_EQ(name_for("uk")[0] & 0x80, 0);
}

TEST_F(AccountTest, MeetsNobodyWhoHasFoundTheMapmaker) {
  for (int number = 0; number < 100; ++number) {
    const auto player = peer::MakePlayer(number, 10);
    ASSERT_EQ(player.heroes.size(), 5u);
    for (const auto& hero : player.heroes) EXPECT_NE(hero->cid, "Char_QVMC0118");
  }
}

TEST_F(AccountTest, MeetsSomebodyNewAtEachOfItsFirstDraws) {
  peer::GameServer server("new");
  const auto& guests = server.account.Get<peer::Warehouse>().account_warehouse_char_rows;
  const auto before = guests.size();
  for (int i = 0; i < 6; ++i) {
    server.account.SetAmount("free_gold_draw", 1);
    EXPECT_EQ(Ask(server, "MarketDrawCardHandler", R"({"draw_box":4,"draw_count":1})"), 1);
  }
  EXPECT_EQ(guests.size(), before + 6);
}

TEST_F(AccountTest, IsNotBehindItsOwnLevelWhenTheTablesAskForMore) {
  peer::Account today("middle");
  for (const auto& hero : today.Get<peer::Warehouse>().account_warehouse_char_rows) today.Measure(*hero);
  {
    peer::Account account("middle", file);
    account.Get<peer::AccountData>().account_level->team_exp = 16713;
    account.Get<peer::AccountData>().account_master_level->exp = 1290;
    account.Get<peer::Warehouse>().account_warehouse_char_rows[0]->add_exp = 23397;
    account.Get<peer::Warehouse>().account_warehouse_char_rows[0]->fight_points += 50;  // by another count
    for (const auto& sword : account.Get<peer::Warehouse>().account_warehouse_equip_weapon_rows)
      sword->fight_points = 1;
    account.Get<peer::Warehouse>().account_warehouse_equip_weapon_rows->back()->star = 0;
    account.SetAmount("game_ap_max", 60);
    account.Keep();
  }
  peer::Account account("middle", file);
  EXPECT_EQ(WriteJson(account.Get<peer::AccountData>().account_level),
            WriteJson(today.Get<peer::AccountData>().account_level));
  EXPECT_EQ(account.Get<peer::AccountData>().account_master_level->exp,
            today.Get<peer::AccountData>().account_master_level->exp);
  EXPECT_EQ(WriteJson(account.Get<peer::Warehouse>()), WriteJson(today.Get<peer::Warehouse>()));
  EXPECT_EQ(account.Amount("game_ap_max"), today.Amount("game_ap_max"));
}

TEST_F(AccountTest, IsTaughtOnlyWhatHasOpenedLately) {
  constexpr int kThreshingFloor = 110, kTower = 122;  // from levels 12 and 20 on
  constexpr int kWorkbench = 102;                     // after the first fight on the back of the map
  {
    peer::Account account("new", file);
    while (account.team_level() < 19) account.GainTeamExp(1000);
    account.Keep();
  }
  peer::Account account("new", file);
  EXPECT_TRUE(account.HasLearned(kThreshingFloor));
  EXPECT_FALSE(account.HasLearned(kTower));
  EXPECT_FALSE(account.HasLearned(kWorkbench));
}

struct Board {
  RECORD(Board)
  static constexpr auto kAnswers = "GetAccountDailyGiftHandler";
  FIELD(peer::Rows<t_daily_gift_def>, m_list);
  FIELD(peer::Rows<t_account_daily_gift>, m_data);
};
TEST_F(AccountTest, GetsTodaysGiftsFromABoardThatIsOlder) {
  peer::Account today("new");
  {
    peer::Account account("new", file);
    auto& board = account.Get<Board>();
    board.m_data.push_back(MakeRow(t_account_daily_gift{"", 1, account.Today(), 1}));
    for (const auto& gift : board.m_list) gift->reward_resource_item_id = 1001;  // the parcels had other numbers
    account.Keep();
  }
  peer::Account account("new", file);
  EXPECT_EQ(WriteJson(account.Get<Board>().m_list), WriteJson(today.Get<Board>().m_list));
  EXPECT_EQ(account.Get<Board>().m_data.size(), 1u);
}

// As it was kept before the fair had copies of the heroes.
struct Fair {
  RECORD(Fair)
  FIELD(peer::Rows<t_account_team>, teams);
};
TEST_F(AccountTest, IsPaidForAFairWhoseSignUpIsOlder) {
  {
    peer::Account account("full", file);
    auto& teams = account.Get<Fair>().teams;
    for (int i = 0; i < 3; ++i) teams.push_back(MakeRow(account.Team(TEAM_TYPE::CROSS_ARENA_TEAM_A + i)));
    account.DropHero(teams[1]->sub_sn_2);
    account.Keep();
  }
  peer::GameServer server("full", file);
  server.account.SetClock("2024-01-02 21:00:00");
  EXPECT_EQ(Ask(server, "CA_CheckMatchRewardHandler", "{}"), 1);
}

TEST_F(AccountTest, IsARegularForGoldThatWasEarnedBeforeItCounted) {
  {
    peer::Account account("new", file);
    account.SetAmount("game_gold", 1500);  // 200 of it were a present
    account.Keep();
  }
  EXPECT_EQ(peer::Account("new", file).vip(), 2);
}

TEST_F(AccountTest, KnowsItsNameFromTheRegistration) {
  peer::GameServer server("new");
  const auto log_in = [&](const char* wish) {
    const Value answer = ReadJson<Value>(server.Answer("HelloWorldHandler", Value::Members{{"login_json", wish}}));
    return Join(" ", answer["account_username"].Text(), answer["diff_device_flag"].Int());
  };
  EXPECT_EQ(log_in(R"({"register":true,"account_username":"Ann"})"), "Ann 1") << "old letters go at the first login";
  EXPECT_EQ(log_in(R"({"register":false,"account_username":"Bob"})"), "Ann 0");
}

TEST_F(AccountTest, IsRegisteredOnceAndOpensToItsOwnPassword) {
  peer::GameServer server("new");
  const auto log_in = [&](bool is_new, const char* hash) {
    const Value wish = Value::Members{
        {"register", is_new}, {"account_email", "ann"}, {"account_username", "Ann"}, {"account_passwd_md5", hash}};
    return ReadJson<Value>(
               server.Answer("HelloWorldHandler", Value::Members{{"login_json", WriteJson(wish)}}))["err_code"]
        .Int();
  };
  constexpr int kExists = -103, kWrongPassword = -102;
  EXPECT_EQ(log_in(true, "a"), 0);
  EXPECT_EQ(log_in(true, "b"), kExists);
  EXPECT_EQ(log_in(false, "b"), kWrongPassword);
  EXPECT_EQ(log_in(false, "a"), 0);
  EXPECT_EQ(Ask(server, "HelloWorldHandler", "{}"), 0) << "the device knocks without one";
}

TEST_F(AccountTest, BeginsWhenThePlayerFirstComes) {
  const auto first_day = [](auto set_clock) {
    peer::GameServer server("new");
    auto& account = server.account;
    set_clock(account);
    BeginNow(account);
    const auto time = account.Today().substr(8, 8);
    account.Pay("game_ap", 50);
    account.Pass(300);
    server.Answer("HelloWorldHandler", {});
    account.Refill("game_ap");
    const auto& info = *account.Get<peer::AccountData>().account_info_row;
    return Join(", ", time, account.Amount("game_ap"), info.login_days);
  };
  for (const auto& [wall, time] : {std::pair(5 * 60 + 40, "01 05:40, 71, 1"),
                                   {8 * 60 + 40, "01 08:40, 71, 1"},
                                   {23 * 60 + 50, "01 23:50, 71, 1"},
                                   {24 * 60 + 30, "02 00:30, 71, 1"}}) {
    EXPECT_EQ(first_day([&](auto& account) { FollowWall(account, wall * 60); }), time);
  }
  EXPECT_EQ(first_day([](auto& account) { account.SetClock("2024-01-03 20:05:00"); }), "03 20:05, 71, 1");
}

TEST_F(AccountTest, GoesByTheWallAndSeesNoHourTwice) {
  peer::GameServer server("new");
  server.Answer("HelloWorldHandler", {});
  const auto follow = [&](int hour, int minute) {
    FollowWall(server.account, 3600 * hour + 60 * minute);
    return server.account.Today().substr(8, 8);
  };
  EXPECT_EQ(follow(8, 40), "01 08:40");
  server.account.Pass(2);
  EXPECT_EQ(follow(7, 40), "01 08:40") << "in autumn, by a clock that is two seconds late";
  server.account.Pass(23 * 3600);
  EXPECT_EQ(follow(0, 45), "02 00:45") << "he has slept meanwhile, and gone west";
  server.Answer("HelloWorldHandler", {});
  EXPECT_EQ(follow(23, 30), "02 23:30");
}

TEST_F(AccountTest, GoesByThePlayersCalendar) {
  const auto follow = [](peer::GameServer& server, const std::string& wall) {
    FollowWall(server.account, peer::Account::Time(wall));
    BeginNow(server.account);
    server.Answer("HelloWorldHandler", {});
    return server.account.Today().substr(0, 16);
  };
  peer::GameServer server("new");
  for (const auto* wall : {"2026-12-30 23:50", "2026-12-31 08:00", "2027-01-01 00:10", "2027-01-02 07:00"}) {
    EXPECT_EQ(follow(server, wall), wall);
  }
  EXPECT_EQ(peer::DaysOfTown(server.account), 3);
  EXPECT_EQ(follow(server, "2027-01-02 01:00"), "2027-01-02 07:00") << "he has gone west";
  EXPECT_EQ(follow(server, "2027-01-02 22:00"), "2027-01-02 22:00");

  peer::GameServer old("new");
  old.Answer("HelloWorldHandler", {});
  EXPECT_EQ(follow(old, "2026-12-30 20:00"), "2024-01-01 20:00") << "when all accounts began";
}

TEST_F(AccountTest, HasTheRoomThatIsPromisedToRegulars) {
  peer::Account family("full");
  const auto expect_room = [&](peer::Account& account) {
    EXPECT_EQ(account.vip(), family.vip());
    for (const char* room : {"spell_points_max", "blood_books_max"}) {
      EXPECT_EQ(account.Amount(room), family.Amount(room)) << room;
    }
  };
  {
    peer::Account account("new", file);
    account.Gain("game_gold", 20000);
    expect_room(account);
    for (const char* room : {"spell_points_max", "blood_books_max"}) account.SetAmount(room, 15);
    account.Keep();  // as it was when regulars had less
  }
  peer::Account account("new", file);
  expect_room(account);
}

TEST_F(AccountTest, HasRoomForMoreFriendsWithItsLevel) {
  peer::Account account("new");
  const int before = account.Amount("friends_cnt_max");
  while (account.team_level() < 11) account.GainTeamExp(1000);
  EXPECT_EQ(account.Amount("friends_cnt_max"), before + 20);
}

TEST_F(AccountTest, IsAsBeforeAfterARefusal) {
  peer::GameServer server("middle");
  const auto rows = server.Answer("GetAccountWareHouseHandler", {});
  const int money = server.account.Amount("game_money");
  const int coupons = server.account.Count(3102);
  server.account.Take(3102, coupons);
  server.account.Keep();
  server.account.TakeLog();
  // The money is paid first, then there is nothing to merge.
  EXPECT_EQ(Ask(server, "MergeFusionHandler", R"({"fusion_id":3202})"), -111);
  EXPECT_EQ(server.account.Amount("game_money"), money);
  server.account.Give(3102, coupons);
  server.account.Keep();
  EXPECT_EQ(Ask(server, "MergeFusionHandler", R"({"fusion_id":3202})"), 1);
  EXPECT_EQ(server.account.Count(3202), 9);
  EXPECT_TRUE(server.complaints.empty());
}

TEST_F(AccountTest, ComplainsOfRequestsThatNoClientMaySend) {
  peer::GameServer server("middle");
  for (const auto* request :
       {R"({"now_hero_exp":1})", R"({"now_char_sn":10003000004,"now_hero_exp":1})",
        R"({"now_char_sn":"10003000004","now_hero_exp":"1"})", R"({"now_char_sn":"10003000004","now_hero_exp":0})"}) {
    EXPECT_EQ(Ask(server, "HeroExpLevelUpCharHandler", request), -1) << request;
    EXPECT_EQ(std::exchange(server.complaints, {}).size(), 1u) << request;
  }
  EXPECT_EQ(Ask(server, "HeroExpLevelUpCharHandler", R"({"now_char_sn":"10003000004","now_hero_exp":1})"), 1);
}

TEST_F(AccountTest, RefillsWithTime) {
  peer::Account account("new");
  for (const char* name : {"game_ap", "game_ap_max"}) account.SetAmount(name, 60);
  account.Pay("game_ap", 50);
  account.Pass(3 * 300 + 10);
  account.Refill("game_ap");
  EXPECT_EQ(account.Amount("game_ap"), 13);
  account.Pass(86400);
  account.Refill("game_ap");
  EXPECT_EQ(account.Amount("game_ap"), 60);
  account.Pay("game_ap", 40);
  account.Pass(4 * 300);
  account.Gain("game_ap", 50);
  EXPECT_EQ(account.Amount("game_ap"), 74) << "what has come meanwhile is not lost";
  account.SetAmount("game_ap", 60);
  account.Pass(200);
  account.Pay("game_ap", 6);
  account.Pass(90);
  account.Refill("game_ap");
  EXPECT_EQ(account.Amount("game_ap"), 55) << "the game's own clock runs on while there is no room";
  // What is above the limit stays.
  account.SetAmount("game_ap", 60);
  account.Gain("game_ap", 30);
  account.Pass(86400);
  account.Refill("game_ap");
  EXPECT_EQ(account.Amount("game_ap"), 90);
}

}  // namespace
