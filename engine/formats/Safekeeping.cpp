/*
 * Moves unusable files out of the way and closes folders, with plain POSIX calls.
 */
#include "engine/formats/Safekeeping.h"

#include <sys/stat.h>

#include <cstdio>

#include "engine/formats/File.h"

namespace engine {

bool SetAside(const std::string& path) {
  std::string aside = path + ".unreadable";
  for (int more = 2; FileExists(aside); ++more) aside = path + ".unreadable" + std::to_string(more);
  return rename(path.c_str(), aside.c_str()) == 0;
}

void KeepFromOthers(const std::string& folder) {
  umask(077);
  struct stat facts {};
  // A folder whose facts can't be had counts as shared and is left alone.
  const bool shared = stat(folder.c_str(), &facts) != 0 || (facts.st_mode & S_ISVTX);
  if (!shared) chmod(folder.c_str(), 0700);
}

}  // namespace engine
