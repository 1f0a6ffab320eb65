#include "engine/core/object.h"
