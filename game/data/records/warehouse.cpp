/*
 * Spreads a hero's level array into its named fields, makes hero copies for display, and looks up
 * the tag of an equipment's item.
 */
#include "game/data/records/warehouse.h"

#include "engine/core/Log.h"
#include "game/data/GameDataSystem_items.h"

void t_account_warehouse_char::FixedSpellLv() {
  // The array needs at least five entries; later ones have no named field here.
  spell_lv_1 = spell_lvs[0];
  spell_lv_2 = spell_lvs[1];
  spell_lv_3 = spell_lvs[2];
  passive_lv_1 = spell_lvs[3];
  passive_lv_2 = spell_lvs[4];
}

Row<t_account_warehouse_char> t_account_warehouse_char::Copy() const {
  auto copy = MakeRow(*this);
  // The lists are built again from their elements, after which the warehouse-only values are
  // cleared on the copy alone.
  copy->star_ups = std::vector<int>(star_ups.begin(), star_ups.end());
  copy->spell_lvs = std::vector<int>(spell_lvs.begin(), spell_lvs.end());
  copy->spell_sns = std::vector<std::string>(spell_sns.begin(), spell_sns.end());
  copy->next_fight_points = copy->skill_fight_points = copy->magic_piece_usage = copy->mission_state = 0;
  copy->exist_team_state = {};
  return copy;
}

int t_account_warehouse_equip::Get_id_tag() const {
  if (const auto item = GameDataSystem::GetItemDef(equip_id)) return item->id_tag;
  LogWarning("No item definition for equip_id " + std::to_string(equip_id));
  return 1;
}
