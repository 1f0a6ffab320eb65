// The lobby's buttons for presents, letters and activities.
#pragma once

#include "game/app/GameEventManager.h"

class ActivitesButtonUnit;
struct t_activity_schedule;

class ActivitiesMenuUIManager : public Component {
  COMPONENT(ActivitiesMenuUIManager, Component)
  FIELD(Ref<SceneObject>, panelMainMenuButton);
  FIELD(Ref<SceneObject>, nodeMoreEventsBtn);
  FIELD(Ref<SceneObject>, nodeSpecialTip);
  FIELD(Ref<SceneObject>, btn_updateReward);
  FIELD(Template<ActivitesButtonUnit>, clone_SpecialTipUnit);
  FIELD(Ref<SceneObject>, Panel_SpecialTip);
  FIELD(std::vector<int>, List_ShowType);  // the kinds of activities that have a button of their own

  OPERATION(OnClickCumulativeLogin);
  OPERATION(OnClickSpecialActivity);
  OPERATION(OnClickNewbieMission);
  OPERATION(OnClickMail);
  OPERATION(OnClickUpdateReward);

 private:
  void Awake() override;
  void Start() override;
  void OnDestroy() override;
  void SetActive(bool active);
  void Refresh_SPECIAL_TIPS();
  bool SetButton(int place, const Row<t_activity_schedule>& schedule);
  bool SetCharHeadButton(int place);
  Ref<ActivitesButtonUnit> GetButtonUnit(int place);
  void CheckShowUpdateReward();
  void OnStateCount(GameEvent& evt);

  std::vector<Ref<ActivitesButtonUnit>> m_catch_Button_Unit;  // by their places
  std::set<int> m_waiting;                                    // dots that are lit, by UIRedBallDef
};
