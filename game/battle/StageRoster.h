// Who fights: the heroes, friends, supporters and foes of both sides, their records, and who of them is on the stage.
#pragma once

#include "game/game.h"

struct CharData;

// A fighter is known by its topmost object.
class StageRoster {
 public:
  using Fighter = Ref<SceneObject>;
  using Fighters = std::vector<Fighter>;

  // ---- All who came
  Fighters m_curr_players;  // the team; the first one is steered
  Fighters m_curr_opponents;
  Fighters m_curr_friends;
  Fighters m_curr_supporters;
  Fighters m_enemy_supporters;
  std::unordered_map<Fighter, Row<CharData>> m_dict_CharDataInstance;  // until they die

  void SetToPlayerList(const Fighter& player) { m_curr_players.push_back(player); }
  void SetToOpponentList(const Fighter& player) { m_curr_opponents.push_back(player); }
  Fighter GetPlayer(int index) const;  // none for an index without somebody, here and below
  Fighter GetOpponent(int index) const;
  Fighter GetFriend(int index) const;
  Fighter GetPlayerSupporter(int index) const;
  Fighter GetEnemySupporter(int index) const;
  Fighter GetSupporter(int index, bool bPlayer) const;
  Fighter GetCurrentPlayerTransform() const { return GetPlayer(0); }
  int GetPlayerIndex(const std::string& name) const;
  int GetTeamPlayerCountMax() const;
  Row<CharData> GetCharData(int index) const;                        // of the team
  Row<CharData> GetCharDataByTransform(const Fighter& trans) const;  // none for the dead
  bool RemoveCharDataInstance(const Fighter& trans) { return m_dict_CharDataInstance.erase(trans) > 0; }
  bool IsAllPlayerDead() const;

  // ---- On the stage
  Fighters m_PlayersOnStage;
  Fighters m_EnemiesOnStage;
  Fighters m_EnemiesDead;  // in the order of their deaths
  Fighters m_SupportersOnStage;
  Fighters m_EnemySupportersOnStage;
  Fighters m_NpcOnStage;
  Fighters m_NpcDead;

  Fighter GetFirstPlayer() const;  // who lives
  Fighter GetFirstEnemy() const;
  bool IsAllEnemyDead() const { return !GetFirstEnemy(); }
  bool IsSupporterShown() const { return !m_SupportersOnStage.empty(); }
  Fighter GetTeamLeader(bool bPlayerTeam) const;
  Fighter GetBoss();
  float GetBossHitedDamage();

  // ---- Sides and targets, by GameTypes
  int GetTargetType(const Fighter& trans) const;
  const Fighters& GetAllTargets(int type) const;  // empty for a type that has no list
  Fighter GetNearestTargetChar(int type, const Vec3& pos, float sqr_distance_max) const;
  Fighter GetNearestTarget(const Fighters& targets, const Vec3& pos, float sqr_distance_max) const;
  Fighter GetNearestChar(const Fighters& chars, const Vec3& pos, float sqr_distance_max) const {
    return GetNearestTarget(chars, pos, sqr_distance_max);
  }
  Fighter GetNearestEnemy(float sqr_distance_max) const;  // of the steered one
  const Fighters& GetEnemyDeadTargets() const { return m_EnemiesDead; }

  // ---- On and off the stage: StageRoster_stage.cpp. Who waits stands far away.
  void SetPlayerIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer);
  void SetPlayerOutOfStage(const Fighter& aChar);
  void SetOpponentIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer);
  void SetOpponentOutOfStage(const Fighter& aChar);
  void SetSupporterIntoStage(const Fighter& aChar, bool bPlayer);
  void SetSupporterOutOfStage(const Fighter& aChar, bool bPlayer);
  void SetEnemyIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer, bool bStartCharacter);
  Fighter ShowEnemy(const std::string& gid);
  void HideEnemy(const std::string& gid);
  void SetNpcIntoStage(const Fighter& aChar);
  void SetNpcOutOfStage(const Fighter& aChar);

  void EnableCharacters(const Fighters& chars, bool enable);
  void EnableCharacter(const Fighter& aChar, bool enable);
  void StartAllPlayer() { EnableCharacters(m_PlayersOnStage, true); }
  void StopAllPlayer() { EnableCharacters(m_PlayersOnStage, false); }
  void StartAllEnemy() { EnableCharacters(m_EnemiesOnStage, true); }
  void StopAllEnemy() { EnableCharacters(m_EnemiesOnStage, false); }
  void StartAllSupporter() { EnableCharacters(m_SupportersOnStage, true); }
  void StopAllSupporter() { EnableCharacters(m_SupportersOnStage, false); }

  static void ReleaseChar(const Fighter& aChar);
  void ReleaseEnemies();
  void ReleaseNpc();
  void ReleaseTeam();

 private:
  Fighter m_Boss;
};
