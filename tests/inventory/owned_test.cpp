// The list of owned things, as it stands in the bag.
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "game/inventory/WarehouseUnit.h"
#include "tests/peer/Played.h"

namespace {

// Sets up the list alone from the bag's template, without the rest of the scene. The three
// callbacks write what they hear into told, and Touch moves a finger over the first cell, so a
// test can compare the exact order of events.
class Owned : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    StringTable::Init();
    const auto root = SceneObject::Make("ui");
    root->AddComponent<UIRoot>();
    const auto bag = Copy(SceneLoader::LoadTemplate("bag"), root);
    const auto grid = bag->FindChild("uiListGenerator");
    // The panel stays off until the list has its grid, so that the list does not start without
    // one.
    bag->FindChild("Panel - List")->SetActive(false);
    grid->AddComponent<CustomGenericGrid>();
    list = grid->AddComponent<WarehouseListUIManager>();
    list->customGrid = grid->GetComponent<CustomGenericGrid>();
    bag->FindChild("Panel - List")->SetActive(true);
    // Each line holds the event, the word "dragged" if the list is being dragged at that moment,
    // and the key, as in "release dragged 9".
    const auto note = [this](const char* what) {
      return WarehouseListUIManager::TouchDelegate(&caller, [=, this](const std::string& key, Ref<SceneObject>) {
        told.push_back(std::string(what) + (list->dragged() ? " dragged " : " ") + key);
      });
    };
    list->onClickCallbackKey = note("click");
    list->onHoldCallbackKey = note("hold");
    list->onReleaseCallbackKey = note("release");
    Run(0.1);
  }
  // The keys in their order.
  std::vector<std::string> Shown() const {
    std::vector<std::string> keys;
    for (const auto& entry : list->customGrid->GetListData()) {
      keys.push_back(entry.As<WarehouseListUIManager::UIWarehouseData>()->key);
    }
    return keys;
  }
  // Hands the lines over and empties the store, so each check sees only what came since the last
  // one.
  std::vector<std::string> Told() { return std::exchange(told, {}); }
  // A finger on the first cell. Each call takes a frame.
  void Touch(TouchPhase phase, Vec2 way = Vec2(0)) {
    const auto unit = list->customGrid->GetChild(0)->GetComponentInChildren<WarehouseUnit>();
    // Taken only when the finger goes down. Later phases are measured from this place even if the
    // cell has moved away with the list.
    if (phase == TouchPhase::kBegan) place = UIEvents::PlaceOf(&unit->object()).value();
    Input::Send({0, place + way, phase});
    Run(1 / 60.0);
  }

  Ref<WarehouseListUIManager> list;
  std::vector<std::string> told;
  Vec2 place{0};
};

using Equip = t_account_warehouse_equip;
using Fusion = t_account_warehouse_fusion_item;

int Find(const std::function<bool(const t_item_data&)>& fits) {
  for (const auto& item : GameDataSystem::GetItemDefList()) {
    if (fits(*item)) return item->guid;
  }
  ADD_FAILURE() << "there is no such item";
  return 0;
}
int Weapon(int rank) {
  return Find([=](auto& item) { return item.sub_type == ITEM_TYPE::WEAPON && item.rank == rank; });
}
// It has rank 1 so that the White toggle takes it along with the weapon of rank 1.
int Material() {
  return Find([](auto& item) {
    return item.item_type == ITEM_TYPE::FUSION && item.sub_type != ITEM_TYPE::RANK_UP_FUSION && item.rank == 1;
  });
}

TEST_F(Owned, ShowsTheBestFirstAndWhatIsWornBeforeAll) {
  const int weak = Weapon(1), strong = Weapon(4);
  // Number 4 leads because hero 7 wears it, though it is weak. Then comes number 3 by its rank,
  // and of the two weak ones level 12 stands before level 3. Number 5 has the item id -1 and is
  // left out.
  const auto equips = Rows<Equip>({{.sn = "1", .equip_id = weak, .equip_level = 3, .equip_char_sn = "0"},
                                   {.sn = "2", .equip_id = weak, .equip_level = 12, .equip_char_sn = "0"},
                                   {.sn = "3", .equip_id = strong, .equip_char_sn = "0"},
                                   {.sn = "4", .equip_id = weak, .equip_char_sn = "7"},
                                   {.sn = "5", .equip_id = -1, .equip_char_sn = "0"}});
  list->Refresh(equips, {"2"});
  EXPECT_EQ(Shown(), (std::vector<std::string>{"4", "3", "2", "1"}));
  const auto third = list->customGrid->GetChild(2)->GetComponentInChildren<WarehouseUnit>();
  EXPECT_EQ(third->labelStrength->text(), "+12");

  // The cell is found by its sn and changed where it stands; a new level does not sort the list
  // again.
  const auto changed = MakeRow(Equip{.sn = "2", .equip_id = weak, .equip_level = 13, .equip_char_sn = "0"});
  list->RefreshUnit(changed);
  EXPECT_EQ(third->labelStrength->text(), "+13");
  EXPECT_EQ(Shown()[2], "2");

  // Materials: the cheapest first.
  const int dust = Material();
  // In this form the keys get an ending, -21 for equips and -0 for stacks, and a stack goes by its
  // item id, not by its sn 8. What is worn still leads, and the higher level still comes first
  // among equals, but the strong weapon is now last.
  list->Refresh(equips, Rows<Fusion>({{.sn = "8", .fusion_item_id = dust, .numbers = 5}}), nullptr, {});
  EXPECT_EQ(Shown(), (std::vector<std::string>{"4-21", std::to_string(dust) + "-0", "2-21", "1-21", "3-21"}));
}

