// What the player gets for inviting so many friends.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/activities.h"

// Declares a row that Refresh fills from a reward record and that keeps the record for the hint
// shown while its icon is pressed.
class ItemInfoUnit;

class FbInviteRewardListInterface : public Component {
  COMPONENT(FbInviteRewardListInterface, Component)
  FIELD(Ref<UILabel>, m_labelInfo);
  FIELD(Ref<ItemInfoUnit>, itemInfoUnit);

  void Refresh(const Row<t_activity_reward_data>& reward);

 private:
  void Awake() override;
  void OnPress_Reward(Ref<SceneObject> obj, bool press);
  Row<t_activity_reward_data> RewardData;
};
