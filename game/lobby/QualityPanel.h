// Names the quality at which the engine draws.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class QualityPanel : public Component {
  COMPONENT(QualityPanel, Component)
  FIELD(Ref<UILabel>, m_ui_level);

  // The settings screen changes it, not these.
  OPERATION(OnClick_Fastest) {}
  OPERATION(OnClick_Fast) {}
  OPERATION(OnClick_Simple) {}
  OPERATION(OnClick_Good) {}
  OPERATION(OnClick_Beautiful) {}
  OPERATION(OnClick_Fantastic) {}

 private:
  void Start() override;
};
