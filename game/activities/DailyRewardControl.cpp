/*
 * Builds a board of daily gifts once at the start, by pairing each gift with the account row of
 * the same index, and selects today's. Selecting a day redraws its items and the buttons. Signing
 * one day and buying the rest both go to the server, and both answers are judged by the account
 * rows before Take marks days as received. The states are kept in m_dailyRewards, so these must
 * change before the buttons are refreshed.
 */
#include "game/activities/DailyRewardControl.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"

REGISTER(DailyRewardControl)

using GameDataSystem::m_account_daily_gift_data;
using GameDataSystem::m_daily_gift_def;

namespace {

GiftGridControl::State LookOf(const DailyReward& reward) {
  switch (reward.m_state) {
    case DailyReward::received:
      return GiftGridControl::PASSED;
    case DailyReward::resignable:
      return GiftGridControl::ACCEPTABLE;
    case DailyReward::receivable:
      return GiftGridControl::TODAY;
    default:
      return GiftGridControl::UNACCEPTABLE;
  }
}

}  // namespace

// ---- The days

// The n-th row is about the n-th day, and the last one about today.
void DailyRewardControl::Start() {
  // With five rows today is index 4; with none it is -1, which ends as no selection.
  const int today = static_cast<int>(m_account_daily_gift_data.size()) - 1;
  const int days = static_cast<int>(m_daily_gift_def.size()), cells = static_cast<int>(m_giftGridsSceneObject.size());
  for (int day = 0; day < days; ++day) {
    auto& reward =
        m_dailyRewards.emplace_back(m_daily_gift_def[day], day <= today ? m_account_daily_gift_data[day] : nullptr);
    // A present still open on an earlier day is no longer today's: with today at 4, a receivable
    // day 2 becomes resignable.
    if (reward.m_state == DailyReward::receivable && day < today) reward.m_state = DailyReward::resignable;
  }
  for (int day = 0; day < cells; ++day) {
    const auto& cell = m_giftGridsSceneObject[day];
    cell->object().SetActive(day < days);
    if (day < days) cell->Refresh(m_dailyRewards[day], LookOf(m_dailyRewards[day]), day == days - 1);
  }
  // The smallest of the three keeps the index within both the gifts and the cells, and gives -1 if
  // one of them is empty.
  Select(std::min({today, days - 1, cells - 1}));
}

void DailyRewardControl::RewardGridPressed(Ref<SceneObject> cell) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto is_it = [&](const auto& other) { return &other->object() == cell.get(); };
  Select(static_cast<int>(std::ranges::find_if(m_giftGridsSceneObject, is_it) - m_giftGridsSceneObject.begin()));
}

// Each cell is set again, so the one chosen before loses its size and shine. A negative day
// chooses none and empties the item list.
void DailyRewardControl::Select(int day) {
  constexpr float kPlain = 0.9f, kChosen = 0.99f;
  m_currentGridIndex = day;
  for (int i = 0; i < std::ssize(m_giftGridsSceneObject); ++i) {
    SceneObject& cell = m_giftGridsSceneObject[i]->object();
    cell.SetLocalScale(Vec3(i == day ? kChosen : kPlain));
    cell.FindChild("Sprite - OutterShine")->SetActive(i == day);
  }
  HideTip();
  ShowContents(m_displayGrid, day < 0 ? std::vector<RewardItem>() : m_dailyRewards[day].m_items);
  m_displayScrollView->ResetPosition();
  RefreshButtons();
}

void DailyRewardControl::RefreshButtons() {
  const auto any = [this](auto state) {
    return std::ranges::find(m_dailyRewards, state, &DailyReward::m_state) != m_dailyRewards.end();
  };
  const auto state = m_currentGridIndex < 0 ? DailyReward::notYet : m_dailyRewards[m_currentGridIndex].m_state;
  if (state == DailyReward::receivable) {
    m_rewardButton->Signable();
  } else if (state == DailyReward::received) {
    m_rewardButton->Signed();
  } else {
    m_rewardButton->UnSignable();
  }
  // This button looks at the whole board, whatever day is chosen: it stays signable while a day is
  // notYet.
  any(DailyReward::notYet) ? m_resignButton->Signable() : m_resignButton->Signed();
  m_state->SetActive(any(DailyReward::receivable));
}

