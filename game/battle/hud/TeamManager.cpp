#include "game/battle/hud/TeamManager.h"

namespace TeamManager {

void ClearAll() { s_TeamDatas.clear(); }

bool Add(const std::string& id) { return s_TeamDatas.emplace(id, TeamData{id}).second; }

void StartCDTime(const std::string& id) {
  const auto member = s_TeamDatas.find(id);
  if (member == s_TeamDatas.end()) return LogWarning("No data in TeamManager! " + id);
  if (!member->second.dead) member.value().remainCDTime = s_fChangeCDTime;
}

float GetCDTime(const std::string& id) {
  if (id.empty()) return -2;
  const auto member = s_TeamDatas.find(id);
  return member == s_TeamDatas.end() ? -3 : member->second.remainCDTime;
}

void SetDead(const std::string& id) {
  if (const auto member = s_TeamDatas.find(id); member != s_TeamDatas.end()) member.value().dead = true;
}

bool GetDead(const std::string& id) {
  const auto member = s_TeamDatas.find(id);
  return member == s_TeamDatas.end() || member->second.dead;
}

void ClearCD() {
  for (auto member = s_TeamDatas.begin(); member != s_TeamDatas.end(); ++member) {
    if (!member->second.dead) member.value().remainCDTime = 0;
  }
}

void UpdateTime() {
  for (auto member = s_TeamDatas.begin(); member != s_TeamDatas.end(); ++member) {
    auto& data = member.value();
    if (!data.dead) data.remainCDTime = std::max(data.remainCDTime - Time::delta, 0.0f);
  }
}

}  // namespace TeamManager
