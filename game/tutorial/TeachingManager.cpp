#include "game/tutorial/TeachingManager.h"

#include "game/data/GameDataSystem.h"

// The next player has learnt nothing yet.
static const bool forgets = GameDataSystem::AtClearAccount([] { TeachingManager::passed.clear(); });
