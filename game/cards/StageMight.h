// The team's might beside what a stage takes: red while it is less.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/data/FightPoint.h"
#include "game/data/records/stages.h"

inline void ShowStageMight(const Ref<UILabel>& team, const Ref<UILabel>& needed, const t_stage_data& stage) {
  const int might = FightPoint::GetStageTeamFightPoints();
  team->SetText(Number(might));
  team->SetColour(might < stage.fight_points ? Theme::kBad : Theme::kInk);
  needed->SetText(Number(stage.fight_points));
}