void DailyRewardControl::DisplayGridClick(Ref<SceneObject> cell) {
  constexpr float kStays = 3, kSmallest = 100, kMargin = 40;
  const auto label = m_tipGO->GetComponentInChildren<UILabel>();
  label->SetText(cell->GetComponentInChildren<GiftContent>()->m_name->text());
  // The background is the text plus 40, but at least 100: a label 50 wide gives 100, and one 80
  // wide gives 120.
  m_tipGO->GetComponentInChildren<UISprite>()->SetWidth(std::max(label->width() + kMargin, kSmallest));
  m_tipGO->SetPosition(cell->position());
  m_tipGO->SetActive(true);
  // Without this the timer of an earlier touch would hide the new tip before its three seconds are
  // over.
  CancelCalls(&DailyRewardControl::HideTip);
  CallLater(kStays, &DailyRewardControl::HideTip);
}

// ---- Today's

void DailyRewardControl::RewardButtonClick() {
  MenuSoundManager::PlaySound("SELECT2");
  HideTip();
  // The day is copied into the callback, as the selection may change before the answer comes.
  const int day = m_currentGridIndex;
  AppNetworkSystem::ConfirmAccountDailyGift(
      ToInt(m_dailyRewards[day].m_dailyGiftDef->gift_id),
      {this, [this, day](const Row<WWWResponse>&, int, const std::string&) { Response_Sign(day); }});
}

void DailyRewardControl::Response_Sign(int day) {
  // The account row decides about success, not the code of the answer.
  if (m_account_daily_gift_data[day]->reward_confirm_flag < 1) {
    return ShowMessageBox(StringTable::GetStringByKey("DIALY_REWARD_SIGN_IN_FAIL"));
  }
  Take(day);
  RefreshButtons();
  // This only fills the panel; ShowConfirmPanel brings it up.
  m_confirmPanel->AddDataIntoConfirmGrid(m_dailyRewards[day].m_items);
  m_dailyRewards[day].Show();
}

void DailyRewardControl::Take(int day) {
  // The exchange sets the state and tells the old one in one step, so a day taken before doesn't
  // play Pass again.
  if (std::exchange(m_dailyRewards[day].m_state, DailyReward::received) == DailyReward::received) return;
  // There may be more days than cells; the state of such a day changes all the same.
  if (day < std::ssize(m_giftGridsSceneObject)) m_giftGridsSceneObject[day]->Pass();
}

// ---- All that is left

void DailyRewardControl::ResignButtonClick() {
  MenuSoundManager::PlaySound("SELECT2");
  int days = 0, cost = 0;
  for (const auto& reward : m_dailyRewards) {
    // Only days in the notYet state are counted and priced: two of them at 20 and 30 ask for 2
    // days and 50.
    if (reward.m_state != DailyReward::notYet) continue;
    ++days;
    cost += reward.m_dailyGiftDef->sign_cost;
  }
  m_resignConfirmPanel->Ask(days, cost, {this, &DailyRewardControl::ResignConfrim});
}
void DailyRewardControl::ResignConfrim() {
  // A 0 stands in place of a gift id and asks for what is left, not for one gift.
  AppNetworkSystem::ConfirmAccountDailyGift(0, {this, &DailyRewardControl::ResignCallBack});
}

void DailyRewardControl::ResignCallBack(const Row<WWWResponse>&, int code, const std::string&) {
  const auto waits = [](const auto& row) { return row->reward_confirm_flag == 0; };
  // A single row still at flag 0 stops everything, and the board stays as it was.
  if (code < 1 || std::ranges::any_of(m_account_daily_gift_data, waits)) return;
  for (int day = 0; day < std::ssize(m_dailyRewards); ++day) Take(day);
  RefreshButtons();
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}
