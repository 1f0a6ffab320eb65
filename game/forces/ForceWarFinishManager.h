// The player at the end of the war's day: his place, his merit, and the seat that they have earned.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class ForceWarFinishManager : public Component {
  COMPONENT(ForceWarFinishManager, Component)
  FIELD(Ref<UILabel>, m_ForceRank);
  FIELD(Ref<UILabel>, m_ForceFightPoint);
  FIELD(Ref<UILabel>, m_ForceRanking_Start);  // the seat that he has now
  FIELD(Ref<UILabel>, m_ForceRanking_End);
  FIELD(Ref<SceneObject>, m_ForceDisable);  // from there to there

  void Show();
};
