// Who fights a duel on one side, and how he is.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "game/game.h"

struct CharData;

class DuelPlate : public Component {
  COMPONENT(DuelPlate, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelLv);
  FIELD(Ref<UILabel>, m_labelHp);
  FIELD(Ref<UIProgressBar>, m_sliderHp);
  FIELD(Ref<UISprite>, m_spriteElement);

  void Show(const CharData& fighter, int level);
  void SetHp(int hp, int most);

 private:
  void Awake() override;
};
