/*
 * Takes a fight from its last blow to the way out. FightWin or FightLose accepts the first
 * verdict, remembers the team and reports the result through PostEnd, while the animation plays.
 * The server's answer fills the awards, which wait until the animation has had its time. The
 * player's clicks then lead through rewards for a first clear, new heroes and the awards to a
 * choice of menu. Before the stage is left, a new team level and an invitation to the helper may
 * come between. Lord fights, races for damage and the first lesson take shorter ways.
 */
#include "game/campaign/FightResultUIManager.h"

#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/SystemSetting.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/campaign/ChapterLordFightResultUIMgr.h"
#include "game/campaign/FirstClearRewardUnit.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/campaign/MapUnit.h"
#include "game/campaign/PlayStageResultUI.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/settings.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/operations/fights.h"
#include "game/rewards/RewardUIManager.h"
#include "game/social/FriendInfoUnit.h"
#include "game/teams/TeamStageRewardAnimationMgr.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(FightResultUIManager)

namespace {

constexpr int kConfirmFunction = 4009;  // a lesson closes the result

bool IsOffline() { return !AppNetworkSystem::Instance || GameGlobalVariables::m_bOfflineMode; }

bool IsTeaching(std::initializer_list<TeachingDef> lessons) {
  // The current lesson counts only while a tutorial is running.
  const auto lesson = static_cast<TeachingDef>(TeachingManager::GetCurTeachingId());
  return TeachingManager::IsTutorialRunning() && std::ranges::find(lessons, lesson) != lessons.end();
}
bool IsTeachingStage() {
  using enum TeachingDef;
  return IsTeaching({SECOND_STAGE_PLAY, THIRD_STAGE_PLAY, FOURTH_STAGE_PLAY, FIFTH_STAGE_PLAY});
}
// The lesson that a win passes, or 0. Somebody may come along for it, so it counts also when its hand was not followed.
int LessonOfStage() {
  if (IsTeaching({TeachingDef::PRE_UNLOCK_EQUIP})) return static_cast<int>(TeachingDef::PRE_UNLOCK_EQUIP);
  // Apart from the lesson above, only stages of chapter 1 carry lessons, and one that has been
  // taught is not passed again.
  if (GameDataSystem::m_current_chapter_id != 1) return 0;
  const int lesson = TeachingManager::LessonOfStage(1, GameDataSystem::m_current_stage_id);
  return TeachingManager::IsTeached(lesson) ? 0 : lesson;
}

// What is left of the team in the end.
float GetTeamLastTotalHp() {
  float hp = 0;
  for (const auto& [sn, fighter] : GameDataSystem::m_char_data_sn_dict) {
    // Counts only fighters of the player whose sn is in the team.
    if (fighter && fighter->IsPlayer() && GameDataSystem::CheckInTeam(sn)) hp += fighter->HP();
  }
  return hp;
}

// Races for damage have a result of their own.
bool IsShown() { return !GameGlobalMode::IsDailyBossMode() && !GameGlobalMode::IsForceDungeonMode(); }

// Where a result leads back to. In other modes that is the town, or their own screens know.
std::optional<MenuManager::MENU> MenuOfMode(MenuManager::MENU of_stages) {
  switch (GameGlobalMode::GetGameMode()) {
    case GameMode::STAGE_MODE:
      // Only ordinary stages use the menu given by the caller; the event modes return to their own
      // list.
      return of_stages;
    case GameMode::EVENT_MODE:
    case GameMode::SURVIVE_MODE:
    case GameMode::TEAM_STAGE_MODE:
      return MenuManager::MENU::EVENT_STAGE_CHOOSE;
    default:
      return std::nullopt;
  }
}

// Whoever gives up is back where he set out.
std::optional<MenuManager::MENU> MenuAfterGivingUp() {
  switch (GameGlobalMode::GetGameMode()) {
    case GameMode::DAILY_BOSS_MODE:
      return MenuManager::MENU::EVENT_STAGE_CHOOSE;
    case GameMode::FORCE_DUNGEON:
      return MenuManager::MENU::Dungeon_Map;
    case GameMode::LORD_MODE:
      return MenuManager::MENU::CHAPTER_LORD_MENU;
    case GameMode::ADV_MODE:
      // Without a record of an adventure there is no menu to return to, so the one already set
      // stays.
      if (GameDataSystem::m_account_adventure_records_dict.empty()) return std::nullopt;
      return MenuManager::MENU::ADVENTURE_MENU;
    default:
      return MenuOfMode(MenuManager::MENU::STAGE_CHOOSE);
  }
}

}  // namespace

