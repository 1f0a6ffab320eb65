/*
 * Lets whole battles run without anybody steering them. Play writes one down as text, line by
 * line, and child processes send such texts back, so that equal seeds can be compared word for
 * word. Another test plays three battles in a row in one process and watches for idle fighters and
 * leftover objects. The last takes the minds away and makes a boss strike on command, to follow
 * the ring that announces his blow.
 */
#include <sstream>

#include "engine/core/Random.h"
#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/world/Animator.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "tests/app/Child.h"
#include "tests/battle/Yard.h"

namespace {

class Fight : public Yard {
 protected:
  // How all six are doing, each second until one side has fallen, for two minutes at most.
  static std::string Play(const std::string& chance) {
    // The word is a seed, perhaps followed by "seen". std::stoi stops at the blank, so "7 seen"
    // plays with the same seed as "7".
    const bool seen = chance.ends_with("seen");
    // SDL reads this variable when audio starts, so it has to be set before the window and the
    // scene are opened. "dummy" takes sound without needing a device.
    setenv("SDL_AUDIODRIVER", seen ? "dummy" : "none", 1);
    if (seen && !Window::Open("", 960, 720, true)) return "no picture";
    // Seeded before Open, so that numbers drawn while the scene comes up are fixed as well.
    Random::Seed(std::stoi(chance));
    Open();
    // Copies, so that each line lists the same fighters in the same order even after the roster
    // has changed.
    const auto heroes = Manager().m_roster.m_curr_players, enemies = Manager().m_roster.m_EnemiesOnStage;
    std::ostringstream lines;
    for (int second = 0; second <= 120 && Manager().m_roster.GetFirstPlayer() && Manager().m_roster.GetFirstEnemy();
         ++second) {
      lines << second << ':';
      for (const auto* side : {&heroes, &enemies}) {
        for (const auto& fighter : *side) lines << Describe(fighter);
      }
      lines << '\n';
      // Both ways of playing take the same ten steps a second; drawing is the one thing added
      // between them.
      for (int tenth = 0; tenth < 10; ++tenth) {
        Run(0.1);
        if (seen) Picture::Draw();
      }
    }
    return lines.str();
  }

