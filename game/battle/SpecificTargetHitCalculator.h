// The bullet is meant for one fighter: it flies through all others, and ends where it hits him.
#pragma once

#include "game/battle/HitCalculator.h"

class SpecificTargetHitCalculator : public HitCalculator {
  COMPONENT(SpecificTargetHitCalculator, HitCalculator)
  void OnHitEvent(const Ref<Collider>& other) override;

 private:
  void OnCollisionEnter(Ref<Collider>) override {}

  bool m_hited = false;
};
