/*
 * Finds the named parts of a list cell through the widget cache on that cell and sets their
 * sprites, texts, colours and visibility. Part, Show, Write and Dress do the finding and skip what
 * is absent, and the public operations are built from them. Cells get reused, so operations also
 * undo what an earlier hero, item or ware left behind. ResetWidgetsByChar and ResetWidgetsByOther
 * turn the same cell into a hero's or an item's, and SetItemIcon picks between a plain icon and a
 * hero's portrait.
 */
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/cards/ListUITools.h"
#include "game/cards/UIKarma.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/ui/ObjSetTexture.h"

namespace ListUITools {

namespace {

const Colour kWhite(1);
using namespace Theme;

// Gives null for a null cell as well as for a missing part, so callers need a single check.
template <class T> Ref<T> Part(const Cell& cell, const std::string& name) {
  return cell ? BindWidgetCache(cell)->FindWidget<T>(name) : nullptr;
}
// Looks for the object rather than a widget, so it also reaches parts that have no sprite or label
// of their own.
void Show(const Cell& cell, const std::string& name, bool shown) {
  const auto part = cell ? BindWidgetCache(cell)->FindTransformRecusive(name) : nullptr;
  if (part) part->SetActive(shown);
}
// Shown with this text; no text hides it.
void Write(const Cell& cell, const std::string& name, const std::optional<std::string>& text) {
  // An empty string still counts as text: the label is then active but blank. Only nullopt
  // switches it off.
  Show(cell, name, text.has_value());
  if (const auto label = Part<UILabel>(cell, name); label && text) label->SetText(*text);
}
std::string Plus(int level) { return level == 0 ? "" : "+" + std::to_string(level); }

// The default alpha of 1 matters: dressing a part again brings back one that was hidden through
// its alpha.
struct Look {
  std::string sprite;
  float alpha = 1;
  Vec2 size{0};  // 0 leaves it
};
void Dress(const Cell& cell, const std::string& name, const Look& look) {
  const auto sprite = Part<UISprite>(cell, name);
  if (!sprite) return;
  if (look.alpha > 0) sprite->object().SetActive(true);  // layouts switch off what their samples don't show
  // An empty sprite name keeps the current sprite, for parts that are only to be hidden.
  if (!look.sprite.empty()) sprite->SetSprite(look.sprite);
  sprite->SetAlpha(look.alpha);
  sprite->SetFillAmount(1);
  if (look.size != Vec2(0)) sprite->SetSize(look.size.x, look.size.y);
}
void PlaceIcon(const Cell& cell, const Vec3& place, float size) {
  const auto icon = Part<UITexture>(cell, "Texture - Icon");
  if (!icon) return;
  icon->object().SetLocalPosition(place);
  icon->SetSize(size, size);
}

void ShowLevel(const Ref<UILabel>& label, int level, const Colour& colour) {
  if (!label) return;
  label->SetText(LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level));
  label->SetColour(colour);
}

}  // namespace

// Adds the cache on first use and needs a cell that is not null; Part and Show check that before
// they call it.
Ref<UI_WidgetsCache> BindWidgetCache(const Cell& cell) { return cell->GetOrAdd<UI_WidgetsCache>(); }

// ---- Heroes

void ResetWidgetsByChar(const Cell& cell, int rank, int element, bool piece) {
  const auto c = GetCharRankColor(rank);
  // A cell without a rank pad is treated as a piece's whatever the caller asked for.
  piece |= !Part<UISprite>(cell, "Sprite - RankPad");  // the slots of things have square frames
  // For pieces the card frame is made transparent rather than skipped, since the cell may have
  // shown a whole hero before. With colour "p" the sprites are card_frame_p and char_pad_p.
  Dress(cell, "Sprite - CardFrame", {"card_frame_" + c, piece ? 0.0f : 1.0f});
  Dress(cell, "Sprite - RankPad", {"char_pad_" + c});
  if (piece) {
    // The square frame goes in front at 128 by 128, while the back frame and the element are
    // hidden by alpha 0. The icon shrinks to 118 to sit inside the frame.
    Dress(cell, "Sprite - BackRankFrame", {"icon_frame_" + c, 0});
    Dress(cell, "Sprite - PrevRankFrame", {"icon_frame_" + c, 1, {128, 128}});
    Dress(cell, "Sprite - Element", {"", 0});
    PlaceIcon(cell, Vec3(0), 118);
  } else {
    Dress(cell, "Sprite - BackRankFrame", {"char_frame_" + c});
    // The "_up" sprite is the front half of the hero's frame and is larger than a piece's, so the
    // size has to be set again in both branches.
    Dress(cell, "Sprite - PrevRankFrame", {"char_frame_" + c + "_up", 1, {140, 144}});
    Dress(cell, "Sprite - Element", {"icon_type_0" + std::to_string(element)});
    PlaceIcon(cell, {8, 4.5f, 0}, 128);
  }
}