void FightResultUIManager::Awake() {
  Listen(this, Event::GAME_WIN, &FightResultUIManager::FightWin);
  Listen(this, Event::GAME_OVER, &FightResultUIManager::FightLose);
  Listen(this, Event::FIGHT_RESULT_INVITE, &FightResultUIManager::CheckInviteFriend);
  // Giving up reports nothing here and shows no result; it only chooses the menu that opens next.
  Listen(this, Event::GAME_GIVE_UP, [](GameEvent&) {
    if (const auto menu = MenuAfterGivingUp()) MenuManager::SetInitMenu(*menu);
  });
  // This lets a lesson close the result just as the confirm button does.
  TeachingManager::RegisterTeachingFuncByID(kConfirmFunction, {this, &FightResultUIManager::OnClick_Confirm});
}

// ---- The end of the fight

bool FightResultUIManager::TakeResult(bool win) {
  EngineTimeScale::SetTimeScaleToBase();
  GameDataSystem::SetStageFightingTimerEnable(false);
  MenuManager::m_CheckForAdventureEvent = true;
  // Only the first verdict counts. If the team falls just after the win, the second event ends
  // here and neither reports nor plays anything.
  if (std::exchange(m_FightResult, true)) return false;
  m_FightWin = win;
  // The timer has been stopped above, so this is the final time.
  m_fGameDuration = GameDataSystem::GetStageFightingTimer();
  m_NormalFightResultObj->SetActive(IsShown());
  return true;
}

void FightResultUIManager::RememberTeam() {
  // Both copies are alike at first. An answer that brings experience replaces the new one, while
  // modes that do not copy again show no gain.
  m_OldChar = GameDataSystem::CopyWarehouseCharDataOfTeam(GameDataSystem::m_now_team_id);
  m_NewChar = GameDataSystem::CopyWarehouseCharDataOfTeam(GameDataSystem::m_now_team_id);
  // Taken before the result is sent, because the answer may raise the level and CheckTeamLevelUp
  // needs the old one to compare.
  m_temp_team_level = GameDataSystem::team_level();
}

void FightResultUIManager::FightWin(GameEvent&) {
  using enum TeachingDef;
  if (!TakeResult(true)) return;
  if (IsOffline()) {
    // Without a server nothing counts the conditions, so the first lessons simply grant all three
    // stars.
    if (IsTeaching({FIRST_STAGE_PLAY, SECOND_STAGE_PLAY, THIRD_STAGE_PLAY, FOURTH_STAGE_PLAY})) m_iStageStar = 3;
    CallLater(2, &FightResultUIManager::ShowFightAwards);
  } else if (IsTeaching({FIRST_STAGE_PLAY})) {
    // The first lesson shows no result at all: it is passed, the screen fades, and two seconds
    // later the stage is left.
    TeachingManager::SendPass(FIRST_STAGE_PLAY);
    dispatchEvent(Event::SCREEN_START_FADE_OUT);
    CallLater(2, &FightResultUIManager::OnTutorialFirstClickConfirm);
    return;
  } else {
    RememberTeam();
    // The stars have to be counted before PostEnd, which sends them, and before the animation,
    // which shows them.
    m_iStageStar = GetStageStarCount();
    PostEnd();
  }
  PlayFightWinAnim();
}

void FightResultUIManager::FightLose(GameEvent&) {
  if (!TakeResult(false)) return;
  TeachingManager::ForceEnd();  // its next step would point at buttons that have gone; the next try begins it anew
  TeachingManager::Close();
  // The way to stronger equipment is offered only once challenge stages are open.
  objBtnStrengthenEquip->SetActive(GameDataSystem::CheckChallengeStageUnlock());
  if (IsOffline()) {
    CallLater(2, &FightResultUIManager::ShowFightAwards);
  } else {
    RememberTeam();
    PostEnd();
  }
  PlayFightLoseAnim();
}

