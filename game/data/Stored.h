// How long the store keeps a field. Said once, in the header of its topic:
//   KEPT         until newer data comes
//   PER_ACCOUNT  until another account logs in
//   PER_LOGIN    until the return to login
// Headers only declare the fields, since every source that makes so many maps takes seconds to compile. In stored/, one
// source for each topic makes them: it sets MAKE_FIELDS. No #pragma once, since every topic starts with this.
#include "game/data/GameDataSystem.h"

#undef KEPT
#undef PER_ACCOUNT
#undef PER_LOGIN

#ifdef MAKE_FIELDS
#define KEPT(name, ...) \
  __VA_ARGS__ name {}
#define PER_ACCOUNT(name, ...) \
  KEPT(name, __VA_ARGS__);     \
  static const bool cleared_##name = AtClearAccount([] { name = {}; })
#define PER_LOGIN(name, ...) \
  KEPT(name, __VA_ARGS__);   \
  static const bool cleared_##name = AtClearAll([] { name = {}; })
#else
#define KEPT(name, ...) extern __VA_ARGS__ name
#define PER_ACCOUNT KEPT
#define PER_LOGIN KEPT
#endif

#undef MAKE_FIELDS
