// The bullet hits everybody on its way, each once.
#pragma once

#include "game/battle/HitCalculator.h"

class NumerousTargetHitCalculator : public HitCalculator {
  COMPONENT(NumerousTargetHitCalculator, HitCalculator)
  void OnHitEvent(const Ref<Collider>& other) override;

 private:
  std::set<const SceneObject*> m_set_hited;
};
