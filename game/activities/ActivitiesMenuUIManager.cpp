/*
 * Lays out the lobby's row of activity buttons and decides whether the update present has its
 * button. Refresh_SPECIAL_TIPS offers each schedule to SetButton together with the next free
 * place, and GetButtonUnit reuses or adds the button for it. CheckShowUpdateReward reports its
 * state as an event, which OnStateCount of this same class gathers with those of the special
 * activities and the mail into one dot.
 */
#include "game/activities/ActivitiesMenuUIManager.h"

#include "game/activities/ActivitesButtonUnit.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/UIRedBall.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/social/GameEventDef_social.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"

REGISTER(ActivitiesMenuUIManager)

namespace {

constexpr float kWidth = 130;  // of a button
constexpr Vec3 kFirstPlace{-770, 88, 1};
constexpr float kUpdateButtonY = 50;

void Open(EventName screen, const GameEventData& data = {}) {
  MenuSoundManager::PlaySound("OPEN");
  MainMenuBottomBarMgr::OffOtherMenu();
  dispatchEvent(screen, data);
}

}  // namespace

void ActivitiesMenuUIManager::Awake() {
  // The row may be left as it was by the time check in Refresh_SPECIAL_TIPS, but the update
  // present is judged anew each time the menu shows.
  Listen(this, Event::MAIN_MENU_SHOW, [this](GameEvent&) {
    Refresh_SPECIAL_TIPS();
    SetActive(true);
    CheckShowUpdateReward();
  });
  Listen(this, Event::MAIN_MENU_HIDE, [this](GameEvent&) { SetActive(false); });
  Listen(this, Event::DAILY_REWARD_SPECIAL_TIPS, &ActivitiesMenuUIManager::Refresh_SPECIAL_TIPS);
  Listen(this, Event::ACTIVITIES_UI_STATE_COUNT, &ActivitiesMenuUIManager::OnStateCount);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::OPEN_SPECIAL_ACTIVITY,
                                            {this, &ActivitiesMenuUIManager::OnClickSpecialActivity});
}
void ActivitiesMenuUIManager::OnDestroy() {
  // Undoes the registration in Awake, so that the tutorial does not keep a way to call a component
  // that is gone.
  TeachingManager::RemoveTeachingFuncByID(static_cast<int>(TeachingFuncID::OPEN_SPECIAL_ACTIVITY));
}
void ActivitiesMenuUIManager::Start() {
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
  Refresh_SPECIAL_TIPS();
  CheckShowUpdateReward();
}

// The update button is not switched here; CheckShowUpdateReward decides on it.
void ActivitiesMenuUIManager::SetActive(bool active) {
  for (const auto& part : {panelMainMenuButton, nodeMoreEventsBtn, nodeSpecialTip}) part->SetActive(active);
}

// ---- Activities with a button of their own, from right to left

void ActivitiesMenuUIManager::Refresh_SPECIAL_TIPS() {
  // A refresh refused here is dropped whole, not put off: the row stays as it is until another
  // call gets through.
  if (!TimeStampManager::CheckTimePass("ActivitiesMenuUIManager.Refresh_SPECIAL_TIPS()", 1)) return;
  object().FindChild("Node - FirstWeek")->SetActive(!GameDataSystem::CheckNewbieMissionOver());
  int count = 0;
  // The count is also the next free place. SetButton adds 1 or 0, so a schedule without a button
  // leaves no gap.
  for (const auto& schedule : GameDataSystem::m_activity_schedule_data) count += SetButton(count, schedule);
  // The update button stands one place beyond the last one taken: with three buttons its x is -770
  // - 3 * 130 = -1160.
  btn_updateReward->SetLocalPosition(
      {kFirstPlace.x - kWidth * static_cast<float>(count), kUpdateButtonY, kFirstPlace.z});
  // Buttons left over from a longer row are hidden and kept for the next refresh.
  for (int i = count; i < std::ssize(m_catch_Button_Unit); ++i) m_catch_Button_Unit[i]->object().SetActive(false);
}

// Whether the place is taken now. Most buttons go when all is collected.
bool ActivitiesMenuUIManager::SetButton(int place, const Row<t_activity_schedule>& schedule) {
  using namespace ACTIVITY_ID;
  const int type = schedule->type_id;
  // The cumulative login gets no button here even if List_ShowType names it.
  if (type == CUMULATIVE_LOGIN || std::ranges::find(List_ShowType, type) == List_ShowType.end()) return false;
  // These two keep their button after everything is collected, as long as the activity is open.
  const bool stays = type == POWER_RANKING || type == EVENT_LOTTERY;
  if (type == NEWBIE_MISSION) {
    if (GameDataSystem::CheckNewbieMissionOver()) return false;
  } else if (!stays && GameDataSystem::IsFinishedActivityByReceivedCnt(schedule->sn)) {
    return false;
  }
  // Only the row of order 0 makes a button, so several rows of this kind do not repeat the same
  // hero. It returns before the check for open activities; what is shown comes from
  // SetCharHeadButton, not from this schedule.
  if (type == LOGIN_MISSION_PERMANENT) return schedule->order == 0 && SetCharHeadButton(place);
  if (!GameDataSystem::IsActivityOpen(schedule)) return false;
  const auto title = type == NEWBIE_MISSION ? LanguageStringTable::GetText("MAINMENU_BUTTON_13_7日") : schedule->title;
  GetButtonUnit(place)->ResetUnit(schedule->sn, type, "", title);
  return true;
}

