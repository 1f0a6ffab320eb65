// Files of the game and the folders that they live in. Failures are results, never exceptions.
#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// What the player keeps, and what may be deleted at any time. FIVEFOLD_DATA puts both in one place, for tests.
std::string DataFolder();
std::string CacheFolder();

// None when there is no such file or it cannot be read.
std::optional<std::string> ReadFile(const std::string& path);
std::optional<std::string> ReadText(const std::string& path);  // without a byte-order mark

// Replaces the whole file, and makes its folder. Whatever happens meanwhile, the old or the new file is there whole.
enum class Readers { kAll, kOwner };
bool WriteFile(const std::string& path, std::string_view bytes, Readers readers = Readers::kAll);
// The same for what can be had again: it does not wait for the disk, so after a power cut the file may be empty.
bool WriteCopy(const std::string& path, std::string_view bytes);
// Nobody else may have it until this program has ended, however it ends. False where another one has it already.
bool LockFile(const std::string& path);
// Deletes, here and below, the new files of programs that have ended while they wrote them.
void DeleteHalfFiles(const std::string& folder);

bool FileExists(const std::string& path);
std::optional<std::chrono::system_clock::time_point> LastWriteTime(const std::string& path);
std::vector<std::string> ListFiles(const std::string& folder);  // names, in order, without those in folders below

// True when it is there, or gone, afterwards.
bool MakeFolder(const std::string& path);
bool DeleteFile(const std::string& path);
bool DeleteFolder(const std::string& path);  // with all that it holds

}  // namespace engine
