/*
 * Decides which bonds of a hero hold and what they add to his values. CheckKarmaCondition sends a
 * bond by its target_type to a check of the team, the account's heroes, worn equipment or skills,
 * and most of these end in AllTargets. The results are used in two ways: summed directly for a
 * hero, or written as text for a whole team and read back by SetupKarmaByTeamData, after which the
 * stored bonds count without a new check. Bond definitions must be loaded before the checks,
 * because SetupKarmaData fills the target list they loop over.
 */
#include <set>

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

namespace {

using Hero = t_account_warehouse_char;

// Whether a bond has targets and all are met.
template <class F> bool AllTargets(const t_karma_data& karma, F met) {
  bool any = false;
  for (const int target : karma.target_ids) {
    // Unused target columns hold 0 or less and are skipped. If nothing else is left, the bond does
    // not hold.
    if (target <= 0) continue;
    if (!met(target)) return false;
    any = true;
  }
  return any;
}

// What the bonds of heroes look at, by kind.
int Hero::*GetValue(int kind) {
  switch (kind) {
    case KARMA_TYPE::CHAR_LEVEL:
    case KARMA_TYPE::WAREHOUSE_CHAR_LEVEL:
      return &Hero::level;
    case KARMA_TYPE::CHAR_STRENGTH:
    case KARMA_TYPE::WAREHOUSE_CHAR_STRENGTH:
      return &Hero::strengthen;
    default:
      return &Hero::star;
  }
}

bool CheckOwned(const t_karma_data& karma, int kind) {
  const auto reached = [&](int group) {
    // Just the first owned hero of the group is measured; a stronger one further on does not
    // count.
    const auto hero = GetMyChar(GetCharSnByGroup(group));
    return hero && (*hero).*GetValue(kind) >= karma.target_limit_value;
  };
  // Relies on the numeric order of KARMA_TYPE: kinds up to CHAR_STAR look at the first target
  // alone, later ones at the full list. A new kind has to be placed with that in mind.
  return kind <= KARMA_TYPE::CHAR_STAR ? reached(karma.target_id_1) : AllTargets(karma, reached);
}

// The targets of a hero's bonds of some kinds, each once.
List<int> GetKarmaTargets(const std::string& sn, const std::set<int>& kinds) {
  const auto hero = GetChar(sn);
  const auto rows = hero ? Lookup(m_character_karma_data, hero->cid) : nullptr;
  // Null says that the hero is unknown or has no bonds; an empty list says that he has bonds, but
  // none with targets of these kinds.
  if (rows.empty()) return nullptr;
  List<int> targets = std::vector<int>();
  for (const auto& row : rows) {
    const auto karma = Lookup(m_karma_data, row->karma_id, row->karma_sub_id);
    if (!karma || !kinds.contains(karma->target_type)) continue;
    for (const int target : karma->target_ids) {
      // Searching the list instead of using a set keeps the targets in the order in which they
      // first appear.
      if (target > 0 && std::find(targets.begin(), targets.end(), target) == targets.end()) targets.push_back(target);
    }
  }
  return targets;
}

}  // namespace

void SetupKarmaData(const List<Row<t_karma_data>>& rows) {
  own::m_karma_data.clear();
  for (const auto& row : rows) {
    row->c_name = MultilanguageManager::GetStringValue(row->c_name);
    // The checks read this list and not the columns, apart from those with a single target, which
    // use target_id_1.
    row->target_ids =
        std::vector<int>{row->target_id_1, row->target_id_2, row->target_id_3, row->target_id_4, row->target_id_5};
    own::m_karma_data[row->id][row->sub_id] = row;
  }
}

void SetupCharacterKarmaData(const List<Row<t_character_karma_data>>& rows) {
  own::m_character_karma_data.clear();
  // Row order is kept and matters: TryGetKarmaByChar groups by it, and the achievement list
  // follows it place by place.
  for (const auto& row : rows) own::m_character_karma_data[row->cid].push_back(row);
}

