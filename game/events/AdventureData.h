// An encounter as the screens show it.
#pragma once

#include "game/data/records/stages.h"

struct AdventureData : t_account_adventure_record {
  std::string title;
  std::string SpriteName;
  bool Used = false;  // it has been decided

  // These take their time: something waits when it is over. All others are offers until then.
  bool TakesTime() const { return type == 2 || type == 3; }
  bool IsOver() const;
  // False while something waits to be collected.
  bool CheckEventReward_CanGet() const { return !TakesTime() || !IsOver(); }
};
