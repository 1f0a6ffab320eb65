/*
 * Lets an item be picked up, carried by a finger and dropped into a container. OnPress notes the
 * touch; then either Update, after a long enough hold, or OnDragStart, in a permitted direction,
 * calls PickUp. That hands the touch to UIEvents::Carry, for the item or for a fresh copy of it.
 * At the end OnCarryRelease puts it into the container under the finger, or GoHome takes it back.
 */
#include "engine/ui/UIDragDropItem.h"

#include "engine/core/Waiting.h"
#include "engine/device/Input.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITweener.h"

namespace engine {

REGISTER(UIDragDropContainer)
REGISTER(UIDragDropItem)

namespace {
// The phone has taken the touch away: nobody let go on purpose.
bool IsCanceled(int touch) {
  const auto& touches = Input::Touches();
  const auto found = std::ranges::find(touches, touch, &Touch::id);
  return found != touches.end() && found->phase == TouchPhase::kCanceled;
}
}  // namespace

void UIDragDropItem::OnPress(bool pressed) {
  // -1 means no touch, and neither way of picking up works without one.
  touch_ = pressed && m_interactable ? UIEvents::Current() : -1;
  held_ = 0;
}

void UIDragDropItem::Update() {
  if (m_restriction != Restriction::PressAndHold || touch_ < 0 || carried_ || UIEvents::Dragged(touch_)) return;
  held_ += Time::real_delta;
  if (held_ >= m_holdTime) PickUp();
}

void UIDragDropItem::OnDragStart() {
  const Vec2 way = glm::abs(UIEvents::Way());
  if (touch_ < 0 || carried_ || m_restriction == Restriction::PressAndHold) return;
  // A way of (30, 10) passes as horizontal and fails as vertical; an exact diagonal passes both.
  if (m_restriction == Restriction::Horizontal && way.x < way.y) return;
  if (m_restriction == Restriction::Vertical && way.y < way.x) return;
  PickUp();
}

void UIDragDropItem::PickUp() {
  Ref<UIDragDropItem> item = this;
  if (m_clones) {
    item = Copy(object(), object().parent())->GetComponent<UIDragDropItem>();
    item->m_clones = false;
    item->is_copy_ = true;
  }
  // With clones, carried_ is set on the copy alone. Without the -1 here, Update would make another
  // copy in the next frame.
  const int touch = std::exchange(touch_, -1);
  item->carried_ = true;
  item->OnCarryStart();
  UIEvents::Carry(&item->object(), touch);
}

void UIDragDropItem::OnCarryStart() {
  // Taken before SetParent below, which changes all three.
  home_ = object().parent();
  home_place_ = object().localPosition();
  home_index_ = object().siblingIndex();
  // Off while carried, so that the search under the finger finds what lies beneath the item.
  if (const auto area = object().GetComponent<UITapArea>()) area->SetEnabled(false);
  // A running tween or spring would pull it away from the finger.
  if (const auto tween = object().GetComponent<TweenPosition>()) tween->Stop();
  if (const auto spring = object().GetComponent<UISpring>()) spring->SetEnabled(false);
  const auto ui = object().GetComponentInParents<UIRoot>();
  object().SetParent(drag_root ? drag_root : ui ? &ui->object() : object().root());
  const Vec3 place = object().localPosition();
  object().SetLocalPosition({place.x, place.y, 0});
  if (const auto layout = home_ ? home_->GetComponentInParents<UILayout>() : nullptr) layout->RepositionLater();
}

void UIDragDropItem::OnDrag(Vec2 delta) {
  if (carried_) object().SetPosition(object().position() + Vec3(delta * UIRoot::kScale, 0));
}

void UIDragDropItem::OnDragEnd() {
  if (!carried_) return;
  if (IsCanceled(UIEvents::Current())) return GoHome();
  // Looked up before LetGo, which switches the item's own tap area on again.
  const auto under = UIEvents::Under(UIEvents::Finger());
  LetGo();
  OnCarryRelease(under ? under->GetComponentInParents<UIDragDropContainer>() : nullptr);
}

// Hidden things do not hear that the finger lifts. Later, since this may also be the end of the item.
void UIDragDropItem::OnDisable() {
  if (!carried_) return;
  Waiting::Next([item = Ref<UIDragDropItem>(this)] {
    // Asked again, since a drop may have ended the carrying by then.
    if (item && item->carried_) item->GoHome();
  });
}

void UIDragDropItem::LetGo() {
  carried_ = false;
  if (const auto area = object().GetComponent<UITapArea>()) area->SetEnabled(true);
}

void UIDragDropItem::GoHome() {
  LetGo();
  if (is_copy_ || !home_) return object().Destroy();  // nobody misses it, or its home went meanwhile
  PutInto(home_, home_place_);
  // Only counts among the home's children, so it follows PutInto. The layout, asked there for
  // later, still finds the right order.
  object().SetSiblingIndex(home_index_);
}

void UIDragDropItem::OnCarryRelease(Ref<UIDragDropContainer> container) {
  if (container) {
    // Once placed, a copy is an item of its own: after a failed drop it goes home and is not
    // destroyed.
    is_copy_ = false;
    return PutInto(container->m_reparentTarget ? container->m_reparentTarget : &container->object(), Vec3(0));
  }
  GoHome();
}

void UIDragDropItem::PutInto(const Ref<SceneObject>& parent, const Vec3& place) {
  object().SetParent(parent);
  // A layout on the parent sets the place itself.
  if (!parent->GetComponent<UILayout>()) object().SetLocalPosition(place);
  if (const auto layout = parent->GetComponentInParents<UILayout>()) layout->RepositionLater();
}

}  // namespace engine
