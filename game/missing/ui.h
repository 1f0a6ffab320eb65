// What the screens' framework needs and other folders do not have yet.
#pragma once

#include "game/data/records/stages.h"
#include "game/game.h"
#include "game/missing/data.h"

struct t_account_warehouse_char;

// ---- game/lobby, game/heroes, game/inventory, game/activities
class CharSkillInfoUnit : public Component {
  COMPONENT(CharSkillInfoUnit, Component)
  void Refresh(const Row<t_account_warehouse_char>&, bool) {}
};
class CharKarmaInfoUnit : public Component {
  COMPONENT(CharKarmaInfoUnit, Component)
  void Refresh(const Row<t_account_warehouse_char>&) {}
};
class UIKarma : public Component {
  COMPONENT(UIKarma, Component)
  void SetAchieve(const std::vector<int>&) {}
};
struct AdventureData {
  std::string disappear_time;
  int type = 0;
};
class SpecialActivityContent : public Component {
  COMPONENT(SpecialActivityContent, Component)
};
class AdventureUIManager : public Component {
  COMPONENT(AdventureUIManager, Component)
  void show_Event_MenuMode_callback(const Row<AdventureData>&) {}
};
class AdventureEvent_Base : public Component {
  COMPONENT(AdventureEvent_Base, Component)
  FIELD(Ref<AdventureUIManager>, manager);
  Row<AdventureData> ref_AdventureData;
};

// ---- game/tutorial
namespace TeachingManager {
inline bool running = false;
inline std::map<int, Callback<>> functions, begin_functions;
inline bool IsTutorialRunning() { return running; }
inline std::string GetCurTeachingChangeTargetGid() { return ""; }
inline std::string GetCurTeachingTargetGid() { return ""; }
inline Vec3 GetCurTeachingTargetPos() { return Vec3(0); }
inline int CheckNowShouldBeTeaching() { return -1; }
inline void RegisterTeachingFuncByID(int id, const Callback<>& function) { functions[id] = function; }
inline void RegisterTeachingBeginFuncByID(int id, const Callback<>& function) { begin_functions[id] = function; }
inline void RemoveTeachingFuncByID(int id) { functions.erase(id); }
inline void RemoveTeachingBeginFuncByID(int id) { begin_functions.erase(id); }
}  // namespace TeachingManager
