/*
 * A small yard is built from triangles, and the nearest ground, paths and rays are asked of it.
 * Navigation holds one ground for the whole program: the fixture builds it anew before each of its
 * tests, and a failed build leaves none. Walkers keep 0.3 away from edges, which is why expected
 * places lie that far inside the drawn ones.
 */
#include "engine/world/Navigation.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct Ground {
  std::vector<Vec3> points;
  std::vector<int> triangles;
  void Add(float x0, float z0, float x1, float z1, bool upward = true) {
    const int first = static_cast<int>(points.size());
    points.insert(points.end(), {{x0, 0, z0}, {x0, 0, z1}, {x1, 0, z0}, {x1, 0, z1}});
    // The order of the corners decides which way a triangle faces. 0, 1, 2 turns so that its
    // normal points up; swapping two of them turns it into a ceiling, on which nobody can stand.
    for (const int i : upward ? std::array{0, 1, 2, 2, 1, 3} : std::array{0, 2, 1, 2, 3, 1}) {
      triangles.push_back(first + i);
    }
  }
};

// A yard of 20 by 20 round the origin with a wall across its middle that leaves a gap at x > 5, and an island.
class Navigated : public testing::Test {
 protected:
  Navigated() {
    Ground ground;
    // The pieces share edges but no points, so the build must join them by place. The gap piece
    // touches both halves of the yard, and the island at x = 30 touches nothing.
    ground.Add(-10, -10, 10, -1);
    ground.Add(5, -1, 10, 1);
    ground.Add(-10, 1, 10, 10);
    ground.Add(30, -5, 40, 5);
    // An ASSERT cannot be used in a constructor, because it returns from the function.
    EXPECT_TRUE(Navigation::Build(ground.points, ground.triangles));
  }
  Navigation::Path path;
};

TEST_F(Navigated, FindsTheNearestGround) {
  struct {
    Vec3 point;
    float radius;
    std::optional<Vec3> nearest;
  } cases[] = {
      {{2, 0, 5}, 1, Vec3(2, 0, 5)},        {{2, 0.6f, 5}, 1, Vec3(2, 0, 5)}, {{-15, 0, 5}, 1, std::nullopt},
      {{-15, 0, 5}, 10, Vec3(-9.7f, 0, 5)},  // walkers keep their radius away from the edge
      {{-160, 0, 5}, 100, std::nullopt},
  };
  for (auto& c : cases) {
    const auto found = Navigation::Nearest(c.point, c.radius);
    ASSERT_EQ(found.has_value(), c.nearest.has_value()) << c.point.x << " within " << c.radius;
    if (!found) continue;
    EXPECT_LT(glm::distance(*found, *c.nearest), 0.15f) << found->x << " " << found->y << " " << found->z;
  }
  EXPECT_EQ(Navigation::Nearest({2, 0, 5}, 1)->y, 0);  // a flat floor is as high as it was drawn
  // The mask has one bit for each area, and ground whose bit is missing is not found.
  EXPECT_TRUE(Navigation::Nearest({2, 0, 5}, 1, 1 << Navigation::AreaIndex("Walkable")));
  EXPECT_FALSE(Navigation::Nearest({2, 0, 5}, 1, 1 << 5));
}

TEST_F(Navigated, PathsLeadRoundWalls) {
  ASSERT_TRUE(Navigation::FindPath({0, 0, -5}, {1, 0, 5}, path));
  EXPECT_EQ(path.status, Navigation::Path::Status::Complete);
  ASSERT_GE(path.corners.size(), 4);  // the wall's two ends are a little round
  EXPECT_EQ(path.corners.front(), Vec3(0, 0, -5));
  // The direct way is blocked, so the first turn must lie in the gap, beyond the end of the wall
  // at x = 5.
  EXPECT_GT(path.corners[1].x, 5);
  EXPECT_EQ(path.corners.back(), Vec3(1, 0, 5));

  ASSERT_TRUE(Navigation::FindPath({0, 0, 5}, {3, 0, 5}, path));
  // A free way is just its two ends, with no corners in between.
  EXPECT_EQ(path.corners, (std::vector<Vec3>{{0, 0, 5}, {3, 0, 5}}));

  ASSERT_TRUE(Navigation::FindPath({8, 0, 0}, {35, 0, 0}, path));  // as near as it gets to the island
  EXPECT_EQ(path.status, Navigation::Path::Status::Partial);
  EXPECT_NEAR(path.corners.back().x, 9.7f, 0.15f);

  // The goal is 10 away from both the yard and the island, so there is no ground to lead to. The
  // corners of the path before must not stay behind in the same object.
  EXPECT_FALSE(Navigation::FindPath({0, 0, 5}, {20, 0, 5}, path));
  EXPECT_TRUE(path.corners.empty());
}

TEST_F(Navigated, RaysEndAtEdges) {
  const auto hit = Navigation::CastRay({0, 0, -5}, {0, 0, 5});
  ASSERT_TRUE(hit);
  // The wall begins at z = -1, and the walker's radius stops the ray 0.3 before it. A ray that
  // reaches its goal gives nothing back.
  EXPECT_NEAR(hit->z, -1.3f, 0.15f);
  EXPECT_FALSE(Navigation::CastRay({0, 0, -5}, {5, 0, -5}));
}

TEST_F(Navigated, WithoutGroundNothingIsFound) {
  Ground ceiling;
  ceiling.Add(-10, -10, 10, 10, false);
  EXPECT_FALSE(Navigation::Build(ceiling.points, ceiling.triangles));
  // This place was found on the fixture's yard, so the failed build has removed the old ground
  // too.
  EXPECT_FALSE(Navigation::Nearest({0, 0, 5}, 100));
  EXPECT_FALSE(Navigation::FindPath({0, 0, 5}, {1, 0, 5}, path));
  EXPECT_FALSE(Navigation::CastRay({0, 0, 5}, {1, 0, 5}));
  EXPECT_FALSE(Navigation::Build({}, {}));
  Ground line;
  // However long it is, a strip 0.01 wide has no room for a walker who keeps 0.3 from both edges.
  line.Add(0, 0, 100000, 0.01f);
  EXPECT_FALSE(Navigation::Build(line.points, line.triangles));
}

}  // namespace
