// Who wants to hear of something, in the order in which they asked.
#pragma once

#include "engine/core/Log.h"

namespace engine {

template <class... Args> class Listeners {
 public:
  void Add(Callback<Args...> listener) {  // once each
    if (std::ranges::find(all_, listener) == all_.end()) all_.push_back(std::move(listener));
  }
  void Remove(const Callback<Args...>& listener) { std::erase(all_, listener); }
  void Set(Callback<Args...> listener) {  // instead of all others
    all_.clear();
    if (listener) all_.push_back(std::move(listener));
  }
  // They may add and remove others meanwhile. What one throws is logged, and the next one is called.
  void Call(const char* what, std::type_identity_t<Args>... args) const {
    for (const auto& listener : std::vector(all_)) {
      try {
        listener(args...);
      } catch (...) {
        LogException(std::current_exception(), what);
      }
    }
  }

 private:
  std::vector<Callback<Args...>> all_;
};

}  // namespace engine
