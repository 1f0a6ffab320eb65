/*
 * Turns asset names into paths in the package's folder, and absolute paths into file URLs.
 */
#include "game/assets/StreamingAssetsTool.h"

#include <filesystem>

#include "engine/formats/Text.h"

namespace StreamingAssetsTool {

// Found from the running program rather than the working folder: "/opt/app/game" gives
// "/opt/app/content/package".
std::string package = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/package";

std::string BuildStreamingAssetFilePath(const std::string& asset_name, bool bUsePlatformDir) {
  return package + "!assets/" + (bUsePlatformDir ? std::string(kPlatform) + "/" : "") + asset_name;
}
std::string BuildStreamingAssetFileUrl(const std::string& asset_name, bool bUsePlatformDir) {
  return FileUrl(BuildStreamingAssetFilePath(asset_name, bUsePlatformDir));
}

std::string FileUrl(const std::string& path) {
  std::string url = "file://";
  // The path must begin with a slash, which is cut off here and put back by the loop. Escaping
  // part by part keeps the slashes between them.
  for (const auto& part : Split(path.substr(1), "/")) url += "/" + EscapeUrl(part);
  return url;
}

}  // namespace StreamingAssetsTool
