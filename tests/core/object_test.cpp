/*
 * Checks three engine helpers on their own: a Callback that may outlive the object it calls, an
 * Argument that turns what it holds into the type asked for, and Random's points in a disc.
 */
#include "engine/core/object.h"

#include <gtest/gtest.h>

#include "engine/core/Random.h"

using namespace engine;

namespace {

class Receiver : public Object {
  COMPONENT(Receiver, Object)
  int calls = 0;
  OPERATION(Count) { ++calls; }
};
REGISTER(Receiver)

TEST(Callback, DoesNothingOnceItsReceiverIsGone) {
  auto receiver = std::make_unique<Receiver>();
  Callback<> callback(receiver.get(), &Receiver::Count);
  callback();
  EXPECT_EQ(receiver->calls, 1);
  EXPECT_EQ(callback, Callback<>(receiver.get(), &Receiver::Count));
  receiver.reset();
  // The object is gone by now, so running Count would write to freed memory.
  callback();
}

TEST(Argument, IsReadAsTheOperationWantsIt) {
  const auto object = std::make_unique<Receiver>();
  // Float holds no odd integers above 2^24 = 16777216, so a detour through float would give
  // 20000000 here.
  EXPECT_EQ(Argument("20000001").As<int>(), 20000001);
  EXPECT_EQ(Argument("-2.5").As<float>(), -2.5f);
  EXPECT_TRUE(Argument("1").As<bool>());
  EXPECT_EQ(Argument(7).As<long>(), 7);
  EXPECT_EQ(Argument("2").As<std::string>(), "2");
  for (const auto& other : {Argument(), Argument(""), Argument("2 b"), Argument(Ref<Receiver>(object.get()))}) {
    EXPECT_EQ(other.As<int>(), 0);
  }
  EXPECT_FALSE(Argument("2").As<Ref<Receiver>>());
  EXPECT_EQ(Argument(Vec3(1, 2, 3)).As<Vec3>(), Vec3(1, 2, 3));
  EXPECT_EQ(Argument(3).As<Vec3>(), Vec3(0));
  EXPECT_EQ(Argument(Vec3(1, 2, 3)).As<int>(), 0);
}

TEST(Random, PointsFillTheDiscEvenly) {
  Random::Seed(1);
  int near = 0;
  for (int i = 0; i < 10'000; ++i) {
    const float distance = glm::length(Random::InDisc());
    EXPECT_LE(distance, 1.00001f);
    near += distance < 0.5f;
  }
  // Half the radius encloses a quarter of the area: 10,000 / 4 = 2500. Drawing the radius itself
  // evenly would put about 5000 points here.
  EXPECT_NEAR(near, 2500, 150);
}

}  // namespace
