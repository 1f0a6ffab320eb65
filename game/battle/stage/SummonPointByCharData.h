// Calls others into the fight when somebody is hurt, once for each of its conditions.
#pragma once

#include "game/battle/FightComponent.h"
#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class SummonPointByCharData : public ParamPoint<SummonPointParam> {
  COMPONENT(SummonPointByCharData, ObjectPoint)
  std::string defaultID() const override { return "SummonPointByCharData"; }
  std::string defaultInstanceName() const override { return "Summon"; }

 private:
  void Start() override;
  void Update() override;
  void Init();
  bool IsMet(const SummonCondition& condition) const;
  void Summon();
  Vec3 Centre(const SummonUnit& unit, const Ref<SceneObject>& summoned) const;

  Ref<FightComponent> m_FightComponent;  // of whom it watches
  std::vector<SummonCondition> m_armed;
};
