// One floor of the tower: its number, whether it is won, the chest that waits there, and who keeps it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

enum class TOWER_STATE { ONCLICK_TOWER = 1, PASS_TOWER, LOCKED_TOWER };  // to be won, won, not reached

class TowerStageUnit : public Component {
  COMPONENT(TowerStageUnit, Component)
  FIELD(Ref<UILabel>, m_tower_floor_label);
  FIELD(Ref<UILabel>, m_tower_floor_text_label);
  FIELD(Ref<UITexture>, m_chest_sprite);
  FIELD(Ref<UISprite>, m_lock_frame);
  FIELD(Ref<SceneObject>, m_pass_icon);
  FIELD(Ref<UITexture>, m_keeper_icon);
  FIELD(Ref<UISprite>, m_icon_frame);
  FIELD(Ref<UILabel>, m_keeper_name);
  FIELD(Ref<UISprite>, m_texture_hatred);

  void Show(int floor, TOWER_STATE state);
  int floor() const { return m_floor; }

 private:
  void SetKeeperData();
  int m_floor = 0;
};
