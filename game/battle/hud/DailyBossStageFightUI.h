// The clock of fights in which the boss's wounds are paid: all of them, until the time is up.
#pragma once

#include "game/battle/hud/BaseFightUI.h"

class DailyBossStageFightUI : public BaseFightUI {
 public:
  using BaseFightUI::BaseFightUI;
  void Start() override;
  void Update() override;

 private:
  void UpdateClock() override;
  void ShowTotal(int damage);
  void PlayDamageAnimation(int damage);
  void SetDailyBossTimeLimitLabel(int seconds);

  std::vector<int> m_grades;     // from which damage on each next prize is paid
  std::size_t m_next_grade = 0;  // the one to be reached
  int m_curr_total_damage = 0;   // as shown: it runs after the real one
  int m_next_total_damage = 0;
  float m_lerp_time = 0;
  bool m_hurries = false;     // in the last seconds
  std::string m_damage_logs;  // second by second, for the server
};
