#include "game/battle/ai/ArpgAI_CharacterFlags.h"

REGISTER(ArpgAI_CharacterFlags)
