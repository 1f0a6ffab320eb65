// The heroes who take turns, and those who come to help: friends and supporters.
#include "game/app/GameGlobalMode.h"
#include "game/app/TimerObject.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/stage/FriendPoint.h"
#include "game/battle/stage/ObjectPointsCenter.h"
#include "game/data/GameDataSystem_fights.h"

using Fighter = StageCharSystem::Fighter;
using FightComponentCenter::GetComponent;

namespace {

// Who waits stands far away from the stage.
constexpr Vec3 kParked{-1000, 0, -1000}, kParkedFriend{-1001, 0, -1001}, kParkedSupporter{-1002, 0, -1002};

// Serves both sides; the caller picks the stage list. Calling it again for a fighter already on
// stage keeps his single entry and only repeats the switches and messages. With power false the
// power skill is left as it is, not switched off; that is GoOff's work.
void ComeOn(std::vector<Fighter>& stage, const Fighter& fighter, bool power) {
  NavMeshAgentTool::EnableNavMeshAgent(fighter, true);
  if (std::ranges::find(stage, fighter) == stage.end()) stage.push_back(fighter);
  const auto fcom = GetComponent(fighter);
  if (power && fcom) fcom->SetupPowerSkill(true, true);
  fighter->Send("EnableComponent");
  fighter->Send("StartCharacter");
}

// Undoes ComeOn, and switches the power skill off whether or not it had been set up. The fighter
// stays where he stands, so the caller has to park him.
void GoOff(std::vector<Fighter>& stage, const Fighter& fighter) {
  NavMeshAgentTool::EnableNavMeshAgent(fighter, false);
  std::erase(stage, fighter);
  if (const auto fcom = GetComponent(fighter)) fcom->SetupPowerSkill(false, false);
  fighter->Send("DisableComponent");
}

// Without a spell system the cast is silently dropped. The target may be null:
// StartChangePlayerProcess casts that way.
void Cast(const Fighter& caster, const Fighter& target, const std::string& spell_id) {
  if (const auto& spells = SpellSystem::instance) spells->SpellCasting(caster, target, spell_id);
}

void StandBeside(const Fighter& helper, const Fighter& leader, float right) {
  helper->SetLocalPosition(leader->localPosition() + leader->forward() * 0.7f + leader->right() * right);
  helper->SetForward(leader->forward());
}

// An empty string means there is no spell to come for; outside m_pk_mode ShowSupporterToFight then
// refuses him.
std::string SupportSpellOf(const Fighter& supporter) {
  const auto fcom = GetComponent(supporter);
  return fcom ? fcom->GetCharData()->Get_NormalSkill_SpellId(fcom->GetSupportSpellIndex()) : "";
}

bool IsDuel() { return GameGlobalMode::IsDualMode() || GameGlobalMode::IsForceWarMode(); }

}  // namespace

// ---- On and off the stage

void StageCharSystem::SetPlayerIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer) {
  if (aChar) ComeOn(m_PlayersOnStage, aChar, bEnablePowerSkillTimer);
}

// Friends leave this way too, through HideFriend. The position comes last, when GoOff has already
// switched the navigation agent off.
void StageCharSystem::SetPlayerOutOfStage(const Fighter& aChar) {
  if (!aChar) return;
  GoOff(m_PlayersOnStage, aChar);
  aChar->Send("StopCharacter");
  if (const auto mind = aChar->GetComponent<ArpgAI_CharacterFlags>()) mind->ForgetClicks();
  aChar->SetLocalPosition(kParked);
}

void StageCharSystem::SetOpponentIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer) {
  if (aChar) ComeOn(m_EnemiesOnStage, aChar, bEnablePowerSkillTimer);
}

// Differs from the players' way out: the HP display is hidden first, and no StopCharacter is sent.
void StageCharSystem::SetOpponentOutOfStage(const Fighter& aChar) {
  if (!aChar) return;
  if (const auto fcom = GetComponent(aChar)) fcom->HideUI_HP();
  GoOff(m_EnemiesOnStage, aChar);
  aChar->SetLocalPosition(kParked);
}

