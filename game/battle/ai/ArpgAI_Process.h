// A fighter's mind: follows a road map, one step each frame.
#pragma once

#include "game/game.h"

class ArpgAI_Process : public Component {
  COMPONENT(ArpgAI_Process, Component)

  // Sent by name when he enters or leaves, shows or hides, and when the fight pauses.
  OPERATION(EnableComponent);
  OPERATION(DisableComponent);
  OPERATION(StartCharacter);
  OPERATION(StopCharacter);
  OPERATION(StartPause);
  OPERATION(StopPause);

  // False when he follows it already, or when there is none of that name.
  bool ChangeRoadMap(const std::string& road_map);

  std::string m_roadmap_name;
};
