/*
 * Drives the team editing screen over a played account and a test server. A test opens a team by
 * event, taps or carries heroes, then compares three things: the cards on show, the team data held
 * by the client, and the requests the server received. Cards are read as letters standing for
 * positions in heroes, so TakeHeroes has to run before Pick or Cards is used with them. Edits
 * reach the server when the screen is left, so tests that look there hide the menu and call
 * Finish, or log in anew.
 */
#include "engine/device/Input.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/teams/TeamMenuUIManager.h"
#include "game/teams/UIDragUnit.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Played.h"

namespace {

class TeamEditor : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    // Set before the scene is placed, because carried cards are touched at screen places that
    // follow from the layout.
    UIRoot::SetPixels({1280, 720});
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("TeamsScene")));
    const auto root = SceneObject::Make("UI");
    root->AddComponent<UIRoot>();
    SceneObject::Find("TeamsScene")->AttachTo(root);
    // Looked up once the scene hangs below its UIRoot; the tests then reach slots, member list and
    // tabs through it.
    screen = SceneObject::FindComponent<TeamMenuUIManager>();
  }
  // The id is the screen's own and not a team_id. Open(0) shows STAGE_TEAM, which Sent knows as 1;
  // Open(1) goes with Sent(2); Open(2) and Open(3) show the arena teams A and B.
  void Open(int id) {
    dispatchEvent(Event::TEAM_MENU_SHOW, {.iData = id});
    Run(1);
  }
  static void Pick(const std::string& sn) { SceneObject::FindComponent<TeamMemberListMgr>()->onClickMember(sn); }
  // The team travels as JSON text inside a field of the request, so the id is searched for in that
  // text. Call Finish first, or a request may still be on its way.
  int Sent(int team) const {
    const auto requests = server.requests();
    return static_cast<int>(std::ranges::count_if(requests, [&](const auto& request) {
      return request.operation == "AccountTeamHandler" &&
             request.json["account_team_data"].Text().find("\"team_id\":" + std::to_string(team)) != std::string::npos;
    }));
  }
  // One character for each place in order: 'a' for heroes[0], 'b' for heroes[1], and '-' for a
  // serial that is not in heroes, which is how an empty place reads.
  std::string Cards() const {
    const auto sns = screen->m_slots->shown();
    std::string all;
    for (const auto& sn : sns) {
      const auto hero = std::ranges::find(heroes, sn);
      all += hero == heroes.end() ? '-' : static_cast<char>('a' + (hero - heroes.begin()));
    }
    return all;
  }
  void TakeHeroes() {
    heroes.clear();
    for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) heroes.push_back(hero->sn);
    // Seven are needed, since one test taps heroes[6] to fill a gap in a full team.
    ASSERT_GT(heroes.size(), 6u);
  }

  Ref<TeamMenuUIManager> screen;
  std::vector<std::string> heroes;
};

// Five taps fill the three leading places and the two supporters' places. The sum of the heroes'
// own points must equal the team's, so supporters count in full.
TEST_F(TeamEditor, CountsAllFiveForTheFair) {
  TakeHeroes();
  Open(2);
  screen->OnClick_Clear();
  int might = 0;
  for (int i = 0; i < 5; ++i) {
    Pick(heroes[i]);
    might += GameDataSystem::GetMyChar(heroes[i])->fight_points;
  }
  EXPECT_EQ(GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A)->fight_points, might);
}

TEST_F(TeamEditor, CountsTheOldHandsNewLevelAtOnce) {
  Open(0);
  const int might = GameDataSystem::m_curr_fight_team->fight_points;
  // The level is raised in the client's data alone, so it is the event that has to bring the new
  // total, before dispatchEvent returns.
  ++GameDataSystem::m_account_master_level->lv;
  dispatchEvent(Event::REFRESH_MASTER_VALUE);
  EXPECT_GT(GameDataSystem::m_curr_fight_team->fight_points, might);
}

