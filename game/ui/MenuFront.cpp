/*
 * Destroys its whole tree after a scene load that finds no MenuManager.
 */
#include "game/ui/MenuFront.h"

#include "game/ui/MenuManager.h"

REGISTER(MenuFront)

void MenuFront::OnSceneLoaded(const std::string&) {
  if (!MenuManager::instance) object().root()->Destroy();
}
