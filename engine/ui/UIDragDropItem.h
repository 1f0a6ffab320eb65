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
  // In which direction a drag picks it up; the other one scrolls the list.
  enum class Restriction { None, Horizontal, Vertical, PressAndHold };
  FIELD(Restriction, m_restriction) = Restriction::None;
  FIELD(bool, m_clones) = false;  // the original stays, a copy is carried
  FIELD(float, m_holdTime) = 1;
  // What carried items hang under; the UI's root by default.
  static inline Ref<SceneObject> drag_root;

  bool isCarried() const { return carried_; }

 protected:
  // What a derived class changes: where it comes from, and what a drop on an object (or on nothing) does.
  virtual void OnCarryStart() {}
  virtual void OnCarryRelease(Ref<SceneObject> under);
  void OnPress(bool pressed) override;
  void OnDragStart() override;
  void OnDrag(Vec2 delta) override;
  void OnDragEnd() override;
  void Update() override;

 private:
  void PickUp();
  Ref<SceneObject> home_;
  int place_ = 0;
  Ref<UIDragDropItem> carried_copy_;
  float held_ = -1;
  bool carried_ = false;
};

}  // namespace engine
