/*
 * Brings helpers into a fight and sends them away again. Friends stay until a countdown ends:
 * AddFriend enters them, SetupTimer ties their timer to FriendTimeUp, and CallFriendFight shows
 * them and starts it. Supporters come for one spell, beside their team's leader, and leave through
 * a queue of delayed calls. The fighters and the stage lists belong to m_roster, while the flags
 * for each friend are kept here under the same index.
 */
#include "game/battle/StageHelpers.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/TimerObject.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_fights.h"

using Fighter = StageRoster::Fighter;
using FightComponentCenter::GetComponent;

namespace {

// Who waits stands far away from the stage.
constexpr Vec3 kParkedFriend{-1001, 0, -1001}, kParkedSupporter{-1002, 0, -1002};

void CastOnHimself(const Fighter& caster, const std::string& spell_id) {
  if (const auto& spells = SpellSystem::instance) spells->SpellCasting(caster, caster, spell_id);
}

// For a leader at (10, 0, 5) with forward (0, 0, 1) and right (1, 0, 0), 1.4 gives (11.4, 0, 5.7)
// and -0.7 gives (9.3, 0, 5.7).
void StandBeside(const Fighter& helper, const Fighter& leader, float right) {
  helper->SetLocalPosition(leader->localPosition() + leader->forward() * 0.7f + leader->right() * right);
  helper->SetForward(leader->forward());
}

std::string SupportSpellOf(const Fighter& supporter) {
  const auto fcom = GetComponent(supporter);
  return fcom ? fcom->GetCharData()->Get_NormalSkill_SpellId(fcom->m_skills.GetSupportSpellIndex()) : "";
}

}  // namespace

// ---- Friends

void StageHelpers::AddFriend(const Fighter& helper) {
  // The three lists must grow together, as one index is used for all of them. A new friend starts
  // as not called and with his time up, so he doesn't count as showing.
  m_roster.m_curr_friends.push_back(helper);
  m_IsFriendCallingList.push_back(false);
  m_IsFriendTimeUpList.push_back(true);
  m_fight.m_Friend = m_roster.GetFriend(0);
}

void StageHelpers::SetupTimer(const Fighter& helper) {
  if (GameGlobalMode::IsTeamStageMode()) return;  // there they stay
  // Whichever friend's timer runs out, FriendTimeUp sends away the one in slot 0.
  const Callback<> time_up(&m_fight, [this] { FriendTimeUp(); });
  if (const auto timer = helper->GetComponent<TimerObject>()) {
    // An existing timer only gets the new callback; its length isn't set again.
    timer->SetCountdownTimeUpCallback(time_up);
  } else {
    helper->AddComponent<TimerObject>()->Init(m_FriendCDTime, time_up);
  }
}

// One list is enough to check, since AddFriend lengthens them all.
bool StageHelpers::HasFriendTransform(int index) const {
  return index >= 0 && index < std::ssize(m_IsFriendCallingList);
}

bool StageHelpers::IsFriendShowing(int index) const {
  if (!HasFriendTransform(index) || !m_IsFriendCallingList[index] || m_IsFriendTimeUpList[index]) return false;
  const auto record = m_roster.GetCharDataByTransform(m_roster.GetFriend(index));
  return record && record->HP() > 0;
}

float StageHelpers::GetFriendCDTime(int index) const {
  const Fighter helper = m_roster.GetFriend(index);
  const auto timer = helper ? helper->GetComponent<TimerObject>() : nullptr;
  return timer ? timer->GetRemainTime() : m_FriendCDTime;
}

// Without a leader on the player's side nobody is shown, even if a place is given. No countdown
// starts here.
bool StageHelpers::ShowFriend(int index, const Ref<SceneObject>& place) {
  const Fighter leader = m_roster.GetPlayer(0), helper = m_roster.GetFriend(index);
  if (!leader || !helper) return false;
  if (place) {
    helper->SetLocalPosition(place->localPosition());
    helper->SetLocalRotation(place->localRotation());
  } else {
    StandBeside(helper, leader, 1.4f);  // both may carry a door
  }
  helper->SetActive(true);
  m_roster.SetPlayerIntoStage(helper, false);
  // These two together are what IsFriendShowing asks for, besides HP above 0.
  m_IsFriendCallingList[index] = true;
  m_IsFriendTimeUpList[index] = false;
  GameDataSystem::own::m_called_friend = true;
  GameDataSystem::own::m_fight_stage_call_friend_cnt += 1;
  dispatchEvent(Event::FRIEND_CALL);
  helper->Send("StartCharacter");
  return true;
}

