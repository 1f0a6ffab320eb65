/*
 * Passes on what animation clips call. AnimEvent looks the name up in m_event_list and sends the
 * entry's message to the object, up, down or into the game's events, while the Strengthen
 * operations fill their events from the object's own name.
 */
#include "game/lobby/AnimationEventMgr.h"

#include "engine/formats/Text.h"

REGISTER(AnimationEventMgr)

void AnimationEventMgr::AnimEvent(std::string name) {
  // The first entry with this name wins; a second one would not be reached.
  const auto entry = std::ranges::find(m_event_list, name, &AnimEventBroadCast::m_anim_event_name);
  if (entry == m_event_list.end()) return;
  const std::string message = entry->message();
  switch (entry->m_method) {
    case AnimEventBroadCast::Method::SendMessage:
      object().Send(message);
      break;
    case AnimEventBroadCast::Method::Upwards:
      object().SendUp(message);
      break;
    case AnimEventBroadCast::Method::Broadcast:
      object().SendDown(message);
      break;
    case AnimEventBroadCast::Method::GameEvent:
      GameEventManager::dispatchEventByString(message);
      break;
  }
}

// Counts from 0: "sub-3-hat" gives "3" for 1 and "hat" for 2. Past the end it gives an empty
// string.
std::string AnimationEventMgr::Part(std::size_t i) const {
  const auto parts = Split(object().name, "-");
  return i < parts.size() ? std::string(parts[i]) : "";
}

void AnimationEventMgr::Strengthen_Sub_End() {
  dispatchEvent(Event::STRENGTHEN_SUB_END, {.iData = ToInt(Part(1)), .strData = Part(2), .gameObj = &object()});
}
void AnimationEventMgr::Strengthen_Main_End() {
  dispatchEvent(Event::STRENGTHEN_MAIN_END, {.iData = ToInt(Part(1)), .strData = Part(2)});
}
void AnimationEventMgr::Strengthen_Cri_End() { dispatchEvent(Event::STRENGTHEN_CRI_END, {.strData = Part(1)}); }
