/*
 * Runs the main page of the fair from the phase that the opening event brings. Show stores the
 * phase, ShowPhase clears the pages and lays out what fits it, and AskForPhase fetches the
 * records, whose answers fill the lists and lead on to rewards. Buttons open pages over the
 * stages, and SetWayBack keeps the back action in step with what is open. Before another menu
 * comes up, the page drops its back action and hides. Teams are edited elsewhere and sent from
 * here, after which the page opens itself again through its own event.
 */
#include "game/pvp/CrossArenaMainMgr.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/pvp/CrossArena.h"
#include "game/pvp/CrossArenaAnalysisMgr.h"
#include "game/pvp/CrossArenaTeamMgr.h"
#include "game/pvp/CrossFinalRaceListMgr.h"
#include "game/pvp/CrossMyRecordListInterface.h"
#include "game/pvp/CrossMyRecordListMgr.h"
#include "game/pvp/CrossUpPlayerListInterface.h"
#include "game/pvp/CrossUpPlayerListMgr.h"
#include "game/pvp/CrossUpPlayerListSecInterface.h"
#include "game/pvp/CrossUpPlayerListSecMgr.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/MenuManager.h"

REGISTER(CrossArenaMainMgr)

using namespace GameDataSystem;
using LanguageStringTable::GetText;
using StringUtility::StringFormat;

// ---- Coming and going

void CrossArenaMainMgr::Awake() {
  Listen(this, Event::SHOW_CROSS_ARENA_MAIN, &CrossArenaMainMgr::Show);
  Listen(this, Event::REFRESH_CROSS_ARENA_FINAL_RACE, [this](GameEvent&) {
    // In other phases the event is ignored, as nothing of the final is on display.
    if (m_nowRaceType == kFinal) RefreshFinal();
  });
  Listen(this, Event::REFRESH_CROSS_ARENA_TEAM, [this](GameEvent&) { m_teamMgr->LoadAccountTeamData(); });
}

void CrossArenaMainMgr::Start() {
  m_labelHintContent->SetText(CrossArena::Rules());
  CrossArena::ShowPrizes(m_rewardContentSprite, m_rewardContentAmount);
  object().SetActive(false);
}

void CrossArenaMainMgr::Show(GameEvent& event) {
  constexpr float kEntrance = 1.4f;
  ShowMenu();
  if (event.bData) {
    // Off and on again, so that the entrance starts anew even if it was still active.
    m_AnimationEnterPanel->SetActive(false);
    m_AnimationEnterPanel->SetActive(true);
    CallLater(kEntrance, &CrossArenaMainMgr::HideEntrance);
  }
  // Must be set before ShowPhase, which takes everything it shows from here.
  m_nowRaceType = event.iData;
  ShowPhase(event.bFlag);
}

void CrossArenaMainMgr::ShowMenu() {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  SetWayBack();
  // HideMenu has taken the figure away but left the panel active, so the figure alone has to be
  // brought back.
  if (ChampionPanel->activeSelf()) ShowChampionFigure();  // back from the shop
}
void CrossArenaMainMgr::HideMenu() {
  MenuManager::RegisterClear();
  MyBlackManModelStage::HidePreview();
  object().SetActive(false);
}

_OnResponseCallback CrossArenaMainMgr::Then(std::function<void()> next, int lowest) {
  // A lower code drops the next step without a word. With the usual lowest of 1, an answer of 0
  // does not count.
  return {this, [next = std::move(next), lowest](const auto&, int code, const auto&) {
            if (code >= lowest) next();
          }};
}

// ---- What the clock says

