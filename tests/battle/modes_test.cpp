// Every kind of fight begins, ends, and leads back.
#include "engine/core/Log.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem_fights.h"
#include "tests/battle/Stages.h"

namespace {

class Modes : public Stages {
 protected:
  static void KillAll() {
    for (const auto& enemy : StageCharSystem::Fighters(Manager().m_EnemiesOnStage)) {
      Manager().GetCharDataByTransform(enemy)->m_hp = 0;
      Manager().SetTargetDead(enemy);
    }
  }
};

TEST_F(Modes, BeginAndEnd) {
  Listener log;
  AddLogListener({&log, [](LogKind kind, const std::string& text) {
                    if (kind >= LogKind::kError) ADD_FAILURE() << text;
                  }});
  // Others fight with what the player has in reserve.
  const auto rivals = MakeRow(*GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B));
  GameDataSystem::m_pvpb_opponent_team = GameDataSystem::m_pvpc_opponent_team = GameDataSystem::m_gvg_opponent_team =
      GameDataSystem::m_escort_robed_team = GameDataSystem::m_pvp_af_now_opponent_team = rivals;
  GameDataSystem::m_escort_rob_team = GameDataSystem::m_escort_guard_team = GameDataSystem::GetFightTeam(1);
  struct Mode {
    const char* name;
    GameMode mode;
    int chapter, stage;
    Event end;
  };
  for (const Mode& fight : {
           Mode{"campaign", GameMode::STAGE_MODE, 1, 1, Event::GAME_WIN},
           {"event", GameMode::EVENT_MODE, 301, 1, Event::GAME_WIN},
           {"boss of the day", GameMode::DAILY_BOSS_MODE, 200, 1, Event::GAME_WIN},
           {"stranger", GameMode::ADV_MODE, 500, 1, Event::GAME_WIN},
           {"lord", GameMode::LORD_MODE, 1, 6, Event::GAME_WIN},
           {"cellar", GameMode::FORCE_DUNGEON, 700, 1, Event::GAME_WIN},
           {"arena", GameMode::PVPB_MODE, 901, 1, Event::PVPB_RESULT},
           {"tower", GameMode::EXPEDITION_MODE, 902, 1, Event::PVPB_RESULT},
           {"raid", GameMode::ARTIFACT_MODE, 901, 1, Event::PVPB_RESULT},
           {"robbery", GameMode::DUAL_MODE, 402, 1, Event::PVP_GAME_ENDING},
           {"war", GameMode::FORCE_WAR, 903, 1, Event::PVP_GAME_ENDING},
       }) {
    SCOPED_TRACE(fight.name);
    Enter(fight.mode, fight.chapter, fight.stage);
    if (HasFatalFailure()) return;
    bool ended = false;
    Listen(&caller, fight.end, [&](GameEvent&) { ended = true; });
    for (int i = 0; i < 240 && !ended; ++i) {
      if (StageCharSystem::instance && Manager().IsGamePlaying()) KillAll();
      Run(0.5);
    }
    EXPECT_TRUE(ended);
    if (StageCharSystem::instance) Manager().ReadyToExitStage();
    EXPECT_TRUE(Until([] { return MenuManager::instance && MenuManager::instance->instantiateFinished(); }));
  }
}

}  // namespace
