/*
 * Feeds small row sets to the builders of the force, escort and stage tables and checks the maps,
 * lists and numbers they leave behind. The tables are shared state of GameDataSystem: the tests
 * write to them directly through own:: and read them through the plain names. Within a test the
 * order of calls matters, because a later build meets what an earlier one left, and the builders
 * differ in whether they merge, keep the first row or start afresh. Repeated keys and empty input
 * therefore turn up in many of the tests.
 */
#include "engine/core/Random.h"
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MultilanguageManager.h"
#include "game/net/operations/escort_guard.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// Leaves a space after the last key too, since the empty last argument of Join still brings a
// separator: the keys 3-1 and 3-2 give "3-1 3-2 ".
template <class Map> std::string Keys(const Map& map) {
  std::string keys;
  for (const auto& [key, value] : map) keys += Join(" ", key, "");
  return keys;
}

TEST_F(Store, KnowsTheTablesOfTheForces) {
  // Id 7 comes twice. The index lists it once, at its first place, but the map holds the later
  // row.
  BuildForceMissionData(Rows<t_force_mission_data>({{7, 1, "old"}, {3, 1}, {7, 2, "new"}}));
  EXPECT_EQ(*m_force_mission_data_index, (std::vector{7, 3}));
  EXPECT_EQ(m_force_mission_data.at(7)->title, "new");
  // Empty input leaves the two missions in place instead of clearing them.
  BuildForceMissionData({});
  EXPECT_EQ(m_force_mission_data.size(), 2u);

  BuildForceTreasureData(Rows<t_force_treasure_data>({{3, 1}}));
  // For the repeated id 3 the dictionary keeps the earlier row, with 1, while the list follows the
  // new call and shows 2.
  BuildForceTreasureData(Rows<t_force_treasure_data>({{3, 2}, {4, 2}}));
  EXPECT_EQ(m_force_treasure_data_dict.at("3")->condition_chapter_id, 1);
  EXPECT_EQ(m_force_treasure_data[0]->condition_chapter_id, 2);
  EXPECT_EQ(m_force_treasure_data_dict.size(), 2u);

  // The second round must not append to the lists of use times, or 48 would give 0, 5, 0, 5. The
  // row of 50 enters neither list.
  for (int i = 0; i < 2; ++i) {
    BuildForceResourceCostData(Rows<t_force_resource_cost_data>({{48, 0, 10}, {48, 5, 20}, {49, 0, 5}, {50, 3, 1}}));
  }
  EXPECT_EQ(*m_Inspire_use_times, (std::vector{0, 5}));
  EXPECT_EQ(*m_Recovery_use_times, std::vector{0});
  EXPECT_EQ(m_force_resource_cost_data.at(48).at(5)->cost_value, 20);

  // The range keeps the order of the rows, 3 before 0, without sorting. Both maps lead to the same
  // row, one by number and one by tag.
  BuildForceRankNameData(Rows<t_force_rank_name>({{3, "Blade", "killer"}, {0, "Lord", "lord"}}));
  EXPECT_EQ(*m_force_rank_range, (std::vector{3, 0}));
  EXPECT_EQ(m_force_rank_number.at("killer"), m_force_rank_name.at(3));

  // Rows with the same first value form a group in input order, so the row with 100 is the second
  // of group 1 although the row of 2 stands between.
  SetupForceStagRewardData(Rows<t_force_stage_reward>({{1, 0, 99}, {2}, {1, 100, 999}}));
  EXPECT_EQ(m_force_stage_reward.at(1)[1]->demage_1, 100);
  // Unlike the missions, the rewards are emptied by empty input.
  SetupForceStagRewardData({});
  EXPECT_TRUE(m_force_stage_reward.empty());

  // A 1 reads as true, 0 and 2 as false. The false ones still need entries, because at() throws
  // for a missing key.
  BuildAccountForceWorshipRecord(
      Rows<t_account_force_worship_record>({{"me", "a", 1}, {"me", "b", 0}, {"me", "c", 2}}));
  EXPECT_TRUE(m_acoount_force_worship_record.at("a"));
  EXPECT_FALSE(m_acoount_force_worship_record.at("b") || m_acoount_force_worship_record.at("c"));
}

