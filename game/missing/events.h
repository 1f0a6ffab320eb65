// Until nobody asks here any more.
#pragma once

#include "game/events/RichDataSystem.h"
