// A weapon in the list, or a hook on which nothing hangs yet.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/warehouse.h"

class MagicWeaponInterface : public Component {
  COMPONENT(MagicWeaponInterface, Component)
  static constexpr int kNobodysYet = 999, kEmptyHook = 1111;  // instead of a weapon's id
  struct MagicWeaponData {
    int mw_id = 0;
    bool unlocked = false;
  };
  FIELD(Ref<SceneObject>, m_ObjLock);
  FIELD(Ref<SceneObject>, m_ObjLight);
  FIELD(Ref<UITexture>, m_IconMagicWeapon);
  FIELD(Ref<SceneObject>, m_ObjMask);

  OPERATION(OnClickMagicWeapon);
  OPERATION(OnClickMask);
  void Refresh(const MagicWeaponData& data);

 private:
  void Awake() override;
  void SetMagicWeaponSelect(GameEvent& event);

  int m_index = 0;  // the weapon; none for an empty hook
  bool isNone = false;
};
