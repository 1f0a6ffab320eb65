// Sprites that show a number: stars, a bar of several pieces, names out of a list.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class UIStars : public Component {
  COMPONENT(UIStars, Component)
  FIELD(std::vector<Ref<UISprite>>, m_Stars);
  void SetCharStar(int lit, int most);  // those beyond are hidden
};

class MultiFilledSpriteManager : public Component {
  COMPONENT(MultiFilledSpriteManager, Component)
  FIELD(std::vector<Ref<UISprite>>, m_spirteFilledArray);  // each has an equal part of the bar
  void SetRatio(float ratio);
};

struct SpriteNamePair {
  RECORD(SpriteNamePair)
  FIELD(std::string, id);
  FIELD(std::string, sprite_name);
};
class UISpriteNameList : public Component {
  COMPONENT(UISpriteNameList, Component)
  FIELD(std::vector<SpriteNamePair>, m_list);
  std::string GetSpriteName(const std::string& id) const;  // empty for an unknown one
  void SetupSpriteName(const Ref<UISprite>& sprite, const std::string& id) const;
  void SetupSpriteName(const Ref<UISprite>& sprite, int index) const;
};

// Lets a clip fill the sprite on its object.
class UISpriteFilledAnim : public Component {
  COMPONENT(UISpriteFilledAnim, Component)
  Ref<UISprite> sprite;  // the one on its object by default
  FIELD(float, fillAmount);

 private:
  void Awake() override;
  void LateUpdate() override;
  void OnDisable() override;
};