TEST_F(TeamEditor, FillsGapsFromTheFrontAndTellsTheServerOnce) {
  TakeHeroes();
  Open(0);
  screen->OnClick_Clear();
  // There are six taps for five places: the sixth finds the team full and changes nothing.
  for (int i = 0; i < 6; ++i) Pick(heroes[i]);
  EXPECT_EQ(Cards(), "abcde");
  EXPECT_EQ(GameDataSystem::m_curr_fight_team->fight_points, FightPoint::GetStageTeamFightPoints())
      << "the lobby shows the same";
  // Tapping a member takes him out and leaves his place open; the others do not move up. The next
  // hero then takes the first gap, so g lands second.
  Pick(heroes[1]);
  EXPECT_EQ(Cards(), "a-cde");
  Pick(heroes[6]);
  EXPECT_EQ(Cards(), "agcde");
  // All these taps stay with the client while the screen is open. Hiding it sends the outcome in a
  // single request.
  EXPECT_EQ(Sent(1), 0);
  screen->HideMenu();
  Finish();
  EXPECT_EQ(Sent(1), 1);
  LogIn();
  EXPECT_EQ(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->main_sn_2, heroes[6]);
  Open(0);
  screen->HideMenu();
  Finish();
  EXPECT_EQ(Sent(1), 1) << "nothing has changed";
}

TEST_F(TeamEditor, SendsAgainWhatWasRefused) {
  TakeHeroes();
  Open(1);
  screen->OnClick_Clear();
  Pick(heroes[2]);
  // The refusal is set up before the menu is hidden, because hiding is what sends the team.
  server.Spoil("AccountTeamHandler", peer::Fault::kRefusal);
  screen->HideMenu();
  Finish();
  boxes.clear();
  Open(1);
  EXPECT_EQ(Cards(), "c----");
  // The refused team is still owed when another one is on show. Hiding now sends team 2 a second
  // time, while team 1, merely looked at, is not sent.
  Open(0);  // whichever team he looks at next
  screen->HideMenu();
  Finish();
  EXPECT_EQ(Sent(2), 2);
  EXPECT_EQ(Sent(1), 0);
}

TEST_F(TeamEditor, IsRememberedByTheServerAlsoWhenTheGameEndsInIt) {
  TakeHeroes();
  Open(0);
  screen->OnClick_Clear();
  Pick(heroes[5]);
  // The screen was not hidden before this login, so the edit has to be saved on the way out of the
  // game.
  LogIn();
  server.Visit([&](auto& account) { EXPECT_EQ(account.Team(TEAM_TYPE::STAGE_TEAM).main_sn_1, heroes[5]); });
  // A cleared team that is saved must not replace the one the server holds, so after the login the
  // old leader is back.
  screen->OnClick_Clear();
  GameDataSystem::SaveTeam();
  LogIn();
  EXPECT_EQ(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->main_sn_1, heroes[5]) << "somebody has to lead";
}

TEST_F(TeamEditor, SupportersBringTheSkillThatWasTapped) {
  Open(0);
  const auto sn = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->sub_sn_2;
  // Any skill but the present one will do, and the remainder keeps it within 0 to 2: 2 becomes 0.
  // The buttons are named from one, so 0 is tapped as Skill1.
  const int usual = GameDataSystem::GetSupportSkill(screen->m_slots->m_iNowTeamId, sn), wanted = (usual + 1) % 3;
  screen->OnClick_ShowSkillWindow(screen->m_slots->m_NowTeamMember[4]->FindChild("Button - OnClick_ShowSkillWindow"));
  screen->OnClick_SubMemberSkill(screen->m_ObjSelectSkill->FindChild("Skill" + std::to_string(wanted + 1)));
  EXPECT_EQ(GameDataSystem::GetSupportSkill(screen->m_slots->m_iNowTeamId, sn), wanted);
}

