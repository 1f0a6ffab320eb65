#pragma once

#include "game/net/WWWResponse.h"

class StateCountUnit;

// The lobby's way to the board of daily gifts, until all of them are taken.
class DailyGiftButton : public Component {
  COMPONENT(DailyGiftButton, Component)
  FIELD(Ref<SceneObject>, btnDailyGift);
  FIELD(Ref<StateCountUnit>, stateCountUnit);

  OPERATION(OnClickDailyGift);

 private:
  void Awake() override;
  void Start() override { ShowMainMenu(); }
  void ShowMainMenu();
  void Refresh();
  void GetDailyGift_Callback(const Row<WWWResponse>&, int, const std::string&) { Refresh(); }
};
