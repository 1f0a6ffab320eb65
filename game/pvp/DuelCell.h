// One of the heroes who wait for their duel, above the fight.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

class DuelCell : public Component {
  COMPONENT(DuelCell, Component)
  FIELD(Ref<UITexture>, CharIcon);
  FIELD(Ref<UISprite>, m_spriteWinLose);

  void Init(const std::string& char_icon, bool gray);
  void SetGray(bool gray);
  void SetMark(const std::string& sprite);
  void Stamp(bool won);
  static void WriteResult(const Ref<UILabel>& label, bool won);
};
