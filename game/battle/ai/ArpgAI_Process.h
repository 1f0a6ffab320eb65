// A fighter's mind: follows a road map, one step each frame.
#pragma once

#include "game/game.h"

class ArpgAI_CharacterFlags;
struct ArpgAI_RoadMap;
struct ArpgAI_RoadMap_State_Element;

// After each rest he begins again with the map's first state, but for a pause of the whole fight.
class ArpgAI_Process : public Component {
  COMPONENT(ArpgAI_Process, Component)

  // Sent by name when he enters or leaves, shows or hides, and when the fight pauses.
  OPERATION(EnableComponent) { m_enable_flag = true; }
  OPERATION(DisableComponent) { m_enable_flag = false; }
  OPERATION(StartCharacter) { SetEnabled(true); }
  OPERATION(StopCharacter);
  OPERATION(StartPause) { SetEnabled(false); }
  OPERATION(StopPause) { SetEnabled(true); }

  // False when he follows it already, or when there is none of that name.
  bool ChangeRoadMap(const std::string& road_map);

  std::string m_roadmap_name;

 private:
  void Start() override;
  void Update() override;
  bool CheckPause() const;
  bool Follow(const std::string& road_map);
  void ChangeStateTo(const std::string& state_name);
  void UpdateState();

  Ref<ArpgAI_CharacterFlags> m_char_flags;
  Row<ArpgAI_RoadMap> m_RoadMap;
  ArpgAI_RoadMap_State_Element* m_curr_state = nullptr;  // of the road map
  bool m_enter_state = false;
  bool m_reset_flag = false;
  bool m_enable_flag = true;
  bool m_roadmap_ordered = false;  // before he was there
};
