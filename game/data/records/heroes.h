// What heroes are: their definitions.
#pragma once

#include <array>

#include "game/game.h"

// The definition of one hero at one rank; keyed by `cid`.
struct t_character_data {
  RECORD(t_character_data)
  FIELD(std::string, cid);  // hero definition id
  FIELD(int, rank);         // rank of this definition
  FIELD(int, max_rank);     // highest rank the hero can reach
  FIELD(int, group_id);     // hero group; all ranks of one hero share it, and bonds name heroes by it
  FIELD(int, order_id);     // display order
  FIELD(std::string, c_name);
  FIELD(std::string, exp_type);    // experience curve (t_exp_data.exp_type)
  FIELD(std::string, style_type);  // value curve (t_character_value.style_type)
  FIELD(int, element);
  FIELD(int, sex);
  FIELD(int, talent);      // talent grade
  FIELD(int, hp_fix);      // fixed HP addition
  FIELD(int, atk_fix);     // fixed ATK addition
  FIELD(int, def_fix);     // fixed DEF addition
  FIELD(int, rev_fix);     // fixed REV addition
  FIELD(int, hp_range);    // HP variation range
  FIELD(int, atk_range);   // ATK variation range
  FIELD(int, def_range);   // DEF variation range
  FIELD(int, rev_range);   // REV variation range
  FIELD(int, spell_id_1);  // spell 1; 0 = none
  FIELD(int, spell_id_2);  // spell 2; 0 = none
  FIELD(int, spell_id_3);  // spell 3; 0 = none
  FIELD(int, passive_id_1);
  FIELD(int, passive_id_2);
  FIELD(int, support_spell_id);  // spell used when the hero stands in a support slot
  FIELD(int, karma_id_1);        // bond 1 (t_karma_data.id)
  FIELD(int, karma_id_2);        // bond 2
  FIELD(int, karma_id_3);        // bond 3
  FIELD(int, karma_id_4);        // bond 4
  FIELD(int, star_up_type);      // star-up table (t_star_up_set.type_id)
  FIELD(int, master_exp);        // master experience
  FIELD(std::string, description);
  FIELD(std::string, feature);
  FIELD(std::string, icon);

  std::array<int, 3> skills() const { return {spell_id_1, spell_id_2, spell_id_3}; }
};

// A per-hero summary: name and the rank span of the hero's definition rows.
struct t_character_data_info {
  std::string cid;  // hero definition id
  std::string c_name;
  int rank_min = 0;  // lowest rank among the rows of the cid
  int rank_max = 0;  // highest rank
};

// The base values of one hero and their growth steps per level.
struct t_character_base_value {
  RECORD(t_character_base_value)
  FIELD(std::string, cid);  // hero definition id
  FIELD(int, hp) = 1;       // base HP
  FIELD(int, hp_gap) = 1;   // HP growth step
  FIELD(int, atk) = 1;      // base ATK
  FIELD(int, atk_gap) = 1;  // ATK growth step
  FIELD(int, def) = 1;      // base DEF
  FIELD(int, def_gap) = 1;  // DEF growth step
  FIELD(int, rev) = 1;      // base REV
  FIELD(int, rev_gap) = 1;  // REV growth step
  FIELD(int, cri) = 1;      // critical rate
  FIELD(int, cdr) = 1;      // cool-down reduction
};

// The values of a value curve (`style_type`) at one rank and level.
struct t_character_value {
  RECORD(t_character_value)
  FIELD(std::string, style_type);  // value curve name
  FIELD(int, rank);
  FIELD(int, level);
  FIELD(int, hp) = 1;
  FIELD(int, atk);
  FIELD(int, def);
  FIELD(int, rev);

  void Clone(const t_character_value& other) { *this = other; }
};

// One value curve: its rows by rank and level, and the rank span.
struct t_character_value_data {
  OrderedMap<int, OrderedMap<int, Row<t_character_value>>> data_dict;  // map from rank to a map from level to the row
  int rank_min = 0;                                                    // lowest rank held
  int rank_max = 0;                                                    // highest rank held

  // The first row of a rank and level stays.
  void AddData(const Row<t_character_value>& row) {
    rank_min = data_dict.empty() ? row->rank : std::min(rank_min, row->rank);
    rank_max = data_dict.empty() ? row->rank : std::max(rank_max, row->rank);
    data_dict[row->rank].emplace(row->level, row);
  }
};

// A value curve row with fractional values.
struct t_character_value_float {
  std::string style_type;  // value curve name
  int rank = 0;
  int level = 0;
  float hp = 1.0f;
  float atk = 0;
  float def = 0;
  int cri = 0;  // critical rate
  int cdr = 0;  // cool-down reduction
};

// One passive of a hero.
struct t_character_passive_data {
  RECORD(t_character_passive_data)
  FIELD(std::string, cid);  // hero definition id
  FIELD(int, passive_sn);   // passive slot, 1 to 3
  FIELD(int, passive_id);
};

// The unlock condition of a passive slot.
struct t_character_passive_unlock_data {
  RECORD(t_character_passive_unlock_data)
  FIELD(int, unlock_order);  // passive slot
  FIELD(int, unlock_value);  // value that unlocks it
};

