// Things that a finger carries from one place to another.
#pragma once

#include "engine/ui/UITapArea.h"

namespace engine {

// Where a dropped item goes: under this object, or under another one that it names.
class UIDragDropContainer : public Component {
  COMPONENT(UIDragDropContainer, Component)
  FIELD(Ref<SceneObject>, m_reparentTarget);
};

// While it is carried it hangs under the drag root, over everything, and its tap area is closed.
class UIDragDropItem : public Component {
  COMPONENT(UIDragDropItem, Component)
  // Which drags pick it up: those that go more sideways, or more up and down, than the other way. The rest scrolls the
  // list. Or none, but a finger that rests on it.
  enum class Restriction { None, Horizontal, Vertical, PressAndHold };
  FIELD(Restriction, m_restriction) = Restriction::None;
  FIELD(bool, m_clones) = false;  // the original stays, a copy is carried
  FIELD(float, m_holdTime) = 1;
  FIELD(bool, m_interactable) = true;
  // What carried items hang under; the UI's root by default.
  static inline Ref<SceneObject> drag_root;

  bool isCarried() const { return carried_; }

 protected:
  // What a derived class changes: leaving its place, and what a drop into a container (or on none) does.
  virtual void OnCarryStart();
  virtual void OnCarryRelease(Ref<UIDragDropContainer> container);
  void OnPress(bool pressed) override;
  void OnDragStart() override;
  void OnDrag(Vec2 delta) override;
  void OnDragEnd() override;
  void OnDisable() override;
  void Update() override;

 private:
  void PickUp();
  void LetGo();
  void GoHome();
  void PutInto(const Ref<SceneObject>& parent, const Vec3& place);
  Ref<SceneObject> home_;
  Vec3 home_place_{0};
  int home_index_ = 0;
  int touch_ = -1;  // that presses it
  float held_ = 0;
  bool carried_ = false;
  bool is_copy_ = false;
};

}  // namespace engine
