/*
 * Looks up a hero in one of a scene's lists, by position or by id, and gives null instead of
 * failing when there is none.
 */
#include "game/battle/stage/SceneEditorChars.h"

REGISTER(SceneEditorChars)

const SceneCharacterData* SceneEditorChars::GetCharacterDataSafely(const std::vector<SceneCharacterData>& heroes,
                                                                   int index) {
  return index >= 0 && index < static_cast<int>(heroes.size()) ? &heroes[index] : nullptr;
}

const SceneCharacterData* SceneEditorChars::GetCharacterDataById(const std::vector<SceneCharacterData>& heroes,
                                                                 const std::string& id) {
  // The first entry with this id wins when there are several.
  const auto found = std::ranges::find(heroes, id, &SceneCharacterData::strCid);
  return found == heroes.end() ? nullptr : &*found;
}
