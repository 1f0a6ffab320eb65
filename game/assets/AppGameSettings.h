// The game's settings assets by name: those that the application brings along, and newer ones out of bundles.
#pragma once

#include "engine/assets/Bundle.h"
#include "engine/assets/Settings.h"
#include "game/game.h"

class AppGameSettings : public Component {
  COMPONENT(AppGameSettings, Component)
  FIELD(int, SVN_NUMBER) = 2;
  FIELD(std::vector<std::string>, m_Settings);  // which ones may have a newer version
  FIELD(std::string, m_languageId) = "uk";
  FIELD(bool, m_switchLanguageOffline);
  static inline Ref<AppGameSettings> instance;

  template <class T = Json::Value> static Row<T> GetSettings(const std::string& sobj_name) {
    return Settings::Get<T>(sobj_name);
  }
  static void ReplaceSettingSo(const std::string& sobj_name, const std::string& so) {
    Settings::Replace(sobj_name, so);
  }

  // Asks for the newer ones. What cannot be had stays as it was.
  void StartReloadSettingsFromAB(Callback<> callback);
  OPERATION(SwitchLanguage);

 private:
  void Awake() override;
  void Start() override;
  void StartReloadGameSettings();
  void OnFirstGameSettingsReloadDone();
  void OnAssetLoadDone(const std::string& asset_name, const BundlePtr& assetBundle);

  int m_loading_done_cnt = 0;
  Callback<> m_reload_done_callback;
};
