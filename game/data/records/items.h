// What items are, and how things grow.
#pragma once

#include "game/game.h"

// The definition of one item: equipment, spell book, fusion material, stored item, piece or artifact; keyed by `guid`.
struct t_item_data {
  RECORD(t_item_data)
  FIELD(int, guid);                      // item id (a number, despite the name)
  FIELD(std::string, c_name);            // name
  FIELD(int, item_type);                 // kind (ITEM_TYPE 1 to 6)
  FIELD(int, sub_type);                  // sub type (ITEM_TYPE 11 and above)
  FIELD(int, rank);                      // rank (quality)
  FIELD(int, base_type);                 // main value type (ITEM_EFFECT)
  FIELD(int, base_value);                // main value at level 0
  FIELD(int, base_lv_gap);               // main value added per level
  FIELD(int, plus_type_1);               // first extra value type
  FIELD(int, plus_value_1);              // first extra value
  FIELD(int, plus_lv_gap_1);             // first extra value added per level
  FIELD(int, plus_type_2);               // second extra value type
  FIELD(int, plus_value_2);              // second extra value
  FIELD(int, plus_lv_gap_2);             // second extra value added per level
  FIELD(int, sell_money);                // soft currency when sold
  FIELD(std::string, icon);              // icon name
  FIELD(std::string, description);       // text
  FIELD(std::string, sub_description);   // second text
  FIELD(std::string, drop_description);  // where it drops
  FIELD(int, id_tag);                    // kind-dependent id (see below)
  FIELD(int, rank_tag);                  // kind-dependent key (see below)
  FIELD(std::string, string_tag);        // kind-dependent text (see below)
  FIELD(int, int_tag);                   // kind-dependent number (see below)
};

// The cost of recycling a hero or an equipment of a rank.
struct t_recycle_cost_data {
  RECORD(t_recycle_cost_data)
  FIELD(int, type);  // what is recycled (RECYCLE_TYPE)
  FIELD(int, rank);  // rank
  FIELD(int, cost);  // cost
};

// The soft-currency cost of one strengthen step of an equipment or of a spell book (the same row type serves both
// tables).
struct t_strengthen_data {
  RECORD(t_strengthen_data)
  FIELD(int, rank);        // item rank
  FIELD(int, strengthen);  // strengthen level
  FIELD(int, sub_type);    // item sub type (equipment table)
  FIELD(int, money);       // soft-currency cost
};

// The cost and growth of one hero strengthen step.
struct t_strengthen_data_char {
  RECORD(t_strengthen_data_char)
  FIELD(int, rank);               // hero rank
  FIELD(int, talent);             // talent grade
  FIELD(int, strengthen);         // strengthen level
  FIELD(int, up_gap_value);       // growth added to the value steps
  FIELD(int, money);              // soft-currency cost
  FIELD(int, pieces);             // hero pieces needed
  FIELD(int, magic_piece_limit);  // magic pieces allowed
  FIELD(int, master_exp);         // master experience given
};

// A spell-book merge step.
struct t_strengthen_data_spell_book {
  int main_rank = 0;   // rank of the book kept
  int main_level = 0;  // its level
  int sub_rank = 0;    // rank of the book used up
  int sub_level = 0;   // its level
  int success = 0;     // success chance
  int money = 0;       // soft-currency cost
};

// The strengthen value step of an equipment type and rank.
struct t_strengthen_equip_gap {
  RECORD(t_strengthen_equip_gap)
  FIELD(int, type);
  FIELD(int, rank);  // rank
  FIELD(int, gap);   // value step
};

// The two values of an artifact at one level.
struct t_strengthen_artifact_value {
  RECORD(t_strengthen_artifact_value)
  FIELD(int, item_id);  // artifact item id
  FIELD(int, lv);       // level
  FIELD(int, type_1);   // first value type (ITEM_EFFECT)
  FIELD(int, value_1);  // first value
  FIELD(int, type_2);   // second value type
  FIELD(int, value_2);  // second value
};

// The experience and cost of feeding an artifact into another.
struct t_strengthen_data_artifact {
  RECORD(t_strengthen_data_artifact)
  FIELD(int, rank);         // rank of the artifact fed
  FIELD(int, sub_rank);     // its sub rank
  FIELD(int, exp);          // experience given
  FIELD(int, money);        // soft-currency cost
  FIELD(int, inherit_exp);  // share of the fed artifact's own experience passed on, in percent
};

// The experience of one artifact level.
struct t_strengthen_data_artifact_level {
  RECORD(t_strengthen_data_artifact_level)
  FIELD(int, exp_type);    // experience curve
  FIELD(int, now_level);   // level
  FIELD(int, exp);         // experience of the level
  FIELD(int, add_exp);     // experience added
  FIELD(int, lock_level);  // level cap
};

