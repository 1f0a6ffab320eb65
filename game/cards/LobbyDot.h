// On each dot of the lobby. Only the first few are seen. Who has followed one is left in peace for a while before the
// next takes its place, unless it is letters or presents.
#pragma once

#include "engine/ui/UISprite.h"

class LobbyDot : public Component {
  COMPONENT(LobbyDot, Component)
  FIELD(int, m_order) = 0;  // the lowest come first

  bool waits() const { return m_waits; }
  void SetInSight(bool in_sight);  // else it leaves its light to the next one
  static void ShowAny(bool any);  // none while a lesson leads the player

 private:
  void Awake() override;
  void LateUpdate() override { SetWaits(m_dot->object().active()); }
  void OnDisable() override { SetWaits(false); }
  void SetWaits(bool waits);
  static void ShowFirst();

  Ref<UISprite> m_dot;
  bool m_waits = false;
  bool m_inSight = true;
  static inline std::vector<Ref<LobbyDot>> m_waiting;  // the first ones first
  static inline bool m_any = true;
  static inline std::map<std::string, double> m_lately;  // when each place had its light for the last time
};