TEST_F(Store, FollowsTheForceWar) {
  class Listener : public Object {
   public:
    const Type& GetType() const override {
      static const Type type{"Listener"};
      return type;
    }
    // Ignores what the event carries; the test counts how often the command fires.
    void Hear(GameEvent&) { ++heard; }
    int heard = 0;
  } listener;
  GameEventManager::addEventListener(GameEventDef::FORCE_WAR_BROADCAST_COMMAND, {&listener, &Listener::Hear}, true);
  // The account's force must be known before the records arrive, since it decides which list a
  // record goes to.
  own::m_account_force = MakeRow(t_account_force{.force_id = 2});
  // The second row with id 1 is dropped, so text a stays. Records 1 and 3 belong to force 2 and
  // record 2 does not, which splits them over the lists. The batch fires two events for three
  // distinct ids.
  Update_GVG_EventBroadcastRecords(Rows<t_force_event_broadcast_records>(
      {{"1", "a", "", 2}, {"1", "b", "", 2}, {"2", "c", "", 1}, {"3", "d", "", 2}}));
  EXPECT_EQ(m_force_event_broadcast_records.at("1")->broadcast_msg, "a");
  EXPECT_EQ(*m_BroadcastRecordsForce, (std::vector<std::string>{"1", "3"}));
  EXPECT_EQ(*m_BroadcastRecordsAll, std::vector<std::string>{"2"});
  EXPECT_EQ(listener.heard, 2);

  // One command too many of each side.
  std::vector<t_force_command_records> commands;
  // Ids 0 to 3 go to force 2 and ids 4 to 10 to force 1. With room for 3 and 6, ids 3 and 10 are
  // left out.
  for (int i = 0; i < 11; ++i) commands.push_back({.force_id = i < 4 ? 2 : 1, .command_id = i});
  SetAllForceRankCommand(Rows(commands));
  EXPECT_EQ(m_force_command_self.size(), 3u);
  EXPECT_EQ(m_force_command_self[2]->command_id, 2);
  EXPECT_EQ(m_force_command_else.size(), 6u);
  EXPECT_EQ(m_force_command_else[5]->command_id, 9);
  // A single new command overwrites slot 0 and leaves command 1 in slot 1; the empty call after it
  // changes neither.
  SetAllForceRankCommand(Rows<t_force_command_records>({{2, 50}}));
  SetAllForceRankCommand({});
  EXPECT_EQ(m_force_command_self[0]->command_id, 50);
  EXPECT_EQ(m_force_command_self[1]->command_id, 1);

  Update_GVG_WarehouseCharData(Rows<t_force_warehouse_char>({{"h1", "me", 300}, {"h2", "me", 10}}));
  // Merges by the hero's id: h1 drops to 200 and h2 stays, though this call does not name it.
  Update_GVG_WarehouseCharData(Rows<t_force_warehouse_char>({{"h1", "me", 200}}));
  EXPECT_EQ(m_force_warehouse_char_dict.at("h1")->char_hp, 200);
  EXPECT_EQ(m_force_warehouse_char_dict.size(), 2u);
  Update_GVG_WarehouseCharData_Other(Rows<t_force_warehouse_char>({{"h3"}}));
  // The table of the other side is replaced, not merged, so empty input clears it.
  Update_GVG_WarehouseCharData_Other({});
  EXPECT_TRUE(m_force_warehouse_char_other_dict.empty());
}

