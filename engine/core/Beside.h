// Work that takes longer than a frame, on threads of its own.
#pragma once

#include <atomic>
#include <future>
#include <memory>

namespace engine::Beside {

inline std::atomic<int> running = 0;
struct Mark {
  Mark() { ++running; }
  ~Mark() { --running, running.notify_all(); }
};

template <class F> auto Start(F work) {
  return std::async(std::launch::async, [work = std::move(work), mark = std::make_unique<Mark>()]() mutable {
    const auto until_the_end = std::move(mark);
    return work();
  });
}

// Waits for all of it. A process that ends before would take from the threads what they work with.
inline void Finish() {
  for (int left = running; left > 0; left = running) running.wait(left);
}

}  // namespace engine::Beside
