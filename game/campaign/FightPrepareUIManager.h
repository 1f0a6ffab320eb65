// What a fight may begin with besides: nothing switches any of it on yet.
#pragma once

#include "game/game.h"

// Holds five switches for a fight as static values, so they can be read without an object and are
// shared by the whole program. Start sets them all to false and then switches its own object off.
class FightPrepareUIManager : public Component {
  COMPONENT(FightPrepareUIManager, Component)
  static bool add_def() { return m_b_add_def; }
  static bool add_atk() { return m_b_add_atk; }
  static bool add_friend_time() { return m_b_add_friend_time; }
  static bool add_auto_skill() { return m_b_add_auto_skill; }
  static bool add_random() { return m_b_add_random; }
  static void SetDefaultEffect() {
    m_b_add_def = m_b_add_atk = m_b_add_friend_time = m_b_add_auto_skill = m_b_add_random = false;
  }

 private:
  void Start() override {
    SetDefaultEffect();
    object().SetActive(false);
  }
  static inline bool m_b_add_def, m_b_add_atk, m_b_add_friend_time, m_b_add_auto_skill, m_b_add_random;
};
