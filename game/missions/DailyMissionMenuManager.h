// Today's missions; the page beside them has the heroes' errands.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/missions.h"
#include "game/ui/CustomGenericGrid.h"

// Holds the missions page and the errands page in one popup, with a row of lights telling which is
// shown. The public operations are for buttons and the tutorial; the grid's list is rebuilt on a
// refresh event.
class DailyMissionMenuManager : public Component {
  COMPONENT(DailyMissionMenuManager, Component)
  FIELD(Ref<SceneObject>, m_ObjBackground);
  FIELD(Ref<SceneObject>, m_ObjDaily);
  FIELD(Ref<SceneObject>, m_ObjXia);
  FIELD(Ref<SceneObject>, m_BtnObjXia);
  FIELD(std::vector<Ref<SceneObject>>, m_BtnLight);  // missions, achievements, errands
  FIELD(Ref<UILabel>, m_Title);
  FIELD(Ref<UIScrollView>, m_scrollDailyMission);
  FIELD(Ref<CustomGenericGrid>, m_gridDailyMission);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickXiaTravel);
  OPERATION(OnClickXiaTravel_Tutorial) { OnClickXiaTravel(); }
  OPERATION(OnClick_GoToStage_Tutorial);

 private:
  void Awake() override;
  // Starts out hidden. HideMenu also sends the refresh event, so other listeners hear it at this
  // point too.
  void Start() override { HideMenu(); }
  void ShowPage(int page, const char* title);
  void SetDailyMissionList();
  void SetUIDailyMissionData(Ref<SceneObject> cell, const GridEntry& entry);
};
