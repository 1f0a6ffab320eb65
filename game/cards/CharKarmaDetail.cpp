/*
 * Works out how one level of a bond stands: whether it holds as a whole, and for each target
 * whether it is met, whether the account has it and which level to show. The constructor copies
 * what the level asks for and brings, then goes by the type to AddHeroes or AddItems. The verdict
 * on the whole comes from the checks of GameDataSystem, apart from that on the single targets. It
 * is worked out once, so a new object is needed after the account has changed.
 */
#include "game/cards/CharKarmaDetail.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

CharKarmaDetail::CharKarmaDetail(const t_karma_data& karma, const Row<t_account_warehouse_char>& hero)
    : type(karma.target_type),
      name(karma.c_name),
      required(karma.target_limit_value),
      plusType(karma.effect_type),
      plusValue(karma.effect_value) {
  const auto row = MakeRow(karma);
  if (IsOfHeroes(type)) {
    // Without a hero of the account the check is skipped and achieved stays false, yet the targets
    // are still listed.
    achieved = hero && GameDataSystem::CheckKarma_Char(row, hero->sn, type);
    AddHeroes(karma);
    return;
  }
  if (hero) {
    achieved = type == KARMA_TYPE::SPELL ? GameDataSystem::CheckKarma_Spell(row, hero->sn)
                                         : GameDataSystem::CheckKarma_Equip(row, hero->sn, type);
  }
  AddItems(karma, hero);
}

// The constructor relies on this list: a type of heroes missing here would be looked up among the
// items.
bool CharKarmaDetail::IsOfHeroes(int type) {
  using namespace KARMA_TYPE;
  static const std::set<int> types{CHAR,
                                   CHAR_MAIN,
                                   CHAR_BACK,
                                   CHAR_SINGLE,
                                   CHAR_LEVEL,
                                   CHAR_STRENGTH,
                                   CHAR_STAR,
                                   WAREHOUSE_CHAR_LEVEL,
                                   WAREHOUSE_CHAR_STRENGTH,
                                   WAREHOUSE_CHAR_STAR};
  return types.contains(type);
}

// The targets are groups. Of a hero who has woken up, only the one that the account has counts.
void CharKarmaDetail::AddHeroes(const t_karma_data& karma) {
  using namespace KARMA_TYPE;
  const std::set<int> groups(karma.target_ids.begin(), karma.target_ids.end());
  std::set<std::string> taken;
  for (const auto& hero : GameDataSystem::GetCharacterDefList()) {
    // A group below 1 never matches, even if an unused target id is 0. The cid is noted last, so
    // that a cid listed again within a wanted group yields one target.
    if (hero->group_id < 1 || !groups.contains(hero->group_id) || !taken.insert(hero->cid).second) continue;
    const bool exist = GameDataSystem::GetCharByCid(hero->cid) != nullptr;
    const auto awake = Lookup(GameDataSystem::m_can_evolution_char_data, hero->cid);
    // If A can become B and the account has B, A gives way here. If it hasn't, the next line
    // leaves out B when it is in the table of woken heroes, and A stands for both.
    if (!awake.empty() && GameDataSystem::GetCharByCid(awake)) continue;
    if (!exist && GameDataSystem::m_evolutioned_char_data.contains(hero->cid)) continue;

    // Judged by whichever hero the account has of this group, while exist asks for this very cid.
    // So a target can be met although exist is false.
    const auto owned = GameDataSystem::GetChar(GameDataSystem::GetCharSnByGroup(hero->group_id));
    bool met = owned != nullptr;
    // For types without a threshold it is enough to have the hero; the others narrow it down by
    // level, strengthen or star.
    if (met && (type == CHAR_LEVEL || type == WAREHOUSE_CHAR_LEVEL)) met = owned->level >= required;
    if (met && (type == CHAR_STRENGTH || type == WAREHOUSE_CHAR_STRENGTH)) met = owned->strengthen >= required;
    if (met && (type == CHAR_STAR || type == WAREHOUSE_CHAR_STAR)) met = owned->star >= required;
    targets.push_back({.hero = hero, .achieved = met, .exist = exist, .level = owned ? owned->level : required});
  }
}

void CharKarmaDetail::AddItems(const t_karma_data& karma, const Row<t_account_warehouse_char>& hero) {
  using namespace KARMA_TYPE;
  // Holds the ids that count as met. The level beside it is a single one, given to each of the
  // targets below.
  std::set<int> met;
  int level = 0;
  if (hero && type == SPELL) {
    const auto ids = GameDataSystem::GetSpellIdsOfChar(hero->sn);
    const auto levels = GameDataSystem::GetSpellLvsOfChar(hero->sn);
    // Ids and levels belong together by index; stopping at the shorter list avoids reading past
    // the end of the other.
    for (std::size_t i = 0; i < std::min(ids.size(), levels.size()); ++i) {
      if (levels[i] < required) continue;
      met.insert(ids[i]);
      // The first skill that is high enough gives the level, not the best one. With 5 required and
      // levels 3, 6 and 9, the last two are met and 6 is shown.
      if (level == 0) level = levels[i];
    }
  } else if (hero) {
    for (const int sub_type : GameDataSystem::GetWearEquipTypes()) {
      const auto equip = GameDataSystem::GetSingleEquip(hero->sn, sub_type);
      if (!equip) continue;
      // A worn piece is met by its id alone. Its level or stars decide just the number to show,
      // and that for the first target: below the requirement it stays 0.
      met.insert(equip->equip_id);
      const int value = type == EQUIP_STAR ? equip->star : equip->equip_level;
      const bool has_levels = type == EQUIP_STRENGTH || type == EQUIP_STAR || type == ARTIFACT_STRENGTH;
      if (has_levels && equip->equip_id == karma.target_id_1 && value >= required) level = value;
    }
  }
  for (const int id : karma.target_ids) {
    const auto item = id > 0 ? Lookup(GameDataSystem::m_item_data, id) : nullptr;
    if (!item) continue;
    // Skills don't lie in the warehouse, so they count as present.
    const bool exist = type == SPELL || GameDataSystem::IsExistEquipInWarehouse(id, item->sub_type);
    targets.push_back({.item = item, .achieved = met.contains(id), .exist = exist, .level = level});
  }
}
