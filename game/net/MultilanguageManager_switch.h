// The choice of a language.
#pragma once

#include "game/data/MultilanguageManager.h"

namespace MultilanguageManager {

// The player's choice, else the default. It becomes the current language.
std::string InitLanguage(const std::string& default_country_id);
// Asks the server for its texts, or takes those that the device keeps. The callback comes when labels can be renewed.
void SwitchLanguage(const std::string& country_id, bool offline, Callback<> callback);

}  // namespace MultilanguageManager
