// Who helps out against the lord of a chapter.
#pragma once

#include "game/teams/ChooseFriendUIManager.h"

class ChooseFriendUIManager_LordStage : public ChooseFriendUIManager {
  COMPONENT(ChooseFriendUIManager_LordStage, ChooseFriendUIManager)

 private:
  void Awake() override;
  void OnShow(GameEvent& evt) { Open(*evt.iDataArray, GameMode::LORD_MODE, 1); }
  bool SendStart(const std::string& friend_guid, const std::string& hero_sn,
                 const _OnResponseCallback& answer) override;
};
