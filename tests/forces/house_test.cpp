// The force's house under a finger: choosing a force, its people, offices, greetings and chores.
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "peer/rules/forces.h"
#include "tests/peer/Touched.h"

namespace {

using GameDataSystem::GetAccountResource;
using GameDataSystem::m_account_force;

// Runs against the "middle" account unless a derived fixture names another.
class House : public Touched {
 protected:
  explicit House(const std::string& account = "middle") : Touched(account) {}
  // The market and the force data are fetched before the scene opens, so the screen finds them
  // there. Whatever a test gives the account beforehand is part of that first view.
  void Enter() {
    Ask("GetMarketShopDataHandler");
    Ask("GetAccountForceDataHandler");
    Open("ForcesScene", Event::FORCE_SHOW);
  }
  // Counts over the server's whole list of requests, so the number covers everything asked so far
  // and not just the last press.
  auto Asked(std::string_view operation) {
    return std::ranges::count(server.requests(), operation, &peer::Server::Request::operation);
  }
};
// The "new" account belongs to no force, and so the house opens with the choice of one.
struct Homeless : House {
  Homeless() : House("new") {}
};

TEST_F(Homeless, ChoosesAForceAndChangesHisMind) {
  Gain({{"game_gold", 500}});
  Enter();
  EXPECT_TRUE(Shown("m_SelectForce"));
  EXPECT_FALSE(Shown("m_ForceMain"));
  const int full = GameDataSystem::m_BlockForceIds[0];
  const auto name = [](int force) { return "Force " + std::to_string(force); };
  EXPECT_TRUE(Shown(name(full) + "/m_Mask " + std::to_string(full)));
  // Steps around the ring of three, so that neither choice is the full force: with 3 full they are
  // 1 and 2, with 1 full 2 and 3, with 2 full 3 and 1.
  const int first = full % 3 + 1, second = first % 3 + 1;

  Press(name(first));
  // Refusing closes the question and leaves him free to press the same force again.
  Press("Button - ClickNo");
  EXPECT_FALSE(Shown("m_CheckBtn"));
  Press(name(first));
  // Found at position 0, which means that the text begins with it.
  EXPECT_EQ(Text("m_lbTip").find("Join the "), 0u);
  Press("Button - ClickYes");
  EXPECT_EQ(m_account_force->force_id, first);
  EXPECT_TRUE(Shown("m_ForceMain"));
  EXPECT_TRUE(Shown("Panel - Mine/m_ForceTitle " + std::to_string(first)));
  EXPECT_EQ(Text("m_StateRank"), "--");

  // Leaving takes a card, and he has but one.
  Press("Button - Click_Defection");
  EXPECT_TRUE(Shown(name(first) + "/m_Mask " + std::to_string(first)));  // his own
  Run(11);
  Press(name(second));
  Press("Button - ClickYes");
  EXPECT_EQ(m_account_force->force_id, second);
  EXPECT_TRUE(Shown("Panel - Mine/m_ForceTitle " + std::to_string(second)));
  // The card is spent by now, so the choice of a force stays closed and buying one is offered
  // instead.
  Press("Button - Click_Defection");
  EXPECT_FALSE(Shown("m_SelectForce"));
  Press("Button - Click_BuyDefection");
  // Resource 47 is the number of these cards, the same count that the label below shows.
  EXPECT_EQ(GetAccountResource(47), 1);
  EXPECT_FALSE(Shown("m_ObjBuyDef"));
  EXPECT_EQ(Text("m_Defect_Point"), "Polite Farewells: 1");
}

TEST_F(House, ShowsItsPeopleAndTheirOffices) {
  Gain({{"game_gold", 500}});
  Enter();
  Press("Button - Members");
  EXPECT_EQ(Text("m_gridFeatRank/Rank_Label"), "1");
  EXPECT_EQ(Text("m_gridFeatRank/Official_Rank_Label"), "<force.title.1>");
  // Goes one step back, from the members to the house. Further down two steps are needed, because
  // the officials are left by way of the lobby.
  MenuManager::ExecuteMenuCallback();
  EXPECT_TRUE(Shown("m_ForceMain"));
  Press("Button - Members");
  // The list was opened twice and asked for once; the second opening uses what is already there.
  EXPECT_EQ(Asked("GetForceRankingHandler"), 1);  // he has just seen them

  Press("Button - Officials");
  EXPECT_EQ(Text("m_ForceRank 2/Label_OffRank"), "[b]<force.title.2>[/b]");
  EXPECT_EQ(Text("m_NowRank"), "<force.title.18>");
  const int breath = GameDataSystem::game_ap();
  // Both bows to the first official share one turn. The plain one brings 10 and uses it up, so the
  // deep one is refused with a box, while the second official can still be greeted.
  Press("Button - Bow 1");
  EXPECT_EQ(GameDataSystem::game_ap(), breath + 10);
  Press("Button - Deep bow 1");
  EXPECT_EQ(boxes.back().strData, "You have paid your respects already.");
  Press("Button - Deep bow 2");
  EXPECT_EQ(GetAccountResource("force_inspire"), 1);

  Press("Button - OnClickOpen_10");
  EXPECT_EQ(Text("m_gridTopRank/Label_OffRank"), "1");  // the first of ten
  Press("m_OfficialRank/Button - OnClickMask");
  Press("Button - Team 3");
  // The buttons count from 1 and the ranking from 0, so Team 3 is entry 2.
  EXPECT_EQ(Text("m_labelTeamName"), GameDataSystem::m_force_top_ranking[2]->username);
  EXPECT_TRUE(Shown("m_teamMember 5"));
  Press("Button - OnClickMask 2");

  MenuManager::ExecuteMenuCallback();
  EXPECT_TRUE(Shown("m_Lobby"));
  MenuManager::ExecuteMenuCallback();
  EXPECT_TRUE(Shown("m_ForceMain"));
}

TEST_F(House, HearsWhoSaysGoodEvening) {
  // Takes away exactly what he has, which leaves him with no money at all.
  Gain({{"game_money", -GetAccountResource("game_money")}});
  std::vector<std::string> said;
  Listen(&caller, Event::FORCE_SEND_MESSAGE, [&](GameEvent& event) { said.push_back(event.strData); });
  Enter();
  Press("Button - Good evening");
  Press("Button - OnClickTea");  // he can't pay for it
  // The price is checked before anything is sent, so the server hasn't heard of the tea.
  EXPECT_EQ(Asked("ForceGreetingsHandler"), 0);
  // Refuses the next greeting and no more. The first talk must leave no message and no mask
  // behind, or he couldn't try again; the second one goes through.
  server.Spoil("ForceGreetingsHandler", peer::Fault::kRefusal, 1, -118);
  Press("Button - OnClickTalk");
  EXPECT_TRUE(said.empty());
  EXPECT_FALSE(Shown("m_NormalMask"));
  Press("Button - OnClickTalk");
  EXPECT_EQ(said.size(), 1u);
  EXPECT_TRUE(Shown("m_NormalMask"));
  Press("Button - Click_HelloMask");
  EXPECT_EQ(Text("m_StatePoint"), "440");

  Press("Button - Good evening");
  MenuManager::HideShowingMenu();  // the back key leads to the house, not out of it
  EXPECT_FALSE(Shown("Panel - Greetings"));
  EXPECT_TRUE(Shown("m_ForceMain"));
}

TEST_F(House, DoesChoresTogether) {
  Gain({{"game_money", 100000}});
  Enter();
  Press("Button - Click_MainTip");
  EXPECT_NE(Text("m_MainTipText").find("From 20 : 00 to 21 : 25"), std::string::npos);
  Press("m_ForceTip/Button - Close");
  Press("Button - Chores");
  EXPECT_EQ(Text("m_gridMission/Label_Type"), "Standing");  // what runs comes first
  EXPECT_TRUE(Shown("m_gridMission/Btn_GO"));
  // A chore above his rank shows what it needs in place of the button that starts it.
  EXPECT_TRUE(Shown("Mission-4/Label_NeedRanker"));
  EXPECT_FALSE(Shown("Mission-4/Btn_Push"));
  Press("Button - Click_MissionMask");

  // The merit is added on the server, and the client has to fetch its force data again before the
  // fourth chore opens.
  Visit([](auto& account) { peer::GainMerit(account, 9000); });
  Ask("GetAccountForceDataHandler");
  Press("Button - Chores");
  const int money = GameDataSystem::game_money();
  Press("Mission-4/Btn_Push");
  Press("Button - Release Better");
  // The better release costs 60000 of the 100000 he was given, and its record joins the standing
  // one.
  EXPECT_EQ(GameDataSystem::game_money(), money - 60000);
  EXPECT_EQ(GameDataSystem::m_mission_records.size(), 2u);
}

}  // namespace
