// Lets scenes find each other's cameras by the names of their objects. Stands beside a camera.
#pragma once

#include "engine/world/Camera.h"
#include "game/game.h"

class AppCameraManager : public Component {
  COMPONENT(AppCameraManager, Component)
  static inline Ref<Camera> m_Widget_Camera;  // of the screen that is open

  static Ref<Camera> FindCamera(const std::string& name) { return Lookup(m_dict, name); }
  static void RegisterCamera(const Ref<Camera>& camera);  // the last one of a name counts
  static void RemoveCamera(const std::string& name) { m_dict.erase(name); }

 private:
  void Awake() override;
  void OnDestroy() override;

  static inline std::map<std::string, Ref<Camera>> m_dict;
  std::string m_camera_name;
};
