// What the loading of bundles needs and its own folder does not have yet.
#pragma once

#include "engine/formats/File.h"
#include "game/app/GameGlobalVariables.h"

// Where a bundle's file is; none when the lists do not name it.
inline std::optional<std::string> FindBundleFile(const std::string& key) {
  const auto file = GameGlobalVariables::m_ab_cache_folder + "/" + key + ".bytes";
  return FileExists(file) ? std::optional(file) : std::nullopt;
}
// It cannot be opened, and must come anew.
inline void ForgetBundleFile(const std::string&) {}
