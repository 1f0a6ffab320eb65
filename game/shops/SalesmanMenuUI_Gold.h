// Says that there is not enough gold leaf.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"

// Derives from Component and not from SalesmanMenuUI: it has no goods and no request, just a text
// and a way to dismiss it.
class SalesmanMenuUI_Gold : public Component {
  COMPONENT(SalesmanMenuUI_Gold, Component)
  FIELD(Ref<UILabel>, labelText);
  FIELD(Ref<SceneObject>, nodeBuyNotice);
  OPERATION(OnClick_Confirm) { object().SetActive(false); }

 private:
  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;
  void Show(GameEvent& evt);
};
