/*
 * Reuses the push of HitToBack_Effect and changes only its direction, so that the hit angle sets
 * how steeply he rises.
 */
#include "game/battle/HitToBack_Effect.h"

// He is thrown into the air.
class HitToFly_Effect : public HitToBack_Effect {
  COMPONENT(HitToFly_Effect, HitToBack_Effect)

 protected:
  Vec3 Direction(const Vec3& away, float angle) const override;
};

REGISTER(HitToFly_Effect)

Vec3 HitToFly_Effect::Direction(const Vec3& away, float angle) const {
  const float up = glm::radians(angle);
  // At 30 degrees the ground part is 0.87 and the rise 0.5, which keeps the length at 1.
  return glm::normalize(away) * std::cos(up) + Vec3(0, std::sin(up), 0);
}
