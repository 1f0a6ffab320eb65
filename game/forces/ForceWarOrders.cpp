/*
 * Turns the records of orders into stacks and stacks into percent. An order counts while its end
 * lies ahead, so the results change with the clock and have to be asked for again. ReadBonus must
 * have run before the percentages are those of the auras.
 */
#include "game/forces/ForceWarOrders.h"

#include "game/app/AppTime.h"
#include "game/battle/AuraSystem.h"

namespace ForceWarOrders {

int PlaceOf(int command_id) { return command_id == All_Fire ? 0 : command_id == Add_Power ? 1 : -1; }

float SecondsLeft(const t_force_command_records& command) {
  const auto end = TimeTool::FindDateTime(command.limit_time);
  // Negative once the end has passed, so callers compare with 0.
  return end ? std::chrono::duration<float>(*end - AppTime::CurrentDateTime()).count() : 0;
}

void Count(const List<Row<t_force_command_records>>& commands, Stacks& stacks) {
  stacks[0] = stacks[1] = 0;
  for (const auto& command : commands) {
    const int place = command ? PlaceOf(command->command_id) : -1;
    // The record carries its own count, so a later one for the same order replaces the earlier
    // instead of adding to it.
    if (place >= 0 && SecondsLeft(*command) > 0) stacks[place] = command->command_stack;
  }
}

int InTheAir() {
  const auto holds = [](const auto& command) { return command && SecondsLeft(*command) > 0; };
  return static_cast<int>(std::ranges::count_if(GameDataSystem::m_force_command_self, holds) +
                          std::ranges::count_if(GameDataSystem::m_force_command_else, holds));
}

void ReadBonus() {
  for (std::size_t i = 0; i < GameDataSystem::m_ForceCommandData.size(); ++i) {
    // Auras are numbered from 1. One that is missing or empty leaves the old value standing.
    const auto aura = AuraSystem::GetAuraDataMono("Force_Battle_Buff_" + std::to_string(i + 1));
    if (aura && !aura->m_AuraEffect.empty())
      GameDataSystem::own::m_ForceCommandData[i] = aura->m_AuraEffect[0].m_percentage;
  }
}

float CommandBonus(const Stacks& stacks) {
  const auto& percent = GameDataSystem::m_ForceCommandData;
  // Three stacks at 2 and two at 5 make 16 percent.
  return static_cast<float>(stacks[0]) * percent[0] + static_cast<float>(stacks[1]) * percent[1];
}
float InspireBonus(const Stacks& stacks) {
  return static_cast<float>(stacks[2]) * GameDataSystem::m_ForceCommandData[2];
}

}  // namespace ForceWarOrders
