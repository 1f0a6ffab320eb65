/*
 * Decides what the player sees on coming back to the lobby. A fight leaves the wanted screen
 * through LeaveFightFor; in the next lobby InitMenu takes that number, Opening turns it into an
 * event, and the event opens the screen. If no screen was asked for, a chain of windows may open
 * by itself: the activities first, and after they close the sign-in. m_auto_menu_step holds the
 * window of that chain that is open now, so that the closing of a window opened in another way
 * does not carry the chain on.
 */
#include "game/ui/MenuManager_return.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/SoundManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/net/AsTap.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuScenes.h"

using GameDataSystem::m_current_chapter_id;
using GameDataSystem::m_current_rank_id;
using GameDataSystem::m_current_stage_id;

namespace {

// Screens that need nothing but their event.
const std::map<MenuManager::MENU, EventName> kScreens{
    {MenuManager::MENU::PVPC_MAIN_MENU, GameEventDef::TREASURE_STAGE_SHOW},
    {MenuManager::MENU::TOWER_NEXT_STAGE, GameEventDef::TOWER_NEXT_STAGE_SHOW},
    {MenuManager::MENU::EQUIP_STRENGTHEN, GameEventDef::STRENGTHEN_UI_MAIN_SHOW},
    {MenuManager::MENU::CHAR, GameEventDef::CHAR_LIST_SHOW},
    {MenuManager::MENU::PVP_AF_MAIN_MENU, GameEventDef::ARTIFACT_FIGHT_MENU_SHOW},
    {MenuManager::MENU::PVP_AF_FIGHT_MENU, GameEventDef::ARTIFACT_FIGHT_MATCH_SHOW},
    {MenuManager::MENU::MARKET_SUMMON, GameEventDef::MARKET_UI_SUMMON_SHOW},
    {MenuManager::MENU::ESCORT_MENU, GameEventDef::ESCORT_MAIN_MENU_SHOW},
    {MenuManager::MENU::FORCE_UI, GameEventDef::FORCE_SHOW},
    {MenuManager::MENU::FORCE_WAR, GameEventDef::FORCE_WAR_SHOW},
    {MenuManager::MENU::REVENGE_PVPB_MENU, GameEventDef::SHOW_COMMUNITY_MENU},
    {MenuManager::MENU::ADVENTURE_MENU, GameEventDef::ADVENTURE_MENU_SHOW},
};
// They lead straight into a fight.
const std::map<MenuManager::MENU, EventName> kTutorialFights{
    {MenuManager::MENU::PLAY_FIRST_STAGE_TEACHING_FIGHT, GameEventDef::TEACHING_FIRST_STAGE_FIGHT},
    {MenuManager::MENU::PLAY_SECOND_STAGE_TEACHING_FIGHT, GameEventDef::TEACHING_SECOND_STAGE_FIGHT},
    {MenuManager::MENU::PLAY_THIRD_STAGE_TEACHING_FIGHT, GameEventDef::TEACHING_THIRD_STAGE_FIGHT},
    {MenuManager::MENU::PLAY_FOURTH_STAGE_TEACHING_FIGHT, GameEventDef::TEACHING_FOURTH_STAGE_FIGHT},
    {MenuManager::MENU::PLAY_FIFTH_STAGE_TEACHING_FIGHT, GameEventDef::TEACHING_FIFTH_STAGE_FIGHT},
    {MenuManager::MENU::PLAY_CHALLENGE_STAGE_TEACHING_FIGHT, GameEventDef::TEACHING_CHALLENGE_STAGE_FIGHT},
};

// The order in the array is chapter, stage, rank, the same as in READY_TO_LOAD_STAGE below.
GameEvent FightPrepare(int chapter, int stage, int rank) {
  return GameEvent(GameEventDef::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{chapter, stage, rank}});
}

