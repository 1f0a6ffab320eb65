/*
 * Holds the opening, closing and button look that the panels of the recycle menu have in common.
 */
#include "game/growth/Recasting_BaseUI.h"

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/ui/MenuManager.h"

REGISTER(Recasting_BaseUI)

void Recasting_BaseUI::ShowMenu() {
  auto& list = *uiListGenerator;
  // The list is shared, so each panel takes over its callbacks on opening. OnClick_Unit is
  // virtual, so the click reaches the derived panel.
  list.onClickCallbackKey = {this, &Recasting_BaseUI::OnClick_Unit};
  list.onHoldCallbackKey = {};
  list.onReleaseCallbackKey = {};
  list.sorting = SORTING_TYPE::RANK;
  m_bLock = false;
  object().SetActive(true);
}

void Recasting_BaseUI::HideMenu() {
  StopRoutines();
  // A routine stopped above can no longer release the lock itself.
  m_bLock = false;
  object().SetActive(false);
}

void Recasting_BaseUI::SetReady(const Ref<SceneObject>& button, bool ready) {
  using Theme::kInk, Theme::kOff;
  button->GetComponent<UIButton>()->SetClickable(ready);
  UITools::GetComponentInChild<UISprite>(button, "Sprite - Frame")
      ->SetSprite(ready ? "btn_blackframe01" : "btn_blackframe02");
  // The paper is optional, unlike the frame and the text.
  if (const auto paper = button->FindChild("Sprite - Paper")) paper->SetActive(ready);
  UITools::GetComponentInChild<UILabel>(button, "Label - Text")->SetColour(ready ? kInk : kOff);
}
