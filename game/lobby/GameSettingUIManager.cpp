/*
 * Runs a small settings window that an event opens and a click closes, and marks the chosen one of
 * its three tabs by its sprite.
 */
#include "game/lobby/GameSettingUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/lobby/GameEventDef_lobby.h"

REGISTER(GameSettingUIManager)

void GameSettingUIManager::Start() {
  Listen(this, GameEventDef::GAME_SETTING_SHOW, &GameSettingUIManager::Show);
  object().SetActive(false);
}

void GameSettingUIManager::ShowPage(const Ref<UISprite>& page) {
  for (const auto& tab : {m_GamePage, m_VideoPage, m_InfoPage}) {
    // Compares references, so the argument must be one of the three tab members.
    tab->SetSprite(tab == page ? m_current_sprite : m_hide_sprite);
  }
}

void GameSettingUIManager::OnClickClose() {
  MenuSoundManager::PlaySound("NO");
  object().SetActive(false);
}
