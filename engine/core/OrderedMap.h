// Maps that are walked in the order in which their keys came. An overwritten key keeps its place.
#pragma once

#include <tsl/ordered_map.h>

#include <string>
#include <string_view>

namespace engine {

template <class Key> struct KeyHash : std::hash<Key> {};
// So a text key is found by any kind of text.
template <> struct KeyHash<std::string> : std::hash<std::string_view> { using is_transparent = void; };

// A walk gives keys and values to read; `it.value()` changes one. Erasing one of many rows is slow: build anew instead
// of erasing a lot.
template <class Key, class Value> using OrderedMap = tsl::ordered_map<Key, Value, KeyHash<Key>, std::equal_to<>>;

}  // namespace engine
