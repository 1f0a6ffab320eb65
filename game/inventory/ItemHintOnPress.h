#pragma once

#include "game/game.h"

// Explains the thing that its object shows, for as long as a finger rests on it.
class ItemHintOnPress : public Component {
  COMPONENT(ItemHintOnPress, Component)

 private:
  void OnPress(bool pressed) override;
};
