// Tells the hit calculator of a bullet what one of its colliders touches.
#pragma once

#include "game/battle/HitCalculator.h"

class ColliderHitUnit : public SpellBase {
  COMPONENT(ColliderHitUnit, SpellBase)
  Ref<HitCalculator> m_main;

 private:
  void OnTriggerEnter(Ref<Collider> other) override;
  void OnCollisionEnter(Ref<Collider> other) override;
};
