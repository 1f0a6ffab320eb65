/*
 * Turns the messages on a fighter's bus into memories that the checks and actions of his road map
 * read later. Awake hooks up the listeners; Initial notes who he is and takes over his parameters,
 * for which he must already have his fight component. Flags, numbers, points and fighters lie in
 * four separate maps under the same enum. One key can therefore hold a flag and a point at once,
 * and clearing one leaves the other.
 */
#include "game/battle/ai/ArpgAI_CharacterFlags.h"

#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/ai/ArpgAI_Parameters.h"
#include "game/battle/hud/InputManager.h"

REGISTER(ArpgAI_CharacterFlags)

using Flag = ArpgAI_Enum;

void ArpgAI_CharacterFlags::Awake() {
  const auto bus = object().GetComponent<CharGameEventMgr>();
  if (!bus) return;
  const auto hear = [&](const std::string& name, auto function) { bus->RegisterFunction(name, {this, function}); };
  hear("A_AttackEnd", [this](const Argument&) { UpdateFlag(Flag::ATTACK_ANIMATION_END, true); });
  hear("A_ReadyNextAttack", [this](const Argument&) {
    // At index 0 no further blow is due: the last one has wrapped the index, or the targets were
    // cleared.
    if (m_attack_index != 0) UpdateFlag(Flag::ATTACK_READY_TO_COMBO, true);
  });
  hear("AI_ReachGoal", [this](const Argument&) { UpdateFlag(Flag::MOVING_REACH_GOAL, true); });
  hear("AI_MoveToAutoAttack", [this](const Argument& argument) { Attack(argument.As<Ref<SceneObject>>()); });
  hear("AI_MoveToAttack",
       [this](const Argument& argument) { Attack(argument.As<AI_MoveToSpell_Param>().targetTransform); });
  hear("AI_MoveToSpell", &ArpgAI_CharacterFlags::AI_MoveToSpell);
  hear("AI_Roll", &ArpgAI_CharacterFlags::AI_Roll);
  hear("AI_MoveToPoint", &ArpgAI_CharacterFlags::AI_MoveToPoint);
  hear("AI_BeHit", &ArpgAI_CharacterFlags::AI_BeHit);
  hear("FreezeState", [this](const Argument&) {
    m_freeze_flag = true;
    ClearTargets();
  });
  hear("RecoverFreezeState", [this](const Argument&) {
    // Cleared a second time, because hits and clicks are still noted while he is frozen and would
    // otherwise set him off on old news.
    ClearTargets();
    m_freeze_flag = false;
  });
}

void ArpgAI_CharacterFlags::Initial() {
  m_char_transform = &object();
  // He guards the place where he stands at this moment, so he must be put there before Initial is
  // called.
  m_init_pos = object().position();
  m_fcom = object().GetComponent<FightComponent>();
  m_char_data = m_fcom->GetCharData();
  m_char_type = m_fcom->GetMyType();

  const auto parameters = object().GetComponent<ArpgAI_Parameters>();
  if (!parameters) return;
  m_iGroupId = parameters->m_GroupId;
  m_fSpellProbability = parameters->m_SpellProbability;
  m_fIdleProcessIntervalTime = parameters->m_IdleProcessIntervalTime;
  m_fLastAttackIntervalTime = parameters->m_LastAttackIntervalTime;
  UpdateFlag(Flag::ACTIVE_ATTACK_VISION, parameters->m_ActiveAttackVision);
  UpdateFlag(Flag::AUTO_RUSH, parameters->m_AutoRush);
  // Who doesn't chase guards his point, whatever the parameter for guarding says. With both set,
  // both flags stand.
  UpdateFlag(Flag::POINT_GUARD_MODE, parameters->m_PointGuardMode || !parameters->m_ChaseMode);
  UpdateFlag(Flag::CHASE_MODE, parameters->m_ChaseMode);
  UpdateFlag(Flag::RANDOM_WALK, parameters->m_RandomWalk);
}

