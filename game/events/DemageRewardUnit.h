// What a boss pays for damage between two bounds.
#pragma once

#include "game/cards/ItemInfoUnit.h"
#include "game/data/records/forces.h"
#include "game/data/records/stages.h"

// One reward row that takes a band from either of two tables, daily boss or force stage. Both
// public overloads only pull out the package id and the description and pass them to the private
// one, so the two kinds look alike.
class DemageRewardUnit : public Component {
  COMPONENT(DemageRewardUnit, Component)
  FIELD(Ref<UILabel>, labelTitle);
  FIELD(std::vector<Ref<ItemInfoUnit>>, rewardInfoUnit);

  void Refresh(const t_daily_boss_rewards& band) { Refresh(band.reward_package_id, band.reward_description); }
  void Refresh(const t_force_stage_reward& band) { Refresh(band.reward_package_id, band.reward_description); }

 private:
  void Refresh(int package_id, const std::string& title);
};
