/*
 * Finds what a hero needs for the next step of his stars and whether the warehouse has it. A
 * hero's star_up_type picks a group of steps and his star the step within it, whose lists run side
 * by side, one entry per slot. The check over all own heroes takes these steps and tests the slots
 * that are still empty.
 */
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

Row<t_star_up_set> GetStarUpStep(const std::string& cid, int star) {
  const auto hero = GetCharacterDef(cid);
  const auto steps = hero ? Lookup(m_star_up_data, hero->star_up_type) : nullptr;
  return steps ? Lookup(steps->data_dict, star) : nullptr;
}

// Answers may leave entries out.
int At(const List<int>& list, std::size_t i) { return i < list.size() ? list[i] : 0; }

}  // namespace

void SetupStarUpData(const List<Row<t_star_up_set>>& star_up_set_rows) {
  own::m_star_up_data.clear();
  // The table is cleared before this check, so nothing of a former one remains if the new one is
  // missing.
  if (!star_up_set_rows) return LogWarning("There is no table of hero stars");
  for (const auto& row : star_up_set_rows) AddToGroup(own::m_star_up_data, row->type_id, row);
}

void SetupStarUpValue(const List<Row<t_star_up_value>>& star_up_value_rows) {
  own::m_star_up_value.clear();
  if (!star_up_value_rows) return LogWarning("There is no table of what hero stars bring");
  for (const auto& row : star_up_value_rows) own::m_star_up_value[row->id] = row;
}

bool TryGetStarUpFusionItems(const std::string& cid, int star, List<int>& ids, List<int>& numbers) {
  List<int> value_ids;
  return TryGetStarUpSlotInfo(cid, star, ids, numbers, value_ids);
}

bool TryGetStarUpSlotInfo(const std::string& cid, int star, List<int>& item_ids, List<int>& numbers,
                          List<int>& value_ids) {
  const auto step = GetStarUpStep(cid, star);
  // Without a step the lists still get six zeros, so six slots can be read whatever the result is.
  item_ids = step ? step->item_ids : std::vector<int>(6);
  numbers = step ? step->numbers : std::vector<int>(6);
  value_ids = step ? step->value_ids : std::vector<int>(6);
  return step != nullptr;
}

// The amount is tested before the level, so LOCK_LEVEL implies that enough is held. With 4 held of
// 10 needed, the recipes are asked for the missing 6.
FUSION_STATE CheckStarUpFusion(int fusion_id, int need_amount, int char_level) {
  const auto held = GetFusionItem(std::to_string(fusion_id));
  if (!held || held->numbers < need_amount) {
    const int missing = need_amount - (held ? held->numbers : 0);
    return CheckMergeFuison(fusion_id, missing) ? FUSION_STATE::CAN_MERGE : FUSION_STATE::NONE;
  }
  const auto item = GetItemDef(fusion_id);
  if (!item) return FUSION_STATE::NONE;
  // The item's id_tag serves as the lowest hero level: with 20, level 19 is locked and level 20 is
  // not.
  return char_level < item->id_tag ? FUSION_STATE::LOCK_LEVEL : FUSION_STATE::CAN_EQUIP;
}

// Stops at the first hero with something to do. Items that would have to be merged first don't
// count.
bool CheckCharStarFusionState() {
  for (const auto& [sn, hero] : m_warehouse_chars) {
    const auto step = GetStarUpStep(hero->cid, hero->star);
    if (!step) continue;
    int filled = 0;
    for (std::size_t i = 0; i < step->item_ids.size(); ++i) {
      const int item = step->item_ids[i];
      if (At(hero->star_ups, i) > 0) {
        ++filled;
      } else if (GetItemDef(item) &&
                 CheckStarUpFusion(item, At(step->numbers, i), hero->level) == FUSION_STATE::CAN_EQUIP) {
        return true;
      }
    }
    // Six filled slots count as well, although there is nothing left to put in.
    if (filled > 5) return true;
  }
  return false;
}

}  // namespace GameDataSystem
