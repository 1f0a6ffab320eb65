/*
 * Turns the levels of a fighter's spells into parameters for their effects, and finds spells,
 * icons and ids by place. SetupSpellLevels fills lists that run parallel to the spell lists, so
 * one index fits both. Lookups outside a list give a neutral answer instead of failing, such as
 * null, an empty text or level 1.
 */
#include "game/battle/CharSkills.h"

#include <cmath>

#include "game/battle/SpellParametersMono.h"

namespace {

// Negative places are refused too, so the -1 of Get_SpellIndex can be handed on to the lookups.
template <class List> bool Has(const List& list, int index) {
  return index >= 0 && index < static_cast<int>(list.size());
}

}  // namespace

// ---- Levels

void CharSkills::SetupSpellLevels(const std::array<int, 5>& spell_levels) {
  // Both kinds share one array of five levels, and the passive ones begin at place 3: with {4, 2,
  // 1, 3, 5} the first skill gets level 4 and the first passive one level 3. The power burst stays
  // at level 1.
  SetupSpellIdsAffectParams(Spell_Spell_Ids, spell_levels, 0, Spell_Normal_AffectParameters);
  SetupSpellIdsAffectParams(Passive_Spell_Ids, spell_levels, 3, Spell_Passive_AffectParameters);
  PowerBurst_AffectParameter = GenerateAffectParam(PowerBurstSpell.get(), 1);
}

void CharSkills::SetupSpellIdsAffectParams(const Spells& spell_ids, const std::array<int, 5>& spell_levels,
                                           int level_idx_offset, Levels& affect_params) {
  affect_params.clear();
  for (int i = level_idx_offset; const auto& spell : spell_ids) {
    // A link without a spell still gets an entry, or the later places would shift. A place beyond
    // the five levels counts as level 1.
    affect_params.push_back(GenerateAffectParam(spell.get(), Has(spell_levels, i) ? spell_levels[i] : 1));
    ++i;
  }
}

Row<SpellAffectParameter> CharSkills::GenerateAffectParam(const Row<SpellParametersMono>& spellParamMono,
                                                          int spell_level) {
  const auto growth = spellParamMono ? spellParamMono->m_SpellGrowthParam.get() : nullptr;
  auto level =
      growth ? growth->GetSpellAffectParameter(spell_level) : MakeRow(SpellAffectParameter{.level = spell_level});
  // Each of the spell's hits brings its share.
  const int hits = spellParamMono ? std::max(spellParamMono->m_AttackCount, 1) : 1;
  // A damage of 90 over 3 hits becomes 30 for each. The number of hits is held at 1 or more, so an
  // m_AttackCount of 0 does not divide by zero.
  level->m_damageValue = std::ceil(level->m_damageValue / hits);
  return level;
}

int CharSkills::Get_Spell_Level(const Levels& affect_params, int iIndex) {
  return Has(affect_params, iIndex) ? affect_params[iIndex]->level : 1;
}

Row<SpellAffectParameter> CharSkills::Get_Spell_AffectParameter(const Levels& affect_param_list, int iIndex) {
  return Has(affect_param_list, iIndex) ? affect_param_list[iIndex] : nullptr;
}

// ---- Spells by their places

Row<SpellParametersMono> CharSkills::SpellAt(const Spells& spells, int index) {
  // Null stands for two cases: a place outside the list, and a link that leads to no spell.
  return Has(spells, index) ? spells[index].get() : nullptr;
}

std::string CharSkills::IconAt(const Spells& spells, int index) {
  const auto spell = SpellAt(spells, index);
  return spell ? spell->m_SpellIcon : "";
}

std::string CharSkills::Get_SpellId(const Spells& spell_param_arr, int iIndex) {
  const auto spell = SpellAt(spell_param_arr, iIndex);
  // A missing spell is reported here, while IconAt passes over it in silence.
  if (!spell) LogWarning("There is no spell " + std::to_string(iIndex));
  return spell ? spell->m_SpellName : "";
}

int CharSkills::Get_SpellIndex(const Spells& spell_param_arr, const std::string& strSpellId) {
  // Without this, an empty id would match a spell whose name is empty.
  if (strSpellId.empty()) return -1;
  for (int i = 0; i < Get_SpellCount(spell_param_arr); ++i) {
    const auto spell = spell_param_arr[i].get();
    if (spell && spell->m_SpellName == strSpellId) return i;
  }
  return -1;
}

int CharSkills::Get_SpellCount(const Spells& spell_param_arr) { return static_cast<int>(spell_param_arr.size()); }

int CharSkills::Get_Spell_AnimId(const List<int>& spell_animid_arr, int iIndex) {
  return Has(spell_animid_arr, iIndex) ? spell_animid_arr[iIndex] : 0;
}

// ---- What a fight lets him use: three skills and two passive ones

std::vector<int> CharSkills::GetNormalSpellIndexes_Enabled() const {
  std::vector<int> indexes;
  for (int i = 0; i < 3; ++i) {
    // The result holds places, not a running count: with the middle skill missing it is {0, 2},
    // which still fits Spell_Spell_Ids and its parameters.
    if (SpellAt(Spell_Spell_Ids, i)) indexes.push_back(i);
  }
  return indexes;
}

std::vector<int> CharSkills::GetPassiveSpellIndexes_Enabled() const {
  std::vector<int> indexes;
  for (int i = 0; i < 2; ++i) {
    // A passive spell must also be switched on at its own place: with both there and only the
    // second enabled, the result is {1}.
    if (SpellAt(Passive_Spell_Ids, i) && Passive_Spell_Ids_EnableFlags[i]) indexes.push_back(i);
  }
  return indexes;
}

std::vector<std::string> CharSkills::GetNorlamSpellIds_Enabled() const {
  std::vector<std::string> ids;
  for (const int i : GetNormalSpellIndexes_Enabled()) {
    // Needs no check for null, since the indexes name only places that have a spell.
    const auto& id = SpellAt(Spell_Spell_Ids, i)->m_SpellName;
    // A skill that fills two places is listed once, where it came first.
    if (std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
  }
  return ids;
}

std::vector<std::string> CharDataTool::CollectAllSpellIds(const CharSkills& skills, bool bIncludePowerAttack) {
  std::vector<std::string> ids;
  const auto add = [&](const Link<SpellParametersMono>& link) {
    const auto spell = link.get();
    if (spell && std::ranges::find(ids, spell->m_SpellName) == ids.end()) ids.push_back(spell->m_SpellName);
  };
  // The ids come out in the order of these calls, without repeats. Passive spells are not among
  // them.
  for (const auto& spell : skills.Attack_Spell_Ids) add(spell);
  for (const auto& spell : skills.Spell_Spell_Ids) add(spell);
  add(skills.m_FightIdleSpell);
  add(skills.m_RollingSpell);
  add(skills.m_RunningSpell);
  // The flag decides on more than the burst: the showing, starting and ending spells are left out
  // with it.
  if (bIncludePowerAttack) {
    add(skills.PowerBurstSpell);
    add(skills.ShowingSpell);
    add(skills.StartingSpell);
    add(skills.EndingSpell);
  }
  return ids;
}
