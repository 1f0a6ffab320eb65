/*
 * Sets up and forgets the client's data, and keeps the clock of the stage fight. Owners of data
 * enter clear functions in one of two lists; ClearAll and ClearAccount run them and then put fresh
 * rows where readers expect some. GameDataUpdater supplies what needs a component: the time of
 * each frame and the delayed event about currencies.
 */
#include "game/data/GameDataSystem.h"

#include "engine/assets/Settings.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/records/settings.h"

namespace GameDataSystem {

namespace {

bool bInitialed = false;
bool m_bStartUpdate = false;
bool m_bStageFightingFlag = false;
float m_fStageFightingTimer = 0;

using Clears = std::vector<void (*)()>;
// Entries can come in while globals are still being set up, and C++ leaves the order of that open
// between files. A static inside a function is made at the first call, so the list is there in
// time.
Clears& LoginClears() {
  static Clears clears;
  return clears;
}
Clears& AccountClears() {
  static Clears clears;
  return clears;
}

// Stands in the first scene and stays: the store's own share in each frame.
class GameDataUpdater : public Component {
  COMPONENT(GameDataUpdater, Component)
  static inline Ref<GameDataUpdater> instance;

  void _DispatchGameApUpdate() { dispatchEvent(GameEventDef::ON_GAME_AP_UPDATE); }

 private:
  void Awake() override { instance = this; }
  void Update() override {
    // Both flags are needed. Switching one off merely pauses the clock; ClearStageFightingTimer
    // has to be called for a new fight to begin at 0.
    if (m_bStartUpdate && m_bStageFightingFlag) m_fStageFightingTimer += Time::delta;
  }
};
REGISTER(GameDataUpdater)

const bool ends = AppManager::AtBackToLogin({StopUpdate});

}  // namespace

// Gives true so that a global can be initialised with the call, which enters the function before
// the application starts its work.
bool AtClearAll(void (*clear)()) { return LoginClears().push_back(clear), true; }
bool AtClearAccount(void (*clear)()) { return AccountClears().push_back(clear), true; }

void Initial() {
  // The exchange sets the flag and returns its old value, so a second call leaves here and wipes
  // nothing.
  if (std::exchange(bInitialed, true)) return;
  InitMarketDef();
  ClearAccount();
  ClearAll();
}

void ClearAll() {
  for (const auto clear : LoginClears()) clear();
  // Fresh rows come after the clear functions, so that none of these can take them away again.
  // team_level() and vip() read m_account_level without asking whether it is there.
  own::m_account_level = MakeRow<t_account_level>();
  own::m_pvpc_opponent_team = MakeRow<t_account_team>();
  own::m_account_force_command_records = MakeRow<t_account_force_command_records>();
  m_isPieceTipNeedRefresh = true;
  InitialTeams();
}

void ClearAccount() {
  for (const auto clear : AccountClears()) clear();
  own::m_daily_boss_data = MakeRow<t_event_stage_daily_boss_data>();
  own::m_force_battle_reward = MakeRow<t_force_battle_win_times_reward>();
  m_cross_arena_show_not_pass = m_cross_arena_show_end_sign = true;
}

void ReloadSettings() {
  ReLoadCharSettings();
  ReloadStageCondition();
}

void ReloadStageCondition() {
  const auto settings = Settings::Get<StageConditionSettings>("StageConditionSettings");
  if (!settings) return LogWarning("There are no star conditions");
  for (const auto& set : settings->m_List) {
    if (!set) continue;
    // The conditions go into the stage's own row, so the stages have to be loaded before; a set
    // for an unknown stage is passed over.
    if (const auto stage = GetStageData(set->chapter_id, set->stage_id, set->rank_id)) {
      stage->condition_data = set->m_conditions;
    }
  }
}

void DispatchGameApUpdate() {
  // Before the updater's Awake there is nobody to wait on, and the call does nothing.
  if (const auto updater = GameDataUpdater::instance) {
    updater->CallLater(0.01f, &GameDataUpdater::_DispatchGameApUpdate);
  }
}

void StartUpdate() { m_bStartUpdate = true; }
void StopUpdate() { m_bStartUpdate = false; }
void SetStageFightingTimerEnable(bool active) { m_bStageFightingFlag = active; }
void ClearStageFightingTimer() { m_fStageFightingTimer = 0; }
float GetStageFightingTimer() { return m_fStageFightingTimer; }

}  // namespace GameDataSystem
