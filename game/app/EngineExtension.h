// Small things that many parts of the game share. For the rest of their kind see std::ranges.
#pragma once

#include "game/game.h"

namespace EngineExtension {
template <class T> Ref<T> GetComponentAutoBinding(const Ref<SceneObject>& obj) { return obj->GetOrAdd<T>(); }
}  // namespace EngineExtension

namespace PmArray {
template <class Array> bool IsInRange(const Array& array, int index) { return index >= 0 && index < std::ssize(array); }
template <class Array> typename Array::value_type TryGetValue(const Array& array, int index) {
  return IsInRange(array, index) ? array[index] : typename Array::value_type();
}
}  // namespace PmArray

// The first with the smallest or largest value; the default when there is none.
namespace PmList {
template <class List, class F> typename List::value_type Min(const List& list, F&& value) {
  const auto found = std::ranges::min_element(list, {}, value);
  return found == std::ranges::end(list) ? typename List::value_type() : *found;
}
template <class List, class F> typename List::value_type Max(const List& list, F&& value) {
  const auto found = std::ranges::max_element(list, {}, value);
  return found == std::ranges::end(list) ? typename List::value_type() : *found;
}
}  // namespace PmList

// Its object stays when another scene opens.
class DontDestroyObj : public Component {
  COMPONENT(DontDestroyObj, Component)

 private:
  void Awake() override { object().root()->KeepAcrossLoads(); }
};
