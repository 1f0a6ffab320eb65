// The space that objects take up: others touch it, and rays hit it.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

// Follows its object's place, turn and scale by itself. Contacts come to the components of its object, and of the
// nearest object above that has a body.
class Collider : public Component {
  COMPONENT(Collider, Component)
  FIELD(Vec3, centre) = {0, 0, 0};
  FIELD(bool, trigger) = false;  // tells who comes and goes, and stands in nobody's way

  struct Bounds {
    Vec3 centre, size;
  };
  Bounds bounds() const;  // in the world, along its axes

  // In units of the world: a box whose edges and corners are rounded off. A ball is nothing but roundness.
  struct Shape {
    Vec3 half{0};
    float radius = 0;
    bool operator==(const Shape&) const = default;
  };
  virtual Shape shape() const = 0;

 private:
  void OnEnable() override;
  void OnDisable() override;
};

class BoxCollider : public Collider {
  COMPONENT(BoxCollider, Collider)
  FIELD(Vec3, size) = {1, 1, 1};
  Shape shape() const override;
};

class SphereCollider : public Collider {
  COMPONENT(SphereCollider, Collider)
  FIELD(float, radius) = 0.5f;
  Shape shape() const override;
};

// Stands upright in its object.
class CapsuleCollider : public Collider {
  COMPONENT(CapsuleCollider, Collider)
  FIELD(float, radius) = 0.5f;
  FIELD(float, height) = 2;  // with both ends; a ball when it is less than these
  Shape shape() const override;
};

}  // namespace engine
