// Who goes to war, one after the other, and who gets up again. Heroes come along as the last fight has left them.
#pragma once

#include "game/cards/CharInfoUnit.h"
#include "game/cards/TeamSlots.h"
#include "game/forces/ForceWarTeamMemberList.h"
#include "game/net/WWWResponse.h"
#include "game/ui/SwitchTabUI.h"

class ForceWarUIManager;

class ForceWarTeamManager : public Component {
  COMPONENT(ForceWarTeamManager, Component)
  FIELD(Ref<ForceWarUIManager>, m_MainWarUIManager);
  FIELD(Ref<TeamSlots>, m_slots);
  FIELD(Ref<ForceWarTeamMemberList>, m_memberListMgr);
  FIELD(std::vector<Ref<SwitchTabUI>>, tabs);  // by TeamMemberListMgr::ElementDisplayType
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<UILabel>, m_TipLevel);
  FIELD(Ref<SceneObject>, m_panelSelectSkill);
  FIELD(Ref<SceneObject>, m_ObjSelectSkill);
  // A rest for one of them.
  FIELD(Ref<SceneObject>, m_RecoveryMenu);
  FIELD(Ref<CharInfoUnit>, m_RecoveryUnit);
  FIELD(Ref<SceneObject>, m_UseItem);
  FIELD(Ref<SceneObject>, m_BuyItem);
  FIELD(Ref<UILabel>, m_HaveGold);
  FIELD(Ref<UILabel>, m_RecoveryBuyCost);

  OPERATION(HideMenu);
  OPERATION(ReturnToWarMain);
  OPERATION(Select_Element, Ref<SceneObject> tab);
  OPERATION(OnClick_ShowSkillWindow, Ref<SceneObject> button);
  OPERATION(OnClick_SubMemberSkill, Ref<SceneObject> button);
  OPERATION(OnClick_HideSkillWindow);
  OPERATION(OnClickRecoveryUnit);
  OPERATION(OnClickClose_Mask);

  void Open(bool recovery);
  void RefreshTeamData();                                          // after a rest
  const std::string& recovering() const { return m_QueueCharSn; }  // who is to get up
  // Those who fight stand together at the front; what they are called for moves along.
  static void Pack(t_account_team& team);

 private:
  using ElementDisplayType = TeamMemberListMgr::ElementDisplayType;
  void Awake() override;
  void GVG_GetMyWarehouseCharData_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void OnAddCharInTeamBySn(const std::string& sn);
  void OnClick_CharLeaveTeam(int place);
  void UpdateNowTeam();
  void UpdateGVGTeam();
  void Refresh();
  void SetMyGVGTeam();
  void OfferRest(const Row<t_account_warehouse_char>& hero);
  void ShowRecoveryMenu(const Row<t_account_warehouse_char>& hero);

  bool m_recovery = false;  // a tap is for a rest, not for the team
  ElementDisplayType m_iDisplayType = ElementDisplayType::All;
  int m_skill_place = TeamSlots::kFirstSupporter;  // whose skill the window chooses
  bool m_bEditTeam = false;                        // the server doesn't know yet
  std::string m_QueueCharSn;
};
