/*
 * Moves a fighter's body by physics while he flies, and holds it still otherwise. SetFlying starts
 * a flight, LateUpdate follows it through UpdateFlying, and EndFlying hands him back to the
 * navigation mesh and reports it. A collision only raises a flag, so a flight that ends by itself
 * does so in LateUpdate; death and StopCharacter break it off directly. Beside this runs a short
 * red flash after a hit, with its own timer. Once he is dead no new flight begins.
 */
#include "game/battle/PhysicalAttack_Back.h"

#include "engine/world/Collider.h"
#include "engine/world/RigidBody.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharRenderer.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/FightComponentParameters.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnitManager.h"

REGISTER(PhysicalAttack_Back)

namespace {
constexpr float kLongestFall = 1.33f;
constexpr float kSurelyOffGround = 0.11f;  // before that a flight neither slows nor ends by itself
}  // namespace

void PhysicalAttack_Back::Awake() {
  m_rigidBody = object().GetComponent<RigidBody>();
  m_fcom = FightComponentCenter::GetComponent(&object());
  // He starts on the ground; gravity is switched on only for a flight.
  SetGravity(&object(), false);
  if (const auto bus = object().GetComponent<CharGameEventMgr>()) {
    bus->RegisterFunction("A_DeadEnd", {this, &PhysicalAttack_Back::A_DeadEnd});
  }
}

void PhysicalAttack_Back::Start() {
  m_crcom = object().GetComponentInChildren<CharRenderer>();
  if (const auto own = object().GetComponent<FightComponentParameters>()) m_hit_particle_id = own->m_hit_particle;
  CheckGroundHeight();
}

void PhysicalAttack_Back::LateUpdate() {
  // At a time scale of 0 the flash stands still, except in a game pause: there this must run once
  // more to take the red away.
  if (Time::scale > 0 || GameGlobalVariables::m_bGamePause) UpdateHitEffect();
  if (m_flying_flag) {
    UpdateFlying();
  } else {
    // Repeated each frame, so that bumps from others don't add up and push a standing fighter
    // away.
    PhysicalClearForce();
  }
}

// ---- Flights

void PhysicalAttack_Back::SetFlying(const Vec3& vecDir, float fForce) {
  if (m_dead || m_flying_flag || !m_rigidBody || m_rigidBody->kinematic) return;
  // Set before the force is added: otherwise LateUpdate would take him for standing and wipe the
  // speed out.
  m_flying_flag = true;
  m_flying_start_time = 0;
  m_flying_attenuation_flag = false;
  m_rigidBody->gravity = true;
  if (m_fcom) m_fcom->SetFlyingFlag();
  const Vec3 force = vecDir * fForce;
  // The downward part is cut off, so nobody is pressed into the ground. Direction (1, -0.5, 0)
  // with force 10 gives (10, 0, 0).
  m_rigidBody->AddForce({force.x, std::max(force.y, 0.0f), force.z});
}

void PhysicalAttack_Back::UpdateFlying() {
  m_flying_start_time += Time::delta;
  // The ground may lie lower here than where he took off, so it's measured again before it is
  // compared.
  if (object().position().y < m_flying_ground) CheckGroundHeight();
  // On the way up he is near the ground too, so he must also be falling. Once set, this stays for
  // the rest of the flight.
  if (m_rigidBody->velocity.y < 0 && object().position().y <= m_flying_ground) m_flying_attenuation_flag = true;
  if (m_flying_start_time >= kSurelyOffGround) {
    if (m_flying_attenuation_flag) Brake();
    // Right after the throw the speed may still be near 0, which would look like standing; the
    // wait above prevents that.
    const bool stands = glm::length(m_rigidBody->velocity) < 0.01f;
    if (stands || m_flying_start_time >= kLongestFall) m_flying_end_flag = true;
  }
  // Outside the wait, so a collision ends even a flight that has just begun.
  if (m_flying_end_flag) EndFlying();
}

void PhysicalAttack_Back::Brake() {
  Vec3& velocity = m_rigidBody->velocity;
  // The share of speed that is kept shrinks with the time since the throw. At 0.665 s it is 0.5,
  // so 4 becomes 2, and the next frame cuts what is left again. At 1.33 s nothing remains.
  const float rest = 1 - std::min(m_flying_start_time / kLongestFall, 1.0f);
  velocity = {velocity.x * rest, std::max(velocity.y, 0.0f), velocity.z * rest};
}

// A touch while he stands must leave no flag behind, or it would cut short his next flight.
void PhysicalAttack_Back::OnCollisionEnter(Ref<Collider>) { m_flying_end_flag |= m_flying_flag; }

void PhysicalAttack_Back::EndFlying() {
  // First the reset, so that whoever hears the message finds him no longer flying and may throw
  // him again.
  ResetFlying();
  CheckDeadProcess();
  object().Send("OnCharFlyingDone");
}

