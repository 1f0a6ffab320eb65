// Something that is wanted on an errand.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/game.h"

class XiaTravelSpIconUnit : public Component {
  COMPONENT(XiaTravelSpIconUnit, Component)
  FIELD(Ref<UITexture>, m_CharIcon);
  FIELD(Ref<SceneObject>, m_LightObj);

  void Refresh(int speciality, bool filled);
};
