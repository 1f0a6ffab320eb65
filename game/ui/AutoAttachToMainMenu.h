// How the screens of a scene of their own come into the lobby, and leave nothing behind when they go.
#pragma once

#include "game/game.h"

class AutoAttachToMainMenu : public Component {
  COMPONENT(AutoAttachToMainMenu, Component)
  FIELD(Ref<SceneObject>, m_anchor);  // the root of the scene's screens

 private:
  void Start() override;
  void Attach();
};

// On the root of screens: lets go of their pictures when it is destroyed, also while somebody still holds a widget.
class MenuRoot : public Component {
  COMPONENT(MenuRoot, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_fronts);  // what the scene has brought to lie over all others goes with it

 private:
  void OnDestroy() override;
};
