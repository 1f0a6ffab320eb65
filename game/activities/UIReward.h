// One day's present on any of the boards: a pad that tells whether it waits, comes later or has been taken.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class ItemInfoUnit;

struct UIReward {
  explicit UIReward(const Ref<SceneObject>& cell);

  Ref<SceneObject> m_obj;
  Ref<UISprite> m_spritePad;
  Ref<UISprite> m_spriteDay;
  Ref<UISprite> m_spriteShine;
  Ref<UISprite> m_spritePadOff;
  Ref<UISprite> m_spriteSign;
  Ref<ItemInfoUnit> m_itemInfoUnit;

  void OnSelect(bool on) const { m_spriteShine->SetAlpha(on ? 1 : 0); }
  // Neither chosen nor taken.
  void SetPlain(const std::string& pad) const;
  void SetTaken() const;
  // The stamp lands on it.
  void Stamp() const;
};
