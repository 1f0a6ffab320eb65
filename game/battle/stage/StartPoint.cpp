/*
 * Turns the ids in StageConfig's lists into figures on the stage. MakeFighter copies and places a
 * figure; CreatePlayer and CreateOpponent then register it with StageCharSystem and PowerManager
 * and announce its portrait. The slot number ties these steps together, as it picks the name and
 * the SN from parallel lists. The public methods choose the slots for a kind of fight and hand the
 * result to the roster, where the first of a team enters and the others wait outside. Stages and
 * guarded escorts first ask whether a team was saved, and restore that one instead of making a new
 * one.
 */
#include "game/battle/stage/StartPoint.h"

#include "game/app/GameEventManager.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/PowerManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/FriendPoint.h"
#include "game/battle/stage/SceneEditorChars.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_forces.h"

REGISTER(StartPoint)

namespace {

constexpr float kEndsAfter = 5;  // seconds
// The whole list, so with the slots from FRIEND_INDEX on, which a stage keeps for friends. Duels
// fill all of them with the player's own team.
constexpr int kPlayers = static_cast<int>(StageConfig::battleNameList.size());

// Copies only levels above 0, so a 0 leaves what the figure brought along: with iRank 3 and iLv 0
// the rank becomes 3 and the level stays.
void SetupLevels(CharDataLink& link, const SceneCharacterData& levels) {
  // The first of each pair is a reference, so an assignment in the loop below writes straight into
  // the link.
  const std::pair<int&, int> values[] = {
      {link.m_char_rank, levels.iRank},    {link.m_char_level, levels.iLv},     {link.m_char_hp_lv, levels.iHpLv},
      {link.m_char_atk_lv, levels.iAtkLv}, {link.m_char_def_lv, levels.iDefLv}, {link.m_char_spd_lv, levels.iSpeedLv},
  };
  for (const auto& [value, level] : values) {
    if (level > 0) value = level;
  }
  // Taken from the copy's own object id, not from its model, so that two copies of one model can
  // be told apart.
  link.m_inst_gid = std::to_string(link.object().id());
}

// Opponents and their supporters have no level data; for a null the road map is empty.
std::string RoadMap(const SceneCharacterData* levels) { return levels ? levels->aiRoadmap : ""; }

// What a force has won for its fighters: a level for each of its buffs, 0 for none.
void AddForceBattleBuff(const Ref<SceneObject>& fighter, const std::array<int, 3>& states) {
  for (int i = 0; i < 3; ++i) {
    if (states[i] == 0) continue;
    // Buff names count from 1, but the level handed over counts from 0: a 3 in states[1] adds
    // Force_Battle_Buff_2 with level 2.
    AuraSystem::AddAura_FromTrigger(fighter, "Force_Battle_Buff_" + std::to_string(i + 1), states[i] - 1);
  }
}

}  // namespace

// A hero's figure on firm ground near a place. None, and a message, where it could not be loaded.
StartPoint::Fighter StartPoint::MakeFighter(const std::string& cid, const SceneCharacterData* levels,
                                            const SceneObject& place) const {
  // An empty id is an empty slot and no error, so it gives no message.
  if (cid.empty()) return nullptr;
  const auto figure = StageLoadingSystem::GetCharAsset("Char/" + cid);
  if (!figure) {
    ShowErrorMessage_AssetBundleLoadingFailed();
    return nullptr;
  }
  const Fighter fighter = engine::Copy(figure);
  // The place may lie off the walkable ground, so the nearest fit is looked up on the nav mesh and
  // not taken from the layout.
  fighter->SetPosition(NavMeshAgentTool::FindSafeNavMeshPoint(place.position()));
  fighter->SetRotation(place.rotation());
  if (const auto link = fighter->GetComponent<CharDataLink>(); link && levels) SetupLevels(*link, *levels);
  return fighter;
}

// ---- Single heroes. Who turns out to be no fighter leaves again.

StartPoint::Fighter StartPoint::CreatePlayer(int slot) const {
  const auto* levels = StageConfig::GetPlayerSceneCharacterData(slot);
  // Here at() throws for a slot outside the list, before the same slot is used unchecked on
  // battleSNList.
  const Fighter fighter = MakeFighter(StageConfig::battleNameList.at(slot), levels, object());
  if (!fighter) return nullptr;
  // If this refuses, the copy is destroyed before PowerManager or the portrait has heard of it.
  // Keep both calls below the check.
  if (!StageCharSystem::instance->InitPlayerObj(fighter, StageConfig::battleSNList[slot], RoadMap(levels), false)) {
    fighter->Destroy();
    return nullptr;
  }
  PowerManager::AddPlayer(fighter);
  dispatchEvent(Event::CHAR_ICON_SET, {.iData = slot, .gameObj = fighter});
  return fighter;
}

