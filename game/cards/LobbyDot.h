// On each dot of the lobby. Only the first few are seen: who has followed one finds the next.
#pragma once

#include "engine/ui/UISprite.h"

class LobbyDot : public Component {
  COMPONENT(LobbyDot, Component)
  FIELD(int, m_order) = 0;  // the lowest come first

  bool waits() const { return m_dot && m_dot->object().active(); }

 private:
  void Awake() override;
  void LateUpdate() override;
  Ref<UISprite> m_dot;
};
