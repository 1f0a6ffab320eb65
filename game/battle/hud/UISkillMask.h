// The shade over a skill that rests. It shrinks with the game's time.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class UISkillMask : public Component {
  COMPONENT(UISkillMask, Component)
  void InitCD(float total) { m_total = total; }
  void ResetCD(float total);  // and nothing rests
  void SetCD(float left);
  void StartCD();
  void StopCD() { m_counts = false; }  // the shade stays as it is

 private:
  void Update() override;
  void SetFill(float part) { object().GetComponent<UISprite>()->SetFillAmount(part); }

  float m_total = 0;
  float m_left = 0;
  bool m_counts = false;
};
