// What an item is, beside the place where it was touched.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"

class CharInfoUnit;
class ItemHintUnit;

class HintWindowMenuUIManager : public Component {
  COMPONENT(HintWindowMenuUIManager, Component)
  FIELD(Ref<ItemHintUnit>, objItemInfoWindow);
  FIELD(Ref<SceneObject>, objDisplay);  // all that is seen
  FIELD(Ref<SceneObject>, objMaster);
  FIELD(Ref<UISprite>, spriteMask);
  FIELD(Ref<SceneObject>, ArtifactCharList);  // the heroes whom an artifact concerns
  FIELD(std::vector<Ref<CharInfoUnit>>, Chars);
  OPERATION(OnClickCloseHintWindow);

  // Four numbers (item type, amount, item id, how it disappears), hero serial numbers if any, and where to stand.
  void ShowHintWindowByEvent(GameEvent& evt);
  void HideHintWindowByEvent(GameEvent&) { Hide(); }

 private:
  void Awake() override;
  void Start() override;
  void Hide();
  void ShowHeroes(const List<std::string>& sns);
};
