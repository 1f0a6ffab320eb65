/*
 * Brings an artifact more experience than it can use while the team's level holds it back, then
 * raises the team and feeds it once through the screen.
 */
#include "game/inventory/WarehouseListUIManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

// Its experience may be there long before the team's level allows the last one.
TEST_F(Touched, ArtifactGetsItsLastLevelWithAnyFurtherFood) {
  constexpr int kArtifact = 911, kFood = 921;
  Give({kArtifact, kFood}, 1);
  const auto sn = Find(kArtifact);
  const auto artifact = [&] { return GameDataSystem::GetEquip(sn, ITEM_TYPE::EQUIP_ARTIFACT); };
  const int last = GameDataSystem::MAX_LEVEL();
  Visit([&](auto& account) {
    account.Gain("game_money", 10000000);
    // Experience must come before the team's level rises. The other way round the artifact might
    // reach its last level here, with nothing left for the feeding to do.
    account.GainArtifactExp(account.Equip(sn, ITEM_TYPE::EQUIP_ARTIFACT), 100000000);
  });
  ASSERT_LT(artifact()->equip_level, last);
  Visit([](auto& account) { account.GainTeamExp(100000000); });

  Open("UpgradesScene");
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = 0, .iData = ITEM_TYPE::ARTIFACT, .strData = sn});
  Widget("mainArtifactUI")->GetComponentInChildren<WarehouseListUIManager>()->onClickCallbackKey(Find(kFood), nullptr);
  Press("mainArtifactUI/nodeBtnStrengthen");
  EXPECT_EQ(artifact()->equip_level, last);
}

}  // namespace
