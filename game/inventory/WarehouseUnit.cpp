/*
 * Draws one card for a thing the player owns. An overload for an owned record looks up the
 * definition and leaves the card as it was if there is none. Otherwise the usual path draws name,
 * icon and element from the definition, lets Clear blank the optional parts, and only then writes
 * what the record adds; anything written earlier would be wiped. Values of equipment and books go
 * through ShowValue, a row at a time. The selected count is kept between drawings, so it must be
 * set before Refresh to show.
 */
#include "game/inventory/WarehouseUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/EquipDesLabel.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(WarehouseUnit)
SPARE_WIDGETS(WarehouseUnit);

void WarehouseUnit::Awake() {
  m_spriteSelect = UITools::GetComponentInChild<UISprite>(&object(), "Sprite - Select");
  Cards::Switch(nodeMultiSelect, false);
}

// Below 1 there is no text at all: 7 gives "+7", 0 gives "".
static std::string Plus(int number) { return number < 1 ? "" : "+" + std::to_string(number); }
static std::string Level(int level) {
  return level < 1 ? "" : LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level);
}

// ---- What things are

void WarehouseUnit::Refresh(const Row<t_character_data>& hero) {
  // Draw must come first, since it nulls both definitions and would drop the one stored below.
  Draw(hero->c_name, GameDataSystem::GetCharHeadTexName(hero->cid));
  SetElement(hero->element);
  m_character_data = hero;
}

void WarehouseUnit::Refresh(const Row<t_item_data>& item) {
  Draw(item->c_name, item->icon);
  SetElement(-1);
  m_item_data = item;
}

void WarehouseUnit::Draw(const std::string& name, const std::string& icon) {
  m_item_data = nullptr;
  m_character_data = nullptr;
  Cards::Write(labelName, name);
  SetIcon(icon);
  ListUITools::ResetWidgetsByOther(&object());
  Cards::Switch(nodeRankFrame, true);
}

void WarehouseUnit::SetElement(int element) {
  if (spriteElement && element >= 0) spriteElement->SetSprite("icon_type_0" + std::to_string(element));
  Cards::Show(spriteElement, element >= 0);
}

// Nothing that only some things have.
void WarehouseUnit::Clear() {
  // The enchanting text must be emptied here, because SetEnchanting writes nothing for an id below
  // 1. Name, icon, element and selection mark are left alone.
  for (const auto& label : {labelStrength, labelPotential, labelCharStrength, labelEnchanting}) Cards::Write(label, "");
  Cards::ShowStars(spriteStars, 0);
  Cards::Show(labelPieceChange, false);
  Cards::Show(spritePiece, false);
  Cards::Write(labelHeroPoint, "0");
  Cards::Switch(nodeHeroPoint, false);
  Cards::Switch(nodeEquip, false);
  Cards::Switch(nodeMultiSelect, false);
  m_bIsPieceCanChagne = false;
  SetAmount(0);
  ClearPlusValue();
}

// ---- What the player has

void WarehouseUnit::Refresh(const Row<t_account_warehouse_char>& hero) {
  const auto def = GameDataSystem::GetCharacterDef(hero->cid);
  if (!def) return;
  Refresh(def);
  Clear();
  Cards::ShowStars(spriteStars, hero->strengthen);
  Cards::Write(labelStrength, Level(hero->level));
  Cards::Write(labelCharStrength, Plus(hero->star));
  ListUITools::ResetWidgetsByChar(&object(), hero->rank, def->element, false);
}

void WarehouseUnit::Refresh(const Row<t_account_warehouse_equip>& equip,
                            const Row<t_account_warehouse_equip>& nowEquipValue, bool alreadyEquip) {
  const auto item = GameDataSystem::GetItemDef(equip->equip_id);
  if (!item) return;
  Refresh(item);
  Clear();
  // Artifacts show no stars, and the 0 also goes to ShowEquipValues, where it picks the star
  // values.
  const int stars = item->item_type == ITEM_TYPE::ARTIFACT ? 0 : equip->star;
  Cards::ShowStars(spriteStars, stars);
  Cards::Write(labelStrength, Plus(equip->equip_level));
  SetEnchanting(equip->enchanting);
  Cards::Switch(nodeEquip, equip->equip_char_sn != "0");
  Cards::Switch(nodeMultiSelect, m_iMultiSelectCount > 0);

  auto values = GameDataSystem::GetEquipValue(equip->sn, item->sub_type);
  if (nowEquipValue) {
    const auto others = GameDataSystem::GetEquipValue(nowEquipValue->sn, item->sub_type);
    // A piece with 120 against one with 100 leaves 20, a gain; with 80 it leaves -20, a loss. With
    // alreadyEquip the other's 100 itself is shown. Both lists are asked for with this item's
    // sub_type, so that the slots match.
    for (std::size_t i = 0; i < values.size(); ++i) values[i] = alreadyEquip ? others[i] : values[i] - others[i];
  }
  ShowEquipValues(item, values, stars, alreadyEquip);
}

