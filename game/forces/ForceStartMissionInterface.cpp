/*
 * Shows a chore's title, with its progress in percent until it is done.
 */
#include "game/forces/ForceStartMissionInterface.h"

#include "game/data/GameDataSystem_forces.h"
#include "game/forces/ForceRewards.h"

REGISTER(ForceStartMissionInterface)

void ForceStartMissionInterface::Refresh(const Row<t_force_mission_records>& mission) {
  const auto row = Lookup(GameDataSystem::m_force_mission_data, mission->mission_id);
  if (!row) return;
  // Tested before the division: a condition of 0 with a value of 0 counts as done and never
  // divides.
  const bool done = mission->cur_value >= mission->condition;
  // Rounded down, so 199 of 200 shows 99% and 100% isn't claimed early.
  const auto percent = done ? 100 : static_cast<std::int64_t>(mission->cur_value) * 100 / mission->condition;
  m_labelName->SetText(done ? row->title : row->title + " (" + std::to_string(percent) + "%)");
  m_TransSp->SetActive(!done);
  m_TransFinish->SetActive(done);
}
