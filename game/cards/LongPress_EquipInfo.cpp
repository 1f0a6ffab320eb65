/*
 * Fills the panel that describes one piece of equipment, artifact or spell book, together with the
 * hero who wears it. Each Refresh sets name, icon, stars and description, then passes the wearer
 * on to the overload for heroes. Equipment gets its lines from Describe, spell books build theirs
 * from the item's record and the spell level, and both format single values through GetInfo. The
 * item and the equipment or book must not be null; the wearer may be.
 */
#include "game/cards/LongPress_EquipInfo.h"

#include "game/cards/Cards.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/EquipDesLabel.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"

REGISTER(LongPress_EquipInfo)

void LongPress_EquipInfo::Refresh(const Row<t_account_warehouse_equip>& equip, const Row<t_item_data>& item_data,
                                  const Row<t_account_warehouse_char>& equipChar) {
  SetName(item_data->c_name, equip->equip_level);
  m_textureIcon->Refresh(item_data, 1);
  // Only items of type EQUIP show stars; 0 clears those of an item shown before.
  SetStar(item_data->item_type == ITEM_TYPE::EQUIP ? equip->star : 0);
  SetDescription(Describe(equip, item_data));
  Refresh(equipChar);
}

void LongPress_EquipInfo::Refresh(const Row<t_account_warehouse_spell_book>& spellBook,
                                  const Row<t_item_data>& item_data, const Row<t_account_warehouse_char>& equipChar) {
  const int level = spellBook->spell_level;
  SetName(item_data->c_name, level);
  m_textureIcon->Refresh(item_data, 1);
  SetStar(0);
  std::string lines;
  const auto add = [&](int type, int value, int gap) {
    if (type <= 0) return;
    // Values grow by a fixed gap per level: a base of 10 with a gap of 3 at level 4 reads 22.
    // Types of 0 or below are unused places and add no line.
    lines += (lines.empty() ? "" : "\n") + GetInfo(type, value + gap * level, item_data->string_tag, false);
  };
  add(item_data->base_type, item_data->base_value, item_data->base_lv_gap);
  add(item_data->plus_type_1, item_data->plus_value_1, item_data->plus_lv_gap_1);
  add(item_data->plus_type_2, item_data->plus_value_2, item_data->plus_lv_gap_2);
  // A book without any values shows its written description instead.
  SetDescription(lines.empty() ? item_data->description : lines);
  Refresh(equipChar);
}

void LongPress_EquipInfo::Refresh(const Row<t_account_warehouse_char>& equipChar) {
  // Without a wearer the part is hidden, and its old content stays unseen.
  m_equipChar->SetActive(static_cast<bool>(equipChar));
  if (equipChar) m_equipChar->GetComponentInChildren<CharInfoUnit>()->Refresh(equipChar);
}

void LongPress_EquipInfo::SetName(const std::string& name, int level) {
  m_labelName->SetText(level > 0 ? name + " +" + std::to_string(level) : name);
}

void LongPress_EquipInfo::SetStar(int star) { Cards::ShowStars(m_spriteStar, star); }

// The best things have many values: all of them fit.
void LongPress_EquipInfo::SetDescription(const std::string& text) {
  constexpr float kHeight = 165;
  // Back to full size before measuring, since an earlier text may have shrunk the font. A text
  // twice as high as the limit, 330 against 165, then gets half the size, about 10.
  m_labelDes->SetFontSize(21);
  m_labelDes->SetText(text);
  const float height = m_labelDes->textSize().y;
  if (height > kHeight) m_labelDes->SetFontSize(21 * kHeight / height);
}

// Its own values, how far it's polished, and what its stars add.
std::string LongPress_EquipInfo::Describe(const Row<t_account_warehouse_equip>& equip, const Row<t_item_data>& item) {
  const auto values = GameDataSystem::GetEquipValue(equip->sn, item->sub_type);
  // Translates an effect type into its place among the computed values; a type without a place
  // gives nothing, and its line is left out.
  const auto value_of = [&](int type) {
    int place = -1;
    return GameDataSystem::TryGetEquipValuesIndexByType(type, place) ? std::optional(values.at(place)) : std::nullopt;
  };
  // The two lists run in parallel: auras[i] belongs to types[i], so whatever fills one has to fill
  // the other.
  std::vector<int> types;
  std::vector<std::string> auras;
  if (item->item_type == ITEM_TYPE::ARTIFACT) GameDataSystem::AssignArtifactValuesType(equip, item, types, auras);
  if (item->item_type == ITEM_TYPE::EQUIP) GameDataSystem::AssignEquipBaseValuesType(item, types, auras);
  std::string text;
  for (std::size_t i = 0; i < types.size(); ++i) {
    if (const auto value = value_of(types[i])) text += GetInfo(types[i], *value, auras[i], false) + "\n";
  }

  if (item->item_type == ITEM_TYPE::EQUIP && GameConstant("unlock_refining_func") != 0) {
    text += StringTable::GetStringByKey("PROTENTIAL") + " : " +
            Join(" / ", equip->forging, GameConstant("equip_forging_max", 100)) + "\n";
  }

  std::string stars;
  const auto abilities = Lookup(GameDataSystem::m_star_up_data_equip_ability, item->rank_tag);
  for (const auto& [star, ability] :
       abilities ? abilities->data_dict : OrderedMap<int, Row<t_star_up_equip_ability_set>>()) {
    // Skips abilities of stars not reached yet, and effects whose type is already listed above, so
    // that no value appears twice. At star 3, entries for stars 1 to 3 can show.
    if (star > equip->star || std::ranges::find(types, ability->effect_type) != types.end()) continue;
    const auto value = value_of(ability->effect_type);
    if (value) stars += GetInfo(ability->effect_type, *value, ability->string_tag, true) + "\n";
  }
  // The bracketed codes are label markup: the first colours the star lines, and [-] ends that
  // colour.
  return stars.empty() ? text : text + "[A0701A]" + stars + "[-]";
}

// Unknown types come out as a visible NO_DEFINE_ text with their number. Materials show their name
// alone and auras take their text from aura_id; neither uses base_value. The plus flag, set for
// star lines, writes " +" instead of " : ".
std::string LongPress_EquipInfo::GetInfo(int base_type, int base_value, const std::string& aura_id, bool plus) {
  const auto key = EquipDesLabel::m_DesDict.find(base_type);
  if (key == EquipDesLabel::m_DesDict.end()) return "NO_DEFINE_" + std::to_string(base_type);
  const auto name = StringTable::GetStringByKey(key->second);
  if (base_type == ITEM_EFFECT::MATERIAL) return name;
  if (base_type == ITEM_EFFECT::AURA_ASSET) return name + " : " + EquipDesLabel::Aura(aura_id);
  return name + (plus ? " +" : " : ") + EquipDesLabel::Number(base_type, base_value);
}
