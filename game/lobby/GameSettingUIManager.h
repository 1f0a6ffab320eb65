// A smaller settings window: three tabs.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"

class GameSettingUIManager : public Component {
  COMPONENT(GameSettingUIManager, Component)
  FIELD(Ref<UISprite>, m_GamePage);
  FIELD(Ref<UISprite>, m_VideoPage);
  FIELD(Ref<UISprite>, m_InfoPage);
  // ShowPage gives this sprite to the chosen tab and m_hide_sprite to the other two.
  FIELD(std::string, m_current_sprite) = "tag_bg_01r";
  FIELD(std::string, m_hide_sprite) = "tag_bg_01";

  // Changes the tab sprites and nothing else. Show does not call ShowPage, so reopening the window
  // keeps the tab that was chosen last.
  OPERATION(OnClickPageGame) { ShowPage(m_GamePage); }
  OPERATION(OnClickPageVideo) { ShowPage(m_VideoPage); }
  OPERATION(OnClickPageInfo) { ShowPage(m_InfoPage); }
  OPERATION(OnClickClose);

 private:
  void Start() override;
  void Show(GameEvent&) { object().SetActive(true); }
  void ShowPage(const Ref<UISprite>& page);
};
