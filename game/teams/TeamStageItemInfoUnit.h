// What a reward box holds.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

// A declaration is enough here, since Refresh takes the reward by reference.
struct t_reward_item;

class TeamStageItemInfoUnit : public Component {
  COMPONENT(TeamStageItemInfoUnit, Component)
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UISprite>, spritePiece);

  // The reward isn't kept, so a change to it shows after another call.
  void Refresh(const t_reward_item& reward);
};
