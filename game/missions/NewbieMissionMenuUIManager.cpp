/*
 * Runs the menu of the newbie missions, in which a day leads to its groups and a group to its
 * missions. Each choice refills what lies below it: SelectDay calls SetMissionByGroup, which calls
 * SelectGroup, which calls SetMissionConditionList. The button of a mission either asks the server
 * for the reward or opens the screen where the mission is done. A counter runs once the last day
 * is open, and m_ended tells the rows when time is up.
 */
#include "game/missions/NewbieMissionMenuUIManager.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/UITools.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/stages.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/missions/NewbieMissionUnit.h"
#include "game/missions/RewardConditionUnit.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/rewards/RewardUIManager.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"
#include "game/ui/Stamp.h"

REGISTER(NewbieMissionMenuUIManager)

namespace {

// Where a kind of mission is done.
struct Way {
  EventName screen;
  GameEventData data;
  // Zero means that no feature has to be unlocked first; OnClick_GoTo then takes the needed level
  // as 0.
  int feature = 0;  // that opens it
};
std::optional<Way> WayOf(const t_newbie_mission_list& mission) {
  // The order serves as a chapter number for types 1 and 10, where it decides which map opens.
  const int chapter = mission.mission_order;
  switch (mission.mission_type) {
    case 1:
    case 10:
      return Way{Event::MAP_MENU_SHOW, {.iData = KindOf(chapter) == ChapterKind::Back ? 2 : 1}};
    case 2:
    case 8:
    case 9:
      return Way{Event::CHAR_LIST_SHOW};
    case 3:
      return Way{Event::EVENT_STAGE_SHOW};
    case 4:
    case 11:
    case 15:
      return Way{Event::WAREHOUSE_MENU_SHOW};
    case 5:
    case 6:
    case 7:
      return Way{Event::ARTIFACT_FIGHT_MENU_SHOW, {}, 130};
    case 12:
      return Way{Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true}, 110};
    case 13:
      return Way{Event::MARKET_UI_ONSALE_SHOW, {.iData = VIP_TYPE::SECRET_SHOP_RESET}};
    case 14:
      return Way{Event::TREASURE_STAGE_SHOW, {}, 122};
    case 16:
    case 17:
      return Way{Event::EVENT_STAGE_PREPARE_SHOW, {.id = 200}, 140};
    case 18:
      return Way{Event::TEAM_MENU_SHOW};
    case 20:
    case 21:
      return Way{Event::ESCORT_MAIN_MENU_SHOW, {}, 148};
    default:
      // A type without a screen makes the click on its button do nothing.
      return std::nullopt;
  }
}

// The node must have a scroll view at or below it, since the result isn't tested.
void ResetList(const Ref<SceneObject>& node) { node->GetComponentInChildren<UIScrollView>()->ResetPosition(); }

}  // namespace

void NewbieMissionMenuUIManager::Awake() {
  // Listens before the object is switched off, as this event is what brings the menu back.
  Listen(this, Event::NEWBIE_MISSION_SHOW, &NewbieMissionMenuUIManager::EventMenuShow);
  object().SetActive(false);
}

void NewbieMissionMenuUIManager::EventMenuShow(GameEvent& evt) {
  if (!evt.bFlag) return HideMenu();
  if (!GameDataSystem::CheckNewbieMissionOver()) ShowMenu();
}

void NewbieMissionMenuUIManager::ShowMenu() {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  const int days = static_cast<int>(buttonDay.size()), today = GameDataSystem::GetNewbieMissionCurrentDay();
  // The current day counts from 0 and m_iDay from 1. With 7 buttons, today 0 opens day 1 and today
  // 6 opens day 7; at today 7 the day stays 7 and the dialog with the counter appears.
  m_iDay = std::min(today + 1, days);
  nodeDialog->SetActive(today >= days);
  // These two come before SelectDay because the rows it fills read m_ended, and the group buttons
  // read m_group_redball_dict.
  UpdateCounter();
  CheckAllMissionAchieveState();
  SelectDay(m_iDay);
}
void NewbieMissionMenuUIManager::HideMenu() { object().SetActive(false); }

