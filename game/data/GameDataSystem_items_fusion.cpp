/*
 * Answers whether the warehouse is enough to make so many of a material, and keeps the tables for
 * fusion and for exchanging heroes and their pieces. A count follows the recipes down through
 * their ingredients and falls back to pieces where a material has no recipe. It compares as a
 * 64-bit number, in which special values stand for what can't be made and what has no limit.
 */
#include <limits>
#include <unordered_map>

#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

namespace {

constexpr auto NONE = std::numeric_limits<std::int64_t>::min();  // not to be made, not even 0 of it
// Half of the maximum, so that the held amount can be added to it without overflow.
constexpr std::int64_t ANY = std::numeric_limits<std::int64_t>::max() / 2;
constexpr int MAX_STEPS = 100;  // of recipes that need each other

// How many of a material the warehouse is enough for. Each material is counted once, however many recipes need it, so a
// table can't keep this busy. Stock that two materials need counts for both.
class Makeable {
 public:
  std::int64_t Count(int material) {
    // The entry is made before the recipe is followed, which ends circles. If A needs B and B
    // needs A, the inner question about A finds NONE, and B is counted from the stock of A alone.
    const auto [known, first] = counts_.emplace(material, NONE);  // a recipe that needs itself makes nothing
    if (!first || steps_ == MAX_STEPS) return known->second;
    ++steps_;
    const auto recipe = Lookup(m_merge_fusion_data, material);
    const auto count = recipe && !recipe->fusion_ids.empty() ? Count(*recipe) : CountByPiece(material);
    --steps_;
    // Written by key and not through known, because the nested calls insert into the map, and a
    // rehash makes its iterators invalid.
    return counts_[material] = count;
  }

  // The scarcest ingredient decides. With 7 available where 2 are needed and 8 where 3 are needed,
  // 3 and 2 are possible, so the result is 2.
  std::int64_t Count(const t_merge_fusion_data& recipe) {
    if (recipe.fusion_ids.empty()) return NONE;
    auto count = ANY;
    for (std::size_t i = 0; i < recipe.fusion_ids.size(); ++i) {
      const int needed = i < recipe.numbers.size() ? recipe.numbers[i] : 0;
      // An ingredient without a positive number sets no limit, and this also keeps the division
      // below from a zero.
      if (needed <= 0) continue;
      const int material = recipe.fusion_ids[i];
      // NONE is raised to 0 here, because an ingredient that can't be made may still be in stock.
      const auto made = std::max<std::int64_t>(Count(material), 0);
      count = std::min(count, (GetWarehouseFusionItemAmount(material) + made) / needed);
    }
    return count;
  }

  // int_tag is how many pieces one material takes: 25 held at 10 each make 2. If it isn't
  // positive, holding the piece entry is enough for any amount.
  static std::int64_t CountByPiece(int material) {
    const auto piece = Lookup(m_piece_to_fusion_dict, material);
    const auto held = piece ? GetPiecesItem(std::to_string(piece->guid)) : nullptr;
    if (!held) return NONE;
    return piece->int_tag > 0 ? held->numbers / piece->int_tag : ANY;
  }

 private:
  std::unordered_map<int, std::int64_t> counts_;
  int steps_ = 0;
};

}  // namespace

void SetupFusionData(const List<Row<t_merge_fusion_data>>& rows) {
  own::m_merge_fusion_data.clear();
  for (const auto& row : rows) AddOnce(own::m_merge_fusion_data, row->id, row);
}

// A new Makeable for each question, as its counts hold just as long as the warehouse doesn't
// change.
bool CheckMergeFuison(int material, int amount) { return amount <= Makeable().Count(material); }
bool CheckMergeFusion(const Row<t_merge_fusion_data>& recipe, int amount) {
  return recipe && amount <= Makeable().Count(*recipe);
}
bool CheckMergeFusionByPiece(int material, int amount) { return amount <= Makeable::CountByPiece(material); }

List<int> GetEquipStarUpExpFusion() {
  // An empty list means not yet filled. InitEquipStarUpExpFusion never leaves it empty, so the
  // costs are read once.
  if (m_equip_star_up_exp_fusion.empty()) InitEquipStarUpExpFusion();
  return m_equip_star_up_exp_fusion;
}

void InitEquipStarUpExpFusion() {
  own::m_equip_star_up_exp_fusion = std::vector<int>();
  const auto count = GetGameCostData("equip_star_fusion_cnt");
  // The entries are numbered from 1, and the first missing one ends the list even if the count is
  // higher.
  for (int i = 1; count && i <= count->_value; ++i) {
    const auto item = GetGameCostData("equip_star_fusion_" + std::to_string(i));
    if (!item) break;
    own::m_equip_star_up_exp_fusion.push_back(item->_value);
  }
  if (m_equip_star_up_exp_fusion.empty()) own::m_equip_star_up_exp_fusion = std::vector{877, 878, 879, 880, 881};
}

void BuildActivityPiecesFusionSchedule(const List<Row<t_activity_pieces_fusion_schedule>>& rows) {
  own::m_activity_pieces_fusion_schedule.clear();
  for (const auto& row : rows) own::m_activity_pieces_fusion_schedule[row->schedule_sn].push_back(row);
}
void BuildActivityPiecesFusionData(const List<Row<t_activity_pieces_fusion_data>>& rows) {
  own::m_activity_pieces_fusion_data.clear();
  for (const auto& row : rows) own::m_activity_pieces_fusion_data[row->fusion_type].push_back(row);
}

// Returns the money, which grows with the level: a base of 100 and 5 per level make 200 at level
// 20. Without a row it returns 0 and leaves both references untouched.
int CalcExchangeHeroPoints(int crank, int talent, int level, int& hero_points, int& hero_exp) {
  const auto row = Lookup(m_market_exchange_hero_data_dict, Join("-", crank, talent));
  if (!row) return 0;
  hero_points = row->points_base;
  hero_exp = 0;
  return row->money_base + level * row->exp_level_base;
}

bool TryGetExcCharPieceUnitPrice(int crank, int talent, int& hero_points, int& money) {
  return TryGetExcCharPieceValues(crank, talent, 1, hero_points, money);
}
bool TryGetExcCharPieceValues(int crank, int talent, int pieces, int& hero_points, int& money) {
  const auto row = Lookup(m_market_exchange_hero_data_dict, Join("-", crank, talent));
  // One positive part is enough for a price. Otherwise both results are set to 0, so callers never
  // read old values.
  const bool has_price = row && (row->points_base > 0 || row->money_base > 0);
  hero_points = has_price ? pieces * row->points_base : 0;
  money = has_price ? pieces * row->money_base : 0;
  return has_price;
}

// Rows are added to those already there, and one with the same max_rank is replaced.
void SetupExchangeTrainCostData(const List<Row<t_exchange_train_cost_data>>& rows) {
  for (const auto& row : rows) own::m_exchange_train_cost_data[row->max_rank] = row;
}

}  // namespace GameDataSystem
