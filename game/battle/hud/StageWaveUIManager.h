// Announces each wave of enemies, and counts them.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"

class StageWaveUIManager : public Component {
  COMPONENT(StageWaveUIManager, Component)
  FIELD(Ref<SceneObject>, m_waveRound);     // the banner
  FIELD(Ref<SceneObject>, m_waveAmount);    // the counter
  FIELD(Ref<SceneObject>, m_waveAmount02);  // what rolls into it
  FIELD(Ref<UILabel>, m_labelWaveCount);
  FIELD(Ref<UILabel>, m_labelWaveCount02);
  FIELD(Ref<UILabel>, m_WaveTimes);

  // The banner's clip calls these.
  OPERATION(OnWaveRoundSound) {}
  OPERATION(OnWaveAmountAnimation);
  OPERATION(OnWaveRoundEnd);

 private:
  void Awake() override;
  void Start() override;
  void ShowWaveRoundAnimation(GameEvent& event);
  std::string Count(int wave) const;

  int m_currWaveCount = 0;  // from 1
  int m_amountWaveCount = 0;
};
