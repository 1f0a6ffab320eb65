// What lies in the bag is sold by touches on its real screen.
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "tests/peer/Touched.h"

namespace {

constexpr int kDust = 879;

// Every test starts in sell mode with the dust touched, so its window is open with the whole stack
// chosen.
class Sale : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Give({kDust}, 30);
    // Read after the gift, so dust that the account already had is included.
    held = GameDataSystem::GetItemAmount(kDust);
    Open("BagScene", Event::WAREHOUSE_MENU_SHOW);
    Press("kindTab 5");
    Press("Button - OnClick_SellMode");
    Widget("uiListGenerator")
        ->GetComponent<WarehouseListUIManager>()
        ->onClickCallbackKey(std::to_string(kDust), nullptr);
  }
  // The label reads chosen/held; with 30 held, one tap on minus gives "29/30".
  void ExpectChosen(int amount) { EXPECT_EQ(Text("labelSellAmount"), Join("/", amount, held)); }

  int held = 0;
};

TEST_F(Sale, ChangesItsAmountByOneATapAndRunsWhileAButtonIsHeld) {
  ExpectChosen(held);
  Press("Button - OnClick_DecreaseAmount");
  ExpectChosen(held - 1);
  Press("Button - OnClick_DecreaseAmount");
  ExpectChosen(held - 2);
  Press("Button - OnClick_IncreaseAmount");
  ExpectChosen(held - 1);

  // A press would lift the finger again at once, so the two phases are sent apart with time
  // between them.
  const auto minus = *UIEvents::PlaceOf(Widget("Button - OnClick_DecreaseAmount"));
  Input::Send({0, minus, TouchPhase::kBegan});
  Run(1);
  const auto reached = Text("labelSellAmount");
  // The taps ended at held - 1, so being below held - 5 takes at least five more steps within the
  // second.
  EXPECT_LT(ToInt(reached), held - 5);
  Input::Send({0, minus, TouchPhase::kEnded});
  // Half a second without a finger must change nothing more.
  Run(0.5);
  EXPECT_EQ(Text("labelSellAmount"), reached);
}

TEST_F(Sale, SaysWhenItWasRefused) {
  // A refused sale shows one box and leaves the dust as it was.
  server.Spoil("SellTreasureHandler", peer::Fault::kRefusal);
  Press("Button - OnClick_ConfirmSell");
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_EQ(GameDataSystem::GetItemAmount(kDust), held);
  boxes.clear();
}

}  // namespace