TEST_F(Store, ShowsTheForcesDungeonOnTheStageMap) {
  // Winning 5-1-1 opens 5-2-1 and 5-3-1, and winning 5-2-1 opens 5-4-1.
  for (const auto& [key, opens] : std::map<std::string, std::string>{{"5-1-1", "5-2-1,5-3-1"}, {"5-2-1", "5-4-1"}}) {
    own::m_stage_dict[key] = MakeRow<t_stage_data>();
    m_stage_dict.at(key)->unlock_stages = opens;
  }
  const auto progress = [](int stage, int win) {
    return t_force_stage_progress{.chapter_id = 5, .stage_id = stage, .rank_id = 1, .win = win};
  };
  // Reads the list of logs, not the dictionary, so the cases also show that a refresh carries its
  // changes into the list.
  const auto wins = [] {
    std::map<std::string, int> wins;
    for (const auto& log : m_account_stage_logs)
      wins[Join("-", log->chapter_id, log->stage_id, log->rank_id)] = log->win_times;
    return wins;
  };
  SetupStageProgressData(Rows<t_force_stage_progress>({progress(1, 1)}));
  RefreshForceStageLog();  // before the account's own logs have come
  EXPECT_TRUE(m_dict_account_stage_logs.empty());

  using Wins = std::map<std::string, int>;
  // The first two cases differ in row order alone and must agree. In the third, 5-4-1 gets a log
  // with 0 wins without a row of its own, because 5-2-1 is won. 5-3-1, the second name in its
  // list, shows up in none of them.
  const struct {
    std::vector<t_force_stage_progress> rows;
    Wins wins;
  } cases[] = {{{progress(1, 1), progress(2, 0)}, {{"5-1-1", 1}, {"5-2-1", 0}}},
               {{progress(2, 0), progress(1, 1)}, {{"5-1-1", 1}, {"5-2-1", 0}}},
               {{progress(2, 1), progress(1, 1)}, {{"5-1-1", 1}, {"5-2-1", 1}, {"5-4-1", 0}}},
               {{progress(9, 1)}, {{"5-9-1", 1}}}};  // no such stage
  for (const auto& c : cases) {
    own::m_dict_account_stage_logs.clear();
    own::m_dict_account_stage_logs["5-1-1"] =
        MakeRow(t_account_stage_log{.chapter_id = 5, .stage_id = 1, .rank_id = 1});
    // The refresh has to replace this 5 by the 1 of the progress row, not add to it.
    m_dict_account_stage_logs.at("5-1-1")->win_times = 5;
    if (!c.wins.contains("5-1-1")) own::m_dict_account_stage_logs.clear();
    // In the last case the dictionary is empty, as it was before the loop, but the list has now
    // been rebuilt from it, and the refresh does add 5-9-1.
    RebuildAccountStageLogs();
    SetupStageProgressData(Rows(c.rows));
    RefreshForceStageLog();
    EXPECT_EQ(wins(), c.wins);
  }

  // Of two rows for one stage the first counts, so the later win is ignored.
  SetupStageProgressData(Rows<t_force_stage_progress>({progress(1, 0), progress(1, 1)}));
  EXPECT_EQ(m_force_stage_progress_dict.at("5-1-1")->win, 0);
  SetupStageProgressData({});
  own::m_dict_account_stage_logs.clear();
  RefreshForceStageLog();
  EXPECT_TRUE(m_force_stage_progress_dict.empty() && m_dict_account_stage_logs.empty());
}

