/*
 * Checks the heroes who stand behind the main menu: how they answer taps and drags, and how they
 * leave and return when a screen covers them. The fixture builds the menu manager and the lobby,
 * then finds the MyCharacterStage whose places hold the heroes. Taps are sent as lobby events and
 * the drag as raw touches, with frames run between the steps so that each is taken in.
 */
#include "game/battle/CharAnimatorControl.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/lobby/MyCharacterStage.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuTemplateLoader.h"
#include "tests/peer/Played.h"

namespace {

// The room behind the main menu, with the stage team of five.
class TeamBehindMenu : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    // Made asleep so that the background flag is set before the manager wakes.
    auto menus = SceneObject::MakeAsleep("MenuManager");
    menus->AddComponent<MenuManager>()->m_EnableLoadBackground3D = false;
    SceneObject::Place(std::move(menus));
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("Lobby")));
    Run(1);
    Finish();  // while answers are awaited, touches are held back
    MenuTemplateLoader::s_bInstantiateFinished = true;
    stage = SceneObject::FindComponent<MyCharacterStage>();
    // The name is static because the listener captures nothing, so it outlives a test and must be
    // emptied here.
    opened.clear();
    GameEventManager::addEventListener(
        Event::CHAR_INFO_SHOW, +[](GameEvent& event) { opened = event.strData; }, false);
  }
  Ref<SoloComponent> Hero(int place) const { return stage->m_MyPos.at(place)->GetComponentInChildren<SoloComponent>(); }
  Vec3 PlaceOf(int place) const {
    // Aims 0.8 above the hero's position, at the body and not at the ground point.
    return stage->m_camera->ToScreen(Hero(place)->object().position() + Vec3(0, 0.8f, 0));
  }
  void Tap(int place) const {
    dispatchEvent(Event::LOBBY_SCREEN_PRESS, {.pos = PlaceOf(place)});
    Run(0.05f);
    dispatchEvent(Event::LOBBY_SCREEN_RELEASE, {.pos = PlaceOf(place)});
    Run(0.05f);
  }
  static bool Acts(const Ref<SoloComponent>& hero) {
    return hero->object().GetComponent<CharAnimatorControl>()->IsCurrState("lobby");
  }
  Ref<MyCharacterStage> stage;
  static inline std::string opened;
};

TEST_F(TeamBehindMenu, ActsAtATapAndOpensAtTwo) {
  // Quick taps on two different heroes don't count as a double tap: the last one touched acts and
  // no screen opens.
  Tap(0);
  Tap(1);
  Run(0.3f);
  EXPECT_TRUE(Acts(Hero(1)) && !Acts(Hero(0))) << "two heroes, a tap each";
  EXPECT_EQ(opened, "");
  Tap(0);
  Tap(0);
  Run(0.3f);
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  EXPECT_EQ(opened, team->GetCharSn(0));
}

TEST_F(TeamBehindMenu, TurnsUnderAFinger) {
  const auto hero = Hero(2);
  const Vec3 front = hero->object().forward();
  const Vec2 place(PlaceOf(2));
  Input::Send({0, place, TouchPhase::kBegan});
  Run(0.05f);
  Input::Send({0, place - Vec2(90, 0), TouchPhase::kMoved});
  Run(0.05f);
  // A dot product near 0 means a quarter turn, here for a drag of 90 pixels.
  EXPECT_NEAR(glm::dot(front, hero->object().forward()), 0, 0.01f);
  // The finger lifts exactly where it came down, so the start and end points alone would look like
  // a tap; the hero must still not act.
  Input::Send({0, place, TouchPhase::kEnded});
  Run(0.4f);
  EXPECT_FALSE(Acts(hero));
}

TEST_F(TeamBehindMenu, GoesWhileAScreenIsOpenAndComesBackAsTheTeamIsThen) {
  const auto first = Hero(0), second = Hero(1);
  const auto screen = SceneObject::Make("screen");
  const auto visit = [&] {
    MenuManager::AddToPopupMenuList(screen);
    dispatchEvent(Event::MAIN_MENU_HIDE);
    Run(0.6f);
    // Passes whether the hero is asleep or already gone.
    EXPECT_FALSE(first && first->object().active());
  };
  visit();
  MenuManager::RemoveAllPopupMenu();
  Run(0.6f);
  EXPECT_TRUE(first->object().active() && Hero(0) == first);

  visit();
  GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->SwapCharSn(0, 1);
  // Copied before the menu returns, since the second hero may be replaced as well and his
  // reference go empty.
  const std::string cid = second->m_cid;
  MenuManager::RemoveAllPopupMenu();
  Run(1);
  EXPECT_EQ(Hero(0)->m_cid, cid);
  EXPECT_FALSE(first) << "he was made anew";
}

}  // namespace
