// The values of a hero, what destiny adds to them, and its levels.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/warehouse.h"

// Keeps no hero: the labels are its state, and a successful Refresh overwrites each of them.
class CharCapabilityUnit : public Component {
  COMPONENT(CharCapabilityUnit, Component)
  FIELD(Ref<UILabel>, labelHpValue);
  FIELD(Ref<UILabel>, labelAtkValue);
  FIELD(Ref<UILabel>, labelDefValue);
  FIELD(Ref<UILabel>, labelRevValue);
  FIELD(Ref<UILabel>, labelCriValue);
  FIELD(Ref<UILabel>, labelAntiCriValue);
  FIELD(Ref<UILabel>, labelCdrValue);
  // The Plus labels go blank where destiny adds nothing.
  FIELD(Ref<UILabel>, labelHpPlusValue);
  FIELD(Ref<UILabel>, labelAtkPlusValue);
  FIELD(Ref<UILabel>, labelDefPlusValue);
  FIELD(Ref<UILabel>, labelRevPlusValue);
  FIELD(Ref<UILabel>, labelCriPlusValue);
  FIELD(Ref<UILabel>, labelAntiCriPlusValue);
  FIELD(Ref<UILabel>, labelCdrPlusValue);
  // The destiny levels are coloured by how they compare with the hero's own level.
  FIELD(Ref<UILabel>, labelDestinyHpLV);
  FIELD(Ref<UILabel>, labelDestinyAtkLV);
  FIELD(Ref<UILabel>, labelDestinyDefLV);
  FIELD(Ref<UILabel>, labelDestinyRevLV);
  FIELD(Ref<UILabel>, labelDestinyCriLV);
  FIELD(Ref<UILabel>, labelDestinyAntiCriLV);
  FIELD(Ref<UILabel>, labelDestinyCdrLV);
  FIELD(Ref<UILabel>, labelTalentValue);

  // The row must not be null, for it is read at once. If the hero's data or definition isn't
  // found, a warning is logged and the old texts stay.
  void Refresh(const Row<t_account_warehouse_char>& hero);
};
