#pragma once

#include <time.h>

// The main thread's own, in milliseconds: others may use the machine meanwhile.
inline double ProcessorTime(clockid_t whose = CLOCK_THREAD_CPUTIME_ID) {
  timespec time;
  clock_gettime(whose, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}
