// On animated objects: what a clip calls here, the game's events tell to the screens.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/upgrades/GameEventDef_upgrades.h"

// What becomes of a clip's own event.
struct AnimEventBroadCast {
  RECORD(AnimEventBroadCast)
  enum class Method { SendMessage, Upwards, Broadcast, GameEvent };
  FIELD(std::string, m_anim_event_name);
  FIELD(Method, m_method) = Method::SendMessage;
  FIELD(std::string, m_tag);  // the message; empty: the event's name

  const std::string& message() const { return m_tag.empty() ? m_anim_event_name : m_tag; }
};

class AnimationEventMgr : public Component {
  COMPONENT(AnimationEventMgr, Component)
  FIELD(std::vector<AnimEventBroadCast>, m_event_list);

  OPERATION(AnimEvent, std::string name);  // by the list; others do nothing
  OPERATION(CutInEndPlay) { dispatchEvent(Event::END_CUT_IN); }
  OPERATION(SlotShowEnd) { dispatchEvent(Event::PVP_SLOT_SHOW_END); }
  OPERATION(BlackMan_start_End) { dispatchEvent(Event::BLACKMAN_START_ENDING); }
  OPERATION(BlackMan_end_End) { dispatchEvent(Event::BLACKMAN_END_ENDING); }
  OPERATION(BlackMan_circle_Start) { dispatchEvent(Event::BLACKMAN_CIRCLE_START); }
  OPERATION(BlackMan_circle_End) { dispatchEvent(Event::BLACKMAN_CIRCLE_ENDING); }
  OPERATION(BlackMan_flash_window) { dispatchEvent(Event::BLACKMAN_FLASH_WINDOW); }
  OPERATION(ModelName_Done) { dispatchEvent(Event::MODEL_NAME_DONE); }
  OPERATION(RankStar_End) { dispatchEvent(Event::RANK_STAR_ENDIND); }
  OPERATION(WinClearLight_Start) { dispatchEvent(Event::WIN_CLEAR_LIGHT_STATIC); }
  OPERATION(WinClearLight_Loop) { dispatchEvent(Event::WIN_CLEAR_LIGHT_LOOP); }
  OPERATION(PvpWinText_End) { dispatchEvent(Event::PVP_WIN_TEXT_ENDING); }
  OPERATION(PvpWinLight_Loop) { dispatchEvent(Event::PVP_WIN_LIGHT_LOOP); }
  OPERATION(PvpEndResultAnim) { dispatchEvent(Event::PVP_END_RESULT); }
  OPERATION(PvpCLight_Loop) { dispatchEvent(Event::PVPC_REWARD_LIGHT_LOOP); }
  OPERATION(Strengthen_Equip_End) { dispatchEvent(Event::STRENGTHEN_EQUIP_END); }
  OPERATION(AnimeEndDisable) { object().SetActive(false); }
  // These objects are called "text-number-text", which says what has been strengthened.
  OPERATION(Strengthen_Sub_End);
  OPERATION(Strengthen_Main_End);
  OPERATION(Strengthen_Cri_End);

 private:
  std::string Part(std::size_t i) const;
};
