/*
 * Sets up a fight directly in a scene, with the heroes and enemies that were placed there. Awake
 * chooses the mode, loads the tables and then waits for StageCharSystem to report its start. The
 * handler gives it the fighters, has them created, and registers them with the team, the stage's
 * end condition and, in a duel, the power system. Its last event says that the stage is ready.
 */
#include "game/battle/FightYard.h"

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Json.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/SoundManager.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/PowerManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/StageClearManager.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/net/operations/static_tables.h"

REGISTER(FightYard)

void FightYard::LoadTables() {
  // The general data comes first, and the character rows read below are then set up in it.
  // FightStage::Start uses this function too, without a yard.
  GameDataSystem::Initial();
  GameDataSystem::ReLoadCharSettings();
  const auto path = Assets::Path(Assets::Kind::Table, "GetStaticTable_Character");
  const auto tables = ReadJson<GetStaticTable_Character::Response>(ReadText(path.value()).value());
  GameDataSystem::SetupCharacterDef(tables.character_data_rows);
  GameDataSystem::SetupCharacterBaseValue(tables.character_base_value_rows);
  GameDataSystem::SetupCharacterValueData(tables.character_value_rows);
}

void FightYard::Awake() {
  if (m_duel) GameGlobalMode::m_gameMode = GameMode::PVPB_MODE;
  LoadTables();
  GameDataSystem::ResetFightStage(0, 0, 1);
  ParticleEffectSystem::EnableDynamicLoad(true);
  SoundManager::EnableDynamicLoad(true);
  // The fighters cannot be handed over yet: OnStageCharSystemStartDone needs the StageCharSystem
  // instance and its roster.
  Listen(this, Event::STAGE_CHAR_SYSTEM_START_DONE, &FightYard::OnStageCharSystemStartDone);
}

void FightYard::OnStageCharSystemStartDone(GameEvent&) {
  const auto manager = StageCharSystem::instance;
  manager->m_Players = m_heroes;
  manager->m_Enemies = m_enemies;
  std::vector<Vec3> places;
  // Noted before the characters are created, because that moves the waiting heroes away. The order
  // is that of m_heroes, so one index serves both lists.
  for (const auto& hero : m_heroes) places.push_back(hero->position());
  manager->CreateChar_EditorMode();
  // All but the first have been sent off to wait for their turn.
  for (std::size_t i = 1; i < m_heroes.size(); ++i) {
    // A slot may be empty after creation; such a hero is neither placed nor given an icon.
    if (!manager->m_Players[i]) continue;
    m_heroes[i]->SetPosition(places[i]);
    manager->m_roster.SetPlayerIntoStage(m_heroes[i], true);
    dispatchEvent(Event::CHAR_ICON_SET, {.iData = static_cast<int>(i), .gameObj = m_heroes[i]});
  }
  // Follows the loop that puts the heroes into the stage, and takes the team from the roster
  // rather than from m_heroes.
  for (const auto& hero : manager->m_roster.m_curr_players) {
    TeamManager::Add(manager->m_roster.GetCharDataByTransform(hero)->m_id);
  }
  for (const auto& enemy : m_enemies) StageClearManager::Instance->AddEnemy(enemy, false);
  // Only a duel needs both sides in the power system and icons for the opponents, numbered from 0
  // in the order of m_enemies.
  if (m_duel) {
    for (const auto& hero : m_heroes) PowerManager::AddPlayer(hero);
    for (int i = 0; const auto& enemy : m_enemies) {
      PowerManager::AddEnemy(enemy);
      dispatchEvent(Event::OPPONENT_ICON_SET, {.iData = i++, .gameObj = enemy});
    }
  }
  // After the screen has switched both to what the player has chosen.
  Listen(this, Event::GAME_START, [](GameEvent&) {
    const auto minds = ArpgAI_Center::Instance;
    minds->m_auto_search = minds->m_auto_spell = true;
  });
  // Sent last, when the fighters are in place and GAME_START is already being listened for, so
  // whatever it sets off finds the setup complete.
  dispatchEvent(Event::STAGE_RESOURCES_LOAD_DONE);
}
