// A corner on the board of the artifacts' screen.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/items.h"

class ArtifactPieceItem : public Component {
  COMPONENT(ArtifactPieceItem, Component)
  FIELD(Ref<SceneObject>, m_node_On);
  FIELD(Ref<SceneObject>, m_node_Off);
  FIELD(Ref<UITexture>, m_texIcon);
  FIELD(Ref<UISprite>, m_spriteCorner);
  FIELD(Ref<UISprite>, m_spriteCrowbar);  // it can be fetched
  FIELD(Ref<UILabel>, m_labelAmount);
  FIELD(Ref<UILabel>, m_labelNum);

  void Set(const Row<t_item_data>& piece, int number, int amount);  // none: the place is not used
  int piece() const { return m_piece; }

 private:
  int m_piece = 0;
};
