// Where an object can be touched, and how touches get there.
#pragma once

#include <optional>

#include "engine/ui/UIWidget.h"

namespace engine {

class UIScrollView;

// Switching it off blocks a button without changing its look.
class UITapArea : public Component {
  COMPONENT(UITapArea, Component)
  FIELD(Vec2, m_size) = {0, 0};  // 0: the widget's own rectangle, or what is seen of a list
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
// The pixels in the middle of a widget; none while a touch there would reach something else.
std::optional<Vec2> PlaceOf(const Ref<SceneObject>& object);
// The touch on widgets that did something last: inside a hook, the one that it is about.
int Current();
Ref<SceneObject> Pressed(int touch = Current());  // where it began
Ref<SceneObject> Dragged(int touch = Current());  // none before the drag has begun
Vec2 Finger(int touch = Current());               // where it is, in pixels
Vec2 Way(int touch = Current());                  // from its press to there, in UI units
double Rest(int touch = Current());               // how long its place had not been tapped before it, in seconds
// It carries this object from now on. What it had pressed is released, no list scrolls and nothing is clicked.
void Carry(Ref<SceneObject> object, int touch = Current());

void Select(Ref<SceneObject> object);
// Touches that no widget took: the battle's pad and the lobby's room hear of them.
void AddBackgroundListener(Callback<bool, Vec2> listener);  // pressed, pixels

}  // namespace UIEvents
}  // namespace engine
