// Where to get a thing: stages that drop it, and other places that have it.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITexture.h"
#include "game/inventory/ItemSourceUnit.h"

class ItemSourceHint : public Component {
  COMPONENT(ItemSourceHint, Component)
  FIELD(SourceHintType, sourceHintType) = SourceHintType::charStarUp;
  FIELD(std::vector<Ref<ItemSourceUnit>>, objSourceStage);  // three stages at most
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<SceneObject>, m_objAmount);
  FIELD(Ref<UILabel>, m_labelRequire);
  FIELD(Ref<UISprite>, m_spriteElement);
  FIELD(Ref<UIScrollView>, m_panelSourceList);
  FIELD(Ref<UIGrid>, m_gridSource);    // the other places
  FIELD(Ref<SceneObject>, m_objHide);  // keeps entries that nobody needs now
  FIELD(Ref<SceneObject>, m_nodeFrame);

  OPERATION(HideItemSourceHint) { object().SetActive(false); }
  void SetItemDetail(int item_id, int require_num);

 private:
  void Awake() override;
  void ShowPicture(Ref<UITexture>) { m_textureIcon->object().SetActive(true); }
  void SetStageHint(int item_id);
  void SetSourceHint(const std::string& sources);
  std::vector<Ref<SceneObject>> m_cache_source_hint_unit;
};
