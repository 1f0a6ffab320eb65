// One reward or item: its picture, name, amount and rank.
#pragma once

#include <variant>

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/cards/Thing.h"
#include "game/data/records/account.h"

class ItemInfoUnit : public Component {
  COMPONENT(ItemInfoUnit, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelCount);
  FIELD(Ref<UILabel>, m_labelDesc);
  FIELD(std::vector<Ref<UISprite>>, m_spriteStars);
  FIELD(Ref<UISprite>, m_spritePiece);
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(Ref<SceneObject>, m_shine);  // of high ranks
  FIELD(bool, m_useNumPad);
  FIELD(bool, m_nameWithAmount) = true;  // on a pad of numbers: whether it's named, too
  std::string m_karmaAdds;               // what it adds to a bond, for whoever is told of a press

  void Refresh(const Row<t_item_data>& value, int amount);
  void Refresh(const Row<t_item_data>& value, const std::string& karma_adds, int amount);
  void Refresh(const Row<t_character_data>& value, int amount);
  void Refresh(const Row<t_reward_currency>& value);
  void Refresh(const Row<t_reward_char>& value);
  void Refresh(const Row<t_reward_item>& value);
  void Refresh(const Row<t_reward_package>& value);
  void Refresh(int type, int id, int amount, const std::string& cid = "");  // a reward as tables write it
  void Refresh_Fore_Feats(int amount);
  void Copy(const Ref<ItemInfoUnit>& clone);  // without its amount

  enum class REFRESH_TYPE { NONE = -1, ITEM, CURRENCY, CHARACTER };
  REFRESH_TYPE refreshType() const { return REFRESH_TYPE(int(m_refreshVal.index()) - 1); }
  // refreshVal<t_item_data>(): the record that it shows, none when it shows one of another kind.
  template <class T> Row<T> refreshVal() const {
    const auto* value = std::get_if<Row<T>>(&m_refreshVal);
    return value ? *value : nullptr;
  }

  void SetIcon(const std::string& iconName);
  void SetStar(int value);
  void SetShine(bool active);
  void SetDescLabel(const std::string& text, bool shown);
  void SetSkillShader(bool active);  // black edges are cut off
  void SetNameAndAmount(const std::string& name, int amount);
  void SetNumPadActive(bool active);

 private:
  void Draw(const Thing& thing, int amount);

  std::variant<std::monostate, Row<t_item_data>, Row<t_reward_currency>, Row<t_character_data>> m_refreshVal;
};
