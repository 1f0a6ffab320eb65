// Nobody has pressed anything, so a refusal is nobody's business.
#include "tests/net/Background.h"

#include "tests/peer/Played.h"

namespace {

TEST_F(Played, IsNotToldOfRefusalsInTheBackground) {
  for (const auto& question : kBackground) {
    server.Spoil(question, peer::Fault::kRefusal);
    EXPECT_LT(Ask(question), 0) << question;
    EXPECT_TRUE(std::exchange(boxes, {}).empty()) << question;
  }
}

}  // namespace
