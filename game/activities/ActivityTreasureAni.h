// Stands on the bowls, whose animation calls it.
#pragma once

#include "game/activities/ActivityTreasureManager.h"

class ActivityTreasureAni : public Component {
  COMPONENT(ActivityTreasureAni, Component)
  FIELD(Ref<ActivityTreasureManager>, m_manager);
  OPERATION(AniFinish) { m_manager->AniFinish(); }
};
