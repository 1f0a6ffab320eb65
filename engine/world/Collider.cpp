/*
 * Signs colliders on with the physics while they are enabled, and works out their extent in world
 * units. bounds() rests on the shape() of the derived class, which has the object's scale in it
 * already.
 */
#include "engine/world/Collider.h"

#include "engine/world/Physics.h"

namespace engine {

REGISTER(Collider)
REGISTER(BoxCollider)
REGISTER(SphereCollider)
REGISTER(CapsuleCollider)

void Collider::OnEnable() { Physics::Add(*this); }
void Collider::OnDisable() { Physics::Remove(*this); }

Collider::Bounds Collider::bounds() const {
  const Shape space = shape();
  const glm::mat3 axes = glm::mat3_cast(object().rotation());
  Vec3 half(space.radius);
  // For each turned axis the absolute reach is added: a half of (1, 1, 1) turned 45 degrees about
  // y reaches 1.41 along x and z.
  for (int i = 0; i < 3; ++i) half += glm::abs(axes[i]) * space.half[i];
  return {object().ToWorld(centre), 2.0f * half};
}

Collider::Shape BoxCollider::shape() const { return {glm::abs(object().scale() * size) / 2.0f, 0}; }

Collider::Shape SphereCollider::shape() const {
  const Vec3 scale = glm::abs(object().scale());
  return {Vec3(0), radius * std::max({scale.x, scale.y, scale.z})};
}

Collider::Shape CapsuleCollider::shape() const {
  const Vec3 scale = glm::abs(object().scale());
  const float round = radius * std::max(scale.x, scale.z);
  // Height 2 and radius 0.5 at scale 1 leave a half of 0.5 between the round ends.
  return {{0, std::max(height * scale.y / 2 - round, 0.0f), 0}, round};
}

}  // namespace engine