void WarehouseUnit::Refresh(const Row<t_account_warehouse_spell_book>& book) {
  const auto item = GameDataSystem::GetItemDef(book->spell_id);
  if (!item) return;
  Refresh(item);
  Clear();
  Cards::Write(labelStrength, Level(book->spell_level));
  Cards::Switch(nodeEquip, book->equip_char_sn != "0");
  int row = 0;
  const auto show = [&](int type, int value, int gap) {
    // A type of 0 or less uses up no row, so the next value moves up. Value 50 with gap 4 at level
    // 10 shows 90. These values aren't put in m_equipValueList, so GetEquipBaseValue gives 0 for a
    // book.
    if (type > 0) ShowValue(row++, type, value + book->spell_level * gap, item->string_tag, false);
  };
  show(item->base_type, item->base_value, item->base_lv_gap);
  show(item->plus_type_1, item->plus_value_1, item->plus_lv_gap_1);
  show(item->plus_type_2, item->plus_value_2, item->plus_lv_gap_2);
}

void WarehouseUnit::Refresh(const Row<t_account_warehouse_pieces>& pieces) {
  const auto item = GameDataSystem::GetItemDef(pieces->piece_id);
  if (!item) return;
  const bool of_hero = item->sub_type == ITEM_TYPE::CHAR_PIECE;
  const auto hero = of_hero ? GameDataSystem::GetCharacterDef(item->string_tag) : nullptr;
  if (of_hero && !hero) {
    LogWarning(" item_data character piece {cid,rank} not match character_data ");
  } else if (of_hero) {
    Refresh(hero);
  } else {
    Refresh(item);
  }
  Clear();
  if (hero) {
    int points = 0, money = 0;
    // The worth depends on the item's rank, the hero's talent and the number held. Only the points
    // are shown; money just completes the call.
    GameDataSystem::TryGetExcCharPieceValues(item->rank, hero->talent, pieces->numbers, points, money);
    Cards::Write(labelHeroPoint, points < 1 ? "0" : "x" + Number(points));
    if (nodeRankFrame) ListUITools::ResetWidgetsByChar(nodeRankFrame, hero->rank, hero->element, true);
  }
  Cards::Switch(nodeHeroPoint, of_hero);
  // With an int_tag of 50, 50 pieces can be exchanged and 49 can't. An int_tag below 1 rules it
  // out, and so does a hero's piece. SetPieceChangeMode relies on this flag.
  m_bIsPieceCanChagne = !of_hero && item->int_tag >= 1 && pieces->numbers >= item->int_tag;
  if (spritePiece) spritePiece->SetSprite(item->sub_type == ITEM_TYPE::RANK_UP_FUSION ? "glassFragment" : "glass");
  Cards::Show(spritePiece, true);
  SetAmount(pieces->numbers, m_iMultiSelectCount);
}

void WarehouseUnit::Refresh(const Row<t_account_warehouse_fusion_item>& item) {
  RefreshStack(item->fusion_item_id, item->numbers);
}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_store_item>& item) {
  RefreshStack(item->store_item_id, item->numbers);
}
void WarehouseUnit::Refresh_Multi(const Row<t_account_warehouse_fusion_item>& item) {
  if (!RefreshStack(item->fusion_item_id, item->numbers)) return;
  Cards::Write(labelLevel, "");
  Cards::Switch(nodeRankFrame, false);
  // Replaces the "x30" that RefreshStack wrote with "5 / 30" when 5 are selected.
  SetAmount(item->numbers, m_iMultiSelectCount);
}

bool WarehouseUnit::RefreshStack(int item_id, int amount) {
  const auto item = GameDataSystem::GetItemDef(item_id);
  if (!item) return false;
  Refresh(item);
  Clear();
  SetAmount(amount);
  return true;
}

// ---- Values

void WarehouseUnit::ShowEquipValues(const Row<t_item_data>& item, const EquipValues& values, int stars,
                                    bool alreadyEquip) {
  std::vector<int> types;
  std::vector<std::string> auras;
  // types and auras go in step: entry i of one belongs to entry i of the other. Base types are
  // added before star types, so they take the upper rows.
  if (item->item_type == ITEM_TYPE::EQUIP) GameDataSystem::AssignEquipBaseValuesType(item, types, auras);
  GameDataSystem::AssignEquipStarValuesType(item, stars, types, auras);
  int row = 0;
  for (std::size_t i = 0; i < types.size(); ++i) {
    int slot = 0;
    // A type without a slot is skipped and takes no row, so row can fall behind i: if the second
    // of three types has none, the third is drawn in row 1.
    if (!GameDataSystem::TryGetEquipValuesIndexByType(types[i], slot)) continue;
    m_equipValueList.push_back(values[slot]);
    ShowValue(row++, types[i], values[slot], auras[i], alreadyEquip);
  }
}

