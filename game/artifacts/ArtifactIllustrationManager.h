// The catalogue of all artifacts, a list for each rank, and the card of one.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/artifacts/ArtifactIllustrationContent.h"
#include "game/data/records/items.h"

class ArtifactIllustrationManager : public Component {
  COMPONENT(ArtifactIllustrationManager, Component)
  FIELD(std::array<Ref<UIGrid>, 3>, m_IllustrationGrid);  // ranks 4 and 5, and all others
  FIELD(std::array<Ref<UIScrollView>, 3>, m_IllustrationScroll);
  FIELD(Ref<SceneObject>, m_IllustrationMask);
  FIELD(Ref<ArtifactIllustrationContent>, m_IllustrationUnit);

  OPERATION(OnClick_IllustrationUnit, Ref<SceneObject> cell);
  OPERATION(OnClick_IllustrationUnitMask) { m_IllustrationMask->SetActive(false); }

 private:
  void Awake() override;
  void ShowMenu();
};
