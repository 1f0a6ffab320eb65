/*
 * Turns an attack or skill index into a cast, and keeps the list of skills that still rest. Both
 * SpellCasting_ methods check whether he may cast, build a parameter row and hand it to CastSpell,
 * which asks SpellSystem. Only an accepted normal skill enters m_spell_cds, where Update counts it
 * down and removes it; general attacks have no rest here. The same row type serves as the order to
 * cast and as the running cool-down, so m_spellCD changes after the cast.
 */
#include "game/battle/FighterSkills.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/SpellSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"

namespace {

// What his skills announce.
EventName SpellCastingEvent(const FightComponent& fighter) {
  // In a duel the team flags decide, otherwise the fighter's own flags, and supporters are
  // announced only outside of duels. UNDEFINED makes OnNormalSkillStarting send no event.
  const bool duel = GameGlobalMode::IsPkMode();
  if (duel ? fighter.m_bPlayerTeam : fighter.m_bIsPlayer) return Event::SPELL_CASTING_BY_PLAYER;
  if (duel ? fighter.m_bEnemyTeam : fighter.m_bIsEnemy) return Event::SPELL_CASTING_BY_ENEMY;
  return !duel && fighter.m_bIsSupporter ? Event::SPELL_CASTING_BY_SUPPORTER : Event::UNDEFINED;
}

}  // namespace

// ---- Casting

bool FighterSkills::SpellCasting_GeneralAttack(int index, const Ref<SceneObject>& target) {
  const CharData& record = *m_fighter.GetCharData();
  const std::string id = record.Get_GeneralAttack_SpellId(index);
  // An empty id means that there is no attack at this index.
  if (id.empty() || m_fighter.IsPowerExplosionProcessing()) return false;
  const int animation = record.Get_GeneralAttack_AnimId(index);
  return CastSpell(BuildFightSpellParam(id, 1, index, animation, nullptr, SpellCategory::GeneralAttack), target);
}

bool FighterSkills::SpellCasting_NormalSkill(int index, const Ref<SceneObject>& target) {
  const CharData& record = *m_fighter.GetCharData();
  const std::string id = record.Get_NormalSkill_SpellId(index);
  if (id.empty() || m_fighter.IsPowerExplosionProcessing() || record.CheckSpellLockByAura()) return false;
  // Any time left blocks the skill, even a fraction of a second.
  if (IsSpellInCD(id) > 0) return false;
  return CastSpell(
      BuildFightSpellParam(id, record.GetNormalSkillLevel(index), index, record.Get_NormalSkill_AnimId(index),
                           record.GetNormalSkillAffectParameter(index), SpellCategory::NormalSkill),
      target);
}

bool FighterSkills::CastSpell(const SpellCD& spell, const Ref<SceneObject>& target) {
  // He turns to the target before SpellSystem decides, so also for a cast that is then refused.
  m_fighter.Fight_SetLookAtTarget(target);
  SpellCastingParameters cast;
  cast.m_caster = &m_fighter.object();
  cast.m_casterType = m_fighter.GetGameType();
  cast.m_target = target;
  cast.m_targetType = FightComponent::GetTargetType(target);
  cast.m_spellId = spell->m_spellId;
  cast.m_attackAnimId = spell->m_attackAnimId;
  cast.m_spellLevel = spell->m_spellLevel;
  cast.m_spellCategory = spell->m_spellType;
  cast.m_affectParam = spell->affectParam;
  // A refused cast starts no cool-down, counts nowhere and announces nothing.
  if (!SpellCasting(cast)) return false;
  if (spell->m_spellType == SpellCategory::NormalSkill) {
    StartSpellCD(spell);
    ++GameDataSystem::own::m_fight_stage_player_spellcast_cnt;
    OnNormalSkillStarting(spell->m_spellId);
  } else {
    ++GameDataSystem::own::m_fight_stage_player_attack_cnt;
  }
  return true;
}

bool FighterSkills::SpellCasting(const SpellCastingParameters& cast) {
  if (!SpellSystem::instance->SpellCasting(cast)) return false;
  // Fetched only after SpellSystem has accepted the cast; a refusal leaves the fighter's earlier
  // hit data in place.
  m_fighter.SetupAttackHitEventData(SpellSystem::instance->GetSpellParamForCaster(cast.m_caster));
  return true;
}

void FighterSkills::OnNormalSkillStarting(const std::string& spell_id) {
  const EventName event = SpellCastingEvent(m_fighter);
  if (event != Event::UNDEFINED) dispatchEvent(event, {.strData = spell_id, .gameObj = &m_fighter.object()});
  const auto& spell = m_fighter.GetAttackSpell();
  // Only fighters with m_boss_flag show the range of their attack.
  if (spell && m_fighter.GetCharData()->m_boss_flag) SpellSystem::DrawSpellAttackRange(&m_fighter.object(), spell);
}

