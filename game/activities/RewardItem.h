// One thing that a present holds, as the sign-in boards list it.
#pragma once

#include "game/data/records/heroes.h"
#include "game/data/records/items.h"

struct Thing;

struct RewardItem {
  enum RewardItemType { Character, Currency, Item, PieceItem };
  RewardItemType m_itemType = Item;
  int m_amount = 0;
  int m_itemID = 0;       // a currency's number
  std::string m_charCID;  // of heroes
  int m_rank = -1;        // currencies have none
  int m_element = 0;      // of heroes and their corners
  std::string m_iconName;
  std::string m_name;
  std::string m_iconDescription;

 protected:
  RewardItem(RewardItemType type, int amount, const Thing& thing);
};

struct CharacterReward : RewardItem {
  CharacterReward(const Row<t_character_data>& hero, int amount);
};
struct CurrencyReward : RewardItem {
  CurrencyReward(int cost_type, int amount);
};
struct ItemReward : RewardItem {
  ItemReward(int item_id, int amount);
};
