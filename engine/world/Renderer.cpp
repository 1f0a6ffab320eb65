/*
 * Materials and meshes are looked up when first asked for and then kept: sharedMaterials fills its
 * list from the subclass's FirstMaterials, which for a mesh reads the model that mesh() has found.
 * The materials method takes the same step before it copies. AddNodes turns a model into child
 * objects with renderers, while a trail gathers its points as its object moves.
 */
#include "engine/world/Renderer.h"

#include "engine/core/Time.h"

namespace engine {

REGISTER(Renderer)
REGISTER(MeshRenderer)
REGISTER(SkinnedMeshRenderer)
REGISTER(TrailRenderer)

const std::vector<MaterialPtr>& Renderer::sharedMaterials() const {
  // The flag and not the list tells whether this was done, so an empty answer is kept too.
  if (!std::exchange(prepared_, true)) materials_ = FirstMaterials();
  return materials_;
}

const std::vector<MaterialPtr>& Renderer::materials() {
  sharedMaterials();
  if (std::exchange(own_, true)) return materials_;
  for (auto& material : materials_) material = std::make_shared<Material>(*material);
  return materials_;
}

void Renderer::SetMaterials(std::vector<MaterialPtr> materials) {
  materials_ = std::move(materials);
  prepared_ = true;
  // The new ones may be shared with others, so the next call of materials copies them again.
  own_ = false;
}

const std::shared_ptr<Mesh>& MeshRenderer::mesh() const {
  // A search that failed is not repeated. Without a model's name the flag stays unset, so a name
  // given later still counts.
  if (mesh_ || m_model.empty() || std::exchange(looked_, true)) return mesh_;
  if (!model_) model_ = FindModel(m_model);
  if (model_) mesh_ = model_->meshes.at(m_mesh);
  return mesh_;
}

std::vector<MaterialPtr> MeshRenderer::FirstMaterials() const {
  // A mesh that came through SetMesh has no model to take materials from.
  if (!mesh() || !model_ || mesh_->material < 0) return {};
  return {model_->materials[mesh_->material]};
}

std::vector<MaterialPtr> TrailRenderer::FirstMaterials() const {
  static const auto plain = [] {
    auto material = std::make_shared<Material>();
    material->shader = "Particles";
    material->queue = 3000;
    return material;
  }();
  return {plain};
}

void TrailRenderer::LateUpdate() {
  std::erase_if(points_, [&](auto& point) { return point.made <= Time::now - m_time; });
  // At rest nothing is added, so the ribbon shrinks to a single point, which is renewed when it
  // runs out.
  if (points_.empty() || points_.back().position != object().position()) {
    points_.push_back({object().position(), Time::now});
  }
}

std::vector<Ref<SceneObject>> AddNodes(const std::string& name, SceneObject& top) {
  const ModelPtr model = FindModel(name);
  if (!model) return {&top};
  std::vector<Ref<SceneObject>> nodes{&top};
  for (std::size_t i = 1; i < model->nodes.size(); ++i) {
    const auto& node = model->nodes[i];
    // Parents have to come before their children in the model, since only the objects made so far
    // can be found here. A parent below 0 means the top.
    auto& parent = *nodes[std::max(node.parent, 0)];
    auto& object = parent.AddChild(SceneObject::MakeAsleep(node.name));
    object.layer = top.layer;
    object.SetLocalPosition(model->rest[i].position);
    object.SetLocalRotation(model->rest[i].rotation);
    object.SetLocalScale(model->rest[i].scale);
    nodes.push_back(&object);
  }
  // A second pass, because a joint may be any node, also one that comes after the mesh.
  for (std::size_t i = 0; i < model->nodes.size(); ++i) {
    const auto& node = model->nodes[i];
    if (node.mesh < 0 || node.hidden) continue;
    const auto& joints = model->meshes[node.mesh]->joints;
    auto renderer = joints.empty() ? std::make_unique<MeshRenderer>() : std::make_unique<SkinnedMeshRenderer>();
    renderer->m_model = name;
    renderer->m_mesh = node.mesh;
    renderer->mesh();  // keeps the model loaded, so that copies of a template need no file
    if (auto* skinned = dynamic_cast<SkinnedMeshRenderer*>(renderer.get())) {
      for (auto& joint : joints) skinned->m_joints.push_back(nodes[joint.node]);
    }
    nodes[i]->AddComponent(std::move(renderer));
  }
  return nodes;
}

}  // namespace engine
