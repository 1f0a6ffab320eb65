// The way from the lobby into any fight: it takes the heroes of both sides along.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/net/MyWebRequest.h"

class FightEntrance : public Component {
  COMPONENT(FightEntrance, Component)

 private:
  void Awake() override;
  void ReadyToLoadFightStage(GameEvent& evt);
  void PrepareLoadFightStage();
  void StartLoadFightStage();

  std::optional<TapGate> m_loads_stage;  // no more taps until the lobby is gone
};
