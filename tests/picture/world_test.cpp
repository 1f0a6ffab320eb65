/*
 * Sets up small scenes in code, has them drawn and compares single points of the picture with
 * letters or colours. The drawing tests share one fixture with a camera over a blue background, so
 * blue at a point means that nothing covers it. Each change to the scene is followed by Look()
 * before points are read again. Points are counted from the middle of the screen, and the
 * distances are chosen so that the edges of a square can be worked out by hand. The last two tests
 * read no points: one has no window to draw in, the other asks a light for its values.
 */
#include "engine/scenes/Frame.h"
#include "engine/ui/UIModel.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/ParticleSystem.h"
#include "tests/picture/Screen.h"

// Mesa's driver in Debian 13 leaks some memory of its own, and so does libdbus where there is no session bus.
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium\nleak:libdbus"; }

namespace engine {
namespace {

class WorldPicture : public Screen {
 protected:
  WorldPicture() {
    // The camera exists by now, because members with an initialiser are made before this body
    // runs.
    camera->background = {0, 0, 1, 1};
    camera->fieldOfView = 90;  // as wide as far
  }
  // A square of two metres that faces the camera at a distance.
  Ref<MeshRenderer> AddSquare(Vec3 place, const Colour& colour) {
    auto mesh = std::make_shared<Mesh>();
    // The corners go round the square in order, so the two triangles below share the diagonal from
    // corner 0 to corner 2.
    for (const Vec2 corner : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)}) {
      mesh->corners.push_back({.position = {corner, 0}});
    }
    mesh->triangles = {0, 1, 2, 0, 2, 3};
    auto material = std::make_shared<Material>();
    material->shader = "Unlit";
    material->values["_Color"] = colour;
    auto object = SceneObject::Make("Square");
    object->SetPosition(place);
    auto renderer = object->AddComponent<MeshRenderer>();
    renderer->SetMesh(mesh);
    renderer->SetMaterials({material});
    return renderer;
  }

  Ref<Camera> camera = SceneObject::Make("Camera")->AddComponent<Camera>();
};

TEST_F(WorldPicture, CamerasSeeTheirLayersByDistanceAndBelowTheWidgets) {
  // Red covers -36 to 36 across. The green square is at half the distance, where a metre is 72
  // units, and reaches from 0 to 144. So 20 lies on both and must show the nearer green, though
  // 160 is past them.
  AddSquare({0, 0, 10}, {1, 0, 0, 1});
  auto near = AddSquare({1, 0, 5}, {0, 1, 0, 1});
  auto widget = Add<UISprite>({-20, 0}, {4, 4});
  widget->SetAtlas(MakeAtlas({"y"}, 8));
  widget->atlas()->sprites["y"] = {{0, 0, 8, 8}, Vec4(0), {}, {4, 4}};
  widget->SetSprite("y");
  Look();
  // Ten metres away a metre is 36 units.
  EXPECT_EQ(std::string({At(-30, 0), At(-20, 0), At(20, 0), At(100, 0), At(160, 0)}),
            "rygg"
            "b");

  near->object().SetLayer(Layer("Hidden"));
  // Without the green square its place shows what was behind: red at 20, background at 100.
  camera->layers = ~LayerMask("Hidden");
  Look();
  EXPECT_EQ(std::string({At(-30, 0), At(20, 0), At(100, 0)}), "rrb");

  // A second one in the right half of the screen, after the first.
  auto second = SceneObject::Make("Second")->AddComponent<Camera>();
  second->layers = LayerMask("Hidden");
  // Clearing would wipe out the red at 20, which lies in this camera's half too. The depth of 1
  // puts it after the first camera.
  second->clear = Camera::Clear::Nothing;
  second->area = {0.5f, 0, 0.5f, 1};
  second->fieldOfView = 90;
  second->depth = 1;
  Look();
  // The middle of the right half is at 320, and the centre of the green square is one metre, or 72
  // units, to the right of that.
  EXPECT_EQ(std::string({At(-30, 0), At(20, 0), At(320 + 72, 0)}), "rrg");
}

TEST_F(WorldPicture, WhatFadesLetsTheBackgroundThroughOnce) {
  const auto square = AddSquare({0, 0, 5}, {1, 0, 0, 0.5f});
  square->object().AddComponent<Highlight>();  // its line stays outside
  Look();
  // Half red over blue gives 0.5 of each. Were the square blended twice, red would be 0.75 and
  // blue 0.25.
  EXPECT_NEAR(ColourAt(0, 0).r, 0.5f, 0.02f);
  EXPECT_NEAR(ColourAt(0, 0).b, 0.5f, 0.02f);
}

