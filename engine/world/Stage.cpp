/*
 * Builds a stage below its object: Awake sets the turn and the light, adds the model's nodes and
 * makes each hidden mesh either ground to walk on or a wall. The ground is kept as points in the
 * world, so that EndWayAt can cut it shorter and build the navigation again.
 */
#include "engine/world/Stage.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/world/Collider.h"
#include "engine/world/Light.h"
#include "engine/world/Navigation.h"
#include "engine/world/Renderer.h"

namespace engine {

REGISTER(Stage)

void Stage::Awake() {
  const Json::Value scene = Assets::ReadTable("scenes")[m_scene];
  const std::string name = scene["stage"].Text(m_scene);
  // Has to come before the ground is gathered: its points are taken in the world and would not
  // follow a later turn.
  object().SetLocalAngles({0, scene["turn"].Float(), 0});
  const auto light = object().GetOrAdd<StageLight>();
  light->Choose(m_scene, m_layout);
  if (scene.IsNull()) {  // it has but one light, in the axes of its file
    light->Take(Assets::ReadTable(name)["light"]);
    light->sun.x *= -1;
  }
  const auto nodes = AddNodes(name, object());
  const ModelPtr model = FindModel(name);
  if (!model) return;

  for (std::size_t i = 0; i < nodes.size(); ++i) {
    if (!model->nodes[i].hidden || model->nodes[i].mesh < 0) continue;
    const Mesh& mesh = *model->meshes[model->nodes[i].mesh];
    if (nodes[i]->name.starts_with("NaviMesh")) {
      // All ground meshes share one list: if 40 points are there already, corner 2 of the next
      // mesh is number 42.
      const int first = static_cast<int>(ground_.size());
      for (auto& corner : mesh.corners) ground_.push_back(nodes[i]->ToWorld(corner.position));
      for (std::size_t t = 0; t + 2 < mesh.triangles.size(); t += 3) {  // turned round: see Mesh
        for (const int corner : {0, 2, 1}) triangles_.push_back(first + static_cast<int>(mesh.triangles[t + corner]));
      }
    } else {
      auto wall = std::make_unique<BoxCollider>();
      wall->centre = (mesh.low + mesh.high) / 2.0f;
      wall->size = mesh.high - mesh.low;
      // A camera may stand behind it, and taps on the ground have to get there.
      nodes[i]->layer = Layer("Wall");
      nodes[i]->AddComponent(std::move(wall));
    }
  }
  if (!Navigation::Build(ground_, triangles_)) LogError(name + " has no ground to walk on");
}

void Stage::EndWayAt(float z) {
  // Points are pulled back and not removed, so the triangles' numbers stay valid: with z at 20, a
  // point at 25 goes to 20. A later call with a greater z gives nothing back.
  for (Vec3& point : ground_) point.z = std::min(point.z, z);
  Navigation::Build(ground_, triangles_);
  SceneObject& wall = object().AddChild(SceneObject::MakeAsleep("End"));
  wall.layer = Layer("Wall");
  wall.SetPosition({0, 0, z + 0.5f});
  wall.AddComponent<BoxCollider>()->size = {60, 10, 1};
}

void Stage::OnDestroy() { Navigation::Clear(); }

}  // namespace engine
