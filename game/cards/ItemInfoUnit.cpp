/*
 * Turns a record of a reward, item or hero into what one card shows. Rewards of items and heroes
 * are looked up and passed on to the overloads for those; these, like currencies, packages and
 * feat points, end in Draw, which first puts the card back to a plain state. What differs by kind,
 * such as stars or the skill shader, is therefore set after Draw. The record is kept last, in
 * m_refreshVal, from which another card can repeat it through Copy.
 */
#include "game/cards/ItemInfoUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"

REGISTER(ItemInfoUnit)
SPARE_WIDGETS(ItemInfoUnit);

// Clears the kept record and the marks of an earlier use, so that a reused card carries none of
// them over. Callers set stars, a description and m_refreshVal only afterwards, or this would wipe
// them. Ranks from 3 on shine.
void ItemInfoUnit::Draw(const Thing& thing, int amount) {
  m_refreshVal = {};
  DrawThing(&object(), m_textureIcon, m_spritePiece, thing);
  SetNameAndAmount(thing.name, amount);
  SetStar(0);
  SetShine(thing.rank > 2);
  SetDescLabel("", false);
  SetSkillShader(false);
}

void ItemInfoUnit::Refresh(const Row<t_item_data>& value, int amount) {
  if (!value) return LogWarning("data is null....");
  Draw(ThingOf(*value), amount);
  SetStar(value->item_type == ITEM_TYPE::EQUIP ? 1 : 0);
  SetSkillShader(value->item_type == ITEM_TYPE::SPELL);
  m_refreshVal = value;
}

void ItemInfoUnit::Refresh(const Row<t_item_data>& value, const std::string& karma_adds, int amount) {
  Refresh(value, amount);
  m_karmaAdds = karma_adds;
}

void ItemInfoUnit::Refresh(const Row<t_character_data>& value, int amount) {
  if (!value) return LogWarning("data is null....");
  Draw(ThingOf(*value), amount);
  SetStar(1);
  m_refreshVal = value;
}

void ItemInfoUnit::Refresh(const Row<t_reward_currency>& value) {
  if (!value) return;
  if (!GameDataSystem::m_market_cost_type.contains(value->type)) {
    return LogWarning("Try get market cost type null !! type : " + std::to_string(value->type));
  }
  Draw(ThingOf(value->type, 0), value->amount);
  m_refreshVal = value;
  // A hero who has no more use for his pieces got books for them.
  const bool out_of_pieces = value->type == MARKET_COST_TYPE::EVO_BOOK && GameDataSystem::HaveCharPiecesToEvoBook;
  const auto hero = out_of_pieces ? GameDataSystem::GetCharacterDef(GameDataSystem::OriEvoChar) : nullptr;
  if (!hero) return;
  SetDescLabel(LanguageStringTable::GetText("EVOLUTION_EVO_BOOK_25", hero->c_name), true);
}

void ItemInfoUnit::Refresh(const Row<t_reward_char>& value) {
  if (!value) return;
  // Pieces are shown as the item piece_id, so the card then keeps an item record; a whole hero
  // leaves a hero record.
  if (value->is_piece > 0) {
    const auto piece = GameDataSystem::GetItemDef(value->piece_id);
    if (!piece) return LogWarning("Try Get Item Data null !! ID : " + std::to_string(value->piece_id));
    return Refresh(piece, value->char_amount);
  }
  const auto hero = GameDataSystem::GetCharacterDef(value->char_id);
  if (!hero) return;
  Refresh(hero, value->char_amount);
  // Replaces the single star that the hero overload has just set.
  SetStar(value->strengthen);
}

void ItemInfoUnit::Refresh(const Row<t_reward_item>& value) {
  // Comes before the checks, so an old shine goes out even when the rest of the card stays as it
  // was.
  SetShine(false);
  if (!value) return;
  const auto item = GameDataSystem::GetItemDef(value->item_id);
  if (!item) return LogWarning("Try Get Item Data null !! ID : " + value->item_id);
  Refresh(item, value->item_amount);
}

void ItemInfoUnit::Refresh(const Row<t_reward_package>& value) {
  if (!value || !GameDataSystem::m_package_def_dict.contains(value->package_id)) return;
  // Nothing is stored after Draw, so refreshType() is NONE and Copy passes over such a card.
  Draw(ThingOf(MARKET_COST_TYPE::PACKAGE, value->package_id), value->package_amount);
}

// The type decides which arguments count: id for items and packages, cid for heroes, and neither
// for currencies, whose type says it all. OTHER with id 1203 and amount 5 becomes an item reward
// with item_id "1203".
void ItemInfoUnit::Refresh(int type, int id, int amount, const std::string& cid) {
  switch (type) {
    case MARKET_COST_TYPE::OTHER:
      return Refresh(MakeRow<t_reward_item>({.item_id = std::to_string(id), .item_amount = amount}));
    case MARKET_COST_TYPE::PACKAGE:
      return Refresh(MakeRow<t_reward_package>({id, amount}));
    case MARKET_COST_TYPE::CHARACTER:
      return Refresh(MakeRow<t_reward_char>({.char_id = cid, .char_amount = amount}));
    default:
      return Refresh(MakeRow<t_reward_currency>({type, amount}));
  }
}

void ItemInfoUnit::Refresh_Fore_Feats(int amount) {
  Draw({LanguageStringTable::GetText("FORCE_FEAT_POINT"), "ICON_C_B118"}, amount);
}

// Items and heroes go over with amount 1, which writes no count; a currency's record holds its own
// amount, so that one is shown. A source without a record leaves this card untouched.
void ItemInfoUnit::Copy(const Ref<ItemInfoUnit>& clone) {
  switch (clone->refreshType()) {
    case REFRESH_TYPE::ITEM:
      return Refresh(clone->refreshVal<t_item_data>(), 1);
    case REFRESH_TYPE::CURRENCY:
      return Refresh(clone->refreshVal<t_reward_currency>());
    case REFRESH_TYPE::CHARACTER:
      return Refresh(clone->refreshVal<t_character_data>(), 1);
    case REFRESH_TYPE::NONE:
      break;
  }
}

void ItemInfoUnit::SetIcon(const std::string& iconName) { Cards::Load(m_textureIcon, iconName); }
void ItemInfoUnit::SetStar(int value) { Cards::ShowStars(m_spriteStars, value); }
void ItemInfoUnit::SetShine(bool active) { Cards::Switch(m_shine, active); }
void ItemInfoUnit::SetDescLabel(const std::string& text, bool shown) {
  if (!m_labelDesc) return;
  m_labelDesc->SetText(text);
  m_labelDesc->object().SetActive(shown);
}
void ItemInfoUnit::SetSkillShader(bool active) {
  if (m_textureIcon) m_textureIcon->SetShader(active ? "Unlit/Transparent Colored CutoffBlack" : "");
}
// An amount of 1 leaves the count blank; others get an "x" in front. The pad is switched off at
// each call, so whoever wants it must switch it on after Refresh.
void ItemInfoUnit::SetNameAndAmount(const std::string& name, int amount) {
  Cards::Write(m_labelName, m_useNumPad && !m_nameWithAmount ? "" : name);
  Cards::Write(m_labelCount, amount == 1 ? "" : "x" + ShortNumber(amount));
  SetNumPadActive(false);
}
void ItemInfoUnit::SetNumPadActive(bool active) { Cards::Switch(object().FindChild("Sprite - NumPad"), active); }
