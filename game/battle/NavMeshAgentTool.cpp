/*
 * Answers where a fighter can stand and walk by asking Navigation, limited to the areas in
 * m_WalkableMeshMask.
 */
#include "game/battle/NavMeshAgentTool.h"

namespace NavMeshAgentTool {

Vec3 FindSafeNavMeshPoint(const Vec3& point) { return NavMeshSamplePosition(point); }

Vec3 NavMeshSamplePosition(const Vec3& point) {
  // A wider search runs only if the narrower one found nothing.
  for (const float radius : {1.0f, 10.0f, 100.0f}) {
    if (const auto found = Navigation::Nearest(point, radius, m_WalkableMeshMask)) return *found;
  }
  return point;
}

bool CalculatePath(const Vec3& from, const Vec3& to, Navigation::Path& path) {
  return Navigation::FindPath(from, to, path, m_WalkableMeshMask);
}

bool EnableNavMeshAgent(const Ref<SceneObject>& object, bool enable) {
  // Switching off moves nothing; the result only tells whether there was an object.
  if (object && enable) object->SetPosition(FindSafeNavMeshPoint(object->position()));
  return object != nullptr;
}

}  // namespace NavMeshAgentTool