// gameObj is the one who comes, gameObj2 the one who goes. If either is missing nothing happens,
// so nobody leaves without a replacement. The newcomer enters first, which keeps m_PlayersOnStage
// from being empty in between.
void StageCharSystem::OnPlayerChangeChar(GameEvent& evt) {
  if (!evt.gameObj || !evt.gameObj2) return;
  SetPlayerIntoStage(evt.gameObj, !IsDuel());
  SetPlayerOutOfStage(evt.gameObj2);
}

void StageCharSystem::OnOpponentChangeChar(GameEvent& evt) {
  if (!evt.gameObj || !evt.gameObj2) return;
  SetOpponentIntoStage(evt.gameObj, false);
  SetOpponentOutOfStage(evt.gameObj2);
}

// ---- Another hero

bool StageCharSystem::ChangePlayerRequest(int a_iChangeToIndex) {
  if (!GetPlayer(a_iChangeToIndex)) return false;
  // One request waits at a time, and the first one wins: while index 2 is pending, asking for 2
  // again answers true and asking for 1 answers false. Slot 0 is the hero already steered, so
  // asking for it starts nothing.
  if (IsChangePlayerRequesting() || a_iChangeToIndex == 0) {
    return IsChangePlayerRequesting() && m_change_player_request_id == a_iChangeToIndex;
  }
  // This only notes the wish; the change itself is made in StartChangePlayerProcess.
  m_change_player_request_id = a_iChangeToIndex;
  return true;
}

// Gives 0 for the hero in the first slot, but also for an empty or unknown name, so the answer
// can't tell whether the name was found.
int StageCharSystem::GetPlayerIndex(const std::string& name) const {
  const auto named = [&](const Fighter& player) { return player && player->name == name; };
  const auto found = name.empty() ? m_curr_players.end() : std::ranges::find_if(m_curr_players, named);
  return found == m_curr_players.end() ? 0 : static_cast<int>(found - m_curr_players.begin());
}

bool StageCharSystem::ChangePlayerToNext() {
  if (m_curr_players.empty()) return false;
  // Counts on from the hero who came in last and wraps around: of three heroes, index 1 leads to
  // 2, and index 2 leads to 0, which ChangePlayerRequest doesn't take as a new request. The empty
  // check above keeps the remainder from dividing by zero.
  return ChangePlayerRequest((GetPlayerIndex(m_iLastPlayerId) + 1) % static_cast<int>(m_curr_players.size()));
}

// The answer is true even if no change was asked for or the request was refused, so it is no sign
// of success.
bool StageCharSystem::ChangePlayerTeam1() {
  if (m_DemoOrderChangePlayer) ChangePlayerToNext();
  return true;
}

bool StageCharSystem::ChangePlayerTeamToIndex(int index) {
  const auto steered = GetComponent(GetPlayer(0)), next = GetComponent(GetPlayer(index));
  // With m_DemoOrderChangePlayer set the order is fixed and a free choice is refused. A change
  // during the steered hero's power explosion is refused too.
  if (m_DemoOrderChangePlayer || !steered || steered->IsPowerExplosionProcessing()) return false;
  // The cooldown is kept per character id. StartChangePlayerProcess starts it for the hero who
  // leaves, so he can't be called straight back; a rest of up to 0.1 is let pass.
  if (!next || next->IsDead() || TeamManager::GetCDTime(next->GetCharData()->m_id) > 0.1f) return false;
  return ChangePlayerRequest(index);
}

int StageCharSystem::GetTeamPlayerCountMax() const {
  return std::min(GameGlobalMode::m_TeamPlayerCountMax, static_cast<int>(m_curr_players.size()));
}

// Keeps the circular order: [A, B, C] with first 1 becomes [B, C, A]. first must lie between 0 and
// the size of the list, as it isn't checked here.
void StageCharSystem::ShiftPlayers(int first) { std::ranges::rotate(m_curr_players, m_curr_players.begin() + first); }

