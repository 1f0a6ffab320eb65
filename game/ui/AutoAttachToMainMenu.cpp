/*
 * Start passes the scene's screens to MenuScenes, directly or once FindAllAtlasTextures calls
 * back, and the helper then destroys itself. MenuRoot works at the other end, clearing textures
 * and destroying the roots of its fronts, skipping those that are empty.
 */
#include "game/ui/AutoAttachToMainMenu.h"

#include "engine/ui/UITexture.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/UIAtlasLoader.h"
#include "game/ui/MenuScenes.h"

REGISTER(AutoAttachToMainMenu)
REGISTER(MenuRoot)

void AutoAttachToMainMenu::Start() {
  if (!m_anchor || !GameGlobalVariables::m_AutoResetAtlas) return Attach();
  m_anchor->GetOrAdd<AutoReleaseAtlas>()->FindAllAtlasTextures({this, &AutoAttachToMainMenu::Attach});
}

void AutoAttachToMainMenu::Attach() {
  if (const auto menus = MenuScenes::instance) {
    menus->AttachMenu(m_anchor);
    menus->EndAsyncLoadMenuFromStage();
  }
  object().DestroyLater(0.01f);
}

void MenuRoot::OnDestroy() {
  for (const auto& picture : object().GetComponentsInChildren<UITexture>()) picture->SetTexture(nullptr);
  for (const auto& front : m_fronts) {
    if (front) front->root()->Destroy();
  }
}
