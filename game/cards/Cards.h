// The widgets of cards. Each layout holds only those that it needs, and switches off what its sample does not show.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/UITools.h"
#include "game/game.h"

namespace Cards {

inline void Switch(const Ref<SceneObject>& object, bool on) {
  if (object) object->SetActive(on);
}
// Hidden ones keep their place.
inline void Show(const Ref<UIWidget>& widget, bool shown) {
  if (!widget) return;
  if (shown) widget->object().SetActive(true);
  widget->SetAlpha(shown ? 1 : 0);
}
inline void Write(const Ref<UILabel>& label, std::string_view text) {
  if (!label) return;
  if (!text.empty()) label->object().SetActive(true);
  label->SetText(text);
}
inline void Write(const Ref<SceneObject>& card, const char* label, std::string_view text) {
  Write(UITools::GetComponentInChild<UILabel>(card, label), text);
}
inline void ShowStars(const std::vector<Ref<UISprite>>& stars, int count) {
  for (int i = 0; i < std::ssize(stars); ++i) Show(stars[i], i < count);
}
// Nobody sees the picture before while this one is on its way.
inline void Load(const Ref<UITexture>& widget, const std::string& picture) {
  if (!widget) return;
  widget->object().SetActive(true);
  if (widget->wanted() != picture) widget->SetTexture(nullptr);
  widget->Load(picture);
}

}  // namespace Cards