void CrossArenaMainMgr::ShowPhase(bool joined) {
  HideContent();
  // For the champion the account's own sign-up counts, and the event's flag is not looked at.
  const bool takes_part = m_nowRaceType == kChampion ? m_cross_arena_sign_up : joined;  // anybody may cheer
  m_JoinBattleObj->SetActive(takes_part);
  m_NoJoinObj->SetActive(!takes_part);
  // Grey but still to be clicked; the click then tells which level is needed.
  m_sprite_shop->SetColour(CrossArena::IsUnlocked() ? Colour(1) : Colour(0.5f, 0.5f, 0.5f, 1));
  m_lock_shop_hint->SetActive(false);
  // Later phases hide the button here, and the answers in AskPreMatch and AskFinalists bring it
  // back for those who have moved up.
  m_editTeamButton->SetActive(m_nowRaceType == kSignUp);
  m_NotStartPanel->SetActive(m_nowRaceType == kNone);
  ChampionPanel->SetActive(m_nowRaceType == kChampion);

  // Counts a break to the stage before it: 11 becomes 1, 12 becomes 2, and 10 becomes the sign-up.
  // No fair at all stays -1 and falls out of the ranges below.
  const int stage = m_nowRaceType % kBreak;
  m_AccountNowRecard->object().SetActive(stage == kSignUp || stage == kPoints);
  // Wipes the record of an earlier visit until a new one is written.
  WriteRecord({});
  if (m_nowRaceType == kSignUp) m_teamMgr->LoadAccountTeamData();
  // Without a sign-up the stages stay hidden, and there is only the team page.
  if (m_nowRaceType == kSignUp && !m_cross_arena_sign_up) {
    ShowTeams();
  } else if (stage >= kSignUp && stage <= kFinal) {
    m_MainMenu->SetActive(true);
    ShowStages();
  }
  AskForPhase(joined);
  const bool closed = m_nowRaceType != kSignUp && stage >= kSignUp && stage <= kFinal;
  // The flag is taken back only when the other conditions hold, so the message appears once and is
  // not used up in a phase that does not show it.
  if (closed && !joined && std::exchange(m_cross_arena_show_end_sign, false)) {
    ShowMessageBox(GetText("CROSS_ARENA_SIGN_END"));
  }
}

// The stage that runs, or the one that is next, says when.
void CrossArenaMainMgr::ShowStages() {
  const std::array times{GetCrossArenaDateTime("pre_match_round_1", "pre_match_round_end", 0),
                         GetCrossArenaDateTime("semi_final_round_1", "semi_final_result", 0),
                         GetCrossArenaDateTime("final_round_1", "final_result", 0)};
  const bool runs = m_nowRaceType > kSignUp && m_nowRaceType < kBreak;
  // A break points to the next stage: 11 gives 2. During sign-up, 0 gives 1, so the first stage
  // already shows its time.
  const int timed = runs ? m_nowRaceType : m_nowRaceType % kBreak + 1;
  int stage = 0;
  for (const auto& image : {m_RoundImg01, m_RoundImg02, m_RoundImg03}) {
    ++stage;
    // In break 11 the first stage is over, and the second is to come and shows its time. In phase
    // 2 that second stage runs. In break 13 the number is 4, so all three are over.
    const auto state = stage < timed            ? CrossRaceImgInfoUnit::kOver
                       : stage == timed && runs ? CrossRaceImgInfoUnit::kRunning
                                                : CrossRaceImgInfoUnit::kToCome;
    image->Show(state, stage == timed ? times[stage - 1] : "");
  }
}

// Answers come in the order of the questions: the lists tell who has moved up before anybody asks for the prizes.
void CrossArenaMainMgr::AskForPhase(bool joined) {
  // Asked until a good answer has come once; after a failure the next change of phase tries again.
  if (m_cross_arena_sign_up && !m_knowsTeams) {
    AppNetworkSystem::CA_GetTeamData(Then([this] {
      m_knowsTeams = true;
      m_teamMgr->LoadAccountTeamData();
    }));
  }
  switch (m_nowRaceType) {
    case kPoints + kBreak:
    case kSemiFinal:
      return AskPreMatch(joined);
    case kSemiFinal + kBreak:
    case kFinal:
      // The list of the first stage is still needed, but the reward in question is now that of the
      // semi-final.
      AskPreMatch(false);
      AskFinalists(joined);
      if (m_nowRaceType == kFinal) AppNetworkSystem::CA_CheckBetBonus();
      return;
    case kChampion:
      // Here an answer of 0 is good enough, too.
      return AppNetworkSystem::CA_GetChampion(Then([this] { ShowChampion(); }, 0));
    default:
      return;
  }
}

