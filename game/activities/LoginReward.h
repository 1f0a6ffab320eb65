// What a board gives for a day: an entry of the server's tables, and the things that it stands for.
#pragma once

#include "game/activities/RewardItem.h"
#include "game/data/records/activities.h"

struct LoginReward {
  enum ResourceType { Character, Currency, Item, PieceItem, Package, Unknow };
  static ResourceType CheckResourceType(int type, const std::string& hero);

  LoginReward(int type, int amount, int item_id, const std::string& hero, const std::string& icon);
  void Show() const;  // what the last answer has given for it

  int m_resourceTypeID;
  int m_rewardAmount;
  int m_itemID;  // of a package: its own number
  std::string m_charCID;
  std::string m_iconName;
  ResourceType m_loginResourceType;
  std::vector<RewardItem> m_items;  // a package's contents

 private:
  void Add(int type, int amount, int item_id, const std::string& hero);
};

struct DailyReward : LoginReward {
  enum DailyRewardState { received, resignable, receivable, notYet };

  // Without a row the day is still to come. Whether one that waits is today's or was missed, the board knows.
  DailyReward(const Row<t_daily_gift_def>& gift, const Row<t_account_daily_gift>& row);

  Row<t_daily_gift_def> m_dailyGiftDef;
  Row<t_account_daily_gift> m_dailyRewardInfo;
  DailyRewardState m_state;
};