// The cost of one forging level of equipment.
struct t_strengthen_forging_equip {
  RECORD(t_strengthen_forging_equip)
  FIELD(int, forging);        // forging level
  FIELD(int, cost_money);     // soft-currency cost
  FIELD(int, cost_gold);      // premium-currency cost
  FIELD(int, cost_stones);    // forging stones needed
  FIELD(int, return_stones);  // forging stones returned
};

// One star-up step of a hero star-up table: the six slot items and the values they add.
struct t_star_up_set {
  RECORD(t_star_up_set)
  FIELD(int, type_id);                                                // star-up table (t_character_data.star_up_type)
  FIELD(int, now_star);                                               // stars before the step
  FIELD(int, new_star);                                               // stars after
  FIELD(List<int>, item_ids) = std::vector<int>{0, 0, 0, 0, 0, 0};    // item of each of the six slots
  FIELD(List<int>, numbers) = std::vector<int>{0, 0, 0, 0, 0, 0};     // count needed per slot
  FIELD(List<int>, value_ids) = std::vector<int>{0, 0, 0, 0, 0, 0};   // value row (t_star_up_value.id) per slot
  FIELD(List<int>, master_exp) = std::vector<int>{0, 0, 0, 0, 0, 0};  // master experience per slot
  FIELD(int, dragon_points);                                          // resource cost
  FIELD(int, now_val_id);                                             // value row of the current stars
  FIELD(int, now_master_exp);                                         // master experience of the current stars
  FIELD(int, star_up_weight);                                         // weight
  FIELD(int, now_star_weight);                                        // weight
  FIELD(int, all_star_weight);                                        // weight
};

// The steps of one hero star-up table by current stars.
struct t_star_up_data {
  OrderedMap<int, Row<t_star_up_set>> data_dict;  // map from now_star to the step
};

// The values added by one star-up slot.
struct t_star_up_value {
  RECORD(t_star_up_value)
  FIELD(int, id);   // value row id
  FIELD(int, hp);   // HP
  FIELD(int, atk);  // ATK
  FIELD(int, def);  // DEF
};

// One star-up step of an equipment.
struct t_star_up_equip_set {
  RECORD(t_star_up_equip_set)
  FIELD(int, type_id);                                           // table id
  FIELD(int, rank);                                              // equipment rank
  FIELD(int, now_star);                                          // stars before
  FIELD(int, new_star);                                          // stars after
  FIELD(List<int>, item_ids) = std::vector<int>{0, 0, 0, 0, 0};  // items needed
  FIELD(List<int>, numbers) = std::vector<int>{0, 0, 0, 0, 0};   // counts needed
  FIELD(int, money);                                             // soft-currency cost
};

// The star-up steps of one equipment table by current stars.
struct t_star_up_equip_data {
  OrderedMap<int, Row<t_star_up_equip_set>> data_dict;  // map from now_star to the step
};

// The star experience of an equipment at some stars.
struct t_star_up_equip_exp_set {
  RECORD(t_star_up_equip_exp_set)
  FIELD(int, exp_type);    // experience table
  FIELD(int, now_star);    // stars
  FIELD(int, exp);         // experience of the step
  FIELD(int, add_exp);     // experience added
  FIELD(int, lock_level);  // cap
};

// The star experience steps of one table by current stars.
struct t_star_up_equip_exp_data {
  OrderedMap<int, Row<t_star_up_equip_exp_set>> data_dict;  // map from now_star to the step
};

// The ability an equipment gains at some stars.
struct t_star_up_equip_ability_set {
  RECORD(t_star_up_equip_ability_set)
  FIELD(int, ability_type);        // ability table
  FIELD(int, now_star);            // stars
  FIELD(int, effect_type);         // value type (ITEM_EFFECT; 40 is an aura)
  FIELD(int, effect_value);        // amount
  FIELD(std::string, string_tag);  // text
};

// The abilities of one table by stars.
struct t_star_up_equip_ability_data {
  OrderedMap<int, Row<t_star_up_equip_ability_set>> data_dict;  // map from now_star to the ability
};

// The soft-currency cost of an equipment star-up by rank.
struct t_star_up_equip_money_data {
  RECORD(t_star_up_equip_money_data)
  FIELD(int, rank);   // rank
  FIELD(int, money);  // cost
};

// The cost of raising a spell of a hero of some rank to a level.
struct t_spell_up_money_set {
  RECORD(t_spell_up_money_set)
  FIELD(int, char_rank);    // hero rank
  FIELD(int, spell_level);  // spell level
  FIELD(int, money);        // soft-currency cost
  FIELD(int, add_money);    // extra cost
  FIELD(int, master_exp);   // master experience given
};

// The spell costs of one hero rank by spell level.
struct t_spell_up_money_data {
  OrderedMap<int, Row<t_spell_up_money_set>> data_dict;  // map from spell_level to the row
};

// A named constant of hero evolution.
struct t_game_evolution_data {
  RECORD(t_game_evolution_data)
  FIELD(int, sn);                    // row number
  FIELD(std::string, _name);         // constant name
  FIELD(std::string, _resource);     // resource text
  FIELD(int, _value);                // value
  FIELD(std::string, _description);  // text
};

