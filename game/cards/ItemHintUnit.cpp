/*
 * Fills one window with the explanation of an item, a package or a currency and places it near the
 * touched object. Refresh takes the object's position, clears what was shown before and picks a
 * method by the item type. That method sets the shape first and the description last, because the
 * description takes its width from the frame. The way of standing is kept in dispearType, which
 * SetShape reads, so it has to be set before any of them runs.
 */
#include "game/cards/ItemHintUnit.h"

#include "engine/ui/UIRoot.h"
#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/EquipDesLabel.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(ItemHintUnit)

namespace {
constexpr int kInTheMiddle = 1, kBeside = 0, kBeside3 = 3;

using StringTable::GetStringByKey;
}  // namespace

void ItemHintUnit::Refresh(const Ref<SceneObject>& obj, int item_type, int item_id, int amount, int dispear_type) {
  // SetShape starts from this position and moves the window from there, so it has to be set first.
  if (obj) object().SetPosition(obj->position());
  dispearType = dispear_type;
  // A cell called "7-..." gives "7". A name without a dash is taken whole, and is of use only if
  // it can be read as a number.
  day = obj ? obj->name.substr(0, obj->name.find('-')) : "";
  SetDefaultDisplay();
  if (item_type == MARKET_COST_TYPE::PACKAGE) {
    Refresh_Package(item_id);
  } else if (item_type == MARKET_COST_TYPE::OTHER) {
    Refresh_ItemData(GameDataSystem::GetItemDef(item_id));
  } else {
    Refresh_MarketCostType(item_type);
  }
  // The amount is written for each kind of thing; below 1, both the number and its caption are
  // hidden.
  m_labelAmount->SetText(Number(amount));
  Cards::Show(m_labelAmount, amount >= 1);
  Cards::Show(m_labelAmountText, amount >= 1);
}

// Without a word of what it has explained before.
void ItemHintUnit::SetDefaultDisplay() {
  // The methods that follow return early when a record isn't found, so whatever isn't cleared here
  // would stay from the last hint.
  for (const auto* labels : {&m_labelValueName, &m_labelValue}) {
    for (const auto& label : *labels) label->object().SetActive(false);
  }
  m_labelName->SetText("");
  m_labelSubType->SetText("");
  m_labelInfo->object().SetActive(false);
  m_objSource->SetActive(false);
  m_objPiece->SetActive(false);
  m_textureIcon->SetTexture(nullptr);
}

void ItemHintUnit::Refresh_ItemData(const Row<t_item_data>& item) {
  if (!item) return;
  // Equipment and artifacts list their values, and pieces tell what they can be exchanged for.
  // Other items have just a description, with no lines of values above it.
  if (item->item_type == ITEM_TYPE::EQUIP || item->item_type == ITEM_TYPE::ARTIFACT) return Refresh_Item_Equip(item);
  if (item->item_type == ITEM_TYPE::PIECE) return Refresh_Item_Piece(item);
  SetShape({{440, 220}, {-60, 165}, {20, 0}});
  m_labelName->SetText(item->c_name);
  m_labelSource->SetText(item->drop_description);
  m_textureIcon->Load(item->icon);
  SetItemDescription(item->description, 0);
}

void ItemHintUnit::Refresh_Item_Equip(const Row<t_item_data>& item) {
  SetShape({{280, 340}, {0, 165}, {20, 0}});
  m_labelName->SetText(item->c_name);
  if (item->sub_type == ITEM_TYPE::ATK_ARTIFACT || item->sub_type == ITEM_TYPE::DEF_ARTIFACT) {
    Cards::Write(m_labelSubType, GetStringByKey("ARTIFACTFIGHT_ITEM_SUB_TYPE" + std::to_string(item->sub_type)));
  }
  m_textureIcon->Load(item->icon);
  // ShowValues runs first and fills the lines; their count then tells how far down the description
  // has to go.
  SetItemDescription(item->description, ShowValues(item, m_labelValueName, m_labelValue));
}

