// What is put up on a stage for one fight: a ground of its own, things beside the way, and the far hills of a place.
// The stage goes on saying where one can walk.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

// By the table "sets", for the fight of this layout ("2_5_1_C"); a stage without a set stays as it is.
void PutUpSet(SceneObject& stage, std::string_view layout);

}  // namespace engine
