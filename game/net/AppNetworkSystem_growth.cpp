/*
 * Turns calls about growing heroes and equipment into requests to the server. Apart from the
 * StrengthenSpell overload for books, which only logs, a function names its operation by the
 * handler type given to Post, and a small lambda copies the arguments into the fields of that
 * handler's request. Hardly anything is computed here: values go out as the caller gave them, and
 * only AddEquipToChar derives a field of its own. No state is kept between calls except the
 * constant table of equipment places in that function.
 */
#include "game/net/AppNetworkSystem_growth.h"

#include "game/data/records/items.h"
#include "game/net/operations/equipment.h"
#include "game/net/operations/heroes.h"
#include "game/net/operations/refining.h"

namespace AppNetworkSystem {

void StrengthenChar(const std::string& main_sn, _OnResponseCallback callback) {
  // The lambda captures main_sn by reference, and that reference is only good until this function
  // returns. The same holds for the other fillers below, so they have to run inside Post; one that
  // is stored for later would need copies instead.
  Post<StrengthenCharHandler>(callback, [&](auto& request) { request.main_char_sn = main_sn; });
}

// Equips or takes off one item. The caller gives just the sub type, and the place on the character
// is looked up from it; take_off is passed along without changing that lookup, so both directions
// send the same place for the same item.
void AddEquipToChar(const std::string& char_sn, const std::string& equip_sn, int sub_type, int take_off,
                    _OnResponseCallback callback) {
  // Built once, on the first call, and never changed after that, which keeps the iterator found
  // below valid. A new kind of equipment needs an entry here to get a place of its own.
  static const std::map<int, int> places{{ITEM_TYPE::WEAPON, 1},
                                         {ITEM_TYPE::ARMOR, 2},
                                         {ITEM_TYPE::ACC, 3},
                                         {ITEM_TYPE::ATK_ARTIFACT, 4},
                                         {ITEM_TYPE::DEF_ARTIFACT, 5}};
  const auto place = places.find(sub_type);
  Post<AccountWareHouseEquipHandler>(callback, [&](auto& request) {
    request.char_sn = char_sn;
    request.equip_sn = equip_sn;
    // A sub type without an entry gives 0, which no entry uses: ITEM_TYPE::ARMOR sends 2 and
    // ITEM_TYPE::DEF_ARTIFACT sends 5, while a type outside the table sends 0 and the request
    // still goes out. The end check has to come first, as end() must not be dereferenced.
    request.equip_pos = place == places.end() ? 0 : place->second;
    request.equip_sub_type = sub_type;
    request.take_off = take_off;
  });
}

// Unlike equipment, a spell has no table of places: spell_pos comes from the caller and is sent
// without a range check.
void AddSpellToChar(const std::string& char_sn, const std::string& spell_sn, int spell_pos, int take_off,
                    _OnResponseCallback callback) {
  Post<AccountWareHouseSpellHandler>(callback, [&](auto& request) {
    request.char_sn = char_sn;
    request.spell_sn = spell_sn;
    request.spell_pos = spell_pos;
    request.take_off = take_off;
  });
}

void StrengthenEquip(const std::string& main_sn, int sub_type, int target_level, int all_levels,
                     _OnResponseCallback callback) {
  Post<StrengthenEquipHandler>(callback, [&](auto& request) {
    request.main_equip_sn = main_sn;
    request.sub_type = sub_type;
    request.target_level = target_level;
    // The all_levels argument travels under the field name keyToStrengthen. target_level is sent
    // beside it whatever its value, so this side doesn't choose between the two.
    request.keyToStrengthen = all_levels;
  });
}

void StrengthenArtifact(const std::string& main_sn, const List<std::string>& sub_sns, _OnResponseCallback callback) {
  Post<StrengthenArtifactHandler>(callback, [&](auto& request) {
    request.main_equip_sn = main_sn;
    request.sub_sns = sub_sns;
  });
}

// The spell is named by its owner and its slot, not by an sn of its own, so the caller must know
// where it sits on the character.
void StrengthenSpell(const std::string& char_sn, int spell_pos, _OnResponseCallback callback) {
  Post<StrengthenSpellHandler>(callback, [&](auto& request) {
    request.char_sn = char_sn;
    request.spell_pos = spell_pos;
  });
}

// No server binds books yet.
void StrengthenSpell(const std::string& main_sn, const List<std::string>&, _OnResponseCallback) {
  LogInfo("The book " + main_sn + " stays as it is");
}

void RankUpChar(const std::string& main_sn, _OnResponseCallback callback) {
  Post<RankUpCharHandler>(callback, [&](auto& request) { request.main_char_sn = main_sn; });
}

void StrengthenCharDestiny(const std::string& main_sn, const std::string& destiny_name, _OnResponseCallback callback) {
  Post<StrengthenCharDestinyHandler>(callback, [&](auto& request) {
    request.main_char_sn = main_sn;
    request.destiny_name = destiny_name;
  });
}

void RandomLevelUpChar(const std::string& now_sn, _OnResponseCallback callback) {
  Post<RandomLevelUpCharHandler>(callback, [&](auto& request) { request.now_char_sn = now_sn; });
}

void HeroExpLevelUpChar(const std::string& now_sn, int hero_exp, _OnResponseCallback callback) {
  Post<HeroExpLevelUpCharHandler>(callback, [&](auto& request) {
    request.now_char_sn = now_sn;
    request.now_hero_exp = hero_exp;
  });
}

void StarUpChar(const std::string& main_sn, int item_slot, _OnResponseCallback callback) {
  Post<StarUpCharHandler>(callback, [&](auto& request) {
    request.main_char_sn = main_sn;
    request.item_slot = item_slot;
  });
}

void ForgingEquip(const std::string& main_sn, int sub_type, int forging_type, _OnResponseCallback callback) {
  Post<ForgingEquipHandler>(callback, [&](auto& request) {
    request.main_equip_sn = main_sn;
    request.sub_type = sub_type;
    request.forging_type = forging_type;
  });
}

// The three item lists are assigned just as they come. If entries are meant to belong together by
// index, they must already line up when the caller passes them.
void StarUpEquip(const std::string& main_sn, int sub_type, int star_up_type, const List<std::string>& item_sns,
                 const List<int>& item_types, const List<int>& item_numbers, _OnResponseCallback callback) {
  Post<StarUpEquipHandler>(callback, [&](auto& request) {
    request.main_equip_sn = main_sn;
    request.sub_type = sub_type;
    request.star_up_type = star_up_type;
    request.item_sns = item_sns;
    request.item_types = item_types;
    request.item_numbers = item_numbers;
  });
}

void EnchantingEquip(const std::string& main_sn, int sub_type, const std::string& enchanting_id,
                     _OnResponseCallback callback) {
  Post<EnchantingEquipHandler>(callback, [&](auto& request) {
    request.main_equip_sn = main_sn;
    request.sub_type = sub_type;
    request.main_enchanting_id = enchanting_id;
  });
}

void RecastingEquip(const std::string& main_sn, int sub_type, int cost_type, _OnResponseCallback callback) {
  Post<RecastingEquipHandler>(callback, [&](auto& request) {
    request.main_equip_sn = main_sn;
    request.sub_type = sub_type;
    request.cost_type = cost_type;
  });
}

// Takes a list where RecastingEquip takes a single sn, so one request can cover several heroes. An
// empty list is not filtered out and would be posted too.
void RecastingChar(const List<std::string>& main_sns, int cost_type, int destroy, _OnResponseCallback callback) {
  Post<RecastingCharHandler>(callback, [&](auto& request) {
    request.main_char_sns = main_sns;
    request.cost_type = cost_type;
    request.destroy = destroy;
  });
}

void TrainingRoomIn(const std::string& char_sn, int room_id, _OnResponseCallback callback) {
  Post<TrainingRoomInHandler>(callback, [&](auto& request) {
    request.char_sn = char_sn;
    request.room_id = room_id;
  });
}

// Leaving names both the hero and the room, as entering does, and adds use_gold, which is passed
// on without looking at the player's gold here.
void TrainingRoomOut(const std::string& char_sn, int room_id, int use_gold, _OnResponseCallback callback) {
  Post<TrainingRoomOutHandler>(callback, [&](auto& request) {
    request.char_sn = char_sn;
    request.room_id = room_id;
    request.use_gold = use_gold;
  });
}

// The two sns keep their order in the request, the first argument as char_sn1 and the second as
// char_sn2.
void ExchangeTrain(const std::string& char_sn1, const std::string& char_sn2, _OnResponseCallback callback) {
  Post<ExchangeTrainHandler>(callback, [&](auto& request) {
    request.char_sn1 = char_sn1;
    request.char_sn2 = char_sn2;
  });
}

}  // namespace AppNetworkSystem
