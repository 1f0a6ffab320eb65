/*
 * Runs the menu of doors to the arena, the tower, the artifact fight and the escort. Each opening
 * sorts the doors by the level they need, sets the locks and works out the escort's hours before
 * the menu appears. A door sends the event of its screen and then hides the menu. m_tags, m_objs
 * and m_objs_lock share one index, so an entry must stand at the same position in all three.
 */
#include "game/pvp/UIPvPMainManager.h"

#include <numeric>

#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/TwoDigits.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(UIPvPMainManager)

namespace {

// Awake ties a handler to each entry by its position, so the order here must match the one there.
constexpr TeachingFuncID kLessons[] = {TeachingFuncID::OPEN_PVP_MENU, TeachingFuncID::OPEN_TOWER_MENU,
                                       TeachingFuncID::OPEN_ARTIFACT_FIGHT_MENU};

using GameDataSystem::LevelOf;

std::string Clock(int minutes) {
  // Wraps past midnight: 1260 gives 21:00, and 1500 becomes 60 and gives 01:00.
  minutes %= 24 * 60;
  return TwoDigits(minutes / 60) + ":" + TwoDigits(minutes % 60);
}

}  // namespace

void UIPvPMainManager::Awake() {
  Listen(this, Event::PVP_MENU_SHOW, &UIPvPMainManager::PVPMainMenuShow);
  TeachingManager::RegisterTeachingFuncByID(kLessons[0], {this, &UIPvPMainManager::OnTutorialClickPVP});
  TeachingManager::RegisterTeachingFuncByID(kLessons[1], {this, &UIPvPMainManager::OnClickTowerStage});
  TeachingManager::RegisterTeachingFuncByID(kLessons[2], {this, &UIPvPMainManager::OnClickArtifactFight});
}
void UIPvPMainManager::OnDestroy() {
  // The registered handlers point to this component and must be gone before it is.
  for (const auto lesson : kLessons) TeachingManager::RemoveTeachingFuncByID(static_cast<int>(lesson));
}

void UIPvPMainManager::PVPMainMenuShow() {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void UIPvPMainManager::ShowMenu() {
  SetPositionByTeamLevel();
  SetLocks();
  CheckEscortOpenTime();
  object().SetActive(true);
  m_menuScrollView->ResetPosition();
}

void UIPvPMainManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

void UIPvPMainManager::SetPositionByTeamLevel() {
  // Holds indices into m_tags rather than moving the entries, which would break their match with
  // the two object arrays. Doors with equal levels keep the order of m_tags.
  std::vector<std::size_t> order(m_tags.size());
  std::iota(order.begin(), order.end(), 0);
  std::ranges::stable_sort(order, {}, [this](std::size_t i) { return LevelOf(m_tags[i]); });
  for (std::size_t place = 0; place < order.size(); ++place) {
    // Places 0 to 3 put the doors at x 280, 602, 924 and 1246. The lock sits 56 to the left of its
    // door and 57 higher.
    const float x = 322 * static_cast<float>(place);
    m_objs.at(order[place])->SetLocalPosition({280 + x, -430, 0});
    m_objs_lock.at(order[place])->SetLocalPosition({224 + x, -373, 0});
  }
}

void UIPvPMainManager::SetLocks() {
  for (std::size_t i = 0; i < m_tags.size(); ++i) {
    const int level = LevelOf(m_tags[i]);
    // A team exactly at the level finds the door unlocked.
    m_objs_lock.at(i)->SetActive(GameDataSystem::team_level() < level);
    const auto tip = m_objs_lock[i]->FindChild("Label - Tips");
    if (tip) {
      tip->GetComponent<UILabel>()->SetText(LanguageStringTable::GetText("UI_TEAM_LEVEL_UNLOCK", level));
    }
  }
}

// ---- The escort's hours

bool UIPvPMainManager::IsOpen(int start, int end, DateTime now) {
  const auto day = std::chrono::floor<std::chrono::days>(now);
  auto begin = day + std::chrono::minutes(start), close = day + std::chrono::minutes(end);
  // For 1380 to 1500, 23:00 to 01:00, a look at 00:30 comes before today's 23:00, so the window
  // moves back a day and is open until 01:00. At noon the same shifted window has long closed. At
  // 23:30 nothing moves and the end lies in tomorrow.
  if (now < day + std::chrono::hours(start / 60)) {  // it may have opened yesterday
    begin -= std::chrono::days(1);
    close -= std::chrono::days(1);
  }
  return now >= begin && now <= close;
}

void UIPvPMainManager::CheckEscortOpenTime() {
  const int start = GameConstant("escort_start_time", 1260), end = GameConstant("escort_end_time", 1320);
  const bool open = IsOpen(start, end, AppTime::CurrentDateTime());
  for (std::size_t i = 0; i < m_tags.size(); ++i) {
    const auto hours = m_tags[i] == TeachingDef::ESCORT ? m_objs.at(i)->FindChild("Node - Hours") : nullptr;
    if (!hours) continue;
    // The hours are shown while the escort is closed. This is set when the menu opens and isn't
    // followed while it stays open.
    hours->SetActive(!open);
    hours->GetComponentInChildren<UILabel>()->SetText(
        LanguageStringTable::GetText("ESCORT_OPEN_TIME", Clock(start), Clock(end)));
  }
}

// ---- Through a door

void UIPvPMainManager::Update() {
  const bool can_fight = AppNetworkSystem::GetTimerSeconds("pvpb_match_cd_time") < 1 &&
                         GameDataSystem::GetAccountResource("pvp_ap") >= 1 &&
                         GameDataSystem::team_level() > LevelOf(TeachingDef::PVP);
  // This runs every frame, so the object is touched just when the state changes.
  if (m_anim_red_ball->activeSelf() != can_fight) m_anim_red_ball->SetActive(can_fight);
}

void UIPvPMainManager::Enter(EventName screen) {
  // While the system is locked the player gets a message and the menu stays open.
  if (GameGlobalVariables::m_bLockSystem) return AppNetworkSystem::ShowMsgBox_ByErrorCode(-100, "");
  MenuSoundManager::PlaySound("OPEN");
  dispatchEvent(screen, {.bFlag = screen == Event::PVPB_MAIN_MENU_SHOW});
  HideMenu();
}

// The lesson's fight is the first one: whoever stands in the stage team comes along.
void UIPvPMainManager::OnTutorialClickPVP() {
  // Copied before the door opens, so the arena team is already filled when the arena's page is
  // told to show. AccountTeam comes last and works with the copied team.
  GameDataSystem::SyncTeam(TEAM_TYPE::PVPB_TEAM, GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM));
  OnClickPvp();
  GameDataSystem::UpdateStateByEditTeam();
  AppNetworkSystem::AccountTeam(TEAM_TYPE::PVPB_TEAM);
}
