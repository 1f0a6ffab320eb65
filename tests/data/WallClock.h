// The device's clock, as its player reads it: here it is that time of the day now.
#pragma once

#include <chrono>
#include <cstdlib>

#include "game/app/AppTime.h"

inline void SetWallClock(std::chrono::seconds time) {
  using namespace std::chrono;
  const auto utc = floor<seconds>(system_clock::now().time_since_epoch()) % hours(24);
  const int west = static_cast<int>((utc - time).count());
  const auto zone = (west < 0 ? "DAY-" : "DAY") + TimeTool::TotalSecondsToTimeString(std::abs(west));
  setenv("TZ", zone.c_str(), 1);
  tzset();
}
