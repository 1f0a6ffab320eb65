// What a weapon asks of the account before it can be taken down.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

class MagicWeaponCondition : public Component {
  COMPONENT(MagicWeaponCondition, Component)
  enum class Unlock_Type {
    // The numbers must agree with unlock_type in the table, because the row's value is cast to
    // this enum. Counting on from 1 makes TYPE_FULL_STAR_CHALLENGE 3 and TYPE_RANK_6 8, so a new
    // kind inserted in the middle would shift those after it.
    TYPE_LEVEL = 1,
    TYPE_FULL_STAR_GENERAL,
    TYPE_FULL_STAR_CHALLENGE,
    TYPE_STAR_COUNT,
    TYPE_CHAR_STAR,
    TYPE_CHAR_STR,
    TYPE_RANK_5,
    TYPE_RANK_6
  };
  FIELD(Ref<SceneObject>, m_objNodeLock);
  FIELD(Ref<SceneObject>, m_objNodeUnlock);
  FIELD(Ref<UILabel>, m_LockName);
  FIELD(Ref<UILabel>, m_LockRate);
  FIELD(Ref<UILabel>, m_UnlockName);

  void RefreshData(const t_account_magic_weapon_unlock& progress, const t_magic_weapon_unlock_data& line);
};
