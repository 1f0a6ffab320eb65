#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

// Calls an operation of this object or, if it has none of that name, of the nearest one above that has.
inline void SendToNearest(SceneObject& from, std::string_view operation, const Argument& argument) {
  for (Ref<SceneObject> object = &from; object; object = object->parent()) {
    if (object->Send(operation, argument) > 0) return;
  }
}

}  // namespace engine
