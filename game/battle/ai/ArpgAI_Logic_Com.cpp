/*
 * Answers the yes-or-no questions of a fighter's road map. Read picks a check from the table by
 * the "kind" in the settings; the checks look at his mind, at the stage or at what the player
 * does. Some do more than answer: a fighter they find is stored as FOUND_TARGET for
 * ArpgAI_Action_SetupCurrentTarget, a selected skill waits in the mind for SkillAttack, and an
 * attacker is forgotten once asked for. The order in which a map asks therefore matters.
 */
#include "game/battle/ai/ArpgAI_Logic_Com.h"

#include "engine/core/Random.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/ai/ArpgAI_Targets.h"
#include "game/battle/hud/InputManager.h"

namespace {

using Mind = ArpgAI_CharacterFlags;
using Settings = Json::Value;
using Flag = ArpgAI_Enum;
using namespace ArpgAI_Targets;

// Squared to save the root, so the limits must be squared as well: 3 apart gives 9. Height counts,
// too.
float SqrDistance(const Ref<SceneObject>& a, const Vec3& b) {
  const Vec3 way = a->position() - b;
  return glm::dot(way, way);
}

int OppositeType(const Mind& mind) { return GameTypes::GetOppositeType(mind.m_char_type); }

// A time below 0 means the fighter's own one.
float TimeOr(const Settings& settings, float usual, float own) {
  // A missing time becomes the usual one, which may itself be below 0 and so lead to the fighter's
  // own: with a usual time of -1, no setting gives his own and a setting of 2 gives 2.
  const float time = settings["m_time"].Float(usual);
  return time < 0 ? own : time;
}
// The stamps begin at 0, so a fighter who hasn't attacked yet seems to have waited since game time
// 0.
float Since(float time) { return static_cast<float>(Time::now) - time; }

bool Remember(Mind& mind, const Ref<SceneObject>& target) {
  // Finding nobody is the answer no, and an earlier find stays.
  if (!target) return false;
  mind.UpdateTransform(Flag::FOUND_TARGET, target);
  return true;
}

// ---- Who has attacked

// His record, or none when he is dead or gone. It is asked for once.
Row<CharData> TakeAttacker(Mind& mind, Flag flag) {
  const auto attacker = mind.GetTransform(flag);
  if (!attacker) return nullptr;
  // Erased before the record is looked at, so a dead attacker is forgotten as well. Three checks
  // share ATTACKED_BY_TARGET: of several asked in a row, the first takes the attacker and the next
  // find none until another hit.
  mind.ClearTransform(flag);
  const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(attacker);
  return record && !record->m_dead_flag ? record : nullptr;
}

bool AttackedBy(Mind& mind, Flag flag) {
  const auto attacker = TakeAttacker(mind, flag);
  if (!attacker) return false;
  // The answer is yes for any living attacker, but just one of the opposite type is kept as a
  // target.
  if (attacker->m_game_type == OppositeType(mind)) Remember(mind, attacker->LinkedTransform());
  return true;
}

bool AttackedByOpponentCamp(Mind& mind, Settings&) {
  const auto attacker = TakeAttacker(mind, Flag::ATTACKED_BY_TARGET);
  // Compares by camp, so each type that converts to the opposite one counts. Unlike AttackedBy, it
  // keeps no target.
  return attacker && GameTypes::ConvertToCamp(attacker->m_game_type) == OppositeType(mind);
}

bool CriticalAttackedByEnemy(Mind& mind, Settings&) {
  const auto attacker = TakeAttacker(mind, Flag::ATTACKED_BY_TARGET);
  const int count = mind.m_char_data->m_criticaled_times;
  // Compares with the count he saw last: 3 against 2 goes on and notes 3, and the next question
  // gets a no until the count is 4. By then the attacker has been taken, even if the answer is no.
  if (!attacker || mind.m_criticaled >= count) return false;
  mind.m_criticaled = count;
  return attacker->m_game_type == OppositeType(mind);
}

// ---- The enemy

bool CheckInAttackRange(Mind& mind, Settings& settings) {
  const bool inside = settings["TargetInside"].Bool();
  const auto& enemy = mind.m_current_enemy;
  // No for either setting: being outside must not send him after somebody who can't be attacked.
  if (!CanBeAttacked(enemy)) return false;
  // He is within his own reach, whatever the spell.
  if (enemy == mind.m_char_transform) return inside;
  if (!CanAct(mind)) return false;
  const std::string spell = GetNextSpellId(mind);
  if (spell.empty()) return false;
  const float range = SpellSystem::GetSpellCastingDistanceOfCaster(spell, mind.m_char_transform);
  const float reach = range + SpellSystem::GetGirth(enemy);
  // A range of 2 and a girth of 0.5 reach 2.5, squared 6.25: an enemy 2.4 away (5.76) is inside. A
  // range of 0 sets no limit and gives a yes to both questions, inside and outside.
  return range == 0 || (SqrDistance(enemy, mind.m_char_transform->position()) <= reach * reach) == inside;
}

bool CheckFollowTarget_AttackEnemy(Mind& mind, Settings&) {
  const auto player = FindCurrentPlayer(mind);
  const auto leader = player ? ArpgAI_CharacterFlagsCenter::GetComponent(player) : nullptr;
  if (!leader || !CanBeAttacked(leader->m_current_enemy)) return false;
  // A virtual enemy of the leader is no reason to join the fight.
  if (FightComponentCenter::GetComponent(leader->m_current_enemy)->IsVirtualEnemy()) return false;
  return Remember(mind, leader->m_current_enemy);
}

bool CheckInVision(Mind& mind, Settings&) {
  const auto& stage = *StageCharSystem::instance;
  // The limit goes in squared: the default sight of 2.5 is 6.25.
  const auto target = stage.m_roster.GetNearestTargetChar(OppositeType(mind), mind.m_char_transform->position(),
                                                          mind.m_char_vision_sqr);
  const auto record = stage.m_roster.GetCharDataByTransform(target);
  return record && !record->m_dead_flag && Remember(mind, target);
}

bool CheckPlayerFriendInVision(Mind& mind, Settings&) {
  const auto& helper = StageCharSystem::instance->m_Friend;
  if (!helper || !helper->active() || !CanBeAttacked(helper)) return false;
  // The distance is tested first, so that a helper too far away doesn't replace an earlier find.
  return SqrDistance(helper, mind.m_char_transform->position()) <= mind.m_char_vision_sqr && Remember(mind, helper);
}

// ---- Himself

bool CheckMyHpValue(Mind& mind, Settings& settings) {
  // The lower bound of 1 keeps a maximum of 0 from dividing by zero. 30 of 120 gives 0.25, which
  // lies in the default range of 0 to 0.5; both ends belong to it.
  const float part = mind.m_char_data->HP() / std::max(mind.m_char_data->HpMaxFinal(), 1.0f);
  return part >= settings["m_hp_min"].Float(0) && part <= settings["m_hp_max"].Float(0.5f);
}

// After so many attacks, drawn by chance.
bool CheckLastAttackRandomTimer(Mind& mind, Settings& settings) {
  const int least = settings["m_Mintime"].Int(-1);
  const int attacks = Random::Int(least, settings["m_Maxtime"].Int(-1));
  // The draw above still used the old bound. With -1 it can come out at 0 or less, which a fighter
  // without any attack passes; later draws start from 1. The change is written into the settings
  // themselves and lasts.
  if (least <= 0) settings.Set("m_Mintime", 1);  // only the first time he needs none
  if (mind.m_last_attack < attacks) return false;
  // Counting begins anew with each yes; a no leaves the count, so attacks add up until a draw is
  // met.
  mind.m_last_attack = 0;
  return true;
}

bool CheckLastSpellAttackRandomTimer(Mind& mind, Settings& settings) {
  const float time = settings["m_time"].Float(-1);
  // The wait is drawn anew at each question. With a time of 5 he can pass from 1 on, and surely
  // does once more than 5 have gone by.
  return Since(mind.m_last_spell_attack_time) >= (time < 0 ? mind.m_fLastAttackIntervalTime : Random::Float(1, time));
}

bool CheckSpellAttackRelease(Mind& mind, Settings&) {
  // Stores the present count and compares the one before: after 4, a fifth cast gives one yes, and
  // asking again gives a no. Two casts between questions still give a single yes.
  return std::exchange(mind.m_spell_attack_times, mind.m_last_spell_attack) != mind.m_last_spell_attack;
}

bool CheckSupportSkillAttackType(Mind& mind, Settings&) {
  const std::string spell = mind.m_char_data->Get_NormalSkill_SpellId(mind.m_fcom->m_skills.GetSupportSpellIndex());
  const auto whom = SpellSystem::GetSpellAttackTargetType(spell);
  return !spell.empty() && whom != SpellAttackTargetType::Myself && whom != SpellAttackTargetType::MyTeam;
}

// The first skill that is ready, if chance wants one at all.
bool RandomSpell(Mind& mind, Settings&) {
  // Put down first, so that a skill selected earlier doesn't outlive a no.
  mind.skill_attack = false;
  // The probability is a share of 1: 0.25 becomes 25, and a draw from 0 to 100 must lie below it.
  // At 0 no draw passes.
  if (mind.m_fcom->IsDead() || Random::Float(0, 100) >= mind.m_fSpellProbability * 100) return false;
  const auto skills = mind.m_char_data->GetNormalSpellIndexes_Enabled();
  if (skills.empty()) return false;
  // The order of the list is the priority: the first skill with no cooldown left wins, and later
  // ones get their turn while it cools down.
  const auto ready = std::ranges::find_if(skills, [&](int index) {
    return mind.m_fcom->m_skills.IsSpellInCD(mind.m_char_data->Get_NormalSkill_SpellId(index)) <= 0;
  });
  mind.skill_attack = ready != skills.end();
  mind.m_skill_index = mind.skill_attack ? *ready : -1;
  return mind.skill_attack;
}

bool FindPortalPosition(Mind& mind, Settings&) {
  const auto& portal = StageCharSystem::instance->GetPortal();
  if (!portal || !portal->active()) return false;
  // MoveToFoundPosition wants both, the flag and the point, and puts the flag down when he sets
  // out.
  mind.UpdateFlag(Flag::FOUND_POSITION, true);
  mind.UpdateVector3(Flag::FOUND_POSITION, portal->position());
  return true;
}

// ---- What the player wants

bool ClickedGround(const Mind& mind) {
  return mind.CheckFlag(Flag::USER_SINGLE_CLICKED_GROUIND) || mind.CheckFlag(Flag::USER_DOUBLE_CLICKED_GROUIND);
}

bool UserClicked(Mind& mind, Settings&) {
  // Asking changes nothing. The wishes stand until ArpgAI_Action_ClearUserClick or a newer command
  // takes them away.
  return mind.GetTransform(Flag::USER_CLICKED_TARGET) || ClickedGround(mind) ||
         mind.CheckFlag(Flag::USER_CLICKED_SPELL_BUTTON);
}

bool UserClickedEnemy(Mind& mind, Settings&) {
  const auto target = mind.GetTransform(Flag::USER_CLICKED_TARGET);
  // A click on somebody who isn't of the opposite type gives a no, but the click itself stays in
  // the mind.
  if (!CanBeAttacked(target) || FightComponent::GetTargetType(target) != OppositeType(mind)) return false;
  mind.UpdateInteger(Flag::SPELL_ATTACK_INDEX, -1);
  return Remember(mind, target);
}

bool UserClickedSpellButton(Mind& mind, Settings&) {
  mind.skill_attack = false;
  // The flag is left up after a yes as well, so the map has to clear it, or the same order is
  // found again.
  if (!mind.CheckFlag(Flag::USER_CLICKED_SPELL_BUTTON)) return false;
  const int index = mind.GetInteger(Flag::USER_SPELL_ATTACK_INDEX).value_or(-1);
  const auto target = mind.GetTransform(Flag::USER_SPELL_ATTACK_TARGET);
  // An index of -1 means that no skill was ordered, or that a plain attack has come after the
  // order.
  if (index == -1 || !CanBeAttacked(target)) return false;
  mind.m_skill_index = index;
  mind.skill_attack = true;
  return Remember(mind, target);
}

bool UserJoyStickRelease(Mind& mind, Settings&) {
  if (InputManager::m_JoystickHold) return false;
  // Asking also ends the walk that the stick had ordered. Just the flags fall; the point stays.
  mind.UpdateFlag(Flag::USER_SINGLE_CLICKED_GROUIND, false);
  mind.UpdateFlag(Flag::USER_DOUBLE_CLICKED_GROUIND, false);
  return true;
}

bool CheckCharFlagBoolean(Mind& mind, Settings& settings) {
  // The settings hold the flag as a number, so changing the values of ArpgAI_Enum changes what
  // existing maps ask for.
  return mind.CheckFlag(static_cast<Flag>(settings["m_flag_name"].Int()));
}

// The keys are the words for "kind" in the road maps, so they must stay as they are there. The
// checks get the settings open to change, which CheckLastAttackRandomTimer makes use of.
const std::map<std::string, ArpgAI_Logic_Com::Check> checks{
    {"ArpgAI_AttackedByEnemy", [](Mind& mind, Settings&) { return AttackedBy(mind, Flag::ATTACKED_BY_TARGET); }},
    {"ArpgAI_GroupAttackedByEnemy",
     [](Mind& mind, Settings&) { return AttackedBy(mind, Flag::GROUP_ATTACKED_BY_TARGET); }},
    {"ArpgAI_AttackedByOpponentCamp", AttackedByOpponentCamp},
    {"ArpgAI_CriticalAttackedByEnemy", CriticalAttackedByEnemy},

    {"ArpgAI_CheckCurrentTargetAlive", [](Mind& mind, Settings&) { return CanBeAttacked(mind.m_current_enemy); }},
    {"ArpgAI_CheckCurrentTargetDead", [](Mind& mind, Settings&) { return !CanBeAttacked(mind.m_current_enemy); }},
    {"ArpgAI_CheckCurrentTargetIsMySelf",
     [](Mind& mind, Settings&) { return mind.m_current_enemy == mind.m_char_transform; }},
    {"ArpgAI_CheckCurrentTargeInAttackRange", CheckInAttackRange},
    {"ArpgAI_CheckInVision", CheckInVision},
    {"ArpgAI_CheckPlayerFriendInVision", CheckPlayerFriendInVision},
    {"ArpgAI_CheckFollowTarget_AttackEnemy", CheckFollowTarget_AttackEnemy},
    {"ArpgAI_CheckFollowTarget_OutOfDistance",
     [](Mind& mind, Settings&) {
       const auto& leader = mind.m_follow_transform;
       // Without a leader he is never too far away. At exactly the follow distance he still stays
       // where he is.
       return leader && SqrDistance(leader, mind.m_char_transform->position()) > mind.m_follow_dist_sqr;
     }},
    {"ArpgAI_FindCurrentPlayer", [](Mind& mind, Settings&) { return Remember(mind, FindCurrentPlayer(mind)); }},
    {"ArpgAI_FindNearestTarget", [](Mind& mind, Settings&) { return Remember(mind, FindNearestTarget(mind)); }},
    {"ArpgAI_FindNearestTarget_Tutorial",
     [](Mind& mind, Settings&) { return Remember(mind, FindNearestTarget_Tutorial(mind)); }},
    {"ArpgAI_FindHpMinimalTarget", [](Mind& mind, Settings&) { return Remember(mind, FindHpMinimalTarget(mind)); }},
    {"ArpgAI_RandomSelectTarget", [](Mind& mind, Settings&) { return Remember(mind, RandomSelectTarget(mind)); }},
    {"ArpgAI_FindElementTarget",
     [](Mind& mind, Settings& settings) {
       return Remember(mind, FindElementTarget(mind, settings["AntiElemnt"].Bool(true)));
     }},
    {"ArpgAI_FindPortalPosition", FindPortalPosition},

    {"ArpgAI_CheckMyDeadFlag", [](Mind& mind, Settings&) { return mind.m_fcom->IsDead(); }},
    {"ArpgAI_CheckMyHpValue", CheckMyHpValue},
    {"ArpgAI_CheckMySpellLocked",
     [](Mind& mind, Settings&) { return !CanAct(mind) || mind.m_char_data->CheckSpellLockByAura(); }},
    {"ArpgAI_CheckCharElementType",
     [](Mind& mind, Settings& settings) { return mind.m_char_data->m_element == settings["m_element"].Int(); }},
    {"ArpgAI_CheckAnimation_FightIdle", [](Mind& mind, Settings&) { return mind.m_fcom->IsFightIdle(); }},
    {"ArpgAI_CheckAnimation_Running", [](Mind& mind, Settings&) { return mind.m_fcom->IsRunning(); }},
    {"ArpgAI_CheckCharFlagBoolean", CheckCharFlagBoolean},
    {"ArpgAI_CheckAttackAnimationEnd",
     [](Mind& mind, Settings& settings) {
       // Two flags must stand: the end of the attack's animation and the one that the settings
       // name.
       return mind.CheckFlag(Flag::ATTACK_ANIMATION_END) && CheckCharFlagBoolean(mind, settings);
     }},
    {"ArpgAI_CheckPointGuardDistance",
     [](Mind& mind, Settings&) {
       // Yes means that he has gone too far: with the default of 16, anything beyond 4 from the
       // place he guards.
       return SqrDistance(mind.m_char_transform, mind.m_init_pos) > mind.m_fPointGuardDistanceSqr;
     }},

    {"ArpgAI_CheckStateTimer",
     [](Mind& mind, Settings& settings) {
       // A missing time means 1 here; his own idle time needs a time below 0 in the settings.
       return mind.m_state_timer >= TimeOr(settings, 1, mind.m_fIdleProcessIntervalTime);
     }},
    {"ArpgAI_CheckLastAttackTimer",
     [](Mind& mind, Settings& settings) {
       // Here a missing time already means his own interval, 0.5 unless his parameters say
       // otherwise.
       return Since(mind.m_last_attack_time) >= TimeOr(settings, -1, mind.m_fLastAttackIntervalTime);
     }},
    {"ArpgAI_CheckLastSpellAttackTimer",
     [](Mind& mind, Settings& settings) {
       return Since(mind.m_last_spell_attack_time) >= TimeOr(settings, -1, mind.m_fLastAttackIntervalTime);
     }},
    {"ArpgAI_CheckLastAttackRandomTimer", CheckLastAttackRandomTimer},
    {"ArpgAI_CheckLastSpellAttackRandomTimer", CheckLastSpellAttackRandomTimer},
    {"ArpgAI_CheckLastBubbleMsgTimerOver",
     [](Mind& mind, Settings& settings) { return Since(mind.m_last_bubble_msg_time) >= settings["m_time"].Float(3); }},

    {"ArpgAI_CheckSkillSelected", [](Mind& mind, Settings&) { return mind.skill_attack; }},
    {"ArpgAI_CheckSpellAttackRelease", CheckSpellAttackRelease},
    {"ArpgAI_CheckSupportSkillAttackType", CheckSupportSkillAttackType},
    {"ArpgAI_RandomSpell", RandomSpell},
    {"ArpgAI_RandomNumber",
     [](Mind&, Settings& settings) {
       // A draw equal to the number passes, too. With the defaults about half of the draws do; the
       // number reads as a percentage just as long as the limits are 0 and 100.
       return Random::Int(settings["m_number_min"].Int(0), settings["m_number_max"].Int(100)) <=
              settings["m_number"].Int(50);
     }},

    {"ArpgAI_CheckAutoSearchFlag", [](Mind&, Settings&) { return ArpgAI_Center::Instance->m_auto_search; }},
    {"ArpgAI_CheckAutoSpellFlag", [](Mind&, Settings&) { return ArpgAI_Center::Instance->m_auto_spell; }},
    {"ArpgAI_CheckAttackComboClickFlag", [](Mind& mind, Settings&) { return mind.m_attack_combo_clicked; }},
    {"ArpgAI_UserClicked", UserClicked},
    {"ArpgAI_UserClickedEnemy", UserClickedEnemy},
    {"ArpgAI_UserClickedSpellButton", UserClickedSpellButton},
    {"ArpgAI_UserClickedGround",
     [](Mind& mind, Settings&) { return mind.CheckFlag(Flag::USER_SINGLE_CLICKED_GROUIND); }},
    {"ArpgAI_UserDoubleClickedGround",
     [](Mind& mind, Settings&) { return mind.CheckFlag(Flag::USER_DOUBLE_CLICKED_GROUIND); }},
    {"ArpgAI_UserJoyStickAttackButton",
     [](Mind& mind, Settings&) { return static_cast<bool>(mind.GetTransform(Flag::USER_CLICKED_TARGET)); }},
    {"ArpgAI_UserJoyStickSkillButton",
     [](Mind& mind, Settings&) { return mind.CheckFlag(Flag::USER_CLICKED_SPELL_BUTTON); }},
    {"ArpgAI_UserJoyStickPress", [](Mind& mind, Settings&) { return ClickedGround(mind); }},
    {"ArpgAI_UserJoyStickRelease", UserJoyStickRelease},
};

}  // namespace

void Read(Json::Reader& in, ArpgAI_Logic_Com& logic) {
  Read(in, logic.settings_);
  // A kind that isn't in the table leaves the check empty, and the data are refused here rather
  // than when a fighter first asks.
  logic.check_ = Lookup(checks, logic.settings_["kind"].Text());
  if (!logic) Json::Refuse(in, "a kind of check");
}
