#include "game/battle/hud/StageCameraSystem.h"

#include "game/app/GameEventManager.h"

REGISTER(StageCameraSystem)

void StageCameraSystem::Awake() {
  instance = this;
  m_MainCamera = m_3D_Camera;
}

void StageCameraSystem::CameraShock(int shock_type, float shock_value, const Ref<SceneObject>& shock_caster) {
  dispatchEvent(Event::CAMERA_SHOCK, {.iData = shock_type, .fData = shock_value, .trans = shock_caster});
}
