/*
 * Reads, writes, lists and deletes files, and finds the folders for data and cache. Both ways of
 * writing go through Write, which fills a hidden file beside the target and then renames it, so
 * that readers meet the old content or the new but no mixture. DeleteHalfFiles relies on the names
 * that Write makes up to clear away what ended processes left behind. Trouble with the file system
 * comes back as a result, not as an exception.
 */
#include "engine/formats/File.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include "engine/core/Log.h"

namespace fs = std::filesystem;

namespace engine {

namespace {

// Relative settings are ignored, as the desktop's rules ask.
std::string Folder(const char* test_part, const char* setting, const char* usual) {
  const auto get = [](const char* name) { return std::string(std::getenv(name) ? std::getenv(name) : ""); };
  // Goes before all else and gets no "/fivefold": with /tmp/t the data is in /tmp/t and the cache
  // in /tmp/t/cache.
  if (const auto data = get("FIVEFOLD_DATA"); !data.empty()) return data + test_part;
  if (const auto folder = get(setting); folder.starts_with('/')) return folder + "/fivefold";
  return get("HOME") + usual + "/fivefold";
}

bool WriteAll(int file, std::string_view bytes, bool force) {
  // A write may take fewer bytes than it was given.
  while (!bytes.empty()) {
    const auto written = write(file, bytes.data(), bytes.size());
    if (written < 0) return false;
    bytes.remove_prefix(written);
  }
  return !force || fsync(file) == 0;
}

bool Write(const std::string& path, std::string_view bytes, Readers readers, bool force) {
  // Shared by all threads, so that no two writes get the same number.
  static std::atomic<int> count = 0;
  // Without a slash this wraps around to 0, and the file goes into the current folder.
  const auto slash = path.rfind('/') + 1;
  if (slash) MakeFolder(path.substr(0, slash));
  // Its own name for each write, hidden from ListFiles in case this process ends before the rename.
  std::string beside;
  int file;
  do {
    // In the target's folder, as a rename cannot cross file systems. DeleteHalfFiles reads the
    // process id after the dot.
    beside = path.substr(0, slash) + "." + std::to_string(getpid()) + "-" + std::to_string(++count) + ".new";
    // O_EXCL refuses a name that an earlier process with the same id left behind, and the loop
    // takes the next number.
    file = open(beside.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, readers == Readers::kOwner ? 0600 : 0666);
  } while (file < 0 && errno == EEXIST);
  // The order matters: the bytes are forced to the disk before the rename, or a power cut could
  // leave the new name with half its content.
  const bool done = file >= 0 && WriteAll(file, bytes, force) && rename(beside.c_str(), path.c_str()) == 0;
  // Before close and unlink, which may change errno.
  if (!done) LogError("cannot write " + path + ": " + std::strerror(errno));
  if (file >= 0) close(file);
  if (file >= 0 && !done) unlink(beside.c_str());
  return done;
}

}  // namespace

std::string DataFolder() { return Folder("", "XDG_DATA_HOME", "/.local/share"); }
std::string CacheFolder() { return Folder("/cache", "XDG_CACHE_HOME", "/.cache"); }

std::optional<std::string> ReadFile(const std::string& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return {};
  struct stat facts {};
  fstat(file, &facts);
  std::string bytes;
  std::size_t size = 0;
  ssize_t count = 0;
  do {  // the size is only a hint: some files of the system have none
    // There is always room left, so a count of 0 can only mean the end of the file.
    bytes.resize(std::max<std::size_t>(size + 4096, facts.st_size + 1));
    count = read(file, bytes.data() + size, bytes.size() - size);
    size += std::max<ssize_t>(count, 0);
  } while (count > 0);
  close(file);
  // A folder can be opened, too, but fails here.
  if (count < 0) return {};
  bytes.resize(size);
  return bytes;
}

std::optional<std::string> ReadText(const std::string& path) {
  auto text = ReadFile(path);
  // The byte order mark that some editors put before UTF-8.
  if (text && text->starts_with("\xef\xbb\xbf")) text->erase(0, 3);
  return text;
}

bool WriteFile(const std::string& path, std::string_view bytes, Readers readers) {
  return Write(path, bytes, readers, true);
}
// Does not wait for the disk: quicker, but a power cut soon afterwards may cost the content.
bool WriteCopy(const std::string& path, std::string_view bytes) { return Write(path, bytes, Readers::kAll, false); }

bool LockFile(const std::string& path) {
  MakeFolder(fs::path(path).parent_path());
  const int file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);  // never closed: that is what keeps it
  // False only when somebody else holds the lock, which a second call in this process would also
  // find. Where locking itself fails, the answer is true. The system drops the lock when the
  // process ends, however it ends.
  return file < 0 || flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

void DeleteHalfFiles(const std::string& folder) {
  std::error_code error;
  for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
    const auto name = entry->path().filename().string();
    if (!name.starts_with('.') || !name.ends_with(".new")) continue;
    const int process = std::atoi(name.c_str() + 1);
    // Signal 0 only asks whether the process exists. One of another user gives EPERM, not ESRCH,
    // and its file stays. An id of 0 would mean our own process group, hence the first test.
    if (process > 0 && kill(process, 0) != 0 && errno == ESRCH) unlink(entry->path().c_str());
  }
}

bool FileExists(const std::string& path) {
  std::error_code error;
  return fs::is_regular_file(path, error);
}

std::optional<std::chrono::system_clock::time_point> LastWriteTime(const std::string& path) {
  struct stat facts {};
  if (stat(path.c_str(), &facts) != 0) return {};
  using namespace std::chrono;
  return system_clock::time_point(seconds(facts.st_mtim.tv_sec) + nanoseconds(facts.st_mtim.tv_nsec));
}

std::vector<std::string> ListFiles(const std::string& folder) {
  std::vector<std::string> names;
  std::error_code error;
  for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
    auto name = entry->path().filename().string();
    if (!name.starts_with('.') && FileExists(entry->path().string())) names.push_back(std::move(name));
  }
  // Folders hand out their entries in no particular order.
  std::ranges::sort(names);
  return names;
}

bool MakeFolder(const std::string& path) {
  std::error_code error;
  fs::create_directories(path, error);
  // Asks for the outcome, as create_directories also returns false for a folder that was there
  // before.
  return fs::is_directory(path, error);
}

// A file that is already gone counts as deleted.
bool DeleteFile(const std::string& path) { return unlink(path.c_str()) == 0 || errno == ENOENT; }

bool DeleteFolder(const std::string& path) {
  std::error_code error;
  fs::remove_all(path, error);
  return !error;
}

}  // namespace engine
