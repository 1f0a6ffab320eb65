// The doors to all fights against other players, in the order in which they open.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/TeachingDef.h"
#include "game/ui/GameEventDef_ui.h"

class UIPvPMainManager : public Component {
  COMPONENT(UIPvPMainManager, Component)
  FIELD(std::vector<TeachingDef>, m_tags) = {TeachingDef::PVP, TeachingDef::TOWER, TeachingDef::ARTIFACT_FIGHT,
                                             TeachingDef::ESCORT};
  FIELD(std::array<Ref<SceneObject>, 4>, m_objs);
  FIELD(std::array<Ref<SceneObject>, 4>, m_objs_lock);
  FIELD(Ref<SceneObject>, m_anim_red_ball);  // somebody can be challenged
  FIELD(Ref<UIScrollView>, m_menuScrollView);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickPvp) { Enter(Event::PVPB_MAIN_MENU_SHOW); }
  OPERATION(OnClickTowerStage) { Enter(Event::TREASURE_STAGE_SHOW); }
  OPERATION(OnClickArtifactFight) { Enter(Event::ARTIFACT_FIGHT_MENU_SHOW); }
  OPERATION(OnClickEscort) { Enter(Event::ESCORT_MAIN_MENU_SHOW); }

  // Both in minutes since midnight; the end may lie in the next day.
  static bool IsOpen(int start, int end, DateTime now);

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void Update() override;
  void OnDestroy() override;
  void PVPMainMenuShow();
  void SetPositionByTeamLevel();
  void SetLocks();
  void CheckEscortOpenTime();
  void Enter(EventName screen);
  void OnTutorialClickPVP();
};
