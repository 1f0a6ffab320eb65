#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

// For those who try fights: whom they steer now, and what his skills say of themselves. Writes into its object's label.
class SpellDebugGuiText : public Component {
  COMPONENT(SpellDebugGuiText, Component)

 private:
  void Start() override;
  void Update() override;
  void OnChangeChar_Debug(GameEvent& evt);
  void OnSpellCasting_Debug(GameEvent& evt);
  void Show(const std::string& text);

  float m_timer = 0;  // since the last line
};
