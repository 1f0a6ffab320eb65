/*
 * Counts down to a room's end time and calls back once when it is reached.
 */
#include "game/growth/TrainingRoomObject.h"

#include "game/app/AppTime.h"

void TrainingRoomObject::SetTraining(const t_account_training_room& room) {
  m_trainingCharSn = room.char_sn;
  const auto out = TimeTool::FindDateTime(room.out_time);
  m_out_time = out ? TimeTool::DateTimeToLong(*out) + 1 : 0;
  m_timeOut = false;
  // Sets m_timeOut without the callback, so a time already past on loading is not announced by
  // UpdateTimer.
  RefreshTime();
}

void TrainingRoomObject::RefreshTime() {
  const auto left = std::max<std::int64_t>(m_out_time - AppTime::CurrentTime(), 0);
  m_timeOut = left == 0;
  m_strTimer = TimeTool::TotalSecondsToTimeString(static_cast<int>(left));
}

void TrainingRoomObject::UpdateTimer() {
  if (m_timeOut) return;
  RefreshTime();
  if (m_timeOut) m_callback();
}
