#include "game/battle/SpellSystem.h"

std::vector<std::string> SpellSystem::CollectSoundIdsFromSpells(const std::vector<std::string>&) { return {}; }
std::vector<std::string> SpellSystem::CollectParticleIdsFromSpells(const std::vector<std::string>&) { return {}; }
std::vector<std::string> SpellSystem::CollectAuraSoundIdsFromAuraIds(const std::vector<std::string>&) { return {}; }
std::vector<std::string> SpellSystem::CollectParticleIdsFromAruaIds(const std::vector<std::string>&) { return {}; }
