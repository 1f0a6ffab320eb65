// The round shadow under a fighter, also while he is in the air.
#pragma once

#include "game/game.h"

// Not to be seen before it is switched on.
class ShadowProjectorSource : public Component {
  COMPONENT(ShadowProjectorSource, Component)
  FIELD(float, m_size) = 1;   // its length in metres
  FIELD(float, m_scale) = 1;  // its width for its length

  void EnableShadow() { SetShown(true); }
  void DisableShadow() { SetShown(false); }
  OPERATION(EnableComponent);
  OPERATION(DisableComponent) { DisableShadow(); }
  OPERATION(StartCharacter) { FindGroundHeight(); }

 protected:
  // With his body so high above the ground. Who lies there, folded up, has a small one.
  virtual float SizeAt(float height) const {
    const float half = m_standing / 2;
    return height < half ? m_size * std::max(height / half, 0.3f) : m_size;
  }

 private:
  void Awake() override;
  void Start() override { FindGroundHeight(); }
  void LateUpdate() override;
  void OnDestroy() override;
  void SetShown(bool shown);
  void FindGroundHeight();

  Ref<SceneObject> m_eff_bip01;  // the middle of his body, or else himself
  Ref<SceneObject> m_shadow_projector;
  float m_ground_height = 0;
  float m_standing = 0;  // how high his body is when he stands
};
