/*
 * Presses the practise buttons of a hero's skills against the test server and compares the hero,
 * the points, the money and the server's requests with what they were before. One test pays for a
 * level and then has the next one refused. The other takes away one need after another, points,
 * money and hero level, and checks that each press is stopped before it reaches the server.
 */
#include "game/cards/CharSkillInfoUnit.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/heroes/HeroScreens.h"

namespace {

TEST_F(HeroScreens, PractiseSkills) {
  const auto hero = OpenLearner();
  Press("detailTabs 2");
  const int level = hero->spell_lvs[1], money = GameDataSystem::game_money();
  const auto points = [] { return GameDataSystem::GetAccountResource("spell_points"); };
  const int before = points();
  Press("skills 2/root/Btn - SpellUp");
  EXPECT_EQ(hero->spell_lvs[1], level + 1);
  EXPECT_EQ(points(), before - 1);
  EXPECT_LT(GameDataSystem::game_money(), money);
  EXPECT_TRUE(SceneObject::Find("skills 2/root/Skill_up"));

  // After the refusal both the hero on screen and the remembered one must stay at level + 1, the
  // level already paid for.
  server.Spoil("StrengthenSpellHandler", peer::Fault::kRefusal);
  Press("skills 2/root/Btn - SpellUp");
  EXPECT_EQ(hero->spell_lvs[1], level + 1);
  EXPECT_EQ(Remembered(hero).spell_lvs[1], level + 1);
}

// What is missing is offered for sale, and nothing is sent.
TEST_F(HeroScreens, SayWhatPractisingNeeds) {
  std::vector<int> offers;
  GameEventManager::addEventListener(Event::VIP_BUY_RESOURCE,
                                     {&caller, [&](GameEvent& evt) { offers.push_back(evt.id); }}, true);
  const auto hero = OpenLearner();
  Press("detailTabs 2");
  // Counted once the tab is open, so requests made by opening it do not matter.
  const auto asked = server.requests().size();
  GameDataSystem::SetAccountResource("spell_points", 0);
  Press("skills 1/root/Btn - SpellUp");
  // With a point back in hand only the money is lacking, so the second press offers 1 where the
  // first offered 5.
  GameDataSystem::SetAccountResource("spell_points", 1);
  GameDataSystem::SetAccountResource("game_money", 0);
  screen->Refresh_Char(hero);
  Press("skills 1/root/Btn - SpellUp");
  EXPECT_EQ(offers, (std::vector{5, 1}));

  GameDataSystem::SetAccountResource("game_money", 100000);
  // Points and money are there again, so the hero's level is the only thing in the way.
  hero->level = CharSkillInfoUnit::LevelGap() - 1;
  screen->Refresh_Char(hero);
  Press("skills 1/root/Btn - SpellUp");
  EXPECT_TRUE(screen->flashWindowHint->active());
  EXPECT_EQ(server.requests().size(), asked);
}

}  // namespace
