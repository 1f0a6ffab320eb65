// A button for each language that the servers speak.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/game.h"

class LanguageButtons {
 public:
  // False when there are no languages to choose from.
  bool Show(const Template<SceneObject>& button, const Ref<SceneObject>& grid);
  // Of the button that was pressed, or of a part of it; empty for any other object.
  std::string CodeOf(Ref<SceneObject> pressed) const;

 private:
  std::vector<Ref<SceneObject>> buttons_;  // named "0-uk", "1-tw"; those that are too many are hidden
};
