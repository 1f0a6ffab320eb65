/*
 * Runs the lobby's bottom bar: which buttons are locked, what they open and when the idle hints
 * move. Awake builds two tables keyed by unlock number and registers the click methods with the
 * tutorial, so lessons and fingers take the same path. Many clicks go straight to Open, some ask
 * IsUnlocked first; Open closes what is open and then sends the screen's event. An unlock can take
 * two steps, UnlockBottomMenu and OnUnlockAmineEnd, joined by m_now_unlock_key. Update drives two
 * idle animations, with a flag each so that they do not restart while they play.
 */
#include "game/lobby/MainMenuBottomBarMgr.h"

#include "engine/core/Time.h"
#include "engine/ui/Markup.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/cards/UIRedBall.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/shops.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/lobby/MainMenu.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/FadingHint.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(MainMenuBottomBarMgr)
REGISTER(MenuEventNoticeCounter)

namespace {

constexpr float kNewStagePause = 7.55f;  // between two hints
constexpr Colour kLocked{0.38f, 0.38f, 0.38f, 1};

using GameDataSystem::LevelOf;

// Changes the looks alone: the picture is tinted and the lock shown. Either child may be missing.
// Whether a click gets through is decided in the click methods.
void ShowLocked(const Ref<SceneObject>& button, bool locked) {
  const auto picture = button->FindChild("Sprite");
  if (const auto widget = picture ? picture->GetComponent<UIWidget>() : nullptr) {
    widget->SetColour(locked ? kLocked : Colour(1));
  }
  if (const auto lock = button->FindChild("Sprite - Lock")) lock->SetActive(locked);
}

void Open(EventName screen, const GameEventData& data = {}) {
  MenuSoundManager::PlaySound("OPEN");
  // Closing comes before the event, or the new screen could be closed along with the old ones.
  MainMenuBottomBarMgr::OffOtherMenu();
  dispatchEvent(screen, data);
}
void OpenCrossArena(EventName screen, const GameEventData& data) {
  MenuSoundManager::PlaySound("OPEN");
  MainMenuBottomBarMgr::OffOtherMenu();
  // The music is set up before the screen's event goes out, and left alone when there is no sound
  // manager.
  if (const auto& sounds = MenuSoundManager::instance) sounds->SetupSpecialBGM("TOWER_BGM", true);
  dispatchEvent(screen, data);
}

// A missing animation is allowed, so callers need not check. Showing starts it from the beginning
// even if it was already active.
void Show(const Ref<Animation>& animation, bool shown) {
  if (!animation) return;
  animation->object().SetActive(shown);
  if (shown) animation->PlayFromStart();
}

}  // namespace

// Static, so the free functions above can use it without a bar at hand.
void MainMenuBottomBarMgr::OffOtherMenu() {
  CloseOpenMenu();
  dispatchEvent(Event::SALESMAN_CLOSE);
}

// ---- What is unlocked

