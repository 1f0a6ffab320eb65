// The power gauge: filling up, then calling for the burst. It moves in real time, also while the game stands still.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/game.h"

class powerBarControl : public Component {
  COMPONENT(powerBarControl, Component)
  FIELD(Ref<Animation>, anim);                              // "start", then "loop"
  FIELD(std::array<Ref<SceneObject>, 8>, skillword_icons);  // shown while it is full
  FIELD(std::array<Ref<SceneObject>, 5>, default_icons);    // and while it isn't
  FIELD(Ref<UISprite>, power_bar);

  void playidle();
  void playStart();
  void ChangePowerbarMode() { SetLayout(true); }   // a ring around the button: the joystick needs room
  void ReturnOriginalMode() { SetLayout(false); }  // a bar

 private:
  void Update() override;
  void SetBarAlpha(float alpha);
  void SetLayout(bool ring);

  const char* m_clip = nullptr;  // the one that plays
  float m_time = 0;
};
