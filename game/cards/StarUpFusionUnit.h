// How far a hero is with the six materials of the next star.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/data/GameDataSystem_heroes.h"

class StarUpFusionUnit : public Component {
  COMPONENT(StarUpFusionUnit, Component)
  FIELD(std::vector<Ref<SceneObject>>, fusions);
  FIELD(Ref<Animation>, animRedBall);    // its object is the dot: something can be done
  FIELD(Ref<SceneObject>, m_MaxFusion);  // there is no higher star

  void Refresh(const Row<t_account_warehouse_char>& hero);

 private:
  static void ShowSlot(const Ref<SceneObject>& slot, const std::string& icon, FUSION_STATE state);
  int equipStarFusion_Sum = 0;
};