// Touches two slots and leaves the others: [A, B, C] with 0 and 2 becomes [C, B, A]. at() throws
// if an index is out of range.
void StageCharSystem::SwapPlayer(int a, int b) { std::swap(m_curr_players.at(a), m_curr_players.at(b)); }

// Makes the hero at a_iId the steered one by bringing him to slot 0. Both heroes are fetched
// before the list is reordered, because afterwards a_iId points to someone else. The refusals come
// before the first change, so false means nothing was touched. The old hero may lack a fight
// component, the next one may not.
bool StageCharSystem::StartChangePlayerProcess(int a_iId) {
  const Fighter old = GetPlayer(0), next = GetPlayer(a_iId);
  const auto old_fcom = GetComponent(old), next_fcom = GetComponent(next);
  if (!old || !next_fcom || next_fcom->IsDead()) return false;
  m_team_player_counter = GetTeamPlayerCountMax();
  // In the fixed order the whole line moves up, so that the next change finds the following hero
  // behind slot 0. Otherwise the two trade slots, which is also what CHAR_ICON_SWAP reports below.
  m_DemoOrderChangePlayer ? ShiftPlayers(a_iId) : SwapPlayer(0, a_iId);

  if (IsDuel()) {
    // The two kinds of duel have a flag each for a hero whose part is over; only the one for the
    // running mode is set.
    if (old_fcom) (GameGlobalMode::IsDualMode() ? old_fcom->m_bIsEscortRobEnd : old_fcom->m_bIsForceEnd) = true;
  } else {
    // Outside duels the old hero can come back, so he drops his negative auras and trades the
    // front heal aura for the back one. The newcomer trades the other way round and gets an
    // invincible aura for the change.
    AuraSystem::RemoveAllNegativeAura(old);
    AuraSystem::RemoveFrontHealAura(old);
    AuraSystem::AddBackHealAura(old);
    AuraSystem::RemoveBackHealAura(next);
    AuraSystem::AddFrontHealAura(next);
    AuraSystem::AddInvincibleAura_ChangeTeamPlayer(next);
  }
  // In a duel the newcomer starts from the saved start point if there is one, otherwise he takes
  // over the old hero's spot. The place is read before PLAYER_CHANGE_CHAR goes out, because
  // SetPlayerOutOfStage moves the old hero to kParked.
  const auto& place = IsDuel() && m_escort_rob_player ? m_escort_rob_player : old;
  next->SetLocalPosition(place->localPosition());
  next->SetLocalRotation(place->localRotation());
  next_fcom->SetTransformForward(place->forward());

  // ChangePlayerToNext looks this name up to find where to count on from.
  m_iLastPlayerId = next->name;
  dispatchEvent(Event::PLAYER_CHANGE_CHAR, {.gameObj = next, .gameObj2 = old});
  Cast(next, nullptr, "S_ChangeCharPullAway");
  if (!m_DemoOrderChangePlayer) {
    dispatchEvent(Event::CHAR_ICON_SWAP, {.iDataArray = std::vector{0, a_iId}});
    if (old_fcom) TeamManager::StartCDTime(old_fcom->GetCharData()->m_id);
  }
  if (IsDuel()) dispatchEvent(Event::CHAR_SKILL_SET, {.iData = 0, .gameObj = next});
  m_curr_fcom = next_fcom;
  // The flag counts for one change only: reading it also clears it, so the next change uses the
  // refresh with GCD unless the flag is set again.
  if (std::exchange(m_bChangePlayWithoutGCD, false)) {
    RefreshSpellPanelForCurrentPlayer();
  } else {
    RefreshSpellPanelForCurrentPlayer_WithGCD();
  }
  GameDataSystem::m_fight_stage_player_change_member_cnt += 1;
  CallLater(0.01f, &StageCharSystem::CheckAllCharHP);
  return true;
}

