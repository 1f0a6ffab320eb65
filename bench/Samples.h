// The sample tables of the stand-in game server, grown to the size that years of updates give them.
#pragma once

#include <map>
#include <string>

// Answers with about 20 MB of rows, by their operations.
const std::map<std::string, std::string>& LargeTables();

// What an account with 300 heroes and 2,000 pieces of equipment owns: an answer that fits those tables.
const std::string& LargeWarehouse();
