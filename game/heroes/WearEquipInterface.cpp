/*
 * Turns a piece of equipment into a card, either with its own values or with the difference to
 * another piece. Describe does the reckoning and returns a row with values, kinds, auras and a
 * text to sort by; Refresh keeps that row in m_data and draws it. Values are looked up by the
 * index of their kind, while kinds and auras are two lists that run side by side and must grow
 * together. ShowSelect can be called alone when only the selection has changed.
 */
#include "game/heroes/WearEquipInterface.h"

#include "engine/ui/UISprite.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/EquipDesLabel.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"

REGISTER(WearEquipInterface)

namespace {

// Refresh counts up to these numbers to build the names of child nodes, so each number needs its
// node in the layout.
constexpr int kPlusRows = 5, kAuraRows = 2, kStars = 7;
using Theme::kInk, Theme::kGood, Theme::kBad;

// A type without a key gets a readable stand-by text with its number instead of failing.
std::string NameOf(int type) {
  const auto key = EquipDesLabel::m_DesDict.find(type);
  return key == EquipDesLabel::m_DesDict.end() ? "NOT DEFINE TYPE:" + std::to_string(type)
                                               : StringTable::GetStringByKey(key->second);
}

using Equip = Row<t_account_warehouse_equip>;

// With what the oil on it adds.
EquipValues ValuesOf(const Equip& equip) {
  const auto values = GameDataSystem::GetEquipValue(equip);
  const auto oil = GameDataSystem::GetItemDef(equip->enchanting);
  return oil ? GameDataSystem::CalEquipBaseValue(values, oil->base_type, oil->base_value) : values;
}

// The kinds of values that a piece has, each with its aura.
void AddKinds(const Equip& equip, std::vector<int>& kinds, std::vector<std::string>& auras) {
  const auto item = GameDataSystem::GetItemDef(equip->equip_id);
  if (item->item_type == ITEM_TYPE::ARTIFACT) GameDataSystem::AssignArtifactValuesType(equip, item, kinds, auras);
  if (item->item_type != ITEM_TYPE::EQUIP) return;
  GameDataSystem::AssignEquipBaseValuesType(item, kinds, auras);
  GameDataSystem::AssignEquipStarValuesType(item, equip->star, kinds, auras);
  const auto oil = GameDataSystem::GetItemDef(equip->enchanting);
  if (oil) GameDataSystem::AddEquipValuesType(oil->base_type, "", kinds, auras);
}

// What only the old piece has is lost.
void AddLosses(const Equip& old, WearEquipInterface::UIWearEquipData& data) {
  std::vector<int> kinds;
  std::vector<std::string> auras;
  AddKinds(old, kinds, auras);
  for (const int kind : kinds) {
    int place = 0;
    const bool known = std::ranges::find(data.m_display_type, kind) != data.m_display_type.end();
    if (known || kind == ITEM_EFFECT::AURA_ASSET || !GameDataSystem::TryGetEquipValuesIndexByType(kind, place))
      continue;
    if (data.m_display_values[place] >= 0) continue;
    data.m_display_type.push_back(kind);
    // An empty aura keeps the two lists the same length.
    data.m_display_aura.emplace_back();
  }
}

using Cards::Write;

}  // namespace

// Returns null for a piece whose item is unknown. Without compared the values are the piece's own;
// with it they are differences, oil included on both sides.
Row<WearEquipInterface::UIWearEquipData> WearEquipInterface::Describe(const Row<t_account_warehouse_equip>& equip,
                                                                      const Row<t_account_warehouse_equip>& compared,
                                                                      bool karma_tip, bool ability_plus) {
  const auto item = GameDataSystem::GetItemDef(equip->equip_id);
  if (!item) return nullptr;
  UIWearEquipData data{.m_equip_data = equip,
                       .m_equip_item = item,
                       .m_wear_char = GameDataSystem::GetChar(equip->equip_char_sn),
                       .m_karma_tip = karma_tip,
                       .m_ability_plus = ability_plus,
                       .m_display_values = ValuesOf(equip)};
  if (compared) {
    const auto others = ValuesOf(compared);
    for (std::size_t i = 0; i < others.size(); ++i) data.m_display_values[i] -= others[i];
  }
  AddKinds(equip, data.m_display_type, data.m_display_aura);
  // Has to follow AddKinds, or kinds of the new piece would be taken for lost ones.
  if (compared) AddLosses(compared, data);
  constexpr int kAboveAllLosses = 10000000;  // so that the text sorts like the number
  int place = 0;
  const bool has_place = GameDataSystem::TryGetEquipValuesIndexByType(item->base_type, place);
  const int value = has_place ? data.m_display_values.at(place) : 0;
  // Sorts by bond first, then by main value, rank, star and level; the serial number parts equal
  // pieces. The offset keeps losses from getting a minus sign: -30 becomes 009999970 and 30
  // becomes 010000030, so the better one is also the greater text.
  data.sortName = Format("{0}_{1:D9}_{2:D2}_{3:D2}_{4:D2}_{5}", karma_tip ? 1 : 0, value + kAboveAllLosses, item->rank,
                         equip->star, equip->equip_level, equip->sn)
                      .text;
  return MakeRow(data);
}

