// A value that a weapon gives to everybody, and how far it can still grow.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "game/data/records/items.h"

class MagicWeaponNumBar : public Component {
  COMPONENT(MagicWeaponNumBar, Component)
  enum class Change { None, Gain, Loss };
  FIELD(Ref<UILabel>, m_LabelName);
  FIELD(Ref<UILabel>, m_LabelNum);
  FIELD(Ref<UIWidget>, m_LabelAddNum);
  FIELD(Ref<UIProgressBar>, m_SliderNum);
  FIELD(Ref<SceneObject>, m_ObjEffect);
  FIELD(Ref<UISprite>, m_spEffect);
  bool isFull = false;

  void RefreshData(const t_magic_weapon_unlock_data& line, Change change);
};
