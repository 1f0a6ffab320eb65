// The lord of a chapter on the map: the player who has fought there best.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

struct t_chapter_lords_records;

class MapLordIconUnit : public Component {
  COMPONENT(MapLordIconUnit, Component)
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UISprite>, spriteFrame);
  FIELD(Ref<UILabel>, labelTitle);
  FIELD(Ref<UILabel>, labelName);

  void Refresh(const Row<t_chapter_lords_records>& lord, bool open);  // there may be none yet
};
