// Who climbs to the next floor of the tower: heroes come along as bruised as the last floor has left them.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/cards/TeamSlots.h"
#include "game/net/WWWResponse.h"
#include "game/tower/TowerTeamMemberListMgr.h"
#include "game/tower/TreasureStageReviveCharWindowMgr.h"
#include "game/ui/SwitchTabUI.h"

// Keeps what the tower's team menu has to remember between clicks: the floor, the chosen tab, the
// place whose skill is being picked, and how far menu and server know of each other. The team
// itself isn't kept here but fetched from GameDataSystem each time.
class TowerTeamMenuUIManager : public Component {
  COMPONENT(TowerTeamMenuUIManager, Component)
  FIELD(Ref<TeamSlots>, m_slots);
  FIELD(Ref<TowerTeamMemberListMgr>, m_memberList);
  FIELD(std::vector<Ref<SwitchTabUI>>, tabs);  // by TeamMemberListMgr::ElementDisplayType
  FIELD(Ref<SceneObject>, m_skillWindow);
  FIELD(Ref<SceneObject>, m_ObjSelectSkill);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<UILabel>, m_labelReviveInfo);
  // Scaled along x by the power ratio: 0.25 shows a quarter of the bar.
  FIELD(Ref<SceneObject>, m_SpriteRageBar);
  FIELD(Ref<UISprite>, m_EnterButtonBg);
  FIELD(Ref<TreasureStageReviveCharWindowMgr>, m_reviveWindow);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(Select_Element, Ref<SceneObject> tab);
  OPERATION(OnClick_ShowSkillWindow, Ref<SceneObject> button);
  OPERATION(OnClick_SubMemberSkill, Ref<SceneObject> button);
  OPERATION(OnClick_HideSkillWindow);
  OPERATION(OnClickEnterPvpcStage);

 private:
  using ElementDisplayType = TeamMemberListMgr::ElementDisplayType;
  void Awake() override;
  void TreasureFightPrepareShow(GameEvent& evt);
  void AskForHealth();
  void PVPC_GetMyWarehouseCharData_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void OnAddCharInTeamBySn(const std::string& sn);
  void SetupCharLeaveTeam(int place);
  // Needs the places from before the change, while the team row already holds the new ones.
  void ChooseSkills(const t_account_team::Slots& before);
  void UpdateNowTeam();
  void UpdatePvpcTeam();
  void Refresh();
  void SetMyPvpTeam();
  void SetReviveInfo();

  // Counted from 1; 0 until the first floor has been announced.
  int m_CurPvpcStageId = 0;
  // Passed on at each refresh, so an edit doesn't throw the player back to another tab.
  ElementDisplayType m_iDisplayType = ElementDisplayType::All;
  int m_skill_place = TeamSlots::kFirstSupporter;  // whose skill the window chooses
  bool m_bEditTeam = false;                        // the server doesn't know yet
  // True once the latest request has been answered without an error; no fight starts before.
  bool m_bHealthKnown = false;
};
