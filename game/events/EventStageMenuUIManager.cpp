/*
 * Runs the event menu: a list of cards, one for each row of kChapters, and the view of the event
 * that is open. m_select_fightPrepare_stage decides which is drawn: null means the list, a card
 * means its chapter. Select sets it after its checks, then ArrangeCards and ShowChapter redraw
 * from it, and OnRefreshSubStage copies the event's chapter, stage and rank into members that the
 * times, the rules and the way into a fight read later. Cards are filled from m_EventStageDict, so
 * fresh records must go through InitEventStageDict before OnRefreshStage.
 */
#include "game/events/EventStageMenuUIManager.h"

#include "engine/core/Time.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/cards/UIRedBall.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/events/GameEventDef_events.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(EventStageMenuUIManager)

using namespace EVENT_STAGE_ID;

namespace {

// A feature of 0 decides more than the level: HasDifficulties then gives the chapter a list of
// stages, and Select also demands that its date_state be 1.
struct Chapter {
  int id;
  const char* rule;
  UIRedBallDef badge = UIRedBallDef::UNDEFINED;
  int feature = 0;  // that opens it; else the level of its first stage does
};
// Row i belongs to card i of m_StageUnitList; OnRefreshStage and ArrangeCards use one index for
// both, so the table's order and the cards must stay in step.
constexpr Chapter kChapters[] = {
    {GOLD_STAGE, "EVENTSTAGE_20_RULE_P5", UIRedBallDef::EVENT_GOLDSTAGE},
    {HERO_EXP_STAGE, "EVENTSTAGE_19_RULE_P4", UIRedBallDef::EVENT_HERO_EXP_STAGE},
    {DAILY_BOSS_STAGE, "EVENTSTAGE_18_RULE_P3", UIRedBallDef::EVENT_DAILYBOSS, 140},
    {EQUIP_STAR_UP_STAGE, "EVENTSTAGE_16_RULE_P1", UIRedBallDef::EVENT_EQUIP_STAR_UP_STAGE},
    {RICH_GAME, "EVENTSTAGE_30_RULE_P6", UIRedBallDef::UNDEFINED, 160},
    {EVOLUTION_STAGE, "EVENTSTAGE_38_RULE_P7", UIRedBallDef::EVENT_EVOLUTION_STAGE},
    {TEAM_FIGHT_STAGE, "EVENTSTAGE_40_RULE_P8", UIRedBallDef::UNDEFINED, 172},
};
const Chapter* Find(int chapter) {
  const auto found = std::ranges::find(kChapters, chapter, &Chapter::id);
  return found == std::end(kChapters) ? nullptr : found;
}
// These have stages of several difficulties, and a rest after each play.
bool HasDifficulties(int chapter) {
  const auto* found = Find(chapter);
  // GOLD_STAGE has feature 0 and gives true; DAILY_BOSS_STAGE has 140 and gives false, as does a
  // chapter without a row.
  return found && found->feature == 0;
}

// Awake registers from this table and OnDestroy removes from it, so a lesson added here is also
// taken back. The handlers hold this and must not outlive the object.
constexpr std::pair<TeachingFuncID, int> kLessons[] = {{TeachingFuncID::OPEN_GOLD_STAGE, GOLD_STAGE},
                                                       {TeachingFuncID::OPEN_EXP_STAGE, HERO_EXP_STAGE},
                                                       {TeachingFuncID::OPEN_DAY_FIGHT_STAGE, DAILY_BOSS_STAGE},
                                                       {TeachingFuncID::OPEN_SPRING_ISLAND_MENU, RICH_GAME},
                                                       {TeachingFuncID::OPEN_TEAM_STAGE_MENU, TEAM_FIGHT_STAGE}};
constexpr int kRollToTeamStage = static_cast<int>(TeachingFuncID::ROLL_TO_TEAM_STAGE_BUTTON);

}  // namespace

// ---- Coming and going

