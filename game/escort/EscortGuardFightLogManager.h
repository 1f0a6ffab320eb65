// All robbers that the cart has met on this way, the first one on top.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/app/GameEventManager.h"

class EscortGuardFightLogManager : public Component {
  COMPONENT(EscortGuardFightLogManager, Component)
  FIELD(Ref<UIGrid>, m_Grid);
  FIELD(Template<SceneObject>, m_templateRobTeam);

  OPERATION(OnClick_Hide);

 private:
  void Awake() override;
  void ShowFightLogs();
};
