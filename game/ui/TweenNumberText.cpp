/*
 * Begin finds or adds the tween on its object, sets its ends and starts it anew, so a second call
 * takes over the running tween instead of adding another. Apply then turns a factor into a number
 * or a place.
 */
#include "game/ui/TweenNumberText.h"

#include "engine/formats/Text.h"
#include "game/app/Number.h"

REGISTER(TweenNumberText)
REGISTER(TweenCurve)

Ref<TweenNumberText> TweenNumberText::Begin(const Ref<UILabel>& label, float duration, int first, int last) {
  const auto tween = label->object().GetOrAdd<TweenNumberText>();
  tween->from = first;
  tween->to = last;
  tween->BeginAnew(duration);
  return tween;
}

void TweenNumberText::Apply(float factor) {
  // From 10 to 20, a factor of 0.3 gives 7 + 6 = 13.
  SetValue(RoundToInt(static_cast<float>(from) * (1 - factor) + static_cast<float>(to) * factor));
}

void TweenNumberText::SetValue(int value) {
  true_value = value;
  if (const auto label = object().GetComponent<UILabel>()) label->SetText(pre_str + Number(value) + next_str);
  if (!updateTable) return;
  const auto table = object().GetComponentInParents<UITable>();
  // Without a table above it the flag is cleared, which spares later steps the search.
  table ? table->RepositionLater() : void(updateTable = false);
}

Ref<TweenCurve> TweenCurve::Begin(SceneObject& object, float duration, const Vec3& center, const Vec3& to,
                                  bool worldSpace) {
  const auto tween = object.GetOrAdd<TweenCurve>();
  // Has to be set before value() is read, which chooses the world or the local position by it.
  tween->worldSpace = worldSpace;
  tween->from = tween->value();
  tween->center = center;
  tween->to = to;
  tween->BeginAnew(duration);
  return tween;
}

void TweenCurve::Apply(float factor) {
  const float rest = 1 - factor;
  // Halfway, from and to weigh a quarter each and center a half, so the way bends towards center
  // but need not touch it.
  SetValue(from * rest * rest + center * 2.0f * factor * rest + to * factor * factor);
}

void TweenCurve::SetValue(const Vec3& place) {
  worldSpace ? object().SetPosition(place) : object().SetLocalPosition(place);
}