void MainMenuBottomBarMgr::Awake() {
  // The first bar keeps the place; a second one does not take it over.
  if (!instance) instance = this;
  m_cover->SetActive(false);
  m_UnlockHint->object().SetActive(false);
  m_lock_button_dict = ByKey(m_lock_buttons);
  m_unlock_anime_dict = ByKey(m_unlock_animes);
  // All buttons start out grey here and ShowUnlockedButtons lifts that for those that are earned.
  // The open flag is a separate matter: it decides whether the button is there at all.
  for (const auto& [key, button] : m_lock_button_dict) {
    ShowLocked(button, true);
    button->SetActive(GameDataSystem::CheckFunctionOpenFlag(key));
  }
  for (const auto& anime : m_unlock_animes) anime->SetActive(false);
  ShowUnlockedButtons();

  using Step = TeachingFuncID;
  // The tutorial then calls the very method a finger would, including its level check and its
  // sound.
  const auto on_click = [this](Step step, void (MainMenuBottomBarMgr::*operation)()) {
    TeachingManager::RegisterTeachingFuncByID(step, {this, operation});
  };
  on_click(Step::OPEN_SUMMON, &MainMenuBottomBarMgr::OnClickSummon);
  on_click(Step::OPEN_TEAM_MENU, &MainMenuBottomBarMgr::OnClickTeam);
  on_click(Step::OPEN_MAP, &MainMenuBottomBarMgr::OnClickedBtnPlay);
  on_click(Step::OPEN_CHAR_MENU, &MainMenuBottomBarMgr::OnClickCharacter);
  on_click(Step::OPEN_EQUIP_MENU, &MainMenuBottomBarMgr::OnClickComposite);
  on_click(Step::OPEN_FIGHT_MENU, &MainMenuBottomBarMgr::OnClickedBtnPvp);
  on_click(Step::OPEN_MARKET_MENU, &MainMenuBottomBarMgr::OnClickMarket);
  on_click(Step::OPEN_MISSION_MENU, &MainMenuBottomBarMgr::OnClickMissions);
  on_click(Step::OPEN_RECAST_MENU, &MainMenuBottomBarMgr::OnClickRecast);
  on_click(Step::OPEN_EVENT_MENU, &MainMenuBottomBarMgr::OnClickEventStage);
  on_click(Step::OPEN_FRIEND_MENU, &MainMenuBottomBarMgr::OnClickFriend);
  on_click(Step::OPEN_DAILY_MISSION, &MainMenuBottomBarMgr::OnClickMissions);
  on_click(Step::OPEN_FORCE_MENU, &MainMenuBottomBarMgr::OnClickForce);
  on_click(Step::OPEN_EXCHANGE_TRAIN_MENU, &MainMenuBottomBarMgr::OpenExchangeTrain);
  on_click(Step::OPEN_MAGIC_WEAPON_MENU, &MainMenuBottomBarMgr::OnClickMagicWeapon);
}

void MainMenuBottomBarMgr::OnDestroy() {
  // A second bar that goes away must not clear the pointer to the first.
  if (instance.get() == this) instance = nullptr;
}

// The key is the number at the start of the object's name: a name such as "12 Shop" gives 12, and
// one without a number gives 0. Of two objects with the same number the first stays; empty entries
// are skipped.
MainMenuBottomBarMgr::Buttons MainMenuBottomBarMgr::ByKey(const std::vector<Ref<SceneObject>>& objects) {
  Buttons found;
  for (const auto& object : objects) {
    if (object) found.try_emplace(std::atoi(object->name.c_str()), object);
  }
  return found;
}

void MainMenuBottomBarMgr::ShowUnlockedButtons() {
  for (const auto& row : GameDataSystem::m_team_level_unlock_data) {
    // A row counts when its flag is 1 and its level is reached: level 15 is passed over at team
    // level 14 and taken at 15.
    if (!row || row->open_flag != 1 || row->team_level > GameDataSystem::team_level()) continue;
    const auto button = Lookup(m_lock_button_dict, row->unlock_teaching_id);
    // A button whose lesson is still to come stays grey although the level is reached;
    // OnUnlockAmineEnd lights it after its animation. With the tutorial disabled there is no
    // lesson to wait for.
    const bool told = TeachingManager::IsTeached(row->unlock_teaching_id) || !TeachingManager::IsEnable();
    if (button && told) ShowLocked(button, false);
  }
  // Set both ways on each call, while the loop above can only unlock.
  ShowLocked(object().FindChild("Forge"), !GameDataSystem::CheckChallengeStageUnlock());  // a stage opens it
}

// The key is kept for OnUnlockAmineEnd. With an animation the cover goes on and the lesson waits
// for its end; without one the lesson starts right here.
void MainMenuBottomBarMgr::UnlockBottomMenu(GameEvent& evt) {
  m_now_unlock_key = evt.iData;
  if (const auto anime = Lookup(m_unlock_anime_dict, m_now_unlock_key)) {
    m_cover->SetActive(true);
    anime->SetActive(true);
    return;
  }
  const bool has_begun = m_now_unlock_key == static_cast<int>(TeachingDef::BULLIONS_DRAW);
  // BULLIONS_DRAW is run with 6, all others with 1.
  TeachingManager::Run(m_now_unlock_key, has_begun ? 6 : 1, false);
}

