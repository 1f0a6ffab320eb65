// What waits for its moment in a frame: steps, routines, timed calls, and what has been destroyed.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

// The components that have a step of one kind, in the order in which they were switched on.
class StepList {
 public:
  explicit StepList(int kind) : kind_(kind) {}
  void Add(Component& component);
  void Remove(Component& component);
  template <auto step> void Run(const char* name);

 private:
  int kind_;
  bool holes_ = false;
  std::vector<Component*> components_;
};

class Waiting {
 public:
  // Calls in the next frame, whatever the game's clock does: for answers that must not come inside the question.
  static void Next(std::function<void()> call) { next_.push_back(std::move(call)); }

 private:
  friend class Component;
  friend class SceneObject;
  friend class Frame;
  static void Bury();

  struct Call {
    int id;
    double due;
    float repeat;
    long made;          // the frame
    Ref<Object> owner;  // the call goes with it
    Callback<> callback;
  };
  struct Dead {
    std::vector<std::unique_ptr<Component>> components;
    std::vector<std::unique_ptr<SceneObject>> trees;
  };
  // Never destroyed: at the end of the program nothing may run any more.
  static inline auto& steps_ = *new std::array<StepList, 4>{StepList(0), StepList(1), StepList(2), StepList(3)};
  static inline auto& starts_ = *new std::vector<Ref<Component>>;
  static Routines& routines_;
  static inline auto& calls_ = *new std::vector<Call>;
  static inline auto& next_ = *new std::vector<std::function<void()>>;
  static inline auto& dead_ = *new Dead;
  static inline int last_call_ = 0;
};

}  // namespace engine
