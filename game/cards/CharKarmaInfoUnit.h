// A hero's bonds: with whom and with what he is stronger, what is still missing, and what it has brought.
#pragma once

#include "game/cards/CharKarmaDetail.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/records/warehouse.h"

class CharKarmaInfoUnit : public Component {
  COMPONENT(CharKarmaInfoUnit, Component)
  struct UIKarma {
    RECORD(UIKarma)
    FIELD(Ref<SceneObject>, root);
    FIELD(Ref<UILabel>, labelName);
    FIELD(Ref<UILabel>, labelDes);        // what is missing
    FIELD(Ref<UILabel>, labelDesMulti);   // what the next levels ask for
    FIELD(Ref<UILabel>, labelDesBottom);  // instead of the first when there are many cells
    FIELD(Ref<UILabel>, labelPlus);
    FIELD(Ref<UISprite>, spriteKarmaIcon);
    FIELD(Ref<UILabel>, LabelKarmaText);
  };
  FIELD(std::vector<int>, show_karma_types);  // KARMA_TYPE of those that stand here
  FIELD(std::vector<UIKarma>, karmas);
  FIELD(float, offset_condition) = -85;  // from cell to cell

  void Refresh(const Row<t_account_warehouse_char>& hero);
  void Refresh_Info(const Row<t_character_data>& hero);  // one who isn't the player's
  int GetKarmaCount() const;
  void PlaceBelow(const Ref<CharKarmaInfoUnit>& other);

 private:
  void Refresh(const std::string& cid, const Row<t_account_warehouse_char>& hero);
  void Fill(const UIKarma& row, const std::vector<CharKarmaDetail>& levels);
  void FillCells(const UIKarma& row, const std::vector<CharKarmaDetail>& levels);
};
