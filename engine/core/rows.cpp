#include "engine/core/rows.h"

namespace engine {

namespace {

constexpr std::size_t kCounters = 48;  // the room before an object for the counters of its owners

// Puts the counters there: tables have many thousand rows, and half as many pieces of memory. What make_shared does as
// well, but with more code for each type than the rest of a record needs.
template <class T> struct InFront {
  using value_type = T;
  void* memory;
  template <class U> operator InFront<U>() const { return {memory}; }
  T* allocate(std::size_t) const {
    static_assert(sizeof(T) <= kCounters && kCounters % alignof(std::max_align_t) == 0);
    return static_cast<T*>(memory);
  }
  void deallocate(T*, std::size_t) const { ::operator delete(memory); }
};

}  // namespace

std::shared_ptr<void> AnyShared::Make(std::size_t size, void (*construct)(void*), void (*destroy)(void*)) {
  void* const memory = ::operator new(kCounters + size);
  void* const place = static_cast<char*>(memory) + kCounters;
  try {
    construct(place);
  } catch (...) {
    ::operator delete(memory);
    throw;
  }
  return {place, destroy, InFront<char>{memory}};
}

}  // namespace engine