void StageCharSystem::RefreshSpellPanelForCurrentPlayer_WithGCD() {
  if (const Fighter player = GetPlayer(0)) {
    dispatchEvent(Event::SPELL_SET_NOW_CHAR, {.bFlag = true, .gameObj = player});
  }
}

// ---- Friends

bool StageCharSystem::HasFriendTransform(int index) const {
  // An index that passes is good for all three lists, so callers may use it on each without
  // further checks. The friend in the slot can still be null.
  return index >= 0 && index < std::ssize(m_curr_friends) && index < std::ssize(m_IsFriendCallingList) &&
         index < std::ssize(m_IsFriendTimeUpList);
}

// Both flags are needed: FriendTimeUp sets the second one but leaves the calling flag on. An index
// past the end gives false, which is what ends the loops that walk over the friends.
bool StageCharSystem::IsFriendShowing(int index) const {
  if (!HasFriendTransform(index) || !m_IsFriendCallingList[index] || m_IsFriendTimeUpList[index]) return false;
  const auto record = GetCharDataByTransform(m_curr_friends[index]);
  return record && record->HP() > 0;
}

// Without a friend or a timer the full m_FriendCDTime is given, as if the countdown hadn't begun.
float StageCharSystem::GetFriendCDTime(int index) const {
  const Fighter helper = HasFriendTransform(index) ? m_curr_friends[index] : nullptr;
  const auto timer = helper ? helper->GetComponent<TimerObject>() : nullptr;
  return timer ? timer->GetRemainTime() : m_FriendCDTime;
}

// Puts the friend on stage but starts no countdown and doesn't ask whether the fight allows it;
// CallFriendFight adds both. AutoCallFriend comes here directly.
bool StageCharSystem::ShowFriend(int index, const Ref<SceneObject>& place) {
  const Fighter leader = GetPlayer(0), helper = HasFriendTransform(index) ? m_curr_friends[index] : nullptr;
  if (!leader || !helper) return false;
  if (place) {
    helper->SetLocalPosition(place->localPosition());
    helper->SetLocalRotation(place->localRotation());
  } else {
    StandBeside(helper, leader, 0.7f);
  }
  helper->SetActive(true);
  SetPlayerIntoStage(helper, false);
  m_IsFriendCallingList[index] = true;
  m_IsFriendTimeUpList[index] = false;
  GameDataSystem::m_called_friend = true;
  GameDataSystem::m_fight_stage_call_friend_cnt += 1;
  dispatchEvent(Event::FRIEND_CALL);
  helper->Send("StartCharacter");
  return true;
}

void StageCharSystem::HideFriend(int index) {
  const Fighter helper = HasFriendTransform(index) ? m_curr_friends[index] : nullptr;
  if (!helper) return;
  SetPlayerOutOfStage(helper);
  // Must follow SetPlayerOutOfStage, which has just moved him to kParked. He is made inactive
  // last, after the messages have been sent to him.
  helper->SetLocalPosition(kParkedFriend);
  helper->SetActive(false);
}

bool StageCharSystem::CallFriendFight(int index, const Ref<SceneObject>& place) {
  // A friend already called is refused even when his time is up, since FriendTimeUp doesn't clear
  // the calling flag.
  if (!CheckAttackValid() || !HasFriendTransform(index) || m_IsFriendCallingList[index]) return false;
  const Fighter helper = m_curr_friends[index];
  if (!ShowFriend(index, place)) return false;
  if (const auto timer = helper->GetComponent<TimerObject>()) timer->StartCountdown();
  Cast(helper, helper, "S_CallFriend");
  return true;
}

// Deals with the friend in slot 0 only. His flag is set even if the slot holds nobody.
void StageCharSystem::FriendTimeUp() {
  if (!HasFriendTransform(0)) return;
  if (const Fighter helper = m_curr_friends[0]) {
    if (const auto fcom = GetComponent(helper)) fcom->Fight_ClearSpellCd();
    // Has to come before HideFriend, which parks him and makes him inactive.
    Cast(helper, helper, "S_HideFriend");
    HideFriend(0);
  }
  m_IsFriendTimeUpList[0] = true;
}

