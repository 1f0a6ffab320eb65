// A place to try a fight: two teams of three, without a server, a stage's layout or a player.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

// Does what else the login and a stage's loader do, and lets all of them fight at once.
class FightYard : public Component {
  COMPONENT(FightYard, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_heroes);
  FIELD(std::vector<Ref<SceneObject>>, m_enemies);
  FIELD(bool, m_duel);  // against another player

  static void LoadTables();

 private:
  void Awake() override;
  void OnStageCharSystemStartDone(GameEvent&);
};
