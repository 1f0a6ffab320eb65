#include "game/activities/RewardItem.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"

CharacterReward::CharacterReward(const Row<t_character_data>& hero, int amount) {
  m_itemType = Character;
  m_amount = amount;
  m_charCID = hero->cid;
  m_rank = hero->rank;
  m_element = hero->element;
  m_iconName = GameDataSystem::GetCharHeadTexName(hero->cid);
  m_name = hero->c_name;
  m_iconDescription = hero->description;
}

CurrencyReward::CurrencyReward(int cost_type, int amount) {
  m_itemType = Currency;
  m_amount = amount;
  m_itemID = cost_type;
  const auto currency = Lookup(GameDataSystem::m_market_cost_type, cost_type);
  if (!currency) return;
  m_iconName = currency->cost_icon;
  m_name = m_iconDescription = currency->cost_description;
}

// A tag that names a hero makes it one of his corners.
ItemReward::ItemReward(int item_id, int amount) {
  m_amount = amount;
  m_itemID = item_id;
  const auto item = GameDataSystem::GetItemDef(item_id);
  if (!item) return;
  m_name = item->c_name;
  m_iconDescription = item->description;
  m_rank = item->rank;
  m_iconName = item->icon;
  const auto hero = item->string_tag == "0" ? nullptr : GameDataSystem::GetCharacterDef(item->string_tag);
  if (!hero) return;
  m_itemType = PieceItem;
  m_rank = hero->rank;
  m_element = hero->element;
  m_iconName = GameDataSystem::GetCharHeadTexName(hero->cid);
}
