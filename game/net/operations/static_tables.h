// Tables and texts that are the same for all players.
#pragma once

#include "game/data/records/arenas.h"
#include "game/data/records/forces.h"
#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/journeys.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"
#include "game/data/records/social.h"
#include "game/data/records/stages.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"

// The device keeps these, and the store takes them in one after the other, over many frames.
template <class T> struct StaticTableHandler : Handler<T> {
  static constexpr auto kErrors = Errors::kNoAnswer;  // a refusal is shown by whoever asked
  using Request = KeptAnswerRequest;
  // A static of a template, so each T has its own flag, and one table's readiness says nothing of
  // another's. FillStepByStep raises it after the last step.
  static inline bool s_bDataReady = false;  // the store has had a whole set in this run
  // this-> is needed, as the function comes from a base that depends on T and would not be found
  // by its bare name. The handlers below supply RebuildData and leave OnSuccess as it is.
  void OnSuccess() override { this->SetupAfterResponse(); }
};

// Costs, flags, timers, VIP, team levels, items, magic weapons and team stages, taken in by 23
// steps.
struct GetStaticTable_Basic : StaticTableHandler<GetStaticTable_Basic> {
  // The steps read these fields by name through generic lambdas, so a renamed or removed field
  // shows up as a compile error in static_tables.cpp and not here.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_game_cost_data>>, game_cost_data);
    FIELD(List<Row<t_market_cost_type>>, market_cost_type);
    FIELD(List<Row<t_system_flags>>, system_flags);
    FIELD(List<Row<t_timer_def>>, timer_def);
    FIELD(List<Row<t_vip_def_data>>, vip_def_data);
    // Handed over together with vip_unlock_data_rows and vip_type_rows in one BuildVipData call,
    // so the three have to come in the same answer.
    FIELD(List<Row<t_vip_def>>, vip_def_rows);
    FIELD(List<Row<t_vip_unlock_data>>, vip_unlock_data_rows);
    FIELD(List<Row<t_vip_type>>, vip_type_rows);
    FIELD(List<Row<t_team_level_data>>, team_level_data);
    FIELD(List<Row<t_team_level_unlock_data>>, team_level_unlock_data);
    FIELD(List<Row<t_item_data>>, item_data_rows);
    FIELD(List<Row<t_fusion_set>>, fusion_set_rows);
    FIELD(List<Row<t_market_exchange_hero_data>>, market_exchange_hero_data);
    FIELD(List<Row<t_tips_level_data>>, tips_level_data_rows);
    FIELD(List<Row<t_ui_def>>, ui_def_rows);
    FIELD(List<Row<t_team_level_reward_data>>, team_level_reward_data_rows);
    FIELD(List<Row<t_friend_count_limit_data>>, friend_count_limit_data);
    FIELD(List<Row<t_draw_card_fake_random_data>>, draw_card_fake_random_data_rows);
    FIELD(List<Row<t_master_level_data>>, master_level_data_rows);
    FIELD(List<Row<t_magic_weapon_unlock_data>>, magic_weapon_unlock_data_rows);
    FIELD(List<Row<t_magic_weapon_cost_data>>, magic_weapon_cost_data_rows);
    FIELD(List<Row<t_magic_weapon_values_limit>>, magic_weapon_values_limit_rows);
    FIELD(List<Row<t_magic_weapon_icon_data>>, magic_weapon_icon_data_rows);
    FIELD(List<Row<t_team_level_package_data>>, team_level_package_data_rows);
    FIELD(List<Row<t_team_stage_char_data>>, team_stage_char_data_rows);
    FIELD(List<Row<t_team_stage_reward_cost>>, team_stage_reward_cost_rows);
    FIELD(List<Row<t_team_stage_boss_data>>, team_stage_boss_data_rows);
  };
  // Returns before anything is stored: the routine first waits for the end of the frame and then
  // works through the following ones.
  Routine RebuildData(Row<WWWResponse> response) override;
};

