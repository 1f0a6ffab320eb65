// The name of a hero over his head: written, or a picture of it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

class MainMemberNameUnit : public Component {
  COMPONENT(MainMemberNameUnit, Component)
  FIELD(Ref<UITexture>, m_CharNameTex);
  FIELD(Ref<UILabel>, m_CharNameLabel);

  void SetCharNameTex(const std::string& picture);  // none: neither
  void SetCharNameLabel(const std::string& text);
};
