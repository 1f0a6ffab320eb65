/*
 * Runs a particle widget frame by frame and checks that its pictures rise, fade and are removed
 * once their time is over.
 */
#include "game/battle/Particle2D.h"

#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"

namespace {

TEST(Particle2D, ThrowsItsPicturesUpAndClearsThemAway) {
  const auto widget = SceneObject::Make("confetti")->AddComponent<Particle2D>();
  widget->m_sprites = {"scrap_red", "scrap_blue"};
  widget->m_emitter = Particle2D::Emitter::CIRCLE;
  widget->m_loop = false;
  widget->m_rate = 20;
  widget->m_power = {50, 90};
  widget->m_angle = {-45, 45};
  widget->m_colours = {Colour(1), Colour(1, 1, 1, 0)};
  // Ten frames of 0.05 s are half a second, which at a rate of 20 makes 10 pictures; one more or
  // less may fall on the border.
  for (int i = 0; i < 10; ++i) Frame::Run(0.05f);
  const auto young = widget->object().children();
  EXPECT_NEAR(young.size(), 10, 1);
  for (const auto& one : young) EXPECT_GE(one->localPosition().y, 0);
  const auto first = young.at(0)->GetComponent<UISprite>();
  const float height = young[0]->localPosition().y;
  EXPECT_NEAR(first->alpha(), 0.55f, 0.1f);
  for (int i = 0; i < 4; ++i) Frame::Run(0.05f);
  EXPECT_GT(young[0]->localPosition().y, height + 5);
  for (int i = 0; i < 40; ++i) Frame::Run(0.05f);
  EXPECT_EQ(widget->object().childCount(), 0);
}

}  // namespace
