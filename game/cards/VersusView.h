// Two leaders, face to face, before their teams fight.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/ui/MenuManager.h"

class VersusView : public Component {
  COMPONENT(VersusView, Component)
  FIELD(Ref<SceneObject>, m_animeFight);
  FIELD(Ref<Animation>, m_animeFight_anime);
  FIELD(Ref<UITexture>, m_textureAtk);
  FIELD(Ref<UITexture>, m_textureDef);
  FIELD(Ref<UILabel>, m_labelAtkName);
  FIELD(Ref<UILabel>, m_labelDefName);
  FIELD(Ref<UILabel>, m_labelAtkInfo);
  FIELD(Ref<UILabel>, m_labelDefInfo);

 protected:
  // The event's texts are the attacker's leader and name, then the defender's.
  void ShowLeaders(const GameEvent& evt, const std::string& clip);
  static std::string Info(int level, int fight_points);
  EscapeLock m_lock;
};
