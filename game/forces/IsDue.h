// For what the server is asked only now and then.
#pragma once

#include "engine/core/Time.h"

// Whether it is time again. The next time is so many seconds later.
inline bool IsDue(double& time, double pause) {
  if (time >= Time::real_now) return false;
  time = Time::real_now + pause;
  return true;
}
