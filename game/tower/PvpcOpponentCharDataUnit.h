// The cell of a hero who fights in the tower: how much health it still has.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/pvp/ArenaMember.h"

class PvpcOpponentCharDataUnit : public ArenaMember {
  COMPONENT(PvpcOpponentCharDataUnit, ArenaMember)
  FIELD(Ref<UISprite>, m_CharHpSprite);
  FIELD(Ref<SceneObject>, m_CharDeadSprite);
  FIELD(Ref<SceneObject>, m_CharDeadMask);

  void SetHealth(float part);  // from 0, dead, to 1
};
