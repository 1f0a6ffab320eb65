// How somebody thinks whom a stage puts into its scene. The stage's layout carries it as a text.
#pragma once

#include "game/game.h"

// A record, too: the text names all as they are here, without "m_".
struct ArpgAI_Parameters : Component {
  COMPONENT(ArpgAI_Parameters, Component)
  FIELD_NAMED("AI_RoadMap", m_AI_RoadMap, std::string);  // empty: the usual one
  FIELD_NAMED("ActiveAttackVision", m_ActiveAttackVision, bool) = true;
  FIELD_NAMED("AutoRush", m_AutoRush, bool) = false;
  FIELD_NAMED("IdleProcessIntervalTime", m_IdleProcessIntervalTime, float) = 3;
  FIELD_NAMED("LastAttackIntervalTime", m_LastAttackIntervalTime, float) = 0.5f;
  FIELD_NAMED("GroupId", m_GroupId, int) = 0;  // from 1 on its members help each other
  FIELD_NAMED("SpellProbability", m_SpellProbability, float) = 0;
  FIELD_NAMED("PointGuardMode", m_PointGuardMode, bool) = true;
  FIELD_NAMED("ChaseMode", m_ChaseMode, bool) = false;
  FIELD_NAMED("RandomWalk", m_RandomWalk, bool) = false;

  std::string ToJson() const;
  void FromJson(const std::string& text);  // what it leaves out or says wrongly stays as it is
};
