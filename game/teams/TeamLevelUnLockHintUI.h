// Somebody in the lobby knows what to do next: a piece of advice, and tips that lead to where it can be done.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/SwitchTabUI.h"

class TipsFunctionUnit;

// The owner calls Refresh for the text and first tab; it doesn't switch the object on. The rows
// get this component's object as the target of their buttons, so the operations below must stay on
// it.
class TeamLevelUnLockHintUI : public Component {
  COMPONENT(TeamLevelUnLockHintUI, Component)
  FIELD(std::vector<Ref<SwitchTabUI>>, m_tabTipsFunc);
  FIELD(Ref<UILabel>, m_labelDialog);
  FIELD(Template<TipsFunctionUnit>, m_TipsUnitTemplate);
  FIELD(Ref<UIScrollView>, m_TipsFunctionList);
  FIELD(Ref<UIGrid>, m_gridFunction);
  FIELD(Ref<UIScrollBar>, m_scrollBar);
  FIELD(Ref<SceneObject>, m_nodeHideObj);  // rows that are not needed wait here

  // Does nothing until the account's data is there, so the old text stays.
  void Refresh();
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);

  // ---- The rows' buttons. A stage's key is "chapter-stage-rank".
  OPERATION(OnClick_GoToStage, std::string key);
  // Only the part before the first "-" is used, as the id of the event's stage.
  OPERATION(OnClick_GoToEventStage, std::string key);
  OPERATION(OnClick_GoToEventStageMenu) { Go(Event::EVENT_STAGE_SHOW); }
  OPERATION(OnClick_GoToTeamMenu) { Go(Event::TEAM_MENU_SHOW); }
  OPERATION(OnClick_GoToDailyMission) { Go(Event::DAILY_MISSION_SHOW); }
  OPERATION(OnClick_GoToCharacter) { Go(Event::CHAR_LIST_SHOW); }
  OPERATION(OnClick_GoToEquipStrengthen) { Go(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = 0, .iData = 2}); }
  OPERATION(OnClick_GoToEquipStarUp) { Go(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = 3}); }
  OPERATION(OnClick_GoToArtifactStrengthen) { Go(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = 0, .iData = 6}); }
  OPERATION(OnClick_GoToPVPB);
  OPERATION(OnClick_GoToFriendMenu) { Go(Event::SHOW_COMMUNITY_MENU); }
  // Also where OnClick_GoToStage ends up if its key has fewer than three parts.
  OPERATION(OnClick_GoToMapMenu) { Go(Event::MAP_MENU_SHOW, {.iData = 1}); }
  OPERATION(OnClick_GoToTowerMenu) { Go(Event::TREASURE_STAGE_SHOW); }
  OPERATION(OnClick_GoToTower) { Go(Event::TREASURE_STAGE_SHOW); }
  OPERATION(OnClick_GoToArtifact) { Go(Event::ARTIFACT_FIGHT_MENU_SHOW); }

 private:
  void Awake() override;
  void OnDestroy() override;
  void SetTipsDialog(int level, bool reached);
  void OnSelect_ShowGroup(int index);
  Ref<TipsFunctionUnit> GetTipsUnit(int index);
  // Each way out of this panel passes through here, so the sound and the closing of the lobby are
  // the same for all. Screens that need no data leave the second argument out.
  void Go(EventName screen, GameEventData data = {});
  void OnSelect_Tab_1_Tutorial() { OnSelect_Tab(&m_tabTipsFunc.at(0)->object()); }
  // Takes the same way as a row's button, with a fixed key: chapter 2, rank 1.
  void OnClick_GoToStage_2_1_Tutorial() { OnClick_GoToStage("2-1-1"); }

  // Position i holds the i-th row of the group on show. It only grows; rows beyond the group's
  // length wait under m_nodeHideObj.
  std::vector<Ref<TipsFunctionUnit>> m_cache_ui_tips_unit;
};
