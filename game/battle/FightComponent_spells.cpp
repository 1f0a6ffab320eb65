/*
 * Casts a fighter's attacks and skills and keeps the cool-downs of his skills. Both kinds of cast
 * look up the spell id, build a parameter row and meet in CastSpell, which asks SpellSystem and
 * does the bookkeeping only after a yes. Running cool-downs stand in m_spell_cds, at most one row
 * for a spell id, and UpdateSpellCdTimer has to be called regularly to count them down. The rest
 * prepares the spells tied to animation states and picks a supporter's skill.
 */
#include "engine/world/Motion.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/SpellSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"

// ---- Spells that go with what he does all the time: while he stands, rolls or runs, the hit frames are theirs

void FightComponent::InitialDefaultSpellParams() {
  if (!m_char_data) return;
  const std::pair<const Link<SpellParametersMono>&, const char*> spells[] = {
      {m_char_data->m_FightIdleSpell, "fight_idle"},
      {m_char_data->m_RollingSpell, "roll"},
      {m_char_data->m_RunningSpell, "run"},
  };
  for (const auto& [link, state] : spells) {
    // A state without a spell gets no entry, and neither does a name for which no parameters can
    // be made.
    if (link.name.empty()) continue;
    const auto spell = SpellSystem::GenSpellParamObj(link.name);
    if (!spell) continue;
    spell->m_caster = &object();
    spell->m_animatorStateHash = StateHash(state);
    // The key is the hash of the animator state, so the spell can be found from the state that is
    // playing.
    m_dictSpecialParameObjs[spell->m_animatorStateHash] = spell;
  }
}

// ---- Casting

bool FightComponent::SpellCasting_GeneralAttack(int index, const Ref<SceneObject>& target) {
  const std::string id = m_char_data->Get_GeneralAttack_SpellId(index);
  if (id.empty() || IsPowerExplosionProcessing()) return false;
  const int animation = m_char_data->Get_GeneralAttack_AnimId(index);
  // Level 1 and no affect parameter: a general attack does not grow with a skill level. It is not
  // checked for a cool-down either, since CastSpell starts one for normal skills alone.
  return CastSpell(BuildFightSpellParam(id, 1, index, animation, nullptr, SpellCategory::GeneralAttack), target);
}

bool FightComponent::SpellCasting_NormalSkill(int index, const Ref<SceneObject>& target) {
  const std::string id = m_char_data->Get_NormalSkill_SpellId(index);
  if (id.empty() || IsPowerExplosionProcessing() || m_char_data->CheckSpellLockByAura()) return false;
  // The cool-down is looked up by spell id, not by slot: two slots with the same spell would wait
  // together.
  if (IsSpellInCD(id) > 0) return false;
  return CastSpell(BuildFightSpellParam(id, m_char_data->GetNormalSkillLevel(index), index,
                                        m_char_data->Get_NormalSkill_AnimId(index),
                                        m_char_data->GetNormalSkillAffectParameter(index), SpellCategory::NormalSkill),
                   target);
}

bool FightComponent::CastSpell(const SpellCD& spell, const Ref<SceneObject>& target) {
  // He turns before the spell system is asked, so he faces the target even when the cast is
  // refused.
  Fight_SetLookAtTarget(target);
  SpellCastingParameters cast;
  cast.m_caster = &object();
  cast.m_casterType = GetGameType();
  cast.m_target = target;
  cast.m_targetType = GetTargetType(target);
  cast.m_spellId = spell->m_spellId;
  cast.m_attackAnimId = spell->m_attackAnimId;
  cast.m_spellLevel = spell->m_spellLevel;
  cast.m_spellCategory = spell->m_spellType;
  cast.m_affectParam = spell->affectParam;
  // A refused cast leaves no trace here: no cool-down, no count and no event.
  if (!SpellCasting(cast)) return false;
  if (spell->m_spellType == SpellCategory::NormalSkill) {
    StartSpellCD(spell);
    ++GameDataSystem::m_fight_stage_player_spellcast_cnt;
    OnNormalSkillStarting(spell->m_spellId);
  } else {
    ++GameDataSystem::m_fight_stage_player_attack_cnt;
  }
  return true;
}

bool FightComponent::SpellCasting(const SpellCastingParameters& cast) {
  if (!SpellSystem::instance->SpellCasting(cast)) return false;
  // The parameters are fetched for the caster after the cast has been accepted, so that the hit
  // frames of the coming animation belong to this spell.
  SetupAttackHitEventData(SpellSystem::instance->GetSpellParamForCaster(cast.m_caster));
  return true;
}

void FightComponent::InitialGameEvents_ForSpell() {
  m_evt_spell_casting = Event::UNDEFINED;
  // In a duel the side decides, elsewhere the role. A fighter for whom no case fits stays at
  // UNDEFINED, and OnNormalSkillStarting then sends no casting event for him.
  const bool duel = GameGlobalMode::IsPkMode();
  if (duel ? m_bPlayerTeam : m_bIsPlayer) {
    m_evt_spell_casting = Event::SPELL_CASTING_BY_PLAYER;
  } else if (duel ? m_bEnemyTeam : m_bIsEnemy) {
    m_evt_spell_casting = Event::SPELL_CASTING_BY_ENEMY;
  } else if (!duel && m_bIsSupporter) {
    m_evt_spell_casting = Event::SPELL_CASTING_BY_SUPPORTER;
  }
}

