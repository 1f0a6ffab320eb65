// Finds the fighters of one side within an area.
#pragma once

#include "game/game.h"

namespace AttackRangeCalculator {

// At most so many, and 10 when the count is 0 or larger than that. None for a radius of 0.
std::vector<Ref<SceneObject>> AttackCircle(int target_type, const Vec3& center, float radius, int count);
// Within half the angle (in degrees) on each side of where it looks.
std::vector<Ref<SceneObject>> AttackFan(int target_type, const Vec3& center, const Vec3& forward, float radius,
                                        float angle, int count);

}  // namespace AttackRangeCalculator
