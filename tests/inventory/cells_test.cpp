/*
 * Fills item cells, the hint window and the list of sources from rows made in memory, then reads
 * back their labels, sprites and places. The fixture writes definitions and text patterns into the
 * global tables, and Cell builds a cell from a small JSON text with just the children that a test
 * looks at. Many checks reuse one cell for several refreshes in a row, so they also show what a
 * refresh leaves behind.
 */
#include "engine/ui/UIRoot.h"
#include "game/app/Theme.h"
#include "game/cards/ItemHintUnit.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/ItemSourceHint.h"
#include "game/inventory/WarehouseUnit.h"
#include "tests/data/Store.h"

namespace {

class Things : public Store {
 protected:
  Things() {
    // Two of the three kinds of pieces have a pattern, in which {0} becomes the c_name. "Ann"
    // reads "Ann's ticket" for item 6 and "Ann corner" for item 7, while item 5 stays plain "Ann".
    LanguageStringTable::m_StringDict = {{"HINT_00_PIECE_CHAR", {"{0}'s ticket"}},
                                         {"HINT_01_PIECE_ITEM", {"{0} corner"}}};
    GameDataSystem::m_item_data.at(1001)->c_name = "Spoon";
    AddItem(5, ITEM_TYPE::PIECE, ITEM_TYPE::ARTIFACT_PIECE);
    AddItem(6, ITEM_TYPE::PIECE, ITEM_TYPE::CHAR_PIECE);
    AddItem(7, ITEM_TYPE::PIECE, ITEM_TYPE::SPELL_PIECE);
    for (const int id : {5, 6, 7}) GameDataSystem::m_item_data.at(id)->c_name = "Ann";
  }
  // The dictionary is static and would otherwise carry these patterns into later tests.
  ~Things() override { LanguageStringTable::m_StringDict.clear(); }

  // The children bear the names of the component's fields, which is how a test reaches them
  // afterwards as cell->m_labelName and the like.
  template <class T> static Ref<T> Cell(const std::string& children) {
    const auto text = R"({"name": "Cell", "kind": "object", "size": [100, 100], "components": {")" +
                      std::string(ClassName<T>()) + R"(": {}}, "children": [)" + children + "]}";
    return Copy(SceneLoader::ReadTemplate("Cell", text))->template GetComponent<T>();
  }
};

TEST_F(Things, AreNamedAndCounted) {
  const auto cell =
      Cell<ItemInfoUnit>(R"({"name": "m_labelName", "kind": "label"}, {"name": "m_spritePiece", "kind": "sprite"},
                                          {"name": "m_labelCount", "kind": "label", "off": true})");
  // Puts name, count and piece mark into one string. The mark is judged by its alpha, not by
  // whether its object is active.
  const auto looks = [](const Ref<ItemInfoUnit>& unit) {
    return unit->m_labelName->text() + "|" + unit->m_labelCount->text() +
           (unit->m_spritePiece->alpha() > 0 ? "|piece" : "");
  };
  // The order matters, since one cell goes through all rows. A single thing shows no count, but
  // none at all shows x0. Item 404 is not defined, so the name and the mark of item 7 before it
  // stay. The last row is a currency, which clears both.
  struct {
    int type, id, amount;
    const char* looks;
  } const cases[] = {{0, 1001, 1, "Spoon|"},
                     {0, 1001, 0, "Spoon|x0"},
                     {0, 5, 25, "Ann|x25|piece"},
                     {0, 6, 2, "Ann's ticket|x2|piece"},
                     {0, 7, 2, "Ann corner|x2|piece"},
                     {0, 404, 2, "Ann corner|x2|piece"},
                     {2, 0, 30, "|x30"}};
  for (const auto& one : cases) {
    cell->Refresh(one.type, one.id, one.amount);
    EXPECT_EQ(looks(cell), one.looks) << one.id;
  }
  // The label is switched off in the template, so the refreshes must have switched it on.
  EXPECT_TRUE(cell->m_labelCount->object().activeSelf());
  // The cell keeps the row it was last filled from; asking for it as another type gives nothing.
  EXPECT_EQ(cell->refreshVal<t_reward_currency>()->amount, 30);
  EXPECT_FALSE(cell->refreshVal<t_item_data>());

  cell->Refresh(0, 7, 9);
  const auto copy =
      Cell<ItemInfoUnit>(R"({"name": "m_labelName", "kind": "label"}, {"name": "m_spritePiece", "kind": "sprite"},
                                          {"name": "m_labelCount", "kind": "label"})");
  // The copy takes over the name and the piece mark but not the count, although the source was
  // filled with nine.
  copy->Copy(cell);
  EXPECT_EQ(looks(copy), "Ann corner||piece");
}

