// The lobby of the forces' war: how the three stand, how the player's team is, what makes it stronger, and the way into
// a fight. What it knows of the war's hours is there for all screens.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UITexture.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventManager.h"
#include "game/forces/ForceWarFinishManager.h"
#include "game/forces/ForceWarRankCommandUI.h"
#include "game/forces/ForceWarTeamUnit.h"
#include "game/forces/ForceWarUIRewardTip.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"
#include "game/ui/MenuManager.h"

class ForceWarTeamManager;

class ForceWarUIManager : public Component {
  COMPONENT(ForceWarUIManager, Component)
  enum Phase { FIGHTING = 1, COUNTING, OVER, WAITING };  // of the war's day

  // ---- Its hours
  static int CallCheckForceWarTime();  // the phase
  static void SetForceWarDate();
  static int CheckForceWarTimeType();
  static std::string GetForceStartTime();  // "20 : 05"
  static std::string GetForceEndTime();
  static bool CheckForceMission();               // whether a reward waits
  static inline double m_TimeToGetForceAcc = 0;  // until then the player's standing isn't asked for again

  FIELD(Ref<SceneObject>, m_Main);
  FIELD(Ref<ForceWarTeamManager>, m_Team);
  // The player's standing.
  FIELD(Ref<UISprite>, ForceIcon);
  FIELD(Ref<UILabel>, m_lbRanking);
  FIELD(Ref<UILabel>, m_lbScore);
  FIELD(Ref<UILabel>, m_lbWinTimes);
  FIELD(Ref<UILabel>, m_lbWinStreak);
  FIELD(Ref<UILabel>, m_lbWarCountDown);
  FIELD(Ref<SceneObject>, m_Mask);         // there is no war now
  FIELD(Ref<UILabel>, m_lbWarHours);       // but then
  FIELD(Ref<SceneObject>, m_StandbyMask);  // it is being counted
  FIELD(Ref<SceneObject>, m_ForceWarTip);
  FIELD(Ref<UILabel>, m_ForceWarStartTip);
  // His team.
  FIELD(std::array<Ref<ForceWarTeamUnit>, 5>, m_TeamMember);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<UILabel>, m_TotalTeamUseTimes);
  FIELD(Ref<UILabel>, m_lbWaiting);
  // How the forces stand, by their number.
  FIELD(std::array<Ref<SceneObject>, 3>, m_ForceTitle);
  FIELD(std::array<Ref<SceneObject>, 3>, m_ForceKing_Icon);
  FIELD(std::array<Ref<UILabel>, 3>, m_lbForceScore);
  FIELD(std::array<Ref<UILabel>, 3>, m_lbAddScore);
  FIELD(std::array<Ref<UIProgressBar>, 3>, m_BarValue);
  FIELD(std::array<Ref<SceneObject>, 3>, m_FinishForce);
  FIELD(Ref<SceneObject>, m_FinishPanel);
  FIELD(Ref<ForceWarFinishManager>, m_FinishState);
  // Missions and prizes.
  FIELD(Ref<SceneObject>, m_GiftReward);
  FIELD(Ref<CustomGenericGrid>, m_gridMission);
  FIELD(Ref<UIScrollView>, m_scrollMission);
  FIELD(Ref<SceneObject>, m_NewTipWindow);
  FIELD(Ref<ForceWarUIRewardTip>, m_ForceRewardTip);
  FIELD(Ref<UILabel>, m_RankReward);
  // Orders, and the one that he may give.
  FIELD(Ref<ForceWarRankCommandUI>, m_SelfForceRankCommandUI);
  FIELD(std::array<Ref<ForceWarRankCommandUI>, 2>, m_OtherForceRankCommandUI);
  FIELD(Ref<UILabel>, m_CommandFightPointAdd);
  FIELD(Ref<UILabel>, m_lbATK);
  FIELD(Ref<UILabel>, m_lbHP);
  FIELD(Ref<UILabel>, m_lbDEF);
  FIELD(Ref<UILabel>, m_lbRankCommand);
  FIELD(Ref<SceneObject>, m_RankCommandBtn);
  FIELD(Ref<SceneObject>, m_RankCommandBtnTimes);
  FIELD(Ref<SceneObject>, m_CommandPushObj);
  FIELD(Ref<UILabel>, m_lbPushCommandName);
  FIELD(Ref<UILabel>, m_lbPushCommandContent);
  FIELD(Ref<UILabel>, m_lbPushCommandTimes);
  FIELD(Ref<UILabel>, m_lbPushCommandCost);
  FIELD(std::array<Ref<SceneObject>, 3>, m_CommandIcon);
  // What is used up, and where more is sold.
  FIELD(Ref<UILabel>, m_GowNum);
  FIELD(Ref<UILabel>, m_GoldPelletNum);
  FIELD(Ref<SceneObject>, m_BuyItemTimes);
  FIELD(Ref<SceneObject>, m_InspireItemObj);
  FIELD(Ref<SceneObject>, m_RecoveryItemObj);
  FIELD(Ref<UILabel>, m_InspireButCost);
  FIELD(Ref<UILabel>, m_RecoveryButCost);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickForceWarTip);
  OPERATION(OnClickWarTeam) { OpenTeam(false); }
  OPERATION(OnClickRecovery) { OpenTeam(true); }
  OPERATION(OnForceRankCommandClick);
  OPERATION(OnForcePushCommandClick);
  OPERATION(OnClickCommandMask) { m_CommandPushObj->SetActive(false); }
  OPERATION(OnClickInspire);
  OPERATION(OnClickBuyInspire);
  OPERATION(OnClickBuyRecovery);
  OPERATION(OnClickBuyItemTimesMask) { m_BuyItemTimes->SetActive(false); }
  OPERATION(SendFightStandby);
  OPERATION(OnClickGiftReward);
  OPERATION(OnClickGiftMask) { m_GiftReward->SetActive(false); }
  OPERATION(OnClickForceWarRewardTip);
  OPERATION(OnClickRewardTipMask) { m_NewTipWindow->SetActive(false); }

  void ReloadTeamData();
  void RefreshRecovery();  // somebody has got up
  // What the next purchase costs, by how often it has been bought today.
  static int GetItemDataBuyCost_Inspire(int use);
  static int GetItemDataBuyCost_Recovery(int use);
  static int NextUse(int resource);

 private:
  using Answer = Row<WWWResponse>;
  void Awake() override;
  void Update() override;
  void ForceWar_Show();
  void CountToSendNetwork();
  void GetBroadcastRecordsCallback(const Answer&, int code, const std::string&);
  void SetAllState(const Answer&, int code, const std::string&);
  void LoadTeamData(const Answer&, int code, const std::string&);
  void GetTeamUseTimes();
  void GetForceCallback(const Answer&, int code, const std::string&);
  void SetText();
  void OpenTeam(bool recovery);
  void AskForTeam();
  bool IsReady();

  void UpdateForceWarTime();
  void SetBroadcastStart();
  void UpdateCountDown();

  int CheckForceRank();
  void OnRankCommandCallback(const Answer&, int code, const std::string&);
  void SetForceSkillState(const Answer&, int code, const std::string&);
  void ShowBonus();
  void SetCommandPushPanelContent();
  void GetCommandData();
  void AskForOrders();
  void WatchOrders();
  void SetEffectInspire();
  void SetEffectRenascence();
  static void SetOppBuffState();

  void OnInspireCallback(const Answer&, int code, const std::string&);
  void GetInspireRecordsCallback(const Answer&, int code, const std::string&);
  void SetInspired();
  void Offer(const Ref<SceneObject>& goods, const Ref<UILabel>& label, int cost);
  bool Pays(int cost);

  bool CheckTeam();
  void StandbyCallback(const Answer&, int code, const std::string&);
  void CheckTimeToFightDelaySetEffect();
  void OnFightGO(const Answer&, int code, const std::string&);
  void OnResponse_GVG_FightStart(const Answer&, int code, const std::string&);
  void SendEnterForceWarEvent();
  void EndEntry();

  static std::array<int, 3> CheckNowForceWarRank();
  void SetForceWarTopRank();
  void RefreshForceWarFinish();
  void Check_MissionDataReward(const Answer&, int code, const std::string&);
  void GiftRewardCallback();
  void Refresh_MissionData(const Answer& answer, int code, const std::string& message);
  void SetUIMissionData(Ref<SceneObject> cell, const GridEntry& mission);

  static inline DateTime m_ForceStart_Date, m_ForceEnd_Date;
  static inline double m_TotalSec = 0;  // left of the phase
  static inline bool m_isUpdatebyTime = false;
  static inline std::array<int, 3> m_AddScore{};  // what the forces had when it was last shown

  double m_TimeDelayToGetFastData = 0, m_TimeDelayToGetSlowData = 0, m_Time_Broadcast = 0;
  int m_CountToSend = 0;
  float m_Time_CountDown = 0;  // to the next look at the board
  bool m_Update_CountDown = false;
  int m_Orders = 0;  // in the air
  std::set<std::string> m_TeamDead_sn;
  bool m_UseGold = false;     // somebody has just got up
  bool m_IsUIReady = false;   // the team is known
  bool m_isEntering = false;  // a fight is being looked for
  EscapeLock m_lock;          // meanwhile
  bool m_isStandbyTime = false;
  float m_WaitTime = 0;
};
