/*
 * Plays the end of an artifact raid without the fight. The fixture sets the game mode, the
 * opponent's team and the piece at stake, then brings up the result screen beside a sleeping
 * stage. Each test sends a battle event, lets the answers come in with Finish, and looks at the
 * windows, the account and StageCharSystem::instance. That instance tells whether the stage has
 * been left, so it has to be set before an event is sent.
 */
#include "game/app/GameGlobalMode.h"
#include "game/artifacts/UIPVP_AF_FightResultManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/artifacts.h"
#include "game/rewards/RewardWindowManager.h"
#include "peer/Players.h"
#include "tests/peer/Touched.h"

namespace {

// The end of a raid that the player fought himself.
class RaidResult : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    GameGlobalMode::SetupGameMode(GameMode::ARTIFACT_MODE, 1);
    Visit([](auto& account) { opponent = peer::Rival(account, 0).guid; });
    GameDataSystem::own::m_pvp_af_now_opponent_team = MakeRow(t_account_team(opponent, 0));
    // There is no break, so the last artifact piece in the list is the one that the raid is about.
    for (const auto& item : GameDataSystem::GetItemDefList()) {
      if (item->sub_type == ITEM_TYPE::ARTIFACT_PIECE) GameDataSystem::own::m_pvp_af_now_artifact_piece_id = item->guid;
    }
    GameDataSystem::m_pvp_af_fight_mode = 1;
    screen = Copy(SceneLoader::LoadTemplate("ArtifactResult"))->GetComponent<UIPVP_AF_FightResultManager>();
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    // A first moment for the new objects before a test sends them an event.
    Run(0.1);
  }
  void End(int result) {
    dispatchEvent(Event::PVPB_RESULT, {.id = result});
    Finish();
  }
  static inline std::string opponent;
  Ref<UIPVP_AF_FightResultManager> screen;
};

TEST_F(RaidResult, OpensAChestAfterAWin) {
  const int money = GameDataSystem::game_money();
  End(1);
  EXPECT_TRUE(RunUntil([] { return Shown("m_btnOpenChest"); }, 3));
  EXPECT_GT(GameDataSystem::game_money(), money);
  Press("m_btnOpenChest");
  EXPECT_TRUE(RunUntil([] { return Shown("m_GotChestItemWindow"); }, 3));
  EXPECT_FALSE(screen->m_ResultPanelObj->active());
  // Exactly one of the two is shown: the chest either held a piece or did not.
  EXPECT_NE(Shown("m_nodeGetPiece"), Shown("m_nodeNoPiece"));
  ExpectRemembered();
  Tap("m_GotChestItemWindow/Button - OnClose");
  Run(0.1);
  // Closing the chest window is what leaves the stage.
  EXPECT_FALSE(StageCharSystem::instance);
}

TEST_F(RaidResult, CostsACrowbarAlsoWhenThePlayerLeaves) {
  const int crowbars = GameDataSystem::GetAccountResource("blood_books");
  dispatchEvent(Event::GAME_GIVE_UP);
  Finish();
  EXPECT_EQ(GameDataSystem::GetAccountResource("blood_books"), crowbars - 1);
  ExpectRemembered();
}

TEST_F(RaidResult, HelpsAfterADefeatAndWhenTheReportIsRefused) {
  // The server refuses the report, so even a win shows its panel without a chest to open.
  server.Answer("PVP_AF_SaveMatchResult_Handler", R"({"err_code": -100})");
  End(1);
  Run(2);
  EXPECT_TRUE(Shown("m_PvpResultObj"));
  EXPECT_FALSE(Shown("m_btnOpenChest"));
  // Boxes from the refusal would spoil the count of one further down.
  boxes.clear();
  End(-1);
  Run(2.5);
  EXPECT_TRUE(Shown("m_PvpResultObj_Lose"));
  // The amount changes on the server's side only. The login afterwards brings it to the client,
  // which then asks about crowbars instead of starting another fight.
  Visit([](auto& account) { account.SetAmount("blood_books", 0); });
  LogIn();
  Press("Button - OnClickFightAgain");
  ASSERT_EQ(boxes.size(), 1u) << "out of crowbars";
  // The question alone does not leave the stage; only its "yes" does.
  EXPECT_TRUE(StageCharSystem::instance);
  boxes[0].btn_yes_callback();
  Run(0.1);
  EXPECT_FALSE(StageCharSystem::instance);
}

}  // namespace
