// A step of a lesson on the screen: a mask with a hole over what is to be touched, a hand that points there, and what
// is said about it.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/tutorial/TeachingManager.h"

class TeachingUnitUI : public Component {
  COMPONENT(TeachingUnitUI, Component)
  // Hidden until TeachingUI shows it.
  static TeachingManager::ShownStep Make(const Row<TeachingUnit>& unit);

  const Row<TeachingUnit>& unit() const { return m_unit; }
  void Show();
  void Hide();
  void PartHide();     // the mask stays
  void ResumeFight();  // if the step has paused it
  void Unlock() { m_bLock = false; }
  // Where a finger does what the step wants, in pixels; none while there is nothing to touch.
  std::optional<Vec2> Place() const;

  OPERATION(OnClick);

 private:
  void LateUpdate() override;
  void InitBoxFrame();
  void InitTalker();
  Ref<SceneObject> WhatConfirms() const;  // the button, or the whole box
  void OnBoxConfirm(Ref<SceneObject>);
  bool AddTrigger();  // false when there is nobody to wait for
  void PointAt(const Vec3& target);
  std::optional<Vec3> FindTarget();  // in the world of the widgets
  void WaitForTarget();
  void SetHole(const Rect& hole);

  Row<TeachingUnit> m_unit;
  Ref<SceneObject> m_BoxFrame;
  Ref<SceneObject> m_ArrowFrame;
  Ref<SceneObject> m_target;
  Rect m_hole{0, 0, 0, 0};  // from its lower left corner, as the mask's own places
  float m_seen = 0;         // seconds on the screen
  float m_missing = 0;      // the same, without a target
  float m_locked = 0;       // the same, that it has waited for its screen
  bool m_bClicked = false;
  bool m_bLock = false;
  bool m_paused = false;  // the fight, by this step
  bool m_part_hidden = false;
};
