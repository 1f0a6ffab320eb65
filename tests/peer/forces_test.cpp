// The force's offices, manners and board, as the game asks the server for them.
#include "game/net/operations/forces.h"

#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/net/operations/force_offices.h"
#include "game/net/operations/force_war.h"
#include "game/net/operations/mail.h"
#include "peer/rules/forces.h"
#include "tests/peer/Played.h"

namespace {

using GameDataSystem::GetAccountResource;
using GameDataSystem::m_account_force;

// Requests go out through Ask, Does and Refuses, and the checks then read what the client has
// stored in GameDataSystem, while Visit reaches into the server's account to set the clock, merit
// or membership a case needs. A data request such as GetAccountForceDataHandler therefore comes
// before the checks that read its result. The tests are sequences: a refusal often holds only
// because of the step before it, and later expectations are computed from values saved earlier.
TEST_F(Newcomer, JoinsAForceAndLeavesItPolitely) {
  Gain({{"game_gold", 500}});
  Ask("GetAccountForceDataHandler");
  EXPECT_EQ(m_account_force->force_id, 0);
  Ask("CheckForceBalanceHandler");
  ASSERT_EQ(GameDataSystem::m_BlockForceIds.size(), 1u);
  const int full = GameDataSystem::m_BlockForceIds[0];
  Refuses<ForceJoinHandler>(-113, [&](auto& r) { r.force_id = full; });

  Ask("GetForceBattleRankingHandler");
  // The map is keyed by force id, so the force in third place is searched for by its ranking and
  // its key is taken.
  const auto last = std::ranges::find_if(GameDataSystem::m_force_battle_ranking, [](const auto& force) {
                      return force.second->ranking == 3;
                    })->first;
  EXPECT_EQ(Ask<ForceJoinHandler>([&](auto& r) { r.force_id = last; }), 1);
  // Read before the letter is opened, so that its present can be told from the 500 pieces given at
  // the start.
  const int gold = GameDataSystem::game_gold();
  Does<ConfirmGetRewardFromMailHandler>([](auto& r) { r.mail_sn = "0"; });
  EXPECT_GE(GameDataSystem::game_gold(), gold + 100) << "it has a present for newcomers";
  Ask("GetAccountForceDataHandler");
  EXPECT_EQ(m_account_force->force_id, last);
  EXPECT_EQ(m_account_force->force_rank, 0);

  // The three force ids add up to 6, so the remaining one follows from the other two: with 1 full
  // and 3 last, it is 6 - 1 - 3 = 2.
  const int other = 6 - full - last;
  // The five fights are counted before he changes sides and the reward is claimed afterwards, so
  // this also shows that mission progress survives a defection.
  Visit([](auto& account) {
    for (int i = 0; i < 5; ++i) peer::DidInWar(account, peer::kFightInWar);
  });
  Does<ForceDefectionHandler>([&](auto& r) { r.force_id = other; });
  Does<GetAccountForceMissionRewardHandler>([](auto& r) { r.mission_type = peer::kFightInWar; });
  Refuses<ForceDefectionHandler>(-111, [&](auto& r) { r.force_id = last; });  // he has no other card
  // This has to follow the refusal above, which depends on his having no card left.
  Does<ForceBuyDefectionPointHandler>([](auto&) {});
  EXPECT_EQ(GetAccountResource(47), 1);
  // Loads the membership again to show that neither the refused defection nor the purchase has
  // moved him from the force he chose.
  Ask("GetAccountForceDataHandler");
  EXPECT_EQ(m_account_force->force_id, other);
}

TEST_F(Played, MindsHisMannersInHisForce) {
  Gain({{"game_gold", 500}, {"game_money", 50000}});
  Ask("GetAccountForceDataHandler");
  // Both are saved as a baseline, since the worship and greetings below change his merit and may
  // change his place.
  const int merit = m_account_force->force_feat_point, place = m_account_force->force_rank;
  Ask("GetForceRankingHandler");
  // Places count from 1 and the list from 0, so place 1 is at index 0.
  const auto& me = *GameDataSystem::m_force_ranking[place - 1];
  EXPECT_EQ(me.guid, m_account_force->guid);
  EXPECT_EQ(me.force_feat_point, merit);
  EXPECT_EQ(Ask<GVG_GetOpponentTeamData_Handler>([&](auto& r) { r.guid = me.guid; }), 0) << "he may look at himself";

  Does<ForceWorshipHandler>([](auto& r) { r.worship_rank = 1, r.worship_type = 0; });
  // Only the type differs from the request before, so the limit holds for each rank worshipped,
  // whatever the type; rank 2 is still open to him.
  Refuses<ForceWorshipHandler>(-114, [](auto& r) { r.worship_rank = 1, r.worship_type = 1; });
  Does<ForceWorshipHandler>([](auto& r) { r.worship_rank = 2, r.worship_type = 1; });
  EXPECT_EQ(GetAccountResource(48), 1);
  Ask("GetForceWorshipRecordHandler");
  // The record is looked up by guid, and index 1 of the ranking is the second place, whom he has
  // just worshipped.
  EXPECT_TRUE(Lookup(GameDataSystem::m_acoount_force_worship_record, GameDataSystem::m_force_ranking[1]->guid));

  EXPECT_EQ(Ask<ForceGreetingsHandler>([](auto& r) { r.greetings_rank = 1; }), 1);
  Does<ForceGreetingsHandler>([](auto& r) { r.greetings_rank = 2; });
  Does<ForceGreetingsHandler>([](auto& r) { r.greetings_rank = 3; });
  Refuses<ForceGreetingsHandler>(-114, [](auto& r) { r.greetings_rank = 3; });
  Ask("GetAccountForceDataHandler");
  // The accepted worships and greetings bring 120 merit together, and the two refused requests add
  // nothing. A better place is a smaller number, hence the "at most" below.
  EXPECT_EQ(m_account_force->force_feat_point, merit + 120);
  EXPECT_LE(m_account_force->force_rank, place);

  // One day in seconds; after it the record of worship must be empty again.
  Visit([](auto& account) { account.Pass(86400); });
  Ask("GetForceWorshipRecordHandler");
  EXPECT_TRUE(GameDataSystem::m_acoount_force_worship_record.empty());
}

TEST_F(Played, LosesAFightOfTheWarByLeavingIt) {
  // Sets an hour of the war, enough merit, and no fights so far, so that the first claim below has
  // nothing to be paid for.
  Visit([](auto& account) {
    account.SetClock("2024-01-01 20:10:00");
    peer::GainMerit(account, 9000);
    peer::MembershipOf(account).fight_times = 0;
  });
  Ask("GetAccountForceDataHandler");
  Refuses<GVG_CheckFightTimesRewardHandler>(-117, [](auto&) {});
  EXPECT_EQ(Ask("GVG_FightMatchHandler"), 1);
  EXPECT_EQ(Ask("GVG_FightStartHandler"), 1);
  // No fight result has been sent, so asking for the warehouse now counts as leaving: five heroes
  // come back with no health.
  Ask("GVG_GetWarehouseCharData_Handler");
  EXPECT_EQ(GameDataSystem::m_force_warehouse_char_dict.size(), 5u);
  EXPECT_EQ(GameDataSystem::m_force_warehouse_char_dict.begin()->second->char_hp, 0);
  // The abandoned fight still counts towards this reward, which was refused with -117 before it
  // and is refused with -114 once taken.
  Does<GVG_CheckFightTimesRewardHandler>([](auto&) {});
  Refuses<GVG_CheckFightTimesRewardHandler>(-114, [](auto&) {});
}

TEST_F(Played, IsLedThroughTheWar) {
  Visit([](auto& account) {
    // The orders expected below follow the clock from here: 2 at 20:05, 3 at 20:15 and 1 at 20:25.
    account.SetClock("2024-01-01 20:05:00");
    peer::MembershipOf(account).force_id = 1;
  });
  Ask("GetAccountForceDataHandler");
  EXPECT_EQ(Ask("GVG_FightMatchHandler"), 1);
  EXPECT_LE(GameDataSystem::GetChar(GameDataSystem::m_gvg_opponent_team->main_sn_1)->level,
            GameDataSystem::team_level())
      << "nobody begins with the strongest";
  EXPECT_EQ(Ask("GVG_FightStartHandler"), 1);
  // Counts the heroes now in the warehouse. The dictionary is emptied first, so that rows from an
  // earlier answer cannot be counted. Asking during a fight also ends it, as the checks below rely
  // on.
  const auto lying = [&] {
    GameDataSystem::own::m_force_warehouse_char_dict.clear();
    Ask("GVG_GetWarehouseCharData_Handler");
    return GameDataSystem::m_force_warehouse_char_dict.size();
  };
  // Returns the id and the count of the order in force, which is the first row with a time limit;
  // a pair of zeros means that there is none.
  const auto order = [&] {
    Ask("GVG_GetRankCommandRecordsHandler");
    for (const auto& row : GameDataSystem::m_force_command_self) {
      if (!row->limit_time.empty()) return std::pair(row->command_id, row->command_times);
    }
    return std::pair(0, 0);
  };
  EXPECT_EQ(order(), std::pair(2, 1));
  EXPECT_EQ(lying(), 5u) << "he has left the fight";
  Visit([](auto& account) { account.Pass(600); });
  EXPECT_EQ(order(), std::pair(3, 1));
  EXPECT_EQ(lying(), 5u);
  Visit([](auto& account) { account.Pass(600); });
  EXPECT_EQ(order(), std::pair(1, 1));
  EXPECT_EQ(lying(), 0u) << "\"All Together\"";

  const auto begin = [&] {
    EXPECT_EQ(Ask("GVG_FightMatchHandler"), 1);
    EXPECT_EQ(Ask("GVG_FightStartHandler"), 1);
  };
  begin();
  // Asking in the middle of the fight makes him lose it, and it also fills the dictionary from
  // which the result below takes its hero.
  EXPECT_EQ(lying(), 5u);
  begin();
  // The time passes between the start and the result, so a new order falls inside the fight.
  Visit([](auto& account) { account.Pass(600); });
  Ask<GVG_FightResultHandler>([](auto& r) {
    r.stage_key = GVG_FightStartHandler::m_stage_key;
    // One hero is reported with no health left; the lists run side by side, so each of them has
    // exactly one entry.
    r.char_sns = std::vector{GameDataSystem::m_force_warehouse_char_dict.begin()->first};
    r.char_hps = r.buff_stack_1s = r.buff_stack_3s = r.buff_stack_4s = std::vector{0};
  });
  // The five who lay there before are up again, and only the one who fell in this fight remains.
  EXPECT_EQ(lying(), 1u) << "the others have heard the order that came during the fight";
}

TEST_F(Played, IsNotAloneInTheWar) {
  // Sets the server's clock and returns the merit of each force in the order of the map, so that
  // the same index can be compared between two times.
  const auto merits = [&](const char* time) {
    Visit([&](auto& account) { account.SetClock(time); });
    Ask("GetForceBattleRankingHandler");
    std::vector<int> merits;
    for (const auto& [id, force] : GameDataSystem::m_force_battle_ranking)
      merits.push_back(force->total_force_feat_point);
    return merits;
  };
  // Declarators are evaluated from left to right, so the clock moves forward from 19:59 to 20:05
  // and then to 22:00.
  const auto before = merits("2024-01-01 19:59:00"), soon = merits("2024-01-01 20:05:00");
  const auto after = merits("2024-01-01 22:00:00");
  ASSERT_EQ(before.size(), 3u);
  for (int i = 0; i < 3; ++i) {
    EXPECT_GT(soon[i], before[i]);
    EXPECT_GT(after[i], soon[i]);
  }
  // Once the war is over the totals must stand still, past midnight as well as at noon on the next
  // day.
  for (const auto* later : {"2024-01-02 00:30:00", "2024-01-02 12:00:00"}) EXPECT_EQ(merits(later), after);
}

// The board: what a leader puts up is done by all, and paid by letter.
TEST_F(Played, PutsUpChoresAsALeader) {
  Gain({{"game_money", 100000}});
  // The same request is used for the refusal and for the success, so that only the merit gained in
  // between can explain the difference.
  const auto release = [](auto& r) { r.mission_id = 4, r.mission_rank = 3; };
  Refuses<ReleaseCustomForceMissionHandler>(-118, release);
  Visit([](auto& account) { peer::GainMerit(account, 9000); });
  Does<ReleaseCustomForceMissionHandler>(release);
  // Another mission of another rank is refused as well, so the limit is on the leader and not on
  // the mission.
  Refuses<ReleaseCustomForceMissionHandler>(-114, [](auto& r) { r.mission_id = 5, r.mission_rank = 1; });
  Ask("GetForceMissionRecordsHandler");
  ASSERT_EQ(GameDataSystem::m_mission_records.size(), 2u);  // the house has one of its own
  EXPECT_EQ(GameDataSystem::m_mission_records[1]->cur_value, 0);

  // Looks for the subject of the letter of thanks in the text of the mail list; if there is no
  // list, the result stays false.
  const auto thanked = [&] {
    bool found = false;
    server.Visit([&](auto& account) {
      const auto* const mail = account.Find("GetAccountMailListHandler");
      found = mail && mail->find("MAIL_19_SUBJECT") != std::string::npos;
    });
    return found;
  };
  // After seven hours the chore is complete but still on the board and unpaid; two hours more,
  // nine in all, and it is gone.
  server.Visit([](auto& account) { account.Pass(7 * 3600); });
  Ask("GetForceMissionRecordsHandler");
  EXPECT_EQ(GameDataSystem::m_mission_records[1]->cur_value, 100);
  EXPECT_FALSE(thanked());
  Visit([](auto& account) { account.Pass(2 * 3600); });
  Ask("GetForceMissionRecordsHandler");
  EXPECT_EQ(GameDataSystem::m_mission_records.size(), 1u) << "the board has room again";
  // Asked only when the mission has left the board, so the payment must not depend on its still
  // being listed.
  Ask("CheckForceMissionHandler");
  EXPECT_TRUE(thanked()) << "who comes late is paid, too";
  Ask("GetMarketShopDataHandler");
  constexpr int kThanks = 1063;
  const auto& thanks = *Lookup(GameDataSystem::m_package_reward_dict, kThanks)[0];
  const int points = GetAccountResource(thanks._type);
  Does<ConfirmGetRewardFromMailHandler>([](auto& r) { r.mail_sn = "0"; });
  // The expected gain is three times the package's amount for this request of rank 3: with an
  // amount of 10, 50 points must become 80.
  EXPECT_EQ(GetAccountResource(thanks._type), points + 3 * thanks._amount) << "the best request pays twice as much";
}

}  // namespace
