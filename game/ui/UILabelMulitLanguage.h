// Labels that speak the player's language.
#pragma once

#include "game/game.h"

namespace engine {
class UILabel;
}
struct GameEvent;

// Puts the text of an id on the label beside it.
class UILabelMulitLanguage : public Component {
  COMPONENT(UILabelMulitLanguage, Component)
  FIELD(std::string, m_stringID);
  FIELD(Ref<UILabel>, m_label);

  OPERATION(InitLanguage);

 private:
  void Awake() override { InitLanguage(); }
};

class UILabelMulitLanguageFont : public Component {
  COMPONENT(UILabelMulitLanguageFont, Component)
  FIELD(Ref<UILabel>, m_label);

  OPERATION(InitFont);

 private:
  void Awake() override { InitFont(); }
};

// Renews all such labels below it when the language has changed.
class UILabelMultiLanguageMgr : public Component {
  COMPONENT(UILabelMultiLanguageMgr, Component)

 private:
  void Start() override;
  void OnDestroy() override;
  void OnEventRefreshAllLabel(GameEvent&);
};
