/*
 * Plays through the screen of tables: a player opens one for a hero or sits down at somebody
 * else's, sends others away, wins, opens his reward chests and leaves. SetUp opens the screen
 * after its listeners are in place; they say yes to questions and note in closed, loaded and
 * offered what the screen asked for. Win goes past the screen with direct requests, and Reopen
 * then makes the screen show the new state.
 */
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalMode.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/team_stages.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/teams/TeamStageRewardAnimationMgr.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

using namespace GameDataSystem;

// Supper: a table is chosen or opened, and left again.
class Tables : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    closed = 0;
    Listen(&caller, Event::EVENT_STAGE_PREPARE_SHOW, [this](GameEvent&) { ++closed; });
    Listen(&caller, Event::MESSAGE_BOX_SHOW_YESNO, [](GameEvent& evt) { evt.btn_yes_callback(); });
    Listen(&caller, Event::READY_TO_LOAD_STAGE, [this](GameEvent& evt) { loaded = *evt.iDataArray; });
    Listen(&caller, Event::VIP_BUY_RESOURCE, [this](GameEvent& evt) { offered = evt.id; });
    Open("TeamStageScene", Event::SHOW_TEAM_STAGE_ROOM_MENU, {.iData = 1});
  }
  void Reopen() {
    dispatchEvent(Event::SHOW_TEAM_STAGE_ROOM_MENU, {.iData = 1, .bData = true});
    Run(0.3);
    Finish();
  }
  // The player's hero wins, and so do the others.
  void Win() {
    // The end has to carry the room and the stage key that the start left in
    // PlayTeamStageStartHandler, so the order can't be turned round. The room is then fetched anew
    // before the screen is shown again.
    const auto room = m_team_stage_room_data.at(1)->room_id;
    EXPECT_EQ(Ask<PlayTeamStageStartHandler>([&](auto& r) { r.room_id = room; }), 1);
    EXPECT_EQ(Ask<PlayTeamStageEndHandler>(
                  [&](auto& r) { r.room_id = room, r.stage_key = PlayTeamStageStartHandler::m_stage_key, r.win = 1; }),
              1);
    EXPECT_EQ(Ask<TS_GetRoomDataHandler>([&](auto& r) { r.room_id = room; }), 1);
    Reopen();
  }
  static std::string Seat(int place, const char* label) {
    return Text("m_playerList " + std::to_string(place) + "/" + label);
  }

  int closed = 0, offered = 0;
  std::vector<int> loaded;
};

TEST_F(Tables, AreOpenedForAHeroOfOnesOwn) {
  EXPECT_EQ(Text("m_labelPlayTimes"), "2/2");
  Press("Guest-Char_QVMB0002");
  Press("Button - OnClickCreateRoom");
  EXPECT_TRUE(Shown("m_teamChoose")) << "nobody opens a table for a hero who isn't his";
  EXPECT_TRUE(Shown("m_lock_shop_hint"));
  Press("Type - Speed");
  // The filter hides the hero who was chosen before, so one has to be chosen from those that
  // remain.
  EXPECT_FALSE(Shown("Guest-Char_QVMB0002"));
  Press("Guest-Char_QVMC0101");
  Press("Button - OnClickCreateRoom");
  ASSERT_TRUE(Shown("m_mainLobbyMgr"));
  EXPECT_EQ(m_team_stage_now_room_data->cid, "Char_QVMC0101");
  EXPECT_EQ(Text("m_labelCompleteOfTimes"), "0/3");

  // The owner sends somebody away, and somebody else comes.
  EXPECT_EQ(Seat(4, "m_labelPlayerName"), "Free seat");
  const auto name = Seat(2, "m_labelPlayerName");
  EXPECT_FALSE(Shown("m_playerList 1/m_kickButton") || Shown("m_playerList 4/m_kickButton"));
  Press("m_playerList 2/m_kickButton");
  EXPECT_NE(Seat(2, "m_labelPlayerName"), name);

  Press("m_disableTeamBtn");
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(Shown("TeamStage"));
  EXPECT_FALSE(m_team_stage_room_data.contains(1));
}

