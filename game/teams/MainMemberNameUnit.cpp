#include "game/teams/MainMemberNameUnit.h"

REGISTER(MainMemberNameUnit)
