// The emblem of somebody's force.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class ObjSetForceIcon : public Component {
  COMPONENT(ObjSetForceIcon, Component)
  FIELD(Ref<UISprite>, m_forceIconSprite);

  void SetForceSprite(const std::string& force_id);  // none hides it
};
