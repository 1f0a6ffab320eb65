// Sits on a bullet and turns what it touches into hits.
#pragma once

#include "game/battle/SpellBase.h"
#include "game/battle/SpellParametersObj.h"

class ColliderHitUnit;

class HitCalculator : public SpellBase {
  COMPONENT(HitCalculator, SpellBase)
  bool m_trigger = true;  // hits come from triggers, else from collisions

  void IntialHitData(const Ref<SceneObject>& caster, const Ref<SceneObject>& particle,
                     const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target);
  // The particle's own colliders report here, too.
  void CollectSubColliders();
  virtual void OnHitEvent(const Ref<Collider>&) {}

  // Where a hit shows on a fighter.
  static Vec3 GetTargetHitPos(const Ref<SceneObject>& fighter);

 protected:
  // True when the hit is meant for this fighter. It is done then.
  bool OnTargetHit(const Ref<SceneObject>& fighter);
  void SendBulletExplosion();
  void OnDestroy() override;

  Ref<SceneObject> m_caster;
  Ref<SceneObject> m_ParticleBullet;
  Row<SpellAttackHitParameterObj> m_hitEffectParamObj;
  Ref<SceneObject> m_AssignedAttackTarget;

 private:
  std::vector<Ref<ColliderHitUnit>> m_sub_collider_hit_units;
};
