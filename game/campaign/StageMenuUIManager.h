// The stages of a chapter. One of them opens beside the list, with what it asks for and what it gives, and leads on to
// the choice of a friend and into the fight.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/app/GameEventManager.h"
#include "game/battle/hud/UIStageCondition.h"
#include "game/campaign/StageUnit.h"
#include "game/ui/SwitchTabUI.h"

class ChapterRewardUnit;
class StagePlayQuicklyUIManager;
class StageRewardUIManager;
struct WWWResponse;

class StageMenuUIManager : public Component {
  COMPONENT(StageMenuUIManager, Component)
  FIELD(Ref<UIGrid>, m_grid);
  FIELD(Ref<SceneObject>, m_bonusObj);  // the box for all stars, last in the list
  FIELD(Ref<SceneObject>, m_nodeFightPrepare);
  FIELD(Ref<SceneObject>, m_lockStageTouch);
  FIELD(Ref<SceneObject>, m_nodeTabs);
  FIELD(std::array<Ref<SwitchTabUI>, 3>, tabs);
  FIELD(Ref<UISprite>, m_spriteTabFrame);
  FIELD(Ref<SceneObject>, m_btnPrevChapter);
  FIELD(Ref<SceneObject>, m_btnNextChapter);
  FIELD(Ref<UILabel>, m_labelChapter);
  FIELD(Ref<UILabel>, labelStageCondition);
  FIELD(Ref<UILabel>, labelSuggestPoint);
  FIELD(Ref<UILabel>, m_labelCostAp);
  FIELD(Ref<SceneObject>, m_btnFullStarReward);
  FIELD(Ref<SceneObject>, m_resetWindow);
  FIELD(Ref<UILabel>, m_resetCost);
  FIELD(Ref<UILabel>, m_resetCount);
  FIELD(Ref<SceneObject>, m_allStarCondition);
  FIELD(std::array<UIStageCondition, 3>, uiStageCondition);
  FIELD(Ref<ChapterRewardUnit>, m_chapterReward);
  FIELD(Ref<StageRewardUIManager>, m_stageReward);
  FIELD(Ref<StagePlayQuicklyUIManager>, m_playQuickly);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickEnterStage, Ref<StageUnit> cell);
  OPERATION(OnClick_CloseStageFightPrepare);
  OPERATION(OnClick_EnterFight);
  OPERATION(OnClick_TeamEdit);
  OPERATION(OnClick_StageLevel, Ref<SwitchTabUI> tab);
  OPERATION(OnClickRank);
  OPERATION(OnClickPrevChapter);
  OPERATION(OnClickNextChapter);
  OPERATION(OnClick_ShowAllStarCondition);
  OPERATION(OnClick_HideAllStarCondition);
  OPERATION(OnClick_ConfirmStageStarReward);
  OPERATION(OnClick_ConfirmFullStarReward, Ref<StageUnit> cell);
  OPERATION(OnClickResetChallengeStage, Ref<StageUnit> cell);
  OPERATION(OnClickConfirmResetChallengeSatge);
  OPERATION(OnClickCancleResetChallengeSatge);
  OPERATION(ShowItemHintWindow);
  OPERATION(HideItemHintWindow);

  static void ShowChapterGift(int chapter, int rank);

 private:
  void Awake() override;
  void Start() override;
  void OnStageMenuShow(GameEvent& evt);
  void OnFightPrepareShow(GameEvent& evt);
  void OnStageMenuHide(GameEvent&);
  Routine EnterForLesson(int index);
  void OnTeachingSkip();

  void SetChapter(int chapter, int rank);
  void ShowArrows();
  void ChangeChapter(int chapter);
  void SetRank(int rank);
  void SetStageRank(int ranks);
  void ResetFightPrepare();
  void OnRefreshStage();
  void SetBonusDetail(int stars, int all_stars);
  void OnStageReposition();
  Routine MoveIn();
  Routine OpenStage();
  Routine CloseStage();
  void LetBackCloseStage();
  void ShowStageDetail();
  void Lock(bool lock);
  void ReadyToPlayStage();
  void Response_ChapterReward(const Row<WWWResponse>&, int code, const std::string&);
  void Response_FullStarReward(const Row<WWWResponse>&, int code, const std::string&);
  void Response_ResetChallengeStage(const Row<WWWResponse>&, int code, const std::string&);

  int m_iChapter = 0;
  int m_iRank = 1;
  int m_iSelectStage = 1;
  int m_iRewardStage = 0;  // whose stars are being rewarded
  int m_iStage_cnt = 0;
  int m_iRank_cnt = 0;
  int m_iPrepareFightStage = 0;  // opens by itself as soon as the list stands
  bool m_bPlayAniMoveIn = false;
  bool m_NoTurnToList = false;  // the screen was opened for one stage
  bool m_bLock = false;         // something moves
  bool m_closeSoon = false;     // the player went back while a stage was opening
  Ref<StageUnit> m_select_fightPrepare_stage;
  std::vector<Vec3> m_places;  // of the cells, while one is open
};