void MainMenuBottomBarMgr::OnUnlockAmineEnd() {
  const auto anime = Lookup(m_unlock_anime_dict, m_now_unlock_key);
  // Without an animation UnlockBottomMenu has started the lesson already, so it must not be
  // started again.
  if (!anime) return;
  m_cover->SetActive(false);
  anime->SetActive(false);
  if (const auto button = Lookup(m_lock_button_dict, m_now_unlock_key)) {
    // Needed because Awake may have hidden the button for its open flag.
    button->SetActive(true);
    ShowLocked(button, false);
  }
  // Comes last, when the cover is off and the button is lit.
  TeachingManager::Run(m_now_unlock_key, 1, false);
}

// More than a question: when the level is too low it also shows the hint with the level needed.
// The level itself is enough, so 20 passes at 20.
bool MainMenuBottomBarMgr::IsUnlocked(int unlock_level, const Vec3& hint_place) {
  if (GameDataSystem::team_level() >= unlock_level) return true;
  const auto level = LanguageStringTable::GetText("UI_TEAM_LEVEL_UNLOCK", unlock_level);
  ShowFadingHint(m_UnlockHint, level, hint_place);
  return false;
}

// ---- The buttons

void MainMenuBottomBarMgr::OnClickedBtnPlay() { Open(Event::MAP_MENU_SHOW, {.iData = 1}); }
void MainMenuBottomBarMgr::OnClickTeam() { Open(Event::TEAM_MENU_SHOW); }
void MainMenuBottomBarMgr::OnClickCharacter() { Open(Event::CHAR_LIST_SHOW); }
void MainMenuBottomBarMgr::OnClickFriend() { Open(Event::SHOW_COMMUNITY_MENU); }
void MainMenuBottomBarMgr::OnClickSummon() { Open(Event::MARKET_UI_SUMMON_SHOW); }
void MainMenuBottomBarMgr::OnClickMarket() { Open(Event::MARKET_UI_ONSALE_SHOW, {.iData = 12}); }
void MainMenuBottomBarMgr::OnClickWarehouse() { Open(Event::WAREHOUSE_MENU_SHOW); }
void MainMenuBottomBarMgr::OnClickVip() { Open(Event::VIP_MENU_SHOW); }
void MainMenuBottomBarMgr::OnClickAchievement() { Open(Event::ACHIEVEMENT_MENU_SHOW); }
void MainMenuBottomBarMgr::OnClickAdventure() { Open(Event::ADVENTURE_MENU_SHOW); }
void MainMenuBottomBarMgr::OnClick_RankingBoardShow() { Open(Event::PVPB_RANKLIST_SHOW); }

void MainMenuBottomBarMgr::OnClickComposite() {
  // This button depends on a stage instead of a team level, by the same check that greys "Forge"
  // in ShowUnlockedButtons. A refusal is told in a message box.
  if (GameDataSystem::CheckChallengeStageUnlock()) return Open(Event::STRENGTHEN_UI_OPTION_SHOW);
  AppNetworkSystem::ShowMsgBox(LanguageStringTable::GetText("UI_CHALLENGE_STAGE_UNLOCK"));
}

void MainMenuBottomBarMgr::OnClickedBtnPvp() {
  // The vector matters only on refusal: it is where the hint appears.
  if (IsUnlocked(LevelOf(TeachingDef::PVP), {101, -200, 0})) Open(Event::PVP_MENU_SHOW);
}
void MainMenuBottomBarMgr::OnClickForce() {
  if (IsUnlocked(LevelOf(TeachingDef::FORCE_JOIN), {303, -200, 0})) Open(Event::FORCE_SHOW);
}
void MainMenuBottomBarMgr::OnClickMagicWeapon() {
  if (IsUnlocked(LevelOf(TeachingDef::MAGIC_WEAPON), {404, -200, 0})) Open(Event::MAGIC_WEAPON_SHOW);
}
void MainMenuBottomBarMgr::OnClickRecast() {
  if (IsUnlocked(LevelOf(TeachingDef::RECAST), {202, -200, 0})) Open(Event::RECASTING_UI_SHOW);
}
void MainMenuBottomBarMgr::OnClickEventStage() {
  // The screen serves both kinds of stage, so the lower level opens it: with 18 and 22 it opens at
  // 18.
  const int level = std::min(LevelOf(TeachingDef::EXP_STAGE), LevelOf(TeachingDef::GOLD_STAGE));
  if (IsUnlocked(level, {0, -200, 0})) Open(Event::EVENT_STAGE_SHOW);
}
// Unlike OnClickRecast it asks for no level and makes no sound; it reaches the same screen with an
// id of 3.
void MainMenuBottomBarMgr::OpenExchangeTrain() {
  OffOtherMenu();
  dispatchEvent(Event::RECASTING_UI_SHOW, {.id = 3});
}

