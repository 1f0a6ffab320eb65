// A stamp lands on what is done.
#pragma once

#include "engine/ui/UITweener.h"

inline void LandStamp(SceneObject& stamp) {
  stamp.SetLocalScale(Vec3(1.4f));
  TweenScale::Begin(stamp, 0.15f, Vec3(1))->m_curve = UITweener::Curve::EaseIn;
}
