// Artifacts, put together out of their corners.
#include "game/artifacts/ArtifactItem.h"
#include "tests/peer/Touched.h"

namespace {

using ArtifactMenu = Touched;

// With its last corners gone, the board goes on to one that the player has something of.
TEST_F(ArtifactMenu, PresentsTheOneThatIsWhole) {
  Open("ArtifactsScene", Event::ARTIFACT_FIGHT_MENU_SHOW);
  std::string name;
  for (const auto& cell : Widget("artifact_menu/m_grid")->GetComponentsInChildren<ArtifactItem>()) {
    if (GameDataSystem::GetItemDef(cell->artifact())->rank != 5) continue;
    name = cell->m_labelName->text();
    Press(&cell->object());
    break;
  }
  EXPECT_EQ(Text("m_FusionArtifactName"), name);
  Press("m_FusionBtn");
  const auto window = [] { return Shown("m_FusionWindow") ? "m_FusionWindow" : "m_FusionWindow_Char"; };
  EXPECT_TRUE(RunUntil([&] { return Shown(window()); }, 8));
  EXPECT_EQ(Text(std::string(window()) + "/m_labelName"), name);
  EXPECT_NE(Text("m_FusionArtifactName"), name);
}

}  // namespace
