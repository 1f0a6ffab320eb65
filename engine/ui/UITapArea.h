// Where an object can be touched. Switching it off blocks a button without changing its look.
#pragma once

#include "engine/ui/UIWidget.h"

namespace engine {

class UIScrollView;

class UITapArea : public Component {
  COMPONENT(UITapArea, Component)
  FIELD(Vec2, m_size) = {0, 0};  // 0: the widget's own rectangle
  FIELD(Vec2, m_centre) = {0, 0};
  FIELD(bool, m_scrolls) = true;           // a drag that begins here moves the scroll view
  FIELD(Ref<UIScrollView>, m_scrollView);  // the nearest one above by default

  Rect rect() const;
  // Covers all active widgets on the object and below it.
  void FitToWidgets();
  bool Contains(const Vec3& world) const;
  Ref<UIScrollView> scrollView() const;

 private:
  void OnEnable() override;
  void OnDisable() override;
};

// Brings touches to the topmost tap area under them: press, drag, release, then click.
namespace UIEvents {

// Called once a frame, before any step.
void Step();

inline bool enabled = true;
inline bool multi_touch = true;
// While it is closed, new presses on widgets are dropped; releases and drags still arrive. Calls can nest.
void CloseGate();
void OpenGate();
bool GateIsOpen();

// The object that a touch at these pixels would reach, or none.
Ref<SceneObject> Under(Vec2 pixels);
Ref<SceneObject> Pressed(int touch = 0);  // where it began
Ref<SceneObject> Dragged(int touch = 0);  // none before the drag has begun
Ref<SceneObject> Hovered();
Ref<SceneObject> Selected();
void Select(Ref<SceneObject> object);
// The touch goes on, but nobody gets its release or click any more.
void ReleasePress(int touch = 0);
// Touches that no widget took: the battle's pad and the lobby's room hear of them.
void AddBackgroundListener(Callback<bool, Vec2> listener);  // pressed, pixels
void RemoveBackgroundListener(const Callback<bool, Vec2>& listener);

}  // namespace UIEvents
}  // namespace engine
