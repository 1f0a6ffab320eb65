// A button of the lobby that leads to one activity.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

class ActivitesButtonUnit : public Component {
  COMPONENT(ActivitesButtonUnit, Component)
  FIELD(Ref<UITexture>, m_TextureCharIcon);
  FIELD(Ref<UISprite>, m_SpriteIcon);
  FIELD(Ref<UILabel>, m_ButtonName);
  FIELD(Ref<SceneObject>, TextureLight);
  FIELD(Ref<SceneObject>, RedBall);

  OPERATION(OnClickButton);
  // With a hero's head, or with the picture of the kind of activity.
  void ResetUnit(const std::string& sn, int type, const std::string& hero, const std::string& text);

 private:
  std::string m_activity_sn;
  int m_activity_type = 0;
};