void StageHelpers::HideFriend(int index) {
  const Fighter helper = m_roster.GetFriend(index);
  if (!helper) return;
  m_roster.SetPlayerOutOfStage(helper);
  // Overrides the place where SetPlayerOutOfStage left him, so it has to come after it.
  helper->SetLocalPosition(kParkedFriend);
  helper->SetActive(false);
}

bool StageHelpers::CallFriendFight(int index, const Ref<SceneObject>& place) {
  // The calling flag outlasts the friend's stay, so a second call is refused after his time is up
  // as well.
  if (!m_fight.CheckAttackValid() || !HasFriendTransform(index) || m_IsFriendCallingList[index]) return false;
  const Fighter helper = m_roster.GetFriend(index);
  if (!ShowFriend(index, place)) return false;
  // Without a timer, as in team stages where SetupTimer adds none, no countdown runs.
  if (const auto timer = helper->GetComponent<TimerObject>()) timer->StartCountdown();
  CastOnHimself(helper, "S_CallFriend");
  return true;
}

void StageHelpers::FriendTimeUp() {
  if (!HasFriendTransform(0)) return;
  if (const Fighter helper = m_roster.GetFriend(0)) {
    if (const auto fcom = GetComponent(helper)) fcom->m_skills.Fight_ClearSpellCd();
    // Cast while he is still active and on stage; HideFriend ends both.
    CastOnHimself(helper, "S_HideFriend");
    HideFriend(0);
  }
  m_IsFriendTimeUpList[0] = true;
}

// Goes with StopFriend: the countdown and the friend are halted and resumed together, so no time
// is lost while he can't fight. A friend without a timer is left alone by both.
void StageHelpers::StartFriend() {
  const Fighter helper = m_fight.m_Friend;
  const auto timer = helper ? helper->GetComponent<TimerObject>() : nullptr;
  if (!timer) return;
  timer->Resume();
  dispatchEvent(Event::FRIEND_TIME_UPDATE);
  m_roster.EnableCharacter(helper, true);
}

void StageHelpers::StopFriend() {
  const Fighter helper = m_fight.m_Friend;
  const auto timer = helper ? helper->GetComponent<TimerObject>() : nullptr;
  if (!timer) return;
  timer->Pause();
  m_roster.EnableCharacter(helper, false);
}

void StageHelpers::OnPowerExplosion_HideFriendModel() {
  // IsFriendShowing also bounds the loop, being false past the last friend.
  for (int i = 0; IsFriendShowing(i); ++i) {
    const Fighter helper = m_roster.GetFriend(i);
    if (const auto fcom = GetComponent(helper)) fcom->m_looks.HideModel();
    helper->Send("StopCharacter");
  }
}

void StageHelpers::OnPowerExplosion_ShowFriendModel() {
  for (int i = 0; IsFriendShowing(i); ++i) {
    const Fighter helper = m_roster.GetFriend(i);
    if (const auto fcom = GetComponent(helper)) fcom->m_looks.ShowModel();
    helper->Send("StartCharacter");
  }
}

bool StageHelpers::m_bFriendCalling() const { return !m_IsFriendCallingList.empty() && m_IsFriendCallingList[0]; }
bool StageHelpers::m_bFriendTimeUp() const { return !m_IsFriendTimeUpList.empty() && m_IsFriendTimeUpList[0]; }
// Writes the flag of friend 0. With no friend added there is no slot to write to, so it logs an
// error and changes nothing, while the reader of the same name just answers false.
void StageHelpers::m_bFriendCalling(bool calling) {
  if (m_IsFriendCallingList.empty()) return LogError("You mustn't access m_bFriendCalling before import friend.");
  m_IsFriendCallingList[0] = calling;
}
void StageHelpers::m_bFriendTimeUp(bool time_up) {
  if (m_IsFriendTimeUpList.empty()) return LogError("You mustn't access m_bFriendTimeUp before import friend.");
  m_IsFriendTimeUpList[0] = time_up;
}

// ---- Supporters

