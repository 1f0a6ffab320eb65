// Effects that always hang on a figure.
#pragma once

#include "game/game.h"

struct transform_bind_params {
  RECORD(transform_bind_params)
  FIELD(Template<SceneObject>, m_transform);
  FIELD(std::string, m_target_at);  // the node that it hangs on; none: the figure itself
  FIELD(bool, m_attach_flag);       // turns and grows with it; else it only follows
};

class CharParticles : public Component {
  COMPONENT(CharParticles, Component)
  FIELD(std::vector<transform_bind_params>, m_particles_params);

  // A copy at a node of the figure, or at the figure itself where it has no such node.
  static Ref<SceneObject> BindTransform(SceneObject& figure, const Template<SceneObject>& particle,
                                        const std::string& target_at, bool attach_flag);

 private:
  void Start() override;
  void OnDestroy() override;
  std::vector<Ref<SceneObject>> m_particles;
};
