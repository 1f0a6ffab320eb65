/*
 * Turns game data into badge counts for the lobby, about once a second after the menus are built.
 * Update runs Initialise once and then Refresh, where named time gates hold back the slower
 * checks; listened events can run some checks in between. Set stores a count with
 * UIRedBallManager, SetGroup sends it as an event, and SetActivity does both. Some checks leave
 * flags for others: BooleanChecker feeds Refresh_Summon and Refresh_Char, Refresh_MasterLevelUp
 * feeds Refresh_Char, and the mission and achievement checks meet in MergeMissions. Feeding checks
 * therefore come first in Refresh.
 */
#include "game/lobby/UIRedBallRefresh.h"

#include "engine/core/Time.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(UIRedBallRefresh)

using Badge = UIRedBallDef;

namespace {

constexpr int kForgeChapter = 305;
constexpr int kMasterPoints = 38;  // a cost type
constexpr int kArtifactCost = 10;  // books for one fight

void Set(Badge badge, int count) { UIRedBallManager::SetRedBallCount(badge, count); }
void Tell(EventName event, Badge badge, int count) {
  dispatchEvent(event, {.id = static_cast<int>(badge), .iData = count});
}
// Tells listeners only and leaves the manager's count alone, so a badge that needs both is also
// passed to Set.
void SetGroup(Badge group, int count) { Tell(GameEventDef::SET_REDBALL_COUNT_BY_EVENT, group, count); }
// The activities' own button adds these up.
void SetActivity(Badge badge, int count) {
  Set(badge, count);
  Tell(GameEventDef::ACTIVITIES_UI_STATE_COUNT, badge, count);
}
// The name is the key of the gate. Initialise and Refresh use the same names for the two activity
// checks and so share their gates.
bool IsDue(const std::string& name) { return TimeStampManager::CheckTimePass("UIRedBallRefresh." + name, 3); }
// A timer at 0 counts as over, one at 1 still runs.
bool TimeIsUp(const std::string& timer) { return AppNetworkSystem::GetTimerSeconds(timer) < 1; }
// Players see this one a level late.
bool CanFightPlayers() {
  // The comparison is strict: if the lesson's level is 10, a team of level 10 gets no dot and one
  // of level 11 does.
  return TimeIsUp("pvpb_match_cd_time") && GameDataSystem::team_level() > GameDataSystem::LevelOf(TeachingDef::PVP) &&
         GameDataSystem::GetAccountResource("pvp_ap") > 0;
}

bool CanRaiseMaster() {
  using namespace GameDataSystem;
  const auto& master = m_account_master_level;
  // Without a master record, or with a level the table does not know, nothing can be raised.
  if (!master || !m_master_level_data_dict.contains(master->lv)) return false;
  // The price stands in the row of the level to be reached: at level 4, row 5 decides. At the top
  // level there is no such row and the answer is no.
  const auto next = Lookup(m_master_level_data_dict, master->lv + 1);
  return next && master->add_exp >= next->add_exp && GetAccountResource(kMasterPoints) >= next->master_points &&
         team_level() > LevelOf(TeachingDef::MASTER_SYSTEM) && game_money() >= next->game_money &&
         CheckFunctionOpenFlag(TeachingDef::MASTER_SYSTEM);
}

}  // namespace

bool UIRedBallRefresh::EventStage::IsReady() {
  // Without a network system the last known state stays, which is false at first. A stage that
  // does not cool down skips the timer altogether.
  if (cools_down && AppNetworkSystem::Instance) cool = TimeIsUp("event_stage_" + std::to_string(chapter));
  return GameDataSystem::GetEventStageRemainTimes(chapter) > 0 && GameDataSystem::CheckEventStageDateState(chapter) &&
         (cool || !cools_down) && GameDataSystem::team_level() >= unlock_level;
}

void UIRedBallRefresh::Awake() {
  // The first component keeps the static reference; a later one still listens to the events.
  if (!Instance) Instance = this;
  Listen(this, GameEventDef::EVENT_STAGE_REDBALL_REFRESH, &UIRedBallRefresh::Refresh_Event);
  Listen(this, GameEventDef::EVENT_STAGE_SUBMENU_REDBALL_REFRESH, &UIRedBallRefresh::Refresh_EventSubMenu);
  Listen(this, GameEventDef::REFRESH_DAILY_MISSION, &UIRedBallRefresh::Refresh_DailyMission);
  Listen(this, GameEventDef::REFRESH_ACHIEVEMENT, &UIRedBallRefresh::Refresh_Achievement);
  Listen(this, GameEventDef::SPEC_ACTIVITY_RED_BALL_REFRESH, &UIRedBallRefresh::Refresh_SpecActivity);
  // This dot is lit by the event alone; no check in Refresh touches it.
  Listen(this, GameEventDef::FORCE_REDBALL, [](GameEvent&) { Set(Badge::FORCE_MAIN, 1); });
}

void UIRedBallRefresh::OnDestroy() {
  // A second component that goes away must not clear the reference to the first.
  if (Instance.get() == this) Instance = nullptr;
}

