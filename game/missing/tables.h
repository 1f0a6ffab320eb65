// Until nobody asks here any more.
#pragma once

#include "game/tutorial/TeachingDef.h"
