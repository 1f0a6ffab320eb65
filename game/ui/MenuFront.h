// What lies over everything in the lobby, also over its bars. It comes and goes with the menus.
#pragma once

#include "game/game.h"

class MenuFront : public Component {
  COMPONENT(MenuFront, Component)

 private:
  void Awake() override { object().root()->KeepAcrossLoads(); }
  void OnSceneLoaded(const std::string& scene) override;
};
