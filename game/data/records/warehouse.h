// What an account owns.
#pragma once

#include "game/game.h"

// One owned hero of the player, or of another player whose team a fight answer carries; keyed by `sn`.
struct t_account_warehouse_char {
  RECORD(t_account_warehouse_char)
  FIELD(std::string, sn);    // serial of the owned hero, unique within the account
  FIELD(std::string, guid);  // owner account id
  FIELD(std::string, cid);   // hero definition id (t_character_data.cid)
  FIELD(int, rank);          // rank (quality step)
  FIELD(int, star);          // stars
  FIELD(int, level);
  FIELD(int, strengthen);          // strengthen level
  FIELD(int, hp_float);            // server value of the hero's HP variation
  FIELD(int, atk_float);           // ATK variation
  FIELD(int, def_float);           // DEF variation
  FIELD(int, rev_float);           // REV variation
  FIELD(int, dmg_float_down);      // lower damage variation
  FIELD(int, dmg_float_up);        // upper damage variation
  FIELD(int, destiny_hp);          // destiny level of HP
  FIELD(int, destiny_atk);         // destiny level of ATK
  FIELD(int, destiny_def);         // destiny level of DEF
  FIELD(int, destiny_rev);         // destiny level of REV
  FIELD(int, destiny_anti_cri);    // destiny level of critical resistance
  FIELD(int, destiny_cri);         // destiny level of critical rate
  FIELD(int, destiny_cdr);         // destiny level of cool-down reduction
  FIELD(int, karma_lv_1);          // level of bond 1
  FIELD(int, karma_lv_2);          // level of bond 2
  FIELD(int, karma_lv_3);          // level of bond 3
  FIELD(int, karma_lv_4);          // level of bond 4
  FIELD(int, add_exp);             // experience within the level
  FIELD(int, fight_points);        // fight points as a main hero
  FIELD(int, next_fight_points);   // next fight points; the fight-points log line sets it together with fight_points
  FIELD(int, skill_fight_points);  // fight points in a support slot; set by the same log line
  FIELD(int, strengthen_exp);      // strengthen experience
  FIELD(int, star_up_1);           // star-up slot 1
  FIELD(int, star_up_2);           // star-up slot 2
  FIELD(int, star_up_3);           // star-up slot 3
  FIELD(int, star_up_4);           // star-up slot 4
  FIELD(int, star_up_5);           // star-up slot 5
  FIELD(int, star_up_6);           // star-up slot 6
  FIELD(List<int>, star_ups) = std::vector<int>{0, 0, 0, 0, 0, 0};      // the six star-up slots as an array
  FIELD(int, spell_lv_1);                                               // level of spell 1
  FIELD(int, spell_lv_2);                                               // level of spell 2
  FIELD(int, spell_lv_3);                                               // level of spell 3
  FIELD(int, passive_lv_1);                                             // level of passive 1
  FIELD(int, passive_lv_2);                                             // level of passive 2
  FIELD(int, magic_piece_usage);                                        // magic pieces used on the hero
  FIELD(List<int>, spell_lvs) = std::vector<int>{1, 1, 1, 1, 1, 1, 1};  // the spell and passive levels as an array
  // Travel-mission state; set only on the hero records that the travel screens build from friend rows
  // (t_account_friends_info.mission_state).
  FIELD(int, mission_state);
  // Innate spell-book serials by slot.
  FIELD(List<std::string>, spell_sns) = std::vector<std::string>{"0", "0", "0", "0", "0"};
  FIELD(std::array<bool, 6>, exist_team_state);  // whether the hero stands in the player's team of TEAM_TYPE 1, 2...

  void FixedSpellLv();
  // For screens that show a hero before and after a change. What only counts in the warehouse stays behind.
  Row<t_account_warehouse_char> Copy() const;
};

// The evolution level of one owned hero.
struct t_account_warehouse_char_evo {
  RECORD(t_account_warehouse_char_evo)
  FIELD(std::string, char_sn);  // hero serial
  FIELD(int, evo_level);        // evolution level
};

// The level of one evolution slot of one owned hero.
struct t_account_warehouse_char_evo_slot {
  RECORD(t_account_warehouse_char_evo_slot)
  FIELD(std::string, char_sn);  // hero serial
  FIELD(int, slot_order);
  FIELD(int, slot_level);
};

// One training-room place holding a hero.
struct t_account_training_room {
  RECORD(t_account_training_room)
  FIELD(std::string, guid);  // account id
  FIELD(int, room_id);
  FIELD(std::string, char_sn);   // hero serial
  FIELD(std::string, in_time);   // date-time text of entry
  FIELD(std::string, out_time);  // date-time text of leaving
};

