/*
 * Carries out the single steps of a fighter's road map. Read picks a function from the table of
 * actions by the "kind" in the settings, and Execute calls it with the fighter's mind and those
 * settings. The functions keep nothing between calls: enemy, found points and flags come from the
 * mind, orders to move, roll or animate go out as messages to the fighter, and attacks go to his
 * fight component. A false result means that the step could not be done, though some flags may
 * have changed by then, and Execute then says no bubble message.
 */
#include "game/battle/ai/ArpgAI_Action_Com.h"

#include "engine/core/Random.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/ai/ArpgAI_RoadMap.h"
#include "game/battle/ai/ArpgAI_Targets.h"

namespace {

using Mind = ArpgAI_CharacterFlags;
using Settings = Json::Value;
using Flag = ArpgAI_Enum;
using namespace ArpgAI_Targets;

void Tell(const Mind& mind, const std::string& message, const Argument& argument = {}) {
  GlobalCharGameEventMgr::DispatchMessage(mind.m_char_transform, message, argument);
}

// The time is noted here for both callers, Execute and ShowBubbleMessage, so
// ArpgAI_CheckLastBubbleMsgTimerOver counts from whichever spoke last.
void Say(Mind& mind, const std::string& message_id) {
  Tell(mind, "ShowBubbleMessage", message_id);
  mind.m_last_bubble_msg_time = static_cast<float>(Time::now);
}

// ---- Attacks

// False when the enemy can't be attacked any more.
bool Aim(const Mind& mind) {
  if (!CanBeAttacked(mind.m_current_enemy)) return false;
  mind.m_fcom->Fight_SetCurrentEnemy(mind.m_current_enemy);
  // The enemy can be the fighter himself. He then gets no target to look at, since the way to
  // himself has no direction.
  if (mind.m_current_enemy != mind.m_char_transform) mind.m_fcom->Fight_SetLookAtTarget(mind.m_current_enemy);
  return true;
}

// The messages A_AttackEnd and A_ReadyNextAttack raise these flags. They must fall before the new
// cast, or the end of the last blow would pass for the end of the new one. They fall even if the
// cast is then refused.
void ForgetLastAttack(Mind& mind) {
  mind.UpdateFlag(Flag::ATTACK_ANIMATION_END, false);
  mind.UpdateFlag(Flag::ATTACK_READY_TO_COMBO, false);
}

bool GeneralAttack(Mind& mind, const Settings&) {
  ForgetLastAttack(mind);
  if (!CanAct(mind) || !Aim(mind)) return false;
  if (!mind.m_fcom->m_skills.SpellCasting_GeneralAttack(mind.m_attack_index, mind.m_current_enemy)) return false;
  // The index moves on only after a cast that worked, so a refused blow is tried again. With 3
  // blows it goes 0, 1, 2 and back to 0. During the last blow it is 0 already, and the mind then
  // ignores A_ReadyNextAttack, so the combo ends there.
  if (++mind.m_attack_index >= mind.m_char_data->Get_GeneralAttack_SpellCount()) mind.m_attack_index = 0;
  mind.m_last_attack_time = static_cast<float>(Time::now);
  ++mind.m_last_attack;
  return true;
}

// The target is handed in because spells for the caster's own side go to himself and not to his
// enemy. The combo index stays as it is, so a skill between two blows doesn't restart the combo.
bool CastSkill(Mind& mind, int index, const Ref<SceneObject>& target) {
  ForgetLastAttack(mind);
  if (!mind.m_fcom->m_skills.SpellCasting_NormalSkill(index, target)) return false;
  mind.m_last_spell_attack_time = static_cast<float>(Time::now);
  // This count just grows; ArpgAI_CheckSpellAttackRelease compares it with the value it saw
  // before.
  ++mind.m_last_spell_attack;
  return true;
}

bool SkillAttack(Mind& mind, const Settings& settings) {
  // The choice is used up even when the cast fails. RandomSpell or UserClickedSpellButton has to
  // select a skill again.
  mind.skill_attack = false;
  if (!CanAct(mind)) return false;
  // A skill fixed in the settings goes first: 2 casts skill 2 whatever was selected. When it is
  // missing or below 0, the one that a check has put into the mind is taken.
  int index = settings["m_skill_index"].Int(-1);
  if (index < 0) index = mind.m_skill_index;
  const std::string spell = mind.m_char_data->Get_NormalSkill_SpellId(index);
  if (spell.empty()) return false;
  const auto whom = SpellSystem::GetSpellAttackTargetType(spell);
  // Spells for himself or his team skip Aim, so they work without an enemy and leave the one in
  // the fight component alone.
  if (whom == SpellAttackTargetType::Myself || whom == SpellAttackTargetType::MyTeam) {
    return CastSkill(mind, index, mind.m_char_transform);
  }
  return Aim(mind) && CastSkill(mind, index, mind.m_current_enemy);
}

// Aims at the enemy whatever the spell is meant for. ArpgAI_CheckSupportSkillAttackType is the
// check that tells such spells from those for his own side.
bool SupportSkillAttack(Mind& mind, const Settings&) {
  const int index = mind.m_fcom->m_skills.GetSupportSpellIndex();
  if (mind.m_fcom->IsDead() || mind.m_char_data->Get_NormalSkill_SpellId(index).empty()) return false;
  return Aim(mind) && CastSkill(mind, index, mind.m_current_enemy);
}

// ---- Targets

bool TakeAsEnemy(Mind& mind, const Ref<SceneObject>& target) {
  // A search that found nobody keeps the enemy he has.
  if (!target) return false;
  // The find is used up, so that it can't be taken as an enemy a second time. The caller's
  // reference still holds the target after its entry is erased.
  mind.ClearTransform(Flag::FOUND_TARGET);
  mind.m_current_enemy = target;
  return true;
}

bool FindAndAttackPlayer(Mind& mind, const Settings&) {
  const auto& stage = *StageCharSystem::instance;
  // The order is the preference: the friend comes before the hero whom the player leads. If
  // neither will do, the old enemy stays.
  for (const auto& player : {stage.m_Friend, stage.m_roster.GetCurrentPlayerTransform()}) {
    if (!player || !player->active() || !CanBeAttacked(player)) continue;
    mind.m_current_enemy = player;
    return true;
  }
  return false;
}

// ---- Ways

bool MoveTo(Mind& mind, const Vec3& point) {
  // The flag falls before the order goes out. The other way round, a way that ends at once could
  // have its arrival wiped out.
  mind.UpdateFlag(Flag::MOVING_REACH_GOAL, false);
  Tell(mind, "MoveState_ToPosition", CharMoveStateParam{.targetPoint = point});
  return true;
}

bool MoveToFoundPosition(Mind& mind, const Settings&) {
  const auto point = mind.GetVector3(Flag::FOUND_POSITION);
  // The point stays in the mind after it has been used, so the point alone doesn't show that it is
  // new. The flag does, and it falls below, so that one find gives one walk.
  if (!point || !mind.CheckFlag(Flag::FOUND_POSITION)) return false;
  mind.m_current_enemy = nullptr;
  mind.UpdateFlag(Flag::FOUND_POSITION, false);
  return MoveTo(mind, *point);
}

bool MoveToRandomGuardPosition(Mind& mind, const Settings& settings) {
  // A random turn about the upright axis, applied to a way of fixed length: with a radius of 0.5
  // and a turn of 90 degrees, (0, 0, 0.5) becomes (0.5, 0, 0). The goals thus lie on a circle
  // before they are fitted to the mesh.
  const Quat turn = glm::angleAxis(glm::radians(Random::Float(0, 360)), Vec3(0, 1, 0));
  const Vec3 way = turn * Vec3(0, 0, settings["m_curr_radius"].Float(0.5f));
  mind.m_current_enemy = nullptr;
  mind.UpdateFlag(Flag::FOUND_POSITION, false);
  // Measured from the place he guards and not from where he stands, or he would drift away with
  // each walk.
  return MoveTo(mind, NavMeshAgentTool::FindSafeNavMeshPoint(mind.m_init_pos + way));
}

bool MoveToClickedPosition(Mind& mind, const Settings&) {
  // Asks for the point and not for the click flags, which stay up.
  // ArpgAI_Action_ClearUserClickGroundFlags takes away both.
  const auto point = mind.GetVector3(Flag::USER_SINGLE_CLICKED_GROUIND);
  if (!point || !CanAct(mind)) return false;
  mind.m_current_enemy = nullptr;
  return MoveTo(mind, *point);
}

bool FollowToPosition(Mind& mind, const Settings& settings) {
  const auto& leader = mind.m_follow_transform;
  if (!leader || mind.m_fcom->IsDead()) return false;
  // The offsets follow the leader's own axes, so the place turns with him. By default it is 0.7
  // ahead and 0.7 to the right, about 0.99 from him. It is a fixed point: when the leader walks
  // on, the step must be done again.
  return MoveTo(mind, leader->position() + leader->forward() * settings["forward_offset"].Float(0.7f) +
                          leader->right() * settings["right_offset"].Float(0.7f));
}

bool SetupFollowMode(Mind& mind, const Settings&) {
  mind.m_follow_transform = StageCharSystem::instance->GetCurrentPlayerDummy();
  // Without a dummy the leader is empty, and both FollowToPosition and the check for his distance
  // then answer no.
  return static_cast<bool>(mind.m_follow_transform);
}

bool TrackTargetToAttackRange(Mind& mind, const Settings&) {
  if (!CanAct(mind) || !Aim(mind)) return false;
  const std::string spell = GetNextSpellId(mind);
  if (spell.empty()) return false;
  mind.UpdateFlag(Flag::MOVING_REACH_GOAL, false);
  // The same sum as in the check for attack range, so that he stops where that check says yes: a
  // range of 2 and a girth of 0.5 let him halt at 2.5. If the two differed, he could stop short of
  // his attack.
  const float reach = SpellSystem::GetSpellCastingDistanceOfCaster(spell, mind.m_char_transform);
  Tell(mind, "MoveState_ToTarget",
       CharMoveStateParam{.targetTransform = mind.m_current_enemy,
                          .validAttackDist = reach + SpellSystem::GetGirth(mind.m_current_enemy)});
  return true;
}

bool Roll(Mind& mind, const Settings&) {
  const auto direction = mind.GetVector3(Flag::ROLL_DIRECTION);
  if (!direction || mind.m_fcom->IsDead()) return false;
  // This roll is the player's order, so it breaks off the fight and the current way. The other two
  // rolls keep the enemy and the flag.
  mind.m_current_enemy = nullptr;
  mind.UpdateFlag(Flag::MOVING_REACH_GOAL, false);
  Tell(mind, "RollState", *direction);
  return true;
}

bool RollLeftOrRight(Mind& mind, const Settings&) {
  if (mind.m_fcom->IsDead()) return false;
  const Vec3 right = mind.m_char_transform->right();
  // A draw below 50 rolls to the left, so both sides are about equally likely.
  Tell(mind, "RollState", Random::Float(0, 100) < 50 ? -right : right);
  return true;
}

bool RollToTarget(Mind& mind, const Settings&) {
  if (mind.m_fcom->IsDead() || !mind.m_current_enemy) return false;
  Tell(mind, "RollState", mind.m_current_enemy->position() - mind.m_char_transform->position());
  return true;
}

// ---- What the player wants

bool ShowBubbleMessage(Mind& mind, const Settings& settings) {
  const int first = settings["m_msg_id_min"].Int(), last = settings["m_msg_id_max"].Int();
  // The range must begin at 1 or later and hold two ids at least: 5 to 6 is taken, 5 to 5 is
  // refused.
  if (first < 1 || last <= first) return false;
  Say(mind, std::to_string(Random::Int(first, last + 1)));
  return true;
}

// For what never fails.
ArpgAI_Action_Com::Action Always(void (*act)(Mind& mind, const Settings& settings)) {
  // Holds a plain function pointer, so only lambdas without captures fit. Whatever they need has
  // to come through the mind or the settings.
  return [act](Mind& mind, const Settings& settings) {
    act(mind, settings);
    return true;
  };
}
// Must stand before the table, which copies it while the globals are set up in the order of the
// file.
const auto just_go_on = Always([](Mind&, const Settings&) {});

// The keys are the words that road maps use in "kind". Renaming one makes Read refuse the maps
// that still have the old word.
const std::map<std::string, ArpgAI_Action_Com::Action> actions{
    {"ArpgAI_Action_ChangeRoadMap", just_go_on},
    {"ArpgAI_Action_ChangeState", just_go_on},
    {"ArpgAI_Action_ChangeStateToFightReady", just_go_on},
    {"ArpgAI_Action_ChangeStateToIdle", just_go_on},

    {"ArpgAI_Action_GeneralAttack", GeneralAttack},
    {"ArpgAI_Action_GeneralAttack_Combo", GeneralAttack},
    {"ArpgAI_Action_SkillAttack", SkillAttack},
    {"ArpgAI_Action_SupportSkillAttack", SupportSkillAttack},
    {"ArpgAI_Action_ClearAllSpellCD",
     Always([](Mind& mind, const Settings&) { mind.m_fcom->m_skills.Fight_ClearSpellCd(); })},
    {"ArpgAI_Action_SetupSpellProbability", Always([](Mind& mind, const Settings& settings) {
       // RandomSpell takes this as a share of 1: 0.25 means one time in four. The default of 99 is
       // far above 1, so chance then holds nothing back.
       mind.m_fSpellProbability = settings["m_fSpellProbability"].Float(99);
     })},
    {"ArpgAI_Action_UserClickCombo", Always([](Mind& mind, const Settings&) { mind.m_attack_combo_clicked = true; })},
    {"ArpgAI_Action_ClearAttackComboFlag",
     Always([](Mind& mind, const Settings&) { mind.m_attack_combo_clicked = false; })},
    {"ArpgAI_Action_ClearAttackIndex", Always([](Mind& mind, const Settings&) { mind.m_attack_index = 0; })},

    {"ArpgAI_Action_SetupCurrentTarget",
     [](Mind& mind, const Settings&) { return TakeAsEnemy(mind, mind.GetTransform(Flag::FOUND_TARGET)); }},
    {"ArpgAI_Action_SetupNearestTarget",
     [](Mind& mind, const Settings&) { return TakeAsEnemy(mind, FindNearestTarget(mind)); }},
    {"ArpgAI_Action_FindHpMinimalTarget",
     [](Mind& mind, const Settings&) { return TakeAsEnemy(mind, FindHpMinimalTarget(mind)); }},
    {"ArpgAI_Action_RandomSelectTarget",
     [](Mind& mind, const Settings&) { return TakeAsEnemy(mind, RandomSelectTarget(mind)); }},
    {"ArpgAI_Action_FindElementTarget",
     [](Mind& mind, const Settings& settings) {
       // The key must match the settings letter by letter, since a missing one silently counts as
       // true.
       return TakeAsEnemy(mind, FindElementTarget(mind, settings["AntiElemnt"].Bool(true)));
     }},
    {"ArpgAI_Action_FindAndAttackPlayer", FindAndAttackPlayer},
    {"ArpgAI_Action_ClearCurrentTarget", Always([](Mind& mind, const Settings&) { mind.ClearTargets(); })},

    {"ArpgAI_Action_MoveToPosition", MoveToFoundPosition},
    {"ArpgAI_Action_MoveToPosition_InitialPos",
     [](Mind& mind, const Settings&) { return MoveTo(mind, mind.m_init_pos); }},
    {"ArpgAI_Action_MoveToPosition_RandomGuardPos", MoveToRandomGuardPosition},
    {"ArpgAI_Action_MoveToPosition_UserClicked", MoveToClickedPosition},
    {"ArpgAI_Action_FollowToPosition", FollowToPosition},
    {"ArpgAI_Action_TrackTargetToAttackRange", TrackTargetToAttackRange},
    {"ArpgAI_Action_Roll", Roll},
    {"ArpgAI_Action_Roll_LeftOrRight", RollLeftOrRight},
    {"ArpgAI_Action_Roll_ToTarget", RollToTarget},
    {"ArpgAI_Action_StopMoving", Always([](Mind& mind, const Settings&) {
       // An arrival from before must not pass for the end of a later way.
       mind.UpdateFlag(Flag::MOVING_REACH_GOAL, false);
       Tell(mind, "NoMoveState");
     })},
    {"ArpgAI_Action_SetupFollowDistance", Always([](Mind& mind, const Settings& settings) {
       mind.m_follow_dist = settings["m_follow_dist"].Float(1);
       // Kept beside the distance so that the check can compare squares: 3 gives 9. Both must
       // change together.
       mind.m_follow_dist_sqr = mind.m_follow_dist * mind.m_follow_dist;
     })},
    {"ArpgAI_Action_SetupFollowMode", SetupFollowMode},

    {"ArpgAI_Action_ClearUserClick", Always([](Mind& mind, const Settings&) { mind.ForgetClicks(); })},
    {"ArpgAI_Action_ClearUserClickGroundFlags", Always([](Mind& mind, const Settings&) {
       // The flags alone would not do, because MoveToClickedPosition goes by the point.
       mind.ForgetClickedGround();
       mind.ClearVector3(Flag::USER_SINGLE_CLICKED_GROUIND);
     })},
    {"ArpgAI_Action_SetupCurrentPlayer",
     Always([](Mind& mind, const Settings&) { ArpgAI_Center::Instance->SetupCurrPlayer(mind.m_char_transform); })},

    {"ArpgAI_Action_Animation",
     Always([](Mind& mind, const Settings& settings) { Tell(mind, settings["m_animation_name"].Text()); })},
    {"ArpgAI_Action_ShowExclamation",
     Always([](Mind& mind, const Settings&) { Tell(mind, "ShowStatus_Exclamation"); })},
    {"ArpgAI_Action_ShowBubbleMessage", ShowBubbleMessage},
    {"ArpgAI_Action_GenParticle_Smoke", Always([](Mind& mind, const Settings&) {
       SpellSystem::instance->SpellCasting(mind.m_char_transform, mind.m_char_transform, "S_HideFriend");
     })},
    {"ArpgAI_Action_HideSupporter", Always([](Mind& mind, const Settings&) {
       StageCharSystem::instance->m_helpers.HideSupporter(mind.m_char_transform);
     })},
};

// Those that never say what the road map has for them.
const std::set<std::string> silent{
    "ArpgAI_Action_ChangeState",         "ArpgAI_Action_ChangeStateToFightReady",
    "ArpgAI_Action_ChangeStateToIdle",   "ArpgAI_Action_ClearAttackComboFlag",
    "ArpgAI_Action_ClearAttackIndex",    "ArpgAI_Action_ClearCurrentTarget",
    "ArpgAI_Action_ClearUserClick",      "ArpgAI_Action_ClearUserClickGroundFlags",
    "ArpgAI_Action_SetupFollowDistance", "ArpgAI_Action_SetupSpellProbability",
};

}  // namespace

bool ArpgAI_Action_Com::Execute(ArpgAI_CharacterFlags& mind) const {
  if (!action_(mind, settings_)) return false;
  // Whoever calls this must have set the current element first, for it is read after each action
  // that worked. It belongs to the mind and not to the action, which all followers of the map
  // share.
  const std::string& message = mind.m_currnt_action_element->m_msg_id;
  if (!message.empty() && !silent.contains(settings_["kind"].Text())) Say(mind, message);
  return true;
}

void Read(Json::Reader& in, ArpgAI_Action_Com& action) {
  // The settings come first because the kind stands in them. They are kept whole, so Write gives
  // back what was read. A kind that isn't in the table leaves the action empty and is refused at
  // loading, not in the fight.
  Read(in, action.settings_);
  action.action_ = Lookup(actions, action.settings_["kind"].Text());
  if (!action) Json::Refuse(in, "a kind of action");
}
