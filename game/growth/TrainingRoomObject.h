// The time that a hero still spends in a training room.
#pragma once

#include "game/data/records/warehouse.h"

class TrainingRoomObject {
 public:
  explicit TrainingRoomObject(int id) : m_id(id) {}

  void SetTraining(const t_account_training_room& room);
  void UpdateTimer();  // each frame: tells once when the time is over

  int id() const { return m_id; }
  bool timeOut() const { return m_timeOut; }
  const std::string& strTimer() const { return m_strTimer; }
  const std::string& trainingCharSn() const { return m_trainingCharSn; }

  Callback<> m_callback;  // at the end of the time

 private:
  void RefreshTime();

  int m_id;
  std::int64_t m_out_time = 0;
  std::string m_trainingCharSn = "0";
  bool m_timeOut = true;
  std::string m_strTimer;
};