template <class T> static Ref<T> At(const std::vector<Ref<T>>& parts, int i) {
  return i < std::ssize(parts) ? parts[i] : nullptr;
}

void WarehouseUnit::ShowValue(int row, int type, int value, const std::string& aura, bool alreadyEquip) {
  using Theme::kBadLight, Theme::kGoodLight, Theme::kPaper;
  const auto key = EquipDesLabel::m_DesDict.find(type);
  const bool known = key != EquipDesLabel::m_DesDict.end();
  Cards::Write(At(labelPlusName, row),
               known ? StringTable::GetStringByKey(key->second) : "NOT DEFINE TYPE:" + std::to_string(type));
  if (!known || type == ITEM_EFFECT::MATERIAL) return WriteValue(row, "", kPaper, 0);
  if (type == ITEM_EFFECT::AURA_ASSET) return WriteValue(row, EquipDesLabel::Aura(aura), kGoodLight, 1);
  const auto number = EquipDesLabel::Number(type, value);
  if (value < 0) return WriteValue(row, number, kBadLight, -1);
  const bool gain = value > 0 && !alreadyEquip;
  // As a gain, 20 is "+20" with the up arrow; with alreadyEquip it's a plain "20" without one. 0
  // is "+0" in the neutral colour, with no arrow.
  WriteValue(row, gain || value == 0 ? "+" + number : number, gain ? kGoodLight : kPaper, gain ? 1 : 0);
}

void WarehouseUnit::WriteValue(int row, const std::string& text, const Colour& colour, int arrow) {
  const auto label = At(labelPlusValue, row);
  Cards::Write(label, text);
  if (label) label->SetColour(colour);
  const auto node = At(nodeLabelSlot, row);
  if (!node) return;
  // Both arrows are set each time, so a row that showed a loss doesn't keep its down arrow beside
  // a gain.
  Cards::Switch(node->FindChild("Sprite - arrowUp"), arrow > 0);
  Cards::Switch(node->FindChild("Sprite - arrowDown"), arrow < 0);
}

void WarehouseUnit::ClearPlusValue() {
  m_equipValueList.clear();
  for (int row = 0; row < std::ssize(labelPlusName); ++row) {
    Cards::Write(labelPlusName[row], "");
    WriteValue(row, "", Colour(1), 0);
  }
}

void WarehouseUnit::SetEnchanting(int item_id) {
  if (item_id < 1) return;
  const auto item = GameDataSystem::GetItemDef(item_id);
  if (!item) return Cards::Write(labelEnchanting, "ENCHANTING-" + std::to_string(item_id));
  const auto key = EquipDesLabel::m_DesDict.find(item->base_type);
  // An item without a definition shows its bare id, as in "ENCHANTING-7", but an unknown effect is
  // only logged and the label stays empty from Clear.
  if (key == EquipDesLabel::m_DesDict.end()) return LogWarning("NOT DEFINE TYPE:" + std::to_string(item->base_type));
  Cards::Write(labelEnchanting, StringTable::GetStringByKey("ENCHANT") + " : " +
                                    StringTable::GetStringByKey(key->second) + " +" +
                                    EquipDesLabel::Number(item->base_type, item->base_value));
}

// ---- Marks

void WarehouseUnit::SetSelect(bool selected) { Cards::Show(m_spriteSelect, selected); }

void WarehouseUnit::SetIcon(const std::string& name) { Cards::Load(textureIcon, name); }

void WarehouseUnit::SetPieceChangeMode(bool on) {
  // Call this after Refresh, which sets the flag and hides the label through Clear. Both modes
  // show the label; only the text differs.
  if (m_bIsPieceCanChagne) {
    Cards::Write(labelPieceChange, LanguageStringTable::GetText(on ? "BAGGAGE_CLICKTAKE" : "BAGGAGE_CANCHANGE"));
  }
  Cards::Show(labelPieceChange, m_bIsPieceCanChagne);
}

// "x30", or "5 / 30" with some of them selected.
void WarehouseUnit::SetAmount(int amount, int selected) {
  // Keeps the number held, not the number selected.
  m_amount = amount;
  const auto held = Number(amount);
  // The selection is tested first, and the tags colour only that number green. With none selected
  // and none held the label is empty.
  Cards::Write(labelAmount, selected > 0 ? "[00ff00]" + Number(selected) + "[-] / " + held
                            : amount < 1 ? ""
                                         : "x" + held);
  Cards::Switch(nodeMultiSelect, selected > 0);
}
