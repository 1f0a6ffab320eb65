// Until nobody asks here any more.
#pragma once

#include "game/tutorial/StoryManager.h"
#include "game/tutorial/TeachingManager.h"
