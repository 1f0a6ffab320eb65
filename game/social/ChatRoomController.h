// What has been said in the chat's rooms. It asks the server for news of the room that the player looks at, and brings
// him what he has missed there.
#pragma once

#include "game/net/WWWResponse.h"
#include "game/social/ChatRoomMenuUIManager.h"

class ChatRoomController : public Component {
  COMPONENT(ChatRoomController, Component)
  using ChannelType = ChatRoomMenuUIManager::ChannelType;
  FIELD(Ref<ChatRoomMenuUIManager>, m_manager);

  ChannelType channel() const { return m_currentChannelType; }
  void SetChannel(ChannelType channel);
  void ShowChannel();  // from its newest line on
  // The newest or the oldest ones of the channel, as many as the page holds.
  ChatLines GetCurrentChannelModels(bool newest);
  // Shows newer or older lines. The server is asked for those that aren't here yet.
  void CurrentChannelMoveForward();
  void CurrentChannelMoveBackward();

  void SendMessageToServerAndGetNewLogFromServer(const std::string& text) { Say(m_currentChannelType, text); }
  void SendMessageToLeague(const std::string& text) { Say(ChannelType::LEAGUE, text); }
  void ClearTempModelsAndInitial();

 private:
  struct Room {
    ChatLines lines;    // the oldest first
    int newest_sn = 0;  // of the lines that are here
    int oldest_sn = 0;
    float period = 0;  // seconds between two questions
    float waited = 0;
    bool is_due = false;
  };

  void Start() override;
  void Update() override;
  Room& Of(ChannelType channel) { return m_rooms.at(static_cast<int>(channel)); }

  void GetLog(ChannelType channel, bool newer);
  void Say(ChannelType channel, const std::string& text);
  _OnResponseCallback Told(ChannelType channel, void (ChatRoomController::*handler)(ChannelType, int));
  void OnNewLog(ChannelType channel, int code);
  void OnHistoryLog(ChannelType channel, int code);
  void SetChannelsSN(ChannelType channel);
  void InsertModelsToList(ChannelType channel, bool at_end);
  void CheckRepeatMsg();

  ChatLines GetModelsByIndex(int top);
  void Show(const ChatLines& lines, bool from_first_line);

  std::array<Room, 4> m_rooms;
  ChatLines m_systemModelsServer;  // what the system may say again
  ChatSpeakers m_leader_info;
  int m_system_sn = 0;  // the newest announcement
  int m_leagueRoom = 0;
  ChannelType m_currentChannelType = ChannelType::SYSTEM;
  int m_currentTopIndex = 0;  // of the lines on the page, the newest
  int m_currentBottomIndex = 0;
};
