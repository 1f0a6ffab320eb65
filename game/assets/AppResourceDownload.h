// Downloads all that the content server has, while pictures of the game pass by.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"

class AppResourceDownload : public Component {
  COMPONENT(AppResourceDownload, Component)
  FIELD(Ref<UILabel>, m_tips_message);
  FIELD(Ref<UILabel>, m_updater_message);
  FIELD(Ref<UIProgressBar>, m_updater_slider);
  FIELD(Ref<UITexture>, m_updater_background);
  FIELD(std::vector<std::string>, m_download_background_pic);
  FIELD(float, m_updater_time_max) = 5;  // seconds for each of them
  FIELD(Ref<SceneObject>, m_node_teaching_tips);
  FIELD(Ref<UILabel>, m_label_tips);

  // Whoever loads the scene sets these before.
  using _Delegate_ResourceDownloadDone = Callback<int>;  // below 0: it has failed; 1: there was nothing to do
  static inline bool m_double_check_md5 = false;
  static inline bool m_reset_app_when_failed = false;  // back to the login
  static inline _Delegate_ResourceDownloadDone m_callback;

  // "( 3/20 ) 512.0 kb/s 7 sec."
  static std::string ProgressText(const GameEvent& evt);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void ShowNextPicture();
  void OnProgress(GameEvent& evt);
  void OnUpdated(int code);
  void Finish(int code);
  void ReloadSettings();
  void OnSettingsReloaded();
  void ShowFailure();
  void Close();

  int m_result_code = 0;
  float m_updater_timer = 0;
  std::size_t m_bkg_index = 0;  // of the next picture
};

// The same line, for any label.
class ShowDownloadSpeed : public Component {
  COMPONENT(ShowDownloadSpeed, Component)

 private:
  void Awake() override;
  void Start() override { object().GetComponent<UILabel>()->SetText(""); }
  void OnProgress(GameEvent& evt);
};
