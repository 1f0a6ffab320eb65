#include "engine/world/StageSet.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/world/Animation.h"
#include "engine/world/Light.h"
#include "engine/world/Renderer.h"
#include "engine/world/Stage.h"

namespace engine {

namespace {

constexpr float kBaked = 0.9f;  // how much of the fighters' light falls on what stands still

// Shown as the stage is: by the light in its colours.
SceneObject& Show(SceneObject& parent, const char* name, std::shared_ptr<Mesh> mesh, TexturePtr picture) {
  const auto material = std::make_shared<Material>();
  material->shader = "Unlit";
  material->textures["_MainTex"] = std::move(picture);
  SceneObject& object = parent.AddChild(SceneObject::MakeAsleep(name));
  object.layer = parent.layer;
  const auto renderer = object.AddComponent<MeshRenderer>();
  renderer->SetMesh(std::move(mesh));
  renderer->SetMaterials({material});
  return object;
}

// The hills and the sky of a place, without what stands nearer to the way.
std::shared_ptr<Mesh> FarOf(const Mesh& mesh, float nearest) {
  auto far = std::make_shared<Mesh>(mesh);
  far->triangles.clear();
  for (std::size_t t = 0; t + 2 < mesh.triangles.size(); t += 3) {
    Vec3 middle(0);
    for (int i = 0; i < 3; ++i) middle += mesh.corners[mesh.triangles[t + i]].position / 3.0f;
    middle.z -= std::clamp(middle.z, -38.0f, 5.0f);
    if (std::max(glm::length(Vec2(middle.x, middle.z)), middle.y) <= nearest) continue;
    far->triangles.insert(far->triangles.end(), &mesh.triangles[t], &mesh.triangles[t] + 3);
  }
  return far;
}

// Rows of points from left to right, the nearest first.
std::shared_ptr<Mesh> GroundOf(const Json::Value& ground) {
  auto mesh = std::make_shared<Mesh>();
  const std::size_t across = ground["x"].size();
  for (std::size_t j = 0; j < ground["z"].size(); ++j) {
    for (std::size_t i = 0; i < across; ++i) {
      Mesh::Corner corner;
      corner.position = {ground["x"][i].Float(), 0, ground["z"][j].Float()};
      corner.picture = {ground["u"][i].Float(), ground["v"][j].Float()};
      mesh->corners.push_back(corner);
      if (i == 0 || j == 0) continue;
      const auto here = static_cast<std::uint32_t>(mesh->corners.size() - 1),
                 below = here - static_cast<std::uint32_t>(across);
      for (const auto point : {here, here - 1, below - 1, here, below - 1, below}) mesh->triangles.push_back(point);
    }
  }
  return mesh;
}

// From the edge of the ground to the sky, so that nothing gapes between them: in the ground's colour, then in that of
// the haze. Where the ground ends high in the air, or has no colour of its own, there is haze far below.
std::shared_ptr<Mesh> LandOf(const Json::Value& ground, const Vec3& haze) {
  constexpr int kSides = 32, kRings = 5;
  constexpr float kSky = 153, kBelow = -17.9f;
  // From the edge to the sky; at first the ground shines through. Between the two papers it has no folds.
  constexpr float kWay[kRings]{-0.02f, 0, 0.1f, 0.3f, 1};
  constexpr float kPaper[]{0.736f, 0.983f};
  const Json::Value& land = ground["land"];
  Vec3 colour = haze;
  Vec2 low(-1), high(1);
  if (land.IsList()) {
    colour = {land[0].Float(), land[1].Float(), land[2].Float()};
    const Json::Value &x = ground["x"], &z = ground["z"];
    low = {x[0].Float(), z[0].Float()};
    high = {x[x.size() - 1].Float(), z[z.size() - 1].Float()};
  }
  const Vec2 middle = (low + high) / 2.0f, half = high - middle;
  const float height = land.IsList() ? 0.02f : kBelow;

  auto mesh = std::make_shared<Mesh>();
  for (int side = 0; side <= kSides; ++side) {
    const float angle = glm::radians(360.0f / kSides) * static_cast<float>(side);
    const Vec2 way(std::sin(angle), std::cos(angle));
    const Vec2 edge = way * std::min(half.x / std::abs(way.x), half.y / std::abs(way.y));
    for (int ring = 0; ring < kRings; ++ring) {
      const float part = kWay[ring];
      const Vec2 place = glm::mix(middle + edge, way * kSky, part);
      Mesh::Corner corner;
      corner.position = {place.x, height, place.y};
      corner.colour = {glm::mix(colour, haze, std::sqrt(std::max(part, 0.0f))), ring > 0};
      corner.picture = {kPaper[side % 2], kPaper[ring % 2]};
      mesh->corners.push_back(corner);
      if (side == 0 || ring == 0) continue;
      const auto here = static_cast<std::uint32_t>(mesh->corners.size() - 1), left = here - kRings;
      for (const auto point : {left - 1, here - 1, here, left - 1, here, left}) mesh->triangles.push_back(point);
    }
  }
  return mesh;
}

// A thing is [its model, x, y, z, its turn, its size]; at a turn of 0 it looks at the camera.
void Put(SceneObject& object, const Json::Value& thing) {
  object.SetLocalPosition({thing[1].Float(), thing[2].Float(), thing[3].Float()});
  object.SetLocalAngles({0, 180 - thing[4].Float(), 0});
  object.SetLocalScale(Vec3(thing[5].Float()));
}

// Adds a thing to a mesh, with the light that falls on it in its colours.
void Fold(const std::string& name, const Mat4& place, const StageLight& light, Mesh& into) {
  const ModelPtr model = FindModel(name);
  if (!model) return;
  const Mesh& mesh = *model->meshes.at(0);
  const auto first = static_cast<std::uint32_t>(into.corners.size());
  for (Mesh::Corner corner : mesh.corners) {
    corner.position = Vec3(place * Vec4(corner.position, 1));
    into.corners.push_back(corner);
  }
  const Vec3 sun = glm::normalize(light.sun);
  for (std::size_t t = 0; t + 2 < mesh.triangles.size(); t += 3) {
    Mesh::Corner* corners[3];
    for (int i = 0; i < 3; ++i) {
      into.triangles.push_back(first + mesh.triangles[t + i]);
      corners[i] = &into.corners[into.triangles.back()];
    }
    const Vec3 normal = glm::normalize(
        glm::cross(corners[2]->position - corners[0]->position, corners[1]->position - corners[0]->position));
    const Vec3 falls = glm::mix(light.ground, light.sky, normal.y * 0.5f + 0.5f) +
                       light.sunColour * std::max(glm::dot(normal, sun), 0.0f);
    for (Mesh::Corner* corner : corners) {
      if (corner->normal != Vec3(0)) continue;  // it has its light
      corner->normal = normal;
      if (corner->colour.a > 0.5f) corner->colour *= Vec4(falls * kBaked, 1);  // others shine by themselves
      corner->colour.a = 1;
    }
  }
}

}  // namespace

void PutUpSet(SceneObject& stage, std::string_view layout) {
  static const Json::Value sets = Assets::ReadTable("sets"), scenes = Assets::ReadTable("scenes"), none;
  const Json::Value* found = FindForLayout(sets, layout);
  const Json::Value& set = found ? *found : none;
  if (const Json::Value* hour = FindForLayout(set["lights"], layout)) stage.GetComponent<StageLight>()->Take(*hour);

  const std::string& far = (found ? set["far"] : scenes[stage.GetComponent<Stage>()->m_scene]["stage"]).Text();
  const ModelPtr place = FindModel(far);
  const int node = place ? place->FindNode("Stage") : -1;
  if (node < 0) return;
  const Mesh& around = *place->meshes.at(place->nodes[node].mesh);
  const TexturePtr paper = place->materials.at(around.material)->Picture("_MainTex");
  // The colours hold the light of the place's first hour; the picture shifts them to that of the fight.
  StageLight first;
  first.Take(Assets::ReadTable(far)["light"]);
  first.sun.z *= -1;
  // Everything stands in the game's own axes, whichever way the stage is turned.
  SceneObject& top = stage.AddChild(SceneObject::MakeAsleep("Set"));
  top.layer = stage.layer;
  top.SetRotation(Quat(1, 0, 0, 0));

  const Json::Value& floor = set["floor"];
  if (floor.IsObject()) {
    for (const char* own : {"Stage", "Floor"}) {
      if (const auto hidden = stage.FindChild(own)) hidden->SetActive(false);
    }
    stage.GetComponent<StageLight>()->mirror = false;
    SceneObject& hills = Show(top, "Hills", FarOf(around, set["keeps"].Float()), paper);
    hills.SetLocalAngles({0, 180, 0});
    const std::string& picture = floor["picture"].Text();
    if (const auto file = Assets::Path(Assets::Kind::Texture, picture)) {
      Show(top, "Ground", GroundOf(floor), Assets::MakeTexture(picture, *file));
    }
  }
  Show(top, "Land", LandOf(floor, glm::pow(Vec3(first.background), Vec3(2.2f))), paper);
  if (!found) return;

  // What stands still is one mesh, so that many things are drawn as fast as one.
  auto things = std::make_shared<Mesh>();
  SceneObject& stand = top.AddChild(SceneObject::MakeAsleep("Stand"));
  for (const auto& thing : set["things"].list()) {
    Put(stand, thing);
    Fold(thing[0].Text(), stand.matrix(), first, *things);
  }
  Show(top, "Things", things, paper);
  for (const auto& moving : set["moving"].list()) {
    Put(stand, moving["thing"]);
    auto mesh = std::make_shared<Mesh>();
    Fold(moving["thing"][0].Text(), stand.matrix(), first, *mesh);
    const Mat4 back = glm::inverse(stand.matrix());
    for (auto& corner : mesh->corners) corner.position = Vec3(back * Vec4(corner.position, 1));
    SceneObject& own = Show(top, "Moving", std::move(mesh), paper);
    Put(own, moving["thing"]);
    auto animation = std::make_unique<Animation>();
    moving["clip"].Fill(KindOf<Clip>(), &animation->m_clips.emplace_back());
    animation->m_playAutomatically = true;
    own.AddComponent(std::move(animation));
  }
}

}  // namespace engine
