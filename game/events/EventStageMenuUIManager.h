// The events: cards on a string, and behind each its stages, its boss or its board.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/events/DemageRewardUnit.h"
#include "game/events/EventStageDailyBossRanking.h"
#include "game/events/EventStageDailyBossUIMgr.h"
#include "game/events/EventStageRichGameUIMgr.h"
#include "game/events/EventStageTeamFightUIMgr.h"
#include "game/events/EventStageUnit.h"
#include "game/events/EventSubStageUnit.h"

class CharInfoUnit;
class PlayQuicklyResultUI;

class EventStageMenuUIManager : public Component {
  COMPONENT(EventStageMenuUIManager, Component)
  // All events.
  FIELD(Ref<SceneObject>, m_panelStageList);
  FIELD(Ref<UIScrollView>, m_scrollViewStageList);
  FIELD(Ref<UIGrid>, m_StageUIGrid);
  FIELD(Template<EventStageUnit>, m_StageUnitTemplate);
  FIELD(Ref<SceneObject>, m_lockStageTouch);  // while the list glides
  // One of them: its stages, or a panel of its own.
  FIELD(Ref<SceneObject>, m_nodeFightPrepare);
  FIELD(Ref<UIScrollView>, m_scrollSubStages);
  FIELD(Ref<UIGrid>, m_SubStageUIGrid);
  FIELD(Template<EventSubStageUnit>, m_SubStageUnitTemplate);
  FIELD(Ref<EventStageDailyBossUIMgr>, m_daily_boss_mgr);
  FIELD(Ref<EventStageRichGameUIMgr>, m_rich_game_mgr);
  FIELD(Ref<EventStageTeamFightUIMgr>, m_team_fight_mgr);
  FIELD(Ref<SceneObject>, m_nodePlayTimes);
  FIELD(Ref<UILabel>, m_labelPlayTimes);
  FIELD(Ref<UILabel>, m_labelBossPlayTimes);
  FIELD(Ref<UILabel>, m_labelPlayTip);
  FIELD(Ref<SceneObject>, m_listTitle);
  FIELD(Ref<SceneObject>, m_EventTitle);
  FIELD(Ref<SceneObject>, m_DailyBossTitle);
  FIELD(Ref<SceneObject>, m_RichTitle);
  FIELD(Ref<SceneObject>, m_teamFightTitle);
  // What it says and pays.
  FIELD(Ref<SceneObject>, m_objDescription);
  FIELD(Ref<SceneObject>, m_nodeRuleWindow);
  FIELD(Ref<UILabel>, m_ruleContents);
  FIELD(Ref<SceneObject>, m_objRewardList);
  FIELD(Ref<UIGrid>, m_GridReward);
  FIELD(Template<DemageRewardUnit>, m_cloneRewardUnit);
  FIELD(Ref<EventStageDailyBossRanking>, m_daily_rank_boss_mgr);
  // Who goes.
  FIELD(Ref<SceneObject>, m_nodeTeamWindow);
  FIELD(std::array<Ref<CharInfoUnit>, 5>, charInfoUnit);
  FIELD(Ref<UILabel>, m_labelStageFightPoint);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<SceneObject>, m_ObjRaid);
  FIELD(Ref<PlayQuicklyResultUI>, resultUI);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickEnterStage, Ref<SceneObject> card);
  OPERATION(OnClick_EnterRichGame, Ref<SceneObject> button);
  OPERATION(OnClick_ShowDescription);
  OPERATION(OnClick_HideDescription) { m_nodeRuleWindow->SetActive(false); }
  OPERATION(OnClick_ShowRewardData);
  OPERATION(OnClick_CloseRewardData) { m_objRewardList->SetActive(false); }
  OPERATION(OnClickDailyBossRanking) { m_daily_rank_boss_mgr->Open(); }
  // Into a fight, or somebody is sent.
  OPERATION(OnClick_ShowTeamInfoWindow, Ref<SceneObject> button);
  OPERATION(OnClick_CloseTeamInfoWindow) { m_nodeTeamWindow->SetActive(false); }
  OPERATION(OnClick_EditEventStageTeam);
  OPERATION(OnClick_EnterFight);
  OPERATION(OnClick_RaidStage);
  OPERATION(OnClick_CloseResult);

 private:
  void Awake() override;
  void OnDestroy() override;
  void OnDisable() override;
  void Update() override;
  void OnEventStageShow(GameEvent& evt);
  void OnPrepareShow(GameEvent& evt);
  void Open(bool straight_to_one);
  void Response_DailyBoss(const Row<WWWResponse>&, int code, const std::string&);
  void HideWindows();

  void InitEventStageDict();
  void OnRefreshStage();
  void ArrangeCards();
  Ref<EventStageUnit> CardOf(int chapter) const;
  void Select(const Ref<EventStageUnit>& card);
  void OnClick_CloseStageFightPrepare();
  void ShowChapter();
  void OnRefreshSubStage();
  void RefreshDifficulties();
  void OnRefreshStageTimes();
  std::string PlayTip() const;

  void ReadyPlayEventStage();
  void Refresh_Team();
  bool MayPlayNow() const;
  void CheckNowFightTeam();
  void Response_Raid(const Row<WWWResponse>&, int code, const std::string&);

  std::map<int, Row<t_event_stage_data>> m_EventStageDict;  // the first stage of each event
  std::vector<Ref<EventStageUnit>> m_StageUnitList;         // in the order of kChapters; those without an event are off
  Ref<EventStageUnit> m_select_fightPrepare_stage;          // the event that is open
  int m_iChapter = 0;
  int m_iStage = 1;
  int m_iRank = 1;
  int m_iSelectStage = 1;  // of its stages, the chosen one
  int m_temp_team_level = 0;
  bool m_NoTurnToList = false;  // the player came for this event, and goes back to where he was
  float m_redrawn = 0;          // seconds since the wait was last written
};
