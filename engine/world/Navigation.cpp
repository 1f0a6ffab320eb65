/*
 * Turns triangles into a walkable ground with Recast and answers questions about it with Detour.
 * Build has MakePolygons do the Recast part, packs the result into a single Detour tile, and sets
 * up mesh and query, which the whole namespace shares. Nearest, FindPath and CastRay begin with
 * Find, which gives polygon 0 while there is no query, so they need no other check for a missing
 * ground.
 */
#include "engine/world/Navigation.h"

#include <DetourNavMesh.h>
#include <DetourNavMeshBuilder.h>
#include <DetourNavMeshQuery.h>
#include <Recast.h>

#include <cmath>
#include <limits>
#include <memory>

namespace engine::Navigation {

namespace {

constexpr float kHeight = 1, kRadius = 0.3f, kClimb = 0.4f;  // of who walks
constexpr float kSlope = 50;                                 // the steepest floor in degrees
constexpr int kSides = 6;                                    // of a polygon at most
// Bounds both the polygons of a way and the corners of a path.
constexpr int kMostCorners = 256;
// How far from the ground a path may begin and end: next to a wall, or with feet in the grass.
constexpr float kReach[] = {0.5f, 1, 0.5f};

// Each type of the two libraries has to go back through its own function; the overloads let one
// deleter serve them all.
struct Free {
  void operator()(rcHeightfield* p) const { rcFreeHeightField(p); }
  void operator()(rcCompactHeightfield* p) const { rcFreeCompactHeightfield(p); }
  void operator()(rcContourSet* p) const { rcFreeContourSet(p); }
  void operator()(rcPolyMesh* p) const { rcFreePolyMesh(p); }
  void operator()(rcPolyMeshDetail* p) const { rcFreePolyMeshDetail(p); }
  void operator()(dtNavMesh* p) const { dtFreeNavMesh(p); }
  void operator()(dtNavMeshQuery* p) const { dtFreeNavMeshQuery(p); }
};
template <class T> using Owned = std::unique_ptr<T, Free>;

// The query points into the mesh. Declared in this order, it is destroyed first at the end of the
// program, as in Clear.
Owned<dtNavMesh> mesh;
Owned<dtNavMeshQuery> query;  // none without a ground

struct Place {
  dtPolyRef polygon = 0;
  Vec3 point{0};
};

dtQueryFilter Filter(int areas) {
  dtQueryFilter filter;
  // A mask of -1 becomes sixteen set bits. A polygon passes if its flags share a bit with them.
  filter.setIncludeFlags(static_cast<unsigned short>(areas));
  return filter;
}

Place Find(const Vec3& point, const float* reach, const dtQueryFilter& filter) {
  Place place;
  // The library takes reach as half the size of a box around the point. With no polygon in it,
  // place keeps polygon 0, which is what callers test.
  if (query) query->findNearestPoly(&point.x, reach, &filter, &place.polygon, &place.point.x);
  return place;
}

// The ground as polygons with their heights; nothing where no floor is left.
bool MakePolygons(std::span<const Vec3> points, std::span<const int> triangles, rcPolyMesh& polygons,
                  rcPolyMeshDetail& heights) {
  rcContext context(false);
  const float* vertices = &points[0].x;
  const int vertex_count = static_cast<int>(points.size()), triangle_count = static_cast<int>(triangles.size() / 3);
  Vec3 low, high;
  rcCalcBounds(vertices, vertex_count, &low.x, &high.x);
  // The library takes neither a line nor a ground without an end.
  const Vec3 size = high - low;
  // Written as a negation so that sizes that are not numbers are turned away, too.
  if (!(std::min(size.x, size.z) > 0.1f && glm::length(size) < 10000)) return false;
  // Fine enough for a path between two tables, and coarse enough for a large stage to load at once.
  const float cell = std::max(0.1f, std::sqrt(size.x * size.z / 150000));
  // Recast keeps the heights of spans in 13 bits, so the whole height must not take more than 8191
  // steps.
  const float step = std::max(0.02f, size.y / 8000);
  // The climb is rounded down and the headroom up, so whole steps never allow more than the
  // constants do.
  const int climb = static_cast<int>(kClimb / step), height = static_cast<int>(std::ceil(kHeight / step));
  low.y -= step / 2;  // heights are rounded up to whole steps: see below

  // Only triangles that are flat enough get another area. Steep ones stay null but still go into
  // the field, where they stand as obstacles.
  std::vector<unsigned char> areas(triangle_count, RC_NULL_AREA);
  rcMarkWalkableTriangles(&context, kSlope, vertices, vertex_count, triangles.data(), triangle_count, areas.data());

  const Owned<rcHeightfield> field(rcAllocHeightfield());
  int width = 0, depth = 0;
  rcCalcGridSize(&low.x, &high.x, cell, &width, &depth);
  if (!rcCreateHeightfield(&context, *field, width, depth, &low.x, &high.x, cell, step)) return false;
  if (!rcRasterizeTriangles(&context, vertices, vertex_count, triangles.data(), areas.data(), triangle_count, *field,
                            climb)) {
    return false;
  }
  // Takes away floors with less than `height` steps of free space above them.
  rcFilterWalkableLowHeightSpans(&context, height, *field);

  const Owned<rcCompactHeightfield> open(rcAllocCompactHeightfield());
  const Owned<rcContourSet> outlines(rcAllocContourSet());
  // Each stage reads what the one before has made, and the first failure ends the chain. Eroding
  // by the radius, 3 cells of 0.1, must come before the regions: from then on a walker can be
  // treated as a point. A ground with nothing left may pass all stages, hence the count of
  // polygons at the end.
  return rcBuildCompactHeightfield(&context, height, climb, *field, *open) &&
         rcErodeWalkableArea(&context, static_cast<int>(std::round(kRadius / cell)), *open) &&
         rcBuildDistanceField(&context, *open) && rcBuildRegions(&context, *open, 0, 8, 20) &&
         rcBuildContours(&context, *open, 1.3f, 0, *outlines) &&
         rcBuildPolyMesh(&context, *outlines, kSides, polygons) &&
         rcBuildPolyMeshDetail(&context, polygons, *open, 10 * cell, 0.05f, heights) && polygons.npolys > 0;
}

}  // namespace

bool Build(std::span<const Vec3> points, std::span<const int> triangles) {
  // Comes first, so that a failed build leaves no query on the old ground.
  Clear();
  if (points.empty() || triangles.size() < 3) return false;
  const Owned<rcPolyMesh> polygons(rcAllocPolyMesh());
  const Owned<rcPolyMeshDetail> heights(rcAllocPolyMeshDetail());
  if (!MakePolygons(points, triangles, *polygons, *heights)) return false;
  // Recast leaves the flags at zero, and a polygon without flags would pass no filter.
  std::fill_n(polygons->flags, polygons->npolys, 1 << AreaIndex("Walkable"));
  // Half a step down again, so that a flat floor is exactly where it was.
  polygons->bmin[1] -= polygons->ch / 2;
  // These vertices are in world units already, so they need a shift of their own; the polygons'
  // corners are counted from bmin and move with it.
  for (int i = 0; i < heights->nverts; ++i) heights->verts[3 * i + 1] -= polygons->ch / 2;

  dtNavMeshCreateParams params{};
  params.verts = polygons->verts;
  params.vertCount = polygons->nverts;
  params.polys = polygons->polys;
  params.polyAreas = polygons->areas;
  params.polyFlags = polygons->flags;
  params.polyCount = polygons->npolys;
  params.nvp = polygons->nvp;
  params.detailMeshes = heights->meshes;
  params.detailVerts = heights->verts;
  params.detailVertsCount = heights->nverts;
  params.detailTris = heights->tris;
  params.detailTriCount = heights->ntris;
  params.walkableHeight = kHeight;
  params.walkableRadius = kRadius;
  params.walkableClimb = kClimb;
  params.cs = polygons->cs;
  params.ch = polygons->ch;
  params.buildBvTree = true;
  std::copy_n(polygons->bmin, 3, params.bmin);
  std::copy_n(polygons->bmax, 3, params.bmax);
  unsigned char* data = nullptr;
  int size = 0;
  if (!dtCreateNavMeshData(&params, &data, &size)) return false;
  mesh.reset(dtAllocNavMesh());
  // The flag hands data over to the mesh, which frees it later. After a failure it still belongs
  // to this function.
  if (dtStatusFailed(mesh->init(data, size, DT_TILE_FREE_DATA))) {
    dtFree(data);
    return false;
  }
  query.reset(dtAllocNavMeshQuery());
  // 4096 is the most nodes a search may use. Without a working query the ground counts as missing.
  if (dtStatusFailed(query->init(mesh.get(), 4096))) query.reset();
  return query != nullptr;
}

void Clear() {
  query.reset();
  mesh.reset();
}

const dtNavMesh* Mesh() { return mesh.get(); }

int AreaIndex(std::string_view name) { return name == "Walkable" ? 0 : -1; }

std::optional<Vec3> Nearest(const Vec3& point, float radius, int areas) {
  const float reach[] = {radius, radius, radius};
  const Place place = Find(point, reach, Filter(areas));
  // The box reaches farther at its corners than the radius: with radius 1, a point 0.9 off in both
  // x and z is found but lies 1.27 away.
  if (!place.polygon || glm::distance(place.point, point) > radius) return std::nullopt;
  return place.point;
}

bool FindPath(const Vec3& from, const Vec3& to, Path& path, int areas) {
  // The path may be used again, so the old result has to go before any early return.
  path.status = Path::Status::None;
  path.corners.clear();
  const dtQueryFilter filter = Filter(areas);
  const Place start = Find(from, kReach, filter), end = Find(to, kReach, filter);
  if (!start.polygon || !end.polygon) return false;

  // Shared by all calls, so two must not run at the same time. The corners are copied out before
  // the return.
  static dtPolyRef way[kMostCorners];
  static Vec3 corners[kMostCorners];
  int length = 0, count = 0;
  query->findPath(start.polygon, end.polygon, &start.point.x, &end.point.x, &filter, way, &length, kMostCorners);
  if (length == 0) return false;
  // When the goal is out of reach, Detour gives the way to the polygon nearest to it, so the last
  // polygon tells the two cases apart. A way cut off at kMostCorners counts as incomplete for the
  // same reason.
  const bool complete = way[length - 1] == end.polygon;
  Vec3 goal = end.point;
  // The corners must end on the last polygon reached, so the goal is moved to the point there that
  // is closest to it.
  if (!complete) query->closestPointOnPoly(way[length - 1], &end.point.x, &goal.x, nullptr);
  const dtStatus status = query->findStraightPath(&start.point.x, &goal.x, way, length, &corners[0].x, nullptr, nullptr,
                                                  &count, kMostCorners);
  if (count == 0) return false;
  path.corners.assign(corners, corners + count);
  path.status =
      complete && !dtStatusDetail(status, DT_BUFFER_TOO_SMALL) ? Path::Status::Complete : Path::Status::Partial;
  return true;
}

std::optional<Vec3> CastRay(const Vec3& from, const Vec3& to, int areas) {
  const dtQueryFilter filter = Filter(areas);
  const Place start = Find(from, kReach, filter);
  if (!start.polygon) return std::nullopt;
  dtRaycastHit hit{};
  // Detour sets t to the largest float when the walk meets no edge, and to a part from 0 to 1 when
  // it does.
  if (dtStatusFailed(query->raycast(start.polygon, &start.point.x, &to.x, &filter, 0, &hit)) || hit.t > 1) {
    return std::nullopt;
  }
  const Vec3 point = glm::mix(start.point, to, hit.t);
  // The ray goes by x and z alone, and the mixed point lies on the straight line, perhaps above or
  // below the floor. Nearest brings it onto the ground; if there is none within a metre, the point
  // stays as it is.
  return Nearest(point, kReach[1], areas).value_or(point);
}

}  // namespace engine::Navigation
