/*
 * Shows advice that fits the team's level and tabs of tips whose buttons lead to other screens.
 * Refresh compares the level with the one expected for the player's login days, writes the advice
 * and opens the first tab. Choosing a tab fills the grid from a cache of rows that are reused
 * between groups. The buttons end in Go, which closes the lobby's menu, and this panel with it,
 * before the next screen is called.
 */
#include "game/teams/TeamLevelUnLockHintUI.h"

#include "engine/formats/Text.h"
#include "engine/scenes/SceneCompletion.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/cards/HoldOnPress.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/StringTable.h"
#include "game/data/records/stages.h"
#include "game/net/AppNetworkSystem.h"
#include "game/teams/TipsFunctionUnit.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(TeamLevelUnLockHintUI)
SPARE_WIDGETS(TeamLevelUnLockHintUI);

using StringTable::GetStringByKey;

static constexpr int kFirstTab = 1348, kStage = 1349;  // clicks of lessons

void TeamLevelUnLockHintUI::Awake() {
  Listen(this, Event::MAIN_MENU_HIDE, [this](GameEvent&) { object().SetActive(false); });
  TeachingManager::RegisterTeachingFuncByID(kFirstTab, {this, &TeamLevelUnLockHintUI::OnSelect_Tab_1_Tutorial});
  TeachingManager::RegisterTeachingFuncByID(kStage, {this, &TeamLevelUnLockHintUI::OnClick_GoToStage_2_1_Tutorial});
}
void TeamLevelUnLockHintUI::OnDestroy() {
  // The registered functions are bound to this component, so they must go when it does, or a
  // lesson would call into a destroyed one.
  TeachingManager::RemoveTeachingFuncByID(kFirstTab);
  TeachingManager::RemoveTeachingFuncByID(kStage);
}

void TeamLevelUnLockHintUI::Refresh() {
  const auto& account = GameDataSystem::m_account_info;
  if (!account) return;
  const int level = GameDataSystem::team_level();
  m_scrollBar->SetValue(0);
  // Who is level with the expectation for his days is told to raise fight points, and who is
  // behind it to raise the team's level.
  SetTipsDialog(level, level >= GameDataSystem::GetTipsLevelByDay(account->login_days));
}

void TeamLevelUnLockHintUI::SetTipsDialog(int level, bool reached) {
  const auto advice = GetStringByKey(reached ? "UI_TIPS_RISE_FIGHT_POINT" : "UI_TIPS_RISE_TEAM_LEVEL");
  m_labelDialog->SetText(Join("\n", GetStringByKey("UI_TIPS_DIALOG_LEVEL", level),
                              GetStringByKey("UI_TIPS_DIALOG_FIGHT_POINT", FightPoint::GetStageTeamFightPoints()),
                              GetStringByKey("UI_TIPS_DIALOG_SUGGEST", advice)));
  // Needs at least one tab, since at() throws on an empty list.
  OnSelect_Tab(&m_tabTipsFunc.at(0)->object());
}

// ---- Tips

void TeamLevelUnLockHintUI::OnSelect_Tab(Ref<SceneObject> tab) {
  for (int i = 0; i < std::ssize(m_tabTipsFunc); ++i) {
    // Tabs are told apart by name, so each needs its own; with two alike both would be marked, and
    // the later one's group would stay on show.
    const bool selected = m_tabTipsFunc[i]->object().name == tab->name;
    if (selected) OnSelect_ShowGroup(i);
    m_tabTipsFunc[i]->Select(selected);
  }
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void TeamLevelUnLockHintUI::OnSelect_ShowGroup(int index) {
  // Groups count from 1 and tabs from 0: the third tab, index 2, shows group 3. A group without
  // tips returns early and leaves the rows of the last one in place.
  const auto rows = GameDataSystem::GetTipsDefByGroup(index + 1);
  if (rows.empty()) return LogWarning("no tips of group " + std::to_string(index + 1));
  int count = 0;
  for (const auto& row : rows) {
    const auto unit = GetTipsUnit(count++);
    unit->object().name = Join("-", row->group_id, row->type_id);
    unit->Refresh(row);
    // The button's click goes to this component's object, where the OnClick_GoTo operations are.
    unit->objGoToBtn->m_target = &object();
  }
  // Rows left over from a longer group are taken out of the grid before it is laid out. With five
  // in the cache and three tips, those at 3 and 4 are moved away.
  for (int i = count; i < std::ssize(m_cache_ui_tips_unit); ++i) {
    m_cache_ui_tips_unit[i]->object().AttachTo(m_nodeHideObj);
  }
  m_gridFunction->Reposition();
  m_TipsFunctionList->ResetPosition();
}

Ref<TipsFunctionUnit> TeamLevelUnLockHintUI::GetTipsUnit(int index) {
  auto& units = m_cache_ui_tips_unit;
  // Grows by one row at a time, so indices must be asked for in order from 0, without gaps.
  if (index == std::ssize(units)) units.push_back(Copy(m_TipsUnitTemplate, &m_gridFunction->object()));
  // Also needed for a cached row, which may have been moved to m_nodeHideObj by a shorter group.
  units[index]->object().AttachTo(&m_gridFunction->object());
  return units[index];
}

// ---- Where they lead

void TeamLevelUnLockHintUI::Go(EventName screen, GameEventData data) {
  MenuSoundManager::PlaySound("OPEN");
  // Goes out before the event of the new screen, so that hiding the lobby can't come after the
  // screen has opened.
  dispatchEvent(Event::MAIN_MENU_HIDE);
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  dispatchEvent(screen, std::move(data));
}

void TeamLevelUnLockHintUI::OnClick_GoToStage(std::string key) {
  const auto parts = Split(key, "-");
  if (parts.size() < 3) return OnClick_GoToMapMenu();  // whatever was tried has been won
  const int chapter = ToInt(parts[0]);
  // "2-1-1" gives id 2 and iData 1, the first and the last part.
  Go(Event::STAGE_MENU_SHOW, {.id = chapter, .iData = ToInt(parts[2]), .bData = KindOf(chapter) == ChapterKind::Back});
}
void TeamLevelUnLockHintUI::OnClick_GoToEventStage(std::string key) {
  Go(Event::EVENT_STAGE_PREPARE_SHOW, {.id = ToInt(Split(key, "-")[0])});
}
void TeamLevelUnLockHintUI::OnClick_GoToPVPB() {
  constexpr int kLocked = -100;
  // While the system is locked the player gets a message and stays where he is, as Go is not
  // reached.
  if (GameGlobalVariables::m_bLockSystem) return AppNetworkSystem::ShowMsgBox_ByErrorCode(kLocked, "");
  Go(Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true});
}
