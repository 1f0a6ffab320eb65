/*
 * Measures how long an object is pressed and calls back on a hold, a release or a short click.
 * HoldOnPressUnit passes hold and release on to its target as named operations, along with the
 * unit that a subclass finds on the same object.
 */
#include "game/cards/HoldOnPress.h"

#include "game/cards/CharInfoUnit.h"
#include "game/cards/ItemInfoUnit.h"

REGISTER(HoldOnPress)
REGISTER(HoldOnPressUnit)
REGISTER(HoldOnPress_CharInfoUnit)
REGISTER(HoldOnPress_ItemInfoUnit)
REGISTER(UIButtonMsg_String)

void HoldOnPress::OnPress(bool pressed) {
  m_bPress = pressed;
  if (pressed) {
    m_fPressTime = 0;
  } else {
    onRelease(&object());
  }
}

void HoldOnPress::OnClick() {
  // The press time outlasts the release, because the click is judged by it.
  if (!WasLong()) onClick(&object());
}

void HoldOnPress::OnDrag(Vec2) {
  m_bPress = false;
  onRelease(&object());
}

void HoldOnPress::Update() {
  // Once the time has reached holdTime it stands still, so onHold comes once per press: with 0.5
  // and frames of 0.2 it comes in the third.
  if (!m_bPress || disableHold || m_fPressTime >= holdTime) return;
  m_fPressTime += Time::delta;
  if (m_fPressTime >= holdTime) onHold(&object());
}

void HoldOnPressUnit::Start() {
  const auto press = object().GetComponent<HoldOnPress>();
  if (!press) return;
  press->onHold = {this, &HoldOnPressUnit::OnHold};
  press->onRelease = {this, &HoldOnPressUnit::OnRelease};
}

void HoldOnPressUnit::Tell(const std::string& operation) {
  const auto unit = Unit();
  if (unit && target && !operation.empty()) target->Send(operation, unit);
}

Ref<Component> HoldOnPress_CharInfoUnit::Unit() const { return object().GetComponent<CharInfoUnit>(); }
Ref<Component> HoldOnPress_ItemInfoUnit::Unit() const { return object().GetComponent<ItemInfoUnit>(); }
