// What follows a fight against a stage's enemies: who won, what it brought, and the way back.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/battle/hud/UIStageCondition.h"
#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"
#include "game/net/WWWResponse.h"
#include "game/ui/MenuManager_return.h"

class ChapterLordFightResultUIMgr;
class FirstClearRewardUnit;
class FriendInfoUnit;
class PlayStageResultUI;
class TeamStageRewardAnimationMgr;

// The fight's end is told to the server while the winner is cheered. What comes next waits for both.
class FightResultUIManager : public Component {
  COMPONENT(FightResultUIManager, Component)
  FIELD(Ref<SceneObject>, m_NormalFightResultObj);
  FIELD(Ref<SceneObject>, winAnim);
  FIELD(Ref<SceneObject>, winAnimForEvent);
  FIELD(Ref<ChapterLordFightResultUIMgr>, winAnimForLord);  // also tells of a defeat
  FIELD(Ref<SceneObject>, loseAnim);
  FIELD(std::vector<Ref<SceneObject>>, starAnim);
  FIELD(Ref<SceneObject>, nodeStageCondition);
  FIELD(std::array<UIStageCondition, 3>, uiStageCondition);
  FIELD(Ref<PlayStageResultUI>, awardsUI);
  FIELD(Ref<SceneObject>, fightLoseTip);
  FIELD(Ref<SceneObject>, inviteFightFriend);
  FIELD(Ref<SceneObject>, objHintWindow);
  FIELD(Ref<SceneObject>, objButtonCommit);
  FIELD(Ref<SceneObject>, objBtnStrengthenEquip);
  FIELD(Ref<FirstClearRewardUnit>, nodeFirstClearReward1);
  FIELD(Ref<FirstClearRewardUnit>, nodeFirstClearReward2);
  FIELD(Ref<TeamStageRewardAnimationMgr>, m_teamStageRewardAniMgr);
  FIELD(Ref<SceneObject>, m_winForTeamStage);
  FIELD(Ref<SceneObject>, m_winAnimForTeamStage);
  FIELD(Ref<SceneObject>, m_loseAnimForTeamStage);
  FIELD(Ref<SceneObject>, m_winLightForTeamStage);

  OPERATION(OnClickCommit_FightWinAwards);
  OPERATION(OnClickCommit_FirstClearReward);
  OPERATION(OnClick_Again);
  OPERATION(OnClick_ToNext);
  OPERATION(OnClick_Confirm);
  OPERATION(OnClick_ToEquipStrengthen);
  OPERATION(OnClick_ToCharStrengthen);
  OPERATION(OnClick_ToMarketSummon);
  OPERATION(OnClick_ConfirmFriend);
  OPERATION(OnClick_CancelFriend);
  OPERATION(OnClickTeamStageRewardExit);
  OPERATION(OnFinishTweenerReset);

 private:
  void Awake() override;

  // ---- The end of the fight
  void FightWin(GameEvent& evt);
  void FightLose(GameEvent& evt);
  bool TakeResult(bool win);  // false when there is one already
  void RememberTeam();
  int GetStageStarCount();
  void PrepareConditionAnim(std::size_t line, const Row<StageConditionElement>& condition);
  void OnTutorialFirstClickConfirm();
  void PostEnd();
  void OnResponse_PlayStageResult(const Row<WWWResponse>& response, int code, const std::string& message);
  void OnResponse_PlayEventStageResult(const Row<WWWResponse>& response, int code, const std::string& message);
  void OnResponse_PlayTeamStageResult(const Row<WWWResponse>& response, int code, const std::string& message);
  void OnResponse_PlayChapterLordResult(const Row<WWWResponse>& response, int code, const std::string& message);

  // ---- Who won
  void PlayFightWinAnim();
  void PlayWinLoop();
  void PlayFightStarAnim();
  void PlayFightLoseAnim();
  void ShowResultAnim(const Ref<SceneObject>& anim);
  float TimeLeftOf(float seconds) const;  // until the result has been seen for so long

  // ---- What it brought
  void ShowFightAwards();
  void EnableFightAwardsWindow();
  void ShowCommitButton() { objButtonCommit->SetActive(true); }
  void ShowFightLoseTip();
  void CheckFirstClearReward();
  void ShowFightWinAwards();
  void ShowAwardsAfterFirstClear();
  void ShowAwards();
  void TutorialAwards();

  // ---- The way back
  void LeaveTo(std::optional<MenuManager::MENU> menu);
  bool IsNextStageOpen();
  void CheckTeamLevelUp();
  void CheckInviteFriend(GameEvent& evt);
  void InviteFriendOrLeave();
  bool CheckFriendInfo() const;
  void Request_AskFriend();
  void OnAskedFriend(const Row<WWWResponse>&, int, const std::string&) { LoadExitStage(); }
  void LoadExitStage();

  using Heroes = List<Row<t_account_warehouse_char>>;
  Heroes m_OldChar, m_NewChar;  // before the end was told, and after the answer
  List<Row<t_reward_char>> m_joined;
  bool m_FightResult = false;  // there is one
  bool m_FightWin = false;
  bool m_bLesson = false;  // it was one
  double m_playResultStartTime = 0;
  Ref<SceneObject> m_tempPlayResultAnim;  // the one that is shown
  float m_fGameDuration = 0;
  int m_iStageStar = 0;
  int m_iMetConditions = 0;
  int m_iPlayStarIdx = 0;
  int m_temp_team_level = 1;
  bool m_bShowReward1 = false, m_bShowReward2 = false, m_bShowReward1End = false;
};
