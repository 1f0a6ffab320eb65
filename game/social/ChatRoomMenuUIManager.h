// The chat: what is said in the street, in the player's force and at his table, and what the town has to tell.
#pragma once

#include "engine/ui/UIInput.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/account.h"
#include "game/data/records/social.h"

class ChatRoomController;
class ChatRoomTalkingUnit;

using ChatLines = std::vector<Row<t_chatroom_data>>;
using ChatSpeakers = std::map<std::string, Row<t_account_leader_info>>;  // by guid

class ChatRoomMenuUIManager : public Component {
  COMPONENT(ChatRoomMenuUIManager, Component)
  enum class ChannelType { SYSTEM, WORLD, LEAGUE, PARTY };

  FIELD(Ref<SceneObject>, m_mainPage);
  FIELD(Ref<SceneObject>, m_openMainPageBtn);
  FIELD(Ref<ChatRoomController>, m_controller);
  FIELD(std::array<Ref<UISprite>, 4>, m_channelSprites);  // the tabs, as the channels are counted
  FIELD(Ref<UIScrollView>, m_scrollView);
  FIELD(Ref<UITable>, m_table);            // holds the lines
  FIELD(Ref<SceneObject>, m_labelNobody);  // instead of them
  // ---- To say something
  FIELD(Ref<SceneObject>, m_inputText);
  FIELD(Ref<UIInput>, m_inputMessageLabel);
  FIELD(Ref<SceneObject>, m_cannotSpeakLogo);  // instead, where one only listens
  FIELD(Ref<SceneObject>, m_bugleNumber);
  FIELD(Ref<SceneObject>, m_bugleIcon);
  FIELD(Ref<UILabel>, m_label_bugle_points);
  FIELD(Ref<UILabel>, m_labelBugleText);
  // ---- Small windows
  FIELD(Ref<SceneObject>, m_hintWindow);  // who may speak in a force
  FIELD(Ref<UILabel>, m_label_unlock_hint);
  FIELD(Ref<SceneObject>, m_GoToLeagueWindow);
  FIELD(Ref<SceneObject>, m_ChargeGoldWindow);  // the player is out of gold
  FIELD(Ref<SceneObject>, m_CostGoldWindow);    // speaking costs gold
  FIELD(Ref<UILabel>, m_label_buyTip);
  FIELD(Ref<UILabel>, m_label_vipTip);
  FIELD(Ref<UILabel>, m_label_costValue);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickChannelSystem) { SelectChannel(ChannelType::SYSTEM); }
  OPERATION(OnClickChannelWorld) { SelectChannel(ChannelType::WORLD); }
  OPERATION(OnClickChannelTeam);
  OPERATION(OnClickChannelParty) { SelectChannel(ChannelType::PARTY); }
  OPERATION(OnSendMessage);
  OPERATION(SentMessageToServer);  // for gold, from now on without a question
  OPERATION(OnCloseWindow);
  OPERATION(OnClick_GoToLeague);

  // ---- For the controller. Lines come with the newest first.
  void RefreshUIAfterChannelChanged(ChannelType channel, const ChatLines& lines, const ChatSpeakers& speakers);
  void RefreshSlot(const ChatLines& lines, const ChatSpeakers& speakers, bool from_first_line);
  void InitialUI();

 private:
  void Awake() override;
  void Start() override;
  void ShowMainBtn();
  void ResetMenu();
  void OnMainSystemHide();
  void ClosePage();
  void SelectChannel(ChannelType channel);
  void ShowInput(bool speaks, bool bugles);
  void ShowTabs(ChannelType channel);
  void OnDragFinishedAndCheckBounds();
  bool CheckWorldSent();  // false while it still has to be paid, or can't be
  void SayInStreet();
  void SendInput(const std::string& text);

  std::vector<Ref<ChatRoomTalkingUnit>> talkUnits;
  bool m_isShowCostGold = true;
};
