// Where fighters can stand, and how they get there.
#pragma once

#include "engine/world/Navigation.h"
#include "game/game.h"

namespace NavMeshAgentTool {

inline int m_WalkableMeshMask = -1;  // the areas that fighters may use: all

// The nearest place on the ground, up to 100 metres away; else the point itself.
Vec3 FindSafeNavMeshPoint(const Vec3& point);
Vec3 NavMeshSamplePosition(const Vec3& point);
bool CalculatePath(const Vec3& from, const Vec3& to, Navigation::Path& path);

// Fighters need no agent: who gets his back is put on the ground.
bool EnableNavMeshAgent(const Ref<SceneObject>& object, bool enable);

}  // namespace NavMeshAgentTool