void CrossArenaMainMgr::AskPreMatch(bool check_reward) {
  AppNetworkSystem::CA_GetPreMatchRecords(Then([this, check_reward] {
    m_upPlayerListMgr->Refresh_List_All_Pre();
    // Read only now, because the flag is settled by the answer and not by the phase.
    m_editTeamButton->SetActive(GameGlobalVariables::m_passFightPre);
    if (check_reward) CheckReward(kPoints);
  }));
}

void CrossArenaMainMgr::AskFinalists(bool joined) {
  AppNetworkSystem::CA_GetSemiFinalMatchRecords(Then([this, joined] {
    // Asked inside the first answer, so the list is drawn only when both sets of records are
    // there.
    AppNetworkSystem::CA_GetFinalMatchRecords(Then([this, joined] {
      m_upPlayerSecListMgr->Refresh_List_All();
      // Comes after the answer to AskPreMatch and overrules it: who passed the first stage but not
      // the second loses the button again.
      m_editTeamButton->SetActive(GameGlobalVariables::m_passFightSec);
      if (joined) CheckReward(kSemiFinal);
    }));
  }));
}

// ---- Pages

void CrossArenaMainMgr::HideContent() {
  // Otherwise a result still waiting for its turn would open on a page already closed.
  CancelCalls(&CrossArenaMainMgr::ShowResultInfo);
  for (const auto& page :
       {m_MainMenu, m_TeamLis, m_Score, m_Mask, m_Mask_NoClick, m_promotionList, m_SecondBattleList, m_FinalBattleList,
        m_SecondUpPlayerList, m_NotStartPanel, m_allObjResultPanel, ChampionResult}) {
    page->SetActive(false);
  }
  // Closes prizes and rules as well and, through SetWayBack, drops the back action of the pages
  // just hidden.
  ShowText(nullptr);
}

// What lies over the stages closes first. Who has not signed up has nothing but his teams here.
void CrossArenaMainMgr::SetWayBack(bool from_here) {
  // The team page counts only after sign-up; before that it is all there is, so going back leaves
  // the fair.
  const bool open = m_Mask->activeSelf() || m_Mask_JustCloseWindow->activeSelf() ||
                    (m_TeamLis->activeSelf() && m_cross_arena_sign_up);
  if (!open || !from_here) return MenuManager::RegisterBackCallback(nullptr, {});
  MenuManager::RegisterClear();
  MenuManager::RegisterBackCallback(this, {this, &CrossArenaMainMgr::OnClickedMask}, true);  // a result may still come
}

void CrossArenaMainMgr::OpenPage(const Ref<SceneObject>& page) {
  // The mask must be on before SetWayBack, which looks at it to see whether a page is open.
  m_Mask->SetActive(true);
  page->SetActive(true);
  SetWayBack();
}
void CrossArenaMainMgr::OnClickedMask() {
  // A result that has opened but not yet shown its details cannot be clicked away; the back action
  // is merely set again.
  if (m_allObjResultPanel->activeSelf() && !m_objResultInfo->activeSelf()) return SetWayBack();  // it still comes
  HideContent();
  // HideContent has hidden the stages as well, so they return here, except in the two phases that
  // do not have them.
  m_MainMenu->SetActive(m_nowRaceType != kNone && m_nowRaceType != kChampion);
}

void CrossArenaMainMgr::ShowText(const Ref<SceneObject>& text) {
  // With nullptr the mask and both texts go, while the page underneath stays.
  m_Mask_JustCloseWindow->SetActive(text != nullptr);
  m_RewardContent->SetActive(text == m_RewardContent);
  m_HintContent->SetActive(text == m_HintContent);
  SetWayBack();
}

void CrossArenaMainMgr::OnClickedFirstRace() {
  // Nobody has moved up before the first stage is over. The break after sign-up is 10 and thus
  // above kPoints, so it needs its own test.
  if (m_nowRaceType <= kPoints || m_nowRaceType == kBreak) return;
  OpenPage(m_promotionList);
  m_upPlayerListMgr->Refresh_List_All_Pre();
}

