/*
 * Enters the window in the menu manager by its object's name for as long as it is enabled.
 */
#include "game/ui/SmallWindow.h"

#include "game/ui/MenuManager.h"

REGISTER(SmallWindow)

void SmallWindow::OnEnable() { MenuManager::AddShowingMenu(object().name, {this, &SmallWindow::Close}); }
void SmallWindow::OnDisable() { MenuManager::RemoveShowingMenu(object().name); }
