#include "game/missing/net.h"

void GameDataSystem::DbLogProcess(const List<std::string>&) {}
