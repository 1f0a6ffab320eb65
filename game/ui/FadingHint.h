// Hints that come up at once and fade by themselves.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

inline void ShowFadingHint(const Ref<UIWidget>& hint, const std::string& text) {
  SceneObject& object = hint->object();
  object.GetComponentInChildren<UILabel>()->SetText(text);
  object.SetActive(false);  // a fade that is under way begins anew
  hint->SetAlpha(1);
  object.SetActive(true);
}
inline void ShowFadingHint(const Ref<UIWidget>& hint, const std::string& text, const Vec3& place) {
  hint->object().SetLocalPosition(place);
  ShowFadingHint(hint, text);
}
