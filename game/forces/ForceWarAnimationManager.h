// Whom the player meets in the war, before the fight begins.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/cards/VersusView.h"
#include "game/forces/GameEventDef_forces.h"

class ForceWarAnimationManager : public VersusView {
  COMPONENT(ForceWarAnimationManager, VersusView)
  FIELD(Ref<UISprite>, m_SelfForceIcon);
  FIELD(Ref<UISprite>, m_OtherForceIcon);

  OPERATION(OnForceWarFightAnimeEnd) { dispatchEvent(Event::FORCE_WAR_ANIMATION_END); }

 private:
  void Awake() override;
  void QuickFightShow(GameEvent& evt);
};
