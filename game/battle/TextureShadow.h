// A shadow that grows smaller the higher a fighter flies.
#pragma once

#include "game/battle/ShadowProjectorSource.h"

class TextureShadow : public ShadowProjectorSource {
  COMPONENT(TextureShadow, ShadowProjectorSource)
 protected:
  float SizeAt(float height) const override;
};
