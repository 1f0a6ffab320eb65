// Covers the way into a fight: a picture, a hint, and how far it has come. It stays behind, hidden, and comes back on
// the way to the stage's next block.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

namespace engine {
class UILabel;
class UIPanel;
class UIProgressBar;
}  // namespace engine

class StageLoadingMenu : public Component {
  COMPONENT(StageLoadingMenu, Component)
  static inline Ref<StageLoadingMenu> instance;
  FIELD(Ref<UIPanel>, m_uiPanel);  // fades
  FIELD(Ref<UILabel>, m_loadingHint);
  FIELD(Ref<SceneObject>, m_uiProgressNode);
  FIELD(Ref<UIProgressBar>, m_uiProgressBar);
  FIELD(Ref<UILabel>, m_uiProgressMsg);

  static void Release();
  static inline void (*CloseLobby)() = [] {};  // its menus enter how they go

 private:
  void Awake() override;
  void Start() override;
  void Update() override;

  void SetLoadingHint();
  float Progress() const;
  void SetProgress(float progress);
  void OnStartFadeIn(GameEvent&) { m_timeFadeIn = 0; }
  void OnStartFadeOut(GameEvent&);
  void OnLoadingCounterInfoA(GameEvent& evt) { BeginPhase(0, evt.iData); }
  void OnLoadingCounterInfoB(GameEvent& evt) { BeginPhase(1, evt.iData); }
  void OnLoadingCounterInfoC(GameEvent& evt) { BeginPhase(2, evt.iData); }
  void OnLoadingProgressMsg(GameEvent&) { ++m_phases[m_loading_step].done; }
  void BeginPhase(int phase, int steps);

  struct Phase {
    float share;  // of the bar
    int steps, done = 0;
  };
  std::array<Phase, 3> m_phases{{{0.5f, 5}, {0.25f, 1}, {0.25f, 1}}};  // scene, figures, effects and sounds
  int m_loading_step = 0;
  float m_progress_timer = 0;  // since the bar was last moved
  float m_timeFadeIn = std::numeric_limits<float>::max();
  float m_timeFadeOut = std::numeric_limits<float>::max();
};
