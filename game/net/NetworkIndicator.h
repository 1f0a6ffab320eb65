// Shows that an answer is awaited, but only when it takes long, and without flicker between two requests. All in real
// time.
#pragma once

#include "game/game.h"

struct GameEvent;

class NetworkIndicator : public Component {
  COMPONENT(NetworkIndicator, Component)
  FIELD(Ref<SceneObject>, m_ui_node);  // what is seen
  FIELD(bool, m_enable_ui) = true;
  FIELD(float, m_delay_show_time) = 1;
  FIELD(float, m_delay_hide_time) = 0.1f;

  void ShowLoading(GameEvent& evt);
  void HideLoading(GameEvent& evt);

 private:
  void Start() override;
  void Update() override;
  void ActiveIndicator(bool active);

  bool m_active_flag = false;   // a request is on its way
  float m_active_timer = 0;     // since that changed
  bool m_showing_flag = false;  // also while nothing may be seen
};
