// What stands in the world to be seen. The picture reads it; all works without one.
#pragma once

#include "engine/assets/Model.h"
#include "engine/core/SceneObject.h"

namespace engine {

class Renderer : public Component {
  COMPONENT(Renderer, Component)
  FIELD(bool, m_castsShadow) = true;
  FIELD(bool, m_receivesShadow) = true;

  // Shared with all that look the same: who changes one changes them all.
  const std::vector<MaterialPtr>& sharedMaterials() const;
  // Its own copies, made at the first call.
  const std::vector<MaterialPtr>& materials();
  void SetMaterials(std::vector<MaterialPtr> materials);

 protected:
  // What it is drawn with by nature.
  virtual std::vector<MaterialPtr> FirstMaterials() const { return {}; }

 private:
  mutable std::vector<MaterialPtr> materials_;
  mutable bool prepared_ = false;
  bool own_ = false;
};

// A mesh of a model, or one that was built at run time.
class MeshRenderer : public Renderer {
  COMPONENT(MeshRenderer, Renderer)
  FIELD(std::string, m_model);
  FIELD(int, m_mesh) = 0;  // its place in the model

  const std::shared_ptr<Mesh>& mesh() const;
  void SetMesh(std::shared_ptr<Mesh> mesh) { mesh_ = std::move(mesh); }

 protected:
  std::vector<MaterialPtr> FirstMaterials() const override;

 private:
  FIELD(mutable ModelPtr, model_);
  mutable std::shared_ptr<Mesh> mesh_;
  mutable bool looked_ = false;
};

// A mesh that follows its joints. Where its own object stands does not matter.
class SkinnedMeshRenderer : public MeshRenderer {
  COMPONENT(SkinnedMeshRenderer, MeshRenderer)
  FIELD(std::vector<Ref<SceneObject>>, m_joints);  // in the order of the mesh's
};

// A ribbon behind an object that moves.
class TrailRenderer : public Renderer {
  COMPONENT(TrailRenderer, Renderer)
  FIELD(float, m_time) = 0.3f;  // after which it has faded, in seconds
  FIELD(float, m_width) = 0.2f;
  FIELD(Colour, m_colour) = Colour(1);

  struct Point {
    Vec3 position;
    double made;  // in game time
  };
  const std::vector<Point>& points() const { return points_; }  // the oldest first

 protected:
  std::vector<MaterialPtr> FirstMaterials() const override;

 private:
  void OnDisable() override { points_.clear(); }
  void LateUpdate() override;
  std::vector<Point> points_;
};

// Gives an object the nodes of a model as children, with their meshes; the object itself stands for the first node.
// Returns the object of each node.
std::vector<Ref<SceneObject>> AddNodes(const std::string& model, SceneObject& top);

}  // namespace engine
