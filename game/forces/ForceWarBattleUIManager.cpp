/*
 * Writes one side's two bonuses, once at Awake.
 */
#include "game/forces/ForceWarBattleUIManager.h"

#include "game/data/GameDataSystem_forces.h"
#include "game/data/LanguageStringTable.h"

REGISTER(ForceWarBattleUIManager)

void ForceWarBattleUIManager::Awake() {
  // The numbers lie in pairs: 0 and 1 for the player, 2 and 3 for the opponent.
  const std::size_t side = m_Index == 0 ? 0 : 2;
  const auto write = [](const Ref<UILabel>& label, int percent) {
    label->SetText(LanguageStringTable::GetText("FORCE_UI_TEXT_71_BATTLE", percent));
  };
  write(m_ForceAdd, GameDataSystem::m_ForceWar_AllBuff[side]);
  write(m_Fight_DrumAdd, GameDataSystem::m_ForceWar_AllBuff[side + 1]);
}