// The defaults are read anew at each call, so they give the chapter and rank that are current at
// that moment.
GameEvent StageMenu(int chapter = m_current_chapter_id, int rank = m_current_rank_id) {
  return GameEvent(GameEventDef::STAGE_MENU_SHOW, {.id = chapter, .iData = rank});
}

GameEvent NextStage() {
  const auto [chapter, stage, rank] =
      GameDataSystem::GetNextStage(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  // A stage without a log entry counts as not open. The player then gets the stage menu of the
  // current chapter and not the preparation for the next fight.
  const bool open = GameDataSystem::GetAccountStageLog(chapter, stage, rank) != nullptr;
  return open ? FightPrepare(chapter, stage, rank) : StageMenu();
}

// What shows the screen; none for NONE and for numbers that name no screen.
std::optional<GameEvent> Opening(MenuManager::MENU menu) {
  using enum MenuManager::MENU;
  // Both tables are searched before the switch, which holds the screens whose event needs data or
  // some work first.
  if (const auto event = kScreens.find(menu); event != kScreens.end()) return GameEvent(event->second);
  if (const auto event = kTutorialFights.find(menu); event != kTutorialFights.end()) return GameEvent(event->second);
  switch (menu) {
    case STAGE_CHOOSE:
      return StageMenu();
    case EVENT_STAGE_CHOOSE:
      return GameEvent(GameEventDef::EVENT_STAGE_PREPARE_SHOW, {.id = m_current_chapter_id});
    case EVENT_STAGE_TEAM_STAGE_SHOW:
      return GameEvent(GameEventDef::EVENT_STAGE_PREPARE_SHOW, {.id = m_current_chapter_id, .iData = 2});
    case PLAY_STAGE_AGAIN_FIGHT_PREPARE:
      return FightPrepare(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
    case NEXT_STAGE_FIGHT_PREPARE:
      return NextStage();
    case PVPB_MAIN_MENU:
      return GameEvent(GameEventDef::PVPB_MAIN_MENU_SHOW, {.bFlag = true});
    case CHAPTER_LORD_MENU:
      return GameEvent(GameEventDef::CHAPTER_LORD_MENU_SHOW, {.id = m_current_stage_id, .bData = true});
    case PVP_AF_FIGHT_AGAIN:
      // This case changes the game mode besides building the event, so Opening is no mere lookup;
      // call it only when the fight is really to start. The mode is set before the event that
      // loads the stage goes out.
      GameGlobalMode::SetupGameMode(GameMode::ARTIFACT_MODE, 1);
      return GameEvent(GameEventDef::READY_TO_LOAD_STAGE,
                       {.iDataArray = std::vector{m_current_chapter_id, m_current_stage_id, m_current_rank_id}});
    case Dungeon_Map:
      return GameEvent(GameEventDef::MAP_MENU_SHOW, {.iData = 3});
    default:
      return std::nullopt;
  }
}

}  // namespace

void MenuManager::InitMenu() {
  // Taken and cleared at once, so the next lobby does not open the same screen again unless it is
  // asked to.
  const auto menu = std::exchange(m_init_menu, MENU::NONE);
  auto opening = Opening(menu);
  // StartLobby reads both flags afterwards. STAGE_CHOOSE gives no fight but another menu, so the
  // main menu loads and the automatic windows stay away. PLAY_FIRST_STAGE_TEACHING_FIGHT sets
  // both, and the main menu waits. NONE sets neither, and this method ends at the test for an
  // opening.
  m_goto_fight_stage = kTutorialFights.contains(menu) || menu == MENU::PVP_AF_FIGHT_AGAIN;
  m_goto_other_menu = opening.has_value();
  m_auto_menu_step = kNoStep;
  m_bInstantiateFinished = true;  // also if a screen fails to open
  if (!opening) return;
  const auto& force = GameDataSystem::m_account_force;
  // The progress is asked for only when the account has a force, since its id is needed.
  if (menu == MENU::Dungeon_Map && force) AppNetworkSystem::GetForceStageProgress(force->force_id);
  GameUISystem::HideMainMenu();
  // Lives until the end of the method and so spans the dispatch below it.
  const AsTap touches_wait;
  dispatchEvent(*opening);
}

// A second touch comes too late.
void MenuManager::LeaveFightFor(MENU menu) {
  MenuSoundManager::PlaySound("OPEN");
  // Only notes the screen; InitMenu opens it when the next lobby starts. If no stage is there any
  // more, the note is still made, but nothing is asked to exit.
  SetInitMenu(menu);
  if (const auto stage = StageCharSystem::instance) stage->ReadyToExitStage();
}

// Used where the automatic windows are passed over and where one of them refuses to open.
static void ShowNews() { dispatchEvent(GameEventDef::MAIN_MARQUEE_SHOW, {.iData = 1}); }

void MenuManager::Check_Adventure_Event() {
  const auto& met = GameDataSystem::m_after_stage_adv_records;
  // No list and an empty list mean the same here: nothing was met. While the tutorial leads, the
  // check is left out as well.
  if (TeachingManager::IsLeading() || !met || met->empty()) return;
  dispatchEvent(GameEventDef::ADVENTURE_CHECK_EVENT);
}

// ---- The windows that open by themselves

bool MenuManager::IsPlayerHome() {
  // The last test matters because a screen whose scene is still on its way may not be in the count
  // yet.
  return !IsAnyMenuInPopupList() && GetShowingMenuCnt() == 0 && !MenuScenes::IsMenuUIStillLoading();
}

void MenuManager::AutoDisplayActivityMenu() {
  // The chain is over once the announcement has been read, and it does not start at all while
  // s_lessons is off.
  const bool over = GameDataSystem::m_bEverReadAnnouncement || !GameGlobalVariables::s_lessons;
  if (over || TeachingManager::IsLeading()) return ShowNews();
  CallLater(0, &MenuManager::ShowActivitiesAtHome);  // the way here may lead on to another screen
}

void MenuManager::ShowActivitiesAtHome() {
  // Both conditions are asked again because the call was put off and things may have changed in
  // between.
  if (!IsPlayerHome() || GameDataSystem::m_bEverReadAnnouncement) return;
  // Marked as read before the window is asked for, so a window that fails to open is not tried a
  // second time.
  GameDataSystem::own::m_bEverReadAnnouncement = true;
  OpenByItself(UI_DEF::SPEC_ACTIVITY);
  SoundManager::PlaySound("teaching_voice_041");
}

// One that does not open will not tell that it has closed.
void MenuManager::OpenByItself(int id) {
  // Set before the window opens, so that its closing is recognised however soon it comes. If
  // GoToUI refuses, the step is taken back, or a later closing of the same window would be
  // mistaken for a part of the chain.
  m_auto_menu_step = id;
  const AsTap touches_wait;
  if (GameUISystem::GoToUI(id)) return;
  m_auto_menu_step = kNoStep;
  ShowNews();
}

void MenuManager::Listener_SpecActivityTurnOff(GameEvent&) {
  // The player can open the same window by hand; its closing then finds another step here and
  // leads to nothing.
  if (m_auto_menu_step != UI_DEF::SPEC_ACTIVITY) return;
  m_auto_menu_step = kNoStep;
  // Put off so that IsPlayerHome is asked after the closing has been dealt with, not in the midst
  // of it.
  if (GameUISystem::CheckCumulativeLoginCanReceive()) CallLater(0, &MenuManager::ShowSignInAtHome);
}

void MenuManager::ShowSignInAtHome() {
  if (IsPlayerHome()) OpenByItself(UI_DEF::CUMULATIVE_LOGIN);
}

void MenuManager::Listener_CumulateLoginTurnOff(GameEvent&) {
  if (m_auto_menu_step == UI_DEF::CUMULATIVE_LOGIN) m_auto_menu_step = kNoStep;
}
