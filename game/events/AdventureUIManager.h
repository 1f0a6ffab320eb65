// Encounters on the road: after a fight they come one after the other, and all that the player has not decided on are
// listed in the lobby.
#pragma once

#include <deque>

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/events/AdventureData.h"
#include "game/ui/CustomGenericGrid.h"

class AdventureEvent_Base;
class TimeCountDownUI;

class AdventureUIManager : public Component {
  COMPONENT(AdventureUIManager, Component)
  enum class ADV_MODE { Default, POP_MODE, MENU_MODE };
  FIELD(Ref<SceneObject>, Grid_Set);
  FIELD(Ref<CustomGenericGrid>, grid);
  FIELD(Ref<SceneObject>, Mask);
  FIELD(Ref<SceneObject>, Window_Set);
  FIELD(Ref<SceneObject>, windowClipRoot);
  FIELD(Ref<SceneObject>, cloudRoot);
  FIELD(std::array<Ref<AdventureEvent_Base>, 5>, m_views);  // by type
  FIELD(Ref<TimeCountDownUI>, countDownUI);
  // One button to accept, one to refuse or to wait.
  FIELD(Ref<SceneObject>, buttonClipRoot);
  FIELD(Ref<SceneObject>, blueBtnTransform);
  FIELD(Ref<SceneObject>, brownBtnTransform);
  FIELD(Ref<UILabel>, blue_Label);
  FIELD(Ref<UILabel>, brown_Label);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(Onclick_blueButton);
  OPERATION(Onclick_brownButton);

  bool listed() const { return currentMode == ADV_MODE::MENU_MODE; }
  void show_Event_MenuMode_callback(const Row<AdventureData>& data);
  void SetButtons(const std::string& blue,
                  const std::string& brown);  // none for an empty text; a single one is centred
  void RemoveFromList(const Row<AdventureData>& data);
  // It has been decided.
  void RemoveGridItem_ResetPosition_ShowFirstData(const Row<AdventureData>& data);
  void playAdventureEvent_lowerFrist();   // the next one after a fight
  void StopWaiting() { StopRoutines(); }  // nothing else comes by itself

 private:
  void Awake() override;
  void OnDisable() override;
  void start_check_adventure_event();
  Routine PopUp(Ref<AdventureEvent_Base> view);
  void Next();
  void HideViews();
  void ShowView(const Ref<AdventureEvent_Base>& view);
  Ref<AdventureEvent_Base> ViewOf(const Row<AdventureData>& data);
  void InitGrid();
  void ShowList();  // from its start on

  ADV_MODE currentMode = ADV_MODE::Default;
  std::deque<Row<AdventureData>> recordList;  // still to come up
  Row<AdventureData> m_AdventureData;         // the one that is shown in the list's window
  Ref<AdventureEvent_Base> m_view;            // which answers to the buttons
  Vec3 m_place{0};                            // of the window beside the list
};
