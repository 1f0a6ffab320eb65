/*
 * Shrinks the shadow evenly with height: half size at 1.45, none from 2.9 up.
 */
#include "game/battle/TextureShadow.h"

REGISTER(TextureShadow)

float TextureShadow::SizeAt(float height) const {
  constexpr float kGone = 2.9f;
  return m_size * std::clamp(1 - height / kGone, 0.0f, 1.0f);
}
