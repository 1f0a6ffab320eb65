// Ground on which something happens as soon as the steered hero steps on it: a story, hidden enemies, a wave, a door.
#pragma once

#include "engine/world/Collider.h"
#include "game/battle/ParticleUnitHandler.h"
#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

struct GameEvent;

class TriggerArea : public ParamPoint<TA_params> {
  COMPONENT(TriggerArea, ObjectPoint)
  std::string defaultID() const override { return "TriggerArea"; }
  std::string defaultInstanceName() const override { return "area"; }
  void BuildParams_ToInst() override;
  void Setup() override;      // hides who is to show up later
  void StartWork() override;  // from now on it notices the hero

 private:
  void Awake() override;
  void OnTriggerEnter(Ref<Collider> other) override;
  void SetTriggered();
  void ShowGround();
  void OnStoryStart();
  void OnStoryEnd(GameEvent& evt);
  void GoOnAfterStory();
  void GoToAroundBeatup();

  bool m_bTriggered = false;
  bool m_waits_for_story = false;
  Ref<BoxCollider> m_BoxCollider;
  Ref<ParticleUnitHandler> m_shown_ground;
};
