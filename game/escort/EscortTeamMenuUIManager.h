// Who goes along with a cart, or stops one: for each of the two the player has a team of its own.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/cards/TeamSlots.h"
#include "game/net/WWWResponse.h"
#include "game/teams/TeamMemberListMgr.h"
#include "game/ui/SwitchTabUI.h"

// One screen serves both trades: m_bGuards decides which team is shown, changed and sent, and is
// set anew at each opening. The slots and the hero list report clicks and carried cards through
// callbacks that are tied in Awake, and both are redrawn from the team after each change.
class EscortTeamMenuUIManager : public Component {
  COMPONENT(EscortTeamMenuUIManager, Component)
  FIELD(Ref<TeamSlots>, m_slots);
  FIELD(Ref<TeamMemberListMgr>, m_memberListMgr);
  FIELD(Ref<SceneObject>, m_CharListUI);
  FIELD(std::vector<Ref<SwitchTabUI>>, tabs);  // by TeamMemberListMgr::ElementDisplayType
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);

  // Also runs when the server has answered well, so it may come twice in one opening.
  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(Select_Element, Ref<SceneObject> tab);
  OPERATION(OnClickCharInfo);
  OPERATION(OnStartEscort);

 private:
  using ElementDisplayType = TeamMemberListMgr::ElementDisplayType;
  // The value goes to the server call as it is, so the order matters: 0 asks, 1 stores.
  enum Mode { kAsk, kStore };
  void Awake() override;
  void TeamMenuShow(GameEvent& evt);
  Row<t_account_team> Team() const;
  void Send(Mode mode, const Row<t_account_team>& team, const _OnResponseCallback& callback);
  void OnTeamAnswer(const Row<WWWResponse>&, int code, const std::string&);
  void DropLostHeroes();
  void IfTeamNullSetDefault();
  void SyncEscortTeam();
  Routine UnfoldPicker();

  void OnAddCharInTeamBySn(const std::string& sn);
  void RemoveMember(int place);
  void UpdateNowTeam();
  void EditEscortTeam();
  void SelectElement(ElementDisplayType type);
  void RefreshNowTeam();
  void RefreshCharList();
  void OnRobCartAnswer(const Row<WWWResponse>&, int code, const std::string&);

  bool m_bGuards = true;  // or he robs
  // Allows one default for each opening.
  bool m_bDefaultOffered = false;
  bool m_bEditTeam = false;  // the server doesn't know yet
  // Used up by the next RefreshCharList.
  bool m_bResetCharListPos = true;
  ElementDisplayType m_iDisplayType = ElementDisplayType::All;
};