void CrossArenaMainMgr::OnClickedSecondRace() {
  // Once the semi-final is over its button leads to those who moved up, and while it runs, to the
  // bouts.
  if (m_nowRaceType == kFinal || m_nowRaceType == kSemiFinal + kBreak) return OpenPage(m_SecondUpPlayerList);
  if (m_nowRaceType != kSemiFinal) return;
  OpenPage(m_SecondBattleList);
  AppNetworkSystem::CA_GetSemiFinalMatchRecords(Then([this] {
    constexpr int kLast = 3;
    const int round = GetCrossArenaMatchRound(kSemiFinal);
    // No round under way counts as the last one, so the list opens on round 3.
    m_secondRaceListMgr->SetRoundState(round < 1 ? kLast : round);
    m_secondRaceListMgr->Refresh_List_All(round < 1 ? kLast : round);
  }));
}

void CrossArenaMainMgr::OnClickedFinalRace() {
  if (m_nowRaceType != kFinal) return;
  OpenPage(m_FinalBattleList);
  RefreshFinal();
}
void CrossArenaMainMgr::RefreshFinal() {
  // Goes out before the question for the bouts, so the bets are answered by the time ShowFinal
  // draws.
  AppNetworkSystem::CA_GetBetRecords();
  AppNetworkSystem::CA_GetFinalMatchRecords(Then([this] { ShowFinal(); }));
}
// Whoever wins the fourth round without a defeat makes the fifth one needless.
void CrossArenaMainMgr::ShowFinal() {
  constexpr int kLast = 5;
  int round = GetCrossArenaMatchRound(kFinal);
  if (round < 1) round = kLast;
  for (const auto& side : m_cross_arena_records_final_match) {
    // An opponent of 0 in round 5 means that it was not fought, so round 4 is shown. While an
    // earlier round is on, the test does nothing.
    if (round == kLast && side->round_id == kLast && side->guid == "0") round = kLast - 1;
  }
  m_finalRaceListMgr->SetRoundState(round);
  m_finalRaceListMgr->Refresh_List_All(round);
}

void CrossArenaMainMgr::OnClickedLookScore() {
  OpenPage(m_Score);
  AppNetworkSystem::CA_GetAllMatchRecords(Then([this] { m_MyRecordListMgr->Refresh_List_All(); }));
}

// ---- The own teams

void CrossArenaMainMgr::ShowTeams() {
  // Found by its name in the scene, so the name must stay. The same button signs up or sends
  // changes, and its text has to tell which.
  const auto button = m_TeamLis->FindChild("Button - OnClickedEditTeamComplete");
  button->GetComponentInChildren<UILabel>()->SetText(GetText(m_cross_arena_sign_up ? "CAP_SEND" : "CAP_SIGN_UP"));
  m_Mask_NoClick->SetActive(true);
  m_TeamLis->SetActive(true);
  SetWayBack();
}
void CrossArenaMainMgr::OnClickedUpdateTeam() {
  MenuSoundManager::PlaySound("OPEN");
  m_teamMgr->LoadAccountTeamData();
  ShowTeams();
}

void CrossArenaMainMgr::EditTeam(int team) {
  MenuSoundManager::PlaySound("SELECT2");
  // The back action goes first, or it would still belong to this hidden page while the team menu
  // is open.
  SetWayBack(false);
  object().SetActive(false);
  dispatchEvent(Event::TEAM_MENU_SHOW, {.iData = team});
}

