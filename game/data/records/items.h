// What items are, and how things grow.
#pragma once

#include "game/game.h"

// Kinds of items up to 6, sub types from 11 up.
namespace ITEM_TYPE {
enum {
  SPELL = 1,
  EQUIP = 2,
  FUSION = 3,
  STORE = 4,
  PIECE = 5,
  ARTIFACT = 6,
  NORMAL_SPELL = 11,
  PASSIVE_SPELL = 12,
  WEAPON = 21,
  ARMOR = 22,
  ACC = 23,
  RANK_UP_FUSION = 31,
  ENCHANT = 32,
  CHAR_PIECE = 42,
  CHEST = 43,
  SPELL_PIECE = 44,
  ARTIFACT_PIECE = 45,
  ADD_AP = 46,
  MONTHLY_COUPON = 47,
  SUNDRIES = 48,
  MAGIC_PIECE = 50,
  EQUIP_ARTIFACT = 60,
  ATK_ARTIFACT = 61,
  DEF_ARTIFACT = 62,
  ARTIFACT_EXP = 63
};
}

// The sub types that a hero wears.
namespace EQUIP_TYPE {
enum { WEAPON = 21, ARMOR = 22, ACC = 23, ARTIFACT = 60 };
}

// The values that items, bonds and stars raise. Those with P are in percent.
namespace ITEM_EFFECT {
enum {
  SPELL_ASSET = 1,
  HP = 2,
  HP_P = 3,
  ATK = 4,
  ATK_P = 5,
  DEF = 6,
  DEF_P = 7,
  REV = 8,
  REV_P = 9,
  CRI = 10,
  CDR = 11,
  ANTI_CRI = 12,
  DEX = 13,
  SPD = 14,
  DMG = 20,
  DMG_P = 21,
  BE_DMG = 22,
  BE_DMG_P = 23,
  HEAL = 24,
  HEAL_P = 25,
  BE_HEAL = 26,
  BE_HEAL_P = 27,
  BREAK_ARMOR = 28,
  AURA_ASSET = 40,
  MATERIAL = 41,
  AP = 50,
  FEAT_POINT = 51,
  GOW = 52,
  CRI_P = 60,
  CDR_P = 61,
  ANTI_CRI_P = 62,
  FIGHT_POINT = 63
};
}

// The definition of one item: equipment, spell book, fusion material, stored item, piece or artifact; keyed by `guid`.
// A value at a level is its base + gap x level. The four tags say for
// - pieces: `id_tag` what they make, `int_tag` how many are needed; for pieces of heroes `string_tag` is the hero's
// `cid`
// - artifact experience: `id_tag` x `int_tag` is what feeding one costs
// - equipment: `rank_tag` its table of star abilities
struct t_item_data {
  RECORD(t_item_data)
  FIELD(int, guid);  // item id (a number, despite the name)
  FIELD(std::string, c_name);
  FIELD(int, item_type);      // kind (ITEM_TYPE 1 to 6)
  FIELD(int, sub_type);       // sub type (ITEM_TYPE 11 and above)
  FIELD(int, rank);           // rank (quality)
  FIELD(int, base_type);      // main value type (ITEM_EFFECT)
  FIELD(int, base_value);     // main value at level 0
  FIELD(int, base_lv_gap);    // main value added per level
  FIELD(int, plus_type_1);    // first extra value type
  FIELD(int, plus_value_1);   // first extra value
  FIELD(int, plus_lv_gap_1);  // first extra value added per level
  FIELD(int, plus_type_2);    // second extra value type
  FIELD(int, plus_value_2);   // second extra value
  FIELD(int, plus_lv_gap_2);  // second extra value added per level
  FIELD(int, sell_money);     // soft currency when sold
  FIELD(std::string, icon);
  FIELD(std::string, description);
  FIELD(std::string, sub_description);   // second text
  FIELD(std::string, drop_description);  // where it drops
  FIELD(int, id_tag);
  FIELD(int, rank_tag);
  FIELD(std::string, string_tag);
  FIELD(int, int_tag);
};

// What can be recycled.
namespace RECYCLE_TYPE {
enum { CHAR = 1, EQUIP = 2 };
}

// The cost of recycling a hero or an equipment of a rank.
struct t_recycle_cost_data {
  RECORD(t_recycle_cost_data)
  FIELD(int, type);  // what is recycled (RECYCLE_TYPE)
  FIELD(int, rank);
  FIELD(int, cost);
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
  FIELD(int, rank);
  FIELD(int, gap);  // value step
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
  FIELD(int, exp_type);  // experience curve
  FIELD(int, now_level);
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
  FIELD(int, star_up_weight);
  FIELD(int, now_star_weight);
  FIELD(int, all_star_weight);
};

