/*
 * Lets a guard choose a road and asks the server for the cart that goes there. A click sends the
 * cards out, and once they are gone the road is stored and requested. The answer either opens the
 * cart screen or brings the cards back for another try.
 */
#include "game/escort/EscortPathManager.h"

#include "engine/formats/Text.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EscortPathManager)

void EscortPathManager::Awake() {
  Listen(this, Event::ESCORT_PATH_SHOW, &EscortPathManager::PathMenuShow);
  object().SetActive(false);
}

void EscortPathManager::PathMenuShow() {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}
void EscortPathManager::ShowMenu() {
  for (const auto& path : escortPaths) path->LoadingBGTex();
  object().SetActive(true);
}
void EscortPathManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

void EscortPathManager::OnClickPath(std::string path) {
  const int id = ToInt(path);
  // The number is checked first, so that a bad one doesn't lock the screen. After that m_leaving
  // holds off further clicks while cards and request are under way.
  if (id < 1 || std::exchange(m_leaving, true)) return;
  StartRoutine(Leave(id));
}

Routine EscortPathManager::Leave(int path) {
  m_cards->GoOut();
  co_await Seconds(m_cards->Outduration);
  MenuSoundManager::PlaySound("UI_UB_start");
  GameDataSystem::own::m_escort_guard_path_id = path;
  AppNetworkSystem::SelectEscortGuardPath(path, {this, &EscortPathManager::Response_SelectPath});
}

// The code is the cart.
void EscortPathManager::Response_SelectPath(const Row<WWWResponse>&, int code, const std::string&) {
  if (!object().active()) return;
  if (code < 1) {
    // Without this no road could be clicked again. After a success OnDisable does the same.
    m_leaving = false;
    return m_cards->ComeIn();
  }
  GameDataSystem::own::m_escort_guard_cart_id = code;
  dispatchEvent(Event::ESCORT_GUARD_CART_SHOW, {.iData = code});
  object().SetActive(false);
}
