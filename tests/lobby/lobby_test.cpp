/*
 * Runs the main menu and parts of the lobby mostly without a server, on a store filled by hand.
 * Tests write rows, levels or resources, send an event or a finger, let some frames pass, and then
 * look at widgets or at the events that were heard. The store, the menu manager and the teaching
 * state are global, so the fixture resets them before each of its tests. The last test opens a
 * session with the test server, to count what the menu asks of it.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lessons/GameEventDef_lessons.h"
#include "game/lobby/LobbySceneCamera.h"
#include "game/lobby/LobbyShelf.h"
#include "game/lobby/MainMenu.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/lobby/MainMenuUIManager.h"
#include "game/lobby/UIRedBallRefresh.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/social/GameEventDef_social.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/net/Network.h"

namespace {

// The main menu of its scene file over a store without a server.
class Lobby : public App {
 protected:
  Lobby() {
    GameDataSystem::ClearAll();
    GameDataSystem::InitialTeams();
    GameGlobalVariables::account_guid = "1";
    TeachingManager::ForceEnd();
    GameDataSystem::own::m_daily_gift_def = Rows<t_daily_gift_def>({{}});  // so no server is asked
    TimeStampManager::CheckTimePass("GetAccountDailyGift", 0);
    // Heroes 1 to 3 are worth 1000 points and 4 and 5 are worth 800; each has 200 points for
    // skills. The sums in the first test rest on these numbers.
    for (int i = 1; i <= 5; ++i) {
      t_account_warehouse_char hero;
      hero.sn = std::to_string(i);
      hero.cid = "Char_" + hero.sn;
      hero.fight_points = i <= 3 ? 1000 : 800;
      hero.skill_fight_points = 200;
      GameDataSystem::own::m_warehouse_chars[hero.sn] = MakeRow(hero);
    }
  }
  // The callback is held globally and could otherwise be called after the menu it belongs to is
  // gone.
  ~Lobby() override { MenuManager::RegisterLeaveCallback({}); }

  static Ref<SceneObject> Open() {
    Scenes::Load("MainMenu");
    Run(0.1);
    return SceneObject::Find("MainMenu");
  }
  // A row with open = 0 describes a feature that is closed at any level, which differs from having
  // no row at all only in the table.
  static void Unlock(int feature, int level, int open = 1) {
    t_team_level_unlock_data row;
    row.team_level = level;
    row.unlock_teaching_id = feature;
    row.open_flag = open;
    GameDataSystem::own::m_team_level_unlock_data.push_back(MakeRow(row));
  }
  // The events that came since the last question.
  std::string Heard() { return std::exchange(heard_, ""); }
  // Each event is noted as its name and iData, such as "MAP_MENU_SHOW:1 ", so one string shows
  // which came and in what order.
  void Listen(const std::vector<EventName>& events) {
    for (const auto event : events) {
      ::Listen(
          &ear_, event,
          [this](GameEvent& evt) { heard_ += std::string(evt.m_name.text) + ":" + std::to_string(evt.iData) + " "; },
          true);
    }
  }

 private:
  // Owns the subscriptions made by Listen.
  Listener ear_;
  std::string heard_;
};

TEST_F(Lobby, AddsUpTheStrengthOfTeams) {
  auto& master = GameDataSystem::own::m_account_master_level = MakeRow<t_account_master_level>();
  master->guid = "1";
  master->lv = 1;
  auto level = MakeRow<t_master_level_data>();
  level->fight_points = 50;
  GameDataSystem::own::m_master_level_data_dict[1] = level;
  const auto set = [](int kind, std::array<const char*, 5> sns) {
    GameDataSystem::GetFightTeam(kind)->ResetTeamSns({sns[0], sns[1], sns[2], sns[3], sns[4]});
  };
  set(TEAM_TYPE::STAGE_TEAM, {"1", "2", "3", "4", "5"});
  set(TEAM_TYPE::FORCE_WAR_TEAM, {"1", "2", "3", "4", "5"});
  set(TEAM_TYPE::ESCORT_GUARD_TEAM, {"1", "0", "99", "0", "5"});
  // The first three count in full with 50 each from the master's level, 3 x 1050 = 3150. The last
  // two add only their skill points, 2 x 200 = 400.
  EXPECT_EQ(FightPoint::GetStageTeamFightPoints(), 3550);
  // Here all five count in full: 3 x 1050 + 2 x 850 = 4850.
  EXPECT_EQ(FightPoint::GetGVGTeamFightPoints(), 4850);
  // Empty places, "0", and a hero who does not exist, "99", add nothing. The other escort team was
  // never filled, so it comes to 0.
  EXPECT_EQ(FightPoint::GetEscortTeamFightPoints(true), 1050 + 850);
  EXPECT_EQ(FightPoint::GetEscortTeamFightPoints(false), 0);
  EXPECT_EQ(FightPoint::GetCharFinalFightPoints("99"), 0);
  // The level table is global, and the bonus of 50 must not reach later tests.
  GameDataSystem::own::m_master_level_data_dict.clear();
}

TEST_F(Lobby, ShowsWhatThePlayerHas) {
  GameGlobalVariables::m_currentLanguageId = "uk";
  LanguageStringTable::Init();
  int id = 0;
  for (const auto* name : {"game_ap", "game_ap_max", "hero_points"})
    GameDataSystem::own::m_market_cost_names[name] = ++id;
  struct Case {
    int ap;
    const char *label, *time;
  };
  // At the maximum the label says "Full"; with one point less it shows a time instead. The menu is
  // opened again for each case.
  for (const auto& one : {Case{150, "150/150", "Full"}, Case{149, "149/150", "0:0"}}) {
    GameDataSystem::SetAccountResource("game_ap_max", 150);
    GameDataSystem::SetAccountResource("game_ap", one.ap);
    Open();
    EXPECT_EQ(Text("m_ApLabel"), one.label);
    EXPECT_EQ(Text("m_RecoveryTimeLabel"), one.time);
  }
  GameEvent reset(GameEventDef::MAIN_TOP_MENU_RESET);
  GameDataSystem::SetAccountResource("hero_points", 7);
  // The label is read after this event, which makes the open menu take up the new amount.
  dispatchEvent(reset);
  EXPECT_EQ(Text("m_FriendCoinLabel"), "7");
}

TEST_F(Lobby, AdvisesUntilThePlayerGoesSomewhere) {
  Open();
  // The advice counts as a showing menu. If hiding it did not take it off again, the count would
  // stay one too high.
  const int open = MenuManager::GetShowingMenuCnt();
  dispatchEvent(Event::LOCKHINT_SHOW);
  EXPECT_TRUE(SceneObject::Find("m_tabTipsFunc 1"));
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), open + 1);
  dispatchEvent(Event::MAIN_MENU_HIDE);
  EXPECT_FALSE(SceneObject::Find("m_tabTipsFunc 1"));
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), open);
}

TEST_F(Lobby, ClosesWindowsByItsArrow) {
  Open();
  SceneObject::Find("m_ScreenMask")->SetActive(false);  // lies there until the lobby begins
  Run(0.1);
  const auto arrow = [] { return UIEvents::PlaceOf(SceneObject::Find("Button - OnClick_CloseWindows")); };
  EXPECT_FALSE(arrow());
  // This button can be touched, so it is not a mask over the menu that keeps the arrow from being
  // found.
  EXPECT_TRUE(UIEvents::PlaceOf(SceneObject::Find("Button - OnClickOption")));
  Listener window;
  // The arrow calls the callback of the showing window, and the window takes itself off the list.
  // A count of zero below proves that the call came.
  MenuManager::AddShowingMenu("window", {&window, [] { MenuManager::RemoveShowingMenu("window"); }});
  // The arrow needs a moment to come in; its place is asked for only after that.
  Run(0.4);
  ASSERT_TRUE(arrow());
  for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
    Input::Send({0, *arrow(), phase});
    Run(0.05);
  }
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), 0);
}

TEST_F(Lobby, OpensFeaturesAtTheirLevel) {
  // Three states are compared: 110 opens at level 12, 132 has its flag off, and 150 has no row.
  // The player starts at level 11, one too low for 110.
  Unlock(110, 12);
  Unlock(132, 5, 0);
  GameDataSystem::m_account_level->team_level = 11;
  const auto menu = Open();
  // Listening starts after the menu is open, so the events of opening it are not among those
  // heard.
  Listen({Event::PVP_MENU_SHOW, Event::MAIN_MENU_HIDE, Event::MAP_MENU_SHOW, Event::FORCE_SHOW});
  const auto bar = MainMenuBottomBarMgr::instance;
  ASSERT_TRUE(bar);
  EXPECT_TRUE(menu->FindChild("110.Arena")->activeSelf());    // locked, but there
  EXPECT_FALSE(menu->FindChild("132.Recast")->activeSelf());  // not open at all
  EXPECT_FALSE(menu->FindChild("150.Forces")->activeSelf());  // nobody knows of it

  // Below its level the button sends no event and shows the hint instead.
  bar->OnClickedBtnPvp();
  EXPECT_EQ(Heard(), "");
  const auto hint = menu->FindChild("m_UnlockHint");
  EXPECT_TRUE(hint->active());
  EXPECT_GT(hint->position().y, -1);  // still on the screen
  GameDataSystem::m_account_level->team_level = 12;
  bar->OnClickedBtnPvp();
  // The main menu is hidden before the arena is shown, and the order of the two is part of the
  // check.
  EXPECT_EQ(Heard(), "MAIN_MENU_HIDE:0 PVP_MENU_SHOW:0 ");
  EXPECT_FALSE(bar->object().active());
  EXPECT_TRUE(menu->FindChild("m_ReturnButton")->active());
  bar->OnClickedBtnPlay();
  // Other events may come first, so only the last one is compared.
  EXPECT_TRUE(Heard().ends_with("MAP_MENU_SHOW:1 "));
}

TEST_F(Lobby, MovesNoPresentUnderAFinger) {
  const auto shelf = SceneObject::Make("Shelf");
  shelf->AddComponent<UIWidget>()->SetSize(500, 100);
  shelf->AddComponent<LobbyShelf>()->m_step = 100;
  std::vector<Ref<SceneObject>> presents;
  for (int i = 0; i < 4; ++i) {
    // Made asleep so that its order is set before the shelf first sees it.
    auto present = SceneObject::MakeAsleep("Present");
    present->AddComponent<LobbyShelfPlace>()->m_order = i;
    presents.push_back(SceneObject::Place(std::move(present)));
  }
  // Draws the shelf as five places 100 apart, with x = 0 in the middle: a present at x = -100 goes
  // to index 1. Rounding forgives small offsets. A frame has to pass first, so that the shelf can
  // arrange itself.
  const auto places = [&] {
    Run(0.02);
    std::string found = "-----";
    for (int i = 0; i < 4; ++i) {
      if (presents[i]->active()) found[std::lround(presents[i]->position().x / 100) + 2] = static_cast<char>('0' + i);
    }
    return found;
  };
  presents[1]->SetActive(false);
  // The highest order stands on the left, and the missing present leaves no gap: 3 at 0, 2 at 100
  // and 0 at 200.
  EXPECT_EQ(places(), "--320");
  presents[1]->SetActive(true);
  EXPECT_EQ(places(), "-3210") << "its answer has come";
  presents[0]->SetActive(false);
  EXPECT_EQ(places(), "--321");
  // From the first touch on, presents keep their places, even after the finger is lifted.
  Input::Send({0, {600, 300}, TouchPhase::kBegan});
  Run(0.02);
  Input::Send({0, {600, 300}, TouchPhase::kEnded});
  presents[2]->SetActive(false);
  presents[0]->SetActive(true);
  // Presents 3 and 1 stay at 0 and 200, the place of 2 stays empty, and 0 comes in at the free
  // place on the left, although its order would put it last.
  EXPECT_EQ(places(), "-03-1") << "a finger may be on its way";
  // Coming back to the main menu lets the shelf sort and close up again.
  dispatchEvent(Event::MAIN_MENU_SHOW);
  EXPECT_EQ(places(), "--310") << "he comes home";
}

TEST_F(Lobby, PlaysHowAFeatureUnlocks) {
  Unlock(110, 12);
  const auto menu = Open();
  const auto picture = menu->FindChild("110.Arena")->FindChild("Sprite")->GetComponent<UIWidget>();
  const auto lock = menu->FindChild("110.Arena")->FindChild("Sprite - Lock");
  // A locked feature is drawn darker, so its red is below 1 until it unlocks.
  EXPECT_LT(picture->colour().r, 1);
  EXPECT_TRUE(lock->activeSelf());
  // The number in iData is the feature's, the same 110 as in its row and in its object's name.
  dispatchEvent(GameEventDef::TIPS_BAR_END, {.iData = 110});
  EXPECT_TRUE(menu->FindChild("m_cover")->active());  // until it has ended
  EXPECT_TRUE(RunUntil([&] { return !menu->FindChild("m_cover")->active(); }, 3));
  EXPECT_EQ(picture->colour().r, 1);
  EXPECT_FALSE(lock->activeSelf());
}

TEST_F(Lobby, KeepsThePlayerWhereALeaderIsMissing) {
  const auto menu = Open();
  Listen({GameEventDef::MESSAGE_BOX_SHOW, GameEventDef::CHAR_INFO_HIDE, GameEventDef::VIP_BUY_RESOURCE});
  // The leave callback answers through its argument; false keeps the player here.
  MenuManager::RegisterLeaveCallback(Callback<bool&>(menu.get(), [](bool& may) { may = false; }));
  const auto box = std::string("MESSAGE_BOX_SHOW:0 ");
  menu->Send("OnClickReturnMain");
  EXPECT_EQ(Heard(), box);
  // Buying money is held back in the same way: the box comes up again, and neither the shop's
  // event nor the one that hides the hero is heard.
  SceneObject::FindComponent<MainMenu>()->OnClickBuyMoney();
  EXPECT_EQ(Heard(), box);
}

TEST_F(Lobby, ShowsDotsWhereSomethingWaits) {
  auto made = SceneObject::MakeAsleep("Badge");
  // The reference stays good after the object is placed, since placing hands over the object
  // itself and not a copy.
  auto& unit = *made->AddComponent<StateCountUnit>();
  // The badge listens under two numbers: its own, for counts that are set directly, and its
  // group's, for counts that come by an event.
  unit.SetRedBallEnum = UIRedBallDef::BUTTON_MAIL;
  unit.RedBallEventGroup = UIRedBallDef::BUTTON_SUMMON;
  auto light = SceneObject::MakeAsleep("Light");
  unit.animRedBall = light->AddComponent<Animation>();
  made->AddChild(std::move(light));
  const auto badge = SceneObject::Place(std::move(made));
  Run(0.1);
  const auto shows = [&] { return badge->child(0)->active(); };
  EXPECT_FALSE(shows());
  UIRedBallManager::SetRedBallCount(UIRedBallDef::BUTTON_MAIL, 5);
  EXPECT_TRUE(shows());
  // A count below zero is kept as zero, so a later one does not have to make up for it.
  UIRedBallManager::SetRedBallCount(UIRedBallDef::BUTTON_MAIL, -3);
  EXPECT_FALSE(shows());
  EXPECT_EQ(unit.count(), 0);
  dispatchEvent(GameEventDef::SET_REDBALL_COUNT_BY_EVENT,
                {.id = static_cast<int>(UIRedBallDef::BUTTON_SUMMON), .iData = 1});
  EXPECT_TRUE(shows());
  // While a lesson runs, the dot stays dark even when something waits.
  TeachingManager::ForceBegin();  // it has the player's attention
  UIRedBallManager::SetRedBallCount(UIRedBallDef::BUTTON_MAIL, 1);
  EXPECT_FALSE(shows());
  // Must do no harm after the badge is destroyed: a number without a living badge is simply not
  // shown.
  badge->Destroy();
  Run(0.1);
  UIRedBallManager::SetRedBallCount(UIRedBallDef::BUTTON_MAIL, 1);  // nobody is there any more
}

TEST_F(Lobby, TellsOfEncountersThatAreOver) {
  const auto badge = SceneObject::Make("Badge")->AddComponent<StateCountUnit>();
  // Registered by hand, because this badge was made without a number of its own.
  UIRedBallManager::RegisterNewRedBall(badge, UIRedBallDef::BUTTON_ADVENTURE);
  const auto refresh = SceneObject::Make("Refresh")->AddComponent<UIRedBallRefresh>();
  struct Case {
    int type;
    const char* end;
    int count;
  };
  // Only the last case counts: its end has passed and it is of type 3. A time that cannot be read,
  // an empty one and one far ahead all count as not over, and for type 1 even a past end adds
  // nothing.
  for (const auto& one : {Case{2, "soon", 0}, Case{2, "", 0}, Case{2, "2999-1-1 0:0:0", 0},
                          Case{1, "2001-1-1 0:0:0", 0}, Case{3, "2001-1-1 0:0:0", 1}}) {
    auto record = MakeRow<t_account_adventure_record>();
    record->type = one.type;
    record->disappear_time = one.end;
    // The last two cases have the same end and so the same key, which means that the second record
    // replaces the first.
    GameDataSystem::own::m_account_adventure_records_dict[std::string("1") + one.end] = record;
    refresh->Check_Meun_Adventure_Events();
    EXPECT_EQ(badge->count(), one.count) << one.end;
  }
}

// A finger on the room, and where the camera is then.
TEST_F(Lobby, LetsTheRoomBePulled) {
  UIRoot::SetPixels({1280, 720});
  const auto room = SceneObject::Make("Camera");
  room->AddComponent<Camera>();
  room->AddComponent<LobbySceneCamera>();
  const auto x = [&] { return room->localPosition().x; };
  // The frames before the move set the speed: the same way after 30 frames is a slow pull, after 3
  // a quick one.
  const auto drag = [&](float way, int frames) {
    Input::Send({0, {600, 300}, TouchPhase::kBegan});
    Run(frames / 60.0);
    Input::Send({0, {600 + way, 300}, TouchPhase::kMoved});
    Run(1 / 60.0);
    Input::Send({0, {600 + way, 300}, TouchPhase::kEnded});
    Run(1 / 60.0);
  };
  Run(0.1);
  drag(100, 30);
  // The room follows at a fifth of the finger's way, 100 pixels to 20. After a slow pull it stays
  // there.
  EXPECT_FLOAT_EQ(x(), 20);
  Run(1);
  EXPECT_FLOAT_EQ(x(), 20);
  drag(110, 3);  // a quick one goes on
  const float there = x();
  Run(1);
  EXPECT_GT(x(), there + 10);
  drag(600, 30);
  // A fifth of 600 would be 120 more, but the camera stops at its limit of 109.
  EXPECT_FLOAT_EQ(x(), 109);
  // During a lesson the room cannot be pulled, so the camera stays at the limit.
  TeachingManager::ForceBegin();
  drag(-600, 30);
  EXPECT_FLOAT_EQ(x(), 109);
}

TEST_F(Lobby, ThingsInTheRoomShineUnderAFinger) {
  UIRoot::SetPixels({1280, 720});
  Scenes::Load("Lobby");
  // Waits for the mask to go as well, since it would take the touch before the lamp gets it.
  ASSERT_TRUE(RunUntil([] { return SceneObject::Find("MainMenu") && !SceneObject::Find("m_ScreenMask"); }));
  Run(0.1);
  const auto lamp = SceneObject::Find("Pawnshop/Light");
  ASSERT_TRUE(lamp);
  const auto light = lamp->GetComponent<ParticleSystem>();
  const auto touch = [](const Vec2& place, TouchPhase phase) {
    Input::Send({0, place, phase});
    Run(1 / 60.0);
  };
  // The lamp stands in the room, so its pixels come from the main camera. The button below belongs
  // to the interface and is converted by UIRoot.
  const Vec2 place(Camera::Main()->ToScreen(lamp->position()));
  touch(place, TouchPhase::kBegan);
  EXPECT_TRUE(light->enabled());
  touch(place, TouchPhase::kEnded);
  EXPECT_FALSE(light->enabled());

  // A button's finger does not pull the room.
  const auto camera = SceneObject::Find("Rail/Camera");
  const auto button = SceneObject::Find("Team/Sprite");
  const Vec2 on_button = UIRoot::ToPixels(Vec2(button->position()));
  touch(on_button, TouchPhase::kBegan);
  touch(on_button + Vec2(200, 0), TouchPhase::kMoved);
  // The finger went down on the button, so moving it 200 pixels away must leave the camera at 0.
  touch(on_button + Vec2(200, 0), TouchPhase::kEnded);
  EXPECT_EQ(camera->localPosition().x, 0);
}

// A main menu with a server behind it.
class Member : public Network {};

TEST_F(Member, SeesTheSignOfTheForceAsLongAsThereIsOne) {
  GameDataSystem::ClearAll();
  GameDataSystem::InitialTeams();
  OpenSession();
  // A reference into the store, so each force_id set in the loop is what the menu reads next.
  auto& force = GameDataSystem::own::m_account_force = MakeRow<t_account_force>();
  Scenes::LoadAdditive("MainMenu");
  Run(0.1);
  const auto icon = SceneObject::Find("MainMenu")->FindChild("m_force_Icon");
  // The zero in the middle means no force: the icon has to go and then come back.
  for (const int id : {2, 0, 3}) {
    force->force_id = id;
    dispatchEvent(GameEventDef::MAIN_MENU_SHOW);
    EXPECT_EQ(icon->activeSelf(), id != 0);
  }
  Finish();
  // The menu was shown three times, but the mission records must have been asked for only once.
  EXPECT_EQ(std::ranges::count(server.requests(), "GetForceMissionRecordsHandler", &peer::Server::Request::operation),
            1);
}

}  // namespace
