// A named piece of animation: what moves on an object and below it, and which operations it calls.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

struct ClipCurve {
  RECORD(ClipCurve)
  FIELD(std::string, object);  // the name of what it moves; none: the animated object itself
  // "position.x", "angles.z", "scale", "active", or a component's field: "m_colour.a".
  FIELD(std::string, member);
  FIELD(std::vector<Vec2>, keys);  // each a time in seconds and a value
  FIELD(bool, linear) = false;     // the same speed all the way; else it eases in and out of each key

  float At(float time) const;
};

// A call by name on the animated object, or on the nearest one above that has the operation.
struct ClipEvent {
  RECORD(ClipEvent)
  FIELD(std::string, call);
  FIELD(float, time) = -1;  // none: all such are spread evenly, the last at the end, also when it runs backwards
  FIELD(std::string, text);
  FIELD(float, number) = 0;  // goes along where there is no text
  bool on_the_way = false;   // had no time of its own
};

struct Clip {
  RECORD(Clip)
  FIELD(std::string, name);
  FIELD(float, length) = 0.5f;
  FIELD(bool, loop) = false;
  FIELD(std::vector<ClipCurve>, curves);
  FIELD(std::vector<ClipEvent>, events);

  // With a time for every event, and in their order.
  Clip Timed() const;
};

}  // namespace engine
