// The clocks of the frame. Only the frame and tests set them.
#pragma once

namespace engine::Time {

inline float scale = 1;       // how fast game time runs; 0 stands still
inline float delta = 0;       // this frame's game time in seconds, at most a third of one
inline float real_delta = 0;  // the time that really passed, also in the background
inline double now = 0;        // game time since the start
inline double real_now = 0;   // real time since the start, taken at the beginning of the frame
inline long frame = 0;

inline constexpr float kPhysicsStep = 1 / 60.0f;

}  // namespace engine::Time