// Gives nothing for a missing key rather than 0, because 0 is a valid index of a skill.
std::optional<int> ArpgAI_CharacterFlags::GetInteger(ArpgAI_Enum flag) const {
  const auto found = m_integer_dict.find(flag);
  return found == m_integer_dict.end() ? std::nullopt : std::optional(found->second);
}

std::optional<Vec3> ArpgAI_CharacterFlags::GetVector3(ArpgAI_Enum flag) const {
  const auto found = m_vector_dict.find(flag);
  return found == m_vector_dict.end() ? std::nullopt : std::optional(found->second);
}

void ArpgAI_CharacterFlags::ClearTargets() {
  // The attacker of his group and the target of a spell order aren't among these and stay.
  for (const Flag flag : {Flag::USER_CLICKED_TARGET, Flag::FOUND_TARGET, Flag::ATTACKED_BY_TARGET})
    ClearTransform(flag);
  m_current_enemy = nullptr;
  // The combo belonged to the enemy who is gone, so the next one gets the first blow.
  m_attack_index = 0;
}

// ---- What the player wants: the latest counts

void ArpgAI_CharacterFlags::ForgetClickedGround() {
  UpdateFlag(Flag::USER_SINGLE_CLICKED_GROUIND, false);
  UpdateFlag(Flag::USER_DOUBLE_CLICKED_GROUIND, false);
}

void ArpgAI_CharacterFlags::ForgetClicks() {
  ClearTransform(Flag::USER_CLICKED_TARGET);
  UpdateFlag(Flag::USER_CLICKED_SPELL_BUTTON, false);
  ForgetClickedGround();
}

void ArpgAI_CharacterFlags::Attack(const Ref<SceneObject>& target) {
  if (!target) return;
  UpdateTransform(Flag::USER_CLICKED_TARGET, target);
  // With -1 UserClickedSpellButton answers no, so this attack overrides an older spell order
  // although the flag of its button is still up.
  UpdateInteger(Flag::USER_SPELL_ATTACK_INDEX, -1);
  UpdateFlag(Flag::USER_SINGLE_CLICKED_GROUIND, false);
}

void ArpgAI_CharacterFlags::AI_MoveToSpell(const Argument& argument) {
  const auto command = argument.As<AI_MoveToSpell_Param>();
  if (!command.targetTransform) return;
  UpdateInteger(Flag::USER_SPELL_ATTACK_INDEX, command.index);
  UpdateTransform(Flag::USER_SPELL_ATTACK_TARGET, command.targetTransform);
  UpdateFlag(Flag::USER_CLICKED_SPELL_BUTTON, true);
}

void ArpgAI_CharacterFlags::AI_Roll(const Argument& argument) {
  const Vec3 point = argument.As<Vec3>();
  UpdateVector3(Flag::USER_SINGLE_CLICKED_GROUIND, point);
  // The whole way, not made to length one: from (1, 0, 1) to a click at (4, 0, 5) it is (3, 0, 4).
  UpdateVector3(Flag::ROLL_DIRECTION, point - object().position());
  UpdateFlag(Flag::USER_DOUBLE_CLICKED_GROUIND, true);
}

void ArpgAI_CharacterFlags::AI_MoveToPoint(const Argument& argument) {
  if (!InputManager::m_JoystickHold) ClearTransform(Flag::USER_CLICKED_TARGET);  // the stick steers during attacks, too
  UpdateVector3(Flag::USER_SINGLE_CLICKED_GROUIND, argument.As<Vec3>());
  UpdateFlag(Flag::USER_SINGLE_CLICKED_GROUIND, true);
}

// ---- Who hits him, or one of his group

void ArpgAI_CharacterFlags::AI_BeHit(const Argument& argument) {
  const auto attacker = argument.As<Ref<SceneObject>>();
  // What he does to himself is no attack and must not alarm his group.
  if (!attacker || attacker.get() == &object()) return;
  UpdateTransform(Flag::ATTACKED_BY_TARGET, attacker);
  // Hands himself over to be left out, since his own memory already has the attacker.
  ArpgAI_CharacterFlagsCenter::AlarmGroup(m_iGroupId, attacker, this);
}