void FightComponent::OnNormalSkillStarting(const std::string& spell_id) {
  if (m_evt_spell_casting != Event::UNDEFINED) {
    dispatchEvent(m_evt_spell_casting, {.strData = spell_id, .gameObj = &object()});
  }
  if (m_NextAttackSpellParamCache && m_char_data->m_boss_flag) {
    SpellSystem::instance->DrawSpellAttackRange(&object(), m_NextAttackSpellParamCache);
  }
}

// ---- Cool-downs

FightComponent::SpellCD FightComponent::BuildFightSpellParam(const std::string& spell_id, int level, int index,
                                                             int anim_id, const Row<SpellAffectParameter>& affect_param,
                                                             SpellCategory type) const {
  constexpr int kMaxLevel = 80;
  float seconds = SpellSystem::GetSpellCD(spell_id);
  // The skill's bonus shortens the wait: 8 seconds less 1.5 leave 6.5. A result of 0 or less
  // becomes 1, so 2 less 3 gives 1 second, and a spell without a cool-down of its own also gets 1.
  if (affect_param) seconds -= affect_param->m_decSpellCD;
  if (seconds <= 0) seconds = 1;
  // The level is held between 0 and 80: 95 becomes 80. The row is only built here; the wait begins
  // when it is passed to StartSpellCD.
  return MakeRow(FightComponent_SpellParams{spell_id, std::clamp(level, 0, kMaxLevel), seconds, index, anim_id, type,
                                            affect_param});
}

void FightComponent::StartSpellCD(const SpellCD& spell) {
  if (!spell) return;
  // An older row of the same spell goes first. IsSpellInCD stops at the first match and would
  // otherwise report the old time.
  std::erase_if(m_spell_cds, [&](const SpellCD& old) { return old->m_spellId == spell->m_spellId; });
  m_spell_cds.push_back(spell);
}

// Gives the seconds left, not a yes or no; 0 means that the spell is ready.
float FightComponent::IsSpellInCD(const std::string& spell_id) const {
  for (const auto& spell : m_spell_cds) {
    if (spell->m_spellId == spell_id) return spell->m_spellCD;
  }
  return 0;
}

void FightComponent::UpdateSpellCdTimer() {
  for (const auto& spell : m_spell_cds) spell->m_spellCD -= Time::delta;
  std::erase_if(m_spell_cds, [](const SpellCD& spell) { return spell->m_spellCD <= 0; });
}

std::array<int, 3> FightComponent::GetAllCD_NormalSkill() const {
  std::array<int, 3> seconds{};
  for (const auto& spell : m_spell_cds) {
    const int index = spell->m_spellIndex;
    // Fractions are cut off: 2.9 seconds show as 2, and 0.8 shows as 0 although IsSpellInCD still
    // holds the skill back. Slots outside 0 to 2 are left out.
    if (index >= 0 && index < 3) seconds[index] = static_cast<int>(spell->m_spellCD);
  }
  return seconds;
}

void FightComponent::ClearAllCDTimer() {
  // The rows stay in the list with 0 seconds, which IsSpellInCD already reads as ready; the next
  // UpdateSpellCdTimer removes them.
  for (const auto& spell : m_spell_cds) spell->m_spellCD = 0;
}

void FightComponent::SetupSpellCD_NormalSkill(int index, float fTime) {
  if (!m_char_data) return;
  const std::string id = m_char_data->Get_NormalSkill_SpellId(index);
  if (id.empty()) return;
  const auto spell =
      BuildFightSpellParam(id, m_char_data->GetNormalSkillLevel(index), index,
                           m_char_data->Get_NormalSkill_AnimId(index), nullptr, SpellCategory::NormalSkill);
  // fTime can shorten the wait but not lengthen it: of 8 seconds, 3 leaves 3 and 12 leaves 8. A
  // negative fTime asks for the full cool-down.
  if (fTime >= 0) spell->m_spellCD = std::min(spell->m_spellCD, fTime);
  StartSpellCD(spell);
}

// ---- The skill that a supporter comes with: the one that is meant for it, if he has it among the others

void FightComponent::FindSupportSpellIndex() {
  const auto skills = GameDataSystem::GetCharInnateSkillIds_byCid(m_char_data->m_id);
  if (skills.empty()) return;
  // The last id in the list names the support skill, and the search finds where it stands first.
  // With 11, 12, 13, 12 the last is 12 and the index is 1.
  const auto found = std::ranges::find(skills, skills.back());
  const auto index = static_cast<int>(found - skills.begin());
  // An id of 0 or a first place beyond the three skill slots falls back to slot 0.
  m_iSupportSpellIndex = skills.back() > 0 && index < 3 ? index : 0;
}

void FightComponent::SetSupportSpellIndex(int index) {
  // A slot without a spell is ignored and the earlier choice stays.
  if (!m_char_data->Get_NormalSkill_SpellId(index).empty()) m_iSupportSpellIndex = index;
}
