#pragma once

#include "game/battle/hud/Player3DUI_Interface.h"

// Over the head of somebody who is only looked at: it shows no numbers.
class Target_UI : public Player3DUI_Interface {
  COMPONENT(Target_UI, Player3DUI_Interface)
  FIELD(Ref<SceneObject>, m_target_icon);

 private:
  void Start() override { m_target_icon->SetActive(false); }
};