// Those that were met come first. A stage with fewer than three conditions grants the missing stars.
int FightResultUIManager::GetStageStarCount() {
  List<Row<StageConditionElement>> met, missed;
  if (const auto& stage = PlayStageStartHandler::m_stage_data) {
    for (const auto& condition : stage->condition_data) {
      // An empty or undefined condition counts neither as met nor as missed.
      if (!condition || condition->type == StageConditionEnum::未定義) continue;
      (GameDataSystem::CheckStageConditionComplete(*condition) ? met : missed).push_back(condition);
    }
  }
  const auto count = met.size() + missed.size();
  // Kept apart from the stars, since a granted star has no met condition below it.
  m_iMetConditions = static_cast<int>(met.size());
  nodeStageCondition->SetActive(count > 0);
  std::size_t line = 0;
  for (const auto* conditions : {&met, &missed}) {
    for (const auto& condition : *conditions) PrepareConditionAnim(line++, condition);
  }
  // No conditions give 3 stars. Of two conditions, one missed gives 3 - 1 = 2. From three
  // conditions on, only those met count.
  return static_cast<int>(count >= 3 ? met.size() : 3 - missed.size());
}

void FightResultUIManager::PrepareConditionAnim(std::size_t line, const Row<StageConditionElement>& condition) {
  // Conditions beyond the lines on screen still count for the stars but are not shown.
  if (line >= uiStageCondition.size()) return;
  uiStageCondition[line].SetConditionData(condition);
  // Each line starts unmarked and invisible; PlayFightStarAnim reveals them one by one.
  uiStageCondition[line].SetDisplayState(false);
  uiStageCondition[line].labelDesc->SetAlpha(0);
}

void FightResultUIManager::OnTutorialFirstClickConfirm() {
  MenuManager::SetInitMenu(MenuManager::MENU::NONE);
  StageCharSystem::instance->AfterTutorialStage();
}

void FightResultUIManager::PostEnd() {
  // The time goes out in whole seconds, rounded to the nearest.
  const int win = m_FightWin ? 1 : 0, seconds = static_cast<int>(std::lrint(m_fGameDuration));
  switch (GameGlobalMode::GetGameMode()) {
    case GameMode::STAGE_MODE:
      // A defeat is reported with no stars and no lesson passed, whatever was worked out before.
      AppNetworkSystem::PlayStageEnd(win, seconds, m_FightWin ? m_iStageStar : 0, m_FightWin ? LessonOfStage() : 0,
                                     {this, &FightResultUIManager::OnResponse_PlayStageResult});
      break;
    case GameMode::EVENT_MODE:
    case GameMode::SURVIVE_MODE:
      AppNetworkSystem::PlayEventStageEnd(win, seconds, {this, &FightResultUIManager::OnResponse_PlayEventStageResult});
      break;
    case GameMode::ADV_MODE:
      AppNetworkSystem::PlayAdvStageEnd(win, seconds, {this, &FightResultUIManager::OnResponse_PlayEventStageResult});
      break;
    case GameMode::LORD_MODE:
      AppNetworkSystem::PlayChapterLordEnd(win, seconds, GetTeamLastTotalHp(),
                                           {this, &FightResultUIManager::OnResponse_PlayChapterLordResult});
      break;
    case GameMode::TEAM_STAGE_MODE:
      AppNetworkSystem::PlayTeamStageEnd(GameDataSystem::m_team_stage_now_room_data->room_id, win,
                                         {this, &FightResultUIManager::OnResponse_PlayTeamStageResult});
      break;
    case GameMode::FORCE_DUNGEON:
    case GameMode::DAILY_BOSS_MODE:
      // These modes send no report from here. A win is announced as an event, and a defeat does
      // nothing more.
      if (m_FightWin) dispatchEvent(Event::DUNGEON_WIN);
      break;
    default:
      break;
  }
}

