// One frame after the other, always in the same order.
#pragma once

#include "engine/core/Waiting.h"

namespace engine {

class Frame : Waiting {
 public:
  // A whole frame in which so many real seconds have passed.
  static void Run(float seconds);
  // Shows the frame once all has moved. What is made after that waits for the next one, which starts it first.
  static inline std::function<void()> draw = [] {};
  using Waiting::Next;
  // The application goes to the background or comes back.
  static void Pause(bool paused);

 private:
  static void RunStarts();
  static void RunCalls();
};

}  // namespace engine