// A speciality of a hero (travel missions reward heroes with matching specialities).
struct t_character_speciality_data {
  RECORD(t_character_speciality_data)
  FIELD(std::string, cid);     // hero definition id
  FIELD(std::string, c_name);  // hero name
  FIELD(int, speciality_id);   // speciality (t_speciality_def.speciality_id)
};

// The definition of one speciality.
struct t_speciality_def {
  RECORD(t_speciality_def)
  FIELD(int, speciality_id);
  FIELD(std::string, description);
  FIELD(std::string, icon_name);
  FIELD(int, add_ratio);  // bonus ratio it adds
};

// The description of one aura.
struct t_aura_data {
  RECORD(t_aura_data)
  FIELD(std::string, aura_id);
  FIELD(std::string, aura_description);
};

// What a bond asks for: its `target_type`. For heroes the targets are hero groups.
namespace KARMA_TYPE {
enum {
  CHAR = 1,
  EQUIP = 2,
  SPELL = 3,
  CHAR_MAIN = 4,
  CHAR_BACK = 5,
  CHAR_SINGLE = 6,
  ARTIFACT = 8,
  CHAR_LEVEL = 9,
  CHAR_STRENGTH = 10,
  CHAR_STAR = 11,
  WAREHOUSE_CHAR_LEVEL = 12,
  EQUIP_STRENGTH = 13,
  EQUIP_STAR = 14,
  ARTIFACT_STRENGTH = 15,
  WAREHOUSE_CHAR_STRENGTH = 16,
  WAREHOUSE_CHAR_STAR = 17
};
}

// One step of a bond (karma) between a hero and other heroes or items; keyed by `id`, then `sub_id`.
struct t_karma_data {
  RECORD(t_karma_data)
  FIELD(int, id);      // bond id
  FIELD(int, sub_id);  // step within the bond
  FIELD(std::string, c_name);
  FIELD(int, target_type);  // kind of target, a KARMA_TYPE value
  FIELD(int, target_id_1);
  FIELD(int, target_id_2);
  FIELD(int, target_id_3);
  FIELD(int, target_id_4);
  FIELD(int, target_id_5);
  FIELD(int, target_limit_value);  // threshold the targets must reach
  FIELD(int, effect_type);         // value type raised (an ITEM_EFFECT value)
  FIELD(int, effect_value);        // amount
  FIELD(int, level_gap);
  FIELD(int, max_effect_type);   // value type of the maximum effect (an ITEM_EFFECT value)
  FIELD(int, max_effect_value);  // amount of the maximum effect
  FIELD(std::string, description);
  FIELD(List<int>, target_ids) = std::vector<int>{0, 0, 0, 0, 0};  // the five targets as an array
};

// Links a hero to one bond step.
struct t_character_karma_data {
  RECORD(t_character_karma_data)
  FIELD(std::string, cid);   // hero definition id
  FIELD(int, karma_id);      // bond id
  FIELD(int, karma_sub_id);  // bond step
};

// The experience needed at one rank and level of an experience curve.
struct t_exp_data {
  RECORD(t_exp_data)
  FIELD(std::string, exp_type);  // curve name
  FIELD(int, rank);
  FIELD(int, level);
  FIELD(int, exp);         // experience of the level
  FIELD(int, add_exp);     // experience added
  FIELD(int, master_exp);  // master experience given
};

// One experience curve: its rows by rank and level.
struct t_exp_type_data {
  OrderedMap<int, OrderedMap<int, Row<t_exp_data>>> data_dict;  // map from rank to a map from level to the row

  // The first row of a rank and level stays.
  void AddData(const Row<t_exp_data>& row) { data_dict[row->rank].emplace(row->level, row); }
};

// One master level and the bonuses it grants.
struct t_master_level_data {
  RECORD(t_master_level_data)
  FIELD(int, lv);             // master level
  FIELD(int, interval_exp);   // experience of the level
  FIELD(int, add_exp);        // experience added
  FIELD(int, game_money);     // soft currency granted
  FIELD(int, master_points);  // master points granted
  FIELD(int, hp);             // HP bonus
  FIELD(int, atk);            // ATK bonus
  FIELD(int, def);            // DEF bonus
  FIELD(int, cri);            // critical bonus
  FIELD(int, anti_cri);       // critical resistance bonus
  FIELD(int, cdr);            // cool-down reduction bonus
  FIELD(int, break_armor);    // armour-break bonus
  FIELD(int, fight_points);   // fight points bonus
};

// Hero points granted for a hero of one talent grade when it is exchanged.
struct t_char_exc_hero_point_data {
  RECORD(t_char_exc_hero_point_data)
  FIELD(int, talent);      // talent grade
  FIELD(int, hero_point);  // hero points
};

// The cost of exchange training by rank.
struct t_exchange_train_cost_data {
  RECORD(t_exchange_train_cost_data)
  FIELD(int, max_rank);  // rank bound
  FIELD(int, cost);
};

// The bases of a hero exchange by rank and talent.
struct t_market_exchange_hero_data {
  RECORD(t_market_exchange_hero_data)
  FIELD(int, crank);           // hero rank
  FIELD(int, talent);          // talent grade
  FIELD(int, points_base);     // hero points base
  FIELD(int, exp_level_base);  // experience base
  FIELD(int, money_base);      // soft currency base
};
