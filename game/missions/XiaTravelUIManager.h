// Errands: what there is to do, and the heroes who go and do it. They are away for hours, and bring something home.
//
// XiaTravelUIManager.cpp has the list, _team the errand that is open and the heroes to choose from.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/missions/XiaTravelMissionInterface.h"
#include "game/missions/XiaTravelTeam.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class ItemInfoUnit;
class XiaTravelSpIconUnit;
class XiaTravelTeamUnit;
struct UIXiaTeamMemberData;
struct t_package_reward_data;

class XiaTravelUIManager : public Component {
  COMPONENT(XiaTravelUIManager, Component)
  // ---- The list
  FIELD(Ref<CustomGenericGrid>, m_gridXiaMission);
  FIELD(Ref<UIScrollView>, m_scrollXiaMission);
  FIELD(Ref<UILabel>, m_LastTimes);
  FIELD(Ref<SceneObject>, m_RedBallObj);
  FIELD(Ref<SceneObject>, m_BuyGoldWindow);
  FIELD(Ref<UILabel>, m_CostValue);
  FIELD(Ref<SceneObject>, m_TipObj);
  // ---- An errand
  FIELD(Ref<SceneObject>, m_MainInfo);
  FIELD(Ref<UILabel>, m_SelectTitle);
  FIELD(Ref<UILabel>, m_SelectContent);
  FIELD(std::vector<Ref<SceneObject>>, m_ObjTeamUnit);
  FIELD(std::vector<Ref<XiaTravelTeamUnit>>, m_TeamMember);
  FIELD(std::vector<Ref<SceneObject>>, m_ObjSpUnit);
  FIELD(std::vector<Ref<XiaTravelSpIconUnit>>, m_SpIcon);
  FIELD(Ref<UISprite>, m_SuccessRate);
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_itemInfoUnit_item);
  FIELD(Ref<SceneObject>, m_RewardIconMask);
  FIELD(Ref<SceneObject>, m_StartBtnMask);
  FIELD(Ref<UILabel>, m_ChangeCost);
  FIELD(Ref<UISprite>, m_ChangeCostType);
  // ---- Who could go
  FIELD(Ref<SceneObject>, m_TeamInfo);
  FIELD(std::vector<Ref<SceneObject>>, m_BtnLight);
  FIELD(Ref<SceneObject>, m_FriendTab);
  FIELD(Ref<XiaTravelSpIconUnit>, m_NowSelectIcon);
  FIELD(Ref<CustomGenericGrid>, m_gridXiaTravel);
  FIELD(Ref<UIScrollView>, m_scrollXiaTravel);
  FIELD(Ref<SceneObject>, m_Tips);  // nobody

  OPERATION(OnClickTip);
  OPERATION(OnClickNowFinishConfirm);
  OPERATION(OnCloseWindow);

  OPERATION(OnClick_OpenTeam, Ref<SceneObject> icon);
  OPERATION(OnClick_Mask);
  OPERATION(OnClickTabSelf);
  OPERATION(OnClickTabFriends);
  OPERATION(OnClick_Unit, Ref<SceneObject> button);
  OPERATION(OnClickStartMission);
  OPERATION(OnClickChangeMission);

  static inline Ref<XiaTravelUIManager> _instance;
  bool m_isAnyReward = false;  // somebody has come home

  // ---- Asked by the list's cells
  void OnEnter(const Row<XiaTravelMissionData>& errand);
  void ClaimReward(int order, bool at_once);
  void ShowBuyGoldWindow(int order);

 private:
  using Hero = Row<t_account_warehouse_char>;
  void Awake() override;
  void Start() override;

  // ---- The list
  void XiaTravelShow();
  void RequestMissions();
  void Response_Missions(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Slots(const Row<WWWResponse>&, int code, const std::string&);
  void SetXiaMissionList();
  void SetLastText();
  void OpenFirst();  // for the lesson
  void Refresh_Mission(Ref<SceneObject> cell, const GridEntry& entry);
  void Response_Reward(const Row<WWWResponse>&, int code, const std::string&);

  // ---- An errand
  void SetXiaTravelMainData(const Row<t_xiatravel_mission_data>& mission);
  void SetXiaMissionUIData();
  void CloseErrand();
  void XiaTravelMainHide();
  void RefreshTeamUnit();
  void SetRewardData();
  void SetChangeMissionButton();
  void Response_Started(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Changed(const Row<WWWResponse>&, int code, const std::string&);
  void Response_NewMissions(const Row<WWWResponse>&, int code, const std::string&);

  // ---- Who could go
  void RefreshTeamList();
  void AddCandidate(std::vector<Row<UIXiaTeamMemberData>>& entries, const Hero& hero, bool busy);
  void Refresh_Candidate(Ref<SceneObject> cell, const GridEntry& entry);
  void SelectTab(bool friends);

  double m_LimitTime = 0;  // until then the list is new enough
  int m_XiaMissionCount = 0;
  std::set<std::string> m_OutSide_team_self;  // heroes on the way
  int order_queue = 0;                        // whom the window would call home
  int cost_gold = 0;

  XiaTravelTeam m_team;
  bool m_isChangeing = false;
  std::set<int> m_offered;  // before the exchange
  int m_SelectIndex = 0;    // the place to be filled
  bool m_friends = false;
};
