/*
 * Draws a board of daily presents, shows what the chosen day brings and asks the server for it.
 * Refresh_DailyGiftReward lays out a cell for each entry of m_daily_gift_def and notes its place
 * by day in m_places; the account's rows then tell which days are taken. SetDailyGiftDetail moves
 * the choice, and the detail grid, text and claim button follow it. A claim runs from OnClick_Sign
 * through the network to Response_Sign, which marks the days again from the account's rows.
 * m_places must be filled before a day is chosen, as Init does.
 */
#include "game/activities/DailyRewardUIManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITapArea.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/ItemHint.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(DailyRewardUIManager)

using GameDataSystem::m_account_daily_gift_data;
using GameDataSystem::m_daily_gift_def;

namespace {

// Goes through all the rows, so the last one counts if a day has several; the result is empty if
// the day has none.
Row<t_account_daily_gift> RowOf(int day) {
  Row<t_account_daily_gift> found;
  for (const auto& row : m_account_daily_gift_data) {
    if (row->daily_gift_id == day) found = row;
  }
  return found;
}
// A day without a row does not wait, so false covers both a taken present and a day that has no
// row yet.
bool Waits(const Row<t_account_daily_gift>& row) { return row && row->reward_confirm_flag < 1; }

}  // namespace

void DailyRewardUIManager::Awake() {
  Listen(this, Event::DAILY_REWARD_SHOW, &DailyRewardUIManager::EventListener_Show);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLOSE_DAILY_GIFT_MENU,
                                            {this, &DailyRewardUIManager::OnClick_CloseWindow});
}
void DailyRewardUIManager::Start() {
  Init();
  object().SetActive(false);
}

void DailyRewardUIManager::Init() {
  Refresh_DailyGiftReward();
  // The last row's day is chosen first, or day 1 when the account has no rows.
  SetDailyGiftDetail(m_account_daily_gift_data.empty() ? 1 : m_account_daily_gift_data->back()->daily_gift_id);
}

void DailyRewardUIManager::EventListener_Show(GameEvent& evt) {
  object().SetActive(true);
  MenuManager::AddShowingMenu(object().name, {this, &DailyRewardUIManager::OnClick_CloseWindow});
  Init();
  // Comes after Init, which would otherwise put its own choice over the day that the event names.
  if (evt.id > 0) SetDailyGiftDetail(evt.id);
}

void DailyRewardUIManager::Hide() {
  object().SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
}
void DailyRewardUIManager::OnClick_CloseWindow() {
  Hide();
  dispatchEvent(Event::DAILY_REWARD_TURN_OFF);
}

// ---- The days

void DailyRewardUIManager::Refresh_DailyGiftReward() {
  m_places.clear();
  if (!m_daily_gift_def) return;
  const int count = static_cast<int>(m_daily_gift_def.size());
  for (int i = 0; i < count; ++i) {
    const auto& gift = *m_daily_gift_def[i];
    const auto object = GridCells::At(gridReward, i);
    // Cells are wrapped once and used again on later calls; the list only grows, and its index
    // equals the place in the grid.
    if (i == std::ssize(m_reward_list)) m_reward_list.emplace_back(object);
    const auto& cell = m_reward_list[i];
    cell.SetPlain(i == count - 1 ? "daypresent_pad_spe" : "daypresent_pad_nor");
    cell.m_spriteDay->SetSprite("day_word_0" + gift.gift_id);
    cell.m_itemInfoUnit->Refresh(gift.reward_resource_type, gift.reward_resource_item_id, gift.reward_resource_amount,
                                 gift.reward_resource_cid);
    // The name carries the day to OnClick_Reward, which turns it back into a number.
    object->name = gift.gift_id;
    const int day = ToInt(gift.gift_id);
    if (!m_places.contains(day)) m_places[day] = i;
  }
  GridCells::End(gridReward, count);
  Refresh_AccountDailyGift();
}

void DailyRewardUIManager::Refresh_AccountDailyGift() {
  if (!m_daily_gift_def || !m_account_daily_gift_data) return;
  for (const auto& row : m_account_daily_gift_data) {
    const auto place = m_places.find(row->daily_gift_id);
    // Sets marks and clears none; rows for days that are not on the board are passed over.
    if (place != m_places.end() && !Waits(row)) m_reward_list[place->second].SetTaken();
  }
  const auto waiting = std::ranges::count_if(m_account_daily_gift_data, Waits);
  constexpr int kDailyGifts = 6;
  dispatchEvent(Event::ACTIVITIES_UI_STATE_COUNT, {.id = kDailyGifts, .iData = static_cast<int>(waiting)});
}

void DailyRewardUIManager::OnClick_Reward(Ref<SceneObject> cell) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  SetDailyGiftDetail(ToInt(cell->name));
}

// ---- The chosen one

