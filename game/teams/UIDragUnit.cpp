#include "game/teams/UIDragUnit.h"

#include "engine/ui/UILayout.h"

REGISTER(UIDragUnit)

void UIDragUnit::OnCarryStart() {
  m_home = object().parent();
  UIDragDropItem::OnCarryStart();
}

void UIDragUnit::OnCarryRelease(Ref<UIDragDropContainer> container) {
  const auto place = container ? container->m_reparentTarget : nullptr;
  const auto other = place ? place->child(0) : nullptr;
  if (other && m_home) {
    other->AttachTo(m_home);
    if (const auto layout = m_home->GetComponent<UILayout>()) layout->RepositionLater();
  }
  UIDragDropItem::OnCarryRelease(container);
  object().SendUp("UpdateNowTeam");
}
