/*
 * Answers who is in the fight, who lives and who is nearest. The lists of all who came are read by
 * index, while the searches for targets and foes go through the lists of those on the stage. Life
 * and visibility come from the FightComponent, side and boss flag from the record kept for each
 * fighter. These functions change nothing except the boss, who is remembered once found.
 */
#include "game/battle/StageRoster.h"

#include <limits>

#include "game/app/EngineExtension.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"

using Fighter = StageRoster::Fighter;
using FightComponentCenter::GetComponent;

// ---- All who came

Fighter StageRoster::GetPlayer(int index) const { return PmArray::TryGetValue(m_curr_players, index); }
Fighter StageRoster::GetOpponent(int index) const { return PmArray::TryGetValue(m_curr_opponents, index); }
Fighter StageRoster::GetFriend(int index) const { return PmArray::TryGetValue(m_curr_friends, index); }
Fighter StageRoster::GetPlayerSupporter(int index) const { return PmArray::TryGetValue(m_curr_supporters, index); }
Fighter StageRoster::GetEnemySupporter(int index) const { return PmArray::TryGetValue(m_enemy_supporters, index); }
Fighter StageRoster::GetSupporter(int index, bool bPlayer) const {
  return bPlayer ? GetPlayerSupporter(index) : GetEnemySupporter(index);
}

// Returns 0 for an empty or unknown name as well as for the first hero, so the result is a usable
// index in any team that is not empty, but no proof of a match.
int StageRoster::GetPlayerIndex(const std::string& name) const {
  const auto named = [&](const Fighter& player) { return player && player->name == name; };
  const auto found = name.empty() ? m_curr_players.end() : std::ranges::find_if(m_curr_players, named);
  return found == m_curr_players.end() ? 0 : static_cast<int>(found - m_curr_players.begin());
}

int StageRoster::GetTeamPlayerCountMax() const {
  // With a limit of 3 and two heroes present this gives 2, so a loop up to it stays inside the
  // list.
  return std::min(GameGlobalMode::m_TeamPlayerCountMax, static_cast<int>(m_curr_players.size()));
}

Row<CharData> StageRoster::GetCharData(int index) const { return GetCharDataByTransform(GetPlayer(index)); }

Row<CharData> StageRoster::GetCharDataByTransform(const Fighter& trans) const {
  return trans ? Lookup(m_dict_CharDataInstance, trans) : nullptr;
}

// Looks at the whole team, also at those who wait off the stage. A hero without a component counts
// as dead, and so does an empty team.
bool StageRoster::IsAllPlayerDead() const {
  return std::ranges::all_of(m_curr_players, [](const Fighter& player) {
    const auto fcom = GetComponent(player);
    return !fcom || fcom->IsDead();
  });
}

// ---- On the stage

namespace {
// The order of the list decides. Fighters without a component are passed over.
Fighter FirstAlive(const StageRoster::Fighters& fighters) {
  const auto alive = [](const Fighter& fighter) {
    const auto fcom = GetComponent(fighter);
    return fcom && !fcom->IsDead();
  };
  const auto found = std::ranges::find_if(fighters, alive);
  return found == fighters.end() ? nullptr : *found;
}
}  // namespace
Fighter StageRoster::GetFirstPlayer() const { return FirstAlive(m_PlayersOnStage); }
Fighter StageRoster::GetFirstEnemy() const { return FirstAlive(m_EnemiesOnStage); }

Fighter StageRoster::GetTeamLeader(bool bPlayerTeam) const {
  // In PvE both sides get the steered hero, even if he is dead. In other modes the leader is the
  // first who lives, and there may be none.
  if (GameGlobalMode::IsPveMode()) return GetPlayer(0);
  return bPlayerTeam ? GetFirstPlayer() : GetFirstEnemy();
}

Fighter StageRoster::GetBoss() {
  // Once found he is returned even after he has left the stage, until ReleaseEnemies forgets him.
  // While there is none, each call searches again.
  if (m_Boss) return m_Boss;
  const auto is_boss = [&](const Fighter& enemy) {
    const auto record = GetCharDataByTransform(enemy);
    return record && record->m_boss_flag;
  };
  const auto found = std::ranges::find_if(m_EnemiesOnStage, is_boss);
  if (found != m_EnemiesOnStage.end()) m_Boss = *found;
  return m_Boss;
}

float StageRoster::GetBossHitedDamage() {
  const auto fcom = GetComponent(GetBoss());
  return fcom && fcom->GetCharData() ? fcom->GetCharData()->m_behit_damage_total : 0;
}

// ---- Sides and targets

int StageRoster::GetTargetType(const Fighter& trans) const {
  const auto record = GetCharDataByTransform(trans);
  return record ? record->m_game_type : GameTypes::None;
}

const StageRoster::Fighters& StageRoster::GetAllTargets(int type) const {
  // Static because the result is a reference and must outlive the call. The other two results are
  // the live lists, which change as fighters come and go.
  static const Fighters nobody;
  if (type == GameTypes::Player || type == GameTypes::Player_Team) return m_PlayersOnStage;
  if (type == GameTypes::Enemy || type == GameTypes::Enemy_Team) return m_EnemiesOnStage;
  return nobody;
}

Fighter StageRoster::GetNearestTargetChar(int type, const Vec3& pos, float sqr_distance_max) const {
  return GetNearestTarget(GetAllTargets(type), pos, sqr_distance_max);
}

Fighter StageRoster::GetNearestTarget(const Fighters& targets, const Vec3& pos, float sqr_distance_max) const {
  // The dead, the hidden and those out of range get the largest float, so that anyone who
  // qualifies comes before them.
  constexpr float kNever = std::numeric_limits<float>::max();
  return PmList::Min(targets, [&](const Fighter& target) {
    const auto fcom = GetComponent(target);
    if (!fcom || fcom->IsDead() || !fcom->IsModelShowing()) return kNever;
    const Vec3 way = target->position() - pos;
    const float sqr_distance = glm::dot(way, way);
    // Both sides are squared, which saves the root: for a reach of 5 pass 25. A target 3 along one
    // axis and 4 along another gives 9 + 16 = 25 and still counts.
    return sqr_distance > sqr_distance_max ? kNever : sqr_distance;
  });
}

Fighter StageRoster::GetNearestEnemy(float sqr_distance_max) const {
  const Fighter player = GetPlayer(0);
  return player ? GetNearestTarget(m_EnemiesOnStage, player->position(), sqr_distance_max) : nullptr;
}
