#include "engine/core/rows.h"

#include <algorithm>
#include <atomic>
#include <new>
#include <utility>

namespace engine {

// Memory for several. The last one that leaves frees it; whoever still lets others in counts as one.
struct alignas(std::max_align_t) AnyShared::Neighbours::Block {
  std::atomic<int> inside = 1;

  void Leave() {
    if (--inside == 0) ::operator delete(this);
  }
};

namespace {

constexpr std::size_t kCounters = 48;  // the room before an object for the counters of its owners

// Puts the counters there: tables have many thousand rows, and half as many pieces of memory. What make_shared does as
// well, but with more code for each type than the rest of a record needs.
template <class T, class Block> struct InFront {
  using value_type = T;
  template <class U> struct rebind { using other = InFront<U, Block>; };
  void* memory;
  Block* block;  // around it, if it has neighbours
  template <class U> operator InFront<U, Block>() const { return {memory, block}; }
  T* allocate(std::size_t) const {
    static_assert(sizeof(T) <= kCounters && kCounters % alignof(std::max_align_t) == 0);
    return static_cast<T*>(memory);
  }
  void deallocate(T*, std::size_t) const { block ? block->Leave() : ::operator delete(memory); }
};

thread_local AnyShared::Neighbours* neighbours = nullptr;

}  // namespace

AnyShared::Neighbours::Neighbours() : outer_(std::exchange(neighbours, this)) {}

AnyShared::Neighbours::~Neighbours() {
  neighbours = outer_;
  if (block_) block_->Leave();
}

AnyShared::Neighbours::Block* AnyShared::Neighbours::Take(std::size_t size, void*& place) {
  constexpr std::size_t kLargest = 1 << 15, kAligned = alignof(std::max_align_t);
  size = (size + kAligned - 1) / kAligned * kAligned;
  if (size > kLargest / 8) return nullptr;
  if (size > left_) {
    if (block_) block_->Leave();
    block_ = nullptr;
    size_ = std::min(kLargest, std::max(2 * size_, 4 * size));
    block_ = new (::operator new(size_)) Block;
    left_ = size_ - sizeof(Block);
  }
  place = reinterpret_cast<char*>(block_) + size_ - left_;
  left_ -= size;
  ++block_->inside;
  return block_;
}

std::shared_ptr<void> AnyShared::Make(std::size_t size, void (*construct)(void*), void (*destroy)(void*)) {
  InFront<char, Neighbours::Block> room{nullptr, nullptr};
  if (neighbours) room.block = neighbours->Take(kCounters + size, room.memory);
  if (!room.block) room.memory = ::operator new(kCounters + size);
  void* const place = static_cast<char*>(room.memory) + kCounters;
  try {
    construct(place);
  } catch (...) {
    room.deallocate(nullptr, 0);
    throw;
  }
  return {place, destroy, room};
}

}  // namespace engine