void UIRedBallRefresh::Update() {
  if (!MenuManager::instance || !MenuManager::instance->instantiateFinished()) return;
  // The exchange sets the flag and returns its old value, so Initialise runs on just the first
  // frame that gets past the menu check.
  if (!std::exchange(m_bInit, true)) Initialise();
  m_update_timer += Time::real_delta;
  if (m_update_timer < 1) return;
  // The overshoot is dropped, not carried over: with frames of 0.4 seconds the check runs at 1.2
  // and counts from 0 again.
  m_update_timer = 0;
  if (AppNetworkSystem::Instance) Refresh();
}

void UIRedBallRefresh::Initialise() {
  for (auto& stage : m_event_stages) {
    const auto row = GameDataSystem::GetStageData(stage.chapter, 1, 1);
    // A chapter without this row keeps level 0, so its level does not hold it back.
    if (row) stage.unlock_level = row->condition_team_level;
  }
  GameDataSystem::GetCharPieceState(m_bCharCanStrengthen, m_bHadPieceToChar);
  Refresh_Missions();
  if (IsDue("Refresh_MenuStateCount_SpecActivity")) Refresh_SpecActivity();
  if (IsDue("Refresh_MenuStateCount_CumulateiveLogin")) Refresh_CumulativeLogin();
}

void UIRedBallRefresh::Refresh() {
  if (IsDue("BooleanChecker")) BooleanChecker();
  if (IsDue("Refresh_MenuStateCount_SpecActivity")) Refresh_SpecActivity();
  if (IsDue("Refresh_MenuStateCount_CumulateiveLogin")) Refresh_CumulativeLogin();
  if (IsDue("Refresh_MenuStateCount_Summon")) Refresh_Summon();
  if (IsDue("Refresh_MenuStateCount_Event")) Refresh_Event();
  if (IsDue("Refresh_MenuStateCount_Mail")) Refresh_Mail();
  if (IsDue("Refresh_MenuStateCount_Achievement")) Refresh_Achievement();
  // Needs no gate, because the next time in its own list decides whether anything happens.
  Refresh_DailyMissionByTime();
  if (IsDue("Refresh_Missions")) Refresh_Missions();
  if (IsDue("UI_MASTER_LEVELUP")) Refresh_MasterLevelUp();
  if (IsDue("Refresh_MenuStateCount_Char")) Refresh_Char();
  if (IsDue("Refresh_MenuStateCount_WH")) Refresh_Warehouse();
  Refresh_Pvp();
  if (IsDue("Refresh_Meun_Adventure_Events")) Check_Meun_Adventure_Events();
}

void UIRedBallRefresh::BooleanChecker() {
  using GameDataSystem::GetAccountResource;
  GameDataSystem::GetCharPieceState(m_bCharCanStrengthen, m_bHadPieceToChar);
  // A free gold draw counts at once, a free money draw only when its timer is over too: with no
  // gold draws, one money draw and 30 seconds left, the result is false.
  m_summon = GetAccountResource("free_gold_draw") > 0 ||
             (GetAccountResource("free_money_draw") > 0 && TimeIsUp("free_money_draw"));
}

void UIRedBallRefresh::Refresh_SpecActivity() {
  SetActivity(Badge::BUTTON_SPEC_ACTIVITY, GameDataSystem::CheckActivityRedBall());
}
void UIRedBallRefresh::Refresh_CumulativeLogin() {
  SetActivity(Badge::BUTTON_CUMULATIVELOGIN, GameUISystem::CheckCumulativeLoginCanReceive());
}
void UIRedBallRefresh::Refresh_Mail() { SetActivity(Badge::BUTTON_MAIL, GameDataSystem::GetMailUnreadCount()); }

void UIRedBallRefresh::Refresh_Summon() {
  // A running tutorial hides the dot but leaves m_summon as it is, so the dot can return at the
  // next check after the tutorial.
  const bool waits = m_summon && !TeachingManager::IsTutorialRunning();
  Set(Badge::BUTTON_SUMMON, waits);
  SetGroup(Badge::BUTTON_SUMMON, waits);
}

// The forge stage has no part in the button's dot.
void UIRedBallRefresh::Refresh_Event() {
  bool ready = false;
  // IsReady stands first and |= does not stop early, so the cooldown state is brought up to date
  // for the forge too, though it cannot light this dot.
  for (auto& stage : m_event_stages) ready |= stage.IsReady() && stage.chapter != kForgeChapter;
  Set(Badge::BUTTON_EVENT, ready);
}
void UIRedBallRefresh::Refresh_EventSubMenu() {
  for (auto& stage : m_event_stages) Set(stage.badge, stage.IsReady());
}

// ---- Missions and achievements share a button

// Also without news of them: a lesson has kept their dots dark.
void UIRedBallRefresh::Refresh_Missions() {
  Set(Badge::BUTTON_NEWBIE_MISSION, GameDataSystem::GetNewbieMissionRedBallCount());
  Refresh_DailyMission();
}