 private:
  // Health is rounded to whole points and places to hundredths, so smaller differences do not show
  // in the text.
  static std::string Describe(const Fighter& fighter) {
    const auto state = fighter->GetComponentInChildren<Animator>()->now().state;
    const Vec3 place = fighter->position();
    char text[200];
    std::snprintf(text, sizeof text, " %.0f (%.2f %.2f %.2f) %s,",
                  fighter->GetComponent<FightComponent>()->GetCharData()->HP(), place.x, place.y, place.z,
                  state ? state->name.c_str() : "-");
    return text;
  }
};

TEST_F(Fight, RunsTheSameWayWithTheSameChance) {
  // The same test serves both roles: a child plays the battle its word asks for and reports the
  // text, the parent compares.
  if (Child::IsOne()) Child::Say(Play(Child::Word()));
  // All are created before the first Wait, so they can run side by side.
  const Child one("7"), same("7"), other("8"), watched("7 seen");
  const std::string first = one.Wait(), seen = watched.Wait();
  // Guards the comparisons below, which two empty or broken-off texts would also pass.
  EXPECT_GT(std::ranges::count(first, '\n'), 5) << first;
  EXPECT_EQ(first, same.Wait());
  EXPECT_NE(first, other.Wait());
  if (seen != "no picture") {
    EXPECT_EQ(first, seen) << "whoever looks and listens changes nothing";
  }
}

TEST_F(Fight, KeepsAllBusyUntilOneSideHasFallenAndLeavesNothingBehind) {
  const auto count_objects = [] {
    int count = 0;
    for (const auto& root : SceneObject::Roots()) root->Walk([&](SceneObject&) { ++count; });
    return count;
  };
  Random::Seed(7);
  int objects = 0;
  // The third battle repeats the first, so its count of objects would show what either of the two
  // before it left behind.
  for (const GameMode mode : {GameMode::STAGE_MODE, GameMode::PVPB_MODE, GameMode::STAGE_MODE}) {
    Open(mode);
    if (mode == GameMode::STAGE_MODE) {
      if (objects > 0) {
        EXPECT_EQ(count_objects(), objects);
      }
      objects = count_objects();
    }
    std::map<std::string, int> idle;  // by name, in half seconds
    auto fighters = Manager().m_roster.m_curr_players;
    std::ranges::copy(Manager().m_roster.m_EnemiesOnStage, std::back_inserter(fighters));
    // Each call moves time on by half a second, so the loop below counts half seconds: 240 are two
    // minutes.
    const auto is_over = [&] {
      Run(0.5);
      for (const auto& fighter : fighters) {
        const auto body = fighter->GetComponent<FightComponent>();
        int& time = idle[fighter->name];
        // Dead or busy fighters start again at 0. Whoever stands idle for eight checks running,
        // four seconds, fails the test.
        time = body->IsDead() || !body->IsFightIdle() ? 0 : time + 1;
        EXPECT_LT(time, 8) << fighter->name;
      }
      return !Manager().m_roster.GetFirstPlayer() || !Manager().m_roster.GetFirstEnemy();
    };
    int half_seconds = 0;
    while (!is_over() && half_seconds < 240) ++half_seconds;
    EXPECT_GT(half_seconds, 8);
    EXPECT_LT(half_seconds, 240);
    // Clears the callbacks and the stage of this battle before the next one opens.
    GameEventManager::ResetCallbackPool();
    StageCharSystem::Release();
  }
}

// Whoever comes back as the ring goes out is not hurt, and nobody runs from a blow that does not come.
TEST_F(Fight, ShowsWhereABossWillStrikeUntilHeHas) {
  Open();
  TakeMinds();
  Run(3);
  const auto hero = Manager().m_roster.GetPlayer(0), boss = Manager().m_roster.GetFirstEnemy();
  const auto body = boss->GetComponent<FightComponent>();
  const auto record = hero->GetComponent<FightComponent>()->GetCharData();
  // The yard's first enemy is made a boss by hand.
  body->GetCharData()->m_boss_flag = true;
  const auto ring = [] { return bool{SceneObject::Find("range")}; };
  const auto cast = [&] {
    // Lets the blow and the aura of the round before run out, since all rounds share one boss and
    // one hero.
    Run(8);
    record->SetHp(record->HpMaxFinal());
    hero->SetPosition(boss->position() - Vec3(0, 0, 1));
    body->m_skills.Fight_ClearSpellCd();
    EXPECT_TRUE(body->m_skills.SpellCasting_NormalSkill(0, hero));
    EXPECT_TRUE(RunUntil(ring, 0.2));
  };
  for (const char* state : {"", "State_Slow", "State_Haste"}) {
    SCOPED_TRACE(state);
    cast();
    // Comes after the ring has appeared, so the boss changes his pace in the middle of the strike.
    // The empty name stands for a round without an aura.
    if (*state) AuraSystem::AddAura_FromTrigger(boss, state, 0);
    // Ends with the hit or with the ring's end, whichever is first. The short run after it lets
    // the other follow, and both are then required.
    EXPECT_TRUE(RunUntil([&] { return record->CurrentHpRatio() < 1 || !ring(); }, 3));
    Run(0.1);
    EXPECT_LT(record->CurrentHpRatio(), 1);
    EXPECT_FALSE(ring());
  }
  // Two ways to break off a strike. No blow follows to take the ring away, yet it must be gone
  // within 0.2 seconds.
  const std::function<void()> ends[] = {
      [&] { AuraSystem::AddAura_FromTrigger(boss, "State_Daze", 0); },
      [&] { boss->Send("StopCharacter"); },  // as a burst does
  };
  for (const auto& end : ends) {
    cast();
    end();
    Run(0.2);
    EXPECT_FALSE(ring());
  }
}

}  // namespace
