// Sits on a bullet and turns what it touches into hits.
#pragma once

#include "game/battle/SpellBase.h"
#include "game/battle/SpellParametersObj.h"

class ColliderHitUnit;
struct CharData;

class HitCalculator : public SpellBase {
  COMPONENT(HitCalculator, SpellBase)
  bool m_trigger = true;  // hits come from triggers, else from collisions

  void IntialHitData(const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target);
  // All colliders of the particle report here.
  void CollectSubColliders();
  virtual void OnHitEvent(const Ref<Collider>&) {}

  // Where a hit shows on a fighter.
  static Vec3 GetTargetHitPos(const Ref<SceneObject>& fighter);

 protected:
  // Hits a fighter if the spell is meant for his side.
  bool OnTargetHit(const Ref<SceneObject>& fighter, const CharData& record);
  void SendBulletExplosion() { object().Send("ForceExplosion"); }
  void OnTriggerEnter(Ref<Collider> other) override;
  void OnCollisionEnter(Ref<Collider> other) override;
  void OnDestroy() override;

  Row<SpellAttackHitParameterObj> m_hitEffectParamObj;
  Ref<SceneObject> m_AssignedAttackTarget;

 private:
  std::vector<Ref<ColliderHitUnit>> m_sub_collider_hit_units;
};