// ---- Days and groups

void NewbieMissionMenuUIManager::CheckAllMissionAchieveState() {
  // The flags are added up below, so counts from an earlier pass would keep dots lit without this.
  m_group_redball_dict.clear();
  std::map<int, int> days;
  for (const auto& mission : GameDataSystem::GetAllNewbieMissionListByDay()) {
    m_group_redball_dict[mission->mission_group] += mission->m_condition_flag;
    days[mission->day_id] += mission->m_condition_flag;
  }
  // Days count from 1 and the dots from 0. A day without missions reads as 0 and stays dark.
  for (int i = 0; i < std::ssize(redballState); ++i) redballState[i]->SetActive(days[i + 1] > 0);
}

void NewbieMissionMenuUIManager::OnClick_SelectDay(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  // The button's object name has to be the number of its day.
  SelectDay(ToInt(button->name));
}
void NewbieMissionMenuUIManager::SelectDay(int day) {
  m_iSelect = day;
  for (int i = 0; i < std::ssize(buttonDay); ++i) {
    UITools::GetComponentInChild<UISprite>(buttonDay[i], "Sprite - Frame")
        ->SetSprite(i + 1 == day ? "daily_btn_light" : "daily_btn_nor");
  }
  // A place chosen on another day may not exist on this one, so the choice returns to the first
  // group before the list is filled.
  m_group = 0;
  SetMissionByGroup();
  // Scrolls back here and not in SetMissionByGroup, so the group list keeps its position when a
  // reward has been taken.
  ResetList(nodeMissionList);
}

void NewbieMissionMenuUIManager::SetMissionByGroup() {
  m_groups.clear();
  for (const auto& group : GameDataSystem::GetNewbieMissionGroupByDay(m_iSelect)) {
    // The size of m_groups before the push is the place of the cell, so group and cell share one
    // index. SelectGroup and OnSelectMissionButton count on that.
    const auto cell = GridCells::At(gridMissionList, static_cast<int>(m_groups.size()));
    cell->name = Join("-", "Mission", group->group_id);
    cell->GetComponent<NewbieMissionUnit>()->Refresh(*group, m_group_redball_dict[group->group_id] > 0);
    m_groups.push_back(group);
  }
  GridCells::End(gridMissionList, static_cast<int>(m_groups.size()));
  SelectGroup(m_group);
}

void NewbieMissionMenuUIManager::OnSelectMissionButton(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("SELECT2");
  // The place among the siblings is taken as the index into m_groups, so the button must be the
  // grid's direct child.
  SelectGroup(button->siblingIndex());
}
void NewbieMissionMenuUIManager::SelectGroup(int place) {
  m_group = place;
  for (int i = 0; i < std::ssize(m_groups); ++i) {
    gridMissionList->object().child(i)->GetComponent<NewbieMissionUnit>()->OnSelectButton(i == place);
  }
  SetMissionConditionList();
  ResetList(nodeRewardInfo);
}

// What can be taken stands first, and what has been taken last.
void NewbieMissionMenuUIManager::SetMissionConditionList() {
  std::vector<Row<t_newbie_mission_list>> missions;
  // On a day without groups the list stays empty, but the code below still runs and closes the
  // grid with a count of 0.
  if (m_group < std::ssize(m_groups)) {
    for (const auto& mission : GameDataSystem::GetNewbieMissionDataByGroup(m_groups[m_group]->group_id)) {
      missions.push_back(mission);
    }
  }
  std::ranges::stable_sort(missions, {}, [](const auto& mission) {
    // False sorts first: a reward that waits gives (false, false), an unreached mission (false,
    // true), and a taken one starts with true. Order and condition settle ties.
    return std::tuple(mission->m_already_got_rewards, !mission->m_condition_flag, mission->mission_order,
                      mission->mission_condition);
  });
  const int count = static_cast<int>(missions.size());
  for (int i = 0; i < count; ++i) {
    const auto cell = GridCells::At(gridRewardList, i);
    cell->name = Join("-", "Condition", missions[i]->mission_order, missions[i]->mission_condition);
    const auto row = cell->GetComponentInChildren<RewardConditionUnit>();
    row->Refresh(missions[i], m_iDay >= missions[i]->day_id, m_ended);
    // The stamp falls only on the mission whose reward was just asked for and is now marked as
    // taken. After a failed request the mark is missing, so nothing lands.
    if (missions[i] == m_asked && m_asked->m_already_got_rewards) LandStamp(row->spirteGotReward->object());
  }
  // Forgotten after each fill, or the stamp would land again whenever the list is rebuilt.
  m_asked = nullptr;
  GridCells::End(gridRewardList, count);
}