void EventStageMenuUIManager::Awake() {
  Listen(this, Event::EVENT_STAGE_SHOW, &EventStageMenuUIManager::OnEventStageShow);
  Listen(this, Event::EVENT_STAGE_PREPARE_SHOW, &EventStageMenuUIManager::OnPrepareShow);
  Listen(this, Event::STAGE_MENU_HIDE, &EventStageMenuUIManager::HideMenu);
  for (const auto& [lesson, chapter] : kLessons) {
    // The card is looked up when the lesson calls, not now, since the cards are made later; Select
    // ignores a null card.
    TeachingManager::RegisterTeachingFuncByID(lesson, {this, [this, chapter = chapter] { Select(CardOf(chapter)); }});
  }
  TeachingManager::RegisterTeachingBeginFuncByID(kRollToTeamStage, {this, [this] {
                                                                      m_scrollViewStageList->SetAmount({1, 0});
                                                                    }});
  m_StageUIGrid->m_sorted = true;
  object().SetActive(false);
}
void EventStageMenuUIManager::OnDestroy() {
  for (const auto& [lesson, chapter] : kLessons) TeachingManager::RemoveTeachingFuncByID(static_cast<int>(lesson));
  TeachingManager::RemoveTeachingBeginFuncByID(kRollToTeamStage);
}

void EventStageMenuUIManager::OnEventStageShow(GameEvent& evt) {
  constexpr int kBoardGame = 160;  // the feature
  Open(false);
  // Select can find the card only because Open has just built the list. The list was opened as
  // such, so going back from the board leads to it.
  if (evt.iData == kBoardGame) Select(CardOf(RICH_GAME));
}

// evt.id is the chapter to open. The team fight keeps the list behind it; for another chapter
// m_NoTurnToList is set, and ShowChapter registers no way back to the list.
void EventStageMenuUIManager::OnPrepareShow(GameEvent& evt) {
  constexpr int kBackToTheTable = 2;
  const bool team = evt.id == TEAM_FIGHT_STAGE;
  Open(!team);
  Select(CardOf(evt.id));
  if (team && evt.iData == kBackToTheTable) m_team_fight_mgr->EnterTeamStageRoom();
}

// The old selection has to go first: ShowMenu would draw that event again, and a following Select
// would close it instead of opening the new one. The menu is drawn from the records at hand, and
// Response_DailyBoss corrects it once the answer is in.
void EventStageMenuUIManager::Open(bool straight_to_one) {
  m_NoTurnToList = straight_to_one;
  m_select_fightPrepare_stage = nullptr;
  InitEventStageDict();
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object(), true);
  AppNetworkSystem::GetDailyBossData({this, &EventStageMenuUIManager::Response_DailyBoss});
}

// It changes each morning. Whoever has opened another event meanwhile keeps that.
void EventStageMenuUIManager::Response_DailyBoss(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  InitEventStageDict();
  const auto boss = Lookup(m_EventStageDict, DAILY_BOSS_STAGE);
  if (!object().active() || !boss) return;
  // The list is redrawn whole. With the boss open, its card gets the new record before
  // OnRefreshSubStage, which reads the event from that card.
  if (!m_select_fightPrepare_stage) return OnRefreshStage();
  if (m_iChapter != DAILY_BOSS_STAGE) return;
  m_select_fightPrepare_stage->Refresh(boss);
  OnRefreshSubStage();
}

// Also when the player comes back from a screen that an open event has led to.
void EventStageMenuUIManager::ShowMenu() {
  object().SetActive(true);
  HideWindows();
  // The cards must hold their current events before ShowChapter reads the open one. The selection
  // is left alone here, so an event that was open is drawn open again.
  OnRefreshStage();
  ShowChapter();
  TeachingManager::GoOnAfterStage();
}

void EventStageMenuUIManager::HideMenu() {
  // A second hide must not reset the bottom menu again when this menu is already off.
  if (!object().activeSelf()) return;
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  m_select_fightPrepare_stage = nullptr;
  object().SetActive(false);
}

void EventStageMenuUIManager::OnDisable() {
  // This runs however the object is switched off, by HideMenu or for editing the team. The spring
  // is stopped first, or it could pull the list away from the position just reset.
  m_scrollViewStageList->StopSpring();
  m_scrollViewStageList->ResetPosition();
  dispatchEvent(Event::EVENT_STAGE_REDBALL_REFRESH);
}

