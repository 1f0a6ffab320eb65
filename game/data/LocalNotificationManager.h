// Notes that the device shows while the player is away: daily ones at their hour, and when stamina or spell points are
// full again. One that falls due while the game is open is withdrawn.
#pragma once

#include "game/data/records/social.h"

class LocalNotificationManager : public Component {
  COMPONENT(LocalNotificationManager, Component)
  static inline Ref<LocalNotificationManager> Instance;

  static void SetupPushMessage(const List<Row<t_push_message>>& rows);
  void RegisterAlarm();
  static void CancelAll();

  OPERATION(SetStaticAlarm);
  OPERATION(SetDynamicAlarm);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnApplicationPause(bool paused) override;
  bool m_away = false;
};
