/*
 * Replays log entries written as text and checks what they leave in the tables of GameDataSystem.
 * Semicolons part the entries, commas their fields, and the first field picks the change to make.
 * Replay hands the text to DbLogProcess, and the tests then read the tables back, often as the
 * text that Changes makes of a row. The tables are shared by the cases of a test, so many a case
 * starts from what the one before it left behind, and moving it changes the result to expect.
 */
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// Gives the account one hero, sn 7, and things to change around him: weapon e1, which he wears,
// artifact e2, which nobody wears, and spell book b1, which is his.
class AccountLog : public Store {
 protected:
  AccountLog() {
    // Entries that name an account are held against this guid: +master_exp for "you" is left out
    // further down, that for "me" counts.
    GameGlobalVariables::account_guid = "me";
    hero->sn = "7";
    hero->cid = "QVMB0001";
    // Both tables and the fixture hold the same row, so a change found by sn or by cid shows in
    // hero at once.
    own::m_warehouse_chars["7"] = own::m_warehouse_chars_cids["QVMB0001"] = hero;
    Replay("+equip,e1,1001,3,7,1,0,2,0;+equip,e2,1060,1,0,0,0,0,0;+spell,b1,501,1,1,7,2");
  }
  // One row as the JSON that it would come as, without what has its default.
  template <class T> static std::string Changes(const T& row) {
    // Going through JSON lets the fields of any row type be walked by name. A field that equals
    // T's default is dropped, so a field that an entry sets back to its default vanishes from the
    // text.
    const auto all = ReadJson<Json::Value>(WriteJson(row)), none = ReadJson<Json::Value>(WriteJson(T{}));
    std::string changes;
    for (const auto& [name, value] : all.members()) {
      if (!(value == none[name])) changes += name + ":" + WriteJson(value) + " ";
    }
    return changes;
  }

  Row<t_account_warehouse_char> hero = MakeRow<t_account_warehouse_char>();
};

TEST_F(AccountLog, ChangesAmountsWithinTheirLimits) {
  // The amount carries over from case to case: 100 + 50 - 20 = 130, then taking 500 stops at 0.
  // Additions stop at the 99999999 that Store gives game_money, but ar= may go beyond it, and
  // adding 0 then doesn't pull the amount back down.
  const std::pair<const char*, int> cases[] = {
      {"ar=,2,100", 100},
      {"ar+,2,50;ar-,2,20", 130},
      {"ar-,2,500", 0},
      {"ar+,2,2000000000;ar+,2,2000000000", 99999999},
      {"ar=,2,2000000000", 2000000000},  // the server may
      {"ar+,2,0", 2000000000},
      {"ar=,2,7;ar+,2;ar+,2,x;ar+,2,1;;AR+,2,1; ar+,2,1;nonsense,2,1;ar+,2,1,", 9},  // what does not fit is left out
  };
  for (const auto& [entry, amount] : cases) {
    Replay(entry);
    EXPECT_EQ(GetAccountResource("game_money"), amount) << entry;
  }
  // With no table to give a limit, the largest int is the limit; the plain sum of 4000000000 would
  // overflow.
  Replay("ar+,777,2000000000;ar+,777,2000000000");  // a currency that no table has
  EXPECT_EQ(GetAccountResource(777), 2147483647);
}

TEST_F(AccountLog, TellsOnceThatCurrenciesChanged) {
  const auto updater = SceneObject::Make("Store")->AddComponent("GameDataUpdater");
  int told = 0;
  GameEventManager::addEventListener(GameEventDef::ON_GAME_AP_UPDATE, {updater.get(), [&](GameEvent&) { ++told; }},
                                     true);
  Replay("ar+,2,5;ar+,1,5;ar-,1,1");
  // Replay sends no event itself. It comes once time runs on, and three changes to two currencies
  // share one.
  EXPECT_EQ(told, 0);
  Run(0.1);
  EXPECT_EQ(told, 1);
  Replay("char+exp,7,0,0,50,0,12");
  Run(0.1);
  EXPECT_EQ(told, 1);
}

