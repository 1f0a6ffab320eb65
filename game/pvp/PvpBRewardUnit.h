// What a band of places earns in the ranked arena.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

struct t_package_reward_data;
struct t_pvpb_rewards;

class PvpBRewardUnit : public Component {
  COMPONENT(PvpBRewardUnit, Component)
  FIELD(Ref<UILabel>, m_rank_label);
  FIELD(std::array<Ref<SceneObject>, 3>, m_reward);

  void SetPvpbReward(const Row<t_pvpb_rewards>& band);

 private:
  static void SetReward(const Ref<SceneObject>& slot, const t_package_reward_data& reward);
};
