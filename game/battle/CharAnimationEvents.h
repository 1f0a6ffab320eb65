// Tells a fighter's bus what happens in his clips: steps, blows, ends.
#pragma once

#include "game/game.h"

// While it is disabled nobody hears of them. Without a bus the components of the object are called by name.
class CharAnimationEvents : public Component {
  COMPONENT(CharAnimationEvents, Component)
  OPERATION(StartCharacter) { Bind(); }

 private:
  void Start() override { Bind(); }
  void Bind();
  void Tell(const std::string& event, const Argument& argument);
  Ref<class CharGameEventMgr> m_events;
};
