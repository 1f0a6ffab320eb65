// Tells of what is pressed among the bonds of a hero who isn't the player's yet.
#pragma once

#include "game/cards/ItemInfoUnit.h"

class GetRoleInfoMenuManager_KarmaDetail : public Component {
  COMPONENT(GetRoleInfoMenuManager_KarmaDetail, Component)
  FIELD(Ref<SceneObject>, karmaDetail);
  FIELD(Ref<SceneObject>, m_NodeMask);  // behind it

  OPERATION(OnPress_Condition, Ref<SceneObject> cell);
  OPERATION(OnClick_CloseKarmaDetail);

 private:
  void OnEnable() override { OnClick_CloseKarmaDetail(); }
};