void FightResultUIManager::OnResponse_PlayStageResult(const Row<WWWResponse>& response, int code,
                                                      const std::string& message) {
  // The awards are prepared first, then the lesson goes on. After a failed answer the call has
  // already begun to leave the stage, hence the return below.
  OnResponse_PlayEventStageResult(response, code, message);
  if (code < 0) return;
  if (IsTeachingStage()) dispatchEvent(Event::TEACHING_CLICK_END);
  AppNetworkSystem::GetAccountAchievementValues();
}

void FightResultUIManager::OnResponse_PlayEventStageResult(const Row<WWWResponse>&, int code, const std::string&) {
  // Without a valid answer there are no awards to show, so the stage is left at once.
  if (code < 0) return LoadExitStage();
  // Copied again after the answer, to be set against the copy from before the fight.
  m_NewChar = GameDataSystem::CopyWarehouseCharDataOfTeam(GameDataSystem::m_now_team_id);
  ShowFightAwards();
}

void FightResultUIManager::OnResponse_PlayTeamStageResult(const Row<WWWResponse>&, int code, const std::string&) {
  code < 0 ? LoadExitStage() : ShowFightAwards();
}

void FightResultUIManager::OnResponse_PlayChapterLordResult(const Row<WWWResponse>&, int code, const std::string&) {
  const auto result = GameDataSystem::GetChapterLordScoreData();
  // Lord fights skip the awards. Their panel shows the score, and its confirm button leads on to
  // CheckInviteFriend.
  if (code < 0 || !result) return LoadExitStage();
  const auto& stage = PlayStageStartHandler::m_stage_data;
  // With a limit of 180 seconds and 150 used, 30 are left. It never falls below 0, and without
  // stage data it is 0.
  const float time_left = stage ? std::max(static_cast<float>(stage->time_limit) - result->game_timer, 0.0f) : 0;
  winAnimForLord->Refresh(result->team_hp, time_left, result->score, result->score_gap, result->win);
}

// ---- Who won

void FightResultUIManager::ShowResultAnim(const Ref<SceneObject>& anim) {
  // Remembered so that later steps can hide whichever animation was chosen. LeaveTo goes on only
  // if there was one.
  m_tempPlayResultAnim = anim;
  anim->SetActive(true);
}

float FightResultUIManager::TimeLeftOf(float seconds) const {
  // Counts from the start of the animation, not from the server's answer: if 1.2 of 3 seconds have
  // passed, 1.8 remain, and after a slow answer there is no further wait.
  return std::max(seconds - static_cast<float>(Time::now - m_playResultStartTime), 0.0f);
}

void FightResultUIManager::PlayFightWinAnim() {
  if (!IsShown()) return;
  m_playResultStartTime = Time::now;
  MenuSoundManager::StopBGM();
  MenuSoundManager::PlayBGM("WIN");
  // The fanfare gives way to its loop after 13 seconds, unless a new team level cancels the call.
  CallLater(13, &FightResultUIManager::PlayWinLoop);
  switch (GameGlobalMode::GetGameMode()) {
    case GameMode::EVENT_MODE:
    case GameMode::ADV_MODE:
    case GameMode::SURVIVE_MODE:
      return ShowResultAnim(winAnimForEvent);
    case GameMode::LORD_MODE:
      return ShowResultAnim(&winAnimForLord->object());
    case GameMode::TEAM_STAGE_MODE:
      m_winAnimForTeamStage->SetActive(true);
      CallLater(1, Callback<>(this, [this] { m_winLightForTeamStage->SetActive(true); }));
      return ShowResultAnim(m_winForTeamStage);
    default:
      if (m_iStageStar > 0) CallLater(1.5f, &FightResultUIManager::PlayFightStarAnim);
      ShowResultAnim(winAnim);
  }
}

void FightResultUIManager::PlayWinLoop() { MenuSoundManager::PlayBGM("WIN_LOOP"); }

// Each star with the condition below it.
void FightResultUIManager::PlayFightStarAnim() {
  // The index is raised as it is read, so below it is the number of this round counted from 1,
  // while i counts from 0.
  const auto i = static_cast<std::size_t>(m_iPlayStarIdx++);
  if (i >= uiStageCondition.size()) return;
  // Take two stars but only one met condition. The first round shows a star and a marked line, the
  // second a star and an unmarked line, and the third only its line.
  if (m_iPlayStarIdx <= m_iStageStar) {
    if (i < starAnim.size()) starAnim[i]->SetActive(true);
    MenuSoundManager::PlaySound("CARD_STAR");
  }
  if (m_iPlayStarIdx <= m_iMetConditions) uiStageCondition[i].SetDisplayState(true);
  uiStageCondition[i].labelDesc->SetAlpha(1);
  // The method calls itself again for the next line and ends when the lines run out.
  CallLater(0.25f, &FightResultUIManager::PlayFightStarAnim);
}

