// A hero who stands in a room, outside fights: he fades in and out, idles, and acts when he is asked to.
#pragma once

#include "game/game.h"

class CharAnimatorControl;

class SoloComponent : public Component {
  COMPONENT(SoloComponent, Component)
  std::string m_cid;      // gives him a voice
  std::string m_char_sn;  // he glows as far as this owned hero has been strengthened
  bool m_bShowShadow = true;

  void StartFadin();
  void StartFadout();  // and is off then
  // 0: as in the lobby; 1: as when he gets a star. Not while he does so.
  OPERATION(A_to_Solo, int action);
  OPERATION(StartMotion_Idle);

 private:
  void Awake() override;
  void Update() override;
  void Fade(float from, float to);
  void ShowShadowAndGlow(bool show);
  void SetupGlow();

  Ref<CharAnimatorControl> m_cac;
  float m_solo_timer = 0;  // until he can act again
  float m_fFadingTime = 0;
  float m_fFadingFrom = 0, m_fFadingTo = 1;
  bool m_bFadingDone = true;
};
