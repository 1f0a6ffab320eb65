#include "engine/ui/UITapArea.h"

#include "engine/device/Input.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"

namespace engine {

REGISTER(UITapArea)

namespace {
auto& areas = *new std::vector<UITapArea*>;  // all that are on

// The way down from the root, by the order of drawing: the greater one is on top.
std::vector<std::pair<int, int>> DrawOrder(const SceneObject& object) {
  std::vector<std::pair<int, int>> order;
  for (Ref<SceneObject> above = const_cast<SceneObject*>(&object); above; above = above->parent()) {
    const auto widget = above->GetComponent<UIWidget>();
    order.emplace_back(widget ? widget->m_depth : 0, above->siblingIndex());
  }
  std::ranges::reverse(order);
  return order;
}

bool IsClipped(const SceneObject& object, const Vec3& world) {
  for (auto panel = object.GetComponentInParents<UIPanel>(); panel;) {
    if (panel->clips() && !panel->view().Contains(Vec2(panel->object().ToLocal(world)))) return true;
    const auto above = panel->object().parent();
    panel = above ? above->GetComponentInParents<UIPanel>() : nullptr;
  }
  return false;
}
}  // namespace

Rect UITapArea::rect() const {
  if (m_size == Vec2(0)) {
    if (const auto widget = object().GetComponent<UIWidget>()) return widget->rect();
  }
  return {m_centre.x - m_size.x / 2, m_centre.y - m_size.y / 2, m_size.x, m_size.y};
}

void UITapArea::FitToWidgets() {
  const Rect bounds = BoundsOf(object(), object()).value_or(Rect());
  m_size = {bounds.width, bounds.height};
  m_centre = {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

bool UITapArea::Contains(const Vec3& world) const { return rect().Contains(Vec2(object().ToLocal(world))); }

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
constexpr float kDragBegins = 12;  // UI units: a finger is never quite still
constexpr double kDoubleClick = 0.35;

struct Press {
  int touch;
  Ref<SceneObject> object;
  Ref<UIScrollView> scroll;
  Vec2 start, last;
  bool dragging = false;
  bool released = false;  // by code
  bool background = false;
};
auto& presses = *new std::vector<Press>;
auto& background = *new std::vector<Callback<bool, Vec2>>;
Ref<SceneObject> hovered, selected, clicked;
double clicked_at = -1;
int gate = 0;

Press* Find(int touch) {
  const auto found = std::ranges::find(presses, touch, &Press::touch);
  return found == presses.end() ? nullptr : &*found;
}

void TellBackground(bool pressed, Vec2 pixels) {
  for (const auto& listener : std::vector(background)) listener(pressed, pixels);
}

void Begin(const Touch& touch) {
  if (!multi_touch && !presses.empty()) return;
  Press press{touch.id, Under(touch.position), nullptr, touch.position, touch.position};
  press.background = !press.object;
  if (press.object && gate > 0) press.released = true;
  if (press.object && !press.released) {
    press.scroll = press.object->GetComponent<UITapArea>()->scrollView();
  }
  presses.push_back(press);
  if (press.background) return TellBackground(true, touch.position);
  if (press.released) return;
  if (selected != press.object) Select(nullptr);
  if (press.scroll) press.scroll->Press(true);
  Events::Tell(press.object, "OnPress", Events::kPress, true);
}

void Move(const Touch& touch) {
  Press* press = Find(touch.id);
  if (!press || press->released || press->background) return;
  const float unit = UIRoot::height() / UIRoot::pixels().y;
  Vec2 delta = (touch.position - press->last) * unit;
  press->last = touch.position;
  const auto object = press->object;
  const auto scroll = press->scroll;
  if (!press->dragging) {
    if (glm::distance(touch.position, press->start) * unit < kDragBegins) return;
    press->dragging = true;
    delta = Vec2(0);  // what began the drag does not make it jump
    Events::Tell(object, "OnDragStart", Events::kDragStart);
  }
  if (delta == Vec2(0)) return;
  Events::Tell(object, "OnDrag", Events::kDrag, delta);
  // An item that was picked up has closed its tap area, and the list stands still.
  const auto area = object ? object->GetComponent<UITapArea>() : nullptr;
  if (scroll && area && area->enabled()) scroll->Drag(delta);
}

void End(const Touch& touch) {
  Press* found = Find(touch.id);
  if (!found) return;
  const Press press = *found;
  const auto under = Under(touch.position);
  const bool canceled = touch.phase == TouchPhase::kCanceled;
  if (press.background) {
    std::erase_if(presses, [&](auto& p) { return p.touch == touch.id; });
    return TellBackground(false, touch.position);
  }
  if (press.scroll) press.scroll->Press(false);
  if (!press.released) {
    Events::Tell(press.object, "OnPress", Events::kPress, false);
    if (press.dragging) {
      if (under && !canceled) Events::Tell(under, "OnDrop", Events::kDrop, press.object);
      Events::Tell(press.object, "OnDragEnd", Events::kDragEnd);
    } else if (under && under == press.object && !canceled) {
      Select(press.object);
      Events::Tell(press.object, "OnClick", Events::kClick);
      const bool twice = clicked == press.object && Time::real_now - clicked_at < kDoubleClick;
      if (twice) Events::Tell(press.object, "OnDoubleClick", Events::kDoubleClick);
      clicked = twice ? nullptr : press.object;
      clicked_at = Time::real_now;
    }
  }
  std::erase_if(presses, [&](auto& p) { return p.touch == touch.id; });
}
}  // namespace

void Step() {
  for (const Touch& touch : std::vector(Input::Touches())) {
    switch (touch.phase) {
      case TouchPhase::kBegan:
        if (enabled) Begin(touch);
        break;
      case TouchPhase::kMoved:
        Move(touch);
        break;
      case TouchPhase::kStationary:
        break;
      case TouchPhase::kEnded:
      case TouchPhase::kCanceled:
        Move(touch), End(touch);
        break;
    }
  }
  static Vec2 pointer(-1);
  if (enabled && (pointer != Input::Pointer() || (hovered && !hovered->active()))) {
    pointer = Input::Pointer();
    const auto now = Under(pointer);
    if (now.get() != hovered.get()) {
      const auto before = std::exchange(hovered, now);
      Events::Tell(before, "OnHover", Events::kHover, false);
      Events::Tell(now, "OnHover", Events::kHover, true);
    }
  }
  if (enabled && Input::Wheel() != 0) {
    const auto under = Under(Input::Pointer());
    Events::Tell(under, "OnScroll", Events::kScroll, Input::Wheel());
    const auto scroll = under ? under->GetComponent<UITapArea>()->scrollView() : nullptr;
    if (scroll) scroll->Scroll(Input::Wheel());
  }
}

void CloseGate() { ++gate; }
void OpenGate() { gate = std::max(0, gate - 1); }
bool GateIsOpen() { return gate == 0; }

Ref<SceneObject> Under(Vec2 pixels) {
  const Vec3 world(UIRoot::ToWorld(pixels), 0);
  UITapArea* top = nullptr;
  std::vector<std::pair<int, int>> top_order;
  for (auto* area : areas) {
    if (!area->Contains(world) || IsClipped(area->object(), world)) continue;
    auto order = DrawOrder(area->object());
    if (top && order < top_order) continue;
    top = area;
    top_order = std::move(order);
  }
  return top ? &top->object() : nullptr;
}

Ref<SceneObject> Pressed(int touch) {
  const Press* press = Find(touch);
  return press && !press->released ? press->object : nullptr;
}
Ref<SceneObject> Dragged(int touch) {
  const Press* press = Find(touch);
  return press && press->dragging ? press->object : nullptr;
}
Ref<SceneObject> Hovered() { return hovered; }
Ref<SceneObject> Selected() { return selected; }

void Select(Ref<SceneObject> object) {
  if (selected.get() == object.get()) return;
  const auto before = std::exchange(selected, object);
  Events::Tell(before, "OnSelect", Events::kSelect, false);
  Events::Tell(object, "OnSelect", Events::kSelect, true);
}

void ReleasePress(int touch) {
  Press* press = Find(touch);
  if (!press || press->released) return;
  press->released = true;
  const auto object = press->object;
  Events::Tell(object, "OnPress", Events::kPress, false);
}

void AddBackgroundListener(Callback<bool, Vec2> listener) {
  if (std::ranges::find(background, listener) == background.end()) background.push_back(std::move(listener));
}
void RemoveBackgroundListener(const Callback<bool, Vec2>& listener) { std::erase(background, listener); }

}  // namespace UIEvents
}  // namespace engine