TEST_F(Things, AreComparedWithWhatIsWorn) {
  AddItem(1002, ITEM_TYPE::EQUIP, ITEM_TYPE::WEAPON);
  // The values go into the definition, which all equips of that id share. Two equips with
  // different health therefore need two ids, here 1001 and 1002.
  const auto equip = [&](const char* sn, int id, int health, const char* wearer) {
    const auto item = GameDataSystem::m_item_data.at(id);
    item->base_type = ITEM_EFFECT::HP;
    item->base_value = health;
    item->plus_type_1 = ITEM_EFFECT::DMG_P;
    // Counted in hundredths of a percent: 150 is shown as 1.5%.
    item->plus_value_1 = 150;
    return GameDataSystem::own::m_warehouse_equips_weapon[sn] =
               MakeRow<t_account_warehouse_equip>({.sn = sn, .equip_id = id, .equip_char_sn = wearer});
  };
  const auto spoon = equip("1", 1001, 150, "0"), worn = equip("2", 1002, 170, "3");
  const auto cell =
      Cell<WarehouseUnit>(R"({"name": "labelPlusName 1", "kind": "label"}, {"name": "labelPlusName 2", "kind": "label"},
      {"name": "labelPlusName 3", "kind": "label"}, {"name": "labelPlusValue 1", "kind": "label"}, {"name": "labelPlusValue 2", "kind": "label"},
      {"name": "labelPlusValue 3", "kind": "label", "text": "old"}, {"name": "nodeEquip", "kind": "object"})");
  // The third value label starts as "old". An equip with one base and one extra value must empty
  // it, hence the bare bar at the end of each expected text.
  const auto values = [&] {
    std::string text = cell->nodeEquip->active() ? "worn" : "";
    for (const auto& label : cell->labelPlusValue) {
      const auto colour = label->colour();
      text += "|" + label->text() + (colour == Theme::kBadLight ? " red" : colour == Theme::kGoodLight ? " green" : "");
    }
    return text;
  };
  cell->Refresh(spoon);
  EXPECT_EQ(values(), "|+150 green|+1.5% green|");
  cell->Refresh(worn);
  EXPECT_EQ(values(), "worn|+170 green|+1.5% green|");
  // Against the worn one the differences are shown: 150 - 170 gives -20 in red, and equal extras
  // give +0% without a colour.
  cell->Refresh(spoon, worn);
  EXPECT_EQ(values(), "|-20 red|+0%|");
  // With the last argument set, the values of the second equip appear as they are, without sign or
  // colour.
  cell->Refresh(spoon, worn, true);
  EXPECT_EQ(values(), "|170|1.5%|");
}

TEST_F(Things, InStacksCountWhatIsSelected) {
  const auto cell =
      Cell<WarehouseUnit>(R"({"name": "labelAmount", "kind": "label"}, {"name": "nodeMultiSelect", "kind": "object"})");
  const auto pieces = MakeRow<t_account_warehouse_pieces>({.piece_id = 7, .numbers = 30});
  cell->Refresh(pieces);
  EXPECT_EQ(cell->labelAmount->text(), "x30");
  EXPECT_FALSE(cell->nodeMultiSelect->active());
  // The selected count shows at the next refresh, as "5 / 30" with the five in green. It does not
  // change GetItemAmount(), which stays the whole stack.
  cell->SetMultiSelectCount(5);
  cell->Refresh(pieces);
  EXPECT_EQ(cell->labelAmount->text(), "[00ff00]5[-] / 30");
  EXPECT_TRUE(cell->nodeMultiSelect->active());
  EXPECT_EQ(cell->GetItemAmount(), 30);
}