void FightResultUIManager::PlayFightLoseAnim() {
  if (!IsShown()) return;
  m_playResultStartTime = Time::now;
  MenuSoundManager::PlayVerdict(false);
  if (GameGlobalMode::IsTeamStageMode()) {
    // The defeat is switched on inside the panel that also serves a win in this mode.
    m_loseAnimForTeamStage->SetActive(true);
    ShowResultAnim(m_winForTeamStage);
  } else {
    // The lords' panel holds both outcomes, so it serves a defeat too.
    ShowResultAnim(GameGlobalMode::GetGameMode() == GameMode::LORD_MODE ? &winAnimForLord->object() : loseAnim);
  }
}

// ---- What it brought

void FightResultUIManager::ShowFightAwards() {
  // An adventure brings its awards even when the fight is lost.
  if (m_FightWin || GameGlobalMode::IsADVMode()) {
    EnableFightAwardsWindow();
  } else {
    CallLater(TimeLeftOf(3), &FightResultUIManager::ShowFightLoseTip);
  }
}

// It is filled at once, and shown when the player goes on.
void FightResultUIManager::EnableFightAwardsWindow() {
  const auto& told = GameDataSystem::GetCurrentRewardInfo();
  // Without reward data an empty record is used, so that the window can still be filled.
  const auto rewards = told ? told : MakeRow(t_reward_info());
  // The merged lists read below come from this step, so it has to be first.
  rewards->MergeData();
  // Kept until the player goes on, when the heroes who have joined are greeted before the awards
  // appear.
  m_joined = rewards->m_merged_reward_chars;
  awardsUI->object().FindChild("Node - Title")->SetActive(m_FightWin);
  awardsUI->Refresh(m_OldChar, m_NewChar, m_fGameDuration, rewards->GetAccountResource("team_exp"),
                    rewards->GetAccountResource("team_char_exp"), rewards->m_merged_reward_currency,
                    rewards->m_merged_reward_chars, rewards->m_merged_reward_items);
  // The button waits until 3 seconds of the animation have passed on ordinary stages, 2 elsewhere.
  CallLater(TimeLeftOf(GameGlobalMode::IsStageMode() ? 3 : 2), &FightResultUIManager::ShowCommitButton);
}

void FightResultUIManager::ShowFightLoseTip() {
  fightLoseTip->SetActive(true);
  m_tempPlayResultAnim->SetActive(false);
}

void FightResultUIManager::OnClickCommit_FightWinAwards() {
  // Hidden at once, so a second click cannot start the rewards again.
  objButtonCommit->SetActive(false);
  CheckFirstClearReward();
}

