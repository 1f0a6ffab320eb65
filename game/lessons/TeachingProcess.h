// Does what the click of a step means, one after the other: its action, the wait for a screen, and the next step.
#pragma once

#include "game/data/records/TeachingUnit.h"

class TeachingProcess : public Component {
  COMPONENT(TeachingProcess, Component)
  static void SetupNextStep(const Row<TeachingUnit>& step);  // in place of one that nobody has taken yet
  // What a step waited for has happened. This goes on even when the enemy that it happened to is gone.
  static void EndWait(Component& trigger);

 private:
  void Awake() override { instance = this; }
  void Update() override;
  Routine Process(Row<TeachingUnit> step);
  Routine RunAfterWait(int sub_id, float delay);
  static int ChooseNext(const TeachingUnit& step);

  static inline Ref<TeachingProcess> instance;
  Row<TeachingUnit> m_next_unit;
  Row<TeachingUnit> m_curr_unit;
};
