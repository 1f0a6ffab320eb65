// A row of an activity: one of its steps, with what it brings.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/activities/UISAConditionData.h"

class ItemInfoUnit;

class SAConditionInterface : public Component {
  COMPONENT(SAConditionInterface, Component)
  FIELD(Ref<UILabel>, m_labelTitle);
  FIELD(Ref<SceneObject>, m_btnReceive);
  FIELD(Ref<SceneObject>, m_btnGoTo);
  FIELD(Ref<SceneObject>, m_nodeCost);
  // Its size limits how many rewards a row can show.
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_ui_reward_list);

  void Refresh(const Row<UISAConditionData>& data);
  // Empty until the first Refresh, so check it before use if the row may not have been filled.
  const Row<UISAConditionData>& ui_data() const { return m_now_ui_data; }

 private:
  void Awake() override;
  void SetTitle();
  void SetReward();
  void SetConfirmState();
  void OnPress_Reward(Ref<SceneObject> cell, bool pressed);

  Row<UISAConditionData> m_now_ui_data;
  // Entry i belongs to cell i of m_ui_reward_list, and a press on a cell relies on that.
  List<Row<t_activity_reward_data>> m_rewards;
};
