// Ends a block of a stage once its enemies are dead, and the fight with the last one. What enemies leave behind flies
// to the steered hero.
#pragma once

#include "game/game.h"

struct GameEvent;

class StageClearManager : public Component {
  COMPONENT(StageClearManager, Component)
  static inline Ref<StageClearManager> Instance;
  FIELD(std::vector<std::string>, m_StageRewardMoney_Particles);  // little, and a lot
  FIELD(std::string, m_MoneyHit_Particle);                        // when it arrives
  FIELD(std::vector<std::string>, m_StageRewardItem_Particles);
  FIELD(std::string, m_ItemHit_Particle);
  FIELD(std::vector<std::string>, m_StageRewardPower_Particles);
  FIELD(std::string, m_PowerHit_Particle);

  // Of the layout. When there are key men, only they count.
  void AddEnemy(const Ref<SceneObject>& enemy, bool key_man);
  OPERATION(PlayWinnerAnimationEnd);  // tells once that the fight is won
  bool IsStageClear() const;

 private:
  void Awake() override;
  void Start() override;
  void Update() override;

  void StartStageClearProcess();
  void StartAllStageClearProcess();
  void StartGameEnding();
  void StartPlayStory();
  void OnStoryEnd();
  void PlayWinnerAnimation();

  void OnEnemyDead(GameEvent& evt);
  void ShowItemRewardProcess(const Vec3& place);
  void ShowMoneyRewardProcess(const Vec3& place);
  void ShowPowerRewardProcess(const Vec3& place, int count);
  void OnParticleTracingDone_Money();
  void OnParticleTracingDone_Item();
  void OnParticleTracingDone_Power();

  bool m_bGameStart = false;
  std::vector<Ref<SceneObject>> m_Enemies;  // who still lives
  std::vector<Ref<SceneObject>> m_KeyMans;
  int m_EnemyCnt = 0;  // who was there
  int m_KeyMansCnt = 0;

  bool m_bStageClearProcess = false;
  bool m_bAllStageClearFlag = false;
  bool m_bWaitPowerSkillAnimationEnd = false;
  bool m_bWaitSlowMotionEnd = false;
  float m_slow_motion_timer = 0;  // in real time
  bool m_bGameEndingProcess = false;
  bool m_bWaitStoryEnd = false;
};
