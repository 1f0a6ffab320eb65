// Tints a figure and lets it fade.
#pragma once

#include "engine/assets/Material.h"
#include "game/game.h"

class CharRenderer : public Component {
  COMPONENT(CharRenderer, Component)
  OPERATION(SetupMaterialAlpha, float fAlpha);            // keeps the colour
  void SetupMaterialColor(float fR, float fG, float fB);  // keeps the alpha

 private:
  void Awake() override;
  std::vector<MaterialPtr> m_mats;  // its own
};
