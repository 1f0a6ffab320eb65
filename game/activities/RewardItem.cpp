/*
 * Builds the entries for heroes, currencies and items from one common Thing, which supplies name,
 * picture, rank and element. Each constructor then adds its own id and description.
 */
#include "game/activities/RewardItem.h"

#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"

RewardItem::RewardItem(RewardItemType type, int amount, const Thing& thing)
    : m_itemType(type),
      m_amount(amount),
      m_rank(type == Currency ? -1 : thing.rank),
      m_element(thing.element),
      m_iconName(thing.picture),
      m_name(thing.name) {}

CharacterReward::CharacterReward(const Row<t_character_data>& hero, int amount)
    : RewardItem(Character, amount, ThingOf(*hero)) {
  m_charCID = hero->cid;
  m_iconDescription = hero->description;
}

CurrencyReward::CurrencyReward(int cost_type, int amount) : RewardItem(Currency, amount, ThingOf(cost_type, 0)) {
  m_itemID = cost_type;
  // The name stands in for a description.
  m_iconDescription = m_name;
}

ItemReward::ItemReward(int item_id, int amount) : RewardItem(Item, amount, ThingOf(MARKET_COST_TYPE::OTHER, item_id)) {
  m_itemID = item_id;
  // The element is known only after the base has copied it from the Thing, so the type is
  // corrected here.
  if (m_element > 0) m_itemType = PieceItem;  // a hero's corner
  if (const auto item = GameDataSystem::GetItemDef(item_id)) m_iconDescription = item->description;
}
