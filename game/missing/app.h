// Until nobody asks here any more.
#pragma once

#include "game/tutorial/TeachingManager.h"
#include "game/events/RichDataSystem.h"
