/*
 * Opens a portal on STAGE_CLEAR or OPEN_DOOR and takes the player through it. OnTriggerEnter
 * closes the switch and hands over to OnEnterPortal, which leads to StartEnterPortalProcess and
 * the fade. Once the screen is dark, OnScreenFadeOutDone either ends the stage or asks for the
 * next block. The cart variant is open from the start, asks the server first and ends an escort
 * without the fade.
 */
#include "game/battle/stage/PortalPolicy.h"

#include "engine/ui/UIPanel.h"
#include "engine/world/ParticleSystem.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MessageBox.h"
#include "game/app/SoundManager.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/StageClearManager.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/net/WWWResponse.h"

REGISTER(BlockPortal)
REGISTER(PortalPolicy)
REGISTER(PortalPolicy_CartMode)

void BlockPortal::Start() {
  if (StageCharSystem::instance) StageCharSystem::instance->RegisterPortal(this);
}

void PortalPolicy::Start() {
  Listen(this, Event::STAGE_CLEAR, [this](GameEvent&) { SetSwitch(true); });
  Listen(this, Event::OPEN_DOOR, [this](GameEvent&) { SetSwitch(true); });
  Listen(this, Event::SCREEN_FADE_OUT_DONE, &PortalPolicy::OnScreenFadeOutDone);
}

void PortalPolicy::Update() {
  // Particles and collider are touched only when the switch has changed. m_open_flag starts as
  // true and m_switch as false, so the first update of a closed portal does shut it.
  if (std::exchange(m_open_flag, m_switch) == m_switch) return;
  for (const auto& system : object().GetComponentsInChildren<ParticleSystem>()) system->SetEmission(m_switch);
  if (const auto collider = object().GetComponent<Collider>()) collider->SetEnabled(m_switch);
}

void PortalPolicy::OnTriggerEnter(Ref<Collider> other) {
  // The layer is read from the root, since the collider may sit on a child of the player.
  if (!m_switch || other->object().root()->layer != Layer("Player")) return;
  // Closed before anything else, so a second collider of the same player doesn't start the process
  // again.
  SetSwitch(false);
  OnEnterPortal();
}

void PortalPolicy::OnEnterPortal() { CallLater(0.1f, &PortalPolicy::StartEnterPortalProcess); }

// Who bursts at the threshold ends that first: his camera doesn't follow him.
void PortalPolicy::StartEnterPortalProcess() {
  if (GameGlobalVariables::m_bGameOver) return;  // the last hero has fallen there
  if (FightComponentCenter::m_bPowerSpellWorking) {
    // Asks again every 0.1 seconds until the power spell is over.
    CallLater(0.1f, &PortalPolicy::StartEnterPortalProcess);
    return;
  }
  if (std::exchange(m_entered, true)) return;  // it has opened again behind him
  dispatchEvent(Event::PLAYER_ENTER_PORTAL);
  dispatchEvent(Event::SCREEN_START_FADE_OUT);
  SoundManager::PlaySound("SE_Portal");
  CallLater(0.5f, Callback<>(this, [] { dispatchEvent(Event::PLAYER_ENTER_PORTAL_DONE); }));
}

void PortalPolicy::OnScreenFadeOutDone() {
  // Fades that this portal didn't start are ignored. Clearing the flag also makes one entry count
  // for one change of block.
  if (!std::exchange(m_entered, false)) return;
  const int block = GameDataSystem::m_current_block_id;
  // Blocks count up to m_fight_stage_block_cnt: with 3 blocks, leaving block 2 asks for the layout
  // of block 3, and leaving block 3 wins.
  if (block == GameDataSystem::m_fight_stage_block_cnt) {  // there is no next one: he has won
    dispatchEvent(Event::ALL_STAGE_CLEAR);
    if (StageLoadingMenu::instance) StageLoadingMenu::instance->m_uiPanel->object().SetActive(false);
    if (StageClearManager::Instance) StageClearManager::Instance->PlayWinnerAnimationEnd();
    return;
  }
  if (StageJsonManager::m_CurrentStageName.empty()) return;
  if (StageLoadingSystem::instance) StageLoadingSystem::instance->ReadyToLoadNextStage();
  dispatchEvent(Event::READY_TO_LOAD_NEXT_STAGE,
                {.strData = StageConfig::GetStageNameWithRank(GameDataSystem::m_current_chapter_id,
                                                              GameDataSystem::m_current_stage_id,
                                                              GameDataSystem::m_current_rank_id, block + 1)});
}

// ---- Guarded ways

void PortalPolicy_CartMode::Start() {
  PortalPolicy::Start();
  SetSwitch(true);
  // The distance at the start is the whole way, against which LateUpdate measures what is left.
  m_fPlayerDistanceOffset_Initial = Calc_PlayerDistanceOffset();
}

float PortalPolicy_CartMode::Calc_PlayerDistanceOffset() const {
  if (!StageCharSystem::instance) return 0;
  const auto hero = StageCharSystem::instance->m_roster.GetPlayer(0);
  if (!hero) return std::numeric_limits<float>::max();
  const Vec3 way = hero->position() - object().position();
  // The square is enough for a ratio and saves the root.
  return glm::dot(way, way);
}

void PortalPolicy_CartMode::LateUpdate() {
  const float way = Calc_PlayerDistanceOffset();
  // A start distance of 0, as without a StageCharSystem, would divide by zero.
  if (m_fPlayerDistanceOffset_Initial > 0) {
    // A ratio of squares: with half of the distance left it is 0.25, not 0.5. It falls towards 0
    // as the hero nears the portal.
    GameDataSystem::own::m_escort_guard_path_percent_sqr = way / m_fPlayerDistanceOffset_Initial;
  }
}

// Everybody waits there for a good answer. Who doesn't want to ask at once has some time to turn back.
void PortalPolicy_CartMode::OnEnterPortal() {
  constexpr float kPause = 5;
  const auto answered = [this](const Row<WWWResponse>& response, int, const std::string&) {
    if (response && response->err_code >= 1) {
      CallLater(0.1f, &PortalPolicy_CartMode::OnEnterPortal_True);
    } else {
      // Yes asks the server again at once, the other answer after kPause seconds. The switch is
      // closed by then, so walking into the portal doesn't add a second request.
      ShowYesNoBox(StringTable::GetStringByKey("ERR_TRY_AGAIN"), {this, &PortalPolicy_CartMode::OnEnterPortal},
                   {this, [this] { CallLater(kPause, &PortalPolicy_CartMode::OnEnterPortal); }});
    }
  };
  AppNetworkSystem::GetEscortGuardFight(GameDataSystem::m_escort_guard_path_id, {this, answered});
}

void PortalPolicy_CartMode::OnEnterPortal_True() {
  // Before the last block the cart leaves like anyone else, with the fade. On the last one the
  // events go out directly, and m_entered stays unset, so a later fade does nothing here.
  if (GameDataSystem::m_fight_stage_block_cnt != GameDataSystem::m_current_block_id) return StartEnterPortalProcess();
  SoundManager::PlaySound("SE_Portal");
  dispatchEvent(Event::PLAYER_ENTER_PORTAL);
  dispatchEvent(Event::ALL_STAGE_CLEAR);
  dispatchEvent(Event::ESCORT_GUARD_END_PORTAL);
}
