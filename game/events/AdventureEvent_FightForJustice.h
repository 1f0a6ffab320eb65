// Somebody on a doorstep needs help.
#pragma once

#include "game/events/AdventureEvent_Base.h"

// In the list either button marks the encounter as used before asking the server; after a fight
// the brown one only moves on.
class AdventureEvent_FightForJustice : public AdventureEvent_Base {
  COMPONENT(AdventureEvent_FightForJustice, AdventureEvent_Base)
  void SettingButtons() override;
  void blueBtnFunc() override;
  void brownBtnFunc() override;

 private:
  void ClickFightCallback(const Row<AdventureData>& data, const Row<WWWResponse>& response, int code);
};
