#include "game/battle/hud/OptionInterface.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/StageClearManager.h"

REGISTER(OptionInterface)
SPARE_WIDGETS(OptionInterface);

void OptionInterface::Awake() {
  Listen(this, Event::GAME_OVER, &OptionInterface::OnGameOver);
  // On a guarded way the server may still refuse the end, and the player has to get out.
  if (GameGlobalMode::IsPveMode()) Listen(this, Event::ALL_STAGE_CLEAR, &OptionInterface::OnGameOver);
  Listen(this, Event::FUNCTION_UI_SHOW, [this](GameEvent&) { ShowButtons(true); });
  Listen(this, Event::FUNCTION_UI_HIDE, [this](GameEvent&) { ShowButtons(false); });
}

// A fight that is decided can no longer be left: that would make a win a defeat.
void OptionInterface::OnClickPause() {
  const auto clear = StageClearManager::Instance;
  // A burst may still be on.
  const auto fight = StageCharSystem::instance;
  const bool won = clear && clear->IsStageClear() && !fight->GetPortal();
  const bool leaves = fight && fight->m_leaves_block;  // the next block would begin behind the menu
  if (!won && !leaves && !GameGlobalVariables::m_bGameResult) dispatchEvent(Event::GAME_PAUSE);
}

void OptionInterface::OnGameOver() { m_PauseButton->GetComponent<UITapArea>()->SetEnabled(false); }

void OptionInterface::ShowButtons(bool show) {
  m_PauseButton->SetActive(show);
  m_ChatButton->SetActive(show);
}
