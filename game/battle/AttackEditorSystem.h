#pragma once

#include "game/game.h"

// For those who try fights: puts the fighters and the camera back where they began.
class AttackEditorSystem : public Component {
  COMPONENT(AttackEditorSystem, Component)
  FIELD(Ref<SceneObject>, m_Player);
  FIELD(std::vector<Ref<SceneObject>>, m_Enemy);
  FIELD(Ref<SceneObject>, m_main_camera);

  OPERATION(OnClickResetPosition);

 private:
  struct Place {
    Ref<SceneObject> object;
    Vec3 position;
    Quat rotation;
  };
  void Start() override { SaveCharDefaultPos(); }
  void SaveCharDefaultPos();

  std::vector<Place> m_places;
};
