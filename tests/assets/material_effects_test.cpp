/*
 * Runs two colour effects frame by frame and compares the values that they leave at chosen times.
 * Each test moves the clock on with Run and then reads the material or the screen texture
 * directly. The grey screen is steered by events alone.
 */
#include "engine/world/Renderer.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/assets/MaterialEffects.h"
#include "tests/app/App.h"

namespace {

using MaterialEffects = App;

// Both fade in within a second. Then the one with true goes back, 10 to 5 to 0, while the other
// starts over with 5 and 10.
TEST_F(MaterialEffects, FadeOneMeshAlone) {
  const auto shared = std::make_shared<Material>();
  const auto mesh = [&](bool back) {
    auto object = SceneObject::MakeAsleep("Mesh");
    const auto renderer = object->AddComponent<MeshRenderer>();
    renderer->SetMaterials({shared});
    object->AddComponent<MaterialAlphaFader>()->m_TweenMode = back;
    SceneObject::Place(std::move(object));
    return renderer;
  };
  const auto back = mesh(true), again = mesh(false);
  const auto alphas = [&] {
    return Join(" ", std::lround(back->materials()[0]->Value("_Color").a * 10),
                std::lround(again->materials()[0]->Value("_Color").a * 10));
  };
  std::string seen;
  for (int i = 0; i < 4; ++i) {
    Run(0.5);
    seen += alphas() + ", ";
  }
  EXPECT_EQ(seen, "5 5, 10 10, 5 5, 0 10, ");
  // The renderers fade copies of their own.
  EXPECT_EQ(shared->Value("_Color").a, 1);
}

TEST_F(MaterialEffects, TurnTheScreenGreyAndBack) {
  const auto screen = SceneObject::Make("Screen")->AddComponent<UITexture>();
  screen->object().AddComponent<BlackWhiteShaderController>();
  const auto send = [](EventName event) {
    GameEvent evt(event);
    dispatchEvent(evt);
  };
  send(GameEventDef::START_GRAY_SCREEN_EFFECT);
  Run(0.1);
  EXPECT_NEAR(screen->m_lerp, 0.2, 0.01);
  send(GameEventDef::STOP_GRAY_SCREEN_EFFECT);  // goes on from the time that it has reached
  // A frame of no length: the way takes 0.5 s, and the 0.1 s already spent count for the way back
  // too, so 1 - 0.2 is left.
  Frame::Run(0);
  EXPECT_NEAR(screen->m_lerp, 0.8, 0.01);
  Run(0.4);
  EXPECT_NEAR(screen->m_lerp, 0, 0.01);
  send(GameEventDef::START_GRAY_SCREEN_EFFECT);
  Run(1);
  EXPECT_EQ(screen->m_lerp, 1);
}

}  // namespace
