#include "game/battle/AuraDataMono.h"

#include "game/battle/AuraSystem.h"

Row<AuraDataMono> AuraDataMono::Find(const std::string& id) { return AuraSystem::GetAuraDataMono(id); }
