// Frames in real time, as many a second as the game aims at.
#pragma once

#include <chrono>

class FramePace {
 public:
  // A frame, for the time that has passed since the last one.
  void Run();
  // Until the next one is due, but at once while the player waits for a new place to be whole. What has been loaded is
  // taken out one thing a frame, and a login's answers come one by one: while there is more of it, frames that nobody
  // sees go on with that.
  void Wait(bool whole = true);
  double SinceLast() const { return RealTime() - last_; }  // in seconds

 private:
  static double RealTime();

  double last_ = RealTime();
  std::chrono::steady_clock::time_point next_;
};
