// The first screen. It stays over all scene changes until the login is there, and says how far things are.
#pragma once

#include "game/game.h"

namespace engine {
class UILabel;
}

class AppSplashUI : public Component {
  COMPONENT(AppSplashUI, Component)
  FIELD(std::string, m_AppStartupLevel);
  FIELD(std::vector<std::string>, m_LoadLevelNames);  // one after the other, once the settings are ready
  FIELD(std::string, m_DestroyOnLevelName) = "AppLoginUI";
  FIELD(Ref<UILabel>, m_progress_label);
  FIELD(Ref<SceneObject>, m_yellow_man);  // seen while something loads

  OPERATION(StartLoadNextLevel);  // the settings object calls it by name
  OPERATION(DestroySelf);

 private:
  void Awake() override;
  void Start() override;
  void OnDestroy() override;
  void OnSceneLoaded(const std::string&) override;
  void CheckAndLoadNextLevel();
  Routine LoadLevel(std::string name);
  void ShowLoadingProgress(float fP);

  int m_curr_index = 0;
};
