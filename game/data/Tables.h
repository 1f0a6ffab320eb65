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

// A table that takes the place of the one before; of rows with the same key, the last one counts. An answer without the
// table changes nothing.
template <class Map, class T, class Key> void Replace(Map& map, const List<Row<T>>& rows, Key T::*key) {
  if (!rows) return;
  map.clear();
  for (const auto& row : rows) map[*row.*key] = row;
}

// For lists that name each thing once.
template <class T> void AddNew(List<T>& list, const T& item) {
  if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

// For tables of tables: the row joins those of its key.
template <class Map, class T> void AddToGroup(Map& groups, const typename Map::key_type& key, const Row<T>& row) {
  auto& group = groups[key];
  if (!group) group = MakeRow<std::remove_reference_t<decltype(*group)>>();
  group->AddData(row);
}

}  // namespace GameDataSystem
