/*
 * Enters the camera beside it into the shared table on Awake and takes that name out again on
 * OnDestroy.
 */
#include "game/battle/hud/AppCameraManager.h"

REGISTER(AppCameraManager)

void AppCameraManager::RegisterCamera(const Ref<Camera>& camera) {
  if (camera) m_dict[camera->object().name] = camera;
}

void AppCameraManager::Awake() {
  const auto camera = object().GetComponent<Camera>();
  if (!camera) return;
  // Kept for OnDestroy, which must erase the name used here, even if the object was renamed since.
  m_camera_name = object().name;
  RegisterCamera(camera);
}

void AppCameraManager::OnDestroy() { RemoveCamera(m_camera_name); }
