/*
 * Chooses whom a fighter could turn against and which spell he uses next. The finders take their
 * candidates from the roster of StageCharSystem::instance, which they use without asking whether
 * it exists, so they need a running stage. They only answer; what becomes of the choice is up to
 * the caller, since the mind comes in as const.
 */
#include "game/battle/ai/ArpgAI_Targets.h"

#include "engine/core/Random.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameTypes.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/stage/StageConfig.h"
#include "game/tutorial/TeachingManager.h"

namespace ArpgAI_Targets {

namespace {

// Taken as a square this reaches just under 100 units, as 100 times 100 is 10000.
constexpr float kAnywhere = 9999;  // squared

const StageCharSystem::Fighters& Opponents(const ArpgAI_CharacterFlags& mind) {
  return StageCharSystem::instance->m_roster.GetAllTargets(GameTypes::GetOppositeType(mind.m_char_type));
}

// The elements form a ring: Power beats Skill, Skill beats Speed, Speed beats Power. Any other
// value is treated like Speed.
int ElementBeatenBy(int element) {
  switch (element) {
    case ElementEffect::Power:
      return ElementEffect::Skill;
    case ElementEffect::Skill:
      return ElementEffect::Speed;
    default:
      return ElementEffect::Power;
  }
}

}  // namespace

bool CanBeAttacked(const Ref<SceneObject>& target) {
  const auto fighter = FightComponentCenter::GetComponent(target);
  return fighter && fighter->CanBeAttack();
}

bool CanAct(const ArpgAI_CharacterFlags& mind) { return !mind.m_fcom->IsDead() && mind.m_fcom->IsModelShowing(); }

std::string GetNextSpellId(const ArpgAI_CharacterFlags& mind) {
  const bool supports = mind.m_fcom->m_bIsSupporter;
  // For a supporter neither skill_attack nor the place in the combo matters.
  if (supports) return mind.m_char_data->Get_NormalSkill_SpellId(mind.m_fcom->m_skills.GetSupportSpellIndex());
  return mind.skill_attack ? mind.m_char_data->Get_NormalSkill_SpellId(mind.m_skill_index)
                           : mind.m_char_data->Get_GeneralAttack_SpellId(mind.m_attack_index);
}

Ref<SceneObject> FindCurrentPlayer(const ArpgAI_CharacterFlags&) {
  const auto player = StageCharSystem::instance->m_roster.GetCurrentPlayerTransform();
  // There is no second choice: if the steered one can't be attacked, the answer is none, even with
  // others near.
  return CanBeAttacked(player) ? player : nullptr;
}

Ref<SceneObject> FindNearestTarget(const ArpgAI_CharacterFlags& mind) {
  return StageCharSystem::instance->m_roster.GetNearestTargetChar(GameTypes::GetOppositeType(mind.m_char_type),
                                                                  mind.m_char_transform->position(), kAnywhere);
}

Ref<SceneObject> FindNearestTarget_Tutorial(const ArpgAI_CharacterFlags& mind) {
  if (TeachingManager::IsEnable() && TeachingManager::IsTutorialRunning()) {
    // The lesson's wish counts only while its target can be attacked; otherwise he picks the
    // nearest like everybody else.
    const auto named = StageConfig::SceneGetCharacterObjectByGid(TeachingManager::GetCurTeachingChangeTargetGid());
    if (CanBeAttacked(named)) return named;
  }
  return FindNearestTarget(mind);
}

Ref<SceneObject> FindHpMinimalTarget(const ArpgAI_CharacterFlags& mind) {
  Ref<SceneObject> weakest;
  float least = 0;
  for (const auto& target : Opponents(mind)) {
    const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(target);
    // Passes over those without a record and the fallen. The first one left has to be taken
    // whatever his HP, because least starts at 0 and nobody alive would be below it. With HP of 0,
    // 80, 50 and 50 it skips the first, takes 80, then the first 50; the second 50 is no less and
    // changes nothing.
    if (!record || record->HP() <= 0 || (weakest && record->HP() >= least)) continue;
    weakest = target;
    least = record->HP();
  }
  return weakest;
}

Ref<SceneObject> RandomSelectTarget(const ArpgAI_CharacterFlags& mind) {
  const auto& targets = Opponents(mind);
  // An empty list has no index to draw, so it is caught first. HP is not looked at here, unlike in
  // FindHpMinimalTarget.
  return targets.empty() ? nullptr : targets[Random::Int(0, static_cast<int>(targets.size()))];
}

Ref<SceneObject> FindElementTarget(const ArpgAI_CharacterFlags& mind, bool strong_against) {
  const int own = mind.m_char_data->m_element;
  // A Skill fighter looks for Speed when he wants to be strong, else for Skill. Opponents of other
  // elements are left out even when nobody fits.
  const int wanted = strong_against ? ElementBeatenBy(own) : own;
  StageCharSystem::Fighters found;
  for (const auto& target : Opponents(mind)) {
    const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(target);
    if (record && record->m_element == wanted) found.push_back(target);
  }
  return StageCharSystem::instance->m_roster.GetNearestChar(found, mind.m_char_transform->position(), kAnywhere);
}

}  // namespace ArpgAI_Targets
