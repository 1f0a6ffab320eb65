/*
 * Routes the animator's events through Tell to the bus or the object; Bind runs at Start and again
 * with StartCharacter, and looks up bus and animator afresh each time.
 */
#include "game/battle/CharAnimationEvents.h"

#include "engine/world/Animator.h"
#include "game/battle/CharGameEventMgr.h"

REGISTER(CharAnimationEvents)

void CharAnimationEvents::Bind() {
  m_events = object().GetComponent<CharGameEventMgr>();
  if (auto animator = object().GetComponentInChildren<Animator>()) {
    animator->on_event = {this, &CharAnimationEvents::Tell};
  }
}

void CharAnimationEvents::Tell(const std::string& event, const Argument& argument) {
  if (!enabled()) return;
  if (m_events) {
    m_events->DispatchFunction(event, argument);
  } else {
    object().Send(event, argument);
  }
}
