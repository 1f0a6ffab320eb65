/*
 * Fills a map from sprite ids to names out of a text asset, and answers look-ups from memory;
 * before Init has read the table, only ids added by hand are known.
 */
#include "game/assets/SpriteNameTable.h"

#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace SpriteNameTable {

static std::unordered_map<std::string, SpriteUseData> m_SpriteNameDict;

void Init() {
  const auto path = Assets::Path(Assets::Kind::Text, "SpriteNameTable");
  const auto text = path ? ReadText(*path) : std::nullopt;
  if (!text) return;
  // Cleared only once the new text is there, so a failed read leaves the earlier entries in place.
  m_SpriteNameDict.clear();
  for (const auto& line : Split(*text, "\n")) {
    const auto parts = Split(line, "=");
    const bool whole = parts.size() >= 3 && !parts[0].empty() && !parts[1].empty() && !parts[2].empty();
    if (whole) BuildStringKeyMap(parts[0], {parts[1], parts[2]});
  }
}

// emplace does not replace, so an id that is already known keeps its first data.
void BuildStringKeyMap(const std::string& id, const SpriteUseData& data) { m_SpriteNameDict.emplace(id, data); }
std::string GetSpriteName(const std::string& id) { return Lookup(m_SpriteNameDict, id).spriteName; }

}  // namespace SpriteNameTable