void EventStageMenuUIManager::HideWindows() {
  for (const auto& window : {m_nodeTeamWindow, m_nodeRuleWindow, m_objRewardList}) window->SetActive(false);
  m_daily_rank_boss_mgr->object().SetActive(false);
}

void EventStageMenuUIManager::Update() {
  m_lockStageTouch->SetActive(m_scrollViewStageList->isSpringing());
  m_redrawn += Time::real_delta;
  // Redraws about once a second, and only while an event is open. OnRefreshStageTimes sets
  // m_redrawn back to 0, so a refresh from elsewhere also restarts the second.
  if (m_redrawn < 1 || !m_select_fightPrepare_stage) return;
  OnRefreshStageTimes();
  dispatchEvent(Event::EVENT_STAGE_SUBMENU_REDBALL_REFRESH);
}

// ---- The list

void EventStageMenuUIManager::InitEventStageDict() {
  m_EventStageDict.clear();
  // emplace leaves a key that exists alone, so when a chapter has several records the first one
  // met is kept.
  for (const auto& [key, event] : GameDataSystem::m_event_stage_dict)
    m_EventStageDict.emplace(event->chapter_id, event);
}

void EventStageMenuUIManager::OnRefreshStage() {
  m_StageUnitList.resize(std::size(kChapters));
  for (std::size_t i = 0; i < std::size(kChapters); ++i) {
    auto& card = m_StageUnitList[i];
    // A card is copied once and then reused, so m_select_fightPrepare_stage still points at a card
    // of the list after a refresh. Rows without an event get one too, which keeps the indexes
    // aligned.
    if (!card) card = Copy(m_StageUnitTemplate, &m_StageUIGrid->object());
    const auto event = Lookup(m_EventStageDict, kChapters[i].id);
    card->object().SetActive(event != nullptr);
    if (!event) continue;
    card->Refresh(event);
    const auto stage = GameDataSystem::GetStageData(event->chapter_id, event->stage_id, event->rank_id);
    // The grid sorts by name, so the level comes first and in two digits: 05 sorts ahead of 12,
    // where a bare 5 would come after it.
    card->object().name = "EventStage-" + Join("_", TwoDigits(stage ? stage->condition_team_level : 0),
                                               event->chapter_id, TwoDigits(event->stage_id), event->rank_id);
    const auto badge = card->object().GetComponentInChildren<StateCountUnit>();
    badge->SetRedBallEnum = kChapters[i].badge;
    badge->SettingRedBall();
  }
  // The loop has switched on the cards that have an event; if one is open, this puts the others
  // out again. It also lays them out by their new names.
  ArrangeCards();
  dispatchEvent(Event::EVENT_STAGE_SUBMENU_REDBALL_REFRESH);
}

// An open event stands alone at the beginning.
void EventStageMenuUIManager::ArrangeCards() {
  const auto& open = m_select_fightPrepare_stage;
  for (std::size_t i = 0; i < m_StageUnitList.size(); ++i) {
    const auto& card = m_StageUnitList[i];
    card->object().SetActive(open ? card == open : m_EventStageDict.contains(kChapters[i].id));
  }
  m_StageUIGrid->Reposition();
  // Without an open event the list keeps its place, so a refresh doesn't move it under the
  // player's finger.
  if (open) m_scrollViewStageList->ResetPosition();
}

Ref<EventStageUnit> EventStageMenuUIManager::CardOf(int chapter) const {
  for (const auto& card : m_StageUnitList) {
    // The activity test must come first: a card whose row has had no event is off and holds no
    // record to read. While one event is open the other cards are off as well, so only the open
    // one can be found.
    if (card->object().activeSelf() && card->event()->chapter_id == chapter) return card;
  }
  return nullptr;
}

// ---- One event

void EventStageMenuUIManager::OnClickEnterStage(Ref<SceneObject> card) {
  MenuSoundManager::PlaySound("OPEN");
  Select(card->GetComponentInParents<EventStageUnit>());
}