void ResetWidgetsByOther(const Cell& cell) {
  for (const auto* name :
       {"Sprite - RankPad", "Sprite - BackRankFrame", "Sprite - PrevRankFrame", "Sprite - Element"}) {
    // Hides by alpha and leaves the objects active; ResetWidgetsByChar reverses this, as Dress
    // writes the alpha of each part it touches.
    if (const auto sprite = Part<UISprite>(cell, name)) sprite->SetAlpha(0);
  }
  PlaceIcon(cell, Vec3(0), 128);
}

void SetupBackCharFrame(const Cell& cell, int rank) {
  const auto c = GetCharRankColor(rank);
  Dress(cell, "Sprite - RankPad", {"char_pad_" + c});
  Dress(cell, "Sprite - BackRankFrame", {"char_frame_" + c});
  // No size is given, so the frames keep the one they have, unlike in ResetWidgetsByChar.
  Dress(cell, "Sprite - PrevRankFrame", {"char_frame_" + c + "_up"});
}

void SetStrengthLevel(const Cell& cell, int stars) {
  // Goes through all seven stars, also those beyond the count, so that stars of an earlier hero go
  // out. With 3, Star_1 to Star_3 show and the other four hide; 0 hides them all.
  for (int i = 1; i <= 7; ++i) {
    const auto name = "Star_" + std::to_string(i);
    Show(cell, name, i <= stars);
    if (const auto star = Part<UISprite>(cell, name); star && i <= stars) star->SetSprite("star_i");
  }
}
void SetRankStar(const Cell& cell, const std::string& sn) { SetStrengthLevel(cell, GetCharStrength(sn)); }

void SetKarma(const Cell& cell, const List<int>& achieved) {
  if (const auto karma = Part<UIKarma>(cell, "Karma")) karma->SetAchieve(achieved);
}

int SetLevelAndStar(const Cell& cell, const std::string& sn) {
  const auto hero = GameDataSystem::GetChar(sn);
  // Without such a hero the cell is left as it was, and the caller gets level 0.
  if (!hero) return 0;
  Show(cell, "Label - LV", true);
  SetCharLevel(Part<UILabel>(cell, "Label - LV"), hero->star, hero->level, GameDataSystem::GetCharMaxLevel(sn));
  Write(cell, "Label - Strengthen", Plus(hero->star));
  return hero->level;
}

void SetCharLevel(const Ref<UILabel>& label, int star, int level, int most) {
  // The colour tells whether the level can still rise: below the maximum it is white. At the
  // maximum it is kGoldLight up to star 14 and kBadLight beyond, so level 60 of 60 with star 3 is
  // gold.
  ShowLevel(label, level, level < most ? kWhite : star <= 14 ? kGoldLight : kBadLight);
}
void SetCharLevel_Info(const Ref<UILabel>& label, int star, int level, int most) {
  // The same choice with another set of colours, and with the limit at star 6 instead of 14.
  ShowLevel(label, level, level < most ? kInk : star <= 6 ? kGold : kBad);
}

int SetElement(const Cell& cell, const std::string& hero_key) {
  const auto def = GameDataSystem::GetCharacterDef(hero_key);
  if (!def) return 0;
  Show(cell, "Sprite - Element", true);
  const auto icon = Part<UISprite>(cell, "Sprite - Element");
  if (icon) icon->SetSprite("icon_type_0" + std::to_string(def->element));
  return def->element;
}

void SetCharName(const Cell& cell, const std::string& hero_key) {
  // An empty key skips the lookup; like an unknown hero, it hides the label.
  const auto def = hero_key.empty() ? nullptr : GameDataSystem::GetCharacterDef(hero_key);
  Write(cell, "Label - Name", def ? std::optional(def->c_name) : std::nullopt);
}

void SetCharInTeam(const Cell& cell, bool in_team) {
  Show(cell, "Sprite - InTeam", in_team);
  const auto mark = Part<UISprite>(cell, "Sprite - InTeam");
  if (!in_team || !mark) return;
  mark->SetSprite("card_selected_01");
  // Has to follow SetSprite, because the size is taken from the sprite that is set at that moment.
  mark->MakePixelPerfect();
}

// ---- Items

void SetItemName(const Cell& cell, int item_id) {
  const auto item = GameDataSystem::GetItemDef(item_id);
  if (!item) return Write(cell, "Label - Name", std::nullopt);
  const bool piece = item->item_type == ITEM_TYPE::PIECE;
  Write(cell, "Label - Name", item->c_name + (piece ? StringTable::GetStringByKey("PIECE_STR") : ""));
}

