/*
 * Checks how a stage is declared clear and won, and how the camera shakes, pulses and slows the
 * world. The first fixture starts a game with one manager and records the events it is interested
 * in, so that the tests can compare their order after each stretch of time. The second fixture
 * drives a camera frame by frame and measures how far it strays from rest.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/CameraShake.h"
#include "game/battle/hud/CameraShock.h"
#include "game/battle/hud/CameraSlowMotion.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/StageClearManager.h"
#include "game/battle/stage/StageWaveManager.h"
#include "tests/core/Pass.h"

namespace {

class StageClear : public testing::Test {
 protected:
  StageClear() {
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    manager = SceneObject::Make("clear")->AddComponent<StageClearManager>();
    for (const auto event :
         {Event::STAGE_CLEAR, Event::ALL_STAGE_CLEAR, Event::CAMERA_SLOW_MOTION_START, Event::GAME_WIN}) {
      // The callback writes into heard through this, and it is registered before GAME_START so
      // that nothing announced from the start on is missed.
      Listen(manager.get(), event, [this, event](GameEvent&) { heard.push_back(event); });
    }
    dispatchEvent(Event::GAME_START);
  }
  Ref<SceneObject> Add(bool key_man) {
    const auto enemy = SceneObject::Make("enemy");
    manager->AddEnemy(enemy, key_man);
    return enemy;
  }
  static void Kill(const Ref<SceneObject>& enemy) { dispatchEvent(Event::ENEMY_DEAD, {.gameObj = enemy}); }

  using Events = std::vector<EventName>;
  // Takes the record and leaves it empty, so each check covers just what was announced since the
  // previous one.
  Events Heard() { return std::exchange(heard, {}); }

  Ref<StageClearManager> manager;
  Events heard;
};

TEST_F(StageClear, WaitsForKeyMenWhereThereAreSome) {
  const auto key_man = Add(true);
  const auto guard = Add(false);
  Pass(0.2f);
  Kill(guard);
  Pass(0.2f);
  EXPECT_EQ(Heard(), Events());
  // With this enemy added, an ordinary one is still alive when the key man falls, which shows that
  // key men alone decide.
  Add(false);
  FightComponentCenter::m_bPowerSpellWorking = true;
  Kill(key_man);
  Pass(0.2f);
  EXPECT_EQ(Heard(), Events()) << "not in a burst";
  FightComponentCenter::m_bPowerSpellWorking = false;
  // Within 0.05 seconds only the clear itself is heard. The start of the slow motion follows a
  // little later, as the test of the slow motion shows with its 0.2 seconds.
  Pass(0.05f);
  EXPECT_EQ(Heard(), Events{Event::ALL_STAGE_CLEAR});
}

TEST_F(StageClear, LeadsToTheNextBlockThroughItsPortal) {
  // With a portal to a next block the manager announces STAGE_CLEAR, where it would otherwise
  // announce ALL_STAGE_CLEAR.
  StageCharSystem::instance->m_BlockPortal = SceneObject::Make("portal");
  Pass(0.2f);
  EXPECT_EQ(Heard(), Events()) << "nobody was there yet";
  Kill(Add(false));
  Pass(0.9f);
  EXPECT_EQ(Heard(), Events());
  // Comes 0.9 seconds after the kill, while the clear is still pending. The two reasons to be
  // clear must together give one announcement.
  dispatchEvent(Event::SURVIVE_STAGE_CLEAR);
  Pass(2);
  EXPECT_EQ(Heard(), Events{Event::STAGE_CLEAR}) << "once";
}

TEST_F(StageClear, EndsTheFightOnceTheSlowMotionIsOver) {
  Kill(Add(false));
  Pass(0.2f);
  EXPECT_EQ(Heard(), (Events{Event::ALL_STAGE_CLEAR, Event::CAMERA_SLOW_MOTION_START}));
  // Three seconds of waiting do not bring the win, because the manager is held until it hears that
  // the slow motion has ended.
  Pass(3);
  EXPECT_EQ(Heard(), Events());
  dispatchEvent(Event::CAMERA_SLOW_MOTION_END);
  Pass(1);
  EXPECT_EQ(Heard(), Events());
  // The win falls between 1 and 1.5 seconds after the end of the slow motion.
  Pass(0.5f);
  EXPECT_EQ(Heard(), Events{Event::GAME_WIN});
  EXPECT_TRUE(GameGlobalVariables::m_bGameResult);
  // The win is already announced, so the end of the animation must not announce it again.
  manager->PlayWinnerAnimationEnd();
  EXPECT_EQ(Heard(), Events());
}

TEST_F(StageClear, NeverEndsALostFightAndAlwaysEndsAWonOne) {
  GameGlobalVariables::m_bGameOver = true;
  Kill(Add(false));
  Pass(1);
  EXPECT_EQ(Heard(), Events());
  GameGlobalVariables::m_bGameOver = false;
  manager = SceneObject::Make("without slow motion")->AddComponent<StageClearManager>();
  dispatchEvent(Event::GAME_START);
  Kill(Add(false));
  // Nobody sends CAMERA_SLOW_MOTION_END here, so the win has to come by waiting alone, within 13
  // seconds. Only the last event is compared, since the clear comes before it.
  Pass(13);
  EXPECT_EQ(Heard().back(), Event::GAME_WIN);
}

class CameraEffects : public testing::Test {
 protected:
  CameraEffects() {
    camera->fieldOfView = 40;
    const auto shake = camera->object().AddComponent<CameraShake>();
    shake->shock_params = {{0.1f, 0.5f, 50, 2}, {0.4f, 0.5f, 50, 2}};
    const auto shock = camera->object().AddComponent<CameraShock>();
    shock->m_shock_params = {{0.4f, 2, 0.1f}};
    camera->object().AddComponent<CameraSlowMotion>();
    Frame::Run(0.01f);
  }
  // How far the camera goes aside, up, and how much its view changes.
  Vec3 Most(int type, float level, const Ref<SceneObject>& by = nullptr) {
    dispatchEvent(Event::CAMERA_SHOCK, {.iData = type, .fData = level, .trans = by});
    Vec3 most(0);
    for (int i = 0; i < 60; ++i) {
      Frame::Run(0.01f);
      const Vec3 place = camera->object().localPosition();
      most = glm::max(most, glm::abs(Vec3(place.x, place.y, camera->fieldOfView - 40)));
    }
    EXPECT_EQ(camera->object().localPosition(), Vec3(0));
    return most;
  }
  // Initialised before the constructor body runs, which is why the body can already attach
  // components to it.
  const Ref<Camera> camera = SceneObject::Make("camera")->AddComponent<Camera>();
};

TEST_F(CameraEffects, ShakeOrPulseAsHardAsTheHit) {
  struct Case {
    int type;
    float level;
    Vec3 most;
  };
  // Type 1 moves the camera aside, type 2 up, and type 0 changes the view. The level picks a row
  // counted from 1 and loses its fraction: 2.9 takes the second row with 0.4, and 0.9 takes none.
  // The pulse has a single row, so its level 2 does nothing.
  for (const auto& [type, level, most] : {Case{1, 1, {0.1f, 0, 0}},
                                          {2, 2.9f, {0, 0.4f, 0}},
                                          {1, 7, {0.1f, 0, 0}},
                                          {1, 5, {0, 0, 0}},
                                          {1, 0.9f, {0, 0, 0}},
                                          {0, 1, {0, 0, 2}},
                                          {0, 2, {0, 0, 0}}}) {
    EXPECT_LT(glm::distance(Most(type, level), most), 0.25f) << type << " " << level;
  }
  const Vec3 both = Most(3, 2);
  // Type 3 shakes both ways. 0.15 is more than the first row's 0.1 could reach, so the second row
  // must be in use.
  EXPECT_TRUE(both.x > 0.15f && both.y > 0.15f);
  const auto hero = SceneObject::Make("hero"), foe = SceneObject::Make("foe");
  FightComponentCenter::m_bPowerSpellWorking = true;
  FightComponentCenter::m_PowerSpellWorkingTransform = hero;
  // While a power spell is working, a shock by somebody other than its caster is ignored, and the
  // caster's own still counts.
  EXPECT_EQ(Most(1, 2, foe), Vec3(0));
  EXPECT_GT(Most(1, 2, hero).x, 0.3f);
}

TEST_F(CameraEffects, SlowTheWorldDownForTheLastBlow) {
  bool over = false;
  Listen(camera.get(), Event::CAMERA_SLOW_MOTION_END, [&](GameEvent&) { over = true; });
  dispatchEvent(Event::CAMERA_SLOW_MOTION_START);
  EXPECT_FLOAT_EQ(Time::scale, 0.33f);
  // The end is expected between 3.2 and 3.6 seconds after the start. By then the time scale is
  // back at 1, but the view stays narrowed from 40 to 15.
  Pass(3.2f);
  EXPECT_FALSE(over);
  Pass(0.4f);
  EXPECT_TRUE(over);
  EXPECT_EQ(Time::scale, 1);
  EXPECT_NEAR(camera->fieldOfView, 15, 0.01f);
}

}  // namespace