void DailyRewardUIManager::SetDailyGiftDetail(int day) {
  m_day = day;
  const auto place = m_places.find(day);
  // With gifts 1, 2 and 3 on the board, day 3 has place 2. A day that is not there gives -1: the
  // detail grid is emptied and the button goes by the account's row, while the text and the
  // selected cell stay as they were.
  const int chosen = place == m_places.end() ? -1 : place->second;
  Refresh_DailyGiftDetail(chosen < 0 ? nullptr : m_daily_gift_def[chosen]);
  if (chosen >= 0) labelInfo->SetText(m_daily_gift_def[chosen]->reward_description);
  SetBtnSign(Waits(RowOf(day)));
  if (spriteDailyReward) spriteDailyReward->SetSprite("day_present_word_0" + std::to_string(day));
  for (int i = 0; chosen >= 0 && i < std::ssize(m_reward_list); ++i) m_reward_list[i].OnSelect(i == chosen);
}

void DailyRewardUIManager::Refresh_DailyGiftDetail(const Row<t_daily_gift_def>& gift) {
  m_detail.clear();
  if (gift && gift->reward_resource_type == MARKET_COST_TYPE::PACKAGE) {
    for (const auto& row : Lookup(GameDataSystem::m_package_reward_dict, gift->reward_resource_item_id)) {
      m_detail.push_back(row);
    }
    std::ranges::stable_sort(m_detail, {}, [](const auto& row) { return row->_i; });
  } else if (gift) {
    // A gift that is no package is shown as a package of one, so the loop below and the hint can
    // read m_detail in either case.
    m_detail.push_back(MakeRow(t_package_reward_data{._type = gift->reward_resource_type,
                                                     ._item_id = gift->reward_resource_item_id,
                                                     ._amount = gift->reward_resource_amount,
                                                     ._cid = gift->reward_resource_cid}));
  }
  for (int i = 0; i < std::ssize(m_detail); ++i) {
    const auto& row = *m_detail[i];
    const auto cell = GridCells::At(gridRewardDetail, i);
    cell->GetComponentInChildren<ItemInfoUnit>()->Refresh(row._type, row._item_id, row._amount, row._cid);
    UIEventListener::Get(*cell)->SetPress({this, &DailyRewardUIManager::ShowItemHintWindow});
  }
  GridCells::End(gridRewardDetail, static_cast<int>(m_detail.size()));
  scrollViewReward->ResetPosition();
}

void DailyRewardUIManager::ShowItemHintWindow(Ref<SceneObject> cell, bool pressed) {
  if (!pressed) return HideItemHint();
  // The cells stand in the order of m_detail, so a cell's sibling index finds its row.
  const auto& row = *m_detail.at(cell->siblingIndex());
  ShowItemHint(cell, row._type, row._item_id, row._amount);
}

// ---- Taking it

void DailyRewardUIManager::SetBtnSign(bool claimable) {
  const char* const look = claimable ? "1" : "2";
  UITools::GetComponentInChild<UISprite>(btnSign, "Sprite - Text")->SetSprite(Join("", "takeout_word_btn0", look));
  UITools::GetComponentInChild<UISprite>(btnSign, "Sprite - Frame")->SetSprite(Join("", "btn_blackframe0", look));
  btnSign->GetComponent<UITapArea>()->SetEnabled(claimable);
}

void DailyRewardUIManager::OnClick_Sign() {
  MenuSoundManager::PlaySound("SELECT2");
  if (!Waits(RowOf(m_day))) return;
  // Another day may be chosen before the answer arrives, so the answer goes by this copy and not
  // by m_day.
  m_sent_day = m_day;
  AppNetworkSystem::ConfirmAccountDailyGift(m_day, {this, &DailyRewardUIManager::Response_Sign});
}

void DailyRewardUIManager::Response_Sign(const Row<WWWResponse>&, int code, const std::string&) {
  constexpr int kNewBoard = -6935;
  if (code == kNewBoard) {
    return ShowMessageBox(LanguageStringTable::GetText("UI_DAILY_REWARD_RESET"), {this, &DailyRewardUIManager::Reload});
  }
  const auto place = m_places.find(m_sent_day);
  if (code < 1 || place == m_places.end()) return;
  const auto& gift = *m_daily_gift_def[place->second];
  RewardUIManager::ShowGift(gift.reward_resource_type, gift.reward_resource_item_id);
  Refresh_AccountDailyGift();
  m_reward_list[place->second].Stamp();
  m_reward_list[m_places.at(m_day)].OnSelect(true);
  // The button belongs to the chosen day: if day 2 was sent and day 3 chosen meanwhile, the stamp
  // lands on 2 and the button shows whether 3 waits.
  SetBtnSign(Waits(RowOf(m_day)));
  dispatchEvent(Event::DAILY_REWARD_SPECIAL_TIPS);
}

void DailyRewardUIManager::Reload() {
  AppNetworkSystem::GetAccountDailyGift({this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                           // Init also moves the choice back to the last row's
                                           // day; on a negative code the board stays as it is.
                                           if (code >= 0) Init();
                                         }});
}
