/*
 * Shows one errand of the list and passes its clicks to the manager above it. Refresh keeps the
 * row, writes the texts, fills the rewards and then picks the buttons by the slot's state, the end
 * of the journey and the player's VIP level. The time left is worked out once in each Refresh and
 * does not run on by itself. Clicks read the kept row, so Refresh has to come first.
 */
#include "game/missions/XiaTravelMissionInterface.h"

#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/missions/XiaTravelUIManager.h"

REGISTER(XiaTravelMissionInterface)

using LanguageStringTable::GetText;

// Ranks 2 to 6 have a text that is put before the title. The two empty entries only keep index and
// rank equal; other ranks get nothing.
static std::string RankColour(int rank) {
  static const std::array kColours{"",
                                   "",
                                   "XIA_RANK_COLOR_GREEN",
                                   "XIA_RANK_COLOR_BLUE",
                                   "XIA_RANK_COLOR_PURPLE",
                                   "XIA_RANK_COLOR_GOLD",
                                   "XIA_RANK_COLOR_RED"};
  return rank >= 2 && rank <= 6 ? GetText(kColours[rank]) : "";
}

// The speciality's description goes in front of the title; an unknown speciality leaves the title
// alone.
std::string XiaTravelMissionInterface::GetTitle(const t_xiatravel_mission_data& mission) {
  const auto speciality = GameDataSystem::GetSpecailityDataById(mission.speciality_id);
  if (!speciality) return mission._title;
  return GetText("XIA_UI_TEXT_06_TITLE", speciality->description) + mission._title;
}

void XiaTravelMissionInterface::Refresh(const Row<XiaTravelMissionData>& data) {
  m_QueueData = data;
  const auto& mission = *data->reward_data;
  const auto colour = RankColour(mission._rank);
  m_title->SetText(colour + GetTitle(mission));
  m_lowerPersons->SetText(colour + GetText("XIA_UI_TEXT_23_LOWERPERSONS", mission.member_limit));
  m_content->SetText(mission._des);
  m_timeNeed->SetText(GetText("XIA_UI_TEXT_05_ENTER", Join("", mission._time, ":00")));
  m_icon->Load(mission.icon);
  SetReward();
  CheckStateToSetUI();
}

// What kinds of things there are; how many is told when it is opened.
void XiaTravelMissionInterface::SetReward() {
  const auto rows = Lookup(GameDataSystem::m_package_reward_dict, m_QueueData->reward_data->package_id);
  // A second kind is shown only for exactly two rows of different types. With three rows, or two
  // of the same type, the first one stands alone.
  const bool two = rows && rows.size() == 2 && rows[0]->_type != rows[1]->_type;
  for (int i = 0; i < std::ssize(m_rewards); ++i) {
    const bool shown = rows && !rows.empty() && (i == 0 || two);
    m_rewards[i]->object().SetActive(shown);
    m_rewardNames.at(i)->object().SetActive(shown);
    if (!shown) continue;
    const auto& row = *rows[i];
    m_rewards[i]->Refresh(row._type, row._item_id, 1, row._cid);  // no number
    m_rewardNames[i]->SetText(ThingOf(row._type, row._item_id, row._cid).name);
  }
}

// State 0 shows the entry. State 1 shows one of three: the reward, the plain countdown, or the
// countdown that can be cut short. Other states show none of these.
void XiaTravelMissionInterface::CheckStateToSetUI() {
  const auto& slot = *m_QueueData->now_state;
  const bool away = slot._state == 1, over = m_QueueData->m_isOver;
  const bool at_once = GameDataSystem::vip() >= GameDataSystem::GetVipUnlockLevel(VIP_TYPE::XIA_TRAVEL_NOW_FINISH);
  m_enter->SetActive(slot._state == 0);
  m_get->SetActive(away && over);
  m_light->SetActive(away && over);
  m_starting->SetActive(away && !over && !at_once);
  m_nowFinish->SetActive(away && !over && at_once);
  if (!away || over) return;
  const auto now = AppTime::CurrentDateTime();
  // Rounded down to whole minutes. An end that can't be read counts as now and leaves zero.
  const auto left = std::chrono::floor<std::chrono::minutes>(TimeTool::FindDateTime(slot.end_time).value_or(now) - now);
  // Minutes get a leading zero: 125 left become 2 hours and "05".
  const auto minutes = std::to_string(left.count() % 60);
  const auto text = TimeLeft(GetText("XIA_UI_TEXT_09_LEFT"), static_cast<int>(left.count() / 60 % 24),
                             minutes.size() < 2 ? "0" + minutes : minutes);
  // Both get the text, although only one of them is active.
  for (const auto& place : {m_starting, m_nowFinish}) {
    UITools::GetComponentInChild<UILabel>(place, "Label - Time")->SetText(text);
  }
}

void XiaTravelMissionInterface::OnClickMissionUnit() {
  MenuSoundManager::PlaySound("OPEN");
  manager()->OnEnter(m_QueueData);
}
void XiaTravelMissionInterface::OnClickGetReward() {
  MenuSoundManager::PlaySound("OPEN");
  manager()->ClaimReward(m_QueueData->reward_data->_order, false);
}
// Claims nothing yet: the manager first opens a window with the price.
void XiaTravelMissionInterface::OnClickNowFinish() {
  MenuSoundManager::PlaySound("OPEN");
  manager()->ShowBuyGoldWindow(m_QueueData->reward_data->_order);
}
