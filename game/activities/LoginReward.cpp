/*
 * Turns an entry of the reward tables into a list of things to show. The constructor sorts the
 * entry into a kind and calls Add once for a plain reward, or once for each row of a package.
 * DailyReward puts the account's row beside it and derives the day's state.
 */
#include "game/activities/LoginReward.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/rewards/RewardUIManager.h"

LoginReward::ResourceType LoginReward::CheckResourceType(int type, const std::string& hero) {
  switch (type) {
    case MARKET_COST_TYPE::CHARACTER:
      return Character;
    case MARKET_COST_TYPE::PACKAGE:
      return Package;
    case MARKET_COST_TYPE::OTHER:
      // Items and pieces share a type; a hero given beside it makes it a piece.
      return hero.empty() ? Item : PieceItem;
    default:
      return Currency;
  }
}

LoginReward::LoginReward(int type, int amount, int item_id, const std::string& hero, const std::string& icon)
    : m_resourceTypeID(type),
      m_rewardAmount(amount),
      m_itemID(item_id),
      m_charCID(hero),
      m_iconName(icon),
      m_loginResourceType(CheckResourceType(type, hero)) {
  if (m_loginResourceType == Package) {
    for (const auto& row : Lookup(GameDataSystem::m_package_reward_dict, item_id)) {
      Add(row->_type, row->_amount, row->_item_id, row->_cid);
    }
  } else {
    Add(type, amount, item_id, hero);
  }
}

void LoginReward::Show() const { RewardUIManager::ShowGift(m_resourceTypeID, m_itemID); }

void LoginReward::Add(int type, int amount, int item_id, const std::string& hero) {
  if (type == MARKET_COST_TYPE::CHARACTER) {
    // A hero without a definition adds nothing, so m_items can be empty or shorter than the
    // package.
    if (const auto def = GameDataSystem::GetCharacterDef(hero)) m_items.push_back(CharacterReward(def, amount));
  } else if (type == MARKET_COST_TYPE::OTHER) {
    m_items.push_back(ItemReward(item_id, amount));
  } else {
    m_items.push_back(CurrencyReward(type, amount));
  }
}

// Without a row the state is notYet, a flag of 1 gives received and any other flag receivable;
// resignable is not set here.
DailyReward::DailyReward(const Row<t_daily_gift_def>& gift, const Row<t_account_daily_gift>& row)
    : LoginReward(gift->reward_resource_type, gift->reward_resource_amount, gift->reward_resource_item_id,
                  gift->reward_resource_cid, gift->reward_icon),
      m_dailyGiftDef(gift),
      m_dailyRewardInfo(row),
      m_state(!row                            ? notYet
              : row->reward_confirm_flag == 1 ? received
                                              : receivable) {}
