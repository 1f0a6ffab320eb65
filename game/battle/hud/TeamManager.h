// The heroes who take turns in this fight: how long each has to rest before he may come back, and who has fallen.
#pragma once

#include "game/game.h"

struct TeamData {
  std::string charId;
  float remainCDTime = 0;
  bool dead = false;  // he doesn't come back
};

namespace TeamManager {

inline std::map<std::string, TeamData> s_TeamDatas;  // by hero id
inline float s_fChangeCDTime = 15;

void ClearAll();
bool Add(const std::string& id);  // false when he is there already
void StartCDTime(const std::string& id);
float GetCDTime(const std::string& id);  // below 0 for who isn't there
void SetDead(const std::string& id);
bool GetDead(const std::string& id);  // also of who isn't there
void ClearCD();
void UpdateTime();  // once a frame

}  // namespace TeamManager
