/*
 * Opens the team level screen of the account "new" and checks its two windows, the rewards by
 * level and the list of parcels.
 */
#include "game/data/GameDataSystem_missions.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

struct LevelPresents : Touched {
  LevelPresents() : Touched("new") {}
};

TEST_F(LevelPresents, AreShownUntilTheyAreReached) {
  Open("TeamLevel", Event::MAIN_MENU_SHOW);
  Press("Button - OnClick_TeamLvReward");
  EXPECT_TRUE(Shown("scrollReward/5"));
  EXPECT_TRUE(Shown("scrollReward/10"));
  Press("Button - OnClick_CloseDetailWindow");
  EXPECT_FALSE(Shown("nodeDetailWindow"));

  // The list of parcels is another one.
  Press("Button - OnClickShowWindow");
  int cards = 0;
  // Only active children count, so a hidden card in the grid can't make up for a missing one.
  for (const auto& card : Widget("gridPackages")->children()) cards += card->activeSelf();
  EXPECT_EQ(cards, std::ssize(GameDataSystem::m_team_level_package_data));
}

}  // namespace