TEST_F(AccountLog, ChangesHeroes) {
  const std::string own = "sn:\"7\" cid:\"QVMB0001\" ";
  // Some entries have to change nothing: rank is no destiny field, 7 is beyond the six star-ups,
  // and there is no hero 8. Star-up 0 raises star and clears the star-ups, so the 9 set just
  // before it is gone. Str-spell counts each level as at least 1 before it raises the fourth,
  // which turns a fresh row into 1,1,1,2,1,1,1.
  const std::pair<const char*, std::string> cases[] = {
      {"char+exp,7,0,0,50,0,12", "level:12 add_exp:50 "},
      {"destiny-up-char,7,0,destiny_cri,4;destiny-up-char,7,0,rank,4", "destiny_cri:4 "},
      {"refresh-magic-pieces,7,5;str-char,7;str-char,7", "strengthen:2 "},
      {"star-up-char,7,6,9;star-up-char,7,7,9", "star_up_6:9 star_ups:[0,0,0,0,0,9] "},
      {"star-up-char,7,1,9;star-up-char,7,0,0", "star:1 "},
      {"str-spell,7,4",
       "spell_lv_1:1 spell_lv_2:1 spell_lv_3:1 passive_lv_1:2 passive_lv_2:1 spell_lvs:[1,1,1,2,1,1,1] "},
      {"update-char-fight-points,7,1,2,3;char+exp,8,0,0,50,0,12",
       "fight_points:1 next_fight_points:3 skill_fight_points:2 "},
  };
  // Each case starts from a fresh row. Assigning through the pointer keeps the row that the tables
  // hold; a new row in hero would leave them with the old one.
  for (const auto& [entry, changes] : cases) {
    *hero = t_account_warehouse_char{};
    hero->sn = "7";
    hero->cid = "QVMB0001";
    Replay(entry);
    EXPECT_EQ(Changes(*hero), own + changes) << entry;
  }
  // Recasting spares destiny_rev: the 4 set just before it is still there.
  Replay("destiny-up-char,7,0,destiny_rev,4;recasting-char,7");
  EXPECT_EQ(hero->destiny_rev, 4);
  EXPECT_EQ(hero->destiny_cri + hero->star, 0);
  EXPECT_EQ(hero->passive_lv_1 + hero->level, 2);
}

TEST_F(AccountLog, TakesAHeroAwayWithAllThatPointsAtHim) {
  // He takes position 1 in each team, so the text built below has one sign per team, in the order
  // of m_team_dict: 0 where he was taken out, 7 where he stays.
  for (const auto& [type, team] : m_team_dict) team->SetCharSn(1, "7");
  const auto weapon = GetEquip("e1", ITEM_TYPE::WEAPON);
  EXPECT_EQ(weapon->equip_char_sn, "7");
  Replay("-char,7");
  // His spell book goes with him, while the weapon stays in the warehouse and only loses its
  // wearer.
  EXPECT_TRUE(m_warehouse_chars.empty() && m_warehouse_chars_cids.empty() && m_warehouse_spell_books.empty());
  EXPECT_EQ(weapon->equip_char_sn, "0");
  std::string teams;
  for (const auto& [type, team] : m_team_dict) teams += team->GetCharSn(1);
  EXPECT_EQ(teams, "000077000");  // the escort's are on their way
}

