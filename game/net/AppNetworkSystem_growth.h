// Heroes and equipment grow.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Declares the calls by which heroes and equipment grow: strengthening, equipping, ranking and
// starring up, forging, enchanting, recasting and training. Heroes and items are named by string
// sns, while slots, kinds and flags are plain ints. The callback comes last and may be left out.
void StrengthenChar(const std::string& main_sn, _OnResponseCallback callback = {});
// Only the sub type is asked for, since the position on the character is worked out from it. Both
// sns are strings, the hero first and the item second, and swapping them compiles.
void AddEquipToChar(const std::string& char_sn, const std::string& equip_sn, int sub_type, int take_off,
                    _OnResponseCallback callback = {});
void AddSpellToChar(const std::string& char_sn, const std::string& spell_sn, int spell_pos, int take_off,
                    _OnResponseCallback callback = {});
void StrengthenEquip(const std::string& main_sn, int sub_type, int target_level, int all_levels,
                     _OnResponseCallback callback = {});
void StrengthenArtifact(const std::string& main_sn, const List<std::string>& sub_sns,
                        _OnResponseCallback callback = {});
// The second argument picks the overload: an int slot selects this one, which posts a request for
// the spell in that slot of the character, while a list of sns selects the one for books.
void StrengthenSpell(const std::string& char_sn, int spell_pos, _OnResponseCallback callback = {});
// Of spell books.
void StrengthenSpell(const std::string& main_sn, const List<std::string>& sub_sns, _OnResponseCallback callback = {});
void RankUpChar(const std::string& main_sn, _OnResponseCallback callback = {});
void StrengthenCharDestiny(const std::string& main_sn, const std::string& destiny_name,
                           _OnResponseCallback callback = {});
void RandomLevelUpChar(const std::string& now_sn, _OnResponseCallback callback = {});
void HeroExpLevelUpChar(const std::string& now_sn, int hero_exp, _OnResponseCallback callback = {});
void StarUpChar(const std::string& main_sn, int item_slot, _OnResponseCallback callback = {});
void ForgingEquip(const std::string& main_sn, int sub_type, int forging_type, _OnResponseCallback callback = {});
// The int lists for types and numbers stand side by side and can be swapped unnoticed; types come
// first.
void StarUpEquip(const std::string& main_sn, int sub_type, int star_up_type, const List<std::string>& item_sns,
                 const List<int>& item_types, const List<int>& item_numbers, _OnResponseCallback callback = {});
void EnchantingEquip(const std::string& main_sn, int sub_type, const std::string& enchanting_id,
                     _OnResponseCallback callback = {});
void RecastingEquip(const std::string& main_sn, int sub_type, int cost_type, _OnResponseCallback callback = {});
void RecastingChar(const List<std::string>& main_sns, int cost_type, int destroy, _OnResponseCallback callback = {});
void TrainingRoomIn(const std::string& char_sn, int room_id, _OnResponseCallback callback = {});
void TrainingRoomOut(const std::string& char_sn, int room_id, int use_gold, _OnResponseCallback callback = {});
void ExchangeTrain(const std::string& char_sn1, const std::string& char_sn2, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