// Works as a switch: with an event open it closes that one, whichever card was given. Otherwise
// the selection is set only after the checks, so a refusal leaves the list untouched.
void EventStageMenuUIManager::Select(const Ref<EventStageUnit>& card) {
  if (!card) return;
  if (m_select_fightPrepare_stage) return OnClick_CloseStageFightPrepare();
  const auto& event = card->event();
  const int feature = Find(event->chapter_id)->feature;
  const auto stage = GameDataSystem::GetStageData(event->chapter_id, event->stage_id, event->rank_id);
  if (!stage) return;
  // GOLD_STAGE, with feature 0, takes the level of its stage record; RICH_GAME asks for the unlock
  // level of feature 160.
  const int level = feature != 0 ? GameDataSystem::GetUnlockLevel(feature) : stage->condition_team_level;
  if (GameDataSystem::team_level() < level) {
    return ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_05_TEAMLEVEL_LOCK", level));
  }
  // Chapters that a feature opens skip the date test.
  if (feature == 0 && event->date_state != 1) return;
  m_select_fightPrepare_stage = card;
  ArrangeCards();
  ShowChapter();
}

void EventStageMenuUIManager::OnClick_CloseStageFightPrepare() {
  m_select_fightPrepare_stage = nullptr;
  // ShowChapter registers a way back only when m_NoTurnToList is false, so only then is there one
  // of this menu's to clear.
  if (!m_NoTurnToList) MenuManager::RegisterBackCallback(nullptr, {});
  HideWindows();
  InitEventStageDict();
  OnRefreshStage();
  ShowChapter();
}

void EventStageMenuUIManager::ShowChapter() {
  const auto& card = m_select_fightPrepare_stage;
  const int chapter = card ? card->event()->chapter_id : 0;
  const bool difficulties = HasDifficulties(chapter);
  // A chapter with difficulties keeps the list panel, where its card now stands alone, next to its
  // stages. The boss, the board and the team fight replace it with panels of their own.
  m_panelStageList->SetActive(!card || difficulties);
  for (const auto& part : {m_nodeFightPrepare, m_nodePlayTimes, m_EventTitle}) part->SetActive(difficulties);
  m_listTitle->SetActive(!card);
  m_objDescription->SetActive(card != nullptr);
  m_daily_boss_mgr->object().SetActive(chapter == DAILY_BOSS_STAGE);
  m_DailyBossTitle->SetActive(chapter == DAILY_BOSS_STAGE);
  m_rich_game_mgr->object().SetActive(chapter == RICH_GAME);
  m_RichTitle->SetActive(chapter == RICH_GAME);
  m_team_fight_mgr->object().SetActive(chapter == TEAM_FIGHT_STAGE);
  m_teamFightTitle->SetActive(chapter == TEAM_FIGHT_STAGE);
  if (!card) return;
  OnRefreshSubStage();
  if (m_NoTurnToList) return;
  // From here on, going back closes the event and returns to the list.
  MenuManager::RegisterBackCallback(this, {this, &EventStageMenuUIManager::OnClick_CloseStageFightPrepare});
}

// Needs an open card. m_iStage is the stage of the event record; m_iSelectStage, the one the
// player has pressed, is set elsewhere and not touched here.
void EventStageMenuUIManager::OnRefreshSubStage() {
  const auto& event = *m_select_fightPrepare_stage->event();
  m_iChapter = event.chapter_id;
  m_iStage = event.stage_id;
  m_iRank = event.rank_id;
  if (HasDifficulties(m_iChapter)) RefreshDifficulties();
  if (m_iChapter == RICH_GAME) m_rich_game_mgr->OnRefreshSubStage(event);
  if (m_iChapter == DAILY_BOSS_STAGE) {
    m_daily_boss_mgr->OnRefreshSubStage(event);
    m_daily_rank_boss_mgr->SetRankBossName(event);
  }
  OnRefreshStageTimes();
}

