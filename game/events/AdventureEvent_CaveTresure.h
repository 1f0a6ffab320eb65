// A cave that counts its treasure. What is ready can be collected, also twice for a price.
#pragma once

#include "game/events/AdventureEvent_Base.h"
#include "game/events/DoubleWindowController.h"

class AdventureEvent_CaveTresure : public AdventureEvent_Base {
  COMPONENT(AdventureEvent_CaveTresure, AdventureEvent_Base)
  FIELD(Ref<DoubleWindowController>, DoubleWindow);
  FIELD(Ref<SceneObject>, eventClipRoot);
  FIELD(Ref<SceneObject>, eventClipRoot2);  // once it is ready

  void setContent() override;
  void SettingButtons() override;
  void blueBtnFunc() override;
  void brownBtnFunc() override;

 protected:
  bool IsReady() const { return listed() && ref_AdventureData->IsOver(); }

 private:
  virtual void Collect(int double_reward) { Confirm(1, double_reward, &AdventureEvent_CaveTresure::ShowReward); }
};