// Collects the effect types of the item, then writes a line for each that has a slot, a name and a
// value other than zero. Values of 120, 0 and 15 thus take two lines, without a gap, and 2 is
// returned. Types beyond the number of name labels are dropped, and there must be at least as many
// number labels as name labels.
int ItemHintUnit::ShowValues(const Row<t_item_data>& item, const std::vector<Ref<UILabel>>& names,
                             const std::vector<Ref<UILabel>>& numbers) {
  std::vector<int> types;
  std::vector<std::string> auras;
  if (item->item_type == ITEM_TYPE::ARTIFACT) {
    GameDataSystem::AssignArtifactValuesType(0, item, types, auras);
  } else {
    GameDataSystem::AssignEquipBaseValuesType(item, types, auras);
    GameDataSystem::AssignEquipStarValuesType(item, 1, types, auras);
  }
  // The values are worked out from a temporary record at star 1, so the item needn't be owned.
  const auto fresh = MakeRow<t_account_warehouse_equip>({.equip_id = item->guid, .star = 1});
  const auto values = GameDataSystem::GetEquipValue(fresh);
  std::size_t line = 0;
  for (std::size_t i = 0; i < types.size() && line < names.size(); ++i) {
    int slot = 0;
    if (!GameDataSystem::TryGetEquipValuesIndexByType(types[i], slot)) continue;
    const auto key = EquipDesLabel::m_DesDict.find(types[i]);
    // An aura shows a description in place of a number, so a zero in its slot doesn't hide it. Its
    // id is read at the index of its type, which is why both lists have to stay in step.
    const bool aura = types[i] == ITEM_EFFECT::AURA_ASSET;
    if (key == EquipDesLabel::m_DesDict.end() || (!aura && values[slot] == 0)) continue;
    Cards::Write(names[line], GetStringByKey(key->second));
    Cards::Write(numbers[line++], aura ? EquipDesLabel::Aura(auras[i]) : EquipDesLabel::Number(types[i], values[slot]));
  }
  return static_cast<int>(line);
}

void ItemHintUnit::Refresh_Item_Piece(const Row<t_item_data>& item) {
  SetShape({{400, 180}, {85, 125}, {20, -40}});
  const bool of_hero = item->sub_type == ITEM_TYPE::CHAR_PIECE;
  const auto thing = ThingOf(*item);
  m_labelName->SetText(thing.name);
  m_textureIcon->Load(thing.picture);
  // Ranks 3 to 6 pick a letter by position, so rank 5 gives "icon_frame_y"; other ranks get "g".
  const std::string frame = item->rank >= 3 && item->rank <= 6 ? std::string(1, "bpyr"[item->rank - 3]) : "g";
  m_spriteIconFrame->SetSprite(of_hero ? "icon_frame_" + frame : "");
  m_spritePiece->SetSprite(of_hero ? "glass" : "glassFragment");
  m_objPiece->SetActive(true);
  std::string use = GetStringByKey(of_hero ? "UI_PIECE_ENOUGH_EXCHANGE_CHAR_TIP" : "UI_PIECE_ENOUGH_EXCHANGE_ITEM_TIP",
                                   item->int_tag, item->c_name);
  // If the hero is found, the text about exchanging pieces for him gives way to the number of
  // pieces for his next star, or to nothing if no further star costs any.
  if (const auto hero = of_hero ? GameDataSystem::GetCharByCid(item->string_tag) : nullptr) {
    const auto star = GameDataSystem::GetNextStar(*hero);
    const bool has_next = star && star->pieces > 0;
    use = has_next ? LanguageStringTable::GetText("UI_PIECE_EXCHANGE_STAR_TEXT", star->pieces) : "";
  }
  SetItemDescription(use, 0);
}

