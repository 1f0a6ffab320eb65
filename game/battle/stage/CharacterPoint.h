// Where an enemy, a boss or a bystander is to stand.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class CharDataLink;

class CharacterPoint : public ParamPoint<CP_params> {
  COMPONENT(CharacterPoint, ObjectPoint)
  std::string defaultInstanceName() const override { return "enemy"; }

  // Puts him there; once more with each call. Then the point goes, unless it belongs to a summon.
  Ref<SceneObject> CreateSceneObject() override;

 private:
  void CreateFigure();
  void CreateNPC();
  void CreateEnemy();
  void SetupMind() const;
  void SetupLevels(const Ref<CharDataLink>& link) const;
};
