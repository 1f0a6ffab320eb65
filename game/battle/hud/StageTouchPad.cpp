/*
 * Notes for StageTouchCenter whether the stage is being touched, and hides the pad while the
 * joystick is in use.
 */
#include "game/battle/hud/StageTouchPad.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(StageTouchPad)

void StageTouchPad::Awake() {
  const auto show = [this](GameEvent&) { object().SetActive(!GameGlobalVariables::m_bVirtualPadMode); };
  Listen(this, Event::VIRTUAL_PAD_MODE, show);
  if (GameGlobalVariables::m_bVirtualPadMode) object().SetActive(false);
}

// The flag outlives the pad, so a touch that never ended must not carry over.
void StageTouchPad::Start() { StageTouchCenter::m_touch_released = true; }

void StageTouchPad::OnPress(bool pressed) { StageTouchCenter::m_touch_released = !pressed; }
