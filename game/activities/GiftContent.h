// One of the things in a present, as the older sign-in boards and their windows show it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/activities/RewardItem.h"

class GiftContent : public Component {
  COMPONENT(GiftContent, Component)
  FIELD_NAMED("Texture - Icon", m_texture, Ref<UITexture>);
  FIELD_NAMED("Sprite - RankFrame", m_frame, Ref<UISprite>);
  FIELD_NAMED("Sprite - Attribute", m_attribute, Ref<UISprite>);
  FIELD_NAMED("Sprite - Glass", m_glass, Ref<SceneObject>);  // on a hero's corners
  FIELD_NAMED("Sprite - Light", m_light, Ref<SceneObject>);  // behind heroes
  FIELD_NAMED("Label - Name", m_name, Ref<UILabel>);
  FIELD_NAMED("Label - Amount", m_amount, Ref<UILabel>);

  void Refresh(const RewardItem& item);
};

void ShowContents(const Ref<UIGrid>& grid, const std::vector<RewardItem>& items);
