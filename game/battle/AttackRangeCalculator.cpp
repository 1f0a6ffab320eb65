/*
 * Walks the roster's targets of one type and keeps those that lie within the radius and pass a
 * shape test. Find does the walk for both shapes: the circle accepts everyone, the fan compares
 * angles. The result holds the first ones in roster order, not the nearest.
 */
#include "game/battle/AttackRangeCalculator.h"

#include "game/battle/StageCharSystem.h"

namespace AttackRangeCalculator {

namespace {

// In degrees, however they lie. Somebody right at the center is in every direction.
float Angle(const Vec3& a, const Vec3& b) {
  const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
  // Rounding can push the cosine just past 1, where acos gives NaN, hence the clamp.
  return lengths > 0 ? glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f))) : 0;
}

template <class Reaches>
std::vector<Ref<SceneObject>> Find(int target_type, const Vec3& center, float radius, int count, Reaches reaches) {
  std::vector<Ref<SceneObject>> found;
  if (radius <= 0) return found;
  const int most = count != 0 && count <= 10 ? count : 10;
  for (const auto& fighter : StageCharSystem::instance->m_roster.GetAllTargets(target_type)) {
    if (!fighter) continue;
    const Vec3 way = fighter->position() - center;
    // Squared lengths spare a root. The edge is inside: at radius 5, a distance of 5 passes.
    if (glm::dot(way, way) > radius * radius || !reaches(way)) continue;
    found.push_back(fighter);
    if (static_cast<int>(found.size()) >= most) break;
  }
  return found;
}

}  // namespace

std::vector<Ref<SceneObject>> AttackCircle(int target_type, const Vec3& center, float radius, int count) {
  return Find(target_type, center, radius, count, [](const Vec3&) { return true; });
}

std::vector<Ref<SceneObject>> AttackFan(int target_type, const Vec3& center, const Vec3& forward, float radius,
                                        float angle, int count) {
  return Find(target_type, center, radius, count, [&](const Vec3& way) { return Angle(forward, way) <= angle / 2; });
}

}  // namespace AttackRangeCalculator
