// A whole artifact: what it is worth, and which of the player's heroes have been missing it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/cards/CharInfoUnit.h"

class FusionArtifactWindowMgr : public Component {
  COMPONENT(FusionArtifactWindowMgr, Component)
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(Ref<UISprite>, m_spriteRank);
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelInfo);
  FIELD(std::vector<Ref<UILabel>>, m_labelValueName);
  FIELD(std::vector<Ref<UILabel>>, m_labelValue);
  FIELD(std::vector<Ref<CharInfoUnit>>, m_Chars);

  void Refresh(const std::vector<Row<t_account_warehouse_char>>& heroes, int item_id);
};
