// How a fighter casts, and how long each of his skills has to rest.
#pragma once

#include "game/battle/SpellTypes.h"
#include "game/game.h"

class FightComponent;
struct SpellAffectParameter;
struct SpellCastingParameters;

class FighterSkills {
 public:
  explicit FighterSkills(FightComponent& fighter) : m_fighter(fighter) {}

  bool SpellCasting_GeneralAttack(int index, const Ref<SceneObject>& target);
  bool SpellCasting_NormalSkill(int index, const Ref<SceneObject>& target);
  bool SpellCasting(const SpellCastingParameters& cast);

  // ---- Cool-downs
  struct FightComponent_SpellParams {
    std::string m_spellId;
    int m_spellLevel = 0;
    float m_spellCD = 0;  // seconds left
    int m_spellIndex = 0;
    int m_attackAnimId = 0;
    SpellCategory m_spellType = SpellCategory::None;
    Row<SpellAffectParameter> affectParam;
  };
  using SpellCD = Row<FightComponent_SpellParams>;

  void Update();  // time goes by
  float IsSpellInCD(const std::string& spell_id) const;
  const std::vector<SpellCD>& GetSpellCdParams() const { return m_spell_cds; }
  std::array<int, 3> GetAllCD_NormalSkill() const;
  void Fight_ClearSpellCd();
  void SetupSpellCD_NormalSkill(int index, float fTime);  // below 0: all of it
  SpellCD BuildFightSpellParam(const std::string& spell_id, int level, int index, int anim_id,
                               const Row<SpellAffectParameter>& affect_param, SpellCategory type) const;

  // ---- The skill that a supporter comes with: the one that is meant for it, if he has it among the others
  void FindSupportSpellIndex();
  void SetSupportSpellIndex(int index);
  int GetSupportSpellIndex() const { return m_iSupportSpellIndex; }

 private:
  bool CastSpell(const SpellCD& spell, const Ref<SceneObject>& target);
  void OnNormalSkillStarting(const std::string& spell_id);
  void StartSpellCD(const SpellCD& spell);

  FightComponent& m_fighter;
  std::vector<SpellCD> m_spell_cds;  // one for each spell
  int m_iSupportSpellIndex = 0;
};
