// Lets a hero roll, and rests for a moment then.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

class RollingBtnUI : public Component {
  COMPONENT(RollingBtnUI, Component)
  FIELD(Ref<UISprite>, m_BtnCDMask);
  FIELD(Ref<UILabel>, m_cd_time_label);
  static constexpr float m_cd_timer_max = 1;

  void StartCountDown();

 private:
  void Update() override;
  void SetCDMask(bool shown);

  float m_cd_timer_current = 0;
};
