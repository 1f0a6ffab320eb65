#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// Chapter 3 has two stages, and only one of rank 2.
class Missions : public Store {
 protected:
  Missions() {
    for (const auto& [stage, rank] : {std::pair(1, 1), {2, 1}, {1, 2}}) {
      auto row = MakeRow<t_stage_data>();
      row->chapter_id = 3;
      row->stage_id = stage;
      row->rank_id = rank;
      m_stage[3].push_back(row);
    }
  }

  static void Win(const std::string& key, int stars = 1) {
    auto log = MakeRow<t_account_stage_log>();
    log->win_times = 1;
    log->stage_star = stars;
    m_dict_account_stage_logs[key] = log;
    RebuildAccountStageLogs();
  }
  static void AddHeroes(int count, int rank, int star) {
    while (count-- > 0) {
      auto hero = MakeRow<t_account_warehouse_char>();
      hero->rank = rank;
      hero->star = star;
      m_warehouse_chars[std::to_string(m_warehouse_chars.size())] = hero;
    }
  }
};

// ---- Achievements

TEST_F(Missions, ShowWaitingRewardsAndTheNextGoalOfAGroup) {
  const auto table = [] {
    BuildAchievementData(Rows<t_achievement_list>({{5, 1, 10}, {5, 2, 20}, {5, 3, 30}, {5, 4, 40}, {8, 1, 1}}),
                         Rows<t_achievement_rewards>({{"a", 5, 1, 10}, {"b", 5, 2, 20}, {"c", 5, 1, 10}}));
  };
  const auto shown = [] {
    std::string orders;
    for (const auto& step : GetAchievementData(5)) {
      if (step->m_show_flag) orders += std::to_string(step->achieve_order);
    }
    return orders;
  };
  const auto records = Rows<t_achievement_records>({{"me", 5, 1, 10}, {"me", 77, 1, 1}});
  BuildAccountAchievementRecords(records);  // before the table: forgotten
  table();
  RefreshAccountAchievementStatus();
  EXPECT_EQ(shown(), "1");
  EXPECT_EQ(CollectAchievementRewards_UnReceived(), 0);

  m_account_level->team_level = 25;
  BuildAccountAchievementRecords(records);
  RefreshAccountAchievementStatus();
  EXPECT_EQ(shown(), "23");
  EXPECT_EQ(CollectAchievementRewards_UnReceived(), 1);

  EXPECT_EQ(GetAchievementRewardsData(5, 1, 10, 0).size(), 2u);
  EXPECT_EQ(GetAchievementData(5, 2, 20, 0), GetAchievementData(5)[1]);
  table();
  EXPECT_FALSE(GetAchievementData(5)[0]->m_already_got_rewards);
}

TEST_F(Missions, CountWhatTheServerCounts) {
  BuildAchievementValueType(Rows<t_achievement_value_type>({{12, "wins"}, {13, "draws"}}));
  BuildAccountAchievementValues(Rows<t_account_warehouse_achievement>({{"me", 12, 5}}));
  AddAccountAchievementValue(12, 2);
  SetAccountAchievementValue(13, 9);
  EXPECT_EQ(GetAccountAchievementValue("wins"), 7);
  EXPECT_EQ(GetAccountAchievementValue("draws"), 0);
  AddAccountAchievementValue(13, 1);
  SetAccountAchievementValue(13, 9);
  EXPECT_EQ(GetAccountAchievementValue("draws"), 9);
  EXPECT_EQ(GetAccountAchievementValue("losses"), 0);
}

TEST_F(Missions, KnowWhenAnAchievementIsReached) {
  Win("3-1-2", 2);
  Win("3-2-3");
  AddHeroes(2, 4, 5);
  AddHeroes(3, 1, 5);
  m_my_friends = Rows<t_account_friends_info>({{"a"}, {"b"}});
  m_warehouse_equips_armor["1"] = MakeRow<t_account_warehouse_equip>();
  m_warehouse_equips_armor["1"]->star = 3;
  AddAccountAchievementValue(44, 6);

  const auto progress = [](const t_achievement_list& step, int sub_type = 0) {
    BuildAchievementData(Rows<t_achievement_list>({step}), {});
    RefreshAccountAchievementStatus_ByGroup(step.achieve_group, sub_type);
    const auto row = GetAchievementData(step.achieve_group)[0];
    return std::to_string(row->m_current_achieve_value) + (row->m_condition_flag ? " reached" : "");
  };
  const struct {
    t_achievement_list step;  // group, order, condition, value
    std::string before, after;
  } cases[] = {
      {{1, 3, 2, 1}, "1 reached", "1 reached"},  // stage 3-1 of rank 2
      {{3, 3, 1, 1}, "0", "0"},
      {{2, 3, 2}, "1 reached", "1 reached"},  // the last stage of rank 2 is another one
      {{2, 3, 3}, "1 reached", "1 reached"},  // rank 3 has no stages of its own
      {{4, 3, 1}, "0", "1 reached"},
      {{2, 99, 1}, "0", "0"},  // no such chapter
      {{5, 0, 2}, "1", "1"},
      {{6, 0, 0}, "0", "0"},
      {{8, 0, 6}, "5", "6 reached"},
      {{9, 0, 2}, "2 reached", "1"},
      {{10, 4, 3}, "1", "1 reached"},
      {{11, 0, 5}, "5", "5 reached"},
      {{44, 0, 7}, "6", "7 reached"},
      {{13}, "0", "1 reached"},
  };
  for (const auto& [step, before, after] : cases) EXPECT_EQ(progress(step), before) << step.achieve_group;
  EXPECT_EQ(progress({16, 0, 3}, ITEM_TYPE::ARMOR), "1 reached");
  EXPECT_EQ(progress({16, 0, 3}, ITEM_TYPE::WEAPON), "0");
  EXPECT_EQ(progress({16, 0, 3}), "0 reached");

  Win("3-2-1", 3);
  AddHeroes(1, 4, 5);
  m_my_friends = Rows<t_account_friends_info>({{"a"}});
  AddAccountAchievementValue(44, 1);
  for (const auto& [step, before, after] : cases) EXPECT_EQ(progress(step), after) << step.achieve_group;
}

TEST_F(Missions, TakeBackFriendsThatLeft) {
  BuildAchievementData(Rows<t_achievement_list>({{9, 1, 1}}), {});
  for (const auto& friends : {Rows<t_account_friends_info>({{"a"}}), Rows<t_account_friends_info>({})}) {
    m_my_friends = friends;
    RefreshAccountAchievementStatus_ByGroup(9, 0);
    EXPECT_EQ(CollectAchievementRewards_UnReceived(), static_cast<int>(friends.size()));
  }
}

}  // namespace