TEST_F(AccountLog, ChangesEquipmentAndStacks) {
  struct Case {
    const char* entry;
    const char* sn;
    int sub_type;
    const char* row;  // none: it is gone
  };
  // The cases build on one another. Without a number str-equip adds a level, twice from 3 to 5;
  // with a 9 it sets it. Forging adds, 2 + 3 = 5. Recasting drops level, forging and star_exp and
  // sets star to 1, but spares enchanting and fight_points. There is no hero "nobody", so e1 stays
  // unworn.
  const Case cases[] = {
      {"", "e1", 21, R"(equip_id:1001 equip_level:3 equip_char_sn:"7" pos:1 forging:2 star:1 )"},
      {"str-equip,e1,21;str-equip,e1,21", "e1", 21,
       R"(equip_id:1001 equip_level:5 equip_char_sn:"7" pos:1 forging:2 star:1 )"},
      {"str-equip,e1,21,9;forging-equip,e1,21,3;star-up-equip,e1,21,0,4;star-up-equip-exp,e1,21,6;enchanting-equip,e1,"
       "21,8;"
       "update-equip-fight-points,e1,21,77",
       "e1", 21,
       R"(equip_id:1001 equip_level:9 equip_char_sn:"7" pos:1 forging:5 enchanting:8 star:4 star_exp:6 fight_points:77 )"},
      {"recasting-equip,e1,21;uneq-char,e1,21", "e1", 21,
       R"(equip_id:1001 equip_char_sn:"0" enchanting:8 star:1 fight_points:77 )"},
      {"key-str-up-equip,e1,2,21;eq-char,e1,1,nobody,21", "e1", 21,
       R"(equip_id:1001 equip_level:2 equip_char_sn:"0" enchanting:8 star:1 fight_points:77 )"},
      {"str-artifact,e2,4,55;eq-char,e2,4,7,61", "e2", 62,
       R"(equip_id:1060 equip_level:4 equip_char_sn:"7" pos:4 strengthen_exp:55 star:1 )"},
      {"-equip,e1,21", "e1", 21, ""},
  };
  for (const auto& [entry, sn, sub_type, row] : cases) {
    Replay(entry);
    const auto equip = GetEquip(sn, sub_type);
    // An item that is gone gives an empty text, which matches a case with an empty row.
    EXPECT_EQ(equip ? Changes(*equip) : "", *row ? "sn:\"" + std::string(sn) + "\" guid:\"me\" " + row : "") << entry;
  }

  // Stacks are kept by item id: s2 joins the stack of s1, 5 + 2 - 3 = 4. Taking 9 of 1 leaves the
  // row with its default number rather than -8. The deletion for "you" doesn't touch the 3
  // artifact pieces.
  Replay(
      "+fusion,s1,2001,5;+fusion,s2,2001,2;-fusion,2001,3;+store,s3,3001,1;-store,3001,9;"
      "add-pieces,s4,4001,5;del-pieces,4001,2;add-artifact-pieces,0,1060,2,5001,3;del-artifact-pieces,you,5001,1");
  EXPECT_EQ(Changes(*m_warehouse_fusion_items.at("2001")), R"(sn:"s1" fusion_item_id:2001 numbers:4 )");
  EXPECT_EQ(Changes(*m_warehouse_store_items.at("3001")), R"(sn:"s3" store_item_id:3001 )");
  EXPECT_EQ(Changes(*m_warehouse_pieces.at("4001")), R"(sn:"s4" guid:"me" piece_id:4001 numbers:3 )");
  EXPECT_EQ(m_warehouse_artifact_pieces_data.at(1060)->data_dict[2]->numbers, 3);
}

TEST_F(AccountLog, ShowsWhatCameIn) {
  m_account_level->team_exp = 40;
  const auto shown = [](const t_reward_info& info) {
    std::string text;
    for (const auto& reward : info.m_merged_reward_currency) text += Join("x", reward->type, reward->amount) + " ";
    for (const auto& item : info.m_merged_reward_items) text += Join("x", item->item_id, item->item_amount) + " ";
    for (const auto& hero : info.m_merged_reward_chars) text += Join("x", hero->char_id, hero->char_amount) + " ";
    return text;
  };
  // What was spent isn't taken off: 5 and 5 show as 2x10 despite the 3 paid between. Team_exp=
  // gives the new total, so 50 after 40 shows as 10 of currency 61. Equal items and heroes are
  // merged, 2 + 3 = 5 and 1 + 2 = 3. Each playstage-quickly-log opens a new pass, so one with
  // nothing after it gives an empty pass.
  const std::pair<const char*, std::vector<std::string>> cases[] = {
      {"ar+,2,5;ar-,2,3;ar+,2,5;ar+,1,0;team_exp=,0,50,3", {"2x10 61x10 "}},
      {"+store,s,3001,2;+equip,e9,2001,1,0,0,0,0,0;+store,s,3001,3", {"3001x5 2001x1 "}},
      {"+char,8,QVMB0001,3,0,0,0,0,1;+char,9,QVMB0001,x,0,0,0,0,2;+char,0,QVMB0002,1,0,0,1,77,20", {"QVMB0001x3 "}},
      {"playstage-quickly-log;ar+,2,1;playstage-quickly-log;ar+,2,2;playstage-quickly-log", {"2x1 ", "2x2 ", ""}},
  };
  for (const auto& [entry, passes] : cases) {
    ResetRewardLogs();
    Replay(entry);
    std::vector<std::string> got;
    for (const auto& info : GetCacheRewardInfoList()) got.push_back(shown(*info));
    EXPECT_EQ(got, passes) << entry;
  }
  Replay("ar+,2,4");
  BuildRewardLogs();
  EXPECT_EQ(shown(*GetCacheRewardInfoTemp()), "2x4 ");  // the last answer alone
}

