#include <limits>
#include <unordered_map>

#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

namespace {

constexpr auto NONE = std::numeric_limits<std::int64_t>::min();  // not to be made, not even 0 of it
constexpr std::int64_t ANY = std::numeric_limits<std::int64_t>::max() / 2;
constexpr int MAX_STEPS = 100;  // of recipes that need each other

// How many of a material the warehouse is enough for. Each material is counted once, however many recipes need it, so a
// table can't keep this busy. Stock that two materials need counts for both.
class Makeable {
 public:
  std::int64_t Count(int material) {
    const auto [known, first] = counts_.emplace(material, NONE);  // a recipe that needs itself makes nothing
    if (!first || steps_ == MAX_STEPS) return known->second;
    ++steps_;
    const auto recipe = Lookup(m_merge_fusion_data, material);
    const auto count = recipe && !recipe->fusion_ids.empty() ? Count(*recipe) : CountByPiece(material);
    --steps_;
    return counts_[material] = count;
  }

  std::int64_t Count(const t_merge_fusion_data& recipe) {
    if (recipe.fusion_ids.empty()) return NONE;
    auto count = ANY;
    for (std::size_t i = 0; i < recipe.fusion_ids.size(); ++i) {
      const int needed = i < recipe.numbers.size() ? recipe.numbers[i] : 0;
      if (needed <= 0) continue;
      const int material = recipe.fusion_ids[i];
      const auto made = std::max<std::int64_t>(Count(material), 0);
      count = std::min(count, (GetWarehouseFusionItemAmount(material) + made) / needed);
    }
    return count;
  }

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
  m_merge_fusion_data.clear();
  for (const auto& row : rows) AddOnce(m_merge_fusion_data, row->id, row);
}

bool CheckMergeFuison(int material, int amount) { return amount <= Makeable().Count(material); }
bool CheckMergeFusion(const Row<t_merge_fusion_data>& recipe, int amount) {
  return recipe && amount <= Makeable().Count(*recipe);
}
bool CheckMergeFusionByPiece(int material, int amount) { return amount <= Makeable::CountByPiece(material); }

}  // namespace GameDataSystem
