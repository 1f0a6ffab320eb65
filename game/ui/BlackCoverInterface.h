// Black bars over what a screen of another shape shows around the interface's design.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class BlackCoverInterface : public Component {
  COMPONENT(BlackCoverInterface, Component)
  FIELD(Ref<UISprite>, m_UpCover);
  FIELD(Ref<UISprite>, m_DownCover);
  FIELD(Ref<UISprite>, m_LeftCover);
  FIELD(Ref<UISprite>, m_RightCover);
  FIELD(float, m_designWidth) = 1280;
  FIELD(float, m_designHeight) = 720;
  FIELD(bool, m_fitWidth);  // the design is as wide as the screen, else as high

  struct Size {
    int width, height;
  };
  struct Sizes {
    Size upDown, leftRight;
  };
  Sizes SetupSize(float pixels_wide, float pixels_high) const;  // never empty: a bar is a little longer than its gap

 private:
  void Start() override;
};
