// The bar of a long list, which is only there while somebody scrolls, and a little longer. Stands on the list.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/game.h"

class TowerShowScrollBar : public Component {
  COMPONENT(TowerShowScrollBar, Component)
  FIELD(Ref<UIScrollBar>, m_scBar);

 private:
  void Awake() override;
  void OnEnable() override;
  void LateUpdate() override;
  float m_show_timer = 0;  // the seconds that it stays
  float m_alpha = 0;
};
