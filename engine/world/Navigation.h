// The ground of the open stage that fighters can walk on. Without one nothing is found, and nobody moves.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/core/Maths.h"

class dtNavMesh;

namespace engine::Navigation {

// Takes the place of the last ground. Three indices make a triangle; it counts as a floor where its normal,
// cross(b - a, c - a), points up. Walkers keep their radius away from its edges. False when nothing can be walked on.
bool Build(std::span<const Vec3> points, std::span<const int> triangles);
void Clear();

// Areas are numbered, and a mask has a bit for each of them: -1 means all.
int AreaIndex(std::string_view name);  // "Walkable"; -1 for an unknown one

// The nearest point of the ground that is no farther away than this.
std::optional<Vec3> Nearest(const Vec3& point, float radius, int areas = -1);

// Made once and used again and again.
struct Path {
  enum class Status { None, Partial, Complete };  // Partial leads as near as one can get
  Status status = Status::None;
  std::vector<Vec3> corners;  // the first is the start
};
// Whether there is any, complete or not.
bool FindPath(const Vec3& from, const Vec3& to, Path& path, int areas = -1);

// Where a straight walk ends at an edge before it gets there.
std::optional<Vec3> CastRay(const Vec3& from, const Vec3& to, int areas = -1);

const dtNavMesh* Mesh();  // for measures

}  // namespace engine::Navigation
