// Glides of the game's own: a number that counts, and a way along a curve.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UITweener.h"
#include "game/game.h"

class TweenNumberText : public UITweener {
  COMPONENT(TweenNumberText, UITweener)
  FIELD(int, from);
  FIELD(int, to) = 100;
  FIELD(std::string, pre_str);
  FIELD(std::string, next_str);
  FIELD(bool, updateTable);  // the table around it follows its width

  static Ref<TweenNumberText> Begin(const Ref<UILabel>& label, float duration, int first, int last);
  int value() const { return true_value; }
  void SetValue(int value);

 private:
  void Apply(float factor) override;
  int true_value = 0;
};

class TweenCurve : public UITweener {
  COMPONENT(TweenCurve, UITweener)
  FIELD(Vec3, from) = Vec3(0);
  FIELD(Vec3, center) = Vec3(0);  // draws the way to its side
  FIELD(Vec3, to) = Vec3(0);
  FIELD(bool, worldSpace);

  // From where the object is now.
  static Ref<TweenCurve> Begin(SceneObject& object, float duration, const Vec3& center, const Vec3& to,
                               bool worldSpace = false);
  Vec3 value() const { return worldSpace ? object().position() : object().localPosition(); }
  void SetValue(const Vec3& place);

 private:
  void Apply(float factor) override;
};
