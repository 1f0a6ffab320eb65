/*
 * Watches one character's health and brings in others when it meets a condition. Init, at the
 * start of the fight, finds the character and arms a copy of the conditions; Update tests these
 * and removes each one that is met before Summon runs. Summon lets CharacterPoints make the
 * figures, moves them around a centre and starts them.
 */
#include "game/battle/stage/SummonPointByCharData.h"

#include "engine/core/Random.h"
#include "game/app/GameEventManager.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/CharacterPoint.h"
#include "game/battle/stage/StageConfig.h"

REGISTER(SummonPointByCharData)

void SummonPointByCharData::Start() {
  Listen(this, Event::GAME_START, &SummonPointByCharData::Init);
  // Who falls in one blow still calls them, before the block counts as cleared.
  Listen(this, Event::ENEMY_DEAD, [this](GameEvent& evt) {
    // Runs the test at once, within the event, instead of waiting for the next frame.
    if (m_FightComponent && evt.gameObj.get() == &m_FightComponent->object()) Update();
  });
}

void SummonPointByCharData::Init() {
  const auto watched = StageConfig::SceneGetCharacterObjectByGid(m_params->m_Target);
  m_FightComponent = watched ? watched->GetComponent<FightComponent>() : nullptr;
  m_armed.clear();
  // A copy, since met conditions are erased from it while the parameters stay whole.
  if (m_params->m_Conditions) m_armed = *m_params->m_Conditions;
}

void SummonPointByCharData::Update() {
  if (!m_FightComponent || !m_FightComponent->GetCharData()) return;
  for (std::size_t i = 0; i < m_armed.size();) {
    if (!IsMet(m_armed[i])) {
      ++i;
      continue;
    }
    // The next condition moves into index i, so i is not raised here. Several conditions met at
    // once each summon.
    m_armed.erase(m_armed.begin() + i);
    Summon();
  }
}

bool SummonPointByCharData::IsMet(const SummonCondition& condition) const {
  const auto data = m_FightComponent->GetCharData();
  float value = data->HP();
  // The maximum is taken as at least 1, so nothing is divided by zero. 300 of 1200 HP gives 25,
  // which meets a limit of 30.
  if (condition.m_Unit == SummonCondition::Unit::PERCENTAGE) value = value / std::max(data->HpMaxFinal(), 1.0f) * 100;
  switch (condition.m_Logic) {
    case SummonCondition::Logic::MORE:  // the layouts mean: when he has lost more than that
    case SummonCondition::Logic::LESS:
      return value < condition.m_Value;
    case SummonCondition::Logic::EQUAL:
      return value == condition.m_Value;
  }
  return false;
}

void SummonPointByCharData::Summon() {
  if (!m_params->m_SummonUnits) return;
  m_FightComponent->ShowBubbleMessage(m_params->m_says);
  for (const auto& unit : *m_params->m_SummonUnits) {
    const auto point = ObjectPointsCenter::FindObjectPointByGID<CharacterPoint>(unit.m_Char);
    // A gid without a point gives a count of 0, so that unit is passed over.
    for (int i = point ? unit.m_Count : 0; i > 0; --i) {
      const auto summoned = point->CreateSceneObject();
      if (!summoned) break;
      const Vec2 scatter = Random::InDisc() * unit.m_AroundDistance;
      summoned->SetPosition(Centre(unit, summoned) + Vec3(scatter, 0));
      if (const auto fighter = summoned->GetComponent<FightComponent>()) {
        fighter->A_to_Showing();
        // As i counts down, the first keeps its words: with a count of 3 it has i = 3, and those
        // with 2 and 1 fall silent.
        if (i < unit.m_Count) fighter->m_says.clear();  // one speaks for all
      }
      summoned->Send("StartCharacter");  // the others have heard it when the fight began
    }
  }
}

// "Around the target" is around the steered hero, and "around the player" around whom it watches.
Vec3 SummonPointByCharData::Centre(const SummonUnit& unit, const Ref<SceneObject>& summoned) const {
  switch (unit.m_SummonWay) {
    case SummonUnit::Way::ORIGINAL:
      return summoned->position();
    case SummonUnit::Way::AROUND_TARGET:
      if (const auto hero = StageCharSystem::instance->m_roster.GetCurrentPlayerTransform()) return hero->position();
      break;
    case SummonUnit::Way::AROUND_PLAYER:
      return m_FightComponent->object().position();
  }
  return Vec3(0);
}
