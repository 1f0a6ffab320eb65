// The name of a hero over his head.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class MainMemberNameUnit : public Component {
  COMPONENT(MainMemberNameUnit, Component)
  FIELD(Ref<UILabel>, m_name);
  void SetCharNameLabel(const std::string& text) { m_name->SetText(text); }
};
