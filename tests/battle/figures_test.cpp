// Every hero and foe fights once, as his tables, clips and spells make him.
#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Random.h"
#include "engine/formats/Json.h"
#include "engine/scenes/SceneReader.h"
#include "engine/world/ParticleSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/SatelliteBase.h"
#include "tests/battle/Yard.h"

namespace {

// Plays battles with figures of the test's choice and collects errors logged meanwhile, so that a
// fault which is merely reported can still fail a test.
class Figures : public Yard {
 protected:
  Figures() { AddLogListener({&listener_, &Errors::Hear}); }
  // Has to pass the same pair as the constructor. It runs before listener_ is destroyed, so the
  // log never calls a dead object.
  ~Figures() override { RemoveLogListener({&listener_, &Errors::Hear}); }

  // The yard with six others.
  static BundlePtr Invite(std::span<const std::string> ids) {
    // Works on a copy of the scene in memory. Objects whose "use" begins with Char_ get the given
    // ids in turn, starting over when the ids run out, and the rest stay as they are. The list of
    // ids must not be empty, because its size is the divisor.
    auto scene = SceneReader::ReadFile("FightYard");
    Json::Value objects = Json::Value::List();
    std::size_t next = 0;
    for (auto object : scene["objects"].list()) {
      if (object["use"].Text().starts_with("Char_")) object.Set("use", ids[next++ % ids.size()]);
      objects.Add(std::move(object));
    }
    scene.Set("objects", std::move(objects));
    return std::make_shared<Bundle>(
        std::vector<Bundle::File>{{"FightYard", "json", std::make_shared<std::string>(WriteJson(scene))}});
  }
  const std::string& errors() const { return listener_.heard; }

 private:
  struct Errors : Component {
    void Hear(LogKind kind, const std::string& text) {
      // Other kinds of messages are ignored, so an empty text means that no error or exception was
      // logged.
      if (kind == LogKind::kError || kind == LogKind::kException) heard += text + '\n';
    }
    std::string heard;
  } listener_;
};

TEST_F(Figures, RaiseDustWhereTheyRun) {
  Open();
  TakeMinds();
  Run(1);
  const auto hero = Manager().m_roster.m_curr_players.at(0);
  // A system has to emit and be alive: particles still fading after the hero has stopped do not
  // count.
  const auto dust = [&] {
    const auto systems = hero->GetComponentsInChildren<ParticleSystem>();
    return std::ranges::any_of(systems, [](auto& system) { return system->emission() && system->IsAlive(); });
  };
  EXPECT_FALSE(dust());
  // Out and back again, so the dust has to return after it has once settled.
  for (const float x : {6.0f, 0.0f}) {
    GlobalCharGameEventMgr::DispatchMessage(hero, "MoveState_ToPosition",
                                            CharMoveStateParam{.targetPoint = {x, 0, -5}});
    // Gives the message time to set him running; he was idle before it, and waiting for idleness
    // at once could end too early.
    Run(0.1);
    EXPECT_TRUE(Until(dust));
    EXPECT_TRUE(RunUntil([&] { return hero->GetComponent<FightComponent>()->IsFightIdle(); }));
    EXPECT_FALSE(dust());
  }
}

TEST_F(Figures, GlowOnceTheyAreStrengthened) {
  Open();
  TakeMinds();
  const auto hero = Manager().m_roster.m_curr_players.at(0);
  const auto glows = [&] {
    int count = 0;
    for (const auto& root : SceneObject::Roots()) {
      const auto follower = root->GetComponent<SatelliteFollowing>();
      count += follower && follower->m_target == hero;
    }
    return count;
  };
  const auto& record = hero->GetComponent<FightComponent>()->GetCharData();
  record->m_strengthen = 1;
  Run(0.2);
  // Whatever already follows him at level 1 is the base for the counts below.
  const int others = glows();
  // One more than the base at 4 and again at 7: the glow of the higher level replaces the lower
  // one instead of joining it.
  for (const int level : {4, 7}) {
    record->m_strengthen = level;
    EXPECT_TRUE(Until([&] { return glows() == others + 1; })) << level;
    // Time for a second glow to turn up, if there were one.
    Run(0.2);
    EXPECT_EQ(glows(), others + 1) << level;
  }
  hero->Send("DisableStrengthenParticle");
  EXPECT_EQ(glows(), others);
}

TEST_F(Figures, FightToTheEndWhoeverTheyAre) {
  std::vector<std::string> ids;
  const auto clips = Assets::ReadTable("clips");
  for (const auto& [figure, about] : clips["figures"].members()) {
    // Some only stand by the road, and one comes with a bundle.
    if (!figure.starts_with("Char_QVMY") && figure != "Char_QVMC0115") ids.push_back(figure);
  }
  // Makes sure the table was read, and keeps ids.size() - 6 below from wrapping around.
  ASSERT_GT(ids.size(), 40u);
  for (std::size_t first = 0; first < ids.size(); first += 6) {
    // The last group is moved back so that it is full, too. With 44 figures it would begin at 38
    // instead of 42, and four of them fight twice.
    const auto team = std::span(ids).subspan(std::min(first, ids.size() - 6), 6);
    // Kept in a variable for the whole turn, so that the changed yard lives as long as its battle.
    const auto bundle = Invite(team);
    Random::Seed(7);
    Open();
    std::map<std::string, bool> acted;
    auto fighters = Manager().m_roster.m_curr_players;
    std::ranges::copy(Manager().m_roster.m_EnemiesOnStage, std::back_inserter(fighters));
    EXPECT_EQ(fighters.size(), 6u);
    const auto over = [&] {
      for (const auto& fighter : fighters) {
        const auto body = fighter->GetComponent<FightComponent>();
        // Once set it stays set. Falling counts as well, since a weak figure may die before his
        // first blow.
        acted[fighter->name] |= body->IsAttack() || body->IsDead();
      }
      return !Manager().m_roster.GetFirstPlayer() || !Manager().m_roster.GetFirstEnemy();
    };
    EXPECT_TRUE(RunUntil(over, 180)) << team[0];
    for (const auto& [name, has] : acted) EXPECT_TRUE(has) << name << " beside " << team[0];
    GameEventManager::ResetCallbackPool();
    StageCharSystem::Release();
  }
  EXPECT_EQ(errors(), "");
}

}  // namespace
