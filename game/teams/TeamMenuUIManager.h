// Where the player puts a team together: for the road, the ranked arena, or the three of the arena of all servers.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/app/GameEventManager.h"
#include "game/cards/TeamSlots.h"
#include "game/heroes/OnHoldCharInfoUnit.h"
#include "game/net/WWWResponse.h"
#include "game/teams/TeamMemberListMgr.h"
#include "game/ui/SwitchTabUI.h"

class TeamMenuUIManager : public Component {
  COMPONENT(TeamMenuUIManager, Component)
  FIELD(Ref<TeamSlots>, m_slots);
  FIELD(Ref<TeamMemberListMgr>, m_memberList);
  FIELD(std::vector<Ref<SwitchTabUI>>, tabs);  // by TeamMemberListMgr::ElementDisplayType
  FIELD(Ref<UISprite>, m_spriteSort);
  FIELD(Ref<UILabel>, m_labelTitle);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<SceneObject>, m_skillWindow);
  FIELD(Ref<SceneObject>, m_ObjSelectSkill);
  // The old hands' panel.
  FIELD(Ref<SceneObject>, m_masterNode);
  FIELD(Ref<UISprite>, m_masterIcon);
  FIELD(Ref<UIWidget>, m_masterTitle);
  FIELD(Ref<UILabel>, m_masterLevel);
  FIELD(Ref<UIProgressBar>, m_masterBar);
  FIELD(Ref<UILabel>, m_masterValue);
  FIELD(Ref<UILabel>, m_masterFightPoint);
  FIELD(Ref<UILabel>, m_masterLock);
  FIELD(Ref<UIWidget>, m_lockHint);
  FIELD(Ref<OnHoldCharInfoUnit>, m_heldHero);  // what the finger in the picker rests on

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_Sorting);
  OPERATION(OnSelect_Element, Ref<SceneObject> tab);
  OPERATION(OnClick_CharInfo);
  OPERATION(OnClick_Clear);
  OPERATION(OnClick_ShowSkillWindow, Ref<SceneObject> button);
  OPERATION(OnClick_SubMemberSkill, Ref<SceneObject> skill);
  OPERATION(OnClick_HideSkillWindow);
  OPERATION(OnClick_OpenMasterWindows);

 private:
  using ElementDisplayType = TeamMemberListMgr::ElementDisplayType;
  void Awake() override;
  void RegisterLessons();
  void OnShow(GameEvent& evt);
  Routine UnfoldPicker();
  void CheckLeader(bool& leaves);

  void ClickMember(const std::string& sn);
  void HoldMember(const std::string& sn);
  void RemoveMember(int place);
  void CheckOrder();
  void SaveChange();
  void Send(int team_type);
  void RefreshSlots();
  void RefreshPicker();
  void SelectElement(ElementDisplayType type);
  void ShowSkillWindow(int place);

  void RefreshMaster();
  void ShowMasterProgress();

  SORTING_TYPE m_SortState = SORTING_TYPE::RANK;
  ElementDisplayType m_iDisplayType = ElementDisplayType::All;
  int m_edit_teamID = 0;
  std::set<int> m_edited;  // teams that the server doesn't know yet
  int m_iSkillPos = -1;    // whom the window of skills is about
  bool m_bResetCharListPos = true;
  bool m_masterFlag = false;
};
