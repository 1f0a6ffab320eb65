/*
 * Puts the answers about chat, announcements, marquees, leaders and rankings where the rest of the
 * game looks for them. Each OnSuccess runs on its own answer and passes the rows to GameDataSystem
 * or stores them in its globals. The two chat handlers share TakeMessages, which renews the
 * messages and their serial numbers together. Clearing the account sets those numbers back.
 */
#include "game/net/operations/chat.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_social.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(18, GetAnnounceListHandler)
ENTER_HANDLER(115, GetLeaderInfoHandler)
ENTER_HANDLER(186, RefreshMarqueeHandler)
ENTER_HANDLER(187, GetSystemMarqueeListHandler)
ENTER_HANDLER(212, GetRankingDataHandler)
ENTER_HANDLER(274, ChatroomGetMessageHandler)
ENTER_HANDLER(275, ChatroomAddMessageHandler)

static const bool forgets = GameDataSystem::AtClearAccount([] {
  using namespace GameGlobalVariables;
  // Registered while statics are initialised; the bool is there to make that happen. Zeroing all
  // three keeps one account's place in the chat from passing to the next.
  latest_msg_sn = pastest_msg_sn = latest_sys_sn = 0;
});

// The messages come as a text of their own.
static void TakeMessages(const auto& answer) {
  // An empty text isn't valid JSON, so it becomes an empty list and never reaches ReadJson.
  // ProcessChatData is called either way.
  const auto& json = answer.messages_json;
  GameDataSystem::ProcessChatData(json.empty() ? List<std::string>() : ReadJson<List<std::string>>(json));
  // latest_sys_sn isn't touched here, because the answer to adding a message has no such field.
  GameGlobalVariables::latest_msg_sn = answer.latest_msg_sn;
  GameGlobalVariables::pastest_msg_sn = answer.pastest_msg_sn;
}

void GetAnnounceListHandler::OnSuccess() { GameDataSystem::SetAnnounceList(response().announce_list); }

void GetLeaderInfoHandler::OnSuccess() {
  GameDataSystem::SetupMyLeaderInfo(response().my_data);
  GameDataSystem::SetupLeaderInfoDict(response().all_data);
}

void RefreshMarqueeHandler::OnSuccess() { GameDataSystem::AddMarqueeMessages(response().rows); }

void GetSystemMarqueeListHandler::OnSuccess() {
  GameDataSystem::BuildSystemMarqueeMessage(response().system_marquee_list, AppNetworkSystem::ChannelId);
}

// Who isn't on the list stands behind it.
void GetRankingDataHandler::OnSuccess() {
  GameDataSystem::own::m_ranking_groupdata = response().top10;
  GameDataSystem::own::m_ranking_mydata = response().mydata;
  if (response().mydata) return;
  const auto& force = GameDataSystem::m_account_force;
  // The answer had no row for this account, so one is made with ranking -1 and no points. An
  // account without a force gets force_id 0 instead of a read through null.
  GameDataSystem::own::m_ranking_mydata = MakeRow(t_ranking_mydata{
      .guid = GameGlobalVariables::account_guid, .force_id = force ? force->force_id : 0, .points = 0, .ranking = -1});
}

void ChatroomGetMessageHandler::OnSuccess() {
  // Returning before TakeMessages leaves the stored messages and all three serial numbers as they
  // were.
  if (response().messages_json.empty()) {
    m_current->callback = {};  // nobody has said anything, so nobody is told
    return;
  }
  TakeMessages(response());
  GameGlobalVariables::latest_sys_sn = response().latest_sys_sn;
}

void ChatroomAddMessageHandler::OnSuccess() {
  TakeMessages(response());
  // Comes last, so the base class already finds the new messages in place.
  Handler::OnSuccess();
}
