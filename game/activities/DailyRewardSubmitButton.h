// A button with a word that tells what can be done with a day's present.
#pragma once

#include "engine/ui/UIButton.h"
#include "game/game.h"

class DailyRewardSubmitButton : public Component {
  COMPONENT(DailyRewardSubmitButton, Component)
  FIELD(Ref<UIButton>, m_button);
  FIELD(Ref<UISprite>, m_word);

  void Signable() { Show("sign_take_word_btn", true); }
  void Signed() { Show("presen_btn_word_yes", false); }
  void UnSignable() { Show("presen_btn_word_tom", false); }

 private:
  void Show(const char* word, bool clickable);
};