// ---- Cool-downs

FighterSkills::SpellCD FighterSkills::BuildFightSpellParam(const std::string& spell_id, int level, int index,
                                                           int anim_id, const Row<SpellAffectParameter>& affect_param,
                                                           SpellCategory type) const {
  constexpr int kMaxLevel = 80;
  float seconds = SpellSystem::GetSpellCD(spell_id);
  // A rest of 10 s with m_decSpellCD 3 becomes 7 s. With 12 it would be -2 and becomes 1 s, so
  // that the skill still rests; 0.5 stays 0.5.
  if (affect_param) seconds -= affect_param->m_decSpellCD;
  if (seconds <= 0) seconds = 1;
  return MakeRow(FightComponent_SpellParams{spell_id, std::clamp(level, 0, kMaxLevel), seconds, index, anim_id, type,
                                            affect_param});
}

void FighterSkills::StartSpellCD(const SpellCD& spell) {
  if (!spell) return;
  // Drops the entry of an earlier cast first, to keep one for each spell id. IsSpellInCD stops at
  // the first match and relies on that.
  std::erase_if(m_spell_cds, [&](const SpellCD& old) { return old->m_spellId == spell->m_spellId; });
  m_spell_cds.push_back(spell);
}

float FighterSkills::IsSpellInCD(const std::string& spell_id) const {
  for (const auto& spell : m_spell_cds) {
    if (spell->m_spellId == spell_id) return spell->m_spellCD;
  }
  return 0;
}

void FighterSkills::Update() {
  for (const auto& spell : m_spell_cds) spell->m_spellCD -= Time::delta;
  // Removed after the subtraction, so that whatever is left in the list has time to go.
  std::erase_if(m_spell_cds, [](const SpellCD& spell) { return spell->m_spellCD <= 0; });
}

std::array<int, 3> FighterSkills::GetAllCD_NormalSkill() const {
  std::array<int, 3> seconds{};
  for (const auto& spell : m_spell_cds) {
    const int index = spell->m_spellIndex;
    // Fractions are cut off: 2.9 gives 2, and 0.9 gives 0 although the skill still rests. Indices
    // outside of the three places are passed over.
    if (index >= 0 && index < 3) seconds[index] = static_cast<int>(spell->m_spellCD);
  }
  return seconds;
}

void FighterSkills::Fight_ClearSpellCd() {
  // The entries stay until the next Update, but a rest of 0 already lets SpellCasting_NormalSkill
  // through.
  for (const auto& spell : m_spell_cds) spell->m_spellCD = 0;
}

void FighterSkills::SetupSpellCD_NormalSkill(int index, float fTime) {
  if (!m_fighter.GetCharData()) return;
  const CharData& record = *m_fighter.GetCharData();
  const std::string id = record.Get_NormalSkill_SpellId(index);
  if (id.empty()) return;
  const auto spell = BuildFightSpellParam(id, record.GetNormalSkillLevel(index), index,
                                          record.Get_NormalSkill_AnimId(index), nullptr, SpellCategory::NormalSkill);
  // fTime can only shorten the rest: of 12 s, an fTime of 5 leaves 5 and one of 20 leaves 12. The
  // full time is taken without a SpellAffectParameter, so m_decSpellCD plays no part.
  if (fTime >= 0) spell->m_spellCD = std::min(spell->m_spellCD, fTime);
  StartSpellCD(spell);
}

// ---- The skill that a supporter comes with: the one that is meant for it, if he has it among the others

void FighterSkills::FindSupportSpellIndex() {
  const auto skills = GameDataSystem::GetCharInnateSkillIds_byCid(m_fighter.GetCharData()->m_id);
  if (skills.empty()) return;
  // The last id is the one that is meant for support, and the search gives its first place. Ids
  // 11, 12, 13, 12 give index 1. With 11, 12, 13, 14 it is found only at 3, beyond the three
  // skills, so index 0 is used.
  const auto found = std::ranges::find(skills, skills.back());
  const auto index = static_cast<int>(found - skills.begin());
  m_iSupportSpellIndex = skills.back() > 0 && index < 3 ? index : 0;
}

void FighterSkills::SetSupportSpellIndex(int index) {
  // An index without a skill leaves the earlier choice as it is.
  if (!m_fighter.GetCharData()->Get_NormalSkill_SpellId(index).empty()) m_iSupportSpellIndex = index;
}
