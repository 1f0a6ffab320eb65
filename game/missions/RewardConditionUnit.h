// One of the first weeks' missions: what to do, what it brings, and the way there.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"

class ItemInfoUnit;

// Shows one mission as a row that its menu fills through Refresh. The row only displays: whether
// the day is open and whether time is up are passed in, and the menu handles the button.
class RewardConditionUnit : public Component {
  COMPONENT(RewardConditionUnit, Component)
  FIELD(Ref<UILabel>, labelCondition);
  FIELD(std::vector<Ref<ItemInfoUnit>>, objRewardUnit);
  FIELD(Ref<SceneObject>, btnGoTo);  // or takes the reward
  FIELD(Ref<UISprite>, spriteFrame);
  FIELD(Ref<UILabel>, labelText);
  FIELD(Ref<UISprite>, spirteGotReward);
  FIELD(Ref<SceneObject>, nodeLock);
  FIELD(Ref<UIWidget>, labelLock);
  FIELD(Ref<UIWidget>, labelEnd);

  void Refresh(const Row<t_newbie_mission_list>& mission, bool unlocked, bool ended);
  // Lets the menu get from a clicked button back to its mission. The reference follows the row, so
  // a later Refresh changes what it shows.
  const Row<t_newbie_mission_list>& mission() const { return m_mission; }

 private:
  void Awake() override;
  void SetRewardPackageInfo();
  void SetButtonState(bool unlocked, bool ended);
  void OnPress_ShowHintInfo(Ref<SceneObject> cell, bool pressed);

  Row<t_newbie_mission_list> m_mission;
  // Kept for the hints, in the order of objRewardUnit.
  List<Row<t_package_reward_data>> m_rewards;
};
