// What a fighter can cast, and how well.
#pragma once

#include "engine/assets/Settings.h"
#include "game/game.h"

// Lists the spells a fighter can cast in three kinds (general attacks, normal skills and passive
// spells) and answers questions about them by index. Each kind has a list of links and a list of
// animation ids beside it, and single links name the spells for special moments. The public
// lookups pick the list of their kind and pass it to a static helper, so one search serves several
// kinds. Levels and affect parameters are no part of the settings' fields and start out empty;
// SetupSpellLevels takes the levels in.
struct SpellAffectParameter;
struct SpellParametersMono;

// Part of his record: the settings name his spells among his other fields.
struct CharSkills {
  RECORD(CharSkills)

  FIELD(bool, m_EnableComboAttack);  // the general attacks chain
  FIELD(List<Link<SpellParametersMono>>, Attack_Spell_Ids);
  FIELD(List<Link<SpellParametersMono>>, Spell_Spell_Ids);
  FIELD(List<Link<SpellParametersMono>>, Passive_Spell_Ids);
  // Read with the same index as Attack_Spell_Ids: the attack at index 2 has its animation at index
  // 2 here. Whoever inserts or removes a spell must change both lists alike; the other two kinds
  // work the same way.
  FIELD(List<int>, Attack_Spell_Ids_Anim_Ids);
  FIELD(List<int>, Spell_Spell_Ids_Anim_Ids);
  FIELD(List<int>, Passive_Spell_Ids_Anim_Ids);
  FIELD(Link<SpellParametersMono>, PowerBurstSpell);
  FIELD(Link<SpellParametersMono>, ShowingSpell);
  FIELD(Link<SpellParametersMono>, StartingSpell);
  FIELD(Link<SpellParametersMono>, EndingSpell);
  FIELD(Link<SpellParametersMono>, m_FightIdleSpell);
  FIELD(Link<SpellParametersMono>, m_RollingSpell);
  FIELD(Link<SpellParametersMono>, m_RunningSpell);

  // Lookups of what isn't there give no row, no text, -1 or 0, and level 1.

  void SetupSpellLevels(const std::array<int, 5>& spell_levels);  // three skills, two passive ones
  std::string Get_GeneralAttack_SpellId(int iIndex) const { return Get_SpellId(Attack_Spell_Ids, iIndex); }
  std::string Get_NormalSkill_SpellId(int iIndex) const { return Get_SpellId(Spell_Spell_Ids, iIndex); }
  int Get_GeneralAttack_AnimId(int iIndex) const { return Get_Spell_AnimId(Attack_Spell_Ids_Anim_Ids, iIndex); }
  int Get_NormalSkill_AnimId(int iIndex) const { return Get_Spell_AnimId(Spell_Spell_Ids_Anim_Ids, iIndex); }
  int Get_NormalSkill_SpellIndex(const std::string& strSpellId) const {
    return Get_SpellIndex(Spell_Spell_Ids, strSpellId);
  }
  // Read from the affect parameters, not from the array given to SetupSpellLevels. Before those
  // are set up the list is empty, and the answer is level 1 whatever the hero has learnt.
  int GetNormalSkillLevel(int index) const { return Get_Spell_Level(Spell_Normal_AffectParameters, index); }
  int GetPassiveSkillLevel(int index) const { return Get_Spell_Level(Spell_Passive_AffectParameters, index); }
  Row<SpellAffectParameter> GetNormalSkillAffectParameter(int iIndex) const {
    return Get_Spell_AffectParameter(Spell_Normal_AffectParameters, iIndex);
  }
  Row<SpellAffectParameter> GetPowerBurstAffectParameter() const { return PowerBurst_AffectParameter; }
  Row<SpellParametersMono> GetNormalKillSpell(int iIndex) const { return SpellAt(Spell_Spell_Ids, iIndex); }
  Row<SpellParametersMono> GetPassiveSpell(int index) const { return SpellAt(Passive_Spell_Ids, index); }
  int Get_GeneralAttack_SpellCount() const { return Get_SpellCount(Attack_Spell_Ids); }
  std::string Get_NormalSkill_Icon(int iIndex) const { return IconAt(Spell_Spell_Ids, iIndex); }
  std::string Get_PassiveSkill_Icon(int iIndex) const { return IconAt(Passive_Spell_Ids, iIndex); }
  std::vector<std::string> GetNorlamSpellIds_Enabled() const;
  std::vector<int> GetNormalSpellIndexes_Enabled() const;
  std::vector<int> GetPassiveSpellIndexes_Enabled() const;

 private:
  using Spells = List<Link<SpellParametersMono>>;
  using Levels = std::vector<Row<SpellAffectParameter>>;

  // level_idx_offset leads from a spell's place in its own list to its level's place in the shared
  // array of five. With three skills in front, the passive spell at index 1 needs an offset of 3
  // to reach place 4.
  static void SetupSpellIdsAffectParams(const Spells& spell_ids, const std::array<int, 5>& spell_levels,
                                        int level_idx_offset, Levels& affect_params);
  static Row<SpellAffectParameter> GenerateAffectParam(const Row<SpellParametersMono>& spellParamMono, int spell_level);
  static std::string Get_SpellId(const Spells& spell_param_arr, int iIndex);
  static int Get_SpellIndex(const Spells& spell_param_arr, const std::string& strSpellId);
  static int Get_SpellCount(const Spells& spell_param_arr);
  static int Get_Spell_AnimId(const List<int>& spell_animid_arr, int iIndex);
  static int Get_Spell_Level(const Levels& affect_params, int iIndex);
  static Row<SpellAffectParameter> Get_Spell_AffectParameter(const Levels& affect_param_list, int iIndex);
  static Row<SpellParametersMono> SpellAt(const Spells& spells, int index);
  static std::string IconAt(const Spells& spells, int index);

  // One flag for each of the two passive levels. Both start as true, so a passive spell counts as
  // enabled until its flag is cleared.
  std::array<bool, 2> Passive_Spell_Ids_EnableFlags{true, true};
  // Indexed like Spell_Spell_Ids, as callers use one index for a skill's id, its level and its
  // affect parameter.
  Levels Spell_Normal_AffectParameters;
  Levels Spell_Passive_AffectParameters;
  Row<SpellAffectParameter> PowerBurst_AffectParameter;
};

namespace CharDataTool {
// The names of all that a fighter can cast, each once, to load what they show and play.
std::vector<std::string> CollectAllSpellIds(const CharSkills& skills, bool bIncludePowerAttack);
}  // namespace CharDataTool
