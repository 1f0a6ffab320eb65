// Kite Island's board game, on its real screen. The client is told only the throws: it has to walk as the server does.
#include "game/data/RichDataSystem.h"
#include "game/events/GameEventDef_events.h"
#include "game/events/RichGameEventManager.h"
#include "game/events/RichGameManager.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;
using namespace RichDataSystem;

namespace {

// The records, the shop and the dice have to be there before the scene is opened. The board and
// its event window are looked up afterwards, since they come with the scene.
struct Board : Touched {
  void SetUp() override {
    Touched::SetUp();
    Ask("GetRichDataHandler");
    Ask("GetMarketShopDataHandler");
    BuyDice();
    Open("BoardScene", Event::RICH_MENU_SHOW);
    board = SceneObject::FindComponent<RichGameManager>();
    window = SceneObject::FindComponent<RichGameEventManager>();
  }
  // 99 of each last for the 50 turns between two purchases in the long walk, as a turn throws one
  // die.
  void BuyDice() {
    Visit([](auto& account) {
      account.SetAmount("rich_dice", 99);
      account.SetAmount("rich_lucky_dice", 99);
    });
  }
  // Frames of a third of a second, and all answers.
  static void Wait(double seconds) {
    // At least one whole frame is run for any time above zero, so Wait(0.1) is a third of a second
    // and Wait(12) about 36 frames. Finish is called just when something is under way.
    for (; seconds > 0; seconds -= 1 / 3.0) {
      Frame::Run(1 / 3.0f);
      if (WebRequestDispatcher::Instance->Busy() || AppNetworkHandlerManager::Instance->Busy()) Finish();
    }
  }
  // This hides the Press of Touched, which is why the chests further down are pressed with the
  // qualified name.
  void Press(const std::string& operation) {
    board->object().Send(operation);
    Finish();
  }
  // Until nobody walks, asks or waits.
  void PlayTurn(const std::function<std::string()>& answer) {
    // One frame a round, so a turn may take some 133 seconds before it fails. The answer is asked
    // for anew each time the window is open, because one turn can bring several events. Both
    // conditions are needed for the end: the board may be idle while the window still waits.
    for (int i = 0; i < 400; ++i) {
      Wait(0.1);
      if (window->object().active()) Press(answer());
      if (!board->isBusy() && !window->object().active()) return;
    }
    FAIL() << "the turn has no end";
  }
  std::string Button(bool left) const {
    using Type = RichGameEventManager::EventType;
    // A window that is neither normal nor an end is a fork, and just there does the side matter.
    if (window->eventType() == Type::TYPE_NORMAL) return "OnClickEventFinish";
    if (window->eventType() == Type::TYPE_END) return "OnClickOk";
    return left ? "OnClickSelectRoadLeft" : "OnClickSelectRoadRight";
  }
  // The board is opened again, and the hero stands there.
  void Place(const std::string& records) {
    // Whatever still runs gets 20 seconds to end. ShowMenu then fetches the prepared records. They
    // are pasted into the JSON, so the argument has to be a list of pairs without braces.
    Wait(20);
    server.Answer("GetRichRecordsHandler",
                  R"({"sub_map_type":1,"account_rich_records":{"main_map_sn":1,"sub_map_sn":2,)" + records + "}}");
    Press("ShowMenu");
  }
  int Asked(const std::string& operation) {
    return static_cast<int>(std::ranges::count(server.requests(), operation, &peer::Server::Request::operation));
  }
  Ref<RichGameManager> board;
  Ref<RichGameEventManager> window;
};

TEST_F(Board, WalksLikeTheServer) {
  // The fixed seed makes the same choices of road and lucky number in each run.
  std::mt19937 chance(7);
  std::set<int> maps;
  int laps = 0;
  for (int turn = 1; turn <= 200; ++turn) {
    SCOPED_TRACE(turn);
    if (turn % 50 == 0) BuyDice();
    const int before = board->point();
    // Every eighth turn picks its number, from 1 to 6, instead of leaving it to chance.
    if (turn % 8 == 0) {
      board->object().Send("OnClickSelectGoldDiceGo", Widget("m_GoldDice/" + std::to_string(chance() % 6 + 1)));
    } else {
      board->object().Send("OnClickThrowDice");
    }
    PlayTurn([&] { return Button(chance() % 2); });
    Ask("GetRichRecordsHandler");
    const auto& told = *m_account_rich_records;
    // The records have just been fetched anew, so they hold the server's own count and not what
    // the client worked out during the turn.
    ASSERT_EQ(board->map(), told.current_map_sn);
    // At a fork the choice of the right road counts the hero to the end of the left one.
    const auto point = GetRichGridDataByMap(told.current_map_sn, told.current_grid_order);
    if (point->description != "fork") {
      ASSERT_EQ(board->point(), told.current_grid_order) << "from " << before;
    }
    maps.insert(told.current_map_sn);
    // A lap is a fall in the number on map 1 from beyond 40, as from 47 to 2. Without that bound,
    // an event that sends the hero a few squares back would count too.
    laps += told.current_map_sn == 1 && board->point() < before && before > 40;
  }
  EXPECT_EQ(maps.size(), 2u);
  EXPECT_GT(laps, 5);
  EXPECT_TRUE(boxes.empty());
}

TEST_F(Board, KnowsItsRoads) {
  struct Walk {
    const char* records;
    int thrown;
    bool left;
    int end;
  };
  // The fork is at 17. From 15, a 4 leads left over 16, 17 and 18 to 19, but right over 16, 17 and
  // 22 to 23. The left road ends at 21 and both meet at 27, so 20 and 3 make 28. With select_road
  // the choice is already made, and 17 goes on to 22 without a question. Event 5 doubles a throw
  // (1 + 6 = 7), and event 6 halves it (1 + 1 = 2).
  const Walk walks[] = {
      {R"("current_map_sn":1,"current_grid_order":15)", 4, true, 19},
      {R"("current_map_sn":1,"current_grid_order":15)", 4, false, 23},
      {R"("current_map_sn":1,"current_grid_order":20)", 3, true, 28},
      {R"("current_map_sn":1,"current_grid_order":25)", 2, true, 27},
      {R"("current_map_sn":1,"current_grid_order":17,"select_road":1)", 1, true, 22},
      {R"("current_map_sn":1,"current_grid_order":47)", 5, true, 2},
      {R"("current_map_sn":1,"current_grid_order":1,"current_event_order":5,"event_round":1)", 3, true, 7},
      {R"("current_map_sn":1,"current_grid_order":1,"current_event_order":6,"event_round":1)", 2, true, 2},
      {R"("current_map_sn":2,"current_grid_order":17)", 6, true, 33},
  };
  for (const auto& walk : walks) {
    SCOPED_TRACE(std::string(walk.records) + " and " + std::to_string(walk.thrown));
    Place(walk.records);
    // The answer names the maps but no square, so the end of the walk has to come from the
    // client's own count. The second brace closes the object that is opened where this is used.
    const auto there = R"("m_account_rich_records":{"main_map_sn":1,"sub_map_sn":2}})";
    server.Answer("RichRollDiceHandler", R"({"dice_point":)" + std::to_string(walk.thrown) + "," + there);
    server.Answer("RichSelectRoadHandler", std::string("{") + there);
    Press("OnClickThrowDice");
    PlayTurn([&] { return Button(walk.left); });
    EXPECT_EQ(board->point(), walk.end);
  }
}

TEST_F(Board, AnswersForWhoeverDoesNot) {
  // A fork, a lap that was done before the game was left, and an event with three steps.
  Place(R"("current_map_sn":1,"current_grid_order":16)");
  const std::string there = R"("m_account_rich_records":{"main_map_sn":1,"sub_map_sn":2,"current_event_order":2}})";
  const std::string thrown = R"({"dice_point":1,)" + there, answer = "{" + there;
  server.Answer("RichRollDiceHandler", thrown);
  server.Answer("RichSelectRoadHandler", answer);
  Press("OnClickThrowDice");
  // Nobody presses anything. One step from 16 reaches the fork, and after a while the right road
  // is taken, which is direction 1. The hero is then counted at 21, the end of the left road, so
  // that his next step is 22.
  Wait(12);
  EXPECT_EQ(server.requests().back().json["direction"].Int(), 1);
  EXPECT_EQ(board->point(), 21);

  Place(R"("current_map_sn":1,"finish_lap":1)");
  EXPECT_TRUE(Shown("m_NodeReward"));
  server.Answer("RichFinishLapHandler", answer);
  // The reward of the lap is fetched without a press, and once.
  Wait(6);
  EXPECT_EQ(Asked("RichFinishLapHandler"), 1);
  EXPECT_FALSE(board->isBusy());

  Place(R"("current_map_sn":1,"current_grid_order":1)");
  server.Answer("RichRollDiceHandler", thrown);
  server.Answer("RichLuckyDiceHandler", answer);
  Press("OnClickThrowDice");
  Wait(12);
  EXPECT_EQ(Asked("RichLuckyDiceHandler"), 1);
  // The throw leads from 1 to 2, and the three steps of the event from there to 5.
  EXPECT_EQ(board->point(), 5);
}

TEST_F(Board, IsNeverStuckAfterARefusal) {
  const auto stands = R"("current_map_sn":1,"current_grid_order":16)";
  Place(stands);
  server.Answer("RichRollDiceHandler", R"({"dice_point":3,"m_account_rich_records":{"main_map_sn":1,"sub_map_sn":2}})");
  // The throw is accepted but the choice at the fork is not, so the walk breaks off halfway. The
  // dice have to come back, and the next records put the hero where the server has him.
  server.Spoil("RichSelectRoadHandler", peer::Fault::kRefusal);
  Press("OnClickThrowDice");
  PlayTurn([&] { return Button(true); });
  EXPECT_FALSE(board->isBusy());
  EXPECT_TRUE(Shown("m_BothDiceButton"));
  Ask("GetRichRecordsHandler");
  EXPECT_EQ(board->point(), m_account_rich_records->current_grid_order);
}

TEST_F(Board, OpensItsChestsOnce) {
  for (int throws = 0; throws < 5; ++throws) {
    Press("OnClickThrowDice");
    PlayTurn([&] { return Button(true); });
  }
  ASSERT_GE(m_account_rich_records->active_point, 10);
  EXPECT_TRUE(Shown("m_animBox 1"));
  const int money = game_money();
  // The throw has been answered but the hero still walks, so the board is busy while the chest is
  // pressed.
  Press("OnClickThrowDice");
  ASSERT_TRUE(board->isBusy());
  Touched::Press("Panel - Goals/1");
  EXPECT_FALSE(Shown("m_openBox 1")) << "its things would take the place of what the hero finds";
  PlayTurn([&] { return Button(true); });
  Touched::Press("Panel - Goals/1");
  EXPECT_GT(game_money(), money);
  EXPECT_TRUE(Shown("m_openBox 1"));
  // The fifth chest can't be opened yet, so pressing it shows what is in it.
  Touched::Press("Panel - Goals/5");
  EXPECT_TRUE(Shown("m_rewardInfoWindow"));
  // After a new login the chest still counts as opened, so this is known from the server and not
  // just from the screen.
  LogIn();
  EXPECT_TRUE(CheckRichMissionRewardById(1));
}

}  // namespace
