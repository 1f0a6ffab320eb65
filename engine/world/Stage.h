// The place of a fight: its ground, its walls and its light.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

// Its object becomes the stage's top, with "Lights", "NaviMesh" and the colliders below it.
class Stage : public Component {
  COMPONENT(Stage, Component)
  FIELD(std::string, m_scene);   // of the table "scenes": "stage_ferry"; or a stage's own name
  FIELD(std::string, m_layout);  // of the fight: it decides the time of day
  void EndWayAt(float z);        // nobody walks farther ahead

 private:
  void Awake() override;
  void OnDestroy() override;

  std::vector<Vec3> ground_;
  std::vector<int> triangles_;
};

}  // namespace engine