// Works like CreatePlayer, but without level data or road map: an opponent keeps the levels its
// figure came with.
StartPoint::Fighter StartPoint::CreateOpponent(int slot) const {
  const Fighter fighter = MakeFighter(StageConfig::opponentNameList.at(slot), nullptr, object());
  if (!fighter) return nullptr;
  if (!StageCharSystem::instance->InitOpponentObj(fighter, StageConfig::opponentSNList[slot], "")) {
    fighter->Destroy();
    return nullptr;
  }
  PowerManager::AddEnemy(fighter);
  dispatchEvent(Event::OPPONENT_ICON_SET, {.iData = slot, .gameObj = fighter});
  return fighter;
}

// Empty or failed slots leave no gap. With slots 0 and 2 filled and 1 empty, the hero of slot 2 is
// at index 1, so an index in the team is not a slot.
std::vector<StartPoint::Fighter> StartPoint::CreatePlayers(int most) const {
  std::vector<Fighter> team;
  for (int slot = 0; slot < most; ++slot) {
    if (const auto fighter = CreatePlayer(slot)) team.push_back(fighter);
  }
  return team;
}

std::vector<StartPoint::Fighter> StartPoint::CreateOpponents() const {
  std::vector<Fighter> team;
  for (int slot = 0; slot < static_cast<int>(StageConfig::opponentNameList.size()); ++slot) {
    if (const auto fighter = CreateOpponent(slot)) team.push_back(fighter);
  }
  return team;
}

// ---- A stage

Ref<SceneObject> StartPoint::CreateSceneObject() {
  // Ordered before the early return, so that the point goes away in both cases. Friends and
  // supporters are placed within this call, while it still stands.
  object().DestroyLater(kEndsAfter);
  const auto manager = StageCharSystem::instance;
  // Here null means that the team came from saved data, not that something failed.
  if (StageCharSystem::IsSavedToStaticData()) {
    manager->RestoreFromStaticData(&object());
    return nullptr;
  }
  const auto team = CreatePlayers(StageConfig::FRIEND_INDEX);
  if (team.empty()) LogWarning("there is no any player character ! ");
  // Only here does the first hero enter with gains_power set; the duels leave it at false.
  StartPlayerTeam(team, true);
  // Their portraits, for the moment of a burst.
  for (int slot = 0; slot < StageConfig::FRIEND_INDEX; ++slot) {
    const std::string& id = StageConfig::battleNameList[slot];
    // The callback ignores the texture, since the call is only there to have it loaded ahead of
    // time.
    if (!id.empty()) CachedTextureLoader::LoadTexture(id + "_bk", [](const TexturePtr&) {});
  }
  CreateFriends();
  CreateSupporters(true);
  // The last hero made, whereas the one on the stage is the first; with a single hero they are the
  // same.
  return team.empty() ? nullptr : team.back();
}

void StartPoint::CreateFriends() const {
  const auto points = ObjectPointsCenter::GetObjectPoints<FriendPoint>();
  const auto* levels = StageConfig::GetFriendSceneCharacterData();
  for (std::size_t slot = StageConfig::FRIEND_INDEX; slot < StageConfig::battleNameList.size(); ++slot) {
    const std::string& sn = StageConfig::battleSNList[slot];
    if (sn.empty()) continue;
    const std::size_t number = slot - StageConfig::FRIEND_INDEX;
    // Friends take the friend points in order, and those left over stand at the start point. With
    // two friends and one FriendPoint, the second friend begins here.
    const SceneObject& place = number < points.size() ? points[number]->object() : object();
    const auto fighter = MakeFighter(StageConfig::battleNameList[slot], levels, place);
    if (fighter) StageCharSystem::instance->InitFriendObj(fighter, sn, RoadMap(levels), false);
  }
}

// Both sides have two supporter slots and differ in their lists and in PowerManager's call. Level
// data exists for the player's side only.
void StartPoint::CreateSupporters(bool player_side) const {
  for (int slot = 0; slot < 2; ++slot) {
    const auto* levels = player_side ? StageConfig::GetSupporterSceneCharacterData(slot) : nullptr;
    const auto& ids = player_side ? StageConfig::supportNameList : StageConfig::opponentSupportNameList;
    const auto& sns = player_side ? StageConfig::supportSNList : StageConfig::opponentSupportSNList;
    const auto& spells = player_side ? StageConfig::supportSpellIndexList : StageConfig::opponentSupportSpellIndexList;
    const auto fighter = MakeFighter(ids[slot], levels, object());
    // An empty first slot must not keep the second supporter away.
    if (!fighter) continue;
    StageCharSystem::instance->InitSupportObj(fighter, spells[slot], sns[slot], player_side, RoadMap(levels), false);
    player_side ? PowerManager::AddPlayerSupporter(fighter) : PowerManager::AddEnemySupporter(fighter);
  }
}

// ---- Arenas

