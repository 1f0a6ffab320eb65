// The Six-Street Fair: sixteen players with three teams each, and two days. The server fights all bouts; here one signs
// up, changes teams, looks how it went, and bets on the final.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/arenas.h"
#include "game/net/WWWResponse.h"
#include "game/pvp/CrossRaceImgInfoUnit.h"

// Names suffice here, as the fields are references; the source file includes the full types.
class CrossArenaTeamMgr;
class CrossFinalRaceListMgr;
class CrossMyRecordListMgr;
class CrossSecondRaceListMgr;
class CrossUpPlayerListMgr;
class CrossUpPlayerListSecMgr;

// One component holds all pages of the fair. What a button does depends on m_nowRaceType, so a new
// phase has to be considered in ShowPhase, AskForPhase and the click methods alike.
class CrossArenaMainMgr : public Component {
  COMPONENT(CrossArenaMainMgr, Component)
  FIELD(Ref<SceneObject>, m_MainMenu);
  // The three images stand for stages 1 to 3 in this order, which ShowStages counts through.
  FIELD(Ref<CrossRaceImgInfoUnit>, m_RoundImg01);
  FIELD(Ref<CrossRaceImgInfoUnit>, m_RoundImg02);
  FIELD(Ref<CrossRaceImgInfoUnit>, m_RoundImg03);
  // Either this or m_NoJoinObj is on, never both.
  FIELD(Ref<SceneObject>, m_JoinBattleObj);
  FIELD(Ref<SceneObject>, m_NoJoinObj);
  FIELD(Ref<UILabel>, m_AccountNowRecard);
  FIELD(Ref<SceneObject>, m_editTeamButton);  // for those who have moved up
  FIELD(Ref<SceneObject>, m_NotStartPanel);
  FIELD(Ref<SceneObject>, m_AnimationEnterPanel);

  // ---- Pages
  FIELD(Ref<SceneObject>, m_TeamLis);
  FIELD(Ref<CrossArenaTeamMgr>, m_teamMgr);
  FIELD(Ref<SceneObject>, m_Score);
  FIELD(Ref<CrossMyRecordListMgr>, m_MyRecordListMgr);
  FIELD(Ref<SceneObject>, m_promotionList);
  FIELD(Ref<CrossUpPlayerListMgr>, m_upPlayerListMgr);
  // For the second stage there are two pages: this one after it, m_SecondBattleList while it runs.
  FIELD(Ref<SceneObject>, m_SecondUpPlayerList);
  FIELD(Ref<CrossUpPlayerListSecMgr>, m_upPlayerSecListMgr);
  FIELD(Ref<SceneObject>, m_SecondBattleList);
  FIELD(Ref<CrossSecondRaceListMgr>, m_secondRaceListMgr);
  FIELD(Ref<SceneObject>, m_FinalBattleList);
  FIELD(Ref<CrossFinalRaceListMgr>, m_finalRaceListMgr);
  FIELD(Ref<SceneObject>, m_RewardContent);
  // Belongs to m_rewardContentSprite by position and needs a label for each icon that is filled.
  FIELD(std::vector<Ref<UILabel>>, m_rewardContentAmount);
  FIELD(std::vector<Ref<UISprite>>, m_rewardContentSprite);
  FIELD(Ref<SceneObject>, m_HintContent);
  FIELD(Ref<UILabel>, m_labelHintContent);
  FIELD(Ref<SceneObject>, m_Mask);  // closes the page above it
  // Lies under the team page in place of m_Mask, so it does not count as an open page for the way
  // back.
  FIELD(Ref<SceneObject>, m_Mask_NoClick);
  // Goes with prizes and rules, and closes just these.
  FIELD(Ref<SceneObject>, m_Mask_JustCloseWindow);

  FIELD(Ref<UISprite>, m_sprite_shop);
  FIELD(Ref<SceneObject>, m_lock_shop_hint);
  FIELD(Ref<UILabel>, m_label_lock_shop);

  // ---- How a stage has ended for the player
  FIELD(Ref<SceneObject>, m_allObjResultPanel);
  FIELD(Ref<SceneObject>, m_animeResultWin);
  FIELD(Ref<SceneObject>, m_animeResultLose);
  FIELD(Ref<SceneObject>, m_animeResultWinLight);
  // As long as this is off while the result panel is on, a click on the mask closes nothing.
  FIELD(Ref<SceneObject>, m_objResultInfo);
  FIELD(Ref<UILabel>, m_labelSubject);
  FIELD(Ref<UILabel>, m_labelRank);
  FIELD(Ref<UILabel>, m_labelWin_lose_recard);
  FIELD(Ref<UILabel>, m_labelPoints);
  FIELD(Ref<SceneObject>, m_objCrossResource);
  FIELD(Ref<UILabel>, m_labelCrossResource);
  FIELD(Ref<UISprite>, m_spriteCrossResourse);

