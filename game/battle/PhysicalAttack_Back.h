// What a hit does to a fighter's body: he flashes, reels, and flies if it throws him.
#pragma once

#include "game/game.h"

namespace engine {
class RigidBody;
}
class CharRenderer;
class FightComponent;

// A flight belongs to the physics, with gravity; it ends where he stops, touches somebody, or after a second and a
// third. Else he stands on the ground and his clips carry him.
class PhysicalAttack_Back : public Component {
  COMPONENT(PhysicalAttack_Back, Component)

  // Nothing happens to the dead, the paused, and who flies already.
  void SetFlying(const Vec3& vecDir, float fForce);
  bool IsFlying() const { return m_flying_flag; }
  void ResetFlying();

  void ShowHitEffect();   // a flash and his own particle
  void StartHitEffect();  // the flash alone
  void PlayHitAnimation(const Ref<SceneObject>& caster, bool b_ByNormalSkill, bool b_Damage, bool b_Critical,
                        bool b_Flying);

  OPERATION(StopCharacter) { ClearFlyingFlag(); }
  OPERATION(StartPause);
  OPERATION(StopPause);

  // Of any object that has a body or a collider.
  static void SetGravity(const Ref<SceneObject>& object, bool gravity);
  static void SetKinematic(const Ref<SceneObject>& object, bool kinematic);
  static void SetCollider(const Ref<SceneObject>& object, bool enabled);

 private:
  void Awake() override;
  void Start() override;
  void LateUpdate() override;
  void OnCollisionEnter(Ref<Collider> other) override;
  void A_DeadEnd(const Argument&);

  void UpdateHitEffect();
  void UpdateFlying();
  void Brake();
  void EndFlying();
  void ClearFlyingFlag();
  void PhysicalClearForce();
  void CheckGroundHeight();
  void CheckDeadProcess();
  void GenerateParticle(const std::string& id) const;

  Ref<CharRenderer> m_crcom;
  Ref<FightComponent> m_fcom;
  Ref<RigidBody> m_rigidBody;
  std::string m_hit_particle_id;

  bool m_dead = false;  // his last clip has ended
  bool m_flying_flag = false;
  bool m_flying_end_flag = false;
  bool m_flying_attenuation_flag = false;  // he has come down, and slows
  float m_flying_start_time = 0;           // since he was thrown
  float m_flying_ground = 0;

  float m_hit_effect_timer = 0;
  bool m_flashing = false;
};
