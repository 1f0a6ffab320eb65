// Passwords that the player asked to keep. They are in no preference file and no log.
#pragma once

#include <optional>
#include <string>

namespace engine::Credentials {

bool Has(const std::string& key);
std::optional<std::string> Get(const std::string& key);

// False when it could not be stored; then all is as before.
bool Set(const std::string& key, const std::string& secret);
bool Remove(const std::string& key);

}  // namespace engine::Credentials
