// An encounter in the list. A dot says that something waits to be collected.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/events/AdventureData.h"

class AdventureUIManager;

class EventUI_Interface : public Component {
  COMPONENT(EventUI_Interface, Component)
  FIELD(Ref<UILabel>, label);
  FIELD(Ref<UISprite>, sprite);
  FIELD(Ref<SceneObject>, GreenBall);
  OPERATION(OnClickMe);

  CHILDREN("Sprite - Paper");

  void SetValue(const Row<AdventureData>& data, bool chosen);

 private:
  void Update() override;
  void CheckGreenBallShow();
  Row<AdventureData> ref_adv_data;
  float refresh_timer = 0;
};
