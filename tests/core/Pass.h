#pragma once

#include "engine/scenes/Frame.h"

constexpr double kFrame = 1 / 60.0;

// Lets so many seconds of game time go by, in frames of a slow phone unless the test looks closer.
inline void Pass(double seconds, double frame = 0.05) {
  for (int i = static_cast<int>(seconds / frame + 0.5); i > 0; --i) engine::Frame::Run(static_cast<float>(frame));
}