  // ---- The champion
  FIELD(Ref<SceneObject>, ChampionPanel);
  FIELD(Ref<UILabel>, ChampionName);
  FIELD(Ref<UILabel>, ChampionFightPoints);
  FIELD(Ref<UILabel>, ChampionVIP);
  FIELD(Ref<UILabel>, ChampionLevel);
  FIELD(Ref<SceneObject>, ChampionResult);  // for himself
  FIELD(Ref<SceneObject>, ChampionResultInfo);
  FIELD(Ref<UISprite>, m_championRewardSprite);
  FIELD(Ref<UILabel>, m_championRewardAmount);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);

  OPERATION(OnClickedFirstRace);
  OPERATION(OnClickedSecondRace);
  OPERATION(OnClickedFinalRace);
  OPERATION(OnClickedLookScore);
  // Prizes and rules exclude each other, since ShowText turns on the one it is given and turns off
  // the other.
  OPERATION(OnClickedRewardContent) { ShowText(m_RewardContent); }
  OPERATION(OnClickedHintContent) { ShowText(m_HintContent); }
  OPERATION(OnClickMaskOnlyClose) { ShowText(nullptr); }
  OPERATION(OnClickedMask);
  OPERATION(OnClickedCloseChampionResult);

  OPERATION(OnClickedUpdateTeam);
  // The numbers 2 to 4 are for the team menu; the server gets 1 to 3 for the same teams.
  OPERATION(OnClickEditCrossArenaTeamA) { EditTeam(2); }
  OPERATION(OnClickEditCrossArenaTeamB) { EditTeam(3); }
  OPERATION(OnClickEditCrossArenaTeamC) { EditTeam(4); }
  OPERATION(OnClickedEditTeamComplete);
  OPERATION(OnClickedCrossShop);

  // The cell is the row clicked, and it must carry the list component that holds its record; the
  // same goes for the other three.
  OPERATION(OnClickedLookRaceUpPlayers, Ref<SceneObject> cell);
  OPERATION(OnClickedLookSecondRaceUpPlayers, Ref<SceneObject> cell);
  OPERATION(OnClickedAnalysisMyRecord, Ref<SceneObject> cell);
  OPERATION(OnClickedAnalysisSecondRace, Ref<SceneObject> cell);
  // Works because the cells of the final carry the same component as those of the semi-final.
  OPERATION(OnClickedAnalysisFinalRace, Ref<SceneObject> cell) { OnClickedAnalysisSecondRace(cell); }

 private:
  // What runs, as GameDataSystem::GetCrossArenaMatch tells; 10 more between the stages.
  enum Phase { kNone = -1, kSignUp, kPoints, kSemiFinal, kFinal, kChampion, kBreak = 10 };

  void Awake() override;
  void Start() override;
  void Show(GameEvent& event);
  // Takes whether the player is in the stage at hand, which is not the same as having signed up.
  void ShowPhase(bool joined);
  void ShowStages();
  void AskForPhase(bool joined);
  void HideContent();
  void OpenPage(const Ref<SceneObject>& page);
  void ShowText(const Ref<SceneObject>& text);
  void ShowTeams();
  // With false, the back action is dropped whatever is open, as is needed before another menu
  // takes over.
  void SetWayBack(bool from_here = true);
  void HideEntrance() { m_AnimationEnterPanel->SetActive(false); }
  // Goes on after a good answer only.
  _OnResponseCallback Then(std::function<void()> next, int lowest = 1);

  // The flag says whether the reward of the first stage is to be checked once the list is there.
  void AskPreMatch(bool check_reward);
  void AskFinalists(bool joined);
  void RefreshFinal();
  void ShowFinal();
  void EditTeam(int team);
  void SignedUp();
  void Analyse(int type, const std::string& teams, std::array<std::string, 4> texts, std::array<int, 4> numbers);

  // Called with the stage that has just ended, and only after its records have been answered.
  void CheckReward(int stage);
  void ShowReward(int stage, int code);
  // An empty result clears the display.
  void WriteRecord(const t_cross_arena_match_result& result);
  void WriteResult(const t_cross_arena_match_result& result);
  void ShowResult(bool won);
  // May be waiting as a delayed call, which HideContent cancels.
  void ShowResultInfo();
  void ShowChampion();
  static void ShowChampionFigure();
  void ShowOwnTriumph();
  void ShowOwnTriumphInfo() { ChampionResultInfo->SetActive(true); }

  // An int and not a Phase, because breaks are sums such as 12 that have no name of their own.
  int m_nowRaceType = kNone;
  // Set by a good answer only, and then spares further questions.
  bool m_knowsTeams = false;  // as the server has them
};
