// Fights against other players' heroes: their time, their result, what the camera has to show, and the next duel.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class StageCharSystem;
class StageRoster;

class StageDuels {
 public:
  StageDuels(StageCharSystem& fight, StageRoster& roster) : m_fight(fight), m_roster(roster) {}
  // One against one, until a side has nobody left: when carts are robbed, and in the war of the forces.
  static bool IsDuel();

  // ---- Time
  void OnGameStart();
  void Update();
  float GetPvpTimeMax() const { return m_PvpTimer.most; }
  float GetPvpTimer() const { return m_PvpTimer.time; }
  float GetEscortRobTimeMax() const { return m_EscortRobTimer.most; }
  float GetEscortRobTimer() const { return m_EscortRobTimer.time; }
  float GetForceWarTimeMax() const { return m_ForceWarTimer.most; }
  float GetForceWarTimer() const { return m_ForceWarTimer.time; }

  // ---- The view: the middle of all who fight, and how far they are apart
  const Vec3& GetPvpViewCenter() const { return m_pvp_view_center; }
  float GetPvpViewRange() const { return m_pvp_view_range; }

  // ---- The end of a fight, and the next one
  void OnPVPGameEnding(GameEvent& evt);
  void OnResetGameResultForEscortRob();
  void OnEscortRobNextFight(GameEvent& evt);
  void OnForceWarNextFight(GameEvent& evt);
  bool StartChangeOpponentProcess(int index);
  void OnOpponentChangeChar(GameEvent& evt);
  void SavePlayerStartPoint(const Ref<SceneObject>& point) { m_escort_rob_player = point; }
  void SaveOpponentStartPoint(const Ref<SceneObject>& point) { m_escort_rob_opponent = point; }
  const Ref<SceneObject>& GetPlayerStartPoint() const { return m_escort_rob_player; }

 private:
  struct Timer {
    bool on = false;
    float time = 0, most = 0;  // in seconds
  };
  void UpdateTimer(Timer& timer, int result);
  void UpdatePvpViewCenter();
  void SendPVPGameResult();

  StageCharSystem& m_fight;
  StageRoster& m_roster;
  Timer m_PvpTimer{false, 0, 90};
  Timer m_EscortRobTimer{false, 0, 60};
  Timer m_ForceWarTimer{false, 0, 999};
  Vec3 m_pvp_view_center{0, 0.65f, 0};
  float m_pvp_view_range = 10;
  int m_iGamePvpResult = 0;  // 1 won, -1 lost, 0 neither
  int m_Win = 0;
  int m_Lose = 0;
  Ref<SceneObject> m_escort_rob_player;  // where the duellists stand
  Ref<SceneObject> m_escort_rob_opponent;
};
