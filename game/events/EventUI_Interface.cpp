/*
 * Shows one encounter of the list, in one look when chosen and another when not, and hands its row
 * to the AdventureUIManager above it on a click. SetValue fills it, and Update looks at the dot
 * again about every two seconds.
 */
#include "game/events/EventUI_Interface.h"

#include "engine/core/Time.h"
#include "game/app/Theme.h"
#include "game/events/AdventureUIManager.h"

REGISTER(EventUI_Interface)

void EventUI_Interface::SetValue(const Row<AdventureData>& data, bool chosen) {
  ref_adv_data = data;
  label->SetText(data->title);
  sprite->SetSprite(data->SpriteName);
  object().FindChild("Sprite - Paper")->GetComponent<UISprite>()->SetSprite(chosen ? "help_btn02" : "help_btn01");
  label->SetColour(chosen ? Theme::kInk : Theme::kPencil);
  CheckGreenBallShow();
}

void EventUI_Interface::CheckGreenBallShow() { GreenBall->SetActive(!ref_adv_data->CheckEventReward_CanGet()); }

void EventUI_Interface::Update() {
  constexpr float kSeconds = 2;
  refresh_timer += Time::delta;
  // Until SetValue has brought a row, CheckGreenBallShow would read through null.
  if (refresh_timer < kSeconds || !ref_adv_data) return;
  refresh_timer = 0;
  CheckGreenBallShow();
}

void EventUI_Interface::OnClickMe() {
  object().GetComponentInParents<AdventureUIManager>()->show_Event_MenuMode_callback(ref_adv_data);
}
