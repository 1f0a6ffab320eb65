// Small things that many parts of the game share. For the rest of their kind see std::ranges.
#pragma once

#include <limits>

#include "game/game.h"

template <class Items> using ItemOf = std::decay_t<decltype(*std::declval<const Items&>().begin())>;

namespace PmArray {
template <class Items> bool IsInRange(const Items& items, int index) { return index >= 0 && index < std::ssize(items); }
template <class Items> ItemOf<Items> TryGetValue(const Items& items, int index) {
  return IsInRange(items, index) ? items[index] : ItemOf<Items>();
}
}  // namespace PmArray

// The first with the smallest or largest value. Who is out of the question has the worst there is, and is never
// chosen: where nobody else is left, the default comes back.
namespace PmList {
template <class Items, class F, class Better>
ItemOf<Items> Most(const Items& items, F&& value, float best, Better&& better) {
  ItemOf<Items> most{};
  for (const auto& item : items) {
    const float its = value(item);
    if (!better(its, best)) continue;
    most = item;
    best = its;
  }
  return most;
}
template <class Items, class F> ItemOf<Items> Min(const Items& items, F&& value) {
  return Most(items, value, std::numeric_limits<float>::max(), std::less());
}
}  // namespace PmList
