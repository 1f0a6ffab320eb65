// Widgets with two looks each: tabs that are selected or not, and what a star brings when it is reached.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

class SwitchTabUI : public Component {
  COMPONENT(SwitchTabUI, Component)
  struct SwitchSprite {
    RECORD(SwitchSprite)
    FIELD(Ref<UISprite>, sprite);
    FIELD(std::string, onSelected_SpriteName);
    FIELD(std::string, unSelected_SpriteName);
  };
  struct SwitchUIlabel {
    RECORD(SwitchUIlabel)
    FIELD(Ref<UIWidget>, label);
    FIELD(Colour, onSelected_Color) = Colour(1);
    FIELD(Colour, unSelected_Color) = Colour(1);
    FIELD(bool, boldEffect);
  };
  struct SwitchSpriteColor {
    RECORD(SwitchSpriteColor)
    FIELD(Ref<UISprite>, sprite);
    FIELD(Colour, onSelected_Color) = Colour(1);
    FIELD(Colour, unSelected_Color) = Colour(1);
  };
  FIELD(std::vector<SwitchSprite>, switchSprites);
  FIELD(std::vector<SwitchUIlabel>, switchLabels);
  FIELD(std::vector<SwitchSpriteColor>, switchSpritesColor);
  FIELD(Ref<SceneObject>, target);  // hears of a click, with this tab
  FIELD(std::string, functionName);

  void Select(bool selected);
  // Of several tabs one is selected.
  static void Mark(const std::vector<Ref<SwitchTabUI>>& tabs, std::size_t selected);
  static std::size_t IndexOf(const std::vector<Ref<SwitchTabUI>>& tabs, const Ref<SceneObject>& tab);  // or else 0

 private:
  void OnClick() override;
};

class SwithStarEffectUI : public Component {
  COMPONENT(SwithStarEffectUI, Component)
  struct SwitchSprite {
    RECORD(SwitchSprite)
    FIELD(Ref<UISprite>, sprite);
    FIELD(std::string, onSpriteName);
    FIELD(std::string, offSpriteName);
  };
  FIELD(Ref<SceneObject>, m_NodeOn);
  FIELD(Ref<SceneObject>, m_NodeOff);
  FIELD(std::vector<SwitchSprite>, m_SwitchSprite);
  FIELD(Ref<UILabel>, m_labelStarOn);
  FIELD(Ref<UILabel>, m_labelStarOff);
  FIELD(Ref<UILabel>, m_labelValueOn);
  FIELD(Ref<UILabel>, m_labelValueOff);

  void Init(int star, const std::string& effect);  // without either of them, nothing is seen
  void SetEffectOn(bool on);
  void SetDisable(bool shown);
};
