#include "game/events/AdventureEvent_CaveTresure.h"

REGISTER(AdventureEvent_CaveTresure)

void AdventureEvent_CaveTresure::setContent() {
  eventClipRoot->SetActive(!IsReady());
  eventClipRoot2->SetActive(IsReady());
}

// After a fight the player only hears of it. In the list there is nothing to press before it is ready.
void AdventureEvent_CaveTresure::SettingButtons() {
  if (!listed()) return SetButtons("ADVENTURE_UI_07_GOTIT", "");
  if (!IsReady()) return SetButtons("", "");
  const bool cave = ref_AdventureData->type == 2;
  SetButtons(cave ? "ADVENTURE_UI_08_GOT_REWARD" : "ADVENTURE_UI_13_GOT_GUILD",
             cave ? "ADVENTURE_UI_09_GOT_REWARD_DOUBLE" : "ADVENTURE_UI_14_GOT_GUILD_DOUBLE");
}

void AdventureEvent_CaveTresure::blueBtnFunc() {
  if (IsReady()) return Collect(0);
  if (listed()) return;
  manager->StopWaiting();
  Drop(ref_AdventureData);
}

void AdventureEvent_CaveTresure::brownBtnFunc() {
  if (!IsReady()) return;
  DoubleWindow->Check_DoubleReward_Item("adv_type" + std::to_string(ref_AdventureData->type),
                                        {this, [this](int by) { Collect(by); }});
}
