// The ranked arena's first page: the player's place, his team, and (by UIPvP_ChoosePlayerManager) whom he can challenge.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/pvp/ArenaMember.h"

class UIPvP_ChoosePlayerManager;
class UIPvPB_RuleManager;

class UIPVPB_MenuManager : public Component {
  COMPONENT(UIPVPB_MenuManager, Component)
  FIELD(std::array<Ref<ArenaMember>, 5>, m_TeamMember);  // three who fight, two who support
  FIELD(Ref<UILabel>, m_labelRank);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<UILabel>, m_labelPlayTimes);
  FIELD(Ref<UILabel>, m_CdTimeLabel);
  FIELD(Ref<SceneObject>, m_AddPvpbApBtn);
  FIELD(Ref<UIButton>, m_collider_rank_board);
  FIELD(Ref<UIPvPB_RuleManager>, m_rule_info_mgr);
  FIELD(Ref<UIPvP_ChoosePlayerManager>, m_choose_player_mgr);

  OPERATION(OnClickBuyPvpAp);
  OPERATION(OnClickEditPvpbTeam);

  void PVPB_MenuShow();        // asks for everything anew
  void SetPvpbMainMenuData();  // shows what is known

 private:
  void Awake() override;
  void Update() override;
  void GetMyPvpbData(const Row<WWWResponse>&, int code, const std::string&);
  void GetPvpbOpponentData(const Row<WWWResponse>&, int code, const std::string&);
  void CheckPvpbFightCd();
  void SetPvpRankData();
  void SetPvpAp();
  void LoadTeamData();

  bool m_b_pvpc_cd = false;  // the player catches his breath
};
