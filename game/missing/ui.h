// What the screens' framework needs and other folders do not have yet.
#pragma once

#include "game/data/records/stages.h"
#include "game/game.h"

struct t_account_warehouse_char;

// ---- game/data
namespace GameDataSystem {
struct StageKey {
  int chapter_id, stage_id, rank_id;
};
inline StageKey GetNextStage(int chapter, int stage, int rank) { return {chapter, stage + 1, rank}; }
inline Row<t_account_stage_log> GetAccountStageLog(int, int, int) { return nullptr; }
inline int GetNewbieMissionCurrentDay() { return 1; }
inline std::int64_t GetNewbieMissionEndTime() { return 0; }
inline bool CheckChallengeStageUnlock() { return false; }
inline int CheckCumulateLoginVipLevelByDay(int) { return -1; }
}  // namespace GameDataSystem

// ---- game/assets
namespace CachedTextureLoader {
inline void ReleaseCached() {}
}  // namespace CachedTextureLoader
class AutoReleaseAtlas : public Component {
  COMPONENT(AutoReleaseAtlas, Component)
  void FindAllAtlasTextures(const Callback<>& done) { done(); }
};
class AppResourceDownload {
 public:
  static inline bool m_double_check_md5 = false;
  static inline bool m_reset_app_when_failed = false;
  static inline Callback<int> m_callback;
};

// ---- game/login
namespace DevLumoSDK {
inline void Logout() {}
}  // namespace DevLumoSDK
namespace DevFacebookTools {
inline void OpenInvitation() {}
}  // namespace DevFacebookTools

// ---- game/battle
namespace ParticleUnitManager {
inline void UpdateSetting() {}
}  // namespace ParticleUnitManager
namespace StageJsonManager {
inline void Init() {}
}  // namespace StageJsonManager

// ---- game/lobby, game/heroes, game/inventory, game/activities
class MainMenuUIManager : public Component {
  COMPONENT(MainMenuUIManager, Component)
  void OnClickReturn();
};
class CharInfoUnit : public Component {
  COMPONENT(CharInfoUnit, Component)
  void Refresh(const Row<t_account_warehouse_char>&) {}
};
class ItemHintUnit : public Component {
  COMPONENT(ItemHintUnit, Component)
  void Refresh(const Ref<SceneObject>&, int, int, int, int) {}
};
class ItemInfoUnit : public Component {
  COMPONENT(ItemInfoUnit, Component)
};
struct AdventureData {
  std::string disappear_time;
  int type = 0;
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
namespace RewardUIManager {
enum ShowType { Window = 1 };
inline void Show(ShowType, bool) {}
}  // namespace RewardUIManager

// ---- game/tutorial
namespace TeachingManager {
inline bool running = false;
inline std::map<int, Callback<>> functions, begin_functions;
inline bool IsTutorialRunning() { return running; }
inline int CheckNowShouldBeTeaching() { return -1; }
inline void RegisterTeachingFuncByID(int id, const Callback<>& function) { functions[id] = function; }
inline void RegisterTeachingBeginFuncByID(int id, const Callback<>& function) { begin_functions[id] = function; }
inline void RemoveTeachingFuncByID(int id) { functions.erase(id); }
inline void RemoveTeachingBeginFuncByID(int id) { begin_functions.erase(id); }
}  // namespace TeachingManager