bool MainMenuBottomBarMgr::CheckRewardCount() {
  // True when no achievement reward is waiting, or when there are daily missions and their checker
  // agrees. With two achievement rewards and no daily missions it is false, and
  // OnClickDailyMission goes to the achievements.
  return GameDataSystem::CollectAchievementRewards_UnReceived() < 1 ||
         (GameDataSystem::GetDailyMissionCount() > 0 && GameDataSystem::DailyMissionRewardChecker());
}
void MainMenuBottomBarMgr::OnClickDailyMission(bool page, int type) {
  // The detour is open only to a call without page and outside the tutorial, so a lesson about
  // daily missions does not end up on another screen.
  if (!page && !TeachingManager::IsTutorialRunning() && !CheckRewardCount()) return OnClickAchievement();
  Open(Event::DAILY_MISSION_SHOW, {.iData = type});
}

// ---- The arena of all servers

void MainMenuBottomBarMgr::OnClickedCrossArena() {
  const int stage = GameDataSystem::GetCrossArenaMatch();
  const bool signed_up = GameDataSystem::m_cross_arena_sign_up;
  // Stage 0 shows the main screen to those who signed up and the sign-up to the rest. Stage -1
  // leads to the sign-up for both, and from 1 on both see the main screen, where bFlag tells them
  // apart.
  if (signed_up ? stage == -1 : stage <= 0) {
    return OpenCrossArena(Event::SHOW_CROSS_ARENA_SIGH, {.iData = stage, .bData = true});
  }
  OpenCrossArena(Event::SHOW_CROSS_ARENA_MAIN, {.iData = stage, .bData = true, .bFlag = signed_up});
}
void MainMenuBottomBarMgr::OnClickedAfterCrossArenaEnd() {
  // Stage and flag are fixed here, whatever the current stage is and whether or not the player
  // signed up.
  OpenCrossArena(Event::SHOW_CROSS_ARENA_MAIN, {.iData = 4, .bData = true, .bFlag = true});
}

void MainMenuBottomBarMgr::SetupCrossArena() {
  if (AppNetworkSystem::Instance) {
    AppNetworkSystem::CA_CheckSignUp();
    auto dates = GameDataSystem::GetCrossArenaDateTime("sign_up_start", "final_result", 1);
    // A line break after the dash lets the two dates stand one below the other.
    StringUtility::Replace(dates, "-", "-\n");
    m_cross_date->SetText(dates);
  }
  m_cross_show_ender->SetActive(GameDataSystem::GetShowCrossArenaEnter());
  // Hidden until OnChampion has a name to show, since the answer comes later or not at all.
  m_cross_champion_obj->SetActive(false);
  const int stage = GameDataSystem::GetCrossArenaMatch();
  // Stages -1 and 4 are the ones in which a champion is asked for.
  if ((stage == -1 || stage == 4) && AppNetworkSystem::Instance) {
    AppNetworkSystem::CA_GetChampion({this, &MainMenuBottomBarMgr::OnChampion});
  }
}

void MainMenuBottomBarMgr::OnChampion(const Row<WWWResponse>&, int code, const std::string&) {
  const auto& champion = GameDataSystem::m_cross_arena_champion;
  // On an error or without a champion the entry stays as SetupCrossArena left it.
  if (code < 0 || !champion) return;
  m_cross_champion_server_name->SetText(AppNetworkSystem::GetServerName(champion->server_code));
  m_cross_champion_user_name->SetText(Markup::Harmless(champion->username));
  m_cross_champion_obj->SetActive(true);
  // The champion takes the place of the entry, so the two are not shown together.
  m_cross_show_ender->SetActive(false);
}

// ---- Coming and going

