// What every source file has without asking: objects, rows, vectors and the commonest of the standard library.
#pragma once

#include <algorithm>
#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/core/object.h"
#include "engine/core/rows.h"
