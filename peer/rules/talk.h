// What is said in the town's rooms, in both languages.
#pragma once

#include <vector>

namespace peer {

struct Said {
  const char* english;
  const char* chinese;
};
extern const std::vector<Said> kStreetTalk;
extern const std::vector<Said> kHouseTalk;
extern const std::vector<Said> kNotices;

}  // namespace peer
