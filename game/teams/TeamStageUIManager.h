// Supper: players sit down at a table for a hero, and whoever fights has the others with him. Nobody has to wait.
//
// Those who sit nowhere choose a table or open one. The others see their own table, and from there they fight.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/journeys.h"
#include "game/net/WWWResponse.h"

class CharInfoUnit;
class SwitchTabUI;
class TeamStageMainLobbyMgr;
class TeamStageRewardAnimationMgr;
class TeamStageSelectHeroListMgr;
class TeamStageSelectRoomInterface;
class TeamStageSelectRoomListMgr;

class TeamStageUIManager : public Component {
  COMPONENT(TeamStageUIManager, Component)
  FIELD(Ref<TeamStageSelectHeroListMgr>, m_selectHeroListMgr);
  FIELD(Ref<TeamStageSelectRoomListMgr>, m_selectRoomListMgr);
  FIELD(Ref<TeamStageMainLobbyMgr>, m_mainLobbyMgr);
  FIELD(Ref<TeamStageRewardAnimationMgr>, m_animRewardBoxMgr);
  FIELD(Ref<UILabel>, m_labelModeTitle);
  FIELD(Ref<UILabel>, m_labelModeTips);
  FIELD(Ref<UILabel>, m_labelMainHint);
  FIELD(Ref<UILabel>, m_labelPlayTimes);
  FIELD(Ref<SceneObject>, m_objHint);
  FIELD(Ref<SceneObject>, m_teamChoose);
  FIELD(Ref<SceneObject>, m_teamMainLobby);
  FIELD(std::vector<Ref<SwitchTabUI>>, m_tabs);
  FIELD(Ref<UISprite>, m_spriteModeBg);
  FIELD(Ref<UISprite>, m_lock_shop_hint);  // fades by itself
  FIELD(Ref<UILabel>, m_label_lock_text);
  FIELD(Ref<SceneObject>, m_nodeTeamWindow);
  FIELD(Ref<UILabel>, m_labelTeamFightPoint);
  FIELD(Ref<UILabel>, m_labelStageFightPoint);
  FIELD(std::array<Ref<CharInfoUnit>, 5>, charInfoUnit);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_Return);
  OPERATION(OnClickTipSelectRoom);
  OPERATION(OnClickTipMainLobby);
  // ---- Choosing a table
  OPERATION(OnSelect_Tab, Ref<SwitchTabUI> tab);
  OPERATION(OnClickCreateRoom);
  OPERATION(OnClickJoinRoom, Ref<TeamStageSelectRoomInterface> room);
  OPERATION(OnClickFindHeroRoom);
  // ---- At the table
  OPERATION(OnClickDisableTeam);
  OPERATION(OnClickLeaveTeam);
  OPERATION(GetExtraReward);
  OPERATION(HideRewardPanel);
  // ---- Into the fight
  OPERATION(OnClick_ShowTeamInfoWindow);
  OPERATION(OnClickCloseTeamWindow);
  OPERATION(OnClick_EditEventStageTeam);
  OPERATION(OnClick_EnterFight);

 private:
  void Awake() override;
  void Main_Show(GameEvent& evt);
  void ShowTip(const char* text_id);
  void ShowHint(const char* text_id, float width);

  void ShowTeamChoose();
  void RequestRooms();
  void EnterRoom(const Row<WWWResponse>&, int code, const std::string&);
  void JoinRoom(const Row<t_team_stage_room_data>& room);
  void OnLeft(const Row<WWWResponse>&, int code, const std::string&);
  void OnExtraReward(const Row<WWWResponse>&, int code, const std::string&);
  void OnFightStarted(const Row<WWWResponse>&, int code, const std::string&);

  int m_nowMode = 1;  // 1 mild, 2 hot
  bool m_alreadyInRoom = false;
  int m_stageFightPointLimit = 0;
};
