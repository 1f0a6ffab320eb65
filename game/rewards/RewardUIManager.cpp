/*
 * Decides how granted rewards are presented. The static entry points store the type, the merge
 * flag and the texts in the one instance and pass the first cached reward to ReadyReward. That
 * sets title and layout, fills the chest or the window, and shows one of them, with new heroes
 * greeted before a plain window. Close and next callbacks are handed on to the window.
 */
#include "game/rewards/RewardUIManager.h"

#include "game/app/GameEventManager.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/rewards/ChestUIManager.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/rewards/RewardWindowManager.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(RewardUIManager)

void RewardUIManager::Awake() {
  // The first one stays; a later one removes itself before it registers anything.
  if (instance && instance != this) return object().Destroy();
  instance = this;
  constexpr int kShowRewards = 5008;  // a step of the tutorial
  TeachingManager::RegisterTeachingBeginFuncByID(kShowRewards, {this, [] { Show(WINDOW, true); }});
}

void RewardUIManager::Show(SHOW_TYPE type, bool merge, const std::string& chest) {
  if (!instance) return;
  instance->m_type = type;
  instance->m_bMerge = merge;
  instance->m_chestName = chest;
  // EvolutionShow may have left its text on.
  instance->m_lbEvoInfo->object().SetActive(false);
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  // Only the first cached reward is shown, and nothing opens when the cache is empty.
  if (!rewards.empty()) instance->ReadyReward(rewards[0]);
}

void RewardUIManager::ShowGift(int type, int item_id) {
  // A parcel that the table doesn't know has no icon to choose a chest by, so it comes in the
  // plain window.
  const auto parcel = type == MARKET_COST_TYPE::PACKAGE ? Lookup(GameDataSystem::m_package_def_dict, item_id) : nullptr;
  Show(parcel ? CHEST : WINDOW, true, parcel ? parcel->package_icon : "");
}

void RewardUIManager::EvolutionShow(SHOW_TYPE type, bool merge, const std::string& text) {
  if (!instance) return;
  instance->m_type = type;
  instance->m_bMerge = merge;
  instance->m_lbEvoInfo->object().SetActive(true);
  instance->m_lbEvoInfo->SetText(text);
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  if (!rewards.empty()) instance->ReadyReward(rewards[0]);
}

void RewardUIManager::RegisterWindowCloseCallback(const Callback<>& callback) {
  if (instance) instance->rewardWindowMgr->RegisterWindowCloseCallBack(callback);
}
void RewardUIManager::RegisterNextActionCallBack(const Callback<>& callback) {
  if (instance) instance->rewardWindowMgr->RegisterNextActionCallBack(callback);
}

void RewardUIManager::ShowRewardWindow() { rewardWindowMgr->Show(); }

void RewardUIManager::ReadyReward(const Row<t_reward_info>& reward) {
  // This must come first, as it fills the merged lists read below.
  reward->MergeData();
  const auto& currencies = reward->m_merged_reward_currency;
  // The flag matters for items alone: one granted twice takes one cell when merged and two
  // otherwise. Currencies and heroes are always merged.
  const auto& items = m_bMerge ? reward->m_merged_reward_items : reward->m_reward_items;
  const auto& heroes = reward->m_merged_reward_chars;
  SetTitle();
  SetUIShowType();
  switch (m_type) {
    case CHEST:
    case DRAW_BOX:
    case DRAW_BOX_ONE_CARD:
      // Only a CHEST shows every currency flying out; both draws pass true and keep most kinds for
      // the window.
      chestUIMgr->Refresh(currencies, items, heroes, m_chestName, m_type != CHEST);
      return chestUIMgr->Show();
    case EVOLUTION:
      // The chest is never shown here. Its Refresh is used because it passes the lists on to its
      // window.
      chestUIMgr->Refresh(currencies, items, heroes, m_chestName, true);
      return ShowRewardWindow();
    case RECASTING_SUCCESS:
    case DESTROY_SUCCESS:
      rewardWindowMgr->Refresh(currencies, items, heroes);
      return ShowRewardWindow();
    case WINDOW:
      break;
  }
  rewardWindowMgr->Refresh(currencies, items, heroes);
  // The window is filled already, but opens only when the heroes' show calls back.
  Greet(heroes, {this, &RewardUIManager::ShowRewardWindow});
}

void RewardUIManager::Greet(const List<Row<t_reward_char>>& heroes, const Callback<>& then) {
  // With nobody to greet, the caller's next step runs at once, so it can rely on being called in
  // that case too.
  if (heroes.empty()) return then();
  GameEventData show{.btn_yes_callback = then};
  for (const auto& hero : heroes) show.strDataArray.push_back(hero->char_id);
  dispatchEvent(Event::SHOW_CHAR_ANIM, show);
}

void RewardUIManager::SetTitle() {
  const bool result = m_type == RECASTING_SUCCESS || m_type == DESTROY_SUCCESS;
  // EVOLUTION gets neither title; its own text label stands there instead.
  nodeWindowTitle.at(0)->SetActive(!result && m_type != EVOLUTION);
  nodeWindowTitle.at(1)->SetActive(result);
  if (!result) return;
  nodeWindowTitle[1]
      ->FindChild("Label - Title")
      ->GetComponent<UILabel>()
      ->SetText(LanguageStringTable::GetText(m_type == DESTROY_SUCCESS ? "STRENGTHEN_RECASTING_DISINTERGRATE_SUCCESS"
                                                                       : "STRENGTHEN_RECASTING_CHAR_SUCCESS"));
}

void RewardUIManager::SetUIShowType() {
  const bool one_card = m_type == DRAW_BOX_ONE_CARD;
  nodeUIShowType.at(NORMAL)->SetActive(!one_card);
  nodeUIShowType.at(DRAW_CARD_ONE)->SetActive(one_card);
  if (!one_card) return;
  const auto price = GameDataSystem::GetGameCostData("draw_card_once");
  // A free draw shows the price as 0, whatever the table says.
  const bool free = GameDataSystem::GetAccountResource("free_gold_draw") > 0;
  if (price) {
    const auto& another = nodeUIShowType[DRAW_CARD_ONE];
    ListUITools::SetMarketPrice(another, GameDataSystem::ConvertCostNameToResourceId(price->_resource),
                                free ? 0 : price->_value);
  }
  const int draws = GameDataSystem::GetNextGoldCardCount();
  labelDrawInfo->SetText(draws < 1 ? "" : LanguageStringTable::GetText("REWARDSWINDOW_03", draws));
}
