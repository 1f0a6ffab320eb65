#include "game/ui/MenuManager_return.h"

#include "engine/device/Input.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/SoundManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/records/stages.h"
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

GameEvent FightPrepare(int chapter, int stage, int rank) {
  return GameEvent(GameEventDef::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{chapter, stage, rank}});
}

GameEvent StageMenu(int chapter = m_current_chapter_id, int rank = m_current_rank_id) {
  return GameEvent(GameEventDef::STAGE_MENU_SHOW, {.id = chapter, .iData = rank});
}

GameEvent NextStage() {
  const auto [chapter, stage, rank] =
      GameDataSystem::GetNextStage(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  const bool open = GameDataSystem::GetAccountStageLog(chapter, stage, rank) != nullptr;
  return open ? FightPrepare(chapter, stage, rank) : StageMenu();
}

// What shows the screen; none for NONE and for numbers that name no screen.
std::optional<GameEvent> Opening(MenuManager::MENU menu) {
  using enum MenuManager::MENU;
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
      GameGlobalMode::SetupGameMode(GameMode::ARTIFACT_MODE, 1);
      return GameEvent(GameEventDef::READY_TO_LOAD_STAGE,
                       {.iDataArray = std::vector{m_current_chapter_id, m_current_stage_id, m_current_rank_id}});
    case Dungeon_Map:
      return GameEvent(GameEventDef::MAP_MENU_SHOW, {.iData = 3});
    default:
      return std::nullopt;
  }
}

// What a finger would have opened on the way there.
std::vector<GameEvent> ScreensAbove(MenuManager::MENU menu, const GameEvent& opening) {
  using enum MenuManager::MENU;
  constexpr int kMainMap = 1, kChallengeMap = 2, kFirstChallenge = 101;
  const auto& stage = opening.iDataArray;  // the next one may be the first of another chapter
  const int chapter = stage.empty() ? m_current_chapter_id : stage[0];
  const GameEvent map(Event::MAP_MENU_SHOW, {.iData = chapter < kFirstChallenge ? kMainMap : kChallengeMap});
  switch (menu) {
    case STAGE_CHOOSE:
      return {map};
    case PLAY_STAGE_AGAIN_FIGHT_PREPARE:
    case NEXT_STAGE_FIGHT_PREPARE:
      return {map, stage.empty() ? StageMenu() : StageMenu(chapter, stage[2])};
    case EVENT_STAGE_CHOOSE:
      if (m_current_chapter_id == EVENT_STAGE_ID::TEAM_FIGHT_STAGE) return {};  // it turns to the list by itself
      return {GameEvent(Event::EVENT_STAGE_SHOW)};
    case PVPB_MAIN_MENU:
    case PVPC_MAIN_MENU:
    case TOWER_NEXT_STAGE:
    case PVP_AF_MAIN_MENU:
    case PVP_AF_FIGHT_MENU:
    case ESCORT_MENU:
      return {GameEvent(Event::PVP_MENU_SHOW)};
    case Dungeon_Map:
    case FORCE_WAR:
      return {GameEvent(Event::FORCE_SHOW)};
    default:
      return {};
  }
}

}  // namespace

void MenuManager::InitMenu() {
  const auto menu = std::exchange(m_init_menu, MENU::NONE);
  auto opening = Opening(menu);
  m_goto_fight_stage = kTutorialFights.contains(menu) || menu == MENU::PVP_AF_FIGHT_AGAIN;
  m_goto_other_menu = opening.has_value();
  m_auto_menu_step = kNoStep;
  m_bInstantiateFinished = true;  // also if a screen fails to open
  if (!opening) return;
  const auto& force = GameDataSystem::m_account_force;
  if (menu == MENU::Dungeon_Map && force) AppNetworkSystem::GetForceStageProgress(force->force_id);
  m_screens_above = ScreensAbove(menu, *opening);
  const bool opens_last = !m_screens_above.empty() && m_screens_above.back().m_name == opening->m_name;
  if (opens_last) m_screens_above.pop_back();
  GameUISystem::HideMainMenu();
  const AsTap touches_wait;
  dispatchEvent(*opening);
}

