// Each way to upgrade something. ShowMenu also comes when the kind changes: the screen then fills itself anew.
#pragma once

#include "game/game.h"

class Strengthen_BaseUI : public Component {
  COMPONENT(Strengthen_BaseUI, Component)
  virtual void ShowMenu() { object().SetActive(true); }
  virtual void HideMenu() { object().SetActive(false); }
};
