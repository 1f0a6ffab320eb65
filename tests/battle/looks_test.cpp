// How fighters are shown: colours, ghosts, shadows, things in their hands; and the stage behind them.
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Animator.h"
#include "engine/world/Collider.h"
#include "engine/world/Light.h"
#include "engine/world/Renderer.h"
#include "engine/world/Stage.h"
#include "game/battle/BakeMeshUnit.h"
#include "game/battle/CharRenderer.h"
#include "game/battle/CharWeapon.h"
#include "game/battle/GhostEffect.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/TextureShadow.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "tests/core/Pass.h"

namespace {

struct Looks : testing::Test {
  // The scene is shared by all tests, so figures left in it could be found by the next one.
  ~Looks() override { SceneObject::ClearScene(); }
  Ref<SceneObject> fighter = SceneObject::Place(MakeModel("Char_QVMC0101"));
  MaterialPtr material() { return fighter->GetComponentInChildren<MeshRenderer>()->materials().at(0); }
};

TEST_F(Looks, ColourAndFadingAreApartAndHisAlone) {
  const auto other = SceneObject::Place(MakeModel("Char_QVMC0101"));
  const auto looks = fighter->AddComponent<CharRenderer>();
  looks->SetupMaterialAlpha(0.5f);
  looks->SetupMaterialColor(1, 0, 0);
  looks->SetupMaterialAlpha(0.2f);
  // Each setter keeps what the other wrote: red survives the second alpha, and the last alpha
  // replaces 0.5.
  EXPECT_EQ(material()->Value("_Color"), Vec4(1, 0, 0, 0.2f));
  EXPECT_EQ(other->GetComponentInChildren<MeshRenderer>()->sharedMaterials().at(0)->Value("_Color"), Vec4(1));
}

TEST_F(Looks, GhostsStandWhereHeWas) {
  const auto ghosts = fighter->AddComponent<GhostEffect>();
  // A copy of the name, since StartEffect changes the shader and StopEffect has to bring this one
  // back.
  const std::string plain = material()->shader;
  ghosts->StartEffect();
  EXPECT_NE(material()->shader.find("Ghost"), std::string::npos);
  fighter->SetPosition({1, 0, 0});
  Pass(0.05f, kFrame);
  // Offsets run from the fighter back to his ghost: 0 - 1 = -1 along x. Just after the move all
  // the ghosts checked still stand at the old place.
  for (const char* offset : {"_Offset0", "_Offset3"}) EXPECT_EQ(material()->Value(offset), Vec4(-1, 0, 0, 0));
  Pass(0.05f, kFrame);
  // The nearest ghost has caught up with him, while the farthest still lags behind.
  EXPECT_EQ(material()->Value("_Offset0"), Vec4(0));
  EXPECT_EQ(material()->Value("_Offset3"), Vec4(-1, 0, 0, 0));
  ghosts->StopEffect();
  EXPECT_EQ(material()->shader, plain);
}

TEST_F(Looks, ShadowsStayOnTheGround) {
  const auto body = fighter->FindChild("Bip01");
  // A running animation would move the bone whose height is set by hand below.
  fighter->GetComponent<Animator>()->SetEnabled(false);
  fighter->AddComponent<TextureShadow>()->EnableShadow();
  const auto shadow = SceneObject::FindComponent<Projector>();
  // The shadow shrinks evenly with height and is half as wide at 1.45. That line would reach -0.03
  // at 3, so the size is held at 0.
  for (const auto& [height, size] : std::map<float, float>{{0, 1}, {1.45f, 0.5f}, {3, 0}}) {
    body->SetPosition({2, height, 1});
    Pass(kFrame, kFrame);
    EXPECT_NEAR(shadow->size, size, 0.001f) << height;
    // The shadow follows the body along x and z, but its own height stays 1.
    EXPECT_EQ(shadow->object().position(), Vec3(2, 1, 1));
  }
  fighter->Destroy();
  Pass(kFrame, kFrame);
  EXPECT_FALSE(shadow);
}

TEST_F(Looks, AHandHoldsOneWeapon) {
  const auto hands = fighter->AddComponent<CharWeapon>();
  const Template<SceneObject> sword(SceneObject::MakeAsleep("sword"));
  hands->BindRightWeapon(sword);
  hands->BindRightWeapon(sword);
  const auto hand = fighter->FindChild("Bip01 R Hand");
  const auto weapons = hand->children();
  // Binding a second time replaces the weapon instead of adding another.
  EXPECT_EQ(std::ranges::count_if(weapons, [](auto& child) { return child->name == "RightWeapon"; }), 1);
  hands->RemoveRightWeapon();
  EXPECT_FALSE(hand->FindChild("RightWeapon"));
  // An unknown bone or an empty template gives no weapon, and must not bring the program down.
  EXPECT_FALSE(hands->BindWeapon(sword, "Bip01 Third Hand", "x"));
  EXPECT_FALSE(hands->BindWeapon({}, "Bip01 R Hand", "x"));
}

TEST_F(Looks, CopiesFadeAway) {
  const auto figure = fighter->GetComponentInChildren<MeshRenderer>();
  figure->object().AddComponent<BakeMeshUnit>()->StartBake(1);
  Pass(0.5f, kFrame);
  // After half of the second alpha is 0.4, so it does not simply fall from 1 to 0, which would
  // give 0.5.
  EXPECT_NEAR(material()->Value("_Color").a, 0.4f, 0.02f);
  Pass(0.6f, kFrame);
  // After 1.1 s the figure is destroyed, not merely invisible.
  EXPECT_FALSE(figure);
}

TEST_F(Looks, StagesHaveHighWallsAndTheTimeOfTheirFight) {
  const auto top = SceneObject::Make("scene_root");
  top->tag = "scene_root";
  auto stage = std::make_unique<Stage>();
  // Set before the stage joins the scene, because joining builds its walls: the child "Collider"
  // is looked up right afterwards.
  stage->m_scene = "stage_ferry";
  top->AddComponent(std::move(stage));
  const auto wall = top->FindChild("Collider");
  const float height = wall->GetComponent<Collider>()->bounds().size.y;
  const auto ground = SceneObject::Make("G_Collider_01", top)->AddComponent<BoxCollider>();
  const Vec3 evening = top->GetComponent<StageLight>()->sunColour;
  StageLoadingSystem::m_stage_name = "2_5_1_C";

  const auto manager = SceneObject::Make("off");
  // Under an inactive parent the system does not start by itself, so its steps can be called one
  // at a time.
  manager->SetActive(false);
  const auto core = SceneObject::Make("core", manager)->AddComponent<StageCharSystem>();
  core->FindSceneRoot();
  core->FixSceneCollider();
  core->FixSceneLights();
  // Walls become three times as high, while the collider named as ground is switched off.
  EXPECT_FLOAT_EQ(wall->GetComponent<Collider>()->bounds().size.y, 3 * height);
  EXPECT_FALSE(ground->enabled());
  EXPECT_NE(top->GetComponent<StageLight>()->sunColour, evening);
}

}  // namespace
