// A picture out of an atlas: whole, as a nine-slice, tiled, or filled up to a part of it.
#pragma once

#include "engine/assets/Texture.h"
#include "engine/ui/UIWidget.h"

namespace engine {

class UISprite : public UIWidget {
  COMPONENT(UISprite, UIWidget)
  enum class Kind { Simple, Sliced, Tiled, Filled };
  enum class Fill {
    Width,       // drawn narrower
    Horizontal,  // cut off, from the left
    Vertical,    // cut off, from the bottom
    Radial,      // round like a clock
  };
  FIELD(std::string, m_spriteName);
  FIELD(std::string, m_atlasName);  // empty: the one that holds the sprite in the game's theme
  FIELD(Kind, m_kind) = Kind::Simple;
  FIELD(Fill, m_fill) = Fill::Horizontal;
  FIELD(bool, m_invert) = false;  // filled from the other end
  FIELD(float, m_fillAmount) = 1;
  FIELD(bool, m_flip) = false;  // mirrored
  FIELD(bool, m_grey) = false;

  const std::string& spriteName() const { return m_spriteName; }
  // An empty or unknown name draws nothing.
  void SetSprite(std::string_view name);
  float fillAmount() const { return m_fillAmount; }
  void SetFillAmount(float amount);  // drawn between 0 and 1
  void SetGrey(bool grey);

  const AtlasPtr& atlas() const;
  const std::string& atlasName() const;  // stays when the atlas is taken away
  void SetAtlas(AtlasPtr atlas);
  const Sprite* sprite() const;  // none when nothing is drawn
  void MakePixelPerfect() override;

 private:
  FIELD(mutable AtlasPtr, atlas_);
  FIELD(bool, own_atlas_) = false;
};

}  // namespace engine