// The next hero who comes to those who come back.
bool ActivitiesMenuUIManager::SetCharHeadButton(int place) {
  const auto next = GameDataSystem::TryGetActivityLoginDisplayInLobby();
  const auto hero = next ? GameDataSystem::GetCharacterDef(next->char_cid) : nullptr;
  // Without a next reward, or with a hero the tables do not know, the place stays free for the
  // next schedule.
  if (!hero) return false;
  // A present that can be taken now goes before the order; only then does order 2 get a text of
  // its own, and the rest share the third.
  auto text = LanguageStringTable::GetText(next->can_receive    ? "NEXT_DAY_RECEIVE_TIP_2"
                                           : next->c_order == 2 ? "NEXT_DAY_RECEIVE_TIP_1"
                                                                : "NEXT_DAY_RECEIVE_TIP_3");
  // Done before the name is put in, so only the table's own text is searched for breaks.
  StringUtility::Replace(text, "[br]", "\n");
  GetButtonUnit(place)->ResetUnit(next->schedule_sn, ACTIVITY_ID::LOGIN_MISSION_PERMANENT, next->char_cid,
                                  StringUtility::StringFormat(text, hero->c_name, next->c_order));
  return true;
}

Ref<ActivitesButtonUnit> ActivitiesMenuUIManager::GetButtonUnit(int place) {
  // Places are asked for from 0 upwards without gaps, so at most one button is missing at a time.
  // A place further on would index past the end below.
  if (place == std::ssize(m_catch_Button_Unit))
    m_catch_Button_Unit.push_back(Copy(clone_SpecialTipUnit, Panel_SpecialTip));
  SceneObject& button = m_catch_Button_Unit[place]->object();
  // Set on each refresh; place 2 gives x = -770 - 260 = -1030.
  button.SetLocalPosition(kFirstPlace - Vec3(kWidth * static_cast<float>(place), 0, 0));
  button.SetActive(true);
  return m_catch_Button_Unit[place];
}

// ---- The present for a new version

void ActivitiesMenuUIManager::CheckShowUpdateReward() {
  const auto& schedule = GameDataSystem::m_update_reward_schedule;
  if (TeachingManager::IsTutorialRunning() || !GameDataSystem::m_update_reward_data || !schedule) {
    return btn_updateReward->SetActive(false);
  }
  const bool released = GameGlobalVariables::m_svn_revision >= schedule->version;
  const bool ordered = GameDataSystem::m_update_reward_preorder_record;
  const bool received = GameDataSystem::m_update_reward_receive_record;
  // Before the release everybody sees the button; afterwards only those who ordered and have not
  // yet received.
  btn_updateReward->SetActive(!released || (ordered && !received));
  // The dot asks for something to do: to order before the release, to collect after it. Someone
  // who has ordered early sees the button without a dot.
  const bool waits = released ? ordered && !received : !ordered;
  UIRedBallManager::SetRedBallCount(UIRedBallDef::BUTTON_UPDATE_REWARD, waits);
  dispatchEvent(Event::ACTIVITIES_UI_STATE_COUNT,
                {.id = static_cast<int>(UIRedBallDef::BUTTON_UPDATE_REWARD), .iData = waits});
}

// One dot for all that waits here.
void ActivitiesMenuUIManager::OnStateCount(GameEvent& evt) {
  using enum UIRedBallDef;
  if (evt.id != static_cast<int>(BUTTON_UPDATE_REWARD) && evt.id != static_cast<int>(BUTTON_SPEC_ACTIVITY) &&
      evt.id != static_cast<int>(BUTTON_MAIL)) {
    return;
  }
  // A set of ids rather than a sum, so the same source may report twice without counting twice,
  // and one going out leaves the others lit.
  if (evt.iData > 0) {
    m_waiting.insert(evt.id);
  } else {
    m_waiting.erase(evt.id);
  }
  UIRedBallManager::SetRedBallCount(ACTIIVITES_MAINMENU, !m_waiting.empty());
}

// ---- Buttons

void ActivitiesMenuUIManager::OnClickCumulativeLogin() {
  MenuSoundManager::PlaySound("OPEN");
  GameUISystem::GoToUI(UI_DEF::CUMULATIVE_LOGIN);
}
void ActivitiesMenuUIManager::OnClickSpecialActivity() {
  MenuSoundManager::PlaySound("OPEN");
  GameUISystem::GoToUI(UI_DEF::SPEC_ACTIVITY);
}
void ActivitiesMenuUIManager::OnClickNewbieMission() {
  // Once the missions are over the tap does nothing, not even a sound.
  if (!GameDataSystem::CheckNewbieMissionOver()) Open(Event::NEWBIE_MISSION_SHOW, {.bFlag = true});
}
void ActivitiesMenuUIManager::OnClickMail() { Open(Event::SHOW_MAIL_MENU); }
void ActivitiesMenuUIManager::OnClickUpdateReward() { Open(Event::UPDATE_REWARD_SHOW); }