TEST_F(AccountLog, ResetsEventChaptersAsAWhole) {
  const auto add = [](int chapter, int stage, int limit) {
    own::m_stage_dict[Join("-", chapter, stage, 1)] = MakeRow<t_stage_data>();
    m_stage_dict.at(Join("-", chapter, stage, 1))->play_limit_per_day = limit;
    const auto log = MakeRow(t_account_stage_log{"me", chapter, stage, 1, 0, 9, 9});
    own::m_dict_account_stage_logs[Join("-", chapter, stage, 1)] = log;
    return log;
  };
  // In chapter 3 only the stage named is reset, and 3-2 keeps its 9. In chapter 250 the entry
  // names stage 3, yet stages 1 and 2 change as well: the one with a daily limit goes to 1, the
  // one without to 0.
  const auto main = add(3, 1, 5), other = add(3, 2, 5), limited = add(250, 1, 5), free = add(250, 2, 0);
  RebuildAccountStageLogs();
  Replay("+reset_challenge_stage_counter,3,1,1,2;+reset_challenge_stage_counter,250,3,1,1");
  EXPECT_EQ((std::vector{main->reset_counter, main->play_times_per_day, other->play_times_per_day,
                         limited->play_times_per_day, free->play_times_per_day}),
            (std::vector{2, 0, 9, 1, 0}));
  // The four logs added above and one for 250-3, which had none.
  EXPECT_EQ(m_account_stage_logs.size(), 5u);
}

TEST_F(AccountLog, KeepsActivitiesUpToDate) {
  const auto first = MakeRow<t_account_activity_records>(), second = MakeRow<t_account_activity_records>();
  own::m_account_activity_records_dict["s"][1] = first;
  own::m_account_activity_records_dict["s"][2] = second;
  // The second confirmation leaves the flag at 1, so it is set and not counted up. Schedule t has
  // no records and is passed over.
  Replay(
      "buy_activity_reward,0,s,113,2,5,2024-1-1 "
      "8:0:0;confirm_activity_reward,0,s,0,1,1;confirm_activity_reward,0,t,0,1,1");
  EXPECT_EQ(Changes(*first), "flag:1 ");
  EXPECT_EQ(Changes(*second), R"(buy_time:"2024-1-1 8:0:0" buy:5 )");

  own::m_activity_record_check_time = "2024-1-1 8:0:0";
  // Only a readable time later than the last check asks for a refresh: 7:00 is before 8:00, and
  // "no date" can't be compared.
  Replay("ref_activity_records_time,0,2024-1-1 7:0:0;ref_activity_records_time,0,no date");
  EXPECT_FALSE(m_refresh_activity_records);
  Replay("ref_activity_records_time,0,2024-1-1 9:0:0");
  EXPECT_TRUE(m_refresh_activity_records);
}