int GetGroupOfChar(const std::string& sn) {
  const auto hero = GetChar(sn);
  const auto definition = hero ? GetCharacterDef(hero->cid) : nullptr;
  // 0 stands for no group, and the team check skips members that have it.
  return definition ? definition->group_id : 0;
}

std::string GetCharSnByGroup(int group) {
  for (const auto& [sn, of] : m_warehouse_chars_group) {
    if (of == group && InMyWareHouse(sn)) return sn;
  }
  return "0";
}

std::vector<int> GetSpellIdsOfChar(const std::string& sn) {
  auto skills = GetCharInnateSkillIds(sn);
  // The check matters because pop_back on an empty vector is undefined.
  if (!skills.empty()) skills.pop_back();  // the one for support
  return skills;
}

std::array<int, 5> GetSpellLvsOfChar(const std::string& sn) {
  const auto hero = GetChar(sn);
  if (!hero) return {};
  // CheckKarma_Spell pairs these levels with the skill ids by position, so the order must stay in
  // step with GetSpellIdsOfChar.
  return {hero->spell_lv_1, hero->spell_lv_2, hero->spell_lv_3, hero->passive_lv_1, hero->passive_lv_2};
}

List<int> GetKarmaEquipIds(const std::string& sn) {
  return GetKarmaTargets(sn, {KARMA_TYPE::EQUIP, KARMA_TYPE::ARTIFACT, KARMA_TYPE::EQUIP_STRENGTH,
                              KARMA_TYPE::EQUIP_STAR, KARMA_TYPE::ARTIFACT_STRENGTH});
}

bool TryGetKarmaByChar(const std::string& cid, List<List<Row<t_karma_data>>>& groups) {
  groups = nullptr;
  const auto rows = Lookup(m_character_karma_data, cid);
  if (rows.empty()) return false;
  groups = std::vector<List<Row<t_karma_data>>>();
  for (const auto& row : rows) {
    const auto karma = Lookup(m_karma_data, row->karma_id, row->karma_sub_id);
    if (!karma) continue;
    // Sub id 1 opens a group and higher ones join the latest: 31-1, 31-2, 32-1 become two groups,
    // of two and one. Levels that come before the first opening are dropped.
    if (row->karma_sub_id == 1) {
      groups.push_back(std::vector{karma});
    } else if (!groups.empty()) {
      groups->back().push_back(karma);
    }
  }
  // True means that the hero has bond rows; the groups can still be empty if none of their
  // definitions is known.
  return true;
}

bool CheckKarmaCondition(const Row<t_karma_data>& karma, const Row<t_account_warehouse_char>& hero) {
  const int kind = karma->target_type;
  switch (kind) {
    case KARMA_TYPE::CHAR:
    case KARMA_TYPE::CHAR_MAIN:
    case KARMA_TYPE::CHAR_BACK:
    case KARMA_TYPE::CHAR_SINGLE:
      return CheckKarma_Char(karma, hero->sn, kind);
    case KARMA_TYPE::SPELL:
      return CheckKarma_Spell(karma, hero->sn);
    case KARMA_TYPE::CHAR_LEVEL:
    case KARMA_TYPE::CHAR_STRENGTH:
    case KARMA_TYPE::CHAR_STAR:
    case KARMA_TYPE::WAREHOUSE_CHAR_LEVEL:
    case KARMA_TYPE::WAREHOUSE_CHAR_STRENGTH:
    case KARMA_TYPE::WAREHOUSE_CHAR_STAR:
      // What the account has raised does not help its opponents.
      return InMyWareHouse(hero->sn) && CheckOwned(*karma, kind);
    default:
      // Equipment kinds end here, and kinds that the callee does not know come back as false.
      return CheckKarma_Equip(karma, hero->sn, kind);
  }
}

