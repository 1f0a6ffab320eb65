// The client's copy of the game's data: the server's tables, the account as answers keep it current, and what screens
// show of other players. Other headers open this namespace again, each with the data and operations of one topic.
#pragma once

#include "game/game.h"

namespace GameDataSystem {

inline constexpr int TEAM_MEMBER_LEN = 5;

// Once, at the start of the application.
void Initial();
// At each return to login: forgets what the next login brings anew.
void ClearAll();
// When another account logs in: forgets all that is left of the last one and of the players that it met.
void ClearAccount();
// Owners of such data enter here how they forget it.
bool AtClearAll(void (*clear)());
bool AtClearAccount(void (*clear)());

// For tables that should name each key once: the first row stays, and a line in the log tells of the others. Returns
// whether this was the first.
template <class Map> bool AddOnce(Map& map, const typename Map::key_type& key, const typename Map::mapped_type& row) {
  const bool first = map.emplace(key, row).second;
  if (!first) LogWarning("A table names the key " + Join("", key) + " twice");
  return first;
}

// Hero templates and star conditions out of the settings.
void ReloadSettings();
void ReLoadCharSettings();
void ReloadStageCondition();

// Applies an answer's account log: texts of commands, "ar+,2,100;+equip,77,1001,...", each a token and its values.
// Commands that are unknown or do not fit are left out.
void DbLogProcess(const List<std::string>& logs);

// Tells all screens that currencies changed, a moment later.
void DispatchGameApUpdate();

// ---- How long the fight lasts, in game time. Counts only from the lobby on.
void StartUpdate();
void StopUpdate();
void SetStageFightingTimerEnable(bool active);
void ClearStageFightingTimer();
float GetStageFightingTimer();

}  // namespace GameDataSystem
