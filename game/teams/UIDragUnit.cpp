/*
 * Lets a card trade places with another and shows a marker under it on the way. The start of a
 * carry remembers the old place, the release fills it with the other card, and the end of the drag
 * hides the marker.
 */
#include "game/teams/UIDragUnit.h"

#include "engine/ui/UILayout.h"

REGISTER(UIDragUnit)

void UIDragUnit::OnCarryStart() {
  // Read before the base class runs, as it may move the card to another parent.
  m_home = object().parent();
  m_targetTemplate = m_home->parent()->FindChild("Target - DragMode");
  UIDragDropItem::OnCarryStart();
}

void UIDragUnit::OnCarryRelease(Ref<UIDragDropContainer> container) {
  const auto place = container ? container->m_reparentTarget : nullptr;
  // The occupant is looked up and sent off before the base class puts this card in.
  const auto other = place ? place->child(0) : nullptr;
  if (other && m_home) {
    other->AttachTo(m_home);
    if (const auto layout = m_home->GetComponent<UILayout>()) layout->RepositionLater();
  }
  UIDragDropItem::OnCarryRelease(container);
  object().SetLocalScale(Vec3(1));  // places differ in size
  object().SendUp("UpdateNowTeam");
}

void UIDragUnit::OnDrag(Vec2 delta) {
  UIDragDropItem::OnDrag(delta);
  if (!isCarried() || !m_targetTemplate) return;
  m_targetTemplate->SetActive(true);
  m_targetTemplate->SetPosition(object().position());
}

void UIDragUnit::OnDragEnd() {
  if (m_targetTemplate) m_targetTemplate->SetActive(false);
  UIDragDropItem::OnDragEnd();
}

void UIDragUnit::OnDisable() {
  // A card switched off in mid-drag must not leave its marker behind.
  if (m_targetTemplate) m_targetTemplate->SetActive(false);
  UIDragDropItem::OnDisable();
}
