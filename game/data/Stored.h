// How long the store keeps a field. Said once, in the header of its topic:
//   KEPT         until newer data comes
//   PER_ACCOUNT  until another account logs in
//   PER_LOGIN    until the return to login
// Everybody reads a field by its name. Who changes it says so, GameDataSystem::own::m_…: a search for that finds them
// all.
//
// Headers only declare the fields, since every source that makes so many maps takes seconds to compile. In stored/, one
// source for each topic makes them: it sets MAKE_FIELDS. No #pragma once, since every topic starts with this.
#include "game/data/GameDataSystem.h"

#undef READABLE
#undef KEPT
#undef PER_ACCOUNT
#undef PER_LOGIN

#define READABLE(name, ...) inline constexpr const std::type_identity_t<__VA_ARGS__>& name = own::name

#ifdef MAKE_FIELDS
#define KEPT(name, ...) \
  namespace own {       \
  __VA_ARGS__ name{};   \
  }                     \
  READABLE(name, __VA_ARGS__)
#define PER_ACCOUNT(name, ...) \
  KEPT(name, __VA_ARGS__);     \
  static const bool cleared_##name = AtClearAccount([] { own::name = {}; })
#define PER_LOGIN(name, ...) \
  KEPT(name, __VA_ARGS__);   \
  static const bool cleared_##name = AtClearAll([] { own::name = {}; })
#else
#define KEPT(name, ...)    \
  namespace own {          \
  extern __VA_ARGS__ name; \
  }                        \
  READABLE(name, __VA_ARGS__)
#define PER_ACCOUNT KEPT
#define PER_LOGIN KEPT
#endif

#undef MAKE_FIELDS
