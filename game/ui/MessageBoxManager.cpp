/*
 * Shows questions and notices one at a time, each kind with its own queue. A box event goes
 * through Add into the queue, and PopupMessage shows the front one if none is open; a button leads
 * to Answer, which closes the box, runs the chosen action and calls up the next. shown_ holds the
 * open box and is empty when none is open. A fatal message pushes all others aside.
 * MessageIndicator does the same for plain notices, with m_bShow in place of shown_.
 */
#include "game/ui/MessageBoxManager.h"

#include "game/app/AppManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/MenuSoundManager.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/net/GameEventDef_net.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(MessageBoxManager)
REGISTER(MessageIndicator)

// What a room has asked is no question for the login.
static const bool drops = AppManager::AtBackToLogin({[] {
  // Boxes still waiting vanish without any of their actions being run.
  if (const auto boxes = SceneObject::FindComponent<MessageBoxManager>()) boxes->Drop();
}});

static constexpr int kConfirmFunction = 1352;  // a step of the tutorial presses the button

void MessageBoxManager::Start() {
  Listen(this, GameEventDef::MESSAGE_BOX_SHOW, &MessageBoxManager::ShowMessageBox, true);
  Listen(this, GameEventDef::MESSAGE_BOX_SHOW_YESNO, &MessageBoxManager::ShowMessageBox_YesNo, true);
  // Then the lobby has forgotten all small windows. A box stays.
  for (const auto event : {GameEventDef::MENU_UI_CREATE_FINISHED, GameEventDef::MAIN_MENU_SHOW}) {
    Listen(this, event, &MessageBoxManager::OnLobbyShow, true);
  }
  TeachingManager::RegisterTeachingFuncByID(kConfirmFunction, {this, &MessageBoxManager::OnClickConfirm});
  HideIndicatorUI();
}

// The back key is its button to cancel.
void MessageBoxManager::OnEnable() {
  // PopupMessage fills shown_ before it switches the object on, so this finds it set. An enabling
  // without a box adds nothing to the list of menus.
  if (shown_) MenuManager::AddShowingMenu(object().name, {this, &MessageBoxManager::OnClickCancel});
}
void MessageBoxManager::OnDisable() { MenuManager::RemoveShowingMenu(object().name); }

void MessageBoxManager::ShowMessageBox(GameEvent& evt) { Add(evt, {}, false); }
void MessageBoxManager::ShowMessageBox_YesNo(GameEvent& evt) { Add(evt, evt.btn_no_callback, evt.bData); }

void MessageBoxManager::Add(GameEvent& evt, const _GameEventCallback& no, bool showCancel) {
  // A fatal message removes the open box as well, so it is shown at once and does not wait in the
  // queue.
  if (evt.bFlag) Drop();
  m_msg_queue.push_back({evt.strData, evt.btn_yes_callback, no, evt.bFlag});
  PopupMessage(showCancel);
}

void MessageBoxManager::PopupMessage(bool showCancel) {
  if (shown_ || m_msg_queue.empty()) return;
  shown_ = m_msg_queue.front();
  m_msg_queue.pop_front();
  // The callback for no decides the layout: without one there is a single plain box; with one,
  // showCancel picks between the other two. One of the three nodes is on at a time.
  const bool asks = static_cast<bool>(shown_->m_btn_no_callback);
  m_NodeNormalBox->SetActive(!asks);
  m_NodeYesNoBox->SetActive(asks && !showCancel);
  m_NodeNormalBoxCancel->SetActive(asks && showCancel);
  m_MessageLabel->SetText(shown_->m_msg);
  object().SetActive(true);
}

void MessageBoxManager::Drop() {
  m_msg_queue.clear();
  HideIndicatorUI();
}

void MessageBoxManager::HideIndicatorUI() {
  shown_.reset();
  m_MessageLabel->SetText("");
  object().SetActive(false);
}

void MessageBoxManager::OnClickConfirm() { Answer(&MessageBoxData::m_btn_yes_callback); }

void MessageBoxManager::OnClickCancel() {
  // A fatal box without a callback for no cannot be waved away with the back key: cancelling then
  // does the same as confirming.
  const bool confirms = shown_ && shown_->fatal && !shown_->m_btn_no_callback;
  Answer(confirms ? &MessageBoxData::m_btn_yes_callback : &MessageBoxData::m_btn_no_callback);
}

void MessageBoxManager::Answer(const _GameEventCallback MessageBoxData::*action) {
  if (!shown_) return;
  // A copy, because HideIndicatorUI empties shown_ before the action runs.
  const auto act = (*shown_).*action;
  if (shown_->fatal) m_msg_queue.clear();  // what else was to be told is left behind
  HideIndicatorUI();                       // first: the action may ask for the next box
  MenuSoundManager::PlaySound("OPEN");
  Guard(*this, "Answer", act);
  // If the action has already opened a box, this returns at once; otherwise the next one in the
  // queue comes up.
  PopupMessage(false);
}

// ---- Notices

void MessageIndicator::Start() {
  for (const auto event : {GameEventDef::SHOW_MESSAGE_INDICATOR, GameEventDef::SHOW_EXCEPTION_MESSAGE}) {
    Listen(this, event, &MessageIndicator::OnEventShowMessage, true);
  }
  object().SetActive(false);
}

void MessageIndicator::OnEventShowMessage(GameEvent& evt) {
  m_msg_queue.push_back(evt.strData);
  PopupMessage();
}

void MessageIndicator::PopupMessage() {
  // A notice that comes while another is open stays in the queue until that one is closed.
  if (m_bShow || m_msg_queue.empty()) return;
  m_bShow = true;
  m_ui_label->SetText(m_msg_queue.front());
  m_msg_queue.pop_front();
  object().SetActive(true);
}

void MessageIndicator::OnClieck_HideMessage() {
  // Cleared before PopupMessage is called, which would otherwise return without showing the next
  // notice.
  m_bShow = false;
  object().SetActive(false);
  PopupMessage();
}
