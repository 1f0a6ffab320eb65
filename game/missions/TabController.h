// Tabs over the lobby: each has a button, which can count things, and a page. No scene of the game holds it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

class TabController : public Component {
  COMPONENT(TabController, Component)
  struct TabAndPage {
    RECORD(TabAndPage)
    FIELD(Ref<SceneObject>, m_button);
    FIELD(Ref<SceneObject>, m_page);
  };
  // How a button looks. Its sprites are known by their names, and those that differ end in 1 when it is chosen.
  class Tab {
   public:
    explicit Tab(SceneObject& button);
    void On();
    void Off();
    void NotifyOn(const std::string& text = "");  // "N" for news
    void NotifyOn(int count) { NotifyOn(std::to_string(count)); }

   private:
    void SetBadge(float alpha);
    std::map<std::string, Ref<UISprite>> m_sprites;
    Ref<UILabel> stateLabel;
  };
  FIELD(std::vector<TabAndPage>, m_switches);
  std::vector<Tab> m_tabs;  // of the first ones that have both

  OPERATION(Show);
  OPERATION(Off);
  OPERATION(HideMenu) { Off(); }
  OPERATION(Switch, Ref<SceneObject> button);

 private:
  void Awake() override;
  void Start() override;
};