void EventStageMenuUIManager::RefreshDifficulties() {
  const auto data = GameDataSystem::GetChapterData(m_iChapter);
  // Without a chapter record six numbers are tried; those that have no stage are skipped below.
  const int count = data ? data->stage_cnt : 6;
  int used = 0;
  for (int number = 1; number <= count; ++number) {
    const auto stage = GameDataSystem::GetStageData(m_iChapter, number, m_iRank);
    if (!stage || stage->flag == 0) continue;
    // Cells are counted by used and not by number, so a skipped stage leaves no gap: if 2 is off
    // among 1 to 4, cells 0, 1 and 2 hold stages 1, 3 and 4. The button still gets the real
    // number, because a press reads the stage from it.
    const auto cell = GridCells::At(m_SubStageUIGrid, used++, m_SubStageUnitTemplate);
    const auto unit = cell->GetComponent<EventSubStageUnit>();
    unit->SetStageDetail(stage);
    unit->SetEnterButton(number);
  }
  GridCells::End(m_SubStageUIGrid, used);
  m_scrollSubStages->ResetPosition();
}

void EventStageMenuUIManager::OnRefreshStageTimes() {
  m_redrawn = 0;
  int plays, most;
  GameDataSystem::GetEventStagePlayTimes(m_iChapter, plays, most);
  // With 3 plays a day and 1 used, this shows 2 of 3; if more are used than allowed, it shows 0
  // and no negative number.
  const auto left = LanguageStringTable::GetText("EVENTSTAGE_14_TODAY_LEFT_TIMES", std::max(most - plays, 0), most);
  for (const auto& label : {m_labelPlayTimes, m_labelBossPlayTimes}) label->SetText(left);
  m_labelPlayTip->SetText(PlayTip());
}

// Why it can't be played now; empty when it can.
std::string EventStageMenuUIManager::PlayTip() const {
  if (m_iChapter == RICH_GAME || m_iChapter == TEAM_FIGHT_STAGE) return "";
  // Used-up plays are reported ahead of the rest, since waiting for the timer would not help then.
  if (GameDataSystem::GetEventStageRemainTimes(m_iChapter) < 1) {
    return LanguageStringTable::GetText("EVENTSTAGE_12_REFRESH_TIP");
  }
  // The rest is counted per chapter, under a timer named after its id. The boss has no
  // difficulties and so gets 0 here.
  const int seconds =
      HasDifficulties(m_iChapter) ? AppNetworkSystem::GetTimerSeconds("event_stage_" + std::to_string(m_iChapter)) : 0;
  if (seconds < 1) return "";
  return LanguageStringTable::GetText("EVENTSTAGE_24_CD_TIME_TEXT", TimeTool::TotalSecondsToTimeString(seconds));
}

// ---- What it says and pays

void EventStageMenuUIManager::OnClick_ShowDescription() {
  m_nodeRuleWindow->SetActive(true);
  // Find succeeds because m_iChapter came from a card, and cards are made only for rows of
  // kChapters.
  m_ruleContents->SetText(LanguageStringTable::GetText(Find(m_iChapter)->rule));
}

void EventStageMenuUIManager::OnClick_ShowRewardData() {
  MenuSoundManager::PlaySound("OPEN");
  m_objRewardList->SetActive(true);
  int used = 0;
  // The bands are looked up by m_iStage, so they follow the stage of the current boss record.
  for (const auto& band : Lookup(GameDataSystem::m_daily_boss_rewards, m_iStage)) {
    GridCells::At(m_GridReward, used++, m_cloneRewardUnit)->GetComponent<DemageRewardUnit>()->Refresh(*band);
  }
  GridCells::End(m_GridReward, used);
  m_GridReward->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

void EventStageMenuUIManager::OnClick_EnterRichGame(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  // The button lies inside a unit that SetEnterButton gave its stage number. The choice is cached
  // before the events go out, so that their handlers can already read it.
  m_iSelectStage = button->GetComponentInParents<EventSubStageUnit>()->stage();
  GameDataSystem::CacheCurrentSelectedStage(m_iChapter, m_iSelectStage, m_iRank);
  dispatchEvent(Event::RICH_MENU_SHOW);
  dispatchEvent(Event::SHOW_RICH_GAME);
}