TEST_F(Things, AreExplainedWhereTheyArePressed) {
  // The places below depend on this size, because the hint is kept within the screen.
  UIRoot::SetPixels({1280, 720});
  const auto root = SceneObject::Make("UI");
  root->AddComponent<UIRoot>();
  const auto hint = Copy(SceneLoader::LoadTemplate("item_hint"))->GetComponent<ItemHintUnit>();
  hint->object().AttachTo(root);
  const auto pressed = SceneObject::Make("7-Gold", root);
  // At x = 600 a hint 400 wide would stick out on the right; its middle moves to 640 - 200 = 440.
  // At y = 300 one that is 340 high comes down to 360 - 170 = 190. The frame's size changes with
  // what is explained.
  struct {
    Vec2 at;
    int type, id, way;
    Vec2 size, place;
  } const cases[] = {
      {{-100, -100}, 0, 1001, 0, {280, 340}, {-100, 65}}, {{0, 300}, 0, 1001, 0, {280, 340}, {0, 190}},
      {{600, 0}, 0, 7, 0, {400, 180}, {440, 125}},        {{-600, 0}, 0, 7, 3, {400, 180}, {-380, -40}},
      {{100, 50}, 0, 2001, 2, {440, 220}, {100, 50}},     {{100, 50}, 2, 0, 1, {350, 200}, {0, 0}},
      {{100, 50}, 61, 0, 0, {280, 120}, {200, 160}},
  };
  for (const auto& one : cases) {
    pressed->SetLocalPosition({one.at, 0});
    hint->Refresh(pressed, one.type, one.id, 1, one.way);
    const Vec2 place = hint->object().localPosition();
    EXPECT_LT(glm::distance(place, one.place), 0.1f) << one.id << ": " << place.x << ", " << place.y;
    EXPECT_EQ(Vec2(hint->m_spriteFrame->width(), hint->m_spriteFrame->height()), one.size) << one.id;
  }
}

// Two stages of the main road, and one on the back of the map; corners of tickets are looked for anywhere.
TEST_F(Things, AreToldWhereTheyAre) {
  const auto hint = Copy(SceneLoader::ReadTemplate(
                             "Hint", R"({"name": "Hint", "use": "item_source", "components": {"ItemSourceHint": {}}})"))
                        ->GetComponent<ItemSourceHint>();
  // A label leaves out the third number, and the hundred that marks the back of the map: "102-3-1"
  // is shown as "2-3".
  const std::vector<std::string> roads{"1-2-1", "1-5-2", "2-1-1", "101-1-1", "102-3-1"},
      back{"101-1-1", "102-1-1", "103-4-1"};
  struct {
    SourceHintType asks;
    std::vector<std::string> stages, won;
    // A stage already won is preferred to one that is not. Once 2-1-1 and 102-3-1 are won, they
    // push out 1-5-2 and 101-1-1. If 103-4-1 is won, it takes the single place for the back of the
    // map, but all three are shown when pieces are asked for.
    const char* shown;
  } const cases[] = {{SourceHintType::charStarUp, roads, {"2-1-1", "102-3-1"}, "1-2 2-1 2-3 "},
                     {SourceHintType::charStarUp, roads, {}, "1-2 1-5 1-1 "},
                     {SourceHintType::charStarUp, back, {"103-4-1"}, "3-4 "},
                     {SourceHintType::charPiece, back, {}, "1-1 2-1 "},
                     {SourceHintType::charPiece, back, {"103-4-1"}, "1-1 2-1 3-4 "}};
  for (const auto& one : cases) {
    GameDataSystem::own::m_stage_reward_item_source_dict[1001] = one.stages;
    // Wins of the case before would otherwise still count.
    GameDataSystem::own::m_dict_account_stage_logs.clear();
    for (const auto& stage : one.won) GameDataSystem::BeginAccountStageLog(stage)->win_times = 1;
    hint->sourceHintType = one.asks;
    hint->SetItemDetail(1001, 1);
    std::string shown;
    // The cells are used again in every case, so only the active ones belong to this answer.
    for (const auto& stage : hint->objSourceStage) {
      if (stage->object().activeSelf()) shown += stage->stageId->text() + " ";
    }
    EXPECT_EQ(shown, one.shown);
  }
}

}  // namespace
