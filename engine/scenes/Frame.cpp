/*
 * Runs a frame in a fixed order: clocks, input and answers, physics in even steps, updates, timed
 * calls, animation, layout, drawing, and last the change of scenes. Starts are run before each
 * group of steps, so that new components are ready for it. Callbacks may add or destroy things, so
 * lists are taken out, copied or checked again while they are walked.
 */
#include "engine/scenes/Frame.h"

#include "engine/core/Beside.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"
#include "engine/device/Input.h"
#include "engine/device/Web.h"
#include "engine/device/Window.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UITapArea.h"
#include "engine/world/Animator.h"
#include "engine/world/Physics.h"

namespace engine {

// An exception leaves the inner loop only; the outer one moves past the thrower, so if number 2
// fails, number 3 is next. Empty places are closed after the walk, since indices would shift
// during it, and then each component is told its new place.
template <auto step> void StepList::Run(const char* name) {
  const std::size_t count = components_.size();  // who joins now waits for the next time
  Component* component = nullptr;
  for (std::size_t i = 0; i < count; ++i) {
    try {
      for (; i < count; ++i) {
        if ((component = components_[i])) (component->*step)();
      }
    } catch (...) {
      LogException(std::current_exception(), Where(*component, name));
    }
  }
  if (!std::exchange(holes_, false)) return;
  std::erase(components_, nullptr);
  for (std::size_t i = 0; i < components_.size(); ++i) components_[i]->places_[kind_] = static_cast<int>(i);
}

void Frame::Run(float seconds) {
  static float behind = 0;          // game time that the physics has still to catch up with
  constexpr float kEarly = 0.004f;  // a step may come this much early, so that each frame of 1/60 s has exactly one
  ++Time::frame;
  Time::real_delta = seconds;
  Time::real_now += seconds;
  // After a hang of 2 seconds the game moves on by a third of one, so physics has few steps to
  // catch up with.
  Time::delta = std::min(seconds * Time::scale, 1 / 3.0f);
  Time::now += Time::delta;

  Window::Poll();
  Input::Step();
  Web::Poll();
  // Taken out first: what these calls add to the list waits for the next frame.
  for (auto& call : std::exchange(next_, {})) {
    try {
      call();
    } catch (...) {
      LogException(std::current_exception(), "an answer");
    }
  }
  UIEvents::Step();

  RunStarts();
  const float frame_time = Time::delta;
  // Code in a physics step reads the step's length here, not the frame's.
  Time::delta = Time::kPhysicsStep;
  for (behind += frame_time; behind >= Time::kPhysicsStep - kEarly; behind -= Time::kPhysicsStep) {
    steps_[0].Run<&Component::FixedUpdate>("FixedUpdate");
    Animator::StepAll();
    RunStarts();
    Physics::Step();
    routines_.Step(Phase::kPhysics);
  }
  Time::delta = frame_time;

  RunStarts();
  steps_[1].Run<&Component::Update>("Update");
  routines_.Step(Phase::kFrame);
  RunCalls();

  RunStarts();
  steps_[2].Run<&Component::Animate>("Animate");
  UIAnchor::ApplyAll();
  UILayout::RunAll();
  steps_[3].Run<&Component::LateUpdate>("LateUpdate");

  draw();
  routines_.Step(Phase::kEndOfFrame);
  Bury();
  Scenes::Change();
}

void Frame::Pause(bool paused) {
  for (auto& root : SceneObject::Roots()) {
    if (!root) continue;  // another one has destroyed it
    for (auto& component : root->GetComponentsInChildren<Component>()) {
      if (component && component->awake_) {
        Guard(*component, "OnApplicationPause", [&] { component->OnApplicationPause(paused); });
      }
    }
  }
  if (paused) Beside::Finish();  // nobody knows whether there will be another frame
}

void Frame::RunStarts() {
  while (!starts_.empty()) {
    for (auto& component : std::exchange(starts_, {})) {
      // One that is off leaves the list without its Start.
      if (!component || !component->on_ || component->started_) continue;
      // Set before the call, so that a second entry or an exception does not start it twice.
      component->started_ = true;
      Guard(*component, "Start", [&] { component->Start(); });
      if (component && component->on_) component->BeginSteps();
    }
  }
}

void Frame::RunCalls() {
  if (Time::delta == 0) return;  // the game stands still
  std::erase_if(calls_, [](auto& call) { return !call.owner; });
  std::vector<Call> due;
  for (auto& call : calls_) {
    // A call made in this frame waits for a later one, even without delay.
    if (call.due <= Time::now && call.made < Time::frame) due.push_back(call);
  }
  if (due.empty()) return;
  std::ranges::stable_sort(due, {}, &Call::due);
  for (auto& call : due) {
    // Looked up again by its number, as callbacks may have moved or removed entries.
    auto place = std::ranges::find(calls_, call.id, &Call::id);
    if (place == calls_.end() || !place->owner) continue;  // an earlier one has ended it
    if (call.repeat > 0) {
      // Due at 1 and repeated every 0.5, it is next due at 1.5; if it is already 3, then at 3, so
      // missed rounds are not made up for.
      place->due = std::max(place->due + call.repeat, Time::now);
    } else {
      calls_.erase(place);
    }
    Guard(*call.owner, "a timed call", [&] { call.callback(); });
  }
}

}  // namespace engine