// Hides the model but keeps the friend on stage, with his flags and position untouched. The walk
// ends at the first friend who isn't showing.
void StageCharSystem::OnPowerExplosion_HideFriendModel() {
  for (int i = 0; IsFriendShowing(i); ++i) {
    if (const auto fcom = GetComponent(m_curr_friends[i])) fcom->HideModel();
    m_curr_friends[i]->Send("StopCharacter");
  }
}

void StageCharSystem::OnPowerExplosion_ShowFriendModel() {
  for (int i = 0; IsFriendShowing(i); ++i) {
    if (const auto fcom = GetComponent(m_curr_friends[i])) fcom->ShowModel();
    m_curr_friends[i]->Send("StartCharacter");
  }
}

bool StageCharSystem::CheckAttackValid() const { return CheckGamePlaying() && !m_bPowerSpellWorking; }

// Each at his own point of the stage. Who has none comes in beside the leader.
void StageCharSystem::AutoCallFriend(GameEvent&) {
  const auto points = ObjectPointsCenter::GetObjectPoints<FriendPoint>();
  // ShowFriend ends the loop by returning false after the last friend, or at once without a
  // leader. With two points and three friends, 0 and 1 get a point, 2 gets null and stands beside
  // the leader, and 3 ends it.
  for (int i = 0; ShowFriend(i, i < std::ssize(points) ? &points[i]->object() : nullptr); ++i) {
    if (const auto fcom = GetComponent(m_curr_friends[i])) fcom->A_to_Starting();
  }
  // Taken off the list after the first run, so a later STAGE_READY doesn't bring the friends in
  // again.
  GameEventManager::removeEventListener(
      Event::STAGE_READY, GameEventManager::FGameEventCallbackFunc(this, &StageCharSystem::AutoCallFriend));
}

// ---- Supporters: they come for one spell

void StageCharSystem::SetSupporterIntoStage(const Fighter& aChar, bool bPlayer) {
  if (!aChar) return;
  NavMeshAgentTool::EnableNavMeshAgent(aChar, true);
  // Supporters have their own lists and so don't count among the fighters on stage. No
  // StartCharacter is sent here; ShowSupporterToFight does that.
  Fighters& stage = bPlayer ? m_SupportersOnStage : m_EnemySupportersOnStage;
  if (std::ranges::find(stage, aChar) == stage.end()) stage.push_back(aChar);
  aChar->Send("EnableComponent");
}

void StageCharSystem::SetSupporterOutOfStage(const Fighter& aChar, bool bPlayer) {
  if (!aChar) return;
  NavMeshAgentTool::EnableNavMeshAgent(aChar, false);
  std::erase(bPlayer ? m_SupportersOnStage : m_EnemySupportersOnStage, aChar);
  aChar->Send("DisableComponent");
  aChar->SetLocalPosition(kParked);
}

Fighter StageCharSystem::GetTeamLeader(bool bPlayerTeam) const {
  // In PvE the side asked for makes no difference: the leader is the steered hero.
  if (GameGlobalMode::IsPveMode()) return GetPlayer(0);
  return bPlayerTeam ? GetFirstPlayer() : GetFirstEnemy();
}

bool StageCharSystem::ShowSupporterToFight(const Fighter& supporter, bool bPlayerTeam) {
  const Fighter leader = GetTeamLeader(bPlayerTeam);
  const auto fcom = GetComponent(supporter);
  if (!leader || !fcom) return false;
  // In m_pk_mode the cooldowns are wiped, so he can come each time. Elsewhere he needs a support
  // spell that isn't cooling down, and this is settled before he is moved.
  if (m_pk_mode) {
    fcom->Fight_ClearSpellCd();
  } else {
    const std::string spell = SupportSpellOf(supporter);
    if (spell.empty() || fcom->IsSpellInCD(spell) > 0) return false;
  }
  StandBeside(supporter, leader, -0.7f);
  SetSupporterIntoStage(supporter, bPlayerTeam);
  supporter->Send("StartCharacter");
  Cast(supporter, supporter, "S_CallFriend");
  dispatchEvent(Event::SUPPORT_CALL, {.iData = fcom->m_iSupporterIndex, .bData = bPlayerTeam, .gameObj = supporter});
  return true;
}

