#include "game/heroes/GetRoleInfoMenuManager_KarmaDetail.h"

#include "game/heroes/KarmaPopup.h"

REGISTER(GetRoleInfoMenuManager_KarmaDetail)

void GetRoleInfoMenuManager_KarmaDetail::OnPress_Condition(Ref<SceneObject> cell) {
  const auto pressed = cell->GetComponent<ItemInfoUnit>();
  if (!pressed) return;
  m_NodeMask->SetActive(true);
  KarmaPopup::Show(karmaDetail, pressed);
}

void GetRoleInfoMenuManager_KarmaDetail::OnClick_CloseKarmaDetail() {
  m_NodeMask->SetActive(false);
  karmaDetail->SetActive(false);
}
