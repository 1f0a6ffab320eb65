// An artifact in the catalogue.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/items.h"

// A cell that is copied from a grid's template and then filled by RefreshData. The kept row lets
// the manager open the card of whichever cell was pressed.
class ArtifactIllustrationItemInterface : public Component {
  COMPONENT(ArtifactIllustrationItemInterface, Component)
  FIELD(Ref<UITexture>, m_texture);
  FIELD(Ref<UILabel>, m_lbName);
  FIELD(Ref<UISprite>, m_spriteRank);

  void RefreshData(const Row<t_item_data>& artifact);
  const Row<t_item_data>& artifact() const { return m_artifact; }

 private:
  Row<t_item_data> m_artifact;
};
