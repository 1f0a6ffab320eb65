// Show that something takes its time, without flicker: what is quick is never seen, and between two waits it stays. All
// in real time.
#pragma once

#include "game/app/GameEventManager.h"

class WaitIndicator : public Component {
  COMPONENT(WaitIndicator, Component)
  FIELD(Ref<SceneObject>, m_ui_node);  // what is seen
  FIELD(bool, m_enable_ui);
  FIELD(float, m_delay_show_time);
  FIELD(float, m_delay_hide_time);

  // Not counted: one end ends any number of waits.
  void ShowLoading(GameEvent&) { ActiveIndicator(true); }
  void HideLoading(GameEvent&) { ActiveIndicator(false); }

 protected:
  void Listen(EventName show, EventName hide);

 private:
  void Update() override;
  void ActiveIndicator(bool active);
  bool MayShow() const;

  bool m_active_flag = false;   // something takes its time
  float m_active_timer = 0;     // since that changed
  bool m_showing_flag = false;  // also while nothing may be seen
};

// Paper that folds as long as something takes its time.
class WaitSprite : public Component {
  COMPONENT(WaitSprite, Component)
 private:
  void Update() override;
};

// An answer is awaited.
class NetworkIndicator : public WaitIndicator {
  COMPONENT(NetworkIndicator, WaitIndicator)
  NetworkIndicator();

 private:
  void Start() override;
};

// A scene or a screen loads.
class LoadingIndicator : public WaitIndicator {
  COMPONENT(LoadingIndicator, WaitIndicator)
  LoadingIndicator();

 private:
  void Start() override;
};
