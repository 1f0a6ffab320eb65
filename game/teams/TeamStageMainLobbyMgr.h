// The player's table: for whom it is, who sits there, and how often they have won.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/journeys.h"
#include "game/net/WWWResponse.h"
#include "game/teams/TeamStageMainLobbyPlayerInterface.h"

class ItemInfoUnit;

class TeamStageMainLobbyMgr : public Component {
  COMPONENT(TeamStageMainLobbyMgr, Component)
  static constexpr int kNormal = 1, kHard = 2;  // modes
  FIELD(Ref<UILabel>, m_labelMode);
  FIELD(Ref<UILabel>, m_labelHeroName);
  FIELD(Ref<UILabel>, m_labelNumberOfTimes);    // fights left today
  FIELD(Ref<UILabel>, m_labelCompleteOfTimes);  // won by the whole table
  FIELD(Ref<UITexture>, m_heroTexture);
  FIELD(std::array<Ref<TeamStageMainLobbyPlayerInterface>, 5>, m_playerList);
  FIELD(Ref<ItemInfoUnit>, m_extraReward);
  FIELD(Ref<UISprite>, m_spriteModeBg);
  FIELD(Ref<UISprite>, m_rewardItemFrame);
  FIELD(Ref<UISprite>, m_rewardItemBg);
  FIELD(Ref<SceneObject>, m_disableTeamBtn);
  FIELD(Ref<SceneObject>, m_leaveTeamBtn);
  FIELD(Ref<SceneObject>, m_getExRewardButton);
  FIELD(Ref<UILabel>, m_randomTalkComtent);
  FIELD(Ref<SceneObject>, m_talkPop);  // fades by itself

  OPERATION(OnClickKickMember, Ref<TeamStageMainLobbyPlayerInterface> seat);
  OPERATION(OnFinishTweenAlpha) { m_talkPop->SetActive(false); }

  void ShowLobbyMenu(const Row<t_team_stage_room_data>& room);
  void RefreshHavePlayTimes(int mode);
  int havePlayTimes() const { return m_havePlayTimes; }
  std::string PlayTimesText() const { return Join("/", m_havePlayTimes, m_playMaxTimes); }

  // ---- What the player may do. Until it is known who sits there, nothing.
  bool IsKnown() const { return m_mySelfMemberData != nullptr; }
  bool HasFought() const { return IsKnown() && m_mySelfMemberData->player_complete_flag == 1; }
  bool IsTableDone() const;

 private:
  void Start() override { m_talkPop->SetActive(false); }
  void Update() override;
  void RefreshItem();
  void RequestMembers();
  void RefreshPlayerList(const Row<WWWResponse>&, int code, const std::string&);

  Row<t_team_stage_room_data> m_room;
  Row<t_team_stage_member_data> m_mySelfMemberData;
  bool m_isRoomLeader = false;
  int m_havePlayTimes = 0;
  int m_playMaxTimes = 0;
  float m_fDialogTime = 0;
};
