// Types its label's text letter by letter, again and again, in real time.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class UILabelAnimStyle : public Component {
  COMPONENT(UILabelAnimStyle, Component)
  Ref<UILabel> m_label;  // the one on its object by default
  FIELD(float, m_char_display_interval) = 0.25f;

 private:
  void OnEnable() override;
  void Update() override;

  std::string m_orig_text;
  int m_index = 0;  // letters shown
  float m_update_timer = 0;
  bool known_ = false;
};
