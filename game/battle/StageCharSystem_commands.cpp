// What the player orders with his buttons.
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/InputManager.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/hud/VirtualPadAttackingView.h"

using Fighter = StageCharSystem::Fighter;
using FightComponentCenter::GetComponent;

namespace {

// Both kinds of attack pass through here. An order that comes during a burst, a hit or a bound
// animation is refused and not kept for later, so the caller has to give it again.
bool MayAct(const Ref<FightComponent>& fcom) {
  return fcom && fcom->GetCharData() && fcom->IsAnimationFree() && !fcom->IsPowerExplosionProcessing() &&
         !fcom->IsBeHit();
}

// A spell for the whole team counts too. The attack methods then name the caster himself as the
// target and look for no enemy.
bool IsForOwnSide(const std::string& spell_id) {
  const int type = static_cast<int>(SpellSystem::GetSpellAttackTargetType(spell_id));
  return type == GameTypes::AttackToMyself || type == GameTypes::AttackToMyTeam;
}

void HideTouchRing() {
  if (InputManager::instance) InputManager::instance->HideMouseEffect();
}

}  // namespace

// Slot 0 of the roster is the fighter whom the player leads. True means that the order went out to
// his mind, not that anything was hit.
bool StageCharSystem::PlayerAttack1(bool bVirtualPadMode) {
  return CheckAttackValid() && CharacterGeneralAttack(m_roster.GetPlayer(0), 0, bVirtualPadMode);
}
bool StageCharSystem::PlayerSpellAttack1(bool bVirtualPadMode, bool bCastByAutoMode) {
  return CheckAttackValid() && CharacterSpellAttack(m_roster.GetPlayer(0), 0, bVirtualPadMode, bCastByAutoMode);
}
bool StageCharSystem::PlayerSpellAttack2(bool bVirtualPadMode, bool bCastByAutoMode) {
  return CheckAttackValid() && CharacterSpellAttack(m_roster.GetPlayer(0), 1, bVirtualPadMode, bCastByAutoMode);
}
bool StageCharSystem::PlayerSpellAttack3(bool bVirtualPadMode, bool bCastByAutoMode) {
  return CheckAttackValid() && CharacterSpellAttack(m_roster.GetPlayer(0), 2, bVirtualPadMode, bCastByAutoMode);
}

// Rolling skips the checks that attacks go through, and the answer is true even without a player.
// The message carries a point one forward vector ahead: from (2, 0, 3) facing (0, 0, 1) it is (2,
// 0, 4).
bool StageCharSystem::PlayerRolling() {
  if (const Fighter player = m_roster.GetPlayer(0)) {
    GlobalCharGameEventMgr::DispatchMessage(player, "AI_Roll", player->position() + player->forward());
  }
  return true;
}

bool StageCharSystem::CharacterGeneralAttack(const Fighter& aChar, int iSpellIndexOfChar, bool bVirtualPadMode) {
  const auto fcom = GetComponent(aChar);
  if (!MayAct(fcom)) return false;
  const std::string spell = fcom->GetCharData()->Get_GeneralAttack_SpellId(iSpellIndexOfChar);
  if (spell.empty()) return false;
  const float distance = SpellSystem::GetSpellCastingDistanceOfCaster(spell, aChar);
  // A spell for the own side wins over pad mode. With the pad, the dummy stands at most 0.99
  // ahead: a reach of 3 gives 0.99, a reach of 0.5 stays 0.5.
  const Fighter target = IsForOwnSide(spell) ? aChar
                         : bVirtualPadMode   ? PickupNearestEnemy(std::min(distance, 0.99f), true)
                                             : m_roster.GetNearestEnemy(9999);
  CallAIMoveToAttack(aChar, iSpellIndexOfChar, target);  // also when there is nobody: the fighter's mind decides
  return true;
}

