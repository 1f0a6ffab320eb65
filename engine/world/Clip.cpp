/*
 * Reads curves between their keys, and makes a copy of a clip in which each event has a time and
 * all stand in order.
 */
#include "engine/world/Clip.h"

namespace engine {

float ClipCurve::At(float time) const {
  const auto next = std::ranges::upper_bound(keys, time, {}, &Vec2::x);
  if (next == keys.begin()) return keys.empty() ? 0 : next->y;
  const auto last = next - 1;
  if (next == keys.end()) return last->y;
  // next lies strictly after time and last does not, so the divisor stays above zero even where
  // two keys share a time.
  const float part = (time - last->x) / (next->x - last->x);
  return glm::mix(last->y, next->y, linear ? part : part * part * (3 - 2 * part));
}

Clip Clip::Timed() const {
  Clip timed = *this;
  timed.length = std::max(length, 0.001f);
  const auto without = static_cast<float>(std::ranges::count_if(events, [](auto& event) { return event.time < 0; }));
  float place = 0;
  for (auto& event : timed.events) {
    event.on_the_way = event.time < 0;
    // Three untimed events in a clip of 0.6 seconds come at 0.2, 0.4 and 0.6.
    if (event.on_the_way) event.time = timed.length * ++place / without;
    event.time = std::min(event.time, timed.length);  // a rounded one would never come
  }
  std::ranges::stable_sort(timed.events, {}, &ClipEvent::time);
  return timed;
}

}  // namespace engine