// The evolved form of a hero.
struct t_evolution_character_data {
  RECORD(t_evolution_character_data)
  FIELD(std::string, cid);          // hero definition id
  FIELD(std::string, evo_cid);      // definition id after evolution
  FIELD(int, evo_type);             // evolution kind
  FIELD(int, transfer_unit_value);  // transfer value
};

// The cost of evolving a hero.
struct t_evolution_cost_data {
  RECORD(t_evolution_cost_data)
  FIELD(std::string, cid);     // hero definition id
  FIELD(int, evo_cost_type);   // cost kind
  FIELD(int, evo_cost_id);     // item id
  FIELD(int, evo_cost_value);  // amount
};

// The slot cap and required hero level of one evolution level.
struct t_evolution_slot {
  RECORD(t_evolution_slot)
  FIELD(int, evo_level);       // evolution level
  FIELD(int, slot_max_level);  // highest slot level
  FIELD(int, char_level);      // hero level required
};

// The value of one evolution slot at one level.
struct t_evolution_type_slot_data {
  RECORD(t_evolution_type_slot_data)
  FIELD(int, type_id);     // slot table
  FIELD(int, slot_order);  // slot number
  FIELD(int, slot_level);  // slot level
  FIELD(int, slot_type);   // value type
  FIELD(int, slot_value);  // value
};

// The cost of one evolution slot level.
struct t_evolution_slot_cost {
  RECORD(t_evolution_slot_cost)
  FIELD(int, slot_level);       // slot level
  FIELD(int, slot_cost_type);   // cost kind
  FIELD(int, slot_cost_id);     // item id
  FIELD(int, slot_cost_value);  // amount
};

// One hero fusion: the main hero, the target hero and the items needed.
struct t_fusion_set {
  RECORD(t_fusion_set)
  FIELD(std::string, main_char_id);                              // hero definition id of the hero fused from
  FIELD(int, main_char_rank);                                    // its rank
  FIELD(std::string, target_char_id);                            // hero definition id of the result
  FIELD(int, target_char_rank);                                  // its rank
  FIELD(int, type_id);                                           // fusion kind
  FIELD(List<int>, item_ids) = std::vector<int>{0, 0, 0, 0, 0};  // items needed
  FIELD(List<int>, numbers) = std::vector<int>{0, 0, 0, 0, 0};   // counts needed
};

// The fusion sets of one hero by target.
struct t_fusion_data {
  OrderedMap<std::string, Row<t_fusion_set>> data_dict;  // map from the key target_char_id-target_char_rank to the set
};

// A recipe that merges up to four fusion materials into another; keyed by `id`.
struct t_merge_fusion_data {
  RECORD(t_merge_fusion_data)
  FIELD(int, id);                // item id of the result
  FIELD(int, fusion_1);          // material 1
  FIELD(int, number_1);          // count 1
  FIELD(int, fusion_2);          // material 2
  FIELD(int, number_2);          // count 2
  FIELD(int, fusion_3);          // material 3
  FIELD(int, number_3);          // count 3
  FIELD(int, fusion_4);          // material 4
  FIELD(int, number_4);          // count 4
  FIELD(int, money);             // soft-currency cost
  FIELD(int, dragon_points);     // resource cost
  FIELD(List<int>, fusion_ids);  // the materials as an array (from JSON)
  FIELD(List<int>, numbers);     // the counts as an array (from JSON)
};

// How one value line of a magic weapon unlocks.
struct t_magic_weapon_unlock_data {
  RECORD(t_magic_weapon_unlock_data)
  FIELD(int, mw_id);         // magic weapon id
  FIELD(int, value_order);   // value line
  FIELD(int, value_type);    // value type
  FIELD(int, unlock_type);   // condition kind
  FIELD(int, unlock_value);  // condition value
};

// One cost of a magic weapon action.
struct t_magic_weapon_cost_data {
  RECORD(t_magic_weapon_cost_data)
  FIELD(int, mw_id);         // magic weapon id
  FIELD(int, cost_type);     // action kind
  FIELD(int, cost_order);    // order
  FIELD(int, _resource_id);  // cost type id
  FIELD(int, _value);        // amount
};

// The cap of one magic weapon value at a team level.
struct t_magic_weapon_values_limit {
  RECORD(t_magic_weapon_values_limit)
  FIELD(int, mw_id);       // magic weapon id
  FIELD(int, team_level);  // team level
  FIELD(int, _type);       // value type
  FIELD(int, _value);      // cap
};

// The pictures and texts of a magic weapon.
struct t_magic_weapon_icon_data {
  RECORD(t_magic_weapon_icon_data)
  FIELD(int, mw_id);          // magic weapon id
  FIELD(std::string, _icon);  // icon name
  FIELD(std::string, _bg);    // background name
  FIELD(std::string, _name);  // name
  FIELD(std::string, _des);   // text
};