// Stricter than the general attack: an aura can lock spells, and a spell that is still cooling
// down is refused.
bool StageCharSystem::CharacterSpellAttack(const Fighter& aChar, int iSpellIndexOfChar, bool bVirtualPadMode,
                                           bool bCastByAutoMode) {
  const auto fcom = GetComponent(aChar);
  if (!MayAct(fcom) || fcom->GetCharData()->CheckSpellLockByAura()) return false;
  const std::string spell = fcom->GetCharData()->Get_NormalSkill_SpellId(iSpellIndexOfChar);
  if (spell.empty() || fcom->m_skills.IsSpellInCD(spell) > 0) return false;
  const float distance = SpellSystem::GetSpellCastingDistanceOfCaster(spell, aChar);
  // The dummy stands just inside the reach: 3 gives 2.9. A reach of 0.05 gives 0 and not a
  // negative number, for which PickupNearestEnemy would offer no dummy. Auto mode gets no dummy,
  // so it doesn't spend a spell on empty ground.
  const Fighter target = IsForOwnSide(spell) ? aChar
                         : bVirtualPadMode   ? PickupNearestEnemy(std::max(distance - 0.1f, 0.0f), !bCastByAutoMode)
                                             : m_roster.GetNearestEnemy(9999);
  if (!target) return false;
  CallAIMoveToSpell(aChar, iSpellIndexOfChar, target);
  return true;
}

// The message carries the slot and not the spell id, so the receiver must look the spell up again
// by index.
void StageCharSystem::CallAIMoveToAttack(const Fighter& caster, int index, const Fighter& target) {
  GlobalCharGameEventMgr::DispatchMessage(caster, "AI_MoveToAttack", AI_MoveToSpell_Param{index, target});
  HideTouchRing();
}
void StageCharSystem::CallAIMoveToSpell(const Fighter& caster, int index, const Fighter& target) {
  GlobalCharGameEventMgr::DispatchMessage(caster, "AI_MoveToSpell", AI_MoveToSpell_Param{index, target});
  HideTouchRing();
}

// Who is steered by the pad also strikes where nobody stands.
Fighter StageCharSystem::PickupNearestEnemy(float fAttackDist, bool bUseDummy) {
  // Without the view there is no target at all, not even the dummy.
  if (!m_VirtualPadAttackingView) return nullptr;
  const Fighter enemy = m_VirtualPadAttackingView->PickupNearestEnemy();
  if (enemy || !bUseDummy || fAttackDist < 0) return enemy;
  // One dummy serves all calls and is moved each time, so an earlier order that still holds it
  // sees it shift. The offset is local to the dummy's parent.
  m_EmptyTargetDummy->SetLocalPosition({0, 0, fAttackDist});
  return m_EmptyTargetDummy;
}

void StageCharSystem::AddUserInputEvent() {
  if (const auto fcom = GetComponent(m_roster.GetPlayer(0))) fcom->ResetIgnoreRunSpeedUpTimer();
}

// Gives an empty id when the fighter has no component or record. GetChar_NormalSkill_SpellCD
// passes that on to SpellSystem as it is.
std::string StageCharSystem::GetChar_NormalSkill_SpellId(const Fighter& aChar, int index) const {
  const auto fcom = GetComponent(aChar);
  return fcom && fcom->GetCharData() ? fcom->GetCharData()->Get_NormalSkill_SpellId(index) : "";
}
float StageCharSystem::GetChar_NormalSkill_SpellCD(const Fighter& aChar, int index) const {
  return SpellSystem::GetSpellCD(GetChar_NormalSkill_SpellId(aChar, index));
}

// ---- The burst

bool StageCharSystem::StartPreparePowerExplosionSkill() {
  const auto fcom = GetComponent(m_roster.GetPlayer(0));
  // The component is asked last because its call starts the preparation. The touch ring goes only
  // once that has succeeded.
  if (!CheckGamePlaying() || !fcom || !fcom->StartPreparePowerExplosionSkill()) return false;
  HideTouchRing();
  return true;
}

void StageCharSystem::OnPowerSpellStart(GameEvent&) {
  // Set before the handler below is called, so that whatever runs from there finds the burst
  // already under way. The end clears it in the same order.
  m_bPowerSpellWorking = true;
  OnPowerExplosionStarting();
}
void StageCharSystem::OnPowerSpellEnd(GameEvent&) {
  m_bPowerSpellWorking = false;
  OnPowerExplosionEnding();
}

// ---- So that a lesson can show them at once

void StageCharSystem::OnTutorial_ClearSubSpellCD() {
  for (const Fighter& supporter : m_roster.m_curr_supporters) {
    if (const auto fcom = GetComponent(supporter)) fcom->m_skills.Fight_ClearSpellCd();
  }
  // Sent once after the loop, when all supporters have been cleared.
  dispatchEvent(Event::SPELL_CD_REFRESH);
}
void StageCharSystem::OnTutorial_ClearTeamMemberCD() { TeamManager::ClearCD(); }