// A second touch comes too late.
void MenuManager::LeaveFightFor(MENU menu) {
  MenuSoundManager::PlaySound("OPEN");
  SetInitMenu(menu);
  if (const auto stage = StageCharSystem::instance) stage->ReadyToExitStage();
}

static void ShowNews() { dispatchEvent(GameEventDef::MAIN_MARQUEE_SHOW, {.iData = 1}); }

void MenuManager::Check_Adventure_Event() {
  if (instance) instance->MeetEncounters();
}

// Nobody steps between a player and the button that he is about to press.
void MenuManager::MeetEncounters() {
  CancelCalls(&MenuManager::MeetEncounters);
  const auto& met = GameDataSystem::m_after_stage_adv_records;
  if (TeachingManager::IsLeading() || !met || met->empty()) return;
  if (!IsPlayerOnTheWay()) return (void)CallLater(0.5f, &MenuManager::MeetEncounters);
  dispatchEvent(GameEventDef::ADVENTURE_CHECK_EVENT);
}

// In the town, on the map or among a chapter's stages, with none of them open.
bool MenuManager::IsPlayerOnTheWay() {
  if (IsPlayerHome()) return true;
  if (GetShowingMenuCnt() > 0 || MenuScenes::IsMenuUIStillLoading() || m_callback || m_iLockEscapeCnt > 0) return false;
  const auto by = IsAnyMenuInPopupList() ? m_popup_menu_list.back().by : nullptr;
  return by && (by->m_name == GameEventDef::MAP_MENU_SHOW || by->m_name == GameEventDef::STAGE_MENU_SHOW);
}

// ---- The windows that open by themselves

bool MenuManager::IsPlayerHome() {
  return !IsAnyMenuInPopupList() && GetShowingMenuCnt() == 0 && !MenuScenes::IsMenuUIStillLoading();
}

void MenuManager::AutoDisplayActivityMenu() {
  ShowNews();
  CancelCalls(&MenuManager::CountRest);
  m_rest = 0;
  const bool over = GameDataSystem::m_bEverReadAnnouncement && !m_sign_in_is_next;
  if (!over && GameGlobalVariables::s_lessons) CallLater(1, &MenuManager::CountRest, 1);
}

void MenuManager::Update() {
  if (!Input::Touches().empty()) m_rest = 0;
}

void MenuManager::CountRest() {
  constexpr int kEnough = 20;  // seconds: first the player does what he came for
  m_rest = IsPlayerHome() && !TeachingManager::IsLeading() ? m_rest + 1 : 0;
  if (m_rest < kEnough) return;
  CancelCalls(&MenuManager::CountRest);
  ShowWhatWaits();
}

void MenuManager::ShowWhatWaits() {
  const bool is_first = !std::exchange(GameDataSystem::own::m_bEverReadAnnouncement, true);
  if (is_first && GameDataSystem::HasActivityReward()) {
    OpenByItself(UI_DEF::SPEC_ACTIVITY);
    SoundManager::PlaySound("teaching_voice_041");
    return;
  }
  m_sign_in_is_next = false;
  if (GameUISystem::CheckCumulativeLoginCanReceive()) OpenByItself(UI_DEF::CUMULATIVE_LOGIN);
}

// One that does not open will not tell that it has closed.
void MenuManager::OpenByItself(int id) {
  m_auto_menu_step = id;
  const AsTap touches_wait;
  if (GameUISystem::GoToUI(id)) {
    StartRoutine(Surprise());
    return;
  }
  m_auto_menu_step = kNoStep;
  ShowNews();
}

Routine MenuManager::Surprise() {
  const TapGate closed;
  while (MenuScenes::IsMenuUIStillLoading()) co_await EndOfFrame();
  co_await Seconds(1);
}

void MenuManager::Listener_SpecActivityTurnOff(GameEvent&) {
  if (m_auto_menu_step != UI_DEF::SPEC_ACTIVITY) return;
  m_auto_menu_step = kNoStep;
  m_sign_in_is_next = true;
}

void MenuManager::Listener_CumulateLoginTurnOff(GameEvent&) {
  if (m_auto_menu_step == UI_DEF::CUMULATIVE_LOGIN) m_auto_menu_step = kNoStep;
}
