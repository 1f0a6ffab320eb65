// What the lobby needs and other folders do not have yet.
#pragma once

#include "engine/device/Input.h"
#include "engine/ui/UILabel.h"
#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"
#include "game/missing/tables.h"
#include "game/missing/ui.h"

// ---- game/teams
class MainMemberNameUnit : public Component {
  COMPONENT(MainMemberNameUnit, Component)
  FIELD(Ref<UILabel>, m_name);
  void SetCharNameLabel(const std::string& text) { m_name->SetText(text); }
};
class TeamLevelUnLockHintUI : public Component {
  COMPONENT(TeamLevelUnLockHintUI, Component)
  void Refresh() {}
};

// ---- game/forces
namespace ForceWarUIManager {
inline int CallCheckForceWarTime() { return 0; }
inline bool CheckForceMission() { return false; }
}  // namespace ForceWarUIManager

// ---- game/tutorial
namespace TeachingManager {
inline bool IsEnable() { return false; }
inline int m_iNextIdForSkip = 0, m_iNextSubIdForSkip = 0;  // where a skipped lesson goes on
inline std::string m_strCid;                               // the hero of this lesson
inline int GetCurTeachingId() { return -1; }
inline int IsReadyRunReturnFromStage(int) { return -1; }
inline void RegisterTeachingFuncByID(TeachingFuncID id, const Callback<>& function) {
  RegisterTeachingFuncByID(static_cast<int>(id), function);
}
inline void RegisterTeachingBeginFuncByID(TeachingFuncID id, const Callback<>& function) {
  RegisterTeachingBeginFuncByID(static_cast<int>(id), function);
}
inline bool IsTeached(TeachingDef id) { return IsTeached(static_cast<int>(id)); }
}  // namespace TeachingManager

// ---- The team behind the menu
class MyCharacterStage : public Component {
  COMPONENT(MyCharacterStage, Component)

 private:
  void Start() override;
  void ShowTeam();
  void Show(GameEvent&) { ShowTeam(); }
  void Hide(GameEvent&);
  std::vector<std::string> m_shown;
};

// The button of encounters shows while there are any.
class AdventureButton : public Component {
  COMPONENT(AdventureButton, Component)

 private:
  void Awake() override;
  void Check(GameEvent& evt) { object().SetActive(evt.bFlag); }
};

// Buttons of features to come raise their events, and the player stays in the main menu.
class ScreensToCome : public Component {
  COMPONENT(ScreensToCome, Component)

 private:
  void Awake() override;
  void Update() override;
  void OnHide(GameEvent&);
  int m_frames = 0;        // since the main menu went, without a screen in its place
  bool m_pressed = false;  // the player wanted it, and is told why nothing opens
};
