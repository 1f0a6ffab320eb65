// What is told on the war's field, line after line: first of the player's own force.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "game/app/GameEventManager.h"

class ForceWarBroadcastRecord : public Component {
  COMPONENT(ForceWarBroadcastRecord, Component)
  FIELD(Ref<UIPanel>, m_panel);
  FIELD(Ref<UILabel>, m_Broadcast);
  FIELD(int, m_Time_Conter) = 8;   // seconds for each line
  FIELD(int, m_Time_Speed) = 300;  // units a second
  FIELD(Vec3, m_start) = {400, -4, 0};

 private:
  void Awake() override;
  void Update() override;
  void ForceBroadcast_Show();
  void ShowNext();
  float m_Time = 0;  // that the line has left
};