TEST_F(TeamEditor, CarriedCardsChangePlaces) {
  TakeHeroes();
  Open(0);
  screen->OnClick_Clear();
  for (int i = 0; i < 4; ++i) Pick(heroes[i]);
  // Both places are worked out before the finger goes down, as the card moves with it. Each touch
  // gets its own step, and the frame around the place must show during the carry and be gone after
  // it. If a place is not found, the empty text fails the caller's comparison too.
  const auto carry = [&](int from, const Ref<SceneObject>& to) {
    const auto start = UIEvents::PlaceOf(screen->m_slots->m_Grids[from]->object().child(0));
    const auto end = UIEvents::PlaceOf(to);
    EXPECT_TRUE(start && end);
    if (!start || !end) return std::string();
    const auto touch = [](Vec2 place, TouchPhase phase) {
      Input::Send({0, place, phase});
      Step();
    };
    touch(*start, TouchPhase::kBegan);
    for (const float way : {0.3f, 0.6f, 1.0f}) touch(glm::mix(*start, *end, way), TouchPhase::kMoved);
    const auto frame = screen->m_slots->m_NowTeamMember[from]->FindChild("Target - DragMode");
    EXPECT_TRUE(frame->active());
    touch(*end, TouchPhase::kEnded);
    Run(0.1);
    EXPECT_FALSE(frame->active());
    return Cards();
  };
  const auto card = [&](int place) { return screen->m_slots->m_Grids[place]->object().child(0); };
  // From "abcd-", the first card dropped on the fourth trades places with it: a and d swap.
  EXPECT_EQ(carry(0, card(3)), "dbca-");
  for (const int place : {0, 3}) EXPECT_EQ(card(place)->localScale(), Vec3(1)) << "places differ in size";
  // The fifth place is empty, so b moves there and leaves a gap behind. The drop on a tab that
  // follows hits no place and changes nothing.
  EXPECT_EQ(carry(1, screen->m_slots->m_NowTeamMember[4]), "d-cab");
  EXPECT_EQ(carry(2, &screen->tabs[1]->object()), "d-cab");
  EXPECT_EQ(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->sub_sn_2, heroes[1]);
}

TEST_F(TeamEditor, ArenaTeamsShareNoHero) {
  TakeHeroes();
  for (const int team : {TEAM_TYPE::CROSS_ARENA_TEAM_A, TEAM_TYPE::CROSS_ARENA_TEAM_B})
    GameDataSystem::CreateTeam(team);
  GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A)->SetCharSn(0, heroes[0]);
  GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B)->SetCharSn(0, heroes[1]);
  Open(3);
  const auto tap = [&](const std::string& sn) {
    for (const auto& cell : screen->object().GetComponentsInChildren<TeamMemberInterface>()) {
      if (!cell->ui_data() || cell->ui_data()->now_char->sn != sn) continue;
      // The marks are copied before the click, since the click may change them.
      const std::pair marks{cell->ui_data()->inTeam, cell->ui_data()->inOtherCrossTeam};
      screen->m_memberList->OnClick_Unit(&cell->object());
      return marks;
    }
    return std::pair{false, false};
  };
  // Hero a leads team A while B is on show. He is marked as the other team's, and tapping him does
  // not bring him in; b is B's own, so tapping takes him out.
  EXPECT_EQ(tap(heroes[0]), (std::pair{false, true}));
  EXPECT_EQ(Cards(), "b----");
  EXPECT_EQ(tap(heroes[1]), (std::pair{true, false}));
  EXPECT_EQ(Cards(), "-----");
}

TEST_F(TeamEditor, IsLeftWithoutALeaderOnlyWhenNobodyCanBeOne) {
  TakeHeroes();
  Open(0);
  EXPECT_TRUE(MenuManager::ExecuteLeaveMenuCallback()) << "also asked before a purchase, which leaves nothing";
  screen->OnClick_Clear();
  EXPECT_FALSE(MenuManager::ExecuteLeaveMenuCallback());
  EXPECT_FALSE(GameUISystem::GoToUI(UI_DEF::CHAR_LIST)) << "nor by what leads to other screens";
  for (const int team : {TEAM_TYPE::CROSS_ARENA_TEAM_A, TEAM_TYPE::CROSS_ARENA_TEAM_B})
    GameDataSystem::CreateTeam(team);
  Open(3);
  EXPECT_FALSE(MenuManager::ExecuteLeaveMenuCallback());
  // Held here so that he can be put back after the warehouse is emptied. As the sole hero he then
  // leads team A, which leaves B with nobody to choose, and B may be left empty.
  const auto only = GameDataSystem::GetChar(heroes[0]);
  GameDataSystem::own::m_warehouse_chars.clear();
  GameDataSystem::AddWarehouseChar(only->sn, only);
  GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A)->SetCharSn(0, heroes[0]);
  Open(3);
  EXPECT_TRUE(MenuManager::ExecuteLeaveMenuCallback());
}

}  // namespace