bool StageHelpers::ShowSupporterToFight(const Fighter& supporter, bool bPlayerTeam) {
  const Fighter leader = m_roster.GetTeamLeader(bPlayerTeam);
  const auto fcom = GetComponent(supporter);
  if (!leader || !fcom) return false;
  // With m_pk_mode set, a missing support spell doesn't keep him away either.
  if (StageCharSystem::m_pk_mode) {
    fcom->m_skills.Fight_ClearSpellCd();
  } else {
    const std::string spell = SupportSpellOf(supporter);
    if (spell.empty() || fcom->m_skills.IsSpellInCD(spell) > 0) return false;
  }
  StandBeside(supporter, leader, -0.7f);
  m_roster.SetSupporterIntoStage(supporter, bPlayerTeam);
  supporter->Send("StartCharacter");
  CastOnHimself(supporter, "S_CallFriend");
  // Reports the supporter's own stored index, not the one the caller asked for.
  dispatchEvent(Event::SUPPORT_CALL, {.iData = fcom->m_iSupporterIndex, .bData = bPlayerTeam, .gameObj = supporter});
  return true;
}

bool StageHelpers::ShowSupporterToFight(int iIndex, bool bPlayerTeam) {
  return iIndex <= 1 && ShowSupporterToFight(m_roster.GetSupporter(iIndex, bPlayerTeam), bPlayerTeam);
}

bool StageHelpers::CallPlayerTeamSupporterToFight(int iIndex) {
  const Fighter supporter = m_roster.GetPlayerSupporter(iIndex);
  // The player's side gets no second supporter while one is shown.
  if (!m_fight.CheckAttackValid() || m_roster.IsSupporterShown() || !supporter) return false;
  if (!IsSupporterSpellIsAttackToSelf(supporter) && !m_roster.GetNearestEnemy(16)) return false;
  return ShowSupporterToFight(supporter, true);
}

bool StageHelpers::IsSupporterSpellIsAttackToSelf(const Fighter& supporter) const {
  const std::string spell = SupportSpellOf(supporter);
  const int type = spell.empty() ? 0 : static_cast<int>(SpellSystem::GetSpellAttackTargetType(spell));
  return type == GameTypes::AttackToMyself || type == GameTypes::AttackToMyTeam;
}

void StageHelpers::HideSupporter(const Fighter& supporter) {
  if (!supporter) return;
  CastOnHimself(supporter, "S_HideFriend");
  const auto fcom = GetComponent(supporter);
  // Without a fight component he is taken from the enemy's list.
  m_roster.SetSupporterOutOfStage(supporter, fcom && fcom->m_bPlayerTeam);
  supporter->Send("StopCharacter");
  // Comes last, because SetSupporterOutOfStage moves him as well.
  supporter->SetLocalPosition(kParkedSupporter);
}

void StageHelpers::HideSupporter(int iIndex, bool bPlayer) {
  if (iIndex <= 1) HideSupporter(m_roster.GetSupporter(iIndex, bPlayer));
}

// The supporters leave in the order they were pushed, whichever delayed call fires first, so use
// the same delay for all of them.
void StageHelpers::HideSupporter_Delay(const Fighter& supporter, float delay_seconds) {
  m_queue_supporter_for_hide.push(supporter);
  m_fight.CallLater(delay_seconds, Callback<>(&m_fight, [this] { HideSupporter_Delay_Process(); }));
}

void StageHelpers::HideSupporter_Delay_Process() {
  if (m_queue_supporter_for_hide.empty()) return;
  // Copied out before the pop, which destroys the entry in the queue. A null entry does no harm,
  // as HideSupporter returns on it.
  const Fighter supporter = m_queue_supporter_for_hide.front();
  m_queue_supporter_for_hide.pop();
  HideSupporter(supporter);
}

void StageHelpers::OnPvpCallSupporter(bool player) {
  int& next = player ? m_iPlayerSupporterIndex : m_iEnemySupporterIndex;
  ShowSupporterToFight(next, player);
  const auto& supporters = player ? m_roster.m_curr_supporters : m_roster.m_enemy_supporters;
  // Wraps after the last supporter: with two, index 1 is followed by 0. A refused call uses up its
  // turn too.
  if (++next >= std::ssize(supporters)) next = 0;
}
