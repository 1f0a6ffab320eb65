#include "engine/core/object.h"

#include <gtest/gtest.h>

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
  callback();
}

}  // namespace
