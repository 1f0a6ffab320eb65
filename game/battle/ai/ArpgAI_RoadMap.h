// How fighters think: states with what to do in each, after which questions, and where that leads. Written in the
// settings and shared by all who follow the same map.
#pragma once

#include "game/battle/ai/ArpgAI_Action_Com.h"
#include "game/battle/ai/ArpgAI_Logic_Com.h"

struct ArpgAI_RoadMap_Logic_Element {
  RECORD(ArpgAI_RoadMap_Logic_Element)
  FIELD(std::string, m_logic_name);
  FIELD(ArpgAI_Logic_Com, m_logic_com);
  FIELD(bool, m_enabled) = true;
};

struct ArpgAI_RoadMap_Action_Element {
  RECORD(ArpgAI_RoadMap_Action_Element)
  FIELD(std::string, m_action_name);
  FIELD(ArpgAI_Action_Com, m_action_com);
  FIELD(bool, m_enabled) = true;
  FIELD(std::string, m_next_roadmap);  // where it leads when it was done
  FIELD(std::string, m_next_state);
  FIELD(std::string, m_msg_id);  // what he says
  FIELD(bool, m_and_gate);       // all questions have to be answered with yes, else one
  FIELD(List<ArpgAI_RoadMap_Logic_Element>, m_logics);

  // Asks, and acts if it may. False when nothing was done.
  bool Try(ArpgAI_CharacterFlags& mind);

 private:
  bool CheckLogic(ArpgAI_CharacterFlags& mind) const;
};

struct ArpgAI_RoadMap_State_Element {
  RECORD(ArpgAI_RoadMap_State_Element)
  FIELD(std::string, m_state_name);
  FIELD(std::vector<ArpgAI_RoadMap_Action_Element>, m_initial_actions);
  FIELD(std::vector<ArpgAI_RoadMap_Action_Element>, m_actions);  // the most urgent first
};

struct ArpgAI_RoadMap {
  RECORD(ArpgAI_RoadMap)
  FIELD(std::string, name);
  FIELD(std::string, m_name);
  FIELD(std::vector<ArpgAI_RoadMap_State_Element>, m_states);

  static Row<ArpgAI_RoadMap> Find(const std::string& name);
  // None when there is none of that name. Without a name the first one, where all begin.
  ArpgAI_RoadMap_State_Element* GetState(const std::string& state_name = "");
};

struct ArpgAI_RoadMap_Settings {
  RECORD(ArpgAI_RoadMap_Settings)
  FIELD(std::string, m_name);
  FIELD(List<Row<ArpgAI_RoadMap>>, m_List);
};
