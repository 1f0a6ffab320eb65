// The missions of a player's first weeks: new ones open each day.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/missions.h"
#include "game/net/WWWResponse.h"

class NewbieMissionMenuUIManager : public Component {
  COMPONENT(NewbieMissionMenuUIManager, Component)
  FIELD(std::vector<Ref<SceneObject>>, buttonDay);
  FIELD(std::vector<Ref<SceneObject>>, redballState);
  FIELD(Ref<SceneObject>, nodeDialog);  // tells how much time is left, once all days are open
  FIELD(Ref<UILabel>, labelCounter);
  FIELD(Ref<SceneObject>, nodeMissionList);
  FIELD(Ref<UIGrid>, gridMissionList);  // the day's groups
  FIELD(Ref<SceneObject>, nodeRewardInfo);
  FIELD(Ref<UIGrid>, gridRewardList);  // and the missions of one

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_SelectDay, Ref<SceneObject> button);
  OPERATION(OnSelectMissionButton, Ref<SceneObject> button);
  OPERATION(OnClick_GoTo, Ref<SceneObject> button);

 private:
  void Awake() override;
  void Update() override;
  void EventMenuShow(GameEvent& evt);
  void SelectDay(int day);
  void CheckAllMissionAchieveState();
  void SetMissionByGroup();
  void SelectGroup(int place);
  void SetMissionConditionList();
  void UpdateCounter();
  void Response_ConfirmReward(const Row<WWWResponse>&, int code, const std::string&);

  int m_iDay = 0;                                         // the last one that is open, from 1
  int m_iSelect = 0;                                      // the one that is shown
  std::vector<Row<t_newbie_mission_group_def>> m_groups;  // of that day
  int m_group = 0;                                        // the place of the chosen one
  std::map<int, int> m_group_redball_dict;                // rewards that wait, by group
  Row<t_newbie_mission_list> m_asked;                     // whose reward is on its way
  double m_lastRefreshCounter = 0;
  bool m_ended = false;  // what hasn't been reached can't be any more
};
