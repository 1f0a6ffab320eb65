#define MAKE_FIELDS
#include "game/data/GameDataSystem_training.h"