void WearEquipInterface::Refresh(const Row<UIWearEquipData>& data) {
  // Stored before anything is drawn, because ShowSelect and ShowValue read m_data. The row must
  // not be null, which Describe can return.
  m_data = data;
  const auto& item = *data->m_equip_item;
  const auto& equip = *data->m_equip_data;
  const auto card = object().FindChild("Node - Equip");
  card->GetOrAdd<ItemInfoUnit>()->Refresh(data->m_equip_item, 1);
  Cards::Write(m_labelName, item.c_name);
  Cards::Show(UITools::GetComponentInChild<UISprite>(card, "Sprite - AddPoint"), data->m_karma_tip);
  Write(card, "Label - Strengthen", equip.equip_level < 1 ? "" : "+" + std::to_string(equip.equip_level));
  const int stars = item.item_type == ITEM_TYPE::ARTIFACT ? 0 : equip.star;
  for (int i = 1; i <= kStars; ++i) {
    Cards::Show(UITools::GetComponentInChild<UISprite>(&object(), "Star_" + std::to_string(i)), i <= stars);
  }
  const auto wearer = object().FindChild("EquipChar");
  wearer->SetActive(static_cast<bool>(data->m_wear_char));
  if (data->m_wear_char) wearer->GetComponent<CharInfoUnit>()->Refresh(data->m_wear_char);
  ShowSelect();

  const auto row = [this](const char* name, int number) { return object().FindChild(name + std::to_string(number)); };
  // All rows go off first, since a card may be drawn again for a piece with fewer values.
  for (int i = 1; i <= kPlusRows; ++i) row("Node - Plus", i)->SetActive(false);
  for (int i = 1; i <= kAuraRows; ++i) row("Node - Aura", i)->SetActive(false);
  const bool has_aura = std::ranges::find(data->m_display_type, ITEM_EFFECT::AURA_ASSET) != data->m_display_type.end();
  const int most = has_aura ? kPlusRows - 1 : kPlusRows;  // the last one's place is the aura's, too
  int values = 0, auras = 0;
  // Rows fill up in the order of the kinds, and those without an index take no place. With an aura
  // and six other values the first four are shown and the last two dropped.
  for (std::size_t i = 0; i < data->m_display_type.size(); ++i) {
    const int type = data->m_display_type[i];
    int place = 0;
    if (!GameDataSystem::TryGetEquipValuesIndexByType(type, place)) continue;
    if (type == ITEM_EFFECT::AURA_ASSET) {
      // The counter is raised in the test, so the first aura already gets row 1.
      if (auras++ < kAuraRows) ShowAura(row("Node - Aura", auras), data->m_display_aura.at(i));
    } else if (values++ < most) {
      ShowValue(row("Node - Plus", values), type, data->m_display_values.at(place));
    }
  }
}

void WearEquipInterface::ShowSelect() {
  // Without data the mark is hidden, so this may run before the first Refresh.
  Cards::Show(UITools::GetComponentInChild<UISprite>(&object(), "Sprite - Select"), m_data && m_data->select);
}

void WearEquipInterface::ShowValue(const Ref<SceneObject>& row, int type, int value) {
  row->SetActive(true);
  // A gain is marked only when m_ability_plus is set, so a card with plain values stays in ink and
  // without an arrow. A loss is marked in either case.
  const bool worse = value<0, better = value> 0 && m_data->m_ability_plus;
  Write(row, "Label - PlusName", NameOf(type));
  // A type without a name gets no value, as there is no telling how to write it.
  Write(row, "Label - PlusValue",
        EquipDesLabel::m_DesDict.contains(type) ? (better ? "+" : "") + EquipDesLabel::Number(type, value) : "");
  const Colour colour = worse ? kBad : better ? kGood : kInk;
  row->FindChild("Label - PlusValue")->GetComponent<UILabel>()->SetColour(colour);
  const auto arrow = row->FindChild("Sprite - Arrow")->GetComponent<UISprite>();
  arrow->SetColour(colour);
  // One arrow serves both ways: it is turned to -90 for a loss and to 90 otherwise, and hidden
  // when nothing is marked.
  arrow->object().SetLocalAngles({0, 0, worse ? -90 : 90});
  Cards::Show(arrow, worse || better);
}

void WearEquipInterface::ShowAura(const Ref<SceneObject>& row, const std::string& aura) {
  row->SetActive(true);
  Write(row, "Label - AuraName", NameOf(ITEM_EFFECT::AURA_ASSET));
  Write(row, "Label - AuraValue", EquipDesLabel::Aura(aura));
}