// Ends a flight without sending OnCharFlyingDone. The speed is cleared and the height fixed before
// the navigation agent takes over again.
void PhysicalAttack_Back::ResetFlying() {
  ClearFlyingFlag();
  CheckGroundHeight();
  NavMeshAgentTool::EnableNavMeshAgent(&object(), true);
}

void PhysicalAttack_Back::ClearFlyingFlag() {
  m_flying_flag = m_flying_end_flag = false;
  SetGravity(&object(), false);
  if (m_fcom) m_fcom->ClearFlyingFlag();
  PhysicalClearForce();
}

void PhysicalAttack_Back::PhysicalClearForce() {
  if (m_rigidBody) m_rigidBody->velocity = m_rigidBody->angularVelocity = Vec3(0);
}

void PhysicalAttack_Back::CheckGroundHeight() {
  // Without a FightComponent the last known height stays, which is 0 at first.
  if (m_fcom) m_flying_ground = m_fcom->FixCharPositionByNavMesh(false, true).y;
}

void PhysicalAttack_Back::A_DeadEnd(const Argument&) {
  // From here on SetFlying refuses. A flight under way is broken off, and no message tells of it.
  m_dead = true;
  ResetFlying();
  CheckDeadProcess();
}

// The living walk over who lies there.
void PhysicalAttack_Back::CheckDeadProcess() {
  // EndFlying comes here for the living as well.
  if (!m_dead) return;
  PhysicalClearForce();
  if (const auto collider = object().GetComponent<Collider>()) collider->trigger = true;
}

void PhysicalAttack_Back::StartPause() {
  // A kinematic body also makes SetFlying refuse. Flags and time of a flight are left as they are,
  // so StopPause finds it where it was.
  SetKinematic(&object(), true);
  SetEnabled(false);
}

void PhysicalAttack_Back::StopPause() {
  SetKinematic(&object(), false);
  SetEnabled(true);
}

void PhysicalAttack_Back::SetGravity(const Ref<SceneObject>& object, bool gravity) {
  if (const auto body = object->GetComponent<RigidBody>()) body->gravity = gravity;
}
void PhysicalAttack_Back::SetKinematic(const Ref<SceneObject>& object, bool kinematic) {
  if (const auto body = object->GetComponent<RigidBody>()) body->kinematic = kinematic;
}
void PhysicalAttack_Back::SetCollider(const Ref<SceneObject>& object, bool enabled) {
  if (const auto collider = object->GetComponent<Collider>()) collider->SetEnabled(enabled);
}

// ---- Looks

void PhysicalAttack_Back::StartHitEffect() { m_hit_effect_timer = 0.12f; }

void PhysicalAttack_Back::UpdateHitEffect() {
  // A new hit sets the timer back to 0.12 and adds nothing. With frames of 0.05 s it goes 0.07,
  // 0.02, 0, and the third frame ends the flash.
  m_hit_effect_timer = std::max(m_hit_effect_timer - Time::delta, 0.0f);
  const bool flashes = m_hit_effect_timer > 0 && !GameGlobalVariables::m_bGamePause;  // a pause may be long
  // The colour is written only when the flash begins or ends.
  if (std::exchange(m_flashing, flashes) == flashes || !m_crcom) return;
  const float other = flashes ? 0.3f : 1;  // red, and still to be recognised
  m_crcom->SetupMaterialColor(1, other, other);
}

void PhysicalAttack_Back::ShowHitEffect() {
  StartHitEffect();
  GenerateParticle(m_hit_particle_id);
}

void PhysicalAttack_Back::PlayHitAnimation(const Ref<SceneObject>& caster, bool b_ByNormalSkill, bool b_Damage,
                                           bool b_Critical, bool b_Flying) {
  if (!m_fcom) return;
  if (b_Critical && ParticleEffectSystem::instance) {
    GenerateParticle(ParticleEffectSystem::instance->m_critical_particle);
  }
  m_fcom->Set_A_to_BeHit(caster, b_ByNormalSkill, b_Damage, b_Critical, b_Flying);
}

// At his heart, turned as it comes.
void PhysicalAttack_Back::GenerateParticle(const std::string& id) const {
  if (id.empty()) return;
  // The place is found now and copied into the callback, which needs neither this component nor
  // the fighter when it runs later.
  const Vec3 place = m_fcom ? m_fcom->m_looks.GetEffectPoint(EmitFromType::Heart) : object().position();
  ParticleUnitManager::InstantiateParticle(id, [place](const Ref<ParticleUnitHandler>& unit) {
    if (!unit) return;
    unit->PU_Initial(place);
    unit->Setup_StartRotationY();
  });
}