bool CheckKarma_Char(const Row<t_karma_data>& karma, const std::string& sn, int kind) {
  switch (kind) {
    case KARMA_TYPE::CHAR_LEVEL:
    case KARMA_TYPE::CHAR_STRENGTH:
    case KARMA_TYPE::CHAR_STAR:
    case KARMA_TYPE::WAREHOUSE_CHAR_LEVEL:
    case KARMA_TYPE::WAREHOUSE_CHAR_STRENGTH:
    case KARMA_TYPE::WAREHOUSE_CHAR_STAR:
      return CheckOwned(*karma, kind);
    default: {
      // Outside a fight the stage team stands in for the current one.
      const auto team = m_curr_fight_team ? m_curr_fight_team : Lookup(m_team_dict, TEAM_TYPE::STAGE_TEAM);
      return kind <= KARMA_TYPE::ARTIFACT && CheckKarma_CharByTeamChar(karma, sn, kind, team);
    }
  }
}

bool CheckKarma_CharByTeamChar(const Row<t_karma_data>& karma, const std::string& sn, int kind,
                               const Row<t_account_team>& team) {
  if (!team) return false;
  bool there = false;
  std::set<int> groups;
  // For CHAR_BACK the places 0 to 2 are left out, so both the hero and his partners must stand
  // from place 3 on.
  for (int place = kind == KARMA_TYPE::CHAR_BACK ? 3 : 0; place < TEAM_MEMBER_LEN; ++place) {
    const auto member = team->GetCharSn(place);
    const int group = GetGroupOfChar(member);
    if (group == 0) continue;
    there |= member == sn;
    groups.insert(group);
  }
  // The hero has to be among the places looked at, even if the target groups are complete without
  // him.
  return there && AllTargets(*karma, [&](int group) { return groups.contains(group); });
}

bool CheckKarma_Equip(const Row<t_karma_data>& karma, const std::string& sn) {
  std::set<int> worn;
  for (const int sub_type : GetWearEquipTypes()) {
    if (const auto equip = GetSingleEquip(sn, sub_type)) worn.insert(equip->equip_id);
  }
  return AllTargets(*karma, [&](int equip_id) { return worn.contains(equip_id); });
}

bool CheckKarma_Equip(const Row<t_karma_data>& karma, const std::string& sn, int kind) {
  switch (kind) {
    case KARMA_TYPE::EQUIP:
    case KARMA_TYPE::ARTIFACT:
      return CheckKarma_Equip(karma, sn);
    case KARMA_TYPE::EQUIP_STRENGTH:
    case KARMA_TYPE::ARTIFACT_STRENGTH:
      return CheckKarma_EquipStrength(karma, sn);
    case KARMA_TYPE::EQUIP_STAR:
      return CheckKarma_EquipStar(karma, sn);
    default:
      return false;
  }
}

bool CheckEquipInChar(const Row<t_karma_data>& karma, const std::string& sn, Row<t_account_warehouse_equip>& equip) {
  equip = nullptr;
  for (const int sub_type : GetWearEquipTypes()) {
    const auto worn = GetSingleEquip(sn, sub_type);
    if (!worn) continue;
    // Set before the comparison, so after a false result this is the last item worn, or null, and
    // not a match. Use it only when the result is true.
    equip = worn;
    if (worn->equip_id == karma->target_id_1) return true;
  }
  return false;
}
bool CheckKarma_EquipStrength(const Row<t_karma_data>& karma, const std::string& sn) {
  Row<t_account_warehouse_equip> equip;
  // The item is read only after a match, when it is known to be there.
  return CheckEquipInChar(karma, sn, equip) && equip->equip_level >= karma->target_limit_value;
}
bool CheckKarma_EquipStar(const Row<t_karma_data>& karma, const std::string& sn) {
  Row<t_account_warehouse_equip> equip;
  return CheckEquipInChar(karma, sn, equip) && equip->star >= karma->target_limit_value;
}

bool CheckKarma_Spell(const Row<t_karma_data>& karma, const std::string& sn) {
  const auto skills = GetSpellIdsOfChar(sn);
  const auto levels = GetSpellLvsOfChar(sn);
  std::set<int> reached;
  // Skills and levels can differ in number, so the shorter one sets the end.
  for (std::size_t i = 0; i < std::min(skills.size(), levels.size()); ++i) {
    // With skills 11, 12, 13 at levels 5, 3, 6 and a limit of 5, the set holds 11 and 13, and a
    // bond that targets 12 fails.
    if (levels[i] >= karma->target_limit_value) reached.insert(skills[i]);
  }
  return AllTargets(*karma, [&](int skill) { return reached.contains(skill); });
}

