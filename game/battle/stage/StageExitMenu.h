// Covers the way from a fight back to the lobby, until the lobby's screens are there.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

namespace engine {
class UILabel;
class UIPanel;
class UIProgressBar;
}  // namespace engine

class StageExitMenu : public Component {
  COMPONENT(StageExitMenu, Component)
  FIELD(Ref<UIPanel>, m_uiPanel);  // fades
  FIELD(Ref<UILabel>, m_loadingHint);
  FIELD(Ref<UIProgressBar>, m_uiProgressBar);
  FIELD(Ref<UILabel>, m_uiProgressMsg);

 private:
  void Awake() override;
  void Update() override;
  void LateUpdate() override;
  void OnMenuTemplateInit(GameEvent& event) { m_menu_length = std::max(event.iData, 1); }
  void OnMenuTemplateLoading(GameEvent& event);
  void StartFadeOut();
  void SetProgress(float progress);

  int m_progress_value = 0;  // frames, up to 10
  int m_menu_length = 1;
  int m_menu_loading_counter = 0;
  bool m_bStartFadeOut = false;
  float m_timeFadeOut = 0;
};
