// What the sources of the store do with tables.
#pragma once

#include "game/data/GameDataSystem.h"

namespace GameDataSystem {

// All that a map holds, in its order.
template <class Map> std::vector<typename Map::mapped_type> Values(const Map& map) {
  std::vector<typename Map::mapped_type> values;
  values.reserve(map.size());
  for (const auto& [key, value] : map) values.push_back(value);
  return values;
}

// For tables of tables: the row joins those of its key.
template <class Map, class T> void AddToGroup(Map& groups, const typename Map::key_type& key, const Row<T>& row) {
  auto& group = groups[key];
  if (!group) group = MakeRow<std::remove_reference_t<decltype(*group)>>();
  group->AddData(row);
}

}  // namespace GameDataSystem
