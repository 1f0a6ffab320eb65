/*
 * Checks where the stage's cameras stand and what they show while a fight goes on. The fixture
 * sets up a roster with one hero, takes only the camera system out of the fight core and fades the
 * screen in. The tests then move the hero or send global events, let time run and compare places
 * and distances, since the cameras glide and don't jump. The last test builds a duel camera of its
 * own and looks at its picture area and angle.
 */
#include "engine/ui/UIRoot.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/PowerExplosionProcess.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/CameraResolution.h"
#include "game/battle/hud/CameraShock.h"
#include "game/battle/hud/CharacterCamera.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/PvpCamera.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "tests/app/App.h"

namespace {

// The cameras of a fight in which nobody moves by himself.
class Cameras : public App {
 protected:
  Cameras() {
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    // The stage object is switched off before the component is added, so the instance is set by
    // hand.
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    hero = SceneObject::Make("hero");
    StageCharSystem::instance->m_roster.m_curr_players = {hero};
    const auto core = SceneLoader::LoadTemplate("FightCore");
    Copy(*core->FindChild("StageCameraSystem"));
    Run(0.1);
    cameras = StageCameraSystem::instance;
    stand = SceneObject::FindComponent<CharacterCamera>();
    dispatchEvent(Event::SCREEN_START_FADE_IN);
    Run(0.1);
  }
  Vec3 Place() const { return cameras->m_3D_Camera->object().position(); }
  float Distance(const Ref<SceneObject>& target) const { return glm::distance(Place(), target->position()); }

  Ref<SceneObject> hero;
  Ref<StageCameraSystem> cameras;
  Ref<CharacterCamera> stand;
};

TEST_F(Cameras, FollowTheHeroAndComeNearerWhenHeFights) {
  const Vec3 start = Place();
  hero->SetPosition({5, 2, 0});
  Run(0.05);
  EXPECT_GT(Place().x, start.x);
  // The camera has set out after 0.05 seconds but must not have covered 4 of the 5 units yet.
  EXPECT_LT(Place().x, start.x + 4);
  Run(3);
  EXPECT_NEAR(Place().x, start.x + 5, 0.15f);
  // The hero rose by 2, and the camera has to rise by less than that even after 3 seconds.
  EXPECT_LT(Place().y, start.y + 1.9f) << "steps and jumps don't rock it";
  // The distance at rest, against which the later checks measure what counts as near.
  const float alone = Distance(hero);
  cameras->m_AttackingEnemyCnt = 1;
  cameras->m_AttackingViewRange = 2;
  Run(2);
  EXPECT_LT(Distance(hero), alone * 0.8f);

  const auto boss = SceneObject::Make("boss");
  boss->SetPosition({-20, 0, 0});
  stand->FocusBoss(boss);
  Run(4);
  EXPECT_LT(Distance(boss), alone);
  stand->FocusPlayer();
  Run(4);
  EXPECT_LT(Distance(hero), alone);
}

TEST_F(Cameras, ShowABossWhileHePoses) {
  const auto boss = SceneObject::Make("boss");
  boss->SetPosition({-20, 0, 0});
  // Static because the listener is a plain function pointer, which can't capture a local variable.
  static Ref<SceneObject> posing;
  GameEventManager::addEventListener(
      Event::BOSS_DAMAGE, +[](GameEvent& event) { posing = event.gameObj; }, true);
  Time::scale = 0.5f;  // which doesn't lengthen it
  dispatchEvent(Event::BOSS_SHOWING, {.gameObj = boss});
  Run(0.3);
  EXPECT_FALSE(posing);
  // Sent 0.3 seconds after the first. If it began the wait anew, the boss would not be posing yet
  // at 0.45 seconds, where the next check finds him.
  dispatchEvent(Event::BOSS_SHOWING, {.gameObj = boss});  // one at a time
  Run(0.15);
  EXPECT_EQ(posing, boss);
  Run(1.4);
  EXPECT_LT(Distance(boss), Distance(hero));
  Run(4);
  EXPECT_GT(Distance(boss), Distance(hero));
  // The scale is global and would otherwise stay halved for the tests that follow.
  Time::scale = 1;
}

TEST_F(Cameras, FlyWithABurstAndComeBack) {
  // The burst camera takes its place from this point below the hero, so moving the point moves the
  // camera.
  const auto point = SceneObject::Make("eff-camera", SceneObject::Make("Root", hero));
  const auto normal = cameras->m_3D_Camera;
  // The second round shows that the first one left the cameras fit for another burst.
  for (int burst = 0; burst < 2; ++burst) {
    dispatchEvent(Event::TO_POWER_EFFECT_CAMERA_ANI_VERSION);
    Run(0.5);
    EXPECT_FALSE(normal->IsOn());
    dispatchEvent(Event::END_CUT_IN);
    cameras->Attach_Play_PowerCamera();
    const auto flying = cameras->m_MainCamera;
    ASSERT_NE(flying, normal);
    EXPECT_EQ(Camera::All().size(), 1u);
    point->SetPosition({1, 2, 3});
    EXPECT_EQ(flying->object().position(), Vec3(1, 2, 3));
    cameras->ani_camera_stay();
    cameras->ani_camera_hide_enemy();
    point->SetPosition({4, 2, 3});
    // After ani_camera_stay the point moves on to x = 4, but the camera keeps the place it had.
    EXPECT_EQ(flying->object().position(), Vec3(1, 2, 3));
    EXPECT_FALSE(flying->layers & LayerMask("Enemy"));
    dispatchEvent(Event::TO_NORMAL_CAMERA_ANI_VERSION);
    cameras->Stop_PowerCamera();
    dispatchEvent(Event::POWER_SPELL_END);
    Run(0.5);
    EXPECT_EQ(cameras->m_MainCamera, normal);
    EXPECT_EQ(Camera::All().size(), 1u);
    // Hiding the enemies took their layer from the camera; it must be back when the burst is over.
    EXPECT_TRUE(flying->layers & LayerMask("Enemy"));
  }
}

TEST_F(Cameras, OfDuelsSeeAllAndNarrowScreensGetBars) {
  UIRoot::SetPixels({1024, 768});
  const auto duel = SceneObject::Make("duel")->AddComponent<Camera>();
  duel->object().AddComponent<CameraResolution>();
  duel->object().AddComponent<PvpCamera>();
  Run(0.1);
  // A picture of 16 to 9 that is 1024 wide is 576 high. Of the 768 pixels 192 are left, which
  // makes bars of 96 above and below.
  EXPECT_EQ(duel->pixels().y, 96);
  EXPECT_EQ(duel->pixels().height, 576);
  dispatchEvent(Event::STAGE_READY);
  EXPECT_EQ(duel->fieldOfView, 144) << "no wider";

  duel->object().AddComponent<CameraShock>()->m_shock_params.resize(1);
  Run(0.05);
  dispatchEvent(Event::CAMERA_SHOCK, {.fData = 1});
  Run(0.1);
  // The shake narrows the angle for a moment, and a second later it must be exactly what it was.
  EXPECT_LT(duel->fieldOfView, 144);
  Run(1);
  EXPECT_EQ(duel->fieldOfView, 144) << "a blow that shakes it changes nothing for good";
}

}  // namespace
