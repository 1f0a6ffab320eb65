/*
 * Finds the topmost tap area under a touch and turns raw touches into hooks on its object. Areas
 * are in a shared list while they are on, and Under picks among them by drawing order. Step leads
 * each touch through Begin, Move and End, with a Press entry as the state between them. The
 * touched object and its scroll view are chosen when the touch begins, and Carry can replace them
 * later. The entry stays until the release hooks have run, so Dragged, Way and the like still
 * answer inside them.
 */
#include "engine/ui/UITapArea.h"

#include "engine/device/Input.h"
#include "engine/ui/Listeners.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "engine/world/Camera.h"

namespace engine {

REGISTER(UITapArea)

namespace {
// Allocated once and not freed, so areas that are switched off while the program ends still find
// the list.
auto& areas = *new std::vector<UITapArea*>;  // all that are on

// The way down from the root, by the order of drawing: the greater one is on top.
std::vector<std::pair<int, int>> DrawOrder(const SceneObject& object) {
  // Lists compare level by level from the root, depth before sibling index: (0,0),(2,1) lies above
  // (0,0),(1,5). A child has its parent's list and one more pair, so it lies above its parent.
  std::vector<std::pair<int, int>> order;
  for (Ref<SceneObject> above = const_cast<SceneObject*>(&object); above; above = above->parent()) {
    const auto widget = above->GetComponent<UIWidget>();
    const auto root = above->parent() ? nullptr : above->GetComponent<UIRoot>();
    order.emplace_back(widget ? widget->m_depth : root ? root->m_depth : 0, above->siblingIndex());
  }
  std::ranges::reverse(order);
  return order;
}

// Cut off by a panel, or below a camera that is off.
bool IsHidden(const SceneObject& object, const Vec3& world) {
  for (auto* above = &object; above; above = above->parent().get()) {
    for (auto& component : above->components()) {
      if (dynamic_cast<const Camera*>(component.get()) && !component->IsOn()) return true;
      const auto* panel = dynamic_cast<const UIPanel*>(component.get());
      // The point is taken into each panel's own space, as its view is given there. One clipping
      // panel that leaves it out is enough to hide the object.
      if (panel && panel->clips() && !panel->view().Contains(Vec2(above->ToLocal(world)))) return true;
    }
  }
  return false;
}
}  // namespace

Rect UITapArea::rect() const {
  // A size set by hand wins, then the view of a clipping panel, then the widget's rectangle. With
  // none of them the area is empty.
  if (m_size != Vec2(0)) return {m_centre.x - m_size.x / 2, m_centre.y - m_size.y / 2, m_size.x, m_size.y};
  const auto panel = object().GetComponent<UIPanel>();
  if (panel && panel->clips()) return panel->view();
  const auto widget = object().GetComponent<UIWidget>();
  return widget ? widget->rect() : Rect();
}

void UITapArea::FitToWidgets() {
  const Rect bounds = BoundsOf(object(), object()).value_or(Rect());
  m_size = {bounds.width, bounds.height};
  m_centre = {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

bool UITapArea::Contains(const Vec3& world) const {
  const Vec3& scale = object().scale();
  // An axis scaled to 0 cannot be turned back into local units, so it is ruled out before ToLocal.
  return scale.x != 0 && scale.y != 0 && rect().Contains(Vec2(object().ToLocal(world)));
}

Ref<UIScrollView> UITapArea::scrollView() const {
  if (!m_scrolls) return nullptr;
  return m_scrollView ? m_scrollView : object().GetComponentInParents<UIScrollView>();
}

void UITapArea::OnEnable() { areas.push_back(this); }
void UITapArea::OnDisable() { std::erase(areas, this); }

// Calls the hooks of all components of the touched object.
class Events {
 public:
  template <class... Args> static void Tell(const Ref<SceneObject>& object, const char* name,
                                            void (Component::*hook)(Args...), std::type_identity_t<Args>... args) {
    if (!object) return;
    // Hooks may add or remove components, so the loop runs over a copy. Each one is checked again
    // just before its call, as an earlier hook may have switched it off.
    std::vector<Ref<Component>> all;
    for (auto& component : object->components()) all.push_back(component.get());
    for (auto& component : all) {
      if (component && component->IsOn()) Guard(*component, name, [&] { ((*component).*hook)(args...); });
    }
  }
  static constexpr auto kPress = &Component::OnPress;
  static constexpr auto kClick = &Component::OnClick;
  static constexpr auto kDoubleClick = &Component::OnDoubleClick;
  static constexpr auto kHover = &Component::OnHover;
  static constexpr auto kSelect = &Component::OnSelect;
  static constexpr auto kDragStart = &Component::OnDragStart;
  static constexpr auto kDrag = &Component::OnDrag;
  static constexpr auto kDragEnd = &Component::OnDragEnd;
  static constexpr auto kDrop = &Component::OnDrop;
  static constexpr auto kScroll = &Component::OnScroll;
};

namespace UIEvents {
namespace {
constexpr float kDragBegins = 16;  // UI units: a finger is never quite still
constexpr double kDoubleClick = 0.35;

struct Press {
  int touch;
  Vec2 start, last;          // in pixels
  Ref<SceneObject> object;   // none on the background, and while the gate is closed
  Ref<UIScrollView> scroll;  // the list that it moves
  double rest = 0;
  bool background = false;
  bool dragging = false;
  bool carries = false;
};
auto& presses = *new std::vector<Press>;
auto& background = *new Listeners<bool, Vec2>;
Ref<SceneObject> hovered, selected, clicked;
double clicked_at = -1;
int gate = 0;
int current = 0;

// What has been tapped within the last seconds, also where nothing heard of it.
struct Lift {
  Vec2 place;  // in pixels
  double at;
};
auto& lifts = *new std::vector<Lift>;

Press* Find(int touch) {
  const auto found = std::ranges::find(presses, touch, &Press::touch);
  return found == presses.end() ? nullptr : &*found;
}

float Unit() { return UIRoot::height() / UIRoot::pixels().y; }

double RestAt(Vec2 place) {
  constexpr double kHammers = 0.35;  // a hand so quick does not look where it taps
  constexpr float kSamePlace = 60;   // UI units
  // The shortest time since a lift that counts. One 0.2 seconds ago counts anywhere, one 1.5
  // seconds ago only within 60 units; if none counts, the whole running time is the result.
  double rest = Time::real_now;
  for (const Lift& lift : lifts) {
    const double ago = Time::real_now - lift.at;
    if (ago < kHammers || glm::distance(lift.place, place) * Unit() < kSamePlace) rest = std::min(rest, ago);
  }
  return rest;
}

void Hover(const Ref<SceneObject>& object) {
  if (object.get() == hovered.get()) return;
  // Swapped before the hooks run, so a hook that asks for the same object again changes nothing.
  const auto before = std::exchange(hovered, object);
  Events::Tell(before, "OnHover", Events::kHover, false);
  Events::Tell(object, "OnHover", Events::kHover, true);
}

void Begin(const Touch& touch) {
  // With multi_touch off, a second finger gets no entry at all, and its later moves and release
  // are ignored.
  if (!multi_touch && !presses.empty()) return;
  Press press{touch.id, touch.position, touch.position, Under(touch.position)};
  press.background = !press.object;
  press.rest = RestAt(touch.position);
  // Comes after background is set: a press on a widget behind a closed gate must not pass for one
  // on the background. It keeps an entry with neither, while true background presses still get
  // through.
  if (gate > 0) press.object = nullptr;
  if (press.object) {
    press.scroll = press.object->GetComponent<UITapArea>()->scrollView();
    // One finger moves a list.
    if (press.scroll && std::ranges::find(presses, press.scroll, &Press::scroll) != presses.end()) {
      press.scroll = nullptr;
    }
  }
  // Stored before any hook runs, because OnPress may already call Pressed or Carry, which look the
  // entry up.
  presses.push_back(press);
  if (!press.object && !press.background) return;
  if (selected.get() != press.object.get()) Select(nullptr);
  if (press.background) return background.Call("a background listener", true, touch.position);
  current = touch.id;
  // Stops a running glide and notes whether there was one; End asks for that through isDragging.
  if (press.scroll) press.scroll->Press(true);
  Events::Tell(press.object, "OnPress", Events::kPress, true);
}

void Move(const Touch& touch) {
  Press* press = Find(touch.id);
  if (!press) return;
  Vec2 delta = (touch.position - press->last) * Unit();
  press->last = touch.position;
  if (!press->object && !press->scroll) return;
  current = touch.id;
  if (!press->dragging) {
    // Way reads press->last, so that has to be updated first.
    const Vec2 way = Way(touch.id);
    const float far = glm::length(way);
    if (far < kDragBegins) return;
    press->dragging = true;
    // Only what exceeds the threshold counts: a first way of 20 units gives a delta of 4.
    delta = way * (1 - kDragBegins / far);  // nothing jumps
    Events::Tell(press->object, "OnDragStart", Events::kDragStart);
  }
  if (delta == Vec2(0)) return;
  Events::Tell(press->object, "OnDrag", Events::kDrag, delta);
  // Read after the hooks, since a Carry inside OnDrag takes the scroll view away from this press.
  if (const auto scroll = press->scroll) scroll->Drag(delta);
}

void End(const Touch& touch) {
  const Press* found = Find(touch.id);
  if (!found) return;
  // A copy, so hooks that change the entry do not change how this release is judged.
  const Press press = *found;
  const auto object = press.object;
  // Asked before Press(false), which clears the flag. It is also true for a press that caught a
  // fast glide without moving.
  const bool scrolls = press.scroll && (press.dragging || press.scroll->isDragging());
  if (press.scroll) press.scroll->Press(false);
  if (object) current = touch.id;
  Events::Tell(object, "OnPress", Events::kPress, false);
  // A cancelled touch is over nothing: it can neither drop nor click, but its object still gets
  // the release and the end of a drag.
  const auto under = touch.phase == TouchPhase::kCanceled ? nullptr : Under(touch.position);
  const bool same = object && under.get() == object.get();
  if (press.dragging) {
    if (!same) Events::Tell(under, "OnDrop", Events::kDrop, object);
    Events::Tell(object, "OnDragEnd", Events::kDragEnd);
  }
  // A finger may slide on a button, unless it has moved or caught something.
  if (same && !press.carries && !scrolls) {
    Select(object);
    Events::Tell(object, "OnClick", Events::kClick);
    const bool twice = clicked == object && Time::real_now - clicked_at < kDoubleClick;
    if (twice) Events::Tell(object, "OnDoubleClick", Events::kDoubleClick);
    // Forgotten after a double click, so a third quick tap starts a new pair: taps at 0, 0.2 and
    // 0.4 seconds give three clicks and one double click.
    clicked = twice ? nullptr : object;
    clicked_at = Time::real_now;
  }
  std::erase_if(presses, [&](auto& p) { return p.touch == touch.id; });
  if (press.background) background.Call("a background listener", false, touch.position);
}
}  // namespace

void Step() {
  for (const Touch& touch : std::vector(Input::Touches())) {
    switch (touch.phase) {
      case TouchPhase::kBegan:
        // Switching enabled off holds back new presses only. Those under way still move and end,
        // so no object stays pressed.
        if (enabled) Begin(touch);
        break;
      case TouchPhase::kMoved:
        Move(touch);
        break;
      case TouchPhase::kStationary:
        break;
      case TouchPhase::kEnded:
      case TouchPhase::kCanceled:
        // The way up to the lift is counted first. A finger that moves 20 units and lifts in the
        // same frame has dragged.
        Move(touch), End(touch);
        std::erase_if(lifts, [](const Lift& lift) { return Time::real_now - lift.at > 2; });
        lifts.push_back({touch.position, Time::real_now});
        break;
    }
  }
  static Vec2 pointer(-1);
  // The search under the pointer is repeated only when it has moved or the hovered object has gone
  // inactive.
  if (enabled && (pointer != Input::Pointer() || (hovered && !hovered->active()))) {
    pointer = Input::Pointer();
    Hover(Under(pointer));
  }
  if (enabled && Input::Wheel() != 0) {
    const auto under = Under(Input::Pointer());
    Events::Tell(under, "OnScroll", Events::kScroll, Input::Wheel());
    const auto area = under ? under->GetComponent<UITapArea>() : nullptr;
    if (const auto scroll = area ? area->scrollView() : nullptr) {
      const bool across = scroll->m_movement == UIScrollView::Movement::Horizontal;
      // A wheel value of 1 gives a vertical list a speed of -300, so its content moves down, back
      // towards the top. Across, the content moves right, back to the left end.
      scroll->Scroll(across ? Vec2(-Input::Wheel(), 0) : Vec2(0, -Input::Wheel()));
    }
  }
}

void CloseGate() { ++gate; }
// A surplus call stops at 0 and cannot cancel a later CloseGate.
void OpenGate() { gate = std::max(0, gate - 1); }
bool GateIsOpen() { return gate == 0; }

Ref<SceneObject> Under(Vec2 pixels) {
  const Vec3 world(UIRoot::ToWorld(pixels), 0);
  UITapArea* top = nullptr;
  std::vector<std::pair<int, int>> top_order;
  for (auto* area : areas) {
    if (!area->Contains(world) || IsHidden(area->object(), world)) continue;
    auto order = DrawOrder(area->object());
    // On equal order the later entry wins, which is the area that was switched on last.
    if (top && order < top_order) continue;
    top = area;
    top_order = std::move(order);
  }
  return top ? &top->object() : nullptr;
}

std::optional<Vec2> PlaceOf(const Ref<SceneObject>& object) {
  const auto widget = object ? object->GetComponent<UIWidget>() : nullptr;
  if (!widget) return std::nullopt;
  const Rect rect = widget->rect();
  const Vec3 middle = object->ToWorld({rect.x + rect.width / 2, rect.y + rect.height / 2, 0});
  const Vec2 place = UIRoot::ToPixels(Vec2(middle));
  // A touch on something below the object in the tree counts too, so the search climbs from what
  // was hit until it meets the object.
  auto touched = Under(place);
  while (touched && touched != object) touched = touched->parent();
  return touched ? std::optional(place) : std::nullopt;
}

int Current() { return current; }
Ref<SceneObject> Pressed(int touch) {
  const Press* press = Find(touch);
  return press ? press->object : nullptr;
}
Ref<SceneObject> Dragged(int touch) {
  const Press* press = Find(touch);
  return press && press->dragging ? press->object : nullptr;
}
Vec2 Finger(int touch) {
  const Press* press = Find(touch);
  return press ? press->last : Input::Pointer();
}
Vec2 Way(int touch) {
  const Press* press = Find(touch);
  return press ? (press->last - press->start) * Unit() : Vec2(0);
}

double Rest(int touch) {
  const Press* press = Find(touch);
  return press ? press->rest : RestAt(Input::Pointer());
}

void Carry(Ref<SceneObject> object, int touch) {
  Press* press = Find(touch);
  if (!press) return;
  // With dragging set here, Move skips the threshold and OnDragStart is not told; carries keeps
  // End from clicking.
  press->dragging = press->carries = true;
  const auto before = std::exchange(press->object, object);
  if (const auto scroll = std::exchange(press->scroll, nullptr)) scroll->Press(false);
  // Carrying the very object that was pressed leaves it pressed. Its OnPress with false then comes
  // from End.
  if (before.get() == object.get()) return;
  Events::Tell(before, "OnPress", Events::kPress, false);
  Hover(object);
}

void Select(Ref<SceneObject> object) {
  if (selected.get() == object.get()) return;
  // As with hovering, the new object is in place before the hooks run, so they can call Select
  // themselves.
  const auto before = std::exchange(selected, object);
  Events::Tell(before, "OnSelect", Events::kSelect, false);
  Events::Tell(object, "OnSelect", Events::kSelect, true);
}

void AddBackgroundListener(Callback<bool, Vec2> listener) { background.Add(std::move(listener)); }

}  // namespace UIEvents
}  // namespace engine
