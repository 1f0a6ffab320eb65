#pragma once

#include "game/game.h"

namespace engine {
class UITexture;
}

// The picture on a loading screen: the one that was chosen on the way. It tells the screen's root when it is there.
class StageLoadingHint : public Component {
  COMPONENT(StageLoadingHint, Component)
  FIELD(Ref<UITexture>, m_uiLoadingBg);

 private:
  void Awake() override;
  void Start() override;
  void TellRoot();
};
