// How a step names the widget that it points at: by a path of names from parent to child. "*" stands for any letters,
// since cells get their names at run time. Of several that can be seen it is the first as one reads, "#3" the third:
// "Grid - Stages/*#3".
#pragma once

#include "game/game.h"

namespace TeachingTarget {

Ref<SceneObject> Find(const std::string& where);
Vec3 Middle(const SceneObject& target);  // in the world
Vec3 Show(SceneObject& target);          // the same; what a list has scrolled away comes back into view

}  // namespace TeachingTarget
