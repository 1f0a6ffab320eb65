// Looks at all who fight a duel, and sees wider when they part.
#pragma once

#include "game/battle/hud/CharacterCameraBase.h"

class PvpCamera : public CharacterCameraBase {
  COMPONENT(PvpCamera, CharacterCameraBase)
  FIELD(float, m_FovViewRangeMin) = 1;
  FIELD(float, m_FovViewRangeMax) = 9;
  FIELD(float, m_FovViewMagnification) = 16;  // degrees that it sees for each metre
  FIELD(float, m_CmaFovLerpSpeed) = 2;

 private:
  void Start() override;
  void FixedUpdate() override;
  void UpdateFocusPos() override;
  void OnStageReady() override;
  void OnScreenStartFadeIn() override { OnStageReady(); }
  float WantedRange() const;

  float m_FovViewRange_Current = 0;
  bool m_bCameraWorking = false;
};