// ---- The button of a mission

void NewbieMissionMenuUIManager::OnClick_GoTo(Ref<SceneObject> button) {
  const auto mission = button->GetComponentInParents<RewardConditionUnit>()->mission();
  // The same button takes the reward once the goal is reached; only an unreached mission goes on
  // to look for its screen.
  if (mission->m_condition_flag) {
    m_asked = mission;
    return AppNetworkSystem::ConfirmNewbieMissionReward(mission->mission_group, mission->mission_order,
                                                        mission->mission_condition,
                                                        {this, &NewbieMissionMenuUIManager::Response_ConfirmReward});
  }
  const auto way = WayOf(*mission);
  if (!way) return;
  const int level = way->feature == 0 ? 0 : GameDataSystem::GetUnlockLevel(way->feature);
  if (GameDataSystem::team_level() < level) {
    return ShowMessageBox(StringTable::GetStringByKey("UI_FIGHTER_TEAM_LEVEL_UNLOCK", level));
  }
  // The way back leads here.
  MenuSoundManager::PlaySound("OPEN");
  HideMenu();
  GameUISystem::HideMainMenu();
  dispatchEvent(way->screen, way->data);
}

void NewbieMissionMenuUIManager::Response_ConfirmReward(const Row<WWWResponse>&, int code, const std::string&) {
  // A negative code is a failure: the lists stay as they are and the player can press again.
  if (code < 0) return;
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  // Counts the dots first, since SetMissionByGroup reads them. The chosen group is kept because
  // m_group isn't reset.
  CheckAllMissionAchieveState();
  SetMissionByGroup();
  dispatchEvent(Event::DAILY_REWARD_SPECIAL_TIPS);
}

// ---- The time left

void NewbieMissionMenuUIManager::Update() {
  // Ticks about once a second, and only while the dialog is visible.
  if (nodeDialog->activeSelf() && Time::real_now - m_lastRefreshCounter >= 1) UpdateCounter();
}
void NewbieMissionMenuUIManager::UpdateCounter() {
  m_lastRefreshCounter = Time::real_now;
  const bool ended = !GameDataSystem::CheckNewbieMissionTimeLegal();
  // The exchange stores the new state and returns the old one, so the rows are rebuilt only when
  // the state flips and not at every tick.
  if (std::exchange(m_ended, ended) != ended) SetMissionConditionList();
  if (ended) {
    return labelCounter->SetText(LanguageStringTable::GetText("NEWBIEMISSION_13_REWARD_HINT"));
  }
  const auto left = GameDataSystem::GetNewbieMissionEndTime() - AppTime::CurrentDateTime();
  const int seconds = static_cast<int>(std::chrono::floor<std::chrono::seconds>(left).count()), days = seconds / 86400;
  // With 93784 seconds left, days are 1, hours 26 % 24 = 2, minutes 1563 % 60 = 3, and the seconds
  // in the text 4.
  const int hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
  // Under a day the seconds are left out: 7384 seconds pass on 2 hours and 3 minutes.
  const auto time =
      days < 1 ? TimeLeft(StringTable::GetStringByKey("NEWBIE_MISSION_COUNTER_2"), hours, std::to_string(minutes))
               : StringTable::GetStringByKey("NEWBIE_MISSION_COUNTER_1", days, hours, minutes, seconds % 60);
  labelCounter->SetText(LanguageStringTable::GetText("NEWBIEMISSION_08_LEFTTIME", time));
}
