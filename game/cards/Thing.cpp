/*
 * Brings items, heroes, parcels and currencies into one form, so that a single function can draw
 * them all. ThingOf picks the table by the kind and returns an empty Thing when the entry is
 * missing. DrawThing needs no kind any more: an element above 0 calls for a hero's frame, and a
 * filled corner marks a piece.
 */
#include "game/cards/Thing.h"

#include "game/app/StringUtility.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"

Thing ThingOf(int type, int item_id, const std::string& cid) {
  if (type == MARKET_COST_TYPE::OTHER) {
    const auto item = GameDataSystem::GetItemDef(item_id);
    return item ? ThingOf(*item) : Thing();
  }
  if (type == MARKET_COST_TYPE::CHARACTER) {
    const auto hero = GameDataSystem::GetCharacterDef(cid);
    return hero ? ThingOf(*hero) : Thing();
  }
  if (type == MARKET_COST_TYPE::PACKAGE) {
    const auto parcel = Lookup(GameDataSystem::m_package_def_dict, item_id);
    return parcel ? Thing{parcel->package_subject, parcel->package_icon} : Thing();
  }
  // Whatever is none of the three kinds above is looked up as a currency; item_id and cid play no
  // part then.
  const auto currency = Lookup(GameDataSystem::m_market_cost_type, type);
  return currency ? Thing{currency->cost_description, currency->cost_icon} : Thing();
}

Thing ThingOf(const t_item_data& item) {
  Thing thing{item.c_name, item.icon, item.rank};
  // Whole items leave here with an empty corner, by which DrawThing knows them.
  if (item.item_type != ITEM_TYPE::PIECE) return thing;
  const bool of_hero = item.sub_type == ITEM_TYPE::CHAR_PIECE;
  thing.corner = item.sub_type == ITEM_TYPE::RANK_UP_FUSION ? "glassFragment" : "glass";
  if (item.sub_type != ITEM_TYPE::ARTIFACT_PIECE) {  // whose names tell which part it is
    const auto name = LanguageStringTable::GetText(of_hero ? "HINT_00_PIECE_CHAR" : "HINT_01_PIECE_ITEM");
    thing.name = StringUtility::StringFormat(name, item.c_name);
  }
  // A hero's piece names him in string_tag and takes his head and element, which gives it a hero's
  // frame. If he isn't found, the item's own icon stays and the frame is the plain one.
  if (const auto hero = of_hero ? GameDataSystem::GetCharacterDef(item.string_tag) : nullptr) {
    thing.picture = GameDataSystem::GetCharHeadTexName(hero->cid);
    thing.element = hero->element;
  }
  return thing;
}

Thing ThingOf(const t_character_data& hero) {
  return {hero.c_name, GameDataSystem::GetCharHeadTexName(hero.cid), hero.rank, hero.element};
}

void DrawThing(const Ref<SceneObject>& card, const Ref<UITexture>& picture, const Ref<UISprite>& corner,
               const Thing& thing) {
  const bool whole = thing.corner.empty();
  if (thing.element > 0) {
    // The last argument tells that this is a piece of the hero and not the hero himself.
    ListUITools::ResetWidgetsByChar(card, thing.rank, thing.element, !whole);
  } else {
    ListUITools::ResetWidgetsByOther(card);
  }
  Cards::Load(picture, thing.picture);
  if (corner && !whole) corner->SetSprite(thing.corner);
  Cards::Show(corner, !whole);
}
