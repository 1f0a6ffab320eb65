// Keeps requests from being repeated too soon.
#pragma once

#include "game/app/AppTime.h"

namespace TimeStampManager {

inline std::map<std::string, std::int64_t> m_dict_timestamps;  // in the server's time

// Whether so many seconds have passed since it last said so of this name.
inline bool CheckTimePass(const std::string& name, std::int64_t seconds) {
  const auto now = AppTime::CurrentTime();
  const auto last = m_dict_timestamps.find(name);
  if (last != m_dict_timestamps.end() && now - last->second < seconds) return false;
  m_dict_timestamps[name] = now;
  return true;
}
inline void ClearAll() { m_dict_timestamps.clear(); }

}  // namespace TimeStampManager
