/*
 * Answers each spawn event by copying a template under m_PanelNode and binding the copy to the
 * fighter. Bind does what players and enemies have in common; the two handlers then add the flags
 * of the mode.
 */
#include "game/battle/hud/FightDamagePanel.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/Enemy_UI.h"
#include "game/battle/hud/Player_UI.h"

REGISTER(FightDamagePanel)

void FightDamagePanel::Awake() {
  // The pools belong to the classes and not to this panel, so what is opened here has to be
  // released in OnDestroy.
  Player_UI::m_pool.Initial();
  Enemy_UI::m_pool.Initial();
  Listen(this, Event::PLAYER_SPAWN, &FightDamagePanel::OnPlayerInstantiate);
  Listen(this, Event::ENEMY_SPAWN, &FightDamagePanel::OnEnemyInstantiate);
}

void FightDamagePanel::OnDestroy() {
  Player_UI::m_pool.Release();
  Enemy_UI::m_pool.Release();
}

void FightDamagePanel::OnPlayerInstantiate(GameEvent& evt) {
  if (!evt.gameObj) return;
  const auto display = Copy(m_Template_PlayerUI, m_PanelNode);
  Bind(display, evt.gameObj);
  if (GameGlobalMode::IsDualMode()) display->SetupEscortFlag();
  if (GameGlobalMode::IsForceWarMode()) display->SetupForceWarFlag();
}

void FightDamagePanel::OnEnemyInstantiate(GameEvent& evt) {
  if (!evt.gameObj) return;
  const auto display = Copy(m_Template_EnemyUI, m_PanelNode);
  const auto fighter = Bind(display, evt.gameObj);
  // Element and boss flag come from the character's data. Without it the display stays, bound to
  // its fighter but without these marks.
  if (!fighter || !fighter->GetCharData()) return;
  display->SetupElementSprite(fighter->GetCharData()->m_element);
  if (GameGlobalMode::IsPveMode() && fighter->GetCharData()->m_boss_flag) display->SetupBossFlag();
  if (GameGlobalMode::IsDualMode()) display->SetupOpponentFlag();
  if (GameGlobalMode::IsForceWarMode()) display->SetupForceWarOpponentFlag();
}

// Ties both sides together: the display gets its target, and the fighter's component gets the
// display. The result is empty if the centre knows no component for the fighter, so callers must
// check it before use.
Ref<FightComponent> FightDamagePanel::Bind(const Ref<Player3DUI_Interface>& display, const Ref<SceneObject>& fighter) {
  display->object().name += '-' + fighter->name;
  display->object().SetActive(true);
  display->SetAutoHideHpBar(GameGlobalMode::IsPveMode());
  display->SetupTarget(fighter);
  const auto component = FightComponentCenter::GetComponent(fighter);
  if (component) component->SetupUI(display);
  return component;
}
