// An errand in the list: waiting for somebody, on its way, or done.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/journeys.h"

class ItemInfoUnit;
class XiaTravelUIManager;

// Pairs a mission with the account's slot for it; the list is sorted and drawn from these.
struct XiaTravelMissionData {
  Row<t_xiatravel_mission_data> reward_data;
  // Its _state is 0 while the errand waits and 1 from the start until the reward is taken.
  Row<t_account_xiatravel_mission> now_state;
  // Worked out when the list is built, so it does not change while the list merely stays open.
  bool m_isOver = false;  // they have come home
};

class XiaTravelMissionInterface : public Component {
  COMPONENT(XiaTravelMissionInterface, Component)
  FIELD(Ref<UITexture>, m_icon);
  FIELD(Ref<UILabel>, m_title);
  FIELD(Ref<UILabel>, m_content);
  FIELD(Ref<UILabel>, m_lowerPersons);
  // Each needs a label at the same index in m_rewardNames.
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_rewards);
  FIELD(std::vector<Ref<UILabel>>, m_rewardNames);
  FIELD(Ref<SceneObject>, m_enter);
  FIELD(Ref<UILabel>, m_timeNeed);
  // Needs a child called "Label - Time", as does m_nowFinish.
  FIELD(Ref<SceneObject>, m_starting);
  FIELD(Ref<SceneObject>, m_get);
  FIELD(Ref<SceneObject>, m_nowFinish);
  FIELD(Ref<SceneObject>, m_light);

  OPERATION(OnClickMissionUnit);
  OPERATION(OnClickGetReward);
  OPERATION(OnClickNowFinish);

  void Refresh(const Row<XiaTravelMissionData>& data);
  static std::string GetTitle(const t_xiatravel_mission_data& mission);

 private:
  void SetReward();
  void CheckStateToSetUI();
  // Searched for at each click, so the unit has to stand somewhere below the manager.
  Ref<XiaTravelUIManager> manager() const { return object().GetComponentInParents<XiaTravelUIManager>(); }

  Row<XiaTravelMissionData> m_QueueData;
};