// The steps of one hero star-up table by current stars.
struct t_star_up_data {
  OrderedMap<int, Row<t_star_up_set>> data_dict;  // map from now_star to the step
  void AddData(const Row<t_star_up_set>& row) { data_dict.emplace(row->now_star, row); }  // the first one stays
};

// The values added by one star-up slot.
struct t_star_up_value {
  RECORD(t_star_up_value)
  FIELD(int, id);  // value row id
  FIELD(int, hp);
  FIELD(int, atk);
  FIELD(int, def);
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
  void AddData(const Row<t_star_up_equip_set>& row) { data_dict.emplace(row->now_star, row); }  // the first one stays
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
  void AddData(const Row<t_star_up_equip_exp_set>& row) {
    data_dict.emplace(row->now_star, row);
  }  // the first one stays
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
  void AddData(const Row<t_star_up_equip_ability_set>& row) {
    data_dict.emplace(row->now_star, row);
  }  // the first one stays
};

// The soft-currency cost of an equipment star-up by rank.
struct t_star_up_equip_money_data {
  RECORD(t_star_up_equip_money_data)
  FIELD(int, rank);
  FIELD(int, money);  // cost
};

// The cost of raising a spell of a hero of some rank to a level.
struct t_spell_up_money_set {
  RECORD(t_spell_up_money_set)
  FIELD(int, char_rank);  // hero rank
  FIELD(int, spell_level);
  FIELD(int, money);       // soft-currency cost
  FIELD(int, add_money);   // extra cost
  FIELD(int, master_exp);  // master experience given
};

// The spell costs of one hero rank by spell level.
struct t_spell_up_money_data {
  OrderedMap<int, Row<t_spell_up_money_set>> data_dict;  // map from spell_level to the row
  void AddData(const Row<t_spell_up_money_set>& row) {
    data_dict.emplace(row->spell_level, row);
  }  // the first one stays
};

// A named constant of hero evolution.
struct t_game_evolution_data {
  RECORD(t_game_evolution_data)
  FIELD(int, sn);             // row number
  FIELD(std::string, _name);  // constant name
  FIELD(std::string, _resource);
  FIELD(int, _value);
  FIELD(std::string, _description);
};

// The evolved form of a hero.
struct t_evolution_character_data {
  RECORD(t_evolution_character_data)
  FIELD(std::string, cid);      // hero definition id
  FIELD(std::string, evo_cid);  // definition id after evolution
  FIELD(int, evo_type);         // evolution kind
  FIELD(int, transfer_unit_value);
};

// The cost of evolving a hero.
struct t_evolution_cost_data {
  RECORD(t_evolution_cost_data)
  FIELD(std::string, cid);  // hero definition id
  FIELD(int, evo_cost_type);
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
  FIELD(int, type_id);  // slot table
  FIELD(int, slot_order);
  FIELD(int, slot_level);
  FIELD(int, slot_type);  // value type
  FIELD(int, slot_value);
};

// The cost of one evolution slot level.
struct t_evolution_slot_cost {
  RECORD(t_evolution_slot_cost)
  FIELD(int, slot_level);
  FIELD(int, slot_cost_type);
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
  // The first one stays.
  void AddData(const Row<t_fusion_set>& row) {
    data_dict.emplace(Join("-", row->target_char_id, row->target_char_rank), row);
  }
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
  FIELD(int, mw_id);        // magic weapon id
  FIELD(int, value_order);  // value line
  FIELD(int, value_type);
  FIELD(int, unlock_type);   // condition kind
  FIELD(int, unlock_value);  // condition value
};

// One cost of a magic weapon action.
struct t_magic_weapon_cost_data {
  RECORD(t_magic_weapon_cost_data)
  FIELD(int, mw_id);      // magic weapon id
  FIELD(int, cost_type);  // action kind
  FIELD(int, cost_order);
  FIELD(int, _resource_id);  // cost type id
  FIELD(int, _value);        // amount
};

// The cap of one magic weapon value at a team level.
struct t_magic_weapon_values_limit {
  RECORD(t_magic_weapon_values_limit)
  FIELD(int, mw_id);  // magic weapon id
  FIELD(int, team_level);
  FIELD(int, _type);   // value type
  FIELD(int, _value);  // cap
};

// The pictures and texts of a magic weapon.
struct t_magic_weapon_icon_data {
  RECORD(t_magic_weapon_icon_data)
  FIELD(int, mw_id);  // magic weapon id
  FIELD(std::string, _icon);
  FIELD(std::string, _bg);  // background name
  FIELD(std::string, _name);
  FIELD(std::string, _des);
};