// One owned piece of equipment (weapon, armour, accessory or artifact); keyed by `sn`.
struct t_account_warehouse_equip {
  RECORD(t_account_warehouse_equip)
  FIELD(std::string, sn);             // serial
  FIELD(std::string, guid);           // owner account id
  FIELD(int, equip_id);               // item id (t_item_data.guid)
  FIELD(int, equip_level);            // strengthen level
  FIELD(std::string, equip_char_sn);  // serial of the hero wearing it; "0" when nobody wears it
  FIELD(int, pos);                    // slot on the wearer
  FIELD(int, strengthen_exp);         // experience (artifacts level up by experience)
  FIELD(int, forging);                // forging level
  FIELD(int, enchanting);             // enchanting level
  FIELD(int, star);                   // stars
  FIELD(int, star_exp);               // star experience
  FIELD(int, fight_points);

  Row<t_account_warehouse_equip> Copy() const { return MakeRow(*this); }
  int Get_id_tag() const;  // the item definition's; 1 without one
};

// One owned spell book; keyed by `sn`. An innate one belongs to the hero `equip_char_sn`, whose `spell_sns` name it at
// `pos` - 1.
struct t_account_warehouse_spell_book {
  RECORD(t_account_warehouse_spell_book)
  static constexpr int MAX_LEVEL = 9;
  FIELD(std::string, sn);    // serial
  FIELD(std::string, guid);  // owner account id
  FIELD(int, spell_id);      // item id of the book
  FIELD(int, spell_level);
  FIELD(int, innate);                 // 1 = the book is a hero's own spell
  FIELD(std::string, equip_char_sn);  // serial of the hero using it
  FIELD(int, pos);                    // slot on the hero, from 1
  FIELD(int, strengthen_exp);         // strengthen experience
};

// A stack of one fusion material; keyed by `sn`.
struct t_account_warehouse_fusion_item {
  RECORD(t_account_warehouse_fusion_item)
  FIELD(std::string, sn);    // serial
  FIELD(std::string, guid);  // owner account id
  FIELD(int, fusion_item_id);
  FIELD(int, numbers);  // count
};

// A stack of one stored (usable) item; keyed by `sn`.
struct t_account_warehouse_store_item {
  RECORD(t_account_warehouse_store_item)
  FIELD(std::string, sn);    // serial
  FIELD(std::string, guid);  // owner account id
  FIELD(int, store_item_id);
  FIELD(int, numbers);  // count
};

// A stack of one kind of pieces; keyed by `sn`.
struct t_account_warehouse_pieces {
  RECORD(t_account_warehouse_pieces)
  FIELD(std::string, sn);    // serial
  FIELD(std::string, guid);  // owner account id
  FIELD(int, piece_id);      // item id of the piece
  FIELD(int, numbers);       // count
};

// A stack of one piece of an artifact.
struct t_account_warehouse_artifact_pieces {
  RECORD(t_account_warehouse_artifact_pieces)
  FIELD(std::string, sn);         // serial
  FIELD(std::string, guid);       // owner account id
  FIELD(int, complete_item_id);   // item id of the artifact that the pieces make up
  FIELD(int, piece_pos);          // position of the piece within the artifact
  FIELD(int, piece_id);           // item id of the piece
  FIELD(int, numbers);            // count
  FIELD(std::string, zero_time);  // date-time text
};

// The pieces held of one artifact, by position.
struct t_account_warehouse_artifact_pieces_data {
  OrderedMap<int, Row<t_account_warehouse_artifact_pieces>> data_dict;  // map from piece_pos to the piece row

  void AddData(const Row<t_account_warehouse_artifact_pieces>& piece) { data_dict[piece->piece_pos] = piece; }
};

// A magic weapon of the account.
struct t_account_magic_weapon {
  RECORD(t_account_magic_weapon)
  FIELD(std::string, guid);  // account id
  FIELD(int, mw_id);         // magic weapon id
  FIELD(int, _unlock);       // unlock state
};

// The unlock state of one value line of a magic weapon.
struct t_account_magic_weapon_unlock {
  RECORD(t_account_magic_weapon_unlock)
  FIELD(std::string, guid);  // account id
  FIELD(int, mw_id);         // magic weapon id
  FIELD(int, value_order);   // value line number
  FIELD(int, _value);        // progress value
  FIELD(int, _condition);    // condition value
  FIELD(int, _unlock);       // unlock state
};

// One value of a magic weapon of the player or of an opponent.
struct t_account_magic_weapon_values {
  RECORD(t_account_magic_weapon_values)
  FIELD(std::string, guid);  // account id
  FIELD(int, mw_id);         // magic weapon id
  FIELD(int, _type);         // value type
  FIELD(int, _value);        // amount
};

// A proposed new value of one value line, waiting for the player to accept or cancel it.
struct t_account_magic_weapon_change_values {
  RECORD(t_account_magic_weapon_change_values)
  FIELD(std::string, guid);  // account id
  FIELD(int, mw_id);         // magic weapon id
  FIELD(int, value_order);   // value line number
  FIELD(int, change_value);  // proposed amount
};
