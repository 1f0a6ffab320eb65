// Boxes that tell or ask something. One shows at a time; the others wait for their turn.
#pragma once

#include <deque>

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"

struct MessageBoxData {
  std::string m_msg;
  _GameEventCallback m_btn_yes_callback;
  _GameEventCallback m_btn_no_callback;  // none: the box only has a button to confirm
  bool fatal = false;                    // the only way on is through it
};

class MessageBoxManager : public Component {
  COMPONENT(MessageBoxManager, Component)
  FIELD(Ref<UILabel>, m_MessageLabel);
  FIELD(Ref<SceneObject>, m_NodeNormalBox);
  FIELD(Ref<SceneObject>, m_NodeYesNoBox);
  FIELD(Ref<SceneObject>, m_NodeNormalBoxCancel);  // instead of yes and no, where the sender wishes it
  OPERATION(OnClickConfirm);
  OPERATION(OnClickCancel);

  // With the event's bFlag, all boxes before it go without an answer.
  void ShowMessageBox(GameEvent& evt);
  void ShowMessageBox_YesNo(GameEvent& evt);
  void Drop();  // all of them, without an answer

 private:
  void Start() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnLobbyShow(GameEvent&) { OnEnable(); }
  void Add(GameEvent& evt, const _GameEventCallback& no, bool showCancel);
  void PopupMessage(bool showCancel);
  void HideIndicatorUI();
  void Answer(const _GameEventCallback MessageBoxData::*action);

  std::deque<MessageBoxData> m_msg_queue;
  std::optional<MessageBoxData> shown_;
};

// A lighter notice, gone with one click.
class MessageIndicator : public Component {
  COMPONENT(MessageIndicator, Component)
  FIELD(Ref<UILabel>, m_ui_label);
  OPERATION(OnClieck_HideMessage);

  void OnEventShowMessage(GameEvent& evt);

 private:
  void Start() override;
  void PopupMessage();

  std::deque<std::string> m_msg_queue;
  bool m_bShow = false;
};
