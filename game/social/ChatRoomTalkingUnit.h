// A line of the chat: who says it, and what.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

class CharInfoUnit;
struct t_account_leader_info;
struct t_chatroom_data;

class ChatRoomTalkingUnit : public Component {
  COMPONENT(ChatRoomTalkingUnit, Component)
  FIELD(Ref<UILabel>, m_messageLabel);
  FIELD(Ref<UISprite>, m_messageBackground);
  FIELD(int, m_heightOfOneLine) = 50;
  FIELD(Ref<SceneObject>, m_systemIcon);
  FIELD(Ref<SceneObject>, m_allInfo);  // all that tells of the speaker
  FIELD(Ref<CharInfoUnit>, m_charDataObj);
  FIELD(Ref<SceneObject>, m_vipFrame);
  FIELD(Ref<UISprite>, m_texture_hatred);  // friend or enemy
  FIELD(Ref<UILabel>, m_playerNameLabel);
  FIELD(Ref<UILabel>, m_teamNameAndRankLabel);
  FIELD(Ref<UILabel>, m_vipLabel);
  FIELD(Ref<UILabel>, m_channelTypeLabel);

  void RefreshChannelUI(int channel);
  // The speaker is none as long as the server hasn't told of him.
  void RefreshUIByModel(const t_chatroom_data& line, const Row<t_account_leader_info>& speaker);

 private:
  void SetMessage(const std::string& text, const Colour& colour);
  void SetSpeaker(const Row<t_account_leader_info>& speaker);
  void SetRelation(const std::string& guid);
  void SetForce(const t_chatroom_data& line);
};
