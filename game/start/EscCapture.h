// The phone's back key in the lobby: one press closes one thing, and at last asks whether to leave the game.
#pragma once

#include "game/app/GameEventManager.h"

class EscCapture : public Component {
  COMPONENT(EscCapture, Component)
  static inline bool m_IsBusy = false;  // a screen does what must not be interrupted

  void HintWindowAddToShowingWindow(GameEvent& evt);
  void OnLeavePlatfrom(GameEvent& evt);

 private:
  void Awake() override;
  void Update() override;
  void AskToLeave();
  void HideHintWindow();
  void OnHideHintWindow(GameEvent&);
  void ShowQuitBox();

  std::string hint_window_;  // its name among the windows that the key closes
};
