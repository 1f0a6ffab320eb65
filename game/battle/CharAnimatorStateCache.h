// The states that every fighter's animator knows. A state is its StateHash.
#pragma once

#include <string>
#include <string_view>

namespace CharAnimatorStateCache {

const std::string& HashToString(int state);  // empty for an unknown state
bool IsAttackHash(int state);
bool IsComboAttackHash(int state);  // another attack can follow before it ends

}  // namespace CharAnimatorStateCache
