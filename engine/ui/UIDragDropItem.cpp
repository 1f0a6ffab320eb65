#include "engine/ui/UIDragDropItem.h"

#include "engine/device/Input.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"

namespace engine {

REGISTER(UIDragDropContainer)
REGISTER(UIDragDropItem)

void UIDragDropItem::OnPress(bool pressed) { held_ = pressed ? 0 : -1; }

void UIDragDropItem::Update() {
  if (m_restriction != Restriction::PressAndHold || held_ < 0 || carried_) return;
  held_ += Time::real_delta;
  if (held_ >= m_holdTime && !UIEvents::Dragged()) PickUp();
}

void UIDragDropItem::OnDragStart() {
  held_ = -1;
  if (carried_ || m_restriction == Restriction::PressAndHold) return;
  const auto area = object().GetComponent<UITapArea>();
  const auto scroll = area ? area->scrollView() : nullptr;
  if (scroll && m_restriction != Restriction::None) {
    const bool list_is_upright = scroll->m_movement == UIScrollView::Movement::Vertical;
    if (list_is_upright == (m_restriction == Restriction::Vertical)) return;  // this drag scrolls
  }
  PickUp();
}

void UIDragDropItem::PickUp() {
  if (m_clones) {
    const auto copy = Copy(object(), object().parent());
    copy->name = object().name;
    carried_copy_ = copy->GetComponent<UIDragDropItem>();
    carried_copy_->m_clones = false;
    carried_copy_->PickUp();
    return;
  }
  carried_ = true;
  home_ = object().parent();
  place_ = object().siblingIndex();
  if (const auto area = object().GetComponent<UITapArea>()) {
    if (const auto scroll = area->scrollView()) scroll->Press(false);
    area->SetEnabled(false);
  }
  auto root = drag_root;
  if (!root) {
    const auto ui = object().GetComponentInParents<UIRoot>();
    root = ui ? &ui->object() : object().root();
  }
  object().SetParent(root);
  OnCarryStart();
}

void UIDragDropItem::OnDrag(Vec2 delta) {
  if (carried_copy_) return carried_copy_->OnDrag(delta);
  if (!carried_) return;
  object().SetPosition(object().position() + Vec3(delta * UIRoot::kScale, 0));
}

void UIDragDropItem::OnDragEnd() {
  if (carried_copy_) return std::exchange(carried_copy_, nullptr)->OnDragEnd();
  if (!std::exchange(carried_, false)) return;
  const auto under = UIEvents::Under(Input::Pointer());
  if (const auto area = object().GetComponent<UITapArea>()) area->SetEnabled(true);
  OnCarryRelease(under);
}

void UIDragDropItem::OnCarryRelease(Ref<SceneObject> under) {
  const auto container = under ? under->GetComponentInParents<UIDragDropContainer>() : nullptr;
  auto goal = container ? (container->m_reparentTarget ? container->m_reparentTarget : &container->object()) : home_;
  if (!goal) return object().Destroy();  // home went meanwhile
  object().SetParent(goal);
  if (!container) object().SetSiblingIndex(place_);
  for (const auto& parent : {goal, home_}) {
    const auto layout = parent ? parent->GetComponentInParents<UILayout>() : nullptr;
    if (layout) layout->RepositionLater();
  }
}

}  // namespace engine
