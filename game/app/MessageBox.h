// One call for a box that tells or asks something. Boxes wait for each other.
#pragma once

#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"

inline void ShowMessageBox(const std::string& text, const _GameEventCallback& confirmed = {}) {
  dispatchEvent(Event::MESSAGE_BOX_SHOW, {.strData = text, .btn_yes_callback = confirmed});
}
inline void ShowYesNoBox(
    const std::string& text, const _GameEventCallback& yes, const _GameEventCallback& no = +[] {}) {
  dispatchEvent(Event::MESSAGE_BOX_SHOW_YESNO, {.strData = text, .btn_yes_callback = yes, .btn_no_callback = no});
}