TEST_F(WorldPicture, TransparentMeshesShowTheAlphaOfTheirPictureFromBothSides) {
  auto shadow = AddSquare({0, 0, 4}, Colour(1));
  AddSquare({0, 0, 5}, {0, 1, 0, 1});
  auto& material = *shadow->sharedMaterials()[0];
  material.shader = "Unlit/Transparent";
  material.textures["_MainTex"] = Draw({"k."}, 16);
  // This is a copy, which gets its picture coordinates and goes back as a new mesh. Positions from
  // -1 to 1 become 0 to 1.
  auto mesh = *shadow->mesh();
  for (auto& corner : mesh.corners) corner.picture = (Vec2(corner.position) + 1.0f) / 2.0f;
  shadow->SetMesh(std::make_shared<Mesh>(mesh));
  Look();
  EXPECT_EQ(std::string({At(-40, 0), At(40, 0)}), "kg");
  // Half a turn shows the back of the square, so the black half changes sides and green comes
  // through on the left.
  shadow->object().SetLocalAngles({0, 180, 0});
  Look();
  EXPECT_EQ(std::string({At(-40, 0), At(40, 0)}), "gk");
}

TEST_F(WorldPicture, AWidgetShowsWhatACameraSees) {
  AddSquare({0, 1, 5}, {1, 0, 0, 1});  // above the middle
  auto texture = Add<UITexture>({100, 0}, {100, 100});
  texture->SetCamera(camera);
  Look();
  // In a widget 100 units high a metre at this distance is 10 units, so the square fills 0 to 20
  // above the middle. The screen itself stays black, since the camera now draws for the widget.
  EXPECT_EQ(std::string({At(100, 10), At(100, -10), At(0, 0)}), "rbk");
}

TEST_F(WorldPicture, ParticlesFaceTheCameraAndShowTheirCell) {
  auto system = SceneObject::Make("Sparks")->AddComponent<ParticleSystem>();
  system->object().SetPosition({0, 0, 10});
  system->m_columns = 2;
  auto material = std::make_shared<Material>();
  material->textures["_MainTex"] = Draw({"rg"}, 16);
  system->SetMaterials({material});
  // With two columns an age of 0.6 falls into the second cell, which is green. Each particle is 72
  // units wide here, so 0 lies between them and 40 is just above the second.
  system->particles() = {{.position = {-2, 0, 0}, .size = 2}, {.position = {2, 0, 0}, .size = 2, .age = 0.6f}};
  Look();
  EXPECT_EQ(std::string({At(-72, 0), At(0, 0), At(72, 0), At(72, 40)}), "rbgb");
  camera->object().AddComponent<GlobalFog>()->globalDensity = 50;
  Look();
  EXPECT_EQ(At(-72, 0), 'b');
}

TEST_F(WorldPicture, AFigureStandsAmongTheWidgets) {
  auto figure = Add<UIModel>({0, -100}, {120, 200});
  figure->m_pivot = Pivot::Bottom;
  figure->SetModel("Char_QVMC0101");
  Look();
  const auto is_drawn = [&](float x, float y) { return ColourAt(x, y) != Vec4(0, 0, 1, 1); };
  int rows = 0;
  // Counts the rows in which at least one point differs from the background, which gives the
  // height of the figure whatever its outline is.
  for (int y = -200; y < 200; ++y) {
    bool any = false;
    for (int x = -100; x < 100; ++x) any |= is_drawn(static_cast<float>(x), static_cast<float>(y));
    rows += any;
  }
  EXPECT_NEAR(rows, 215, 15);  // with the shadow and the paper around it
  // A model that cannot be found must leave nothing of the figure before it.
  figure->SetModel("Nobody");
  Look();
  EXPECT_EQ(At(0, 0), 'b');
}

TEST(Picture, IsLeftOutWithoutAWindow) {
  SceneObject::Make("UI")->AddComponent<UIRoot>();
  Picture::Draw();
  EXPECT_EQ(Picture::Take().width, 0);
  EXPECT_FALSE(Picture::Shot("/dev/null"));
}

TEST(StageLight, FollowsTheTimeOfDayOfAFight) {
  const struct {
    const char* layout;
    float green;  // of the dark parts of the stage
  } cases[] = {{"1_1_1_A", 1}, {"2_5_1_C", 0.34f}, {"102", 0.34f}, {"0_0_0", 0.17f}, {"99_1", 1}};
  // One light serves all the cases, so each choice also has to replace what the last one set.
  auto light = SceneObject::Make("Light")->AddComponent<StageLight>();
  for (const auto& [layout, green] : cases) {
    light->Choose("stage_ferry", layout);
    EXPECT_EQ(light->dark.g, green) << layout;
  }
  EXPECT_FALSE(light->mirror);
  light->Choose("stage_salt", "5_1");
  EXPECT_TRUE(light->mirror);
  EXPECT_EQ(&StageLight::Current(), light.get());
}

}  // namespace
}  // namespace engine