void ItemHintUnit::Refresh_Package(int package_id) {
  const auto package = Lookup(GameDataSystem::m_package_def_dict, package_id);
  if (!package) return;
  SetShape({{440, 220}, {-60, 165}, {20, 0}});
  m_labelName->SetText(package->package_subject);
  m_textureIcon->Load(package->package_icon);
  SetItemDescription(GetStringByKey("UI_CUMULATIVE_LOGIN_TIP_PACKAGE"), 0);
}

// The description decides the size of the frame, so it is looked up before SetShape. A currency
// without a message gets a smaller window.
void ItemHintUnit::Refresh_MarketCostType(int type) {
  const auto currency = Lookup(GameDataSystem::m_market_cost_type, type);
  if (!currency) return;
  static const std::map<int, std::string> kMessages{
      {MARKET_COST_TYPE::MONEY, "UI_ITEM_DESCRIPTION_MONEY"},
      {MARKET_COST_TYPE::GOLD, "UI_ITEM_DESCRIPTION_GOLD"},
      {MARKET_COST_TYPE::HERO_EXP, "UI_ITEM_DESCRIPTION_HERO_EXP"},
      {MARKET_COST_TYPE::PLAY_STAGE_TICKET, "UI_ITEM_DESCRIPTION_QUICKPLAY_TICKET"},
      {MARKET_COST_TYPE::DESTINY_POINTS, "UI_ITEM_DESCRIPTION_DESTINY_POINT"}};
  const auto message = Lookup(kMessages, type);
  std::string description = message.empty() ? "" : GetStringByKey(message);
  if (dispearType == kInTheMiddle) {
    SetShape({{350, 200}});
    // Only a name that begins with a number adds this sentence: the cell "7-..." adds it with 7.
    if (const auto number = ParseInt(day))
      description += GetStringByKey("UI_CUMULATIVE_LOGIN_HINT_DESCRIPTION", *number);
  } else if (description.empty()) {
    SetShape({{280, 120}, {100, 110}, {200, 0}});
  } else {
    SetShape({{350, 170}, {0, 115}, {200, 0}});
  }
  m_labelName->SetText(currency->cost_description);
  m_textureIcon->Load(currency->cost_icon);
  SetItemDescription(description, 0);
}

// Below so many lines of values.
void ItemHintUnit::SetItemDescription(const std::string& info, int lines) {
  constexpr float kLine = 28.8f;
  m_labelInfo->SetWidth(m_spriteFrame->width() - 40);
  Cards::Write(m_labelInfo, info);
  const auto first = m_labelValueName.at(0)->object().localPosition();
  m_labelInfo->object().SetLocalPosition({first.x, first.y - kLine * static_cast<float>(lines), 0});
}

// All of it stays on the screen.
void ItemHintUnit::SetShape(const Shape& shape) {
  const Vec2 size = shape.size, half = size / 2.0f;
  m_spriteFrame->SetSize(size.x, size.y);
  m_labelName->SetWidth(size.x - 128);
  if (const auto corner = object().FindChild("Node - Corner")) corner->SetLocalPosition({-half.x, half.y, 0});
  if (const auto heroes = object().FindChild("ArtifactCharList")) heroes->SetLocalPosition({0, -half.y - 56, 0});

  if (dispearType == kInTheMiddle) return object().SetLocalPosition(Vec3(0));
  Vec2 place = object().localPosition();
  const Vec2 edge(UIRoot::width() / 2, UIRoot::height() / 2);
  // Way 2 takes no offset and is only kept within the screen.
  if (dispearType == kBeside || dispearType == kBeside3) {
    place += dispearType == kBeside ? shape.offset : shape.offset_3;
    // A window that would cross a side edge moves inward by half its width. On a screen 1280 wide,
    // a window of 440 at x 440 would reach 660, past the edge at 640, so it goes to 220. The clamp
    // below deals with what still sticks out, and with the height.
    if (place.x + half.x >= edge.x) {
      place.x -= half.x;
    } else if (place.x - half.x <= -edge.x) {
      place.x += half.x;
    }
  }
  object().SetLocalPosition({glm::clamp(place, half - edge, edge - half), 0});
}
