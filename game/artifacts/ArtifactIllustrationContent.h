// The card of an artifact in the catalogue, with what it gives when it is new.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/items.h"

class ArtifactIllustrationContent : public Component {
  COMPONENT(ArtifactIllustrationContent, Component)
  FIELD(Ref<UITexture>, m_texture);
  FIELD(Ref<UILabel>, m_lbName);
  FIELD(Ref<UILabel>, m_lbType);
  FIELD(std::array<Ref<UILabel>, 2>, m_lbValueName);
  FIELD(std::array<Ref<UILabel>, 2>, m_lbValue);
  FIELD(Ref<UILabel>, m_lbContent);

  void RefreshData(const t_item_data& artifact);
};