void SetItemRankLight(const Cell& cell, int rank) {
  static const std::map<int, Vec3> colours{
      {2, {18, 162, 0}}, {3, {0, 103, 194}}, {4, {139, 0, 131}}, {5, {255, 206, 0}}, {6, {170, 30, 30}}};
  const auto found = colours.find(rank);
  const auto light = Part<UISprite>(cell, "Sprite - RankLight");
  // The table holds channels from 0 to 255, so the whole colour is divided at the end. Alpha 128
  // becomes about 0.5, and rank 2 becomes roughly (0.07, 0.64, 0). Ranks outside the table get
  // white at the same alpha.
  if (light) light->SetColour(Colour(found == colours.end() ? Vec3(255) : found->second, 128) / 255.0f);
}

void SetItemIcon(const Cell& cell, const std::string& texture) {
  // Hidden first for every icon; the overload for items shows it again after this call when it
  // draws a hero's piece.
  Show(cell, "CharFrame", false);
  if (const auto icon = cell->GetComponent<ObjSetTexture>()) icon->LoadTexture(texture);
}

void SetItemIcon(const Cell& cell, const Row<t_item_data>& item) {
  if (!item) return;
  // For a hero's piece, string_tag is the key of the hero, which leads to the portrait, the
  // element and the rank frame. Other items use their own icon.
  if (item->sub_type != ITEM_TYPE::CHAR_PIECE) return SetItemIcon(cell, item->icon);
  SetItemIcon(cell, GameDataSystem::GetCharHeadTexName(item->string_tag));
  Show(cell, "CharFrame", true);
  SetElement(BindWidgetCache(cell)->FindTransformRecusive("CharFrame"), item->string_tag);
  const auto hero = GameDataSystem::GetCharacterDef(item->string_tag);
  if (hero) ResetWidgetsByChar(cell, hero->rank, hero->element, true);
}

// ---- Wares

static void WriteIn(const Cell& cell, const std::string& name, const std::string& text) {
  // Changes the text only; unlike Write, it leaves the label's visibility alone.
  if (const auto label = Part<UILabel>(cell, name)) label->SetText(text);
}
void SetMarketItemName(const Cell& cell, const std::string& name) { WriteIn(cell, "UILabel - ItemName", name); }
void SetMarketItemDescription(const Cell& cell, const std::string& description) {
  WriteIn(cell, "UILabel - ItemDescription", description);
}

void SetMarketPrice(const Cell& cell, int cost_type, int cost) {
  const auto bold = [](const std::string& text) { return "[b]" + text + "[/b]"; };
  // Counts as free only if the cell has a label to say so. Without one, a cost of 0 hides the
  // price but keeps the currency icon.
  const bool free = cost == 0 && Part<UILabel>(cell, "UILabel - FreeCost");
  const auto word = bold(LanguageStringTable::GetText("RICH_GAME_UI_21_MARKETSTORE_FREE_WORD"));
  Write(cell, "UILabel - ItemCost", cost == 0 ? std::nullopt : std::optional(bold(Number(cost))));
  Write(cell, "UILabel - FreeCost", free ? std::optional(word) : std::nullopt);

  if (const auto label = Part<UILabel>(cell, "UILabel - MoneyIcon")) label->SetEnabled(false);
  const auto icon = Part<UISprite>(cell, "UISprite - MoneyIcon");
  if (!icon) return;
  // Set both ways, so a cell that showed a free ware gets its icon back for a paid one.
  icon->SetEnabled(!free);
  if (free) return;
  icon->SetSprite(CheckUpMoneySprite(cost_type));
  icon->MakePixelPerfect();
}

void SetMarketMoneyBuyCnt(const Cell& cell, int bought, int most, int vip) {
  // With 5 allowed and 3 bought, 2 are left and the sale is open. At 5 bought none are left: the
  // count changes colour, and the limit, the mask and the VIP text appear.
  const int left = most - bought;
  const bool none = left < 1;
  WriteIn(cell, "UILabel - SaleCount", std::to_string(left));
  if (const auto count = Part<UILabel>(cell, "UILabel - SaleCount")) count->SetColour(none ? kBadLight : kGoldLight);
  Show(cell, "UILabel - limit", none);
  Show(cell, "UISprite - mask", none);
  Write(cell, "UILabel - vip", none ? std::optional("VIP" + std::to_string(vip)) : std::nullopt);
}

void SetButtonPageBG(const Cell& button, bool pressed) {
  const auto text = Part<UISprite>(button, "Sprite - text"), back = Part<UISprite>(button, "Sprite - bg");
  if (text) text->SetColour(pressed ? kWhite : Colour(0.5f, 0.5f, 0.5f, 1));
  if (back) back->SetSprite(pressed ? "btn_06_pressed" : "btn_06_normal");
}

}  // namespace ListUITools
