// How a step names the widget that it points at: by a path of names from parent to child. "*" stands for any letters,
// since cells get their names at run time. Of several that can be seen it is the first as one reads, "#3" the third:
// "Grid - Stages/*#3".
#pragma once

#include "game/game.h"

namespace TeachingTarget {

Ref<SceneObject> Find(const std::string& where);
// The widget's middle in the world. What a list has scrolled away comes back into view.
Vec3 Show(SceneObject& target);

}  // namespace TeachingTarget
