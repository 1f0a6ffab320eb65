/*
 * Turns pushes, gravity and speeds into a new place and rotation for its object, while it is
 * switched on.
 */
#include "engine/world/RigidBody.h"

#include "engine/world/Physics.h"

namespace engine {

REGISTER(RigidBody)

void RigidBody::OnEnable() { Physics::Add(*this); }
void RigidBody::OnDisable() { Physics::Remove(*this); }

void RigidBody::Move(float seconds) {
  // Taken before the kinematic check, so that pushes on a kinematic body are dropped and not saved
  // up.
  const Vec3 force = std::exchange(force_, Vec3(0));
  if (kinematic) return;
  velocity += force / mass * seconds;
  if (gravity) velocity += Physics::kGravity * seconds;
  if (velocity != Vec3(0)) object().SetPosition(object().position() + velocity * seconds);
  if (const float speed = glm::length(angularVelocity); speed > 0) {
    object().SetRotation(glm::angleAxis(speed * seconds, angularVelocity / speed) * object().rotation());
  }
}

}  // namespace engine
