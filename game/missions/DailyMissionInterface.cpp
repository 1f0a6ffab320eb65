/*
 * Shows one daily mission and acts on a click on it. Refresh has to come first: it stores the row,
 * with the mission and the player's record of it, from which the texts, the button and the click
 * all work. A click on a finished mission asks the server for the reward, and on an unfinished one
 * it tries to go where the mission is done. The server's answer opens the reward window and shows
 * how the team has grown.
 */
#include "game/missions/DailyMissionInterface.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/missions/TeamGrowth.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameUISystem.h"

REGISTER(DailyMissionInterface)

bool DailyMissionGridData::CanReceive() const {
  // Being done is not enough: the mission's window must be 0 as well, and any other value holds
  // the reward back.
  return IsDone() && GameDataSystem::GetDailyMissionWindow(*mission_data) == 0;
}

void DailyMissionInterface::Refresh(const Row<DailyMissionGridData>& data) {
  // Stored before anything is drawn, since SetTexts and SetProgress read m_data and not the
  // argument.
  m_data = data;
  const auto& mission = *data->mission_data;
  m_mission_icon->Load(mission.mission_icon);
  SetTexts();
  SetReward(m_RewardObj.at(0), mission.reward_type_1, mission.reward_amount_1);
  SetReward(m_RewardObj.at(1), mission.reward_type_2, mission.reward_amount_2);
  SetProgress();
}

void DailyMissionInterface::SetTexts() {
  const auto& mission = *m_data->mission_data;
  // One VIP reward has texts of its own: the one with order 3, and only while its condition is 0.
  // The others take theirs from the mission.
  const bool free_tickets = mission.mission_type == MISSION_TYPE::VIP_DAILY_REWARD && mission.order == 3 &&
                            m_data->reward_data->condition == 0;
  m_title_label->SetText(free_tickets ? StringTable::GetStringByKey("VIP_DAILY_MISSION_TICKET_TITLE") : mission.title);
  m_content_label->SetText(free_tickets ? StringTable::GetStringByKey("VIP_DAILY_MISSION_TICKET_CONTENT")
                                        : mission.content);
  m_btn_label->SetText(
      LanguageStringTable::GetText(m_data->IsDone() ? "DAILYMISSION_03_TAKEOUT" : "DAILYMISSION_04_GOTO"));
}

void DailyMissionInterface::SetReward(const Ref<SceneObject>& place, int type, int amount) {
  // Type 0 stands for no reward. The place is switched on as well as off, because a later Refresh
  // may bring a mission that does have one.
  place->SetActive(type != 0);
  if (type == 0) return;
  UITools::GetComponentInChild<UISprite>(place, "Sprite - Icon")
      ->SetSprite(GameDataSystem::GetMarketCostTypeName(type));
  UITools::GetComponentInChild<UILabel>(place, "Label - Count")->SetText(Number(amount));
}

void DailyMissionInterface::SetProgress() {
  const auto& record = *m_data->reward_data;
  const int type = m_data->mission_data->mission_type;
  const bool meal = type == MISSION_TYPE::AP, granted = type == MISSION_TYPE::VIP_DAILY_REWARD;
  // Meals and VIP rewards also depend on their window. For the others it is enough to be done.
  const bool receivable = meal || granted ? m_data->CanReceive() : m_data->IsDone();
  // Only for ordinary missions with a goal of at least 2: at 2 of 3 it is true, at 0 of 1 it is
  // false although one is missing there, too.
  const bool one_to_go =
      !meal && !granted && !receivable && record.condition >= 2 && record.cur_value == record.condition - 1;
  m_mission_bg->SetSprite(receivable ? "quest_pad_take" : "quest_pad_nor");
  m_ButtonObj->GetComponent<UIButton>()->m_deaf = receivable ? 0.4f : 1;  // "Go" moves up to where "Collect" was
  // Shown when there is something to take, or when a mission other than a meal has a screen to go
  // to. A goto_ui of 0 means there is none.
  m_ButtonObj->SetActive(receivable || (!meal && m_data->mission_data->goto_ui > 0));  // it always leads somewhere
  UITools::GetComponentInChild<UISprite>(m_ButtonObj, "Sprite - Look")
      ->SetSprite(receivable ? "btn_gold" : "btn_paper");
  m_label_ready->object().SetActive(one_to_go);
  m_value_ready->object().SetActive(one_to_go);
  m_value_ready->SetText(Number(record.cur_value));
  m_condition_label->object().SetActive(!receivable && !granted);
  // Beside the button, or in its place. The label is laid out at a twentieth of this size.
  m_condition_label->SetPivot(one_to_go ? Pivot::Left : meal ? Pivot::Bottom : Pivot::Center);
  m_condition_label->object().SetLocalPosition(meal ? Vec3(765, -40, 0) : Vec3(312, 216, 0));
  // At 4 of 5 the 4 stands in m_value_ready, so this label adds only "/5". At 2 of 5 it says "2/5"
  // by itself. A meal shows no numbers, just the text that it is not time yet.
  m_condition_label->SetText(meal        ? StringTable::GetStringByKey("TIME_NOT_YET")
                             : one_to_go ? Join("", "/", record.condition)
                                         : Join("/", record.cur_value, record.condition));
}

// ---- Taking the reward, or going where it is earned

void DailyMissionInterface::OnClickMissionObj() {
  MenuSoundManager::PlaySound("SELECT2");
  // Remembered before the request, because the reward may raise the level and the callback needs
  // the old one to compare with.
  m_temp_team_level = GameDataSystem::team_level();
  const auto& mission = *m_data->mission_data;
  if (m_data->IsDone()) {
    // A finished mission that does not open today sends no request, and the click only causes the
    // refresh below.
    if (GameDataSystem::OpensToday(mission)) {
      AppNetworkSystem::GetDailyMissionReward(mission.mission_type, mission.order,
                                              {this, &DailyMissionInterface::GetDailyMissionReward_Callback});
    }
  } else if (GameUISystem::GetGoToUIState(mission.goto_ui) == 1) {
    // The missions close only when GetGoToUIState returns 1. With any other result the player
    // stays here.
    dispatchEvent(Event::DAILY_MISSION_HIDE);
  }
  dispatchEvent(Event::REFRESH_DAILY_MISSION);
}

void DailyMissionInterface::GetDailyMissionReward_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // Taking the reward has changed the record on the server, so it is fetched anew. After a failed
  // request neither this nor the reward window happens.
  AppNetworkSystem::GetDailyMissionRecord();
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  ShowTeamGrowth(*this, m_temp_team_level);
}
