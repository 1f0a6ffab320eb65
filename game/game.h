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