void CrossArenaMainMgr::OnClickedEditTeamComplete() {
  List<Row<t_account_team>> teams;
  for (int i = 0; i < 3; ++i) {
    // Works on a new row, so the number given below does not reach the local team. The three types
    // must follow one another, and all three teams must exist.
    const auto team = MakeRow(*GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A + i));
    // One gap in any team stops everything; nothing has been sent by then.
    if (!team->IsFull()) return ShowMessageBox(GetText("FORCE_WAR_FULL"));
    // The server gets 1 to 3 for the teams A to C, not the local type.
    team->team_id = i + 1;
    teams.push_back(team);
  }
  const auto done = Then([this] { SignedUp(); });
  m_cross_arena_sign_up ? AppNetworkSystem::CA_UpdatTeam(teams, done) : AppNetworkSystem::CA_SignUp(teams, done);
}
void CrossArenaMainMgr::SignedUp() {
  // True at the first sign-up only; a later change of teams leaves the popup list alone.
  if (!std::exchange(own::m_cross_arena_sign_up, true)) {  // going back leaves the fair, and not to its poster
    MenuManager::RemoveAllPopupMenu();
    MenuManager::AddToPopupMenuList(&object());
  }
  // Opens the page anew, so that the phase is laid out for somebody who takes part.
  dispatchEvent(Event::SHOW_CROSS_ARENA_MAIN, {.iData = m_nowRaceType, .bFlag = true});
}

void CrossArenaMainMgr::OnClickedCrossShop() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (CrossArena::IsUnlocked()) {
    HideMenu();
    return CrossArena::OpenShop();
  }
  m_label_lock_shop->SetText(CrossArena::TextWithLevel("CROSS_ARENA_UNLOCK_SHOP"));
  // Off and on, so that each click shows the hint from its start.
  m_lock_shop_hint->SetActive(false);
  m_lock_shop_hint->SetActive(true);
}

// ---- Whose teams they are

void CrossArenaMainMgr::Analyse(int type, const std::string& teams, std::array<std::string, 4> texts,
                                std::array<int, 4> numbers) {
  // The texts are left name, right name, left account and right account; the numbers are left
  // server, right server, team level and VIP level.
  MenuSoundManager::PlaySound("OPEN");
  SetWayBack(false);
  object().SetActive(false);
  dispatchEvent(Event::SHOW_CROSS_ARENA_ANALYSIS, {.iData = type,
                                                   .strData = teams,
                                                   .iDataArray = std::vector(numbers.begin(), numbers.end()),
                                                   .strDataArray = std::vector(texts.begin(), texts.end())});
}
void CrossArenaMainMgr::OnClickedLookRaceUpPlayers(Ref<SceneObject> cell) {
  const auto& info = *cell->GetComponent<CrossUpPlayerListInterface>()->m_info;
  // The empty second account tells the other page to ask for one player only.
  Analyse(CrossArenaAnalysisMgr::kPreMatchPlayer, info.team_data, {info.username, "", info.guid, ""},
          {info.server_code, 0, info.team_level, info.vip});
}
void CrossArenaMainMgr::OnClickedLookSecondRaceUpPlayers(Ref<SceneObject> cell) {
  const auto& info = *cell->GetComponent<CrossUpPlayerListSecInterface>()->m_info;
  Analyse(CrossArenaAnalysisMgr::kFinalist, info.team_data, {info.username, "", info.guid, ""},
          {info.server_code, 0, info.team_level, info.vip});
}
void CrossArenaMainMgr::OnClickedAnalysisMyRecord(Ref<SceneObject> cell) {
  const auto& info = *cell->GetComponent<CrossMyRecordListInterface>()->m_info;
  // Accounts and servers stay empty, because own fights are drawn from team_data without a
  // question to the server.
  Analyse(CrossArenaAnalysisMgr::kOwnFight, info.team_data,
          {GameGlobalVariables::account_username, info.username_b, "", ""}, {0, 0, 0, 0});
}
void CrossArenaMainMgr::OnClickedAnalysisSecondRace(Ref<SceneObject> cell) {
  const auto& bout = *cell->GetComponent<CrossSecondRaceListInterface>()->m_bout;
  const auto &left = *bout.left, &right = *bout.right;
  // One text serves both sides, taken from the left record. Accounts and servers go along for a
  // bout still to come, whose teams may have to be fetched.
  Analyse(bout.fought() ? CrossArenaAnalysisMgr::kFoughtBout : CrossArenaAnalysisMgr::kNextBout, left.team_data,
          {left.username, right.username, left.guid, right.guid}, {left.server_code, right.server_code, 0, 0});
}
