// Who helps out in the campaign. The first lessons go straight into their fights.
#pragma once

#include "game/teams/ChooseFriendUIManager.h"

class ChooseFriendUIManager_Stage : public ChooseFriendUIManager {
  COMPONENT(ChooseFriendUIManager_Stage, ChooseFriendUIManager)

 private:
  void Awake() override;
  void OnShow(GameEvent& evt);
  void EnterWithoutSupporter(int chapter, int stage);
  void Response_Lesson(const Row<WWWResponse>& response, int code, const std::string& text);
  static void EndLesson();
};
