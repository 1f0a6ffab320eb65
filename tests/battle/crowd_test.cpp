/*
 * Checks that enemies who crowd round the hero are pushed apart, come to rest, and are not pushed
 * while frozen. Positions are set directly, and after some time the gaps between the enemies or
 * their drift are measured.
 */
#include "game/battle/CharGameEventMgr.h"
#include "tests/battle/Yard.h"

namespace {

class Crowds : public Yard {};

TEST_F(Crowds, StandSideBySideRoundTheHeroAndRest) {
  Open();
  TakeMinds();
  const Vec3 hero = Manager().m_roster.GetPlayer(0)->position();
  const auto foes = Manager().m_roster.m_EnemiesOnStage;
  ASSERT_EQ(foes.size(), 3u);
  const auto nearest = [&] {
    const auto gap = [&](int a, int b) { return glm::distance(foes[a]->position(), foes[b]->position()); };
    return std::min({gap(0, 1), gap(0, 2), gap(1, 2)});
  };
  for (const auto& foe : foes) {
    // Keeps them from walking, so that what separates them is the pushing alone. All three start
    // on exactly the same spot.
    GlobalCharGameEventMgr::DispatchMessage(foe, "NoMoveState");
    foe->SetPosition(hero + Vec3(0, 0, 1.2f));
  }
  Run(3);
  EXPECT_GT(nearest(), 1.1f);
  std::vector<Vec3> places;
  for (const auto& foe : foes) places.push_back(foe->position());
  Run(1);
  for (int i = 0; i < 3; ++i) EXPECT_LT(glm::distance(foes[i]->position(), places[i]), 0.02f) << "nobody trembles";

  // Neighbours stand 1 unit apart, closer than the 1.1 that free enemies reach above, so without
  // the freeze they would be moved.
  const auto place = [&](int i) { return hero + Vec3(i - 1, 0, 1.1f); };
  for (int i = 0; i < 3; ++i) {
    GlobalCharGameEventMgr::DispatchMessage(foes[i], "FreezeState");
    foes[i]->SetPosition(place(i));
  }
  Run(0.5);
  for (int i = 0; i < 3; ++i) EXPECT_LT(glm::distance(foes[i]->position(), place(i)), 0.05f) << "who is frozen stays";
}

}  // namespace
