// Orders that the leaders of a force call out: each holds for a while and makes all its members stronger.
#pragma once

#include "game/data/GameDataSystem_forces.h"

enum RankingSkillId { All_Fire = 1, All_Live, Add_Power };

namespace ForceWarOrders {

// As GameDataSystem::m_ForceAddAllStateSelf counts them: the orders to strike, those to push, and whether somebody has
// been talked up himself.
using Stacks = std::array<int, 3>;

// Which of them count for health and attack, by their place in Stacks; -1 for the one that only raises the fallen.
int PlaceOf(int command_id);
float SecondsLeft(const t_force_command_records& command);                       // none without an end
void Count(const List<Row<t_force_command_records>>& commands, Stacks& stacks);  // leaves the last one
int InTheAir();                                                                  // of all forces

// Percent of health and attack, as auras of the fight give them.
void ReadBonus();
float CommandBonus(const Stacks& stacks);
float InspireBonus(const Stacks& stacks);

}  // namespace ForceWarOrders
