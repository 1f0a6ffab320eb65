/*
 * Sets each listed character of the settings table, a few ids aside, against a second copy of
 * itself and has it strike three general attacks and then three normal skills. The fixture loads
 * the fight core without its AI centre, enters both fighters in the roster and counts the AI_BeHit
 * messages on their buses. All pairs fight at once in a turn, and only then is each one's count
 * checked against its spell.
 */
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightYard.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/records/settings.h"
#include "tests/app/App.h"

namespace {

using Fighter = Ref<SceneObject>;

// A fighter who does what he is told, and the dummy that he fights.
struct Pair {
  Fighter fighter, dummy;
  // Both buses add to this one number, so a hit on either of the two counts for the turn.
  int hits = 0;
};

class Blows : public App {
 protected:
  Blows() {
    SceneObject::Make("tables")->AddComponent<FightYard>()->object().Destroy();
    ParticleEffectSystem::EnableDynamicLoad(true);
    const auto core = Copy(SceneLoader::LoadTemplate("FightCore"));
    core->FindChild("ArpgAI_Center")->Destroy();  // nobody has a mind of his own
    Run(0.2);
  }

  static Fighter Make(const std::string& id, const Vec3& place, bool player) {
    const auto fighter = Copy(SceneLoader::LoadTemplate(id));
    fighter->SetPosition(place);
    auto& manager = *StageCharSystem::instance;
    player ? manager.InitPlayerObj(fighter, "0", "", false) : manager.InitEnemyObj(fighter, false, "");
    player ? manager.m_roster.SetPlayerIntoStage(fighter, false)
           : manager.m_roster.SetEnemyIntoStage(fighter, false, true);
    const auto record = manager.m_roster.GetCharDataByTransform(fighter);
    record->m_hp_max_final = record->m_hp_max_final_temp = record->m_hp = 1e9f;
    return fighter;
  }
  static void Count(const Fighter& fighter, int& hits) {
    const auto bus = fighter->GetComponent<CharGameEventMgr>();
    // The handler keeps a reference to the counter, which therefore must not move while the bus
    // can still call it.
    bus->RegisterFunction("AI_BeHit", {bus.get(), [&hits](const Argument&) { ++hits; }});
  }
};

TEST_F(Blows, OfAllFightersLand) {
  std::vector<std::unique_ptr<Pair>> pairs;
  for (const auto& record : GameDataSystem::m_CharSettings->m_CharList) {
    const std::string& id = record->m_id;
    if (id == "Char_QVMC0115" || id.starts_with("Char_QVMY")) continue;  // comes with a bundle; carts don't strike
    // Counts the pairs made so far and not the table rows, so skipped ids leave no gap: the third
    // pair stands at x = 80.
    const float x = 40.0f * static_cast<float>(pairs.size());
    // Each Pair has its own place on the heap because Count holds on to its hits; stored by value,
    // they would move when the vector grows.
    auto& pair = *pairs.emplace_back(std::make_unique<Pair>());
    pair.fighter = Make(id, {x, 0, 0}, true);
    pair.dummy = Make(id, {x, 0, 1}, false);
    Count(pair.fighter, pair.hits);
    Count(pair.dummy, pair.hits);
  }
  ASSERT_FALSE(pairs.empty());
  Run(2);
  for (int turn = 0; turn < 6; ++turn) {
    // Turns 0 to 2 are general attacks 0 to 2; turns 3 to 5 are normal skills 0 to 2, hence turn -
    // 3.
    const bool skill = turn >= 3;
    for (auto& pair : pairs) {
      pair->dummy->SetPosition(pair->fighter->position() + Vec3(0, 0, 1));
      pair->hits = 0;
      auto& body = *pair->fighter->GetComponent<FightComponent>();
      skill ? body.m_skills.SpellCasting_NormalSkill(turn - 3, pair->dummy)
            : body.m_skills.SpellCasting_GeneralAttack(turn, pair->dummy);
    }
    Run(4);
    for (const auto& pair : pairs) {
      const auto& record = *pair->fighter->GetComponent<FightComponent>()->GetCharData();
      const std::string spell =
          skill ? record.Get_NormalSkill_SpellId(turn - 3) : record.Get_GeneralAttack_SpellId(turn);
      EXPECT_TRUE(spell.empty() || pair->hits > 0) << spell << " of " << record.m_name;
    }
  }
}

}  // namespace
