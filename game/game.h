// What every file of the game uses: objects and components of the engine, rows and texts.
#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/SceneObject.h"
#include "engine/core/rows.h"

using namespace engine;

// A row with default values, or with those of another: MakeRow<t_item_data>(), MakeRow(*row).
template <class T> Row<T> MakeRow(const T& values = {}) { return std::make_shared<T>(values); }

// What a map holds under a key. A missing row, 0 or an empty text when there is nothing.
template <class Map> typename Map::mapped_type Lookup(const Map& map, const typename Map::key_type& key) {
  const auto found = map.find(key);
  return found == map.end() ? typename Map::mapped_type() : found->second;
}
// The same in a map of maps, under one key and then the other.
template <class Map, class Key> auto Lookup(const Map& map, const typename Map::key_type& key, const Key& inner_key) {
  const auto found = map.find(key);
  return found == map.end() ? typename Map::mapped_type::mapped_type() : Lookup(found->second, inner_key);
}

// The values with a text between them. Many tables have keys like "1-2-3": Join("-", chapter_id, stage_id, rank_id).
template <class... Values> std::string Join(std::string_view between, const Values&... values) {
  std::string text;
  const auto add = [&](const auto& value) {
    if constexpr (requires { std::to_string(value); }) {
      text += std::to_string(value);
    } else {
      text += value;
    }
    text += between;
  };
  (add(values), ...);
  text.resize(text.size() - between.size());
  return text;
}
