/*
 * Moves the camera's object along a sine that dies away, separately for each axis. StartShake
 * copies the parameters for the hit's level into m_swings, and Update steps each axis that has
 * swings left. The object's local position is overwritten, so it has to rest at its parent's
 * origin.
 */
#include "game/battle/hud/CameraShake.h"

#include "engine/core/Random.h"
#include "game/app/GameEventManager.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(CameraShake)

void CameraShake::Awake() {
  // The default is 10 swings, which would shake the camera from the first frame.
  for (auto& swing : m_swings) swing.numberOfShakes = 0;
  Listen(this, Event::CAMERA_SHOCK, &CameraShake::StartShake);
}

bool CameraShake::IsHeard(const GameEvent& evt) {
  const auto& bursting = FightComponentCenter::m_PowerSpellWorkingTransform;
  return !FightComponentCenter::m_bPowerSpellWorking || (evt.trans && evt.trans == bursting);
}

void CameraShake::StartShake(GameEvent& evt) {
  const int type = evt.iData, level = static_cast<int>(evt.fData);
  // Type 0 is left to CameraShock, which hears the same event.
  if (!IsHeard(evt) || type == 0 || level == 0) return;
  if (type < 0 || type > 3) return LogWarning("There is no Define " + std::to_string(type) + " Style of CameraShake");
  // Levels 2 to 5 take entries 1 to 4, and all others the first.
  const std::size_t index = level >= 2 && level <= 5 ? level - 1 : 0;
  if (index >= shock_params.size()) return;
  // The type is a set of bits: 1 is sideways, 2 up and down, 3 both. With both, each axis draws
  // its own strength and sign, so that the slant differs from hit to hit.
  for (int axis = 0; axis < 2; ++axis) {
    if (!(type & (1 << axis))) continue;
    m_swings[axis] = {shock_params[index], Time::now};
    if (type != 3) continue;
    float& distance = m_swings[axis].startingShakeDistance;
    distance = Random::Float(distance / 2, distance, Random::looks);
    if (Random::Float(0, 1, Random::looks) <= 0.5f) distance = -distance;
  }
}

void CameraShake::Update() {
  for (int axis = 0; axis < 2; ++axis) {
    if (m_swings[axis].numberOfShakes > 0) Step(axis);
  }
}

void CameraShake::Step(int axis) {
  Swing& swing = m_swings[axis];
  const float turn = static_cast<float>(Time::now - swing.hit_time) * swing.shakeSpeed;
  Vec3 place = object().localPosition();
  place[axis] = std::sin(turn) * swing.startingShakeDistance;
  // A swing is one full turn of the sine, about 0.13 seconds at 50 radians a second. With the
  // defaults the distances go 0.8, 0.4, 0.2 and so on, and the last swing leaves the object at
  // rest in the origin.
  if (turn > 2 * glm::pi<float>()) {
    swing.hit_time = Time::now;
    swing.startingShakeDistance *= swing.decreasePercentage;
    if (--swing.numberOfShakes == 0) place = Vec3(0);
  }
  object().SetLocalPosition(place);
}