void MainMenuBottomBarMgr::Start() {
  Listen(this, Event::MAIN_BOTTOM_MENU_RESET, &MainMenuBottomBarMgr::ResetBottomMenu);
  Listen(this, Event::MAIN_BOTTOM_UNLOCK, &MainMenuBottomBarMgr::UnlockBottomMenu);
  const auto pause = GameDataSystem::GetGameCostData("main_menu_hint_action_time");
  // Without a row in the table the member's own value stays.
  if (pause) m_iMovingSec = pause->_value;
  Show(m_ani_icon_move, false);
  Show(m_ani_hint_on, false);
  Show(m_ani_dialog, false);
  SetupCrossArena();
}

void MainMenuBottomBarMgr::ResetBottomMenu(GameEvent& evt) {
  // Lets HintAtNewStage count again, whether the bar comes or goes.
  m_bPlayNewStageHint = false;
  if (evt.bFlag) {
    UIRedBallManager::SetRedBallCount(UIRedBallDef::BUTTON_NEWBIE_MISSION,
                                      GameDataSystem::GetNewbieMissionRedBallCount());
    ShowUnlockedButtons();  // also what was learned without news of it
  }
  // Update reads the stored answer, so a new stage is noticed at the next reset and not before.
  m_bNewTag = GameDataSystem::CheckNewStageOrNot();
  object().SetActive(evt.bFlag);
  if (m_node_leader_info) m_node_leader_info->SetActive(evt.bFlag);
}

// A hint that was cut short leaves nothing behind.
void MainMenuBottomBarMgr::OnDisable() {
  // A routine that was cut short does not reach its last line; with the flag still set,
  // HintAtNewStage would not start another hint.
  m_bPlayNewStageHint = false;
  Show(m_ani_hint_on, false);
  Show(m_ani_dialog, false);
  Show(m_ani_hint_off, true);
}

void MainMenuBottomBarMgr::Update() {
  HintAtNewStage();
  MoveHelpHand();
}

void MainMenuBottomBarMgr::HintAtNewStage() {
  // The clock stands still while a hint plays or when there is no new stage.
  if (!m_bNewTag || m_bPlayNewStageHint) return;
  m_animTime += Time::delta;
  if (m_animTime < kNewStagePause) return;
  m_animTime = 0;
  // Set before the routine starts, so the next Update cannot start a second one.
  m_bPlayNewStageHint = true;
  StartRoutine(PlayNewStageHint());
}

// The waits add up to 3 + 0.45 + 3 + 1.1 = 7.55 seconds. The flag stops the clock for that time,
// and the pause follows, so hints start about 15.1 seconds apart.
Routine MainMenuBottomBarMgr::PlayNewStageHint() {
  co_await Seconds(3);
  Show(m_ani_hint_off, false);
  Show(m_ani_hint_on, true);
  co_await Seconds(0.45f);
  // Stopped but left active, so it stays in place while the dialog is up.
  if (m_ani_hint_on) m_ani_hint_on->Stop();
  Show(m_ani_dialog, true);
  co_await Seconds(3);
  Show(m_ani_dialog, false);
  Show(m_ani_hint_on, false);
  Show(m_ani_hint_off, true);
  co_await Seconds(1.1f);
  m_bPlayNewStageHint = false;
}

void MainMenuBottomBarMgr::MoveHelpHand() {
  if (!m_ani_icon_move || !m_ani_icon_loop) return;
  // Active but no longer playing means the movement has run out: the loop takes over and the clock
  // below may run again.
  if (m_ani_icon_move->object().active() && !m_ani_icon_move->IsPlaying()) {
    m_bPlayMovingNow = false;
    Show(m_ani_icon_move, false);
    Show(m_ani_icon_loop, true);
  }
  if (m_bPlayMovingNow) return;
  m_fMovingTime += Time::delta;
  // Rounding up makes the move start early: with 10 seconds set, 9.01 already counts as 10.
  if (std::ceil(m_fMovingTime) < static_cast<float>(m_iMovingSec)) return;
  m_fMovingTime = 0;
  m_bPlayMovingNow = true;
  // One of the two goes off as the other comes on, so the moving and the looping icon are not seen
  // together.
  Show(m_ani_icon_loop, false);
  Show(m_ani_icon_move, true);
}

void MenuEventNoticeCounter::SetActiveNotice(bool active) {
  if (!m_anim_RedBall) return;
  // Stopped while the object is still active, and played below only after it has become active.
  if (!active) m_anim_RedBall->Stop();
  m_anim_RedBall->object().SetActive(active);
  if (active) m_anim_RedBall->Play();
}