void FightResultUIManager::CheckFirstClearReward() {
  using namespace GameDataSystem;
  // Team stages have a reward panel of their own, left by OnClickTeamStageRewardExit, so the
  // awards window is not used.
  if (m_current_chapter_id == EVENT_STAGE_ID::TEAM_FIGHT_STAGE) {
    m_teamStageRewardAniMgr->object().SetActive(true);
    return m_teamStageRewardAniMgr->ShowTwoBoxRewardPanel();
  }
  const auto reward = GetStageFirstClearReward(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  // A stage with no such reward, or one whose reward was recorded before, goes straight to the
  // awards.
  if (!reward || CheckAccountFirstClearRewardExist(m_current_chapter_id, m_current_stage_id, m_current_rank_id)) {
    return ShowFightWinAwards();
  }
  // Recorded before it is shown, so that the same stage does not present it a second time.
  UpdateAccountFirstClearRewardState(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  m_bShowReward1 = reward->reward_amount1 > 0;
  m_bShowReward2 = reward->reward_amount2 > 0;
  nodeFirstClearReward1->Refresh(reward);
  nodeFirstClearReward2->Refresh(reward);
  nodeFirstClearReward1->object().SetActive(true);
  m_tempPlayResultAnim->SetActive(false);
  MenuSoundManager::PlaySound("Card_get3");
}

void FightResultUIManager::OnClickCommit_FirstClearReward() {
  // The flag still tells which of the two is open; it changes only further down.
  const auto& open = m_bShowReward1End ? nodeFirstClearReward2 : nodeFirstClearReward1;
  open->object().SetActive(false);
  // With two rewards the first click sets the flag and opens the second, and the next click finds
  // it set and goes on. With only one reward the first click goes on already.
  if (!m_bShowReward1 || !m_bShowReward2 || std::exchange(m_bShowReward1End, true)) return ShowAwardsAfterFirstClear();
  nodeFirstClearReward2->object().SetActive(true);
  MenuSoundManager::PlaySound("Card_get3");
}

void FightResultUIManager::ShowFightWinAwards() {
  // On the way over a first clear, the animation was hidden when the reward appeared; here it is
  // still on screen.
  m_tempPlayResultAnim->SetActive(false);
  ShowAwardsAfterFirstClear();
}

void FightResultUIManager::ShowAwardsAfterFirstClear() {
  // ShowAwards is handed over as a callback, so the awards follow the greeting instead of covering
  // it.
  RewardUIManager::Greet(m_joined, {this, &FightResultUIManager::ShowAwards});
}

void FightResultUIManager::ShowAwards() {
  awardsUI->object().SetActive(true);
  awardsUI->PlayShowAnim();
  TutorialAwards();
}

void FightResultUIManager::TutorialAwards() {
  // Only a win continues a lesson, and only if one of its steps was left waiting for the end of
  // the stage.
  if (!m_FightWin || TeachingManager::m_iNextSubIdForWait_StageEnd == 0 || !TeachingManager::IsTutorialRunning())
    return;
  // The waiting step is cleared as it is taken, so it runs once.
  const int step = std::exchange(TeachingManager::m_iNextSubIdForWait_StageEnd, 0);
  TeachingManager::Run(TeachingManager::GetCurTeachingId(), step, false);
}

// ---- The way back

void FightResultUIManager::LeaveTo(std::optional<MenuManager::MENU> menu) {
  MenuSoundManager::PlaySound("OPEN");
  // No menu means that the one set earlier stays. This comes first, because the calls below may
  // already leave the stage.
  if (menu) MenuManager::SetInitMenu(*menu);
  if (m_tempPlayResultAnim) CheckTeamLevelUp();
}

// Only ordinary stages go back to the preparation for the same fight; in event modes this leads to
// the list of events, as confirming does.
void FightResultUIManager::OnClick_Again() { LeaveTo(MenuOfMode(MenuManager::MENU::PLAY_STAGE_AGAIN_FIGHT_PREPARE)); }
void FightResultUIManager::OnClick_Confirm() { LeaveTo(MenuOfMode(MenuManager::MENU::STAGE_CHOOSE)); }
void FightResultUIManager::OnClick_ToEquipStrengthen() { LeaveTo(MenuManager::MENU::EQUIP_STRENGTHEN); }
void FightResultUIManager::OnClick_ToCharStrengthen() { LeaveTo(MenuManager::MENU::CHAR); }
void FightResultUIManager::OnClick_ToMarketSummon() { LeaveTo(MenuManager::MENU::MARKET_SUMMON); }
void FightResultUIManager::OnClick_ToNext() {
  // If the next stage is closed, the check has already told the player why, and the result stays
  // open for another choice.
  if (IsNextStageOpen()) LeaveTo(MenuManager::MENU::NEXT_STAGE_FIGHT_PREPARE);
}

void FightResultUIManager::OnClickTeamStageRewardExit() {
  MenuSoundManager::PlaySound("OPEN");
  MenuManager::SetInitMenu(MenuManager::MENU::EVENT_STAGE_TEAM_STAGE_SHOW);
  // This exit goes past the news of a team level and the invitation of a helper.
  LoadExitStage();
}

// After the last stage of a chapter comes the next chapter, which may need a higher team level.
bool FightResultUIManager::IsNextStageOpen() {
  const auto& stage = PlayStageStartHandler::m_stage_data;
  const auto chapter = stage ? GameDataSystem::GetChapterData(stage->chapter_id) : nullptr;
  // Inside a chapter the next stage counts as open. Without data on the stage or its chapter
  // nothing is held back either.
  if (!chapter || stage->stage_id != chapter->stage_cnt) return true;
  const auto next = GameDataSystem::GetChapterData(stage->chapter_id + 1);
  if (!next) {
    ShowMessageBox(LanguageStringTable::GetText("FIGHT_RESULT_19_COMING_SOON"));
    return false;
  }
  // However many levels the fight has brought, it counts for one.
  const int level = std::min(GameDataSystem::team_level(), m_temp_team_level + 1);
  // A team that was at level 10 and is now at 12 counts as 11 here, so a chapter that needs 12
  // stays closed for now.
  if (next->team_level <= level) return true;
  objHintWindow->GetComponentInChildren<UILabel>()->SetText(StringTable::GetStringByKey(
      "UI_TEAM_LEVEL_HINT_FOR_CHAPTER", std::to_string(next->team_level), MapUnit::WithoutNumber(next->chapter_name)));
  // Switching the hint off and on starts it anew if it is still showing from an earlier click.
  objHintWindow->SetActive(false);
  objHintWindow->SetActive(true);
  return false;
}

void FightResultUIManager::OnFinishTweenerReset() { objHintWindow->SetActive(false); }

void FightResultUIManager::CheckTeamLevelUp() {
  const int level = GameDataSystem::team_level();
  // Without a new level the way out goes on directly.
  if (level <= m_temp_team_level) return InviteFriendOrLeave();
  CancelCalls(&FightResultUIManager::PlayWinLoop);  // the new level has a fanfare of its own
  // The event carries the old and the new level. This method does not go on to the helper or the
  // exit itself; CheckInviteFriend does so when a FIGHT_RESULT_INVITE event comes.
  dispatchEvent(Event::FIGHTER_TEAM_LEVEL_UP, {.bFlag = true, .iDataArray = std::vector{m_temp_team_level, level}});
}

void FightResultUIManager::CheckInviteFriend(GameEvent& evt) {
  // The lords' panel sends this text with its event. Other senders leave the menu as chosen
  // before.
  if (evt.strData == "CHAPTER_LORD_MENU") MenuManager::SetInitMenu(MenuManager::MENU::CHAPTER_LORD_MENU);
  InviteFriendOrLeave();
}

void FightResultUIManager::InviteFriendOrLeave() {
  if (!CheckFriendInfo()) return LoadExitStage();
  // With this setting on, the helper is asked without a window.
  if (SystemSetting::auto_add_firends) return Request_AskFriend();
  inviteFightFriend->GetComponentInChildren<FriendInfoUnit>()->SetInfo(GameDataSystem::m_last_selected_friend);
  inviteFightFriend->SetActive(true);
}

// Whether the player who helped can become a friend.
bool FightResultUIManager::CheckFriendInfo() const {
  const auto& helper = GameDataSystem::m_last_selected_friend;
  // Nobody is asked who is a friend already, is the player himself or carries the flag "1", nor
  // when the list of friends is full.
  return helper && GameDataSystem::m_account_info && helper->flag != "1" && GameDataSystem::HasRoomForFriends() &&
         helper->friend_guid != GameDataSystem::m_account_info->guid && !GameDataSystem::IsFriend(helper->friend_guid);
}

void FightResultUIManager::OnClick_ConfirmFriend() {
  MenuSoundManager::PlaySound("OPEN");
  Request_AskFriend();
}
void FightResultUIManager::OnClick_CancelFriend() {
  MenuSoundManager::PlaySound("OPEN");
  LoadExitStage();
}

void FightResultUIManager::Request_AskFriend() {
  AppNetworkSystem::AskAddFriend(GameDataSystem::m_last_selected_friend->friend_guid,
                                 {this, &FightResultUIManager::OnAskedFriend});
}

void FightResultUIManager::LoadExitStage() {
  if (const auto stage = StageCharSystem::instance) stage->ReadyToExitStage();  // else it is being left already
}
