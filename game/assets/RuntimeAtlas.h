// Puts the pictures of many widgets on one sheet, once they have had time to arrive: then they are drawn together.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/game.h"

class RuntimeAtlas : public Component {
  COMPONENT(RuntimeAtlas, Component)
  FIELD(std::vector<Ref<UITexture>>, UIDict);
  static constexpr int atlas_maxsize = 8192;  // of each side; what does not fit stays as it is

 private:
  void Start() override { CallLater(5, &RuntimeAtlas::MakeAtlas); }
  void MakeAtlas();
};
