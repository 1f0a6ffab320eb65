#include "engine/core/Waiting.h"

namespace engine {

void StepList::Add(Component& component) {
  component.places_[kind_] = static_cast<int>(components_.size());
  components_.push_back(&component);
}
void StepList::Remove(Component& component) {
  int& place = component.places_[kind_];
  if (place < 0) return;
  components_[place] = nullptr;
  place = -1;
  holes_ = true;
}

Routines& Waiting::routines_ = []() -> Routines& {
  auto& routines = *new Routines;
  routines.on_error = [](Object* owner, std::exception_ptr error) {
    LogException(error, owner ? Where(*owner, "a routine") : "a routine");
  };
  return routines;
}();

void Waiting::Bury() {
  while (!dead_.components.empty() || !dead_.trees.empty()) {
    auto dead = std::exchange(dead_, {});
    routines_.Sweep();
    std::vector<Component*> all;
    for (auto& component : dead.components) all.push_back(component.get());
    for (auto& tree : dead.trees) {
      tree->ReadAsNone(false);
      tree->Walk([&](SceneObject& object) {
        for (auto& component : object.components_) all.push_back(component.get());
      });
    }
    for (auto* component : all) component->ReadAsNone(false);
    for (auto* component : all) {
      if (std::exchange(component->on_, false)) Guard(*component, "OnDisable", [&] { component->OnDisable(); });
    }
    for (auto* component : all) {
      if (component->awake_) Guard(*component, "OnDestroy", [&] { component->OnDestroy(); });
    }
    for (auto* component : all) component->ReadAsNone(true);
  }
}

}  // namespace engine
