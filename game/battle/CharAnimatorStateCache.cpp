/*
 * Turns state hashes back into names, through a table that is built on first use, and tells
 * attacks from other states by those names.
 */
#include "game/battle/CharAnimatorStateCache.h"

#include "engine/world/Motion.h"
#include "game/game.h"

namespace CharAnimatorStateCache {

namespace {

const std::map<int, std::string>& Names() {
  static const auto names = [] {
    std::map<int, std::string> names;
    for (const char* name :
         {"idle",    "fight_idle", "run",     "hit",     "dead",    "roll",  "freeze",  "power", "attack1", "attack2",
          "attack3", "attack4",    "attack5", "attack6", "attack7", "start", "showing", "end",   "lobby",   "starup"}) {
      names.emplace(StateHash(name), name);
    }
    return names;
  }();
  return names;
}

}  // namespace

const std::string& HashToString(int state) {
  // Static, like the table, so that the returned reference stays valid after the call.
  static const std::string kNone;
  const auto found = Names().find(state);
  return found == Names().end() ? kNone : found->second;
}

// A hash that is not in the table counts as no attack.
bool IsAttackHash(int state) { return HashToString(state).starts_with("attack"); }

bool IsComboAttackHash(int state) {
  const std::string& name = HashToString(state);
  return name == "attack1" || name == "attack2";
}

}  // namespace CharAnimatorStateCache