TEST_F(Owned, ShowsNothingWhenThereIsNothing) {
  list->Refresh(List<Row<Equip>>(), {});
  Run(0.2);
  // Unused cells are kept and parked far to the left, so the check is on their place and not on
  // their being there.
  EXPECT_LT(list->customGrid->GetChild(0)->localPosition().x, -10000) << "its cells are out of sight";
}

TEST_F(Owned, TellsLongPressesFromClicks) {
  list->Refresh(Rows<Equip>({{.sn = "9", .equip_id = Weapon(1), .equip_char_sn = "0"}}), {});
  Run(0.1);
  using Lines = std::vector<std::string>;
  Touch(TouchPhase::kBegan);
  Touch(TouchPhase::kEnded);
  // A short touch tells of its release first and of the click after it.
  EXPECT_EQ(Told(), (Lines{"release 9", "click 9"}));
  Touch(TouchPhase::kBegan);
  // Long enough to count as a hold, which takes the place of the click: the end of the touch
  // brings only a release.
  Run(0.6);
  EXPECT_EQ(Told(), Lines{"hold 9"});
  Touch(TouchPhase::kEnded);
  EXPECT_EQ(Told(), Lines{"release 9"}) << "nothing is clicked";
  Touch(TouchPhase::kBegan);
  Run(0.6);
  // Sixty pixels turn the hold into a drag. The release is told at once, while the finger is still
  // down, and a second time when it is lifted.
  Touch(TouchPhase::kMoved, {0, 60});
  Run(0.1);
  EXPECT_EQ(Told(), (Lines{"hold 9", "release dragged 9"}));
  Touch(TouchPhase::kEnded, {0, 60});
  EXPECT_EQ(Told(), Lines{"release dragged 9"});
}

TEST_F(Owned, TakesAllMaterialsOfARank) {
  const int white = Weapon(1), purple = Weapon(4);
  const int glue = Material();
  std::map<std::string, int> taken;
  // Makes a callback that changes the count of a key by one step and reports it to the list. A
  // stack can go up to most, an equip only to one. The parameters are captured by value because
  // the callback outlives this call.
  const auto change = [&](int by, int most) {
    return [&, by, most](const std::string& key, Ref<SceneObject>) {
      EXPECT_TRUE(list->MultiSelecting());
      auto& count = taken[key];
      count = std::clamp(count + by, 0, key.ends_with("-0") ? most : 1);
      list->OnSelectUI_Multi(key, count);
    };
  };
  // The toggle works through these same two callbacks, as if each cell were clicked until it is
  // full or empty.
  list->onClickCallbackKey = {&caller, change(1, 3)};
  list->onClickMinusCallbackKey = {&caller, change(-1, 3)};
  const auto toggle = SceneObject::Make("White")->AddComponent<Strenthen_ItemSelect>();
  toggle->m_rank = {ItemRanks::White};
  const auto fill = [&] {
    list->Refresh(Rows<Equip>({{.sn = "1", .equip_id = white, .equip_char_sn = "0"},
                               {.sn = "2", .equip_id = purple, .equip_char_sn = "0"}}),
                  Rows<Fusion>({{.sn = "8", .fusion_item_id = glue, .numbers = 3}}), nullptr, {});
  };
  fill();
  // The white weapon once and the whole stack of three; the purple weapon is not of the toggle's
  // rank.
  const std::map<std::string, int> all{{"1-21", 1}, {std::to_string(glue) + "-0", 3}};
  list->OnSelect_multiItem(toggle);
  EXPECT_EQ(taken, all);
  // The record is emptied but the toggle is not touched, so filling the list again has to select
  // everything anew.
  taken.clear();
  fill();
  EXPECT_EQ(taken, all) << "the toggle is still on";
  // Switching off counts each key down to zero. The keys stay in the map, since the callback
  // writes a count for them.
  list->OnSelect_multiItem(toggle);
  EXPECT_EQ(taken, (std::map<std::string, int>{{"1-21", 0}, {std::to_string(glue) + "-0", 0}}));

  // With ten selected there is no room for more: the toggle goes back off and a box says so.
  list->m_AmountSelect = 10;
  boxes.clear();
  list->OnSelect_multiItem(toggle);
  EXPECT_FALSE(toggle->select());
  ASSERT_EQ(boxes.size(), 1u);
  EXPECT_EQ(boxes[0].strData, StringTable::GetStringByKey("SELECT_EQUIP_COUNT_MAX"));
}

}  // namespace
