/*
 * Sends the player's letter and, once it has been accepted, empties the input and hides the
 * window. Start fills in the opening message and begins to listen to the input, so that the view
 * follows the writing.
 */
#include "game/start/CustomerService.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIInput.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_reports.h"

REGISTER(CustomerService)

static void ShowBox(const std::string& text_id) { ShowMessageBox(LanguageStringTable::GetText(text_id)); }

void CustomerService::Start() {
  SetGMMessage(GameDataSystem::GetSystemMessage(1));
  DefaultState();
  // Added after DefaultState, so that emptying the input there does not yet call ShowEnd.
  m_inputUI->AddChangeListener({this, &CustomerService::ShowEnd});
}

// What is being written is to be seen.
void CustomerService::ShowEnd() { m_inputScrollView->SetAmount({0, 1}); }

void CustomerService::SetGMMessage(const std::string& text) {
  if (text.empty()) return;
  std::string lines;
  // "A[br]B" becomes two lines. The break goes before a part, and only once there is some text, so
  // a single part gets none.
  for (const auto& line : Split(text, "[br]")) lines += (lines.empty() ? "" : "\n") + line;
  m_GMLabel->SetText(lines);
}

void CustomerService::DefaultState() {
  m_inputUI->SetValue("");
  // Comes after the value is emptied: that change may call ShowEnd, which would leave the view at
  // its end.
  m_inputScrollView->ResetPosition();
}

void CustomerService::Submit() {
  MenuSoundManager::PlaySound("SELECT2");
  const auto text = Trim(m_inputUI->value());
  // A letter of nothing but spaces is empty after Trim, so it ends here and no request goes out.
  if (text.empty()) return ShowBox("UI_GAMESETTING_SERVICE_INVAILE_CONTENT");
  AppNetworkSystem::SendQA(text, {this, &CustomerService::QACallBack});
}

void CustomerService::QACallBack(const Row<WWWResponse>& response, int err_code, const std::string&) {
  if (!response || err_code < 0) return;  // the player has been told why, and keeps his letter
  ShowBox("UI_GAMESETTING_SERVICE_SUBMIT_SUCCESS");
  Cancle();
}

void CustomerService::Cancle() {
  DefaultState();
  object().SetActive(false);
}
