/*
 * Tests the parts of the store that reach across its tables: what the two ways of clearing forget
 * and keep, what the settings add, the fight timer and the lookups in small tables. The tests set
 * rows by hand and read them back through the getters. They also pin down how missing data, empty
 * data and repeated rows differ, which is not the same from table to table.
 */
#include "tests/data/Store.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/settings.h"

using namespace GameDataSystem;

namespace {

TEST_F(Store, ForgetsTheLastLoginAndThenTheLastAccount) {
  Replay("ar=,2,100;+equip,e2,1060,1,0,0,0,0,0;+vip_level,0,4");
  own::m_my_friends = Rows<t_account_friends_info>({{"friend"}});
  m_team_dict.at(TEAM_TYPE::PVPB_TEAM)->SetCharSn(0, "7");
  const auto items = m_item_data.size();
  EXPECT_GT(items, 0u);

  Initial();  // does nothing a second time
  EXPECT_EQ(m_item_data.size(), items);
  EXPECT_TRUE(GetEquip("e2", ITEM_TYPE::DEF_ARTIFACT));

  // ClearAll() ends the login: items, equipment, vip and teams go, but money and friends stay.
  // ClearAccount() below removes those too.
  ClearAll();
  EXPECT_TRUE(m_item_data.empty());
  EXPECT_FALSE(GetEquip("e2", ITEM_TYPE::DEF_ARTIFACT));
  EXPECT_EQ(vip(), 0);
  EXPECT_EQ(team_level(), 1);
  EXPECT_TRUE(m_team_dict.at(TEAM_TYPE::PVPB_TEAM)->IsEmpty());
  EXPECT_EQ(m_curr_fight_team, m_team_dict.at(TEAM_TYPE::STAGE_TEAM));
  EXPECT_EQ(game_money(), 100);  // until the next login brings the amounts
  EXPECT_EQ(m_my_friends.size(), 1u);

  m_cross_arena_show_not_pass = m_cross_arena_show_end_sign = false;  // this player has seen both notices
  ClearAccount();
  // Both notices are due again, as the next account has not seen them.
  EXPECT_TRUE(m_cross_arena_show_not_pass && m_cross_arena_show_end_sign);
  EXPECT_EQ(game_money(), 0);
  EXPECT_FALSE(m_my_friends);
  EXPECT_EQ(GetAccontResourceMax("game_ap"), 999);
}

TEST_F(Store, TakesHeroesAndStarsFromTheSettings) {
  // The settings fill in stages that are already in the dictionary, so these have to be there
  // before ReloadSettings(). Nothing is found for 1-2-9, and its condition_data stays null.
  own::m_stage_dict["1-2-1"] = MakeRow<t_stage_data>();
  own::m_stage_dict["1-2-9"] = MakeRow<t_stage_data>();
  ReloadSettings();
  EXPECT_EQ(m_stage_dict.at("1-2-1")->condition_data.size(), 3u);
  EXPECT_FALSE(m_stage_dict.at("1-2-9")->condition_data);
  EXPECT_TRUE(m_char_settings_dict.contains("Char_QVMB0001"));
}

TEST_F(Store, TimesFightsInGameTime) {
  SceneObject::Make("Store")->AddComponent("GameDataUpdater");
  SetStageFightingTimerEnable(true);
  // Enabling the timer is not enough; it stands at 0 until StartUpdate() has been called.
  Run(1);
  EXPECT_EQ(GetStageFightingTimer(), 0);
  StartUpdate();
  // At double speed one second of running adds two to the timer, which shows that it follows game
  // time.
  Time::scale = 2;
  Run(1);
  EXPECT_NEAR(GetStageFightingTimer(), 2, 0.01);
  SetStageFightingTimerEnable(false);
  Run(1);
  EXPECT_NEAR(GetStageFightingTimer(), 2, 0.01);
}

TEST_F(Store, AnswersFromSmallTables) {
  // Function 150 comes twice and the later row wins, with level 20 and the flag 0. An unknown
  // function gets level 99.
  SetupTeamlevelUnlockData(Rows<t_team_level_unlock_data>({{10, 150, 1}, {10, 151, 1}, {20, 150, 0}}));
  EXPECT_EQ((std::vector{GetUnlockLevel(150), GetUnlockLevel(151), GetUnlockLevel(152)}), (std::vector{20, 10, 99}));
  EXPECT_FALSE(CheckFunctionOpenFlag(150));
  EXPECT_TRUE(CheckFunctionOpenFlag(151));

  SetupTipsLevelData(Rows<t_tips_level_data>({{2, 8}, {5, 9}}));
  std::vector<int> levels;
  for (int day = 0; day < 8; ++day) levels.push_back(GetTipsLevelByDay(day));
  // A row holds from its day until the next one: days 2 to 4 give 8, and from day 5 on it is 9.
  // Before the first row, day 0 gives 1 and day 1 gives 0.
  EXPECT_EQ(levels, (std::vector{1, 0, 8, 8, 8, 9, 9, 9}));

  SetSystemFlags(Rows<t_system_flags>({{3, 1}, {4, 0}}));
  SetSystemFlags({});  // the answer says nothing of them
  EXPECT_TRUE(IsSystemEnabled(3) && !IsSystemEnabled(4) && !IsSystemEnabled(5));
  // An empty list is an answer and clears the flags, unlike the missing list above, which leaves
  // them alone.
  SetSystemFlags(std::vector<Row<t_system_flags>>());
  EXPECT_FALSE(IsSystemEnabled(3));

  // The message whose number is no number is skipped, and of the two with number 1 the first
  // stays.
  SetSystemMessages(Rows<t_system_message>({{"1", "Hello"}, {"x", "?"}, {"1", "Again"}}));
  EXPECT_EQ(GetSystemMessage(1), "Hello");
  // Here a missing list does clear what was there, other than with the flags.
  SetSystemMessages({});
  EXPECT_EQ(GetSystemMessage(1), "");

  EXPECT_EQ(RandomUserName(), "");
  own::username_array = Rows<t_username>({{"Li", "Bai"}});
  EXPECT_EQ(RandomUserName(), "LiBai");
}

TEST_F(Store, PutsNewsIntoALanguage) {
  SetAnnounceList(Rows<t_announce_list>({{"1", "", "old", "old"}, {"2", "", "old", "old"}}));
  SetAnnounceDescription(
      Rows<t_announce_description>({{"1", "tw", "新", "文"}, {"1", "uk", "new", "words"}, {"2", "tw", "新", "文"}}));
  // News 2 has no text for "uk" and keeps its old one, and the text for "tw" is not used in its
  // place.
  BuildAnnounceByCountry("uk");
  EXPECT_EQ(AnnounceList()[0]->announce_content, "words");
  EXPECT_EQ(AnnounceList()[1]->announce_title, "old");

  // The line that cannot be parsed is left out, and the one after it moves up to index 1.
  ProcessChatData(std::vector<std::string>{R"({"guid":"7","message":"hi"})", "{broken", R"({"message":"there"})"});
  ASSERT_EQ(m_chatroom_data.size(), 2u);
  EXPECT_EQ(m_chatroom_data[1]->message, "there");
}

}  // namespace
