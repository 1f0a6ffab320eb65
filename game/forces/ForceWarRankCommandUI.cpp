#include "game/forces/ForceWarRankCommandUI.h"

#include "game/app/StringUtility.h"
#include "game/data/LanguageStringTable.h"

REGISTER(ForceWarRankCommandUI)

void ForceWarRankCommandUI::Show(const List<Row<t_force_command_records>>& commands) {
  ForceWarOrders::Stacks stacks{};
  ForceWarOrders::Count(commands, stacks);
  m_TimeCommand = {};
  for (const auto& command : commands) {
    const int place = command ? ForceWarOrders::PlaceOf(command->command_id) : -1;
    if (place >= 0) m_TimeCommand[place] = ForceWarOrders::SecondsLeft(*command);
  }
  for (int i = 0; i < 2; ++i) {
    const auto text = LanguageStringTable::GetText("FORCE_WAR_COMMAND_USE_" + std::to_string(i + 1));
    m_CommandContentTime[i]->SetText(StringUtility::StringFormat(text, stacks[i]));
    ShowSeconds(i);
  }
  m_CommandBuffAdd->SetText(StringUtility::StringFormat(LanguageStringTable::GetText("FORCE_WAR_COMMAND_BUFF_NUM"),
                                                        static_cast<int>(ForceWarOrders::CommandBonus(stacks))));
}

void ForceWarRankCommandUI::ShowSeconds(int place) {
  const int left = static_cast<int>(m_TimeCommand[place]);
  const std::string seconds = LanguageStringTable::GetText("SECONDS");
  m_CommandSeconds[place]->SetText(m_TimeCommand[place] > 0 ? std::to_string(left) + seconds : "--");
}

void ForceWarRankCommandUI::Update() {
  for (int i = 0; i < 2; ++i) {
    if (m_TimeCommand[i] <= 0) continue;
    m_TimeCommand[i] -= Time::delta;
    ShowSeconds(i);
    if (m_TimeCommand[i] <= 0) onOver();
  }
}
