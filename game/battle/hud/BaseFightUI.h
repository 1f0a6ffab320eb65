// What the fight's screen counts: time, money and things. Each kind of fight has its own clock.
#pragma once

#include "game/app/GameEventManager.h"

class FightUIManager;

class BaseFightUI {
 public:
  explicit BaseFightUI(FightUIManager& manager) : m_FightUIManager(manager) {}
  virtual ~BaseFightUI() = default;
  virtual void Start();
  virtual void Update();  // once a frame

  static std::string ConvertToTimerString(int seconds);  // "01:05"; nothing for times below 0
  static int FightingSeconds();
  void SetLimitTimeLabel(int seconds);

 protected:
  virtual void UpdateClock() {}  // every real second
  static bool IsUndecided();     // when the time is up
  void SetupGameDataUI();
  void RefreshGameDataUI(GameEvent& event);

  FightUIManager& m_FightUIManager;
  int m_stage_time_limit = 0;  // in seconds; 0 for none
  bool m_time_up = false;

 private:
  float m_frameTimer = 0;
};

// Counts up, and nothing happens at the limit.
class NormalStageFightUI : public BaseFightUI {
 public:
  using BaseFightUI::BaseFightUI;
  void Start() override;

 private:
  void UpdateClock() override;
};

// Counts down: who lasts has won.
class SurviceStageFightUI : public BaseFightUI {
 public:
  using BaseFightUI::BaseFightUI;
  void Start() override;

 private:
  void UpdateClock() override;
  virtual void EndTime();
};

// Counts down as well: a table that isn't done by then has lost.
class TeamStageFightUI : public SurviceStageFightUI {
 public:
  using SurviceStageFightUI::SurviceStageFightUI;

 private:
  void EndTime() override;
};
