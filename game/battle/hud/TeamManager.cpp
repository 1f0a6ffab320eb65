/*
 * Keeps one record for each hero id in a shared map. Add must come first, since the other calls
 * don't create records. UpdateTime runs the rest down to 0, and a fallen hero's clock stands
 * still.
 */
#include "game/battle/hud/TeamManager.h"

namespace TeamManager {

void ClearAll() { s_TeamDatas.clear(); }

bool Add(const std::string& id) { return s_TeamDatas.emplace(id, TeamData{id}).second; }

void StartCDTime(const std::string& id) {
  const auto member = s_TeamDatas.find(id);
  if (member == s_TeamDatas.end()) return LogWarning("No data in TeamManager! " + id);
  if (!member->second.dead) member->second.remainCDTime = s_fChangeCDTime;
}

float GetCDTime(const std::string& id) {
  // Both negative answers mean that there is no record; the clamp in UpdateTime keeps a running
  // clock from falling among them.
  if (id.empty()) return -2;
  const auto member = s_TeamDatas.find(id);
  return member == s_TeamDatas.end() ? -3 : member->second.remainCDTime;
}

void SetDead(const std::string& id) {
  if (const auto member = s_TeamDatas.find(id); member != s_TeamDatas.end()) member->second.dead = true;
}

bool GetDead(const std::string& id) {
  const auto member = s_TeamDatas.find(id);
  // An unknown id counts as fallen, so nobody is offered who was never added.
  return member == s_TeamDatas.end() || member->second.dead;
}

void ClearCD() {
  for (auto& [id, member] : s_TeamDatas) {
    if (!member.dead) member.remainCDTime = 0;
  }
}

void UpdateTime() {
  for (auto& [id, member] : s_TeamDatas) {
    if (!member.dead) member.remainCDTime = std::max(member.remainCDTime - Time::delta, 0.0f);
  }
}

}  // namespace TeamManager
