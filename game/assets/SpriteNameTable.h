// Sprites by the ids that the game's tables use.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

namespace SpriteNameTable {

struct SpriteUseData {
  std::string spriteName;
  std::string atlasName;
};

// Reads the table that the application brings along: lines "id=sprite=atlas", the first one of an id counts.
void Init();
void BuildStringKeyMap(const std::string& id, const SpriteUseData& data);
std::string GetSpriteName(const std::string& id);  // empty for an unknown one

}  // namespace SpriteNameTable

namespace WidgetExtensionMethods {
inline void SetSpriteNameByID(const Ref<UISprite>& sprite, const std::string& id) {
  sprite->SetSprite(SpriteNameTable::GetSpriteName(id));
}
}  // namespace WidgetExtensionMethods
