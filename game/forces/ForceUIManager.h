// The house of the player's force: its people and offices, its board, and the ways to its shop, cellar and war. Who has
// no force yet chooses one here.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class ForceOfficial;
class ForceSelectList;
class ForceSendMessage;

// The views are sibling objects that the Step methods switch on and off; each must hide the one it
// can be reached from. Data arrives later through the private callbacks, which treat a negative
// code as failure where they look at it.
class ForceUIManager : public Component {
  COMPONENT(ForceUIManager, Component)
  // ---- Choosing a force
  FIELD(Ref<ForceSelectList>, m_SelectMenu);
  // Shown by StepSelectForce in place of m_ForceMain, and hidden again by StepMainForce.
  FIELD(Ref<SceneObject>, m_SelectForce);
  // Leads to m_SelectForceTip, and is shown only to a player without a force.
  FIELD(Ref<SceneObject>, m_SelectTip);
  FIELD(Ref<SceneObject>, m_SelectForceTip);
  // ---- The house
  FIELD(Ref<SceneObject>, m_ForceMain);
  // Like m_ForceIcon in the order of the force ids, which start at 1: force 2 lights entry 1 and
  // the others go dark.
  FIELD(std::array<Ref<SceneObject>, 3>, m_ForceTitle);
  FIELD(std::array<Ref<SceneObject>, 3>, m_ForceIcon);
  // Two dashes as long as the merit is 0.
  FIELD(Ref<UILabel>, m_StateRank);
  FIELD(Ref<UILabel>, m_StatePoint);
  FIELD(Ref<UILabel>, m_StateTopPoint);
  // Says how many farewells the player has left.
  FIELD(Ref<UILabel>, m_Defect_Point);
  // Opposite to m_RedballLock: below the level for the war the lock is shown, from that level on
  // the place for the dot.
  FIELD(Ref<SceneObject>, m_SpForceWarLock);
  FIELD(Ref<SceneObject>, m_RedballLock);
  FIELD(Ref<SceneObject>, m_ForceTip);
  FIELD(Ref<UILabel>, m_MainTipText);
  // The offer to buy a farewell, opened by Click_Defection when there is none left.
  FIELD(Ref<SceneObject>, m_ObjBuyDef);
  FIELD(Ref<UILabel>, m_LbDefCost);
  // The window for greetings. Its contents are m_greetings, redrawn when the record arrives.
  FIELD(Ref<SceneObject>, m_ForceTalk);
  FIELD(Ref<ForceSendMessage>, m_greetings);
  // ---- Its people
  FIELD(Ref<SceneObject>, m_Lobby);
  // Its entries are ForceRankData, built anew from the ranking with each good answer.
  FIELD(Ref<CustomGenericGrid>, m_gridFeatRank);
  FIELD(Ref<SceneObject>, m_HeroesTip);  // nobody has done anything yet
  FIELD(Ref<SceneObject>, m_btnMask);    // no office is taken
  FIELD(Ref<SceneObject>, m_ForceLobbyTip);
  FIELD(Ref<ForceOfficial>, m_Official);
  FIELD(Ref<SceneObject>, m_ForceBG);  // behind the offices
  // ---- Its board
  FIELD(Ref<CustomGenericGrid>, m_gridStartMission);
  FIELD(Ref<SceneObject>, m_ZeroMission);  // nothing is on it
  FIELD(Ref<SceneObject>, m_Mission);
  // Its entries are ForceMissionData; another type would break the cast in Awake.
  FIELD(Ref<CustomGenericGrid>, m_gridMission);
  FIELD(Ref<SceneObject>, m_pushMission);
  FIELD(Ref<UILabel>, m_UpCost);
  FIELD(Ref<UILabel>, m_BetterCost);
  FIELD(Ref<UILabel>, m_UpGiftCount);
  FIELD(Ref<UILabel>, m_BetterGiftCount);

  // Bound to FORCE_SHOW as well. It may be called while the menu is open, and then starts over at
  // the house or the choice.
  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  // Takes the numbers 2 to 7; they are set in the scene's buttons or callers and must match the
  // enum inside.
  OPERATION(Click_Button, int page);
  OPERATION(Click_SelectTip) { m_SelectForceTip->SetActive(true); }
  OPERATION(Click_MainTip);
  OPERATION(Click_LobbyTip) { m_ForceLobbyTip->SetActive(true); }
  OPERATION(Click_Defection);
  OPERATION(Click_BuyDefection);
  OPERATION(Click_DefectionMask) { m_ObjBuyDef->SetActive(false); }
  OPERATION(Click_ForceTalk);
  // Closing the window also redraws the membership.
  OPERATION(Click_HelloMask);
  OPERATION(Click_MissionPush, int mission_id);
  OPERATION(Click_MissionRealPush, int rank);
  OPERATION(Click_MissionPushMask) { m_pushMission->SetActive(false); }
  OPERATION(Click_MissionMask);
  OPERATION(Click_GoToUI, int id);

 private:
  using Answer = Row<WWWResponse>;
  void Awake() override;

  void StepSelectForce();
  void StepMainForce();
  void StepLobby();
  void StepOfficial();
  void StepShop();
  void SetMap();
  void StepWar();
  void StepMission();
  // The way back from the offices, which leads to the lobby and not straight to the house.
  void ReturnToLobby();
  void ShowOfficials(bool shown);

  void ShowMembership();
  // Expects the force in id, and in bFlag whether it is his first.
  void SelectForceFinish(GameEvent& event);
  void SelectForceCallback(const Answer&, int code, const std::string&);
  // Runs after a change of force and opens the house whatever the code is.
  void GetForceCallback(const Answer&, int, const std::string&);
  void ForceBuyDefectionPointCallback(const Answer&, int code, const std::string&);
  // Ignores the code: after a failure it merely draws the known membership again.
  void SetMyState(const Answer&, int, const std::string&) { ShowMembership(); }
  void Response_SetStageProgress(const Answer&, int, const std::string&);

  void GetForceDataCallback(const Answer&, int code, const std::string&);
  // Decides only whether the offices can be entered; GetForceTopRankingDataCallback answers the
  // same request from inside and fills them.
  void GetForceOfficialTopRankCallback(const Answer&, int code, const std::string&);
  void GetForceTopRankingDataCallback(const Answer&, int code, const std::string&);
  void GetForceGreetingsRecordCallback(const Answer&, int code, const std::string&);

  void GetForceStartMissionDataCallback(const Answer&, int code, const std::string&);
  void GetForceMissionDataCallback(const Answer&, int code, const std::string&);
  void SendForceMissionCallback(const Answer&, int code, const std::string&);
  void Refresh_StartMissionData();
  void ShowBoard();
  void Refresh_MissionData();
  bool CheckCost(int rank);

  int released_ = 0;  // the chore that is being put up
  // Until then the server isn't asked for them again.
  double m_Time_ForceMain = 0, m_Time_Force_Rank = 0, m_Time_Mission = 0, m_float_TimeCD = 0;
};
