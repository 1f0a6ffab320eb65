// Chapters, stages and what an account did in them.
#pragma once

#include "game/game.h"

struct AdventureData;
struct StageConditionElement;

// One chapter.
struct t_chapter_data {
  RECORD(t_chapter_data)
  FIELD(int, chapter_id);
  FIELD(std::string, chapter_icon);
  FIELD(std::string, chapter_name);
  FIELD(int, flag);
  FIELD(int, team_level) = 99;  // team level required
};

// The reward of a chapter at a difficulty rank, claimed once.
struct t_chapter_reward {
  RECORD(t_chapter_reward)
  FIELD(int, chapter_id);
  FIELD(int, rank_id);  // difficulty rank
  FIELD(int, reward_resource_type);
  FIELD(int, reward_resource_value);  // amount
  FIELD(int, reward_resource_item_id);
  FIELD(std::string, reward_resource_cid);  // hero definition id
  FIELD(int, reward_resource_rank);         // hero rank
  FIELD(std::string, reward_icon);
};

// What all stages have, at one difficulty rank.
struct t_stage_base {
  RECORD(t_stage_base)
  // Chapter; below 100 main chapters, 101 to 199 challenge chapters (shown as the number less 100), 200 and above
  // special chapters.
  FIELD(int, chapter_id);
  FIELD(int, stage_id);   // stage within the chapter
  FIELD(int, rank_id);    // difficulty rank of the stage
  FIELD(int, game_mode);  // game mode of the fight
  FIELD(std::string, stage_name);
  FIELD(int, rank_lv) = 1;            // level of the enemies
  FIELD(int, rank_xml);               // layout variant the battle loads
  FIELD(int, cost_ap);                // stamina cost of a fight
  FIELD(int, pre_cost_ap);            // stamina taken in advance
  FIELD(int, play_limit_per_day);     // fights allowed per day
  FIELD(int, fight_points);           // recommended fight points
  FIELD(int, fight_points_limit);     // fight-point limit
  FIELD(int, boss_flag);              // whether the stage has a boss
  FIELD(std::string, boss_cid);       // boss hero definition id
  FIELD(int, enemies_cnt);            // number of enemies
  FIELD(int, time_limit);             // time limit of the fight
  FIELD(std::string, unlock_stages);  // stage keys unlocked by a clear, separated by ","
  FIELD(int, reward_char_exp);        // hero experience
  FIELD(int, reward_exp);             // team experience
  FIELD(int, reward_money);           // soft currency
  FIELD(int, reward_bonus_min);       // lowest bonus
  FIELD(int, reward_bonus_max);       // highest bonus
  FIELD(int, reward_gold);            // premium currency
  FIELD(int, reward_item_max);        // most items dropped
  FIELD(int, reward_points);
  FIELD(int, reward_stones);    // forging stones
  FIELD(int, reward_hero_exp);  // hero experience items
  FIELD(int, condition_sex);
  FIELD(int, condition_crank);          // hero rank required
  FIELD(int, condition_element_ratio);  // element bonus ratio handed to the game mode
  FIELD(int, condition_team_level);     // team level required
  FIELD(std::string, stage_icon);
  FIELD(std::string, stage_name_icon);  // name picture
  FIELD(int, flag);
};

// A stage of the campaign.
struct t_stage_data : t_stage_base {
  RECORD(t_stage_data, t_stage_base)
  List<Row<StageConditionElement>> condition_data;  // how to earn its stars; attached by the store

  std::string ToString() const { return Join("-", chapter_id, stage_id, rank_id); }  // its key in all tables
};

// The story's chapters lie on the front of the map. Behind each lies a harder one: 101 behind 1.
enum class ChapterKind { Front, Back, Other };
inline ChapterKind KindOf(int chapter) {
  return chapter >= 1 && chapter <= 99      ? ChapterKind::Front
         : chapter >= 101 && chapter <= 199 ? ChapterKind::Back
                                            : ChapterKind::Other;
}

// The chapters of the event stages.
namespace EVENT_STAGE_ID {
enum {
  GOLD_STAGE = 301,
  HERO_EXP_STAGE = 302,
  DAILY_BOSS_STAGE = 200,
  FORGE_STAGE = 305,
  EQUIP_STAR_UP_STAGE = 306,
  RICH_GAME = 201,
  EVOLUTION_STAGE = 309,
  TEAM_FIGHT_STAGE = 310
};
}

// A stage that opens on some days.
struct t_event_stage_data : t_stage_base {
  RECORD(t_event_stage_data, t_stage_base)
  FIELD(int, event_type);
  FIELD(std::string, week);        // days of the week on which it opens
  FIELD(std::string, begin_date);  // first date
  FIELD(std::string, end_date);    // last date
  FIELD(int, date_state);          // opening state
};

// The reward of the first clear of a stage.
struct t_stage_first_clear_reward {
  RECORD(t_stage_first_clear_reward)
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);          // difficulty rank
  FIELD(int, reward_type1);     // first reward type
  FIELD(int, reward_item_id1);  // its item id
  FIELD(int, reward_amount1);   // its amount
  FIELD(int, reward_type2);     // second reward type
  FIELD(int, reward_item_id2);  // its item id
  FIELD(int, reward_amount2);   // its amount
  FIELD(std::string, reward_title);
  FIELD(std::string, reward_title_icon);  // title picture
};

