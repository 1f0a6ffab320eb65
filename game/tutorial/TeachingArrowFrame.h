// The hand that points: it flies in once, then taps. It moves in real time, also while the fight stands still.
#pragma once

#include "engine/world/Animation.h"
#include "game/game.h"

class TeachingArrowFrame : public Component {
  COMPONENT(TeachingArrowFrame, Component)
  FIELD(Ref<Animation>, m_handAnim);
  FIELD(Ref<Animation>, m_handAnim_2);  // the way in

 private:
  void OnEnable() override { m_fStartTime = Time::real_now; }
  void Update() override;
  double m_fStartTime = 0;
};