void StartPoint::CreatePvpChar() {
  // A reference, so the correction to 0 below also stays in the point's parameters.
  int& slot = m_params->m_iCharIndex;
  const std::size_t slots =
      m_params->m_bEnemyCamp ? StageConfig::opponentNameList.size() : StageConfig::battleNameList.size();
  // Checked against the list of the point's own camp, because at() in CreatePlayer or
  // CreateOpponent would throw. With five names, slots 0 to 4 pass and 5 becomes 0.
  if (slot < 0 || slot >= static_cast<int>(slots)) {
    LogWarning("CreateChar index exceed array size, index = " + std::to_string(slot));
    slot = 0;
  }
  const auto manager = StageCharSystem::instance;
  if (m_params->m_bEnemyCamp) {
    if (const auto fighter = CreateOpponent(slot)) manager->m_roster.SetOpponentIntoStage(fighter, false);
  } else {
    if (const auto fighter = CreatePlayer(slot)) manager->m_roster.SetPlayerIntoStage(fighter, false);
  }
}

void StartPoint::CreateSupporter_PvpMode() {
  CreateSupporters(true);
  CreateSupporters(false);
}

// ---- Duels

void StartPoint::CreateEscortRobPlayer() { StartPlayerTeam(CreatePlayers(kPlayers)); }
void StartPoint::CreateEscortRobOpponet() { StartOpponentTeam(CreateOpponents()); }

void StartPoint::CreateForceWarRobPlayer() {
  const auto team = CreatePlayers(kPlayers);
  // Every fighter gets the buffs, also those who wait outside, and before the first one enters the
  // stage.
  for (const auto& fighter : team) AddForceBattleBuff(fighter, GameDataSystem::m_ForceAddAllStateSelf);
  StartPlayerTeam(team);
}

void StartPoint::CreateForceWarRobOpponet() {
  const auto team = CreateOpponents();
  for (const auto& fighter : team) AddForceBattleBuff(fighter, GameDataSystem::m_ForceAddAllStateOpp);
  StartOpponentTeam(team);
}

// The start point is saved even for an empty team; the loop then does not run, so front() is never
// called on an empty vector. Each entry is a copy of its own, so just the first equals front().
void StartPoint::StartPlayerTeam(const std::vector<Fighter>& team, bool gains_power) {
  const auto manager = StageCharSystem::instance;
  manager->m_duels.SavePlayerStartPoint(&object());
  for (const auto& fighter : team) {
    if (fighter == team.front()) {
      manager->m_roster.SetPlayerIntoStage(fighter, gains_power);
    } else {
      manager->m_roster.SetPlayerOutOfStage(fighter);
    }
  }
}

// The same order as for the player's team: first the start point, then the roster.
void StartPoint::StartOpponentTeam(const std::vector<Fighter>& team) {
  const auto manager = StageCharSystem::instance;
  manager->m_duels.SaveOpponentStartPoint(&object());
  for (const auto& fighter : team) {
    if (fighter == team.front()) {
      manager->m_roster.SetOpponentIntoStage(fighter, false);
    } else {
      manager->m_roster.SetOpponentOutOfStage(fighter);
    }
  }
}

// ---- An escort and its cart

void StartPoint::CreateEscortGuardPlayer() {
  const auto manager = StageCharSystem::instance;
  if (StageCharSystem::IsSavedToStaticData()) return manager->RestoreFromStaticData(&object());
  // One hero guards the cart, the one in slot 0.
  const auto* levels = StageConfig::GetPlayerSceneCharacterData(0);
  const Fighter fighter = MakeFighter(StageConfig::battleNameList[0], levels, object());
  if (!fighter) return;
  // This mode has its own setup call and so does not go through CreatePlayer; PowerManager is not
  // told of the hero here.
  if (!manager->InitEscortGuardPlayerObj(fighter, StageConfig::battleSNList[0], RoadMap(levels), false)) {
    return fighter->Destroy();
  }
  dispatchEvent(Event::CHAR_ICON_SET, {.iData = 0, .gameObj = fighter});
  manager->m_roster.SetPlayerIntoStage(fighter, false);
}

void StartPoint::CreateEscortGuardHourse() {
  // A little back and to the left: for a point at the origin with forward +z and right +x this is
  // (-0.2, 0, -0.4).
  const Vec3 behind = object().position() - object().forward() * 0.4f - object().right() * 0.2f;
  for (const auto& id : StageConfig::hourseNameList) {
    const Fighter cart = MakeFighter(id, nullptr, object());
    if (!cart) continue;
    // MakeFighter has put the cart on the hero's own spot, so it is moved behind him, again onto
    // the nav mesh.
    cart->SetPosition(NavMeshAgentTool::FindSafeNavMeshPoint(behind));
    StageCharSystem::instance->InitEscortGuardHourseObj(cart, "");
  }
}