// The reward for all stars of a stage.
struct t_stage_fullstar_reward_data {
  RECORD(t_stage_fullstar_reward_data)
  FIELD(int, chapter_id);
  FIELD(int, rank_id);  // difficulty rank
  FIELD(int, stage_id);
  FIELD(int, reward_type);
  FIELD(int, reward_item_id);
  FIELD(int, reward_amount);
  FIELD(std::string, reward_cid);  // hero definition id
};

// The chance of one reward slot of a stage.
struct t_stage_reward_slot {
  RECORD(t_stage_reward_slot)
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);  // difficulty rank
  FIELD(int, reward_slot);
  FIELD(int, reward_percent);  // chance in percent
};

// The chance of one reward group of a stage.
struct t_stage_reward_group_prop {
  RECORD(t_stage_reward_group_prop)
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);      // difficulty rank
  FIELD(int, group_id);     // reward group
  FIELD(int, item_amount);  // items given
  FIELD(int, group_prop);   // chance
};

// The chance of one rare reward group of a stage.
struct t_stage_reward_group_prop_rare {
  RECORD(t_stage_reward_group_prop_rare)
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);      // difficulty rank
  FIELD(int, group_id);     // reward group
  FIELD(int, item_amount);  // items given
  FIELD(int, group_prop);   // chance
};

// One item of a reward group.
struct t_stage_reward_group_items {
  RECORD(t_stage_reward_group_items)
  FIELD(int, group_id);  // reward group
  FIELD(int, item_id);
};

// A hint shown while a stage loads.
struct t_stage_loading_hint {
  RECORD(t_stage_loading_hint)
  FIELD(std::string, sn);    // row id
  FIELD(std::string, hint);  // hint key
  FIELD(std::string, hint_title);
  FIELD(std::string, hint_content);
};

// A picture shown while a stage loads.
struct t_stage_loading_pic {
  RECORD(t_stage_loading_pic)
  FIELD(std::string, sn);   // row id
  FIELD(std::string, pic);  // picture name
  FIELD(int, flag);
};

// The daily boss of today and the account's fights against it.
struct t_event_stage_daily_boss_data {
  RECORD(t_event_stage_daily_boss_data)
  FIELD(int, boss_stage_id);    // stage of the boss
  FIELD(int, curr_play_times);  // fights done today
};

// The reward of a damage band against a daily boss.
struct t_daily_boss_rewards {
  RECORD(t_daily_boss_rewards)
  FIELD(int, boss_stage_id);  // stage of the boss
  FIELD(int, demage_1);       // lower bound of the damage band
  FIELD(int, demage_2);       // upper bound
  FIELD(std::string, reward_description);
  FIELD(int, reward_package_id);
};

// The account's record of one stage.
struct t_account_stage_log {
  RECORD(t_account_stage_log)
  FIELD(std::string, guid);  // account id
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);                  // difficulty rank
  FIELD(int, game_timer);               // fight time
  FIELD(int, play_times);               // fights done
  FIELD(int, play_times_per_day);       // fights done today
  FIELD(int, win_times);                // wins
  FIELD(std::string, refresh_time);     // date-time text of the last refresh
  FIELD(int, reset_counter);            // resets done
  FIELD(int, stage_star);               // stars earned
  FIELD(int, confirm_fullstar_reward);  // whether the all-stars reward is claimed
};

// One reward rolled for a stage when its fight starts. The stage key parts are texts here.
struct t_account_stage_rewards {
  RECORD(t_account_stage_rewards)
  FIELD(std::string, sn);          // row id
  FIELD(std::string, guid);        // account id
  FIELD(std::string, chapter_id);  // chapter as text
  FIELD(std::string, stage_id);    // stage as text
  FIELD(std::string, rank_id);     // difficulty rank as text
  FIELD(int, reward_type);
  FIELD(int, reward_item_id);
  FIELD(int, reward_item_amount);
  FIELD(std::string, reward_cid);  // hero definition id
  FIELD(int, reward_crank);        // hero rank
};

// A chapter reward the account has claimed.
struct t_account_chapter_reward {
  RECORD(t_account_chapter_reward)
  FIELD(std::string, guid);  // account id
  FIELD(int, chapter_id);
  FIELD(int, rank_id);  // difficulty rank
};

// A stage whose first-clear reward the account has received.
struct t_account_first_clear_reward_records {
  RECORD(t_account_first_clear_reward_records)
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);  // difficulty rank
};

// One entry of a stage's ranking of best players (chapter lords).
struct t_chapter_lords_records {
  RECORD(t_chapter_lords_records)
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(std::string, guid);      // player account id
  FIELD(int, ranking);           // place
  FIELD(std::string, username);  // player name
  FIELD(int, score);
  FIELD(std::string, cid);  // hero definition id shown
};

// An adventure encounter offered to the account after a stage.
struct t_account_adventure_record {
  RECORD(t_account_adventure_record)
  FIELD(std::string, sn);              // row id
  FIELD(std::string, guid);            // account id
  FIELD(int, group);                   // encounter group
  FIELD(int, type);                    // encounter kind
  FIELD(std::string, appear_time);     // date-time text of its appearance
  FIELD(std::string, disappear_time);  // date-time text of its end
  FIELD(int, cost_type);
  FIELD(int, cost_value);
  FIELD(int, exc_type);               // reward type
  FIELD(int, exc_item_id);            // reward item id
  FIELD(int, exc_value);              // reward amount
  Row<AdventureData> adventure_data;  // screen-side object of the adventure screens; not carried by the JSON
};
