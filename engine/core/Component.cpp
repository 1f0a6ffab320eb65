/*
 * Keeps the hooks of a component and its places in the step lists in line with its switches.
 * Refresh works out whether it is on and acts only on a change. Routines, timed calls and removed
 * components go into lists of Waiting, which the methods here fill and thin out.
 */
#include "engine/core/Component.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Waiting.h"

namespace engine {

REGISTER(Component)

int NextId() {
  static int last = 0;
  return ++last;
}

Component::Component() : id_(NextId()) {}
Component::~Component() = default;

void Component::SetEnabled(bool enabled) {
  enabled_ = enabled;
  // Without an object only the switch is stored, since Refresh reads object_->active_.
  if (object_) Refresh();
}

void Component::Refresh() {
  const bool on = awake_ && enabled_ && !destroyed_ && object_->active_;
  if (on == on_) return;
  // Set before the hooks run: a hook that switches the component again is then compared with the
  // new state.
  on_ = on;
  if (on) {
    if (started_) BeginSteps();
    if (!started_) Waiting::starts_.push_back(this);
    Guard(*this, "OnEnable", [&] { OnEnable(); });
  } else {
    EndSteps();
    Guard(*this, "OnDisable", [&] { OnDisable(); });
  }
}

void Component::BeginSteps() {
  for (int kind = 0; kind < 4; ++kind) {
    // A place below 0 means that it is not in that list.
    if (steps_[kind] && places_[kind] < 0) Waiting::steps_[kind].Add(*this);
  }
}
void Component::EndSteps() {
  for (int kind = 0; kind < 4; ++kind) {
    if (places_[kind] >= 0) Waiting::steps_[kind].Remove(*this);
  }
}

// The class has no step of its own, or this would not have been called: never again.
void Component::FixedUpdate() { steps_[0] = false, Waiting::steps_[0].Remove(*this); }
void Component::Update() { steps_[1] = false, Waiting::steps_[1].Remove(*this); }
void Component::Animate() { steps_[2] = false, Waiting::steps_[2].Remove(*this); }
void Component::LateUpdate() { steps_[3] = false, Waiting::steps_[3].Remove(*this); }

void Component::Remove() {
  if (destroyed_) return;
  auto& all = object_->components_;
  auto place = std::ranges::find(all, this, [](auto& component) { return component.get(); });
  End();
  // Moved out before the erase, so that an empty entry is dropped and not the component whose
  // method is still running.
  Waiting::dead_.components.push_back(std::move(*place));
  all.erase(place);
  ++SceneObject::tree_changes_;
}

void Component::End() {
  destroyed_ = true;
  EndSteps();
  ReadAsNone(true);
}

void Component::StartRoutine(Routine routine) {
  if (!object_->active_ || destroyed_) return;
  Waiting::routines_.Start(this, std::move(routine));
}
void Component::StopRoutines() {
  Waiting::routines_.StopIf([this](Object& owner) { return &owner == this; });
}

int Component::CallLater(float seconds, Callback<> callback, float repeat) {
  Waiting::calls_.push_back(
      {++Waiting::last_call_, Time::now + seconds, repeat, Time::frame, this, std::move(callback)});
  return Waiting::last_call_;
}
void Component::CancelCalls(const Callback<>& callback) {
  // Goes by the callback alone, whichever component asked for the call, and takes out repeated
  // entries too.
  std::erase_if(Waiting::calls_, [&](auto& call) { return call.callback == callback; });
}
void Component::CancelCall(int id) {
  std::erase_if(Waiting::calls_, [&](auto& call) { return call.id == id; });
}

void Component::TellSceneLoaded(const std::string& scene) {
  if (awake_) Guard(*this, "OnSceneLoaded", [&] { OnSceneLoaded(scene); });
}

std::string Where(const Object& receiver, const char* what) {
  // A receiver that is no component has no way to show, so the brackets are left out. Otherwise
  // the names of the parents are put in front, one by one.
  const auto* component = dynamic_cast<const Component*>(&receiver);
  auto* object = component ? &component->object() : nullptr;
  std::string way = object ? object->name : "";
  while (object && (object = object->parent().get())) way = object->name + "/" + way;
  return std::string(receiver.GetType().name) + "." + what + (way.empty() ? "" : " (" + way + ")");
}

}  // namespace engine
