/*
 * Feeds hand-made rows and tables to card widgets and checks what a player would then see. Two
 * tests boil a widget's look down to a short string through a local lambda, and the third joins
 * its hint texts into one. The definitions, stock and team level a widget looks up are shared game
 * data, so they have to be in place before it is refreshed.
 */
#include "game/cards/CharInfoUnit.h"
#include "game/cards/StarUpFusionUnit.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/social.h"
#include "tests/data/Store.h"

namespace {

using HeroCards = Store;

Ref<SceneObject> MakePart(const std::string& part) { return Copy(SceneLoader::LoadTemplate(part)); }

TEST_F(HeroCards, ShowFriendsAsTheServerTellsOfThem) {
  const auto card = MakePart("hero_cell")->GetComponent<CharInfoUnit>();
  // A switched-off star and a fully transparent one both count as dark, and a transparent strength
  // label reads as no text.
  const auto looks = [&] {
    int stars = 0;
    for (const auto& star : card->m_spriteStars) stars += star->object().active() && star->alpha() > 0;
    return (card->m_labelStrength->alpha() > 0 ? card->m_labelStrength->text() : "") + " " + std::to_string(stars);
  };
  // The two fields cross over on the card: star "3" becomes the label "+3", and strengthen "5"
  // lights five stars.
  const auto person =
      MakeRow<t_account_friends_info>({.cid = "A", .rank = "3", .star = "3", .level = "12", .strengthen = "5"});
  card->Refresh(person);
  EXPECT_EQ(looks(), "+3 5");
  // Zero hides the label, and a strengthen that is no number lights nothing.
  person->star = "0";
  person->strengthen = "none";
  card->Refresh(person);
  EXPECT_EQ(looks(), " 0");
  person->cid = "";
  person->star = "9";
  card->Refresh(person);
  EXPECT_EQ(looks(), " 0");
  EXPECT_EQ(card->m_textureIcon->wanted(), "QVMZ0000");
}

TEST_F(HeroCards, SayWhoBeatsTheBoss) {
  LanguageStringTable::m_StringDict = {{"COMMON_TEXT_04_STRONG_TO_BOSS", {"strong"}},
                                       {"COMMON_TEXT_04_WEAK_TO_BOSS", {"weak"}}};
  const auto card = SceneObject::Make("Card")->AddComponent<CharInfoUnit>();
  card->m_labelElement = SceneObject::Make("Label")->AddComponent<UILabel>();
  std::string all;
  for (const int hero : {0, 1, 2, 3}) {
    for (const int boss : {1, 2, 3}) {
      card->SetBossElementHint(hero, boss);
      all += card->m_labelElement->text() + ",";
    }
  }
  // Three answers per hero: 0 gets no hint at all, 1 beats 2, 2 beats 3 and 3 beats 1, while
  // equals get an empty text.
  EXPECT_EQ(all, ",,,,strong,weak,weak,,strong,strong,weak,,");
  // The dictionary is static and would carry these two words into later tests.
  LanguageStringTable::m_StringDict.clear();
}

TEST_F(HeroCards, ShowWhatANewStarStillNeeds) {
  using namespace GameDataSystem;
  SetupCharacterDef(Rows<t_character_data>({{.cid = "A", .star_up_type = 6}}));
  SetupItemData(Rows<t_item_data>(
      {{.guid = 5, .item_type = ITEM_TYPE::FUSION, .id_tag = 20}, {.guid = 6, .item_type = ITEM_TYPE::FUSION}}));
  t_star_up_set step{.type_id = 6, .now_star = 0};
  // Item 404 has no definition, so the fourth slot is switched off and reads "-".
  step.item_ids = std::vector<int>{5, 5, 6, 404, 5, 5};
  step.numbers = std::vector<int>{3, 3, 9, 1, 3, 3};
  SetupStarUpData(Rows<t_star_up_set>({step}));
  // Three pieces suffice for one slot only, yet the strip offers a plus on each open slot that
  // needs item 5, because it weighs the slots one by one.
  AddWarehouseFusionItemAmount("", "5", 3);
  own::m_account_level = MakeRow<t_account_level>();
  own::m_game_cost_data["char_star_up_max"] = MakeRow<t_game_cost_data>({._value = 1});

  const auto strip = MakePart("fusion_strip")->GetComponent<StarUpFusionUnit>();
  const auto looks = [&](int level, int star, std::vector<int> filled) {
    auto hero = MakeRow<t_account_warehouse_char>();
    hero->cid = "A";
    hero->level = level;
    hero->star = star;
    hero->star_ups = std::move(filled);
    strip->Refresh(hero);
    std::string slots;
    for (const auto& slot : strip->fusions) {
      const auto add = slot->FindChild("Sprite - Add")->GetComponent<UISprite>();
      // A filled slot and one whose item is lacking both read "o", since neither shows the add
      // sprite.
      slots += !slot->active() ? "- " : add->alpha() > 0 ? add->spriteName() + " " : "o ";
    }
    return slots + (strip->animRedBall->object().active() ? "dot" : "") + (strip->m_MaxFusion->active() ? "max" : "");
  };
  m_account_level->team_level = 99;
  EXPECT_EQ(looks(20, 0, {1, 0, 0, 0, 0, 0}), "o plus o - plus plus dot");
  // Item 5 has id_tag 20: at level 20 its slots offer "plus" and the dot, at 19 only "plus03" and
  // no dot.
  EXPECT_EQ(looks(19, 0, {1, 0, 0, 0, 0, 0}), "o plus03 o - plus03 plus03 ");
  // The cost table sets char_star_up_max to 1, so a hero with one star has reached the end.
  EXPECT_EQ(looks(20, 1, {0, 0, 0, 0, 0, 0}), "- - - - - - max");
  m_account_level->team_level = 1;
  // Same hero and same stock as in the first case: the low team level alone takes away the pluses
  // and the dot.
  EXPECT_EQ(looks(20, 0, {1, 0, 0, 0, 0, 0}), "o o o - o o ");
}

}  // namespace
