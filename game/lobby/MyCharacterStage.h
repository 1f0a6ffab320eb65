// The team behind the menu.
#pragma once

#include "game/app/GameEventManager.h"

class MyCharacterStage : public Component {
  COMPONENT(MyCharacterStage, Component)

 private:
  void Start() override;
  void ShowTeam();
  void Show(GameEvent&) { ShowTeam(); }
  void Hide(GameEvent&);
  std::vector<std::string> m_shown;
};