TEST_F(Store, KnowsCartsAndRobbers) {
  // The key joins the first and third values; the 1 in the middle is not part of it.
  BuildEscortCartData(Rows<t_escort_cart_data>({{3, 1, 1}, {3, 1, 2}}));
  EXPECT_EQ(Keys(m_escort_cart_data_dict), "3-1 3-2 ");

  LanguageStringTable::m_StringDict = {{"ESCORT_NPC_ROB_NAME", {"Bandits"}}};
  const auto heroes = Rows<t_account_warehouse_char>({{.sn = "h1"}});
  // Team a keeps its first place in the list but takes the later row, with 2 points. Computer
  // teams get their name from the string table, and their heroes become reachable through GetChar.
  BuildEscortGuardFightTeamData_NPC(Rows<EscortRobTeamData>(
      {{.guid = "a", .fight_points = 1}, {.guid = "b", .m_chars = heroes}, {.guid = "a", .fight_points = 2}}));
  EXPECT_EQ(*m_escort_guard_npc_fight_team_list, (std::vector<std::string>{"a", "b"}));
  EXPECT_EQ(m_escort_guard_npc_fight_team_data_dict.at("a")->fight_points, 2);
  EXPECT_EQ(m_escort_guard_npc_fight_team_data_dict.at("a")->name, "Bandits");
  EXPECT_EQ(GetChar("h1"), heroes[0]);
  BuildEscortGuardFightTeamData(Rows<EscortRobTeamData>({{.guid = "c", .name = "Ann"}}));
  EXPECT_EQ(m_escort_guard_fight_team_data_dict.at("c")->name, "Ann");

  // The last two values bound the draw for a count. For 2, the draws 4001 to 6000 fall between the
  // ranges and mean no robbers, hence shares of 40, 20 and 40 percent.
  BuildEscortPathNpcRobData(Rows<t_escort_path_npc_rob_data>({{1, 2, 1, 10000}, {2, 1, 1, 4000}, {2, 3, 6001, 10000}}));
  std::map<int, int> drawn;
  for (int i = 0; i < 100000; ++i) {
    // ASSERT stops at the first failure, where EXPECT could report up to 100000 of them.
    ASSERT_EQ(GetNpcRobCount(1), 2);
    ++drawn[GetNpcRobCount(2)];
  }
  EXPECT_NEAR(drawn[1], 40000, 2000);
  EXPECT_NEAR(drawn[0], 20000, 2000);
  EXPECT_NEAR(drawn[3], 40000, 2000);
  EXPECT_EQ(GetNpcRobCount(3), 0);

  // A robbery costs 10 percent, with the total held at 20, so 2 and 5 both leave 80. Computer
  // robberies cost 10 each without that cap: 100 + 15 - 20 = 95, and 100 - 20 - 90 = -10.
  struct {
    int robbed, bonus, robbed_by_computer, left;
  } const cases[] = {{0, 0, 0, 100}, {1, 0, 0, 90}, {2, 0, 0, 80}, {5, 0, 0, 80}, {0, 15, 2, 95}, {3, 0, 9, -10}};
  for (const auto& c : cases) {
    EXPECT_EQ(CalGuardGoodsFinalPercent(c.robbed, c.bonus, c.robbed_by_computer), c.left) << c.robbed << " " << c.bonus;
  }
  // This entry replaces the 10 lost to a computer robbery: 100 - 2 * 3 = 94.
  own::m_game_cost_data["escort_npc_rob_value"] = MakeRow(t_game_cost_data{._value = 3});
  EXPECT_EQ(CalGuardGoodsFinalPercent(0, 0, 2), 94);

  BuildEscortTips(Rows<t_escort_tips>({{1, "Ride"}}));
  BuildEscortTips({});
  EXPECT_FALSE(m_escort_tips);
}

// Ids in the tables stand for texts; an augur's title is shown as it is.
TEST_F(Store, PutsTheTablesOfForcesAndEscortIntoWords) {
  MultilanguageManager::SetupCountrySet(Rows<t_multi_language_country_set>({{"uk"}}));
  // The dictionary has to be filled before the tables are built, because the builders put the
  // words into the rows.
  MultilanguageManager::BuildLanguageDictionary("uk", Rows<t_multi_language_table>({{"<A>", "uk", "word"}}));
  BuildEscortAugurData(Rows<t_escort_augur_data>(
      {{.augur_id = 1, .augur_title = "<A>", .augur_text = "<A>", .augur_description = "<A>"}}));
  BuildEscortGuardEventData(
      Rows<t_escort_guard_event_data>({{.event_id = 1, .title = "<A>", .description = "<A>", .button_text = "<A>"}}));
  BuildEscortGuardResultData(Rows<t_escort_guard_result_data>({{.result_id = 1, .description = "<A>"}}));
  BuildForceMissionData(Rows<t_force_mission_data>({{.id = 1, .title = "<A>", .content = "<A>"}}));
  // The tag stays as given; it also serves as the key of m_force_rank_number.
  BuildForceRankNameData(Rows<t_force_rank_name>({{1, "<A>", "<A>"}}));
  const auto augur = m_escort_augur_data_dict.at(1);
  const auto event = m_escort_guard_event_data_dict.at(1);
  const auto mission = m_force_mission_data.at(1);
  const auto rank = m_force_rank_name.at(1);
  EXPECT_EQ(Join(" ", augur->augur_title, augur->augur_text, augur->augur_description), "<A> word word");
  EXPECT_EQ(Join(" ", event->title, event->description, event->button_text), "word word word");
  EXPECT_EQ(m_escort_guard_result_data_dict.at(1)->description, "word");
  EXPECT_EQ(Join(" ", mission->title, mission->content), "word word");
  EXPECT_EQ(Join(" ", rank->rank_name, rank->rank_tag), "word <A>");
}

}  // namespace