void UIRedBallRefresh::Refresh_Achievement() {
  // Without daily mission records the achievement dot keeps its last state.
  if (GameDataSystem::m_daily_mission_record_dict.empty()) return;
  GameDataSystem::RefreshAccountAchievementStatus();
  const int count = GameDataSystem::CollectAchievementRewards_UnReceived();
  // The achievement count goes out by event only; the manager learns of it through the shared
  // mission badge.
  SetGroup(Badge::BUTTON_ACHIEVEMENT, count);
  b_RedBall_Achievement = count > 0;
  MergeMissions();
}

void UIRedBallRefresh::Refresh_DailyMissionByTime() {
  const auto& times = GameDataSystem::m_daily_mission_special_time_list;
  // Only the first time is looked at. If it is 1000, nothing happens at 999 and the list moves on
  // at 1000; zero or a negative time never triggers.
  if (times.empty() || times[0] <= 0 || times[0] > AppTime::CurrentTime()) return;
  // Rotates before the event goes out, so that listeners, Refresh_DailyMission among them, find
  // the list already moved on.
  GameDataSystem::RotateToNextDailyMissionTime();
  dispatchEvent(GameEventDef::REFRESH_DAILY_MISSION);  // an open list changes with the hour, too
}

void UIRedBallRefresh::Refresh_DailyMission() {
  const bool tutorial = TeachingManager::IsTutorialRunning();
  b_RedBall_DailyMission = !tutorial && GameDataSystem::DailyMissionRewardChecker();
  // Computed only when no reward waits. Otherwise the old value stays, which does no harm because
  // MergeMissions ignores it while there is a reward.
  if (!b_RedBall_DailyMission) b_Shock_DailyMission = !tutorial && GameDataSystem::GetDailyMissionCount() > 0;
  SetGroup(Badge::BUTTON_MISSION, b_RedBall_DailyMission);
  MergeMissions();
}

void UIRedBallRefresh::MergeMissions() {
  // At most one of the two badges is lit. An achievement reward gives 1 and 0; open missions
  // without any reward give 0 and 1.
  const bool reward = b_RedBall_DailyMission || b_RedBall_Achievement;
  Set(Badge::BUTTON_MISSION, reward);
  Set(Badge::BUTTON_MISSION_SHOCK, !reward && b_Shock_DailyMission);
}

// ---- Heroes, the bag, fights

void UIRedBallRefresh::Refresh_MasterLevelUp() {
  m_bMasterLevelUp = CanRaiseMaster();
  Set(Badge::UI_MASTER_LEVELUP, m_bMasterLevelUp);
  SetGroup(Badge::UI_MASTER_LEVELUP, m_bMasterLevelUp);
}

void UIRedBallRefresh::Refresh_Char() {
  const bool pledges = GameDataSystem::IsOpen(TeachingDef::RISE_RANK);
  // The rank lesson gates only the star fusion; a hero who can be strengthened counts without it.
  const bool can_rise = (pledges && GameDataSystem::CheckCharStarFusionState()) || m_bCharCanStrengthen;
  const bool any = can_rise || m_bHadPieceToChar || m_bMasterLevelUp;
  Set(Badge::BUTTON_CHARACTER, any);
  Set(Badge::PIECE_TO_CHAR_LIST, m_bHadPieceToChar);
  Set(Badge::CHAR_UP, can_rise);
  SetGroup(Badge::BUTTON_CHARACTER, any);
}

void UIRedBallRefresh::Refresh_Warehouse() {
  Set(Badge::BUTTON_WAREHOUSE, GameDataSystem::CheckAllPieceEnough() || GameDataSystem::CheckAllChestEnough());
}

void UIRedBallRefresh::Refresh_Pvp() {
  const bool players = CanFightPlayers();
  // Nine books give no dot, ten do, provided the lesson is open.
  const bool artifacts = GameDataSystem::GetAccountResource("blood_books") >= kArtifactCost &&
                         GameDataSystem::IsOpen(TeachingDef::ARTIFACT_FIGHT);
  Set(Badge::PVP_FIGHT, players);
  Set(Badge::ARTIFACT_FIGHT, artifacts);
  Set(Badge::BUTTON_PVPB, players || artifacts);
  SetGroup(Badge::BUTTON_PVPB, players || artifacts);
}

void UIRedBallRefresh::Check_Meun_Adventure_Events() {
  const auto& records = GameDataSystem::m_account_adventure_records_dict;
  // The flag is true for any record at all, whatever its type, while the dot below asks for more.
  dispatchEvent(GameEventDef::ADVENTURE_MAINMENU_BUTTON_CHECK, {.bFlag = !records.empty()});
  const auto is_over = [](const auto& entry) {
    const auto& [sn, record] = entry;
    // Empty records and types other than 2 and 3 never light the dot.
    if (!record || (record->type != 2 && record->type != 3)) return false;
    const auto end = TimeTool::FindDateTime(record->disappear_time);
    // An encounter whose end cannot be read does not count as over; one that ends exactly now
    // does.
    return end && *end <= AppTime::CurrentDateTime();
  };
  Set(Badge::BUTTON_ADVENTURE, std::ranges::any_of(records, is_over));
}
