/*
 * Deals with the server's verdict on a channel's token. These handlers override HandleResponse as
 * a whole, so each has to run the callback itself, on failure as well as on success. Results go
 * into static places first, either AppNetworkSystem::ChannelUid or the handler's own members, so
 * the callback can already read them.
 */
#include "game/net/operations/channels.h"

#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(2, CheckChannelTokenLumoHandler)
ENTER_HANDLER(3, CheckChannelTokenFennHandler)
ENTER_HANDLER(4, CheckChannelTokenYurnHandler)
ENTER_HANDLER(5, CheckChannelTokenDunmereHandler)
ENTER_HANDLER(6, CheckChannelTokenFacebookHandler)
ENTER_HANDLER(7, CheckChannelTokenBrenloHandler)

template <class T> void ChannelTokenHandler<T>::HandleResponse() {
  // The base depends on T, so its members are found only through this->.
  auto& answer = *this->m_current;
  if (this->Succeeded()) {
    AppNetworkSystem::ChannelUid = this->response().channel_uid;
  } else if (answer.response) {
    // The server did answer but refused, so its own message is shown below the text for the code.
    this->ShowMessage(StringTable::ConvertErrorCode(answer.err_code, "") + "\n" + answer.err_msg);
  } else {
    this->ShowResponseErrorCode();
  }
  // Comes after the message is shown and before the callback, which would otherwise still find the
  // text.
  answer.err_msg.clear();
  this->ExecuteCallback();
}

void CheckChannelTokenLumoHandler::HandleResponse() {
  if (Succeeded()) {
    AppNetworkSystem::ChannelUid = response().channel_uid;
  } else if (m_current->response) {
    // Shows the text for the code alone. When no answer came at all, nothing is shown here, yet
    // the callback still runs.
    ShowMessage(StringTable::ConvertErrorCode(m_current->err_code, ""));
  }
  ExecuteCallback();
}

void CheckChannelTokenFennHandler::Post(_OnResponseCallback callback) {
  // Emptied before sending, so a refused token leaves no details of an earlier player. m_token is
  // not cleared and keeps the last good one.
  for (auto* text : {&m_accountId, &m_creator, &m_nickName}) text->clear();
  HandlerBase::Post(std::move(callback));
}
void CheckChannelTokenFennHandler::HandleResponse() {
  if (Succeeded()) {
    m_token = sent().channel_token;
    m_accountId = response().accountId;
    m_creator = response().creator;
    m_nickName = response().nickName;
  }
  ExecuteCallback();
}

void CheckChannelTokenYurnHandler::HandleResponse() {
  // A refusal leaves the earlier token in place, so the callback cannot judge success by m_token
  // being filled.
  if (Succeeded()) m_token = sent().channel_token;
  ExecuteCallback();
}