// Heroes with their passives, growth, strengthening, karma and evolution. It is the longest of the
// sets, so its store takes the most frames to fill.
struct GetStaticTable_Character : StaticTableHandler<GetStaticTable_Character> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_character_data>>, character_data_rows);
    FIELD(List<Row<t_character_value>>, character_value_rows);
    // Stored one step before character_value_rows, although declared after it.
    FIELD(List<Row<t_character_base_value>>, character_base_value_rows);
    FIELD(List<Row<t_exp_data>>, exp_data_rows);
    FIELD(List<Row<t_star_up_set>>, star_up_set_rows);
    FIELD(List<Row<t_star_up_value>>, star_up_value_rows);
    FIELD(List<Row<t_star_up_equip_set>>, star_up_set_equip_rows);
    FIELD(List<Row<t_star_up_equip_exp_set>>, star_up_set_equip_exp_rows);
    FIELD(List<Row<t_star_up_equip_ability_set>>, star_up_set_equip_ability_rows);
    FIELD(List<Row<t_star_up_equip_money_data>>, star_up_set_equip_money_rows);
    FIELD(List<Row<t_spell_up_money_set>>, spell_up_money_rows);
    FIELD(List<Row<t_strengthen_data_char>>, strengthen_data_char);
    // Has the same row type as strengthen_data_spell_book. SetupStrengthenData tells the two apart
    // only by the argument's position, so the compiler would not notice a swap.
    FIELD(List<Row<t_strengthen_data>>, strengthen_data_equip);
    FIELD(List<Row<t_strengthen_data>>, strengthen_data_spell_book);
    FIELD(List<Row<t_strengthen_data_artifact>>, strengthen_data_artifact);
    FIELD(List<Row<t_strengthen_artifact_value>>, strengthen_artifact_value_rows);
    FIELD(List<Row<t_strengthen_forging_equip>>, strengthen_forging_equip);
    FIELD(List<Row<t_karma_data>>, karma_data_rows);
    FIELD(List<Row<t_character_karma_data>>, character_karma_data_rows);
    FIELD(List<Row<t_aura_data>>, aura_data_rows);
    FIELD(List<Row<t_char_exc_hero_point_data>>, char_exc_hero_point_data_rows);
    FIELD(List<Row<t_merge_fusion_data>>, merge_fusion_data_rows);
    FIELD(List<Row<t_recycle_cost_data>>, recycle_cost_data_rows);
    // Goes in with the strengthen tables above, as the last argument of SetupStrengthenData.
    FIELD(List<Row<t_strengthen_equip_gap>>, strengthen_equip_gap_rows);
    // Not part of SetupStrengthenData: it has its own step, two steps later.
    FIELD(List<Row<t_strengthen_data_artifact_level>>, strengthen_data_artifact_level_data_rows);
    FIELD(List<Row<t_character_passive_data>>, character_passive_data_rows);
    FIELD(List<Row<t_character_passive_unlock_data>>, character_passive_unlock_data_rows);
    FIELD(List<Row<t_character_speciality_data>>, character_speciality_data_rows);
    FIELD(List<Row<t_speciality_def>>, speciality_def_rows);
    FIELD(List<Row<t_xiatravel_match_ratio_data>>, xiatravel_match_ratio_rows);
    FIELD(List<Row<t_xiatravel_change_mission_cost>>, xiatravel_change_mission_cost_rows);
    FIELD(List<Row<t_exchange_train_cost_data>>, exchange_train_cost_data_rows);
    FIELD(List<Row<t_game_evolution_data>>, game_evolution_data_rows);
    FIELD(List<Row<t_evolution_character_data>>, evolution_character_data_rows);
    FIELD(List<Row<t_evolution_cost_data>>, evolution_cost_data_rows);
    FIELD(List<Row<t_evolution_slot>>, evolution_slot_rows);
    FIELD(List<Row<t_evolution_type_slot_data>>, evolution_type_slot_data_rows);
    FIELD(List<Row<t_evolution_slot_cost>>, evolution_slot_cost_rows);
  };
  Routine RebuildData(Row<WWWResponse> response) override;
};