TEST_F(Tables, AreLeftByWhoeverHasDoneHisPart) {
  Press("Table-101/Sprite - Row");
  ASSERT_TRUE(Shown("m_leaveTeamBtn"));
  EXPECT_FALSE(Shown("m_playerList 2/m_kickButton")) << "it's somebody else's table";
  Press("m_getExRewardButton");
  EXPECT_EQ(boxes.size(), 1u) << "no dessert before supper";
  boxes.clear();

  Win();
  EXPECT_EQ(Text("m_labelCompleteOfTimes"), "3/3");
  Press("m_leaveTeamBtn");
  // He may not leave yet: the reward is still to be taken, and the same button works once that is
  // done.
  EXPECT_EQ(Text("m_label_lock_text"), "Dessert first.");
  // Gives him the means to pay the 40 for the second chest below.
  Gain({{"game_gold", 100}});
  Press("m_getExRewardButton");
  EXPECT_TRUE(RunUntil([] { return Shown("m_chestR"); }, 4));
  // The place is kept as a point before anything is opened, so that taps can go there without
  // asking whether the chest can be touched.
  const auto left = *UIEvents::PlaceOf(Widget("m_spriteChestL"));
  Press("m_spriteChestR");
  // Four impatient taps, 1.2 apart, fall on the left chest while the right one opens; none of them
  // may buy it.
  for (int i = 0; i < 4; ++i) Run(1.2), TapNow(left);
  EXPECT_FALSE(Shown("m_objTextureItem_L")) << "he only taps on until the free one is open";
  EXPECT_TRUE(Shown("m_objOpenAgainChest_L"));
  Run(2);
  const auto corner = std::to_string(m_team_stage_now_ex_reward_data_list[0]->item_id);
  const int gold = game_gold(), corners = GetWarehousePiecesItemAmount(corner);
  EXPECT_EQ(Text("m_objOpenAgainChest_L/m_itemPrice"), "40");
  // The first press gets an error, the second a real answer. Two presses must cost 40 in all, not
  // 80.
  server.Answer("TS_GetMoreExRewardHandler", R"({"err_code": -114})");
  Press("m_spriteChestL");
  boxes.clear();
  Run(2);
  Press("m_spriteChestL");
  EXPECT_EQ(game_gold(), gold - 40) << "a refusal leaves the box as it was";
  EXPECT_GT(GetWarehousePiecesItemAmount(corner), corners);
  EXPECT_TRUE(RunUntil([] { return Shown("m_objTextureItem_L"); }, 4));
  EXPECT_FALSE(Shown("m_objOpenAgainChest_L"));
  Press("Button - HideRewardPanel");
  EXPECT_FALSE(Shown("m_getExRewardButton"));
  Press("m_leaveTeamBtn");
  EXPECT_EQ(closed, 1);
}

TEST_F(Tables, SendTheirCompanyAlongIntoTheFight) {
  Press("Button - OnClickCreateRoom");  // for whoever stands at the line
  ASSERT_TRUE(Shown("m_mainLobbyMgr"));
  Press("Button - OnClick_ShowTeamInfoWindow");
  EXPECT_TRUE(Shown("charInfoUnit 1"));
  Press("Button - OnClick_EnterFight");
  EXPECT_EQ(loaded, (std::vector{310, 1, 1}));
  EXPECT_TRUE(GameGlobalMode::IsTeamStageMode());
  EXPECT_GT(m_fight_stage_total_enemies_cnt, 0);
  EXPECT_EQ(m_team_stage_now_room_members_data[1]->player_hero_texName.substr(0, 3), "QVM");

  // With no tries left, the login and the two room requests bring the client up to date first. The
  // button that opened the team window before must now offer a purchase instead.
  Visit([](auto& account) { account.SetAmount("team_stage_normal", 0); });
  LogIn();
  EXPECT_EQ(Ask<TS_GetNowJionRoomHandler>([](auto&) {}), 1);
  EXPECT_EQ(Ask<TS_GetRoomDataHandler>([](auto& r) { r.room_id = m_team_stage_now_room_join.at(1); }), 1);
  Reopen();
  Press("Button - OnClick_ShowTeamInfoWindow");
  EXPECT_EQ(offered, 47);
  EXPECT_FALSE(Shown("m_nodeTeamWindow"));
}

}  // namespace
