// The lobby's hub: who the player is, who is in the team, and the way back from every screen.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/team.h"
#include "game/teams/MainMemberNameUnit.h"
#include "game/teams/TeamLevelUnLockHintUI.h"

struct WWWResponse;

class MainMenuUIManager : public Component {
  COMPONENT(MainMenuUIManager, Component)
  FIELD(Ref<SceneObject>, m_ReturnButton);  // seen while a screen lies over the menu
  FIELD(Ref<SceneObject>, m_MainCharName);
  FIELD(Ref<SceneObject>, m_ScreenMask);
  FIELD(std::array<Ref<MainMemberNameUnit>, 5>, m_MemberNameArr);
  FIELD(Ref<TeamLevelUnLockHintUI>, m_unlockHintUI);
  FIELD(Ref<SceneObject>, m_objHintWindow);
  FIELD(Ref<SceneObject>, m_ObjPanelTop);
  FIELD(Ref<UITexture>, m_texLeaderIcon);
  FIELD(Ref<UITexture>, m_texLeaderShadow);
  FIELD(Ref<UISprite>, m_spriteBackFrame);
  FIELD(Ref<UILabel>, m_LabelFighterTeamLV);
  FIELD(Ref<UILabel>, m_LabelFightPoint);
  FIELD(Ref<UILabel>, m_LabelNickName);
  FIELD(Ref<UILabel>, m_VipRankLabel);
  FIELD(Ref<Animation>, m_AnimationShiny);
  FIELD(Ref<UISprite>, m_force_Icon);

  OPERATION(OnClickReturn);      // one screen back
  OPERATION(OnClickReturnMain);  // all the way
  OPERATION(ShowUnLockHintWindow);
  OPERATION(HideUnLockHintWindow);
  OPERATION(Unlock_Screen_Mask) { m_ScreenMask->SetActive(false); }

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDestroy() override;

  void MainMenuShow(GameEvent& evt);
  void MainMenuHide(GameEvent& evt);
  void ShowMainMenuTopButton(GameEvent& evt);
  void OnForceToLogin(GameEvent& evt);
  void OnTeamLevelUnlock(GameEvent& evt);

  void ShowBaseParts();
  void CloseHintWindow();
  void SetAccountInfo();
  void LoadLeaderIcon(const std::string& sn);
  void OnLeaderIcon(Ref<UITexture> icon);
  void LoadTeamNames();
  void SetForceIcon();
  void OnForceMissions(const Row<WWWResponse>& response, int code, const std::string& message);

  // ---- What the tutorial asks for
  void Tutorial(bool force);                // the lesson that is due
  void ForceTutorial() { Tutorial(true); }  // also while one runs
  void StartTutorial();
  void OnTutorialShowTipBar();
  void UnLockTutorial(GameEvent& evt);
  template <int preset> void SetTeam() { SetDefaultTeam(preset); }
  void SetDefaultTeam(int preset);

  Row<t_account_team> nowTeam;
  bool m_bCovered = true;              // as the mask lies there at first
  double m_TimeCDGetForceMission = 0;  // nobody asks before
};
