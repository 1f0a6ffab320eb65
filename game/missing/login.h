// Until nobody asks here any more.
#pragma once

#include "game/social/MailCacheSystem.h"
#include "game/social/RevengeMailCacheSystem.h"