// Indexes above 1 are refused before the lookup, however many supporters there are.
bool StageCharSystem::ShowSupporterToFight(int iIndex, bool bPlayerTeam) {
  return iIndex <= 1 && ShowSupporterToFight(GetSupporter(iIndex, bPlayerTeam), bPlayerTeam);
}

bool StageCharSystem::CallPlayerTeamSupporterToFight(int iIndex) {
  const Fighter supporter = GetPlayerSupporter(iIndex);
  if (!CheckAttackValid() || IsSupporterShown() || !supporter) return false;
  // A spell for himself or his team needs no enemy. For other spells there has to be one within
  // 16, or the call would be wasted.
  if (!IsSupporterSpellIsAttackToSelf(supporter) && !GetNearestEnemy(16)) return false;
  return ShowSupporterToFight(supporter, true);
}

bool StageCharSystem::IsSupporterSpellIsAttackToSelf(const Fighter& supporter) const {
  const std::string spell = SupportSpellOf(supporter);
  const int type = spell.empty() ? 0 : static_cast<int>(SpellSystem::GetSpellAttackTargetType(spell));
  return type == GameTypes::AttackToMyself || type == GameTypes::AttackToMyTeam;
}

void StageCharSystem::HideSupporter(const Fighter& supporter) {
  if (!supporter) return;
  Cast(supporter, supporter, "S_HideFriend");
  const auto fcom = GetComponent(supporter);
  // The side decides which list he is taken from. A supporter without a fight component is looked
  // for among the enemy's.
  SetSupporterOutOfStage(supporter, fcom && fcom->m_bPlayerTeam);
  supporter->Send("StopCharacter");
  // Replaces the kParked position that SetSupporterOutOfStage has just given him.
  supporter->SetLocalPosition(kParkedSupporter);
}

void StageCharSystem::HideSupporter(int iIndex, bool, bool bPlayer) {
  if (iIndex <= 1) HideSupporter(GetSupporter(iIndex, bPlayer));
}

// The delayed call carries no argument, so the supporter waits in a queue. Each call takes the one
// who has waited longest, so the delays should be equal: with A pushed for 2 and B for 0.5, A
// would be hidden at 0.5 and B at 2.
void StageCharSystem::HideSupporter_Delay(const Fighter& supporter, float delay_seconds) {
  m_queue_supporter_for_hide.push(supporter);
  CallLater(delay_seconds, &StageCharSystem::HideSupporter_Delay_Process);
}

void StageCharSystem::HideSupporter_Delay_Process() {
  if (m_queue_supporter_for_hide.empty()) return;
  const Fighter supporter = m_queue_supporter_for_hide.front();
  m_queue_supporter_for_hide.pop();
  HideSupporter(supporter);
}

void StageCharSystem::OnDisappearSupporter(GameEvent& evt) { HideSupporter_Delay(evt.gameObj, 0.5f); }

// Each side goes through its supporters in turn: with two of them the indexes run 0, 1, 0. The
// turn moves on even if the supporter was refused, and with an empty list it stays at 0.
void StageCharSystem::OnPvpCallSupporter(GameEvent& evt) {
  int& next = evt.bData ? m_iPlayerSupporterIndex : m_iEnemySupporterIndex;
  ShowSupporterToFight(next, evt.bData);
  if (++next >= std::ssize(evt.bData ? m_curr_supporters : m_enemy_supporters)) next = 0;
}
