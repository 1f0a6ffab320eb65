// One of the roads that a cart can take.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/game.h"

class EscortPathUnit : public Component {
  COMPONENT(EscortPathUnit, Component)
  FIELD(int, m_iPathId);  // also the stage that lies along it
  FIELD(Ref<UITexture>, m_Path_BG);

  void LoadingBGTex();
};
