// What lies inside the application's package, and cannot be changed there.
#pragma once

#include "game/game.h"

namespace StreamingAssetsTool {

// The platform's part of the content, here and on the content server.
inline constexpr auto kPlatform = "android";

extern std::string package;  // its files lie in the folder "<package>!assets"

// For the web download, and as a path to open.
std::string BuildStreamingAssetFileUrl(const std::string& asset_name, bool bUsePlatformDir);
std::string BuildStreamingAssetFilePath(const std::string& asset_name, bool bUsePlatformDir);

std::string FileUrl(const std::string& path);

}  // namespace StreamingAssetsTool
