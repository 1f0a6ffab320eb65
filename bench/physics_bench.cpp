// Ten fighters run through a yard, jostle, and look for a new path in every step: the engine against the bare calls of
// the libraries below it.
#include <DetourNavMeshQuery.h>
#include <benchmark/benchmark.h>
#include <btBulletDynamicsCommon.h>

#include "engine/core/Time.h"
#include "engine/world/Collider.h"
#include "engine/world/Navigation.h"
#include "engine/world/Physics.h"
#include "engine/world/RigidBody.h"

using namespace engine;

namespace {

constexpr int kFighters = 10;
constexpr float kYard = 12;  // half its side

struct Ground {
  std::vector<Vec3> points;
  std::vector<int> triangles;
};

// Gentle hills with four ponds; `n` squares along each side.
Ground MakeGround(int n) {
  // Points go in row by row, n + 1 to a row, so the point at column x of row z has the index z *
  // (n + 1) + x. The second pair of loops counts on this order. With n = 40 a square is 0.6 wide,
  // and x from 0 to 40 runs from -12 to 12.
  Ground ground;
  for (int z = 0; z <= n; ++z) {
    for (int x = 0; x <= n; ++x) {
      const Vec2 place = Vec2(x, z) * (2 * kYard / n) - kYard;
      ground.points.push_back({place.x, 0.2f * std::sin(place.x), place.y});
    }
  }
  for (int z = 0; z < n; ++z) {
    for (int x = 0; x < n; ++x) {
      const Vec2 place = Vec2(x, z) * (2 * kYard / n) - kYard;
      // Taking absolute values folds the four quarters of the yard into one, so a single circle of
      // radius 2 around (6, 6) cuts four ponds. The points of a pond stay in the list; it just
      // gets no triangles.
      if (glm::distance(glm::abs(place), Vec2(6)) < 2) continue;
      // b lies one row after a. With n = 40 the first square has a = 0 and b = 41, which gives the
      // triangles 0, 41, 1 and 1, 41, 42.
      const int a = z * (n + 1) + x, b = a + n + 1;
      for (const int i : {a, b, a + 1, a + 1, b, b + 1}) ground.triangles.push_back(i);
    }
  }
  return ground;
}

// They run on circles that cross in the middle of the yard.
Vec3 PlaceOf(int fighter, int step) {
  // A full circle takes about 314 steps, as 0.02 * 314 is nearly two pi. The centres lie 1 from
  // the middle and the radius is 2, so nobody gets further out than 3, well clear of the ponds.
  const float angle = step * 0.02f + fighter * 0.7f;
  return {std::cos(fighter) + 2 * std::cos(angle), 0, std::sin(fighter) + 2 * std::sin(angle)};
}
// Seen from the middle, the pond around (6, 6) lies straight in the way, so a path has to bend
// around it.
const Vec3 kGoal(kYard - 1, 0, kYard - 1);

void OpenYard() {
  const Ground ground = MakeGround(40);
  if (!Navigation::Build(ground.points, ground.triangles)) std::abort();
}

void TenFighters_Engine(benchmark::State& state) {
  OpenYard();
  std::vector<Ref<SceneObject>> all;
  const auto add = [&](const char* name, Ref<SceneObject> parent = nullptr) {
    return all.emplace_back(SceneObject::Make(name, parent));
  };
  for (int i = 0; i < kFighters; ++i) {
    // Fighters are added before the walls, so all[i] is fighter i in the loop below. The touch
    // object hangs under its fighter and stays out of the list, else the indices would shift.
    auto fighter = add("fighter");
    fighter->AddComponent<RigidBody>()->gravity = false;
    fighter->AddComponent<CapsuleCollider>()->radius = 0.3f;
    auto touch = SceneObject::Make("touch", fighter)->AddComponent<CapsuleCollider>();
    touch->radius = 0.36f;
    touch->trigger = true;
  }
  for (const int side : {-1, 1}) {
    auto wall = add("wall");
    wall->SetPosition({side * kYard, 0, 0});
    wall->AddComponent<BoxCollider>()->size = {1, 6, 2 * kYard};
    wall = add("wall");
    wall->SetPosition({0, 0, side * kYard});
    wall->AddComponent<BoxCollider>()->size = {2 * kYard, 6, 1};
  }
  Navigation::Path path;
  int step = 0;
  for (auto _ : state) {
    ++step;
    for (int i = 0; i < kFighters; ++i) {
      // The wanted place has height 0, while the ground rises and falls by up to 0.2, so the
      // navigation mesh supplies the real height.
      all[i]->SetPosition(Navigation::Nearest(PlaceOf(i, step), 1).value_or(Vec3(0)));
      benchmark::DoNotOptimize(Navigation::FindPath(all[i]->position(), kGoal, path));
    }
    Physics::Step();
  }
  for (auto& object : all) object->SetActive(false);
}
BENCHMARK(TenFighters_Engine);

void TenFighters_Bare(benchmark::State& state) {
  OpenYard();
  dtNavMeshQuery query;
  query.init(Navigation::Mesh(), 4096);

  btDefaultCollisionConfiguration configuration;
  btCollisionDispatcher dispatcher(&configuration);
  btDbvtBroadphase broadphase;
  btSequentialImpulseConstraintSolver solver;
  // The world keeps pointers to the four objects above it. They are declared first, so they are
  // destroyed after it.
  btDiscreteDynamicsWorld world(&dispatcher, &broadphase, &solver, &configuration);
  world.setGravity({0, 0, 0});
  // Bullet measures a capsule's height between the centres of its round ends. Both are 2 high in
  // all: 1.4 + 2 * 0.3 and 1.28 + 2 * 0.36.
  btCapsuleShape body_shape(0.3f, 1.4f), touch_shape(0.36f, 1.28f);
  // Bullet takes half extents, so these are the same walls of 1 by 6 by 24 as in the engine's run.
  btBoxShape long_wall({0.5f, 3, kYard}), wide_wall({kYard, 3, 0.5f});
  std::vector<std::unique_ptr<btRigidBody>> bodies;
  std::vector<std::unique_ptr<btCollisionObject>> others;
  const auto add = [&](btCollisionShape& shape, const btVector3& place) -> btCollisionObject& {
    auto& other = *others.emplace_back(new btCollisionObject);
    other.setCollisionShape(&shape);
    other.setWorldTransform(btTransform(btQuaternion::getIdentity(), place));
    world.addCollisionObject(&other);
    return other;
  };
  for (int i = 0; i < kFighters; ++i) {
    auto& body = *bodies.emplace_back(new btRigidBody(1, nullptr, &body_shape));
    body.setAngularFactor(0);
    // A body that Bullet put to sleep would drop out of the work being measured.
    body.setActivationState(DISABLE_DEACTIVATION);
    world.addRigidBody(&body);
    // Contacts with this shape are found but push nothing apart. These go in before the walls, so
    // others[i] belongs to fighter i.
    add(touch_shape, {0, 0, 0}).setCollisionFlags(btCollisionObject::CF_NO_CONTACT_RESPONSE);
  }
  for (const int side : {-1, 1}) {
    add(long_wall, {side * kYard, 0, 0});
    add(wide_wall, {0, 0, side * kYard});
  }

  const dtQueryFilter filter;
  const float reach[] = {1, 1, 1};
  dtPolyRef way[256];
  float corners[256 * 3];
  int step = 0;
  for (auto _ : state) {
    ++step;
    for (int i = 0; i < kFighters; ++i) {
      const Vec3 wanted = PlaceOf(i, step);
      // A reference of 0 is Detour's "no polygon". With the counts starting at 0 too, a failed
      // search leaves an empty path and not stale numbers.
      dtPolyRef start = 0, end = 0;
      Vec3 place(0), goal(0);
      int length = 0, count = 0;
      query.findNearestPoly(&wanted.x, reach, &filter, &start, &place.x);
      const btTransform transform(btQuaternion::getIdentity(), {place.x, place.y, place.z});
      bodies[i]->setWorldTransform(transform);
      // Nothing ties the two shapes together here, so the touch shape is moved by hand along with
      // its body.
      others[i]->setWorldTransform(transform);
      query.findNearestPoly(&kGoal.x, reach, &filter, &end, &goal.x);
      // The first call finds the chain of polygons from start to end, the second pulls a line
      // through that chain and writes its corners. Both stop at the 256 places that the arrays
      // have.
      query.findPath(start, end, &place.x, &goal.x, &filter, way, &length, 256);
      query.findStraightPath(&place.x, &goal.x, way, length, corners, nullptr, nullptr, &count, 256);
      benchmark::DoNotOptimize(count);
    }
    // With 0 substeps Bullet takes the given time as one step, instead of cutting it into fixed
    // pieces of its own.
    world.stepSimulation(Time::kPhysicsStep, 0);
  }
  // The bodies are declared after the world and so die before it. Left inside, they would be
  // dangling pointers when the world is destroyed.
  for (auto& body : bodies) world.removeRigidBody(body.get());
  for (auto& other : others) world.removeCollisionObject(other.get());
}
BENCHMARK(TenFighters_Bare);

void OpenStage_20000Triangles(benchmark::State& state) {
  // 104 * 104 squares make 21,632 triangles, and the ponds take away about 1,900 of them. The
  // ground is made before the loop, so the time is that of the build alone.
  const Ground ground = MakeGround(104);
  for (auto _ : state) benchmark::DoNotOptimize(Navigation::Build(ground.points, ground.triangles));
  state.counters["triangles"] = static_cast<double>(ground.triangles.size() / 3);
}
BENCHMARK(OpenStage_20000Triangles)->Unit(benchmark::kMillisecond);

}  // namespace
