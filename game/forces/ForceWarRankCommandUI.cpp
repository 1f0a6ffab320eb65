/*
 * Keeps one force's orders on display. Show takes the list over and draws at once; Update then
 * counts anew every frame, since orders run out without any event.
 */
#include "game/forces/ForceWarRankCommandUI.h"

#include "game/data/LanguageStringTable.h"

REGISTER(ForceWarRankCommandUI)

void ForceWarRankCommandUI::Show(const List<Row<t_force_command_records>>& commands) {
  m_commands = commands;
  Update();
}

void ForceWarRankCommandUI::Update() {
  const auto write = [](const Ref<UILabel>& label, const std::string& id, int number) {
    label->SetText(LanguageStringTable::GetText(id, number));
  };
  ForceWarOrders::Stacks stacks{};
  ForceWarOrders::Count(m_commands, stacks);
  for (int i = 0; i < 2; ++i) {
    write(m_CommandContentTime[i], "FORCE_WAR_COMMAND_USE_" + std::to_string(i + 1), stacks[i]);
    // Written here because the loop below skips orders that are over.
    if (stacks[i] == 0) m_CommandSeconds[i]->SetText("--");
  }
  write(m_CommandBuffAdd, "FORCE_WAR_COMMAND_BUFF_NUM", static_cast<int>(ForceWarOrders::CommandBonus(stacks)));
  for (const auto& command : m_commands) {
    const int place = command ? ForceWarOrders::PlaceOf(command->command_id) : -1;
    // Whole seconds, cut off: in the last fraction of one the label keeps its text until the stack
    // drops to 0.
    const int left = place < 0 ? 0 : static_cast<int>(ForceWarOrders::SecondsLeft(*command));
    if (left > 0) m_CommandSeconds[place]->SetText(std::to_string(left) + LanguageStringTable::GetText("SECONDS"));
  }
}
