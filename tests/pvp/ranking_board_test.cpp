// The ranking board, and the teams that can be looked at there.
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

using RankingBoard = Touched;

// Goes through the tabs one after another, so each has to replace what the last one left on the
// board. The mask lies on the tabs that are not chosen.
TEST_F(RankingBoard, ShowsTheTenBestOfEachKind) {
  Open("ArenasScene", Event::PVPB_RANKLIST_SHOW);
  EXPECT_TRUE(Shown("m_rankTabs 2/Sprite - Mask"));
  EXPECT_FALSE(Shown("m_rankTabs 1/Sprite - Mask"));
  EXPECT_EQ(Text("m_RankTopThree 1/labelScore"), "Place 1");
  // The three best have rows of their own, so the grid begins with the fourth.
  EXPECT_EQ(Text("m_rank_grid/labelScore"), "Place 4");
  EXPECT_EQ(Text("m_MyRankData/labelScore"), "Place 41");

  const auto first = Text("m_RankTopThree 1/labelUserName");
  Press("m_RankTopThree 1/Sprite - Check");
  // The window has to belong to the row that was pressed.
  EXPECT_EQ(Text("m_labelTeamName"), first);
  EXPECT_TRUE(Shown("m_teamMember 5"));
  Press("Button - OnClickCloseTeamWindow");
  Press("m_rank_grid/spriteCheck");
  EXPECT_TRUE(Shown("m_opponentTeamWindow"));
  MenuManager::HideShowingMenu();  // the way back
  EXPECT_FALSE(Shown("m_opponentTeamWindow"));

  Press("m_rankTabs 2");
  EXPECT_EQ(Text("m_RankTopThree 1/labelScore"), "Team Lv 33");
  EXPECT_EQ(Text("m_MyRankData/labelScore"), "Team Lv 30");
  // This kind of ranking has no team to look at, so the button from the first tab has to go.
  EXPECT_FALSE(Shown("m_rank_grid/spriteCheck"));
  Press("m_rankTabs 4");
  constexpr int kBestFloor = 48;
  // His own row is compared with the value the client knows, so the test needs no fixed floor.
  const auto floor = "Floor " + std::to_string(GameDataSystem::GetAccountAchievementValue(kBestFloor));
  EXPECT_EQ(Text("m_MyRankData/labelScore"), floor);

  // Nothing to show is no board of somebody else's.
  server.Spoil("GetRankingDataHandler", peer::Fault::kRefusal, 1, -118);
  Press("m_rankTabs 3");
  EXPECT_TRUE(Shown("m_labelDefaultText"));
  EXPECT_FALSE(Shown("m_RankTopThree 1"));
  EXPECT_FALSE(Shown("m_MyRankData"));

  // The number in the event counts from 0 and the tabs from 1, so 4 opens the fifth.
  dispatchEvent(Event::PVPB_RANKLIST_SHOW, {.id = 4});
  Finish();
  EXPECT_FALSE(Shown("m_rankTabs 5/Sprite - Mask"));
  EXPECT_TRUE(Shown("m_RankTopThree 1/spriteForceIcon"));
}

}  // namespace
