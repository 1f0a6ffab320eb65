// Which upgrade is it to be? Those that the team is too young for are locked.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/upgrades/StrengthenManager.h"

class StrengthenOptionMenuUI : public Component {
  COMPONENT(StrengthenOptionMenuUI, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_objLock);  // strengthen, polish, stars
  FIELD(std::vector<Ref<UILabel>>, m_labelDescription);
  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_Close);
  OPERATION(OnClick_Strengthen, Ref<SceneObject> node);

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void OnSelect_Strengthen(STRENGTHEN_TYPE type);
};
