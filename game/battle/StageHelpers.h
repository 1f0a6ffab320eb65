// Who helps the team: friends, who stay for a while, and supporters, who come for one skill.
#pragma once

#include <queue>

#include "game/game.h"

class StageCharSystem;
class StageRoster;

class StageHelpers {
 public:
  using Fighter = Ref<SceneObject>;
  StageHelpers(StageCharSystem& fight, StageRoster& roster) : m_fight(fight), m_roster(roster) {}

  // ---- Friends, by their index in the roster
  float m_FriendCDTime = 20;  // seconds that a friend stays, once in a fight

  void AddFriend(const Fighter& helper);
  void SetupTimer(const Fighter& helper);  // also when he comes from the block before
  bool HasFriendTransform(int index) const;
  bool IsFriendShowing(int index) const;
  float GetFriendCDTime(int index) const;
  bool ShowFriend(int index, const Ref<SceneObject>& place);  // without a place beside the leader
  void HideFriend(int index);
  bool CallFriendFight(int index, const Ref<SceneObject>& place);
  void FriendTimeUp();
  void StartFriend();
  void StopFriend();
  void OnPowerExplosion_HideFriendModel();
  void OnPowerExplosion_ShowFriendModel();
  bool m_bFriendCalling() const;  // whether the first friend was called, and whether his time is over
  void m_bFriendCalling(bool calling);
  bool m_bFriendTimeUp() const;
  void m_bFriendTimeUp(bool time_up);

  // ---- Supporters: they stay until their road map, ArpgAI_SupportAutoAttack, hides them after their skill
  bool CallPlayerTeamSupporterToFight(int iIndex);
  bool ShowSupporterToFight(const Fighter& supporter, bool bPlayerTeam);
  bool ShowSupporterToFight(int iIndex, bool bPlayerTeam);
  void HideSupporter(const Fighter& supporter);
  void HideSupporter(int iIndex, bool bPlayer);
  void HideSupporter_Delay(const Fighter& supporter, float delay_seconds);
  void OnPvpCallSupporter(bool player);
  bool IsSupporterSpellIsAttackToSelf(const Fighter& supporter) const;

 private:
  void HideSupporter_Delay_Process();

  StageCharSystem& m_fight;
  StageRoster& m_roster;
  std::vector<bool> m_IsFriendCallingList;
  std::vector<bool> m_IsFriendTimeUpList;
  int m_iPlayerSupporterIndex = 0;  // whose turn it is against other players
  int m_iEnemySupporterIndex = 0;
  std::queue<Fighter> m_queue_supporter_for_hide;
};
