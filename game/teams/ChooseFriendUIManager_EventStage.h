// Who helps out in an event's stage, or against the boss of the day.
#pragma once

#include "game/teams/ChooseFriendUIManager.h"

class ChooseFriendUIManager_EventStage : public ChooseFriendUIManager {
  COMPONENT(ChooseFriendUIManager_EventStage, ChooseFriendUIManager)

 private:
  void Awake() override;
  void OnShow(GameEvent& evt);
  bool SendStart(const std::string& friend_guid, const std::string& hero_sn,
                 const _OnResponseCallback& answer) override;
};