TEST_F(AccountLog, KeepsRecordsOfAllElse) {
  own::m_daily_mission_record_list = Rows<t_daily_mission_record>({{5, 1}, {6, 1}, {5, 2}});
  own::m_my_friends = Rows<t_account_friends_info>({{"a", 3, 1}, {"b", 4, 1}});
  own::m_account_mails_arr = Rows<t_account_mail_info>({{"m1"}, {"m2"}});
  for (const auto& mail : m_account_mails_arr) own::m_account_mails[mail->sn] = mail;
  own::m_account_master_level = MakeRow(t_account_master_level{"me"});
  // Several entries must have no effect of their own: the shop_rec that lacks its count, the
  // repeated opponent and the repeated blocked force. The shop_rec of shop 5 must not replace that
  // of shop 9, though item and count are the same.
  Replay(
      "update-daily-mission,5,0,7;confirm-xiatravel-reward,0,3;delete-mail,0,m1;+master_exp,you,5;+master_exp,me,4;"
      "setup-vip,6;shop_rec,0,3,17,2;shop_rec,0,9,1,4;shop_rec,0,5,1,4;shop_rec,0,3,17;add_buy_money_record,me,1,2,3,4;"
      "+buy_vip_package_records,6,900;confirm_team_level_reward,0,12,2024-1-1;stage-first-play-log,1,2,3;"
      "+pvp_af_account,g1,0,5001;+pvp_af_account,g1,0,5001;+pvp_af_account,g2,2,5001;pvp-af-match-result,0,0,3,1;"
      "escort-robed-data,you,1,2,3,0,QVMB0001,8;gvg_fight_reward,0,1,2,3;block-force-id,2;block-force-id,2;"
      "xiatravel-change-mission,0,1,5;ach-v=,7,5;+ach-v,7,2;ach-v=,7,5");
  // Friend a has lost his mission_state of 1, because the reward for mission_order 3 was
  // confirmed; friend b keeps his.
  const std::pair<std::string, std::string> cases[] = {
      {Changes(*m_daily_mission_record_list[0]), "mission_type:5 order:1 cur_value:7 "},
      {Changes(*m_daily_mission_record_list[1]), "mission_type:6 order:1 "},
      {Changes(*m_my_friends[0]), R"(friend_guid:"a" mission_order:3 )"},
      {Changes(*m_my_friends[1]), R"(friend_guid:"b" mission_order:4 mission_state:1 )"},
      {Join(" ", m_account_mails_arr.size(), m_account_mails.size(), m_account_mails_arr[0]->sn), "1 1 m2"},
      {Changes(*m_account_master_level), R"(guid:"me" add_exp:4 )"},
      {Changes(*m_account_level), "vip:6 "},
      {Changes(*m_market_item_record_dict.at(17)), "shop_id:3 shop_item_id:17 shop_counter:2 "},
      {Changes(*m_buy_pvp_af_ap_shop_records), "shop_id:9 shop_item_id:1 shop_counter:4 "},
      {Changes(*m_account_buy_money_records[0]), R"(guid:"me" times:1 cost_cnt:2 receive_cnt:3 crit_ratio:4 )"},
      {Changes(*m_account_vip_package_records_dict.at(6)[0]), R"(guid:"me" vip_level:6 package_id:900 )"},
      {Changes(*m_team_lv_reward_records_dict.at(12)), R"(guid:"me" team_level:12 received_date:"2024-1-1" )"},
      {m_account_first_clear_reward_dict.begin()->first, "1-2-3"},
      {Join(" ", m_pvp_af_match_opponents_pc.at(5001)->opponent_guids.size(), m_pvp_af_match_opponents_npc_h.size(),
            m_pvp_af_match_refresh.size(), m_pvp_af_now_match_logs),
       "1 1 1 3,1"},
      {Join(" ", m_escort_robed_string_data[0], m_escort_robed_string_data[2], m_escort_robed_int_data[2],
            m_now_escort_robed_augur_id),
       "you QVMB0001 3 8"},
      {Join(" ", m_force_battle_reward->force_merit_point, m_BlockForceIds.size(),
            m_account_xiatravel_change_mission_dict.at(1), m_account_achievement_values.at(7)),
       "2 1 5 5"},
  };
  for (const auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
}

}  // namespace
