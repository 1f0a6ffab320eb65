// The background that many screens share.
#pragma once

#include "game/app/GameEventManager.h"

class MenuUIBGManager : public Component {
  COMPONENT(MenuUIBGManager, Component)

 private:
  void Start() override;
  void Show(GameEvent&) { object().SetActive(true); }
  void Hide(GameEvent&) { object().SetActive(false); }
};
