// A supporter in the corner of the fight's screen. Of two, the one who comes next is bright.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/game.h"

class TeamSubUI : public Component {
  COMPONENT(TeamSubUI, Component)
  FIELD(Ref<UITexture>, m_char_icon);
  void SetBright(bool bright);
};

// Both supporters of a side.
class TeamSubs {
 public:
  void Begin(const std::array<Ref<TeamSubUI>, 2>& icons);
  void OnSupportIconSet(const GameEvent& event);  // one has been made
  void OnSupportCall(const GameEvent& event);

 private:
  std::array<Ref<TeamSubUI>, 2> m_Subs;
  std::size_t m_iSubCounter = 0;
  int m_iNowSubIndex = 0;
};