// Stages and chapters with their rewards and drops, followed by the escort and the force tables,
// in 20 steps.
struct GetStaticTable_Stage : StaticTableHandler<GetStaticTable_Stage> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_game_parameters>>, game_parameters);
    // Declared ahead of stage_data but stored after it, since chapters are built from stages
    // already in the store.
    FIELD(List<Row<t_chapter_data>>, chapter_data);
    FIELD(List<Row<t_chapter_reward>>, chapter_reward);
    FIELD(List<Row<t_stage_fullstar_reward_data>>, stage_fullstar_reward);
    FIELD(List<Row<t_stage_data>>, stage_data);
    // Passed to BuildStageDrops in one call with the two prop tables below, so stage drops are
    // never built from only one of them.
    FIELD(List<Row<t_stage_reward_group_items>>, stage_reward_group_items);
    FIELD(List<Row<t_stage_reward_group_prop>>, stage_reward_group_prop);
    FIELD(List<Row<t_stage_reward_group_prop_rare>>, stage_reward_group_prop_rare);
    FIELD(List<Row<t_stage_reward_slot>>, stage_reward_slot);
    FIELD(List<Row<t_stage_loading_hint>>, stage_loading_hints);
    FIELD(List<Row<t_stage_loading_pic>>, stage_loading_pics);
    FIELD(List<Row<t_daily_boss_rewards>>, daily_boss_rewards);
    FIELD(List<Row<t_escort_cart_data>>, escort_cart_data_rows);
    FIELD(List<Row<t_escort_augur_data>>, escort_augur_data_rows);
    FIELD(List<Row<t_escort_guard_event_data>>, escort_guard_event_data_rows);
    FIELD(List<Row<t_escort_guard_result_data>>, escort_guard_result_data_rows);
    FIELD(List<Row<t_escort_path_npc_rob_data>>, escort_path_npc_rob_data_rows);
    FIELD(List<Row<t_game_force_data>>, game_force_data_rows);
    FIELD(List<Row<t_force_mission_data>>, force_mission_data_rows);
    FIELD(List<Row<t_force_treasure_data>>, force_treasure_data_rows);
    FIELD(List<Row<t_force_stage_reward>>, force_stage_reward_rows);
    FIELD(List<Row<t_force_resource_cost_data>>, force_resource_cost_data_rows);
    FIELD(List<Row<t_force_rank_name>>, force_rank_name_data_rows);
    // Assigned to the store as it is, in the last step, with no function to rebuild it.
    FIELD(List<Row<t_force_battle_ranking_reward>>, force_battle_ranking_reward);
    // Taken in by the eighth step, before the escort and force tables declared above it.
    FIELD(List<Row<t_stage_first_clear_reward>>, stage_first_clear_reward);
  };
  Routine RebuildData(Row<WWWResponse> response) override;
};

// The cross arena's groups, matches and rewards. With three steps the set is complete after three
// frame waits.
struct GetStaticTable_CrossArena : StaticTableHandler<GetStaticTable_CrossArena> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_schedule_group>>, schedule_group);
    // Kept as a list in the store. The dictionary that belongs to it is emptied whenever a new
    // list arrives.
    FIELD(List<Row<t_cross_arena_schedule_match>>, schedule_match);
    FIELD(List<Row<t_cross_arena_reward_data>>, reward_data);
  };
  Routine RebuildData(Row<WWWResponse> response) override;
};

// Error texts and bad words. The language table has to be in place before this is taken in, or the
// texts are looked up without it.
struct GetStringTableHandler : StaticTableHandler<GetStringTableHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_string_table>>, string_table);
    FIELD(List<Row<t_bad_words_utf>>, bad_words_utf);
  };
  Routine RebuildData(Row<WWWResponse> response) override;
};

// Brings the same two tables as GetStringTableHandler, and with them system and game messages,
// tips and push messages.
struct GetStaticMessageHandler : StaticTableHandler<GetStaticMessageHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_string_table>>, string_table);
    FIELD(List<Row<t_system_message>>, system_messages);
    // Has the row type of system_messages, so only the field's name keeps the two lists apart.
    FIELD(List<Row<t_system_message>>, game_messages);
    FIELD(List<Row<t_tips_def_data>>, tips_def_data);
    FIELD(List<Row<t_push_message>>, push_message);
    FIELD(List<Row<t_bad_words_utf>>, bad_words_utf);
  };
  Routine RebuildData(Row<WWWResponse> response) override;
};

// Derives from Handler and not from StaticTableHandler, so it has no s_bDataReady and does not use
// KeptAnswerRequest, and its answer is passed on within OnSuccess. MultilanguageManager, which it
// fills, is where BuildStringTable looks up its texts, so it belongs before the two text handlers.
struct GetMultilanguageTable : Handler<GetMultilanguageTable> {
  static constexpr auto kSuccess = Success::kZeroOrOne;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, md5);
    // Read again after success, when the dictionary is built for this id.
    FIELD(std::string, country_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_multi_language_country_set>>, multi_language_country_set);
    FIELD(List<Row<t_multi_language_table>>, multi_language_table);
  };
  void OnSuccess() override;
};
