// A chest comes up, opens, and the rewards fly out of it.
#pragma once

#include "game/data/records/account.h"
#include "game/game.h"

class RewardWindowManager;

class ChestUIManager : public Component {
  COMPONENT(ChestUIManager, Component)
  FIELD(Ref<RewardWindowManager>, rewardWindowMgr);  // with all of them, in the end

  // The chest is chosen by the name of its icon. A draw has more than things of the bag to show.
  void Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items,
               const List<Row<t_reward_char>>& heroes, const std::string& chest, bool draw_box);
  void Show();
};
