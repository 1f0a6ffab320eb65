// Artifacts, put together out of their corners.
#include "game/artifacts/ArtifactItem.h"
#include "game/net/ApTimerObject.h"
#include "game/net/operations/artifacts.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

using ArtifactMenu = Touched;

// With its last corners gone, the board goes on to one that the player has something of.
TEST_F(ArtifactMenu, PresentsTheOneThatIsWhole) {
  Open("ArtifactsScene", Event::ARTIFACT_FIGHT_MENU_SHOW);
  std::string name;
  // The first cell of rank 5 is enough. Its label is kept before the press, since the name is
  // compared again after the fusion, when the board has gone on to another artifact.
  for (const auto& cell : Widget("artifact_menu/m_grid")->GetComponentsInChildren<ArtifactItem>()) {
    if (GameDataSystem::GetItemDef(cell->artifact())->rank != 5) continue;
    name = cell->m_labelName->text();
    Press(&cell->object());
    break;
  }
  EXPECT_EQ(Text("m_FusionArtifactName"), name);
  Press("m_FusionBtn");
  // Either of two windows may open. The lambda looks afresh at each call, so the wait below ends
  // as soon as one of them is shown, and the label is then read from that same one.
  const auto window = [] { return Shown("m_FusionWindow") ? "m_FusionWindow" : "m_FusionWindow_Char"; };
  EXPECT_TRUE(RunUntil([&] { return Shown(window()); }, 8));
  EXPECT_EQ(Text(std::string(window()) + "/m_labelName"), name);
  EXPECT_NE(Text("m_FusionArtifactName"), name);
}

TEST_F(ArtifactMenu, CrowbarsGrowBackAsFarAsItSays) {
  Visit([](auto& account) { account.Pass(30 * 86400); });
  Open("ArtifactsScene", Event::ARTIFACT_FIGHT_MENU_SHOW);
  const auto count = Split(Text("m_labelBloodBooks"), "/");
  ASSERT_EQ(count.size(), 2u);
  // After thirty days the text reads like "n/n": what is there equals its limit.
  EXPECT_EQ(count[0], count[1]);
}

TEST_F(ArtifactMenu, AddsAPadlockToTheOneThatHolds) {
  Gain({{"block_fight_points_b", 1}, {"block_fight_points_s", 1}});
  // The check goes to the server first, so that the time read afterwards is not an old one.
  const auto left = [this] {
    Ask("CheckBlockFightTimeHandler");
    return AppNetworkSystem::GetBftRecoveryTime();
  };
  EXPECT_EQ(Ask<PVP_AF_UseBlockFight_Handler>([](auto& r) { r.block_type = 1; }), 1);
  const int large = left();
  EXPECT_EQ(Ask<PVP_AF_UseBlockFight_Handler>([](auto& r) { r.block_type = 0; }), 1);
  // The second block adds to the first instead of replacing it, and adds more than an hour.
  EXPECT_GT(left(), large + 3600);
  Visit([](auto& account) { account.Pass(86400); });
  Ask("CheckBlockFightTimeHandler");
  Visit([](auto& account) { EXPECT_TRUE(account.IsOver("block_aritfact_fight_time")) << "looking locks no door"; });
}

}  // namespace
