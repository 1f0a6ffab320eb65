// An artifact in the list of their screen.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/items.h"

// A cell of the artifact list. Set fills it, while SetSelect moves the mark separately, so a new
// choice does not need the cells filled again.
class ArtifactItem : public Component {
  COMPONENT(ArtifactItem, Component)
  FIELD(Ref<UITexture>, m_texIcon);
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UISprite>, m_spriteRank);
  FIELD(Ref<SceneObject>, m_spriteSelect);
  FIELD(Ref<SceneObject>, GreenBall);  // all corners are there

  void Set(const Row<t_item_data>& artifact, bool whole);
  void SetSelect(bool selected) { m_spriteSelect->SetActive(selected); }
  // Gives 0 while no artifact is set.
  int artifact() const { return m_artifact ? m_artifact->guid : 0; }

 private:
  Row<t_item_data> m_artifact;
};
