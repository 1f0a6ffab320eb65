// The way from the lobby into any fight: it takes the heroes of both sides along.
#pragma once

#include "game/app/GameEventManager.h"

class FightEntrance : public Component {
  COMPONENT(FightEntrance, Component)

 private:
  void Awake() override;
  void ReadyToLoadFightStage(GameEvent& evt);
  void PrepareLoadFightStage();
  void StartLoadFightStage();

  bool m_loading_fight_stage = false;
};
