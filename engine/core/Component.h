// What a scene object does: each component is one thing that it can do.
#pragma once

#include "engine/core/Kind.h"
#include "engine/core/Log.h"
#include "engine/core/Maths.h"

namespace engine {

class Collider;
class SceneObject;
class StepList;

// A component wakes inside the call that makes, copies or loads its object, with all scene fields set, and its first
// step comes later. The hooks are called by the engine, which logs what they throw and goes on.
class Component : public Object {
  COMPONENT(Component, Object)
  Component();
  ~Component() override;

  SceneObject& object() const { return *object_; }
  int id() const { return id_; }
  bool enabled() const { return enabled_; }
  void SetEnabled(bool enabled);
  // Enabled, awake, and its object active in the scene.
  bool IsOn() const { return on_; }
  // Removes this component, not its object.
  void Remove();

  // Runs to the first wait before it returns. Routines end when the object is switched off or the component goes.
  void StartRoutine(Routine routine);
  void StopRoutines();

  // Calls an operation after so many seconds of game time, never in this frame, also while the object is off. The
  // number can cancel it; a time to repeat makes it come again and again.
  template <class T> int CallLater(float seconds, void (T::*operation)(), float repeat = 0) {
    return CallLater(seconds, Callback<>(static_cast<T*>(this), operation), repeat);
  }
  int CallLater(float seconds, Callback<> callback, float repeat = 0);
  template <class T> void CancelCalls(void (T::*operation)()) {
    CancelCalls(Callback<>(static_cast<T*>(this), operation));
  }
  void CancelCalls(const Callback<>& callback);
  void CancelCall(int call);

  void TellSceneLoaded(const std::string& scene);
  virtual void MarkChanged() {}  // a clip has set one of its fields

 protected:
  virtual void Awake() {}
  virtual void OnEnable() {}
  virtual void Start() {}
  // These four are called only where a class has its own, in this order.
  virtual void FixedUpdate();  // 60 times in a second of game time
  virtual void Update();
  virtual void Animate();  // for what moves by itself: tweens, clips, particles
  virtual void LateUpdate();
  virtual void OnDisable() {}
  virtual void OnDestroy() {}

  virtual void OnSceneLoaded(const std::string&) {}
  virtual void OnApplicationPause(bool) {}

  // Contacts of the colliders on this object, and of those that its body carries.
  virtual void OnTriggerEnter(Ref<Collider>) {}
  virtual void OnTriggerExit(Ref<Collider>) {}
  virtual void OnCollisionEnter(Ref<Collider>) {}

  // What a touch does to the object whose tap area it hit, in UI units.
  virtual void OnPress(bool) {}
  virtual void OnClick() {}
  virtual void OnDoubleClick() {}
  virtual void OnHover(bool) {}
  virtual void OnSelect(bool) {}
  virtual void OnDragStart() {}
  virtual void OnDrag(Vec2) {}
  virtual void OnDragEnd() {}
  virtual void OnDrop(Ref<SceneObject>) {}
  virtual void OnScroll(float) {}

 private:
  friend class Frame;
  friend class Waiting;
  friend class SceneObject;
  friend class StepList;
  friend class Events;
  friend class Bodies;
  // Brings OnEnable, OnDisable and the steps in line with the switches.
  void Refresh();
  void BeginSteps();
  void EndSteps();
  void End();

  SceneObject* object_ = nullptr;
  int id_;
  int places_[4] = {-1, -1, -1, -1};          // in the lists of steps
  bool steps_[4] = {true, true, true, true};  // whether the class has its own
  bool enabled_ = true;
  bool awake_ = false;
  bool started_ = false;
  bool on_ = false;
  bool destroyed_ = false;
};

// "MenuUI.OnClick (Menu/Window)": what was called, and the way to the object that has it.
std::string Where(const Object& receiver, const char* what);

// Calls into the game end here: what they throw is logged, and the caller goes on.
template <class F> void Guard(const Object& receiver, const char* what, F&& call) {
  try {
    call();
  } catch (...) {
    LogException(std::current_exception(), Where(receiver, what));
  }
}

}  // namespace engine
