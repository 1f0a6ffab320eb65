// What touches what in the open scenes, what a ray hits, and which layers leave each other alone.
#pragma once

#include <limits>
#include <optional>

#include "engine/core/SceneObject.h"

namespace engine {

class Collider;
class RigidBody;

struct Ray {
  Vec3 origin{0};
  Vec3 direction{0, 0, 1};  // of length 1
};

struct RayHit {
  Ref<Collider> collider;
  Ref<SceneObject> object;  // the one that carries the collider
  Vec3 point{0};
  float distance = 0;
};

namespace Physics {

inline constexpr Vec3 kGravity{0, -9.81f, 0};

// The nearest collider on one of the layers, triggers included, as everything stands at this moment. A ray that begins
// inside a collider does not hit it.
std::optional<RayHit> CastRay(const Ray& ray, float length = std::numeric_limits<float>::max(), unsigned layers = ~0u);

// Whether colliders of two layers can touch. All do until they are told not to.
bool LayersTouch(int a, int b);
void SetLayersTouch(int a, int b, bool touch);

// One step of Time::kPhysicsStep: bodies fly and keep apart, then contacts are told. Called by the frame.
void Step();

// Colliders and bodies come and go with their own switches.
void Add(Collider& collider);
void Remove(Collider& collider);
void Add(RigidBody& body);
void Remove(RigidBody& body);

}  // namespace Physics
}  // namespace engine
