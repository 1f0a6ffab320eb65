// Foes who close in on the steered hero stand side by side round him, so that one can count them; a friend stands
// beside him.
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"

namespace {

constexpr float kRound = 2.2f;  // so near they count as standing round him
constexpr float kRoom = 1.3f;   // from one to the next
constexpr float kRest = 0.05f;  // so little room is not worth a step
constexpr float kFastest = 1.5f;

Vec3 WayBetween(const Ref<SceneObject>& from, const Ref<SceneObject>& to) {
  const Vec3 way = to->position() - from->position();
  return {way.x, 0, way.z};
}

bool MayStepAside(const Ref<SceneObject>& foe) {
  const auto body = FightComponentCenter::GetComponent(foe);
  const auto feet = foe->GetComponent<CharacterMoveSystem>();
  return body && feet && !body->IsRunning() && !body->IsBeHit() && feet->CheckCanMove();
}

// He goes at the same foe as the hero, and would stand in him.
void KeepBeside(const Ref<SceneObject>& hero, const Ref<SceneObject>& helper) {
  const Vec3 way = WayBetween(hero, helper);
  const float missing = kRoom - glm::length(way);
  if (missing < kRest || !MayStepAside(helper)) return;
  const Vec3 out = way == Vec3(0) ? -hero->right() : glm::normalize(way);
  helper->SetPosition(helper->position() + out * std::min(2 * missing, kFastest) * Time::delta);
}

}  // namespace

void StageCharSystem::SpreadFoes() {
  const auto hero = m_roster.GetPlayer(0);
  if (hero && m_Friend) KeepBeside(hero, m_Friend);  // also while the winner bows
  if (!hero || !CheckAttackValid()) return;
  StageRoster::Fighters round;
  for (const auto& foe : m_roster.m_EnemiesOnStage) {
    const float distance = foe ? glm::length(WayBetween(hero, foe)) : 0;
    if (distance > 0.1f && distance < kRound && FightComponentCenter::GetComponent(foe)->CanBeAttack()) {
      round.push_back(foe);
    }
  }
  for (std::size_t i = 0; i < round.size(); ++i) {
    const Vec3 out = WayBetween(hero, round[i]);
    const Vec3 along = glm::normalize(Vec3(out.z, 0, -out.x));
    float push = 0;
    for (std::size_t j = 0; j < round.size(); ++j) {
      const Vec3 apart = WayBetween(round[j], round[i]);
      const float missing = kRoom - glm::length(apart);
      if (i == j || missing <= 0) continue;
      const float side = glm::dot(apart, along);
      push += (std::abs(side) > 0.01f ? side > 0 : i > j) ? missing : -missing;
    }
    if (std::abs(push) < kRest || !MayStepAside(round[i])) continue;
    const float step = std::clamp(2 * push, -kFastest, kFastest) * Time::delta;
    round[i]->SetPosition(round[i]->position() + along * step);
  }
}
