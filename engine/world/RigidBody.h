// Lets an object fall, fly and be blocked by others.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

// Whatever moves the object by its place goes on doing so; the body adds its own speed, and keeps solid colliders
// apart.
class RigidBody : public Component {
  COMPONENT(RigidBody, Component)
  FIELD(bool, gravity) = true;
  FIELD(bool, kinematic) = false;  // moved by its place alone: no speed, force or other body has a hold on it
  FIELD(float, mass) = 1;
  Vec3 velocity{0};
  Vec3 angularVelocity{0};  // an axis, as long as the turn about it in radians a second

  // Pushes during the next step, and only then.
  void AddForce(const Vec3& force) { force_ += force; }
  void Move(float seconds);  // called by the physics in each step

 private:
  void OnEnable() override;
  void OnDisable() override;
  Vec3 force_{0};
};

}  // namespace engine
