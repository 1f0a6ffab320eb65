// The button that pauses a fight, and the one for the chat.
#pragma once

#include "engine/ui/UITapArea.h"
#include "game/app/GameEventManager.h"

class OptionInterface : public Component {
  COMPONENT(OptionInterface, Component)
  FIELD(Ref<SceneObject>, m_PauseButton);
  FIELD(Ref<SceneObject>, m_ChatButton);

  OPERATION(OnClickPause);
  OPERATION(OnClickChat) {}  // nobody chats in fights

 private:
  void Awake() override;
  void OnGameOver();
  void ShowButtons(bool show);
};
