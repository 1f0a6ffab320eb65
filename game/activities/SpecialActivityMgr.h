// The festival: all activities that are open for the player, with the chosen one beside them.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/activities/SASelectionInterface.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class SpecialActivityContent;

class SpecialActivityMgr : public Component {
  COMPONENT(SpecialActivityMgr, Component)
  FIELD(Ref<SpecialActivityContent>, m_specialActivityContent);
  FIELD(Ref<SceneObject>, m_selectionArrow);  // there are more below
  FIELD(Ref<CustomGenericGrid>, m_gridSelection);
  FIELD(Ref<UIScrollView>, m_scrollSelection);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_Selection, Ref<SceneObject> cell);
  OPERATION(OnClick_Close);

  // Lists them anew and shows the one asked for, else the first.
  void Refresh();
  void Refresh_SelectionRedBalls();

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDisable() override;
  void Listener_Show(GameEvent& evt);
  void Response_GetActivityScheduleTable(const Row<WWWResponse>&, int, const std::string&) { Refresh(); }
  void ShowChosen();  // scrolls the list to it
  void BuildList();
  void FillGrid();
  void RefreshSelection(Ref<SceneObject> cell, const GridEntry& entry);
  void OnSelectActivity(const std::string& sn);
  void OnClick_Selection_1_Tutorial();

  std::vector<Row<UISASelectionData>> m_ui_data_list;
  std::string m_show_target_schedule_sn;  // that the player came for
  double m_next_look = 0;
};
