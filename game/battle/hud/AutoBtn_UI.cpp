/*
 * Shows on or off by the picture and, where the object has a TweenAlpha, by its pulse.
 */
#include "game/battle/hud/AutoBtn_UI.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/UITweener.h"

REGISTER(AutoBtn_UI)

void AutoBtn_UI::SetAutoAttackBG(bool on) {
  const auto sprite = object().GetComponent<UISprite>();
  sprite->SetSprite(m_sprite + (on ? "_on" : "_off"));
  if (const auto pulse = object().GetComponent<TweenAlpha>()) {
    pulse->SetEnabled(!on);
    // The pulse may stop at any point and leave the button half faded.
    if (on) pulse->SetValue(1);
  }
}
