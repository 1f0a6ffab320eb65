#include "engine/world/Collider.h"
#include "game/battle/CharData.h"
#include "game/battle/HitCalculator.h"
#include "game/battle/StageCharSystem.h"

// For effects that bring it along: the bullet is spent on the first living fighter that it touches.
class OneTargetHitCalculator : public HitCalculator {
  COMPONENT(OneTargetHitCalculator, HitCalculator)
  void OnHitEvent(const Ref<Collider>& other) override;

 private:
  void OnCollisionEnter(Ref<Collider>) override {}

  bool m_bFirstHited = false;
};

REGISTER(OneTargetHitCalculator)

void OneTargetHitCalculator::OnHitEvent(const Ref<Collider>& other) {
  const auto fighter = other->object().root();
  const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(fighter);
  if (m_bFirstHited || !record || record->HP() <= 0) return;
  m_bFirstHited = true;
  if (OnTargetHit(fighter, *record)) SendBulletExplosion();
}
