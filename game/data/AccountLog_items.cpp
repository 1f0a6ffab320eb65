// Equipment, spell books and stacks of items.
#include "game/app/GameGlobalVariables.h"
#include "game/data/AccountLog.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/items.h"

namespace GameDataSystem {

// The book goes into the warehouse as a row and into the reward cache as one item, under its id as
// text.
LOG_COMMAND("+spell") {
  const int id = log.Number(2);
  AddWarehouseSpellBook(MakeRow(t_account_warehouse_spell_book{
      log.Text(1), GameGlobalVariables::account_guid, id, log.Number(3), log.Number(4), log.Text(5), log.Number(6)}));
  CacheRewardLogs_Item(std::to_string(id), 1);
}
LOG_COMMAND("-spell") { DelWarehouseSpellBook(log.Text(1)); }
LOG_COMMAND("eq-spell-char") { SpellOnChar(log.Text(1), log.Number(2), log.Text(3)); }
LOG_COMMAND("uneq-spell-char") { TakeOffSpell(log.Text(1)); }

// Field 6 is not read. The star does not come from the log: it starts at 1, the value that
// "recasting-equip" goes back to.
LOG_COMMAND("+equip") {
  const auto equip = MakeRow<t_account_warehouse_equip>();
  equip->sn = log.Text(1);
  equip->guid = GameGlobalVariables::account_guid;
  equip->equip_id = log.Number(2);
  equip->equip_level = log.Number(3);
  equip->equip_char_sn = log.Text(4);
  equip->pos = log.Number(5);
  equip->forging = log.Number(7);
  equip->star = 1;
  AddWarehouseEquip_Mine(equip);
  CacheRewardLogs_Item(std::to_string(equip->equip_id), 1);
}
LOG_COMMAND("-equip") { DelWarehouseEquip_Mine(log.Text(1), log.Number(2)); }
LOG_COMMAND("eq-char") { EquipOnChar(log.Text(1), log.Number(2), log.Text(3), log.Number(4)); }
LOG_COMMAND("uneq-char") { TakeOffEquip(log.Text(1), log.Number(2)); }

LOG_COMMAND("str-equip") {
  const auto equip = GetEquip(log.Text(1), log.Number(2));
  // With a field 3 the level is set to it; without one it rises by one. So "str-equip,A,2" turns
  // level 7 into 8, and "str-equip,A,2,12" turns it into 12.
  if (equip) equip->equip_level = log.size() > 3 ? log.Number(3) : equip->equip_level + 1;
}

LOG_COMMAND("key-str-up-equip") {
  // The level comes in field 2 and the second key for GetEquip in field 3, while "str-equip" has
  // them the other way round.
  const int level = log.Number(2);
  if (const auto equip = GetEquip(log.Text(1), log.Number(3))) equip->equip_level = level;
}

LOG_COMMAND("str-artifact") {
  const int level = log.Number(2), exp = log.Number(3);
  // The type is fixed, so field 2 is free for the level.
  if (const auto artifact = GetEquip(log.Text(1), ITEM_TYPE::EQUIP_ARTIFACT)) {
    artifact->equip_level = level;
    artifact->strengthen_exp = exp;
  }
}

LOG_COMMAND("forging-equip") {
  // An increment, while "star-up-equip" and "enchanting-equip" bring the new value.
  const int amount = log.Number(3);
  if (const auto equip = GetEquip(log.Text(1), log.Number(2))) equip->forging += amount;
}

LOG_COMMAND("star-up-equip") {
  const int star = log.Number(4);
  if (const auto equip = GetEquip(log.Text(1), log.Number(2))) equip->star = star;
}

LOG_COMMAND("star-up-equip-exp") {
  const int amount = log.Number(3);
  if (const auto equip = GetEquip(log.Text(1), log.Number(2))) equip->star_exp += amount;
}

LOG_COMMAND("enchanting-equip") {
  const int value = log.Number(3);
  if (const auto equip = GetEquip(log.Text(1), log.Number(2))) equip->enchanting = value;
}

LOG_COMMAND("recasting-equip") {
  if (const auto equip = GetEquip(log.Text(1), log.Number(2))) {
    // Level, forging and star experience are lost; enchanting and strengthen_exp stay as they are.
    equip->equip_level = equip->forging = equip->star_exp = 0;
    equip->star = 1;
  }
}

LOG_COMMAND("update-equip-fight-points") {
  // Read first, so that a bad number is logged even when the equipment is unknown.
  const int points = log.Number(3);
  if (const auto equip = GetEquip(log.Text(1), log.Number(2))) equip->fight_points = points;
}

LOG_COMMAND("+fusion") {
  // Read ahead of both calls: a bad amount then reaches neither the warehouse nor the reward
  // cache.
  const int amount = log.Number(3);
  AddWarehouseFusionItemAmount(log.Text(1), log.Text(2), amount);
  CacheRewardLogs_Item(log.Text(2), amount);
}
// The amount is in field 2 here, not 3, and the reward cache is left alone.
LOG_COMMAND("-fusion") { DelWarehouseFusionItemAmount(log.Text(1), log.Number(2)); }

LOG_COMMAND("+store") {
  const int amount = log.Number(3);
  AddWarehouseStoreItemAmount(log.Text(1), log.Text(2), amount);
  CacheRewardLogs_Item(log.Text(2), amount);
}
LOG_COMMAND("-store") { DelWarehouseStoreItemAmount(log.Text(1), log.Number(2)); }

}  // namespace GameDataSystem