// ---- What bonds bring

EquipValues GetKarmaValuesInChar(const Row<t_account_warehouse_char>& hero) {
  EquipValues values{};
  for (const auto& row : Lookup(m_character_karma_data, hero->cid)) {
    const auto karma = Lookup(m_karma_data, row->karma_id, row->karma_sub_id);
    if (karma && CheckKarmaCondition(karma, hero)) {
      // The running totals go in and come back changed, so the result has to be assigned for bonds
      // to add up.
      values = CalEquipBaseValue(values, karma->effect_type, karma->effect_value);
    }
  }
  return values;
}

EquipValues GetKarmaValuesInChar_ByTeamData(const Row<t_account_warehouse_char>& hero, bool& applied) {
  EquipValues values{};
  applied = false;
  for (const auto& [id, sub_id] : Lookup(m_warehouse_char_karma_data, hero->sn)) {
    const auto karma = Lookup(m_karma_data, id, sub_id);
    int index;
    // The index has a value only after the call succeeds, so an unknown effect type must be
    // skipped before it is used.
    if (!karma || !TryGetEquipValuesIndexByType(karma->effect_type, index)) continue;
    values[index] += karma->effect_value;
    // Lets the caller tell stored bonds from no data at all, as the values may be zero in both
    // cases.
    applied = true;
  }
  return values;
}

List<int> GetKarmaAchievesByChar(const Row<t_account_warehouse_char>& hero) {
  List<int> achieves;
  for (const auto& row : Lookup(m_character_karma_data, hero->cid)) {
    const auto karma = Lookup(m_karma_data, row->karma_id, row->karma_sub_id);
    // An unknown bond still takes a place, so that index i here and row i in the table mean the
    // same bond.
    achieves.push_back(!karma ? -1 : CheckKarmaCondition(karma, hero) ? 1 : 0);
  }
  return achieves;
}

std::string GetKarmaAchievesStringByChar(const std::string& sn) {
  const auto hero = GetChar(sn);
  const auto achieves = hero ? GetKarmaAchievesByChar(hero) : nullptr;
  if (!achieves) return "";
  const auto rows = Lookup(m_character_karma_data, hero->cid);
  std::string text;
  for (std::size_t i = 0; i < achieves.size(); ++i) {
    // Failed and unknown bonds are both written as 0, which keeps the positions. For hero 501 with
    // results 1, 0, 0, 0 the text becomes "501,31-1,0,0,0" if the first bond is 31-1.
    text += achieves[i] == 1 ? "," + Join("-", rows[i]->karma_id, rows[i]->karma_sub_id) : ",0";
  }
  // Four bonds of which none holds give no text at all.
  return text == ",0,0,0,0" ? "" : sn + text;
}

void SetupKarmaByTeamData(const std::string& text) {
  for (const auto& entry : Split(text, ";")) {
    if (entry.empty()) continue;
    const auto pieces = Split(entry, ",");
    std::set<std::array<int, 2>> known;
    List<std::array<int, 2>> karmas;
    // Piece 0 is the hero's sn; the bonds begin at 1.
    for (std::size_t i = 1; i < pieces.size(); ++i) {
      const auto parts = Split(pieces[i], "-");
      // "12-2" gives 12 and 2, while "12" alone means sub id 1. A plain "0" becomes 0 and 1 and is
      // dropped by the next test.
      const std::array karma{ToInt(parts[0]), parts.size() > 1 ? ToInt(parts[1]) : 1};
      // A bond named twice is stored once, or its effect would be added twice later.
      if (karma[0] > 0 && known.insert(karma).second) karmas.push_back(karma);
    }
    // Replaces what was stored for this hero, so an entry of zeros removes his earlier bonds.
    // Heroes whom the text does not name keep theirs.
    own::m_warehouse_char_karma_data[pieces[0]] = karmas;
  }
}

}  // namespace GameDataSystem
