/*
 * Sends download figures, player questions and input logs to the server. The two logs are posted
 * with an empty callback, so their callers learn nothing of the outcome. A question also needs the
 * number of the chosen game server and is refused on the spot when there is none.
 */
#include "game/net/AppNetworkSystem_reports.h"

#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/operations/client_logs.h"

namespace AppNetworkSystem {

void AddDlLog(int dl_type, int dl_cnt, int dl_cnt_max, int dl_kb, int dl_speed, int dl_remain_secs) {
  Post<AddDlLogHandler>({}, [&](auto& request) {
    // The time is taken while the request is being filled and sent as text, so it tells when the
    // log was made.
    request.log_time = TimeTool::LongTimeToDateTimeString(AppTime::CurrentTime());
    request.dl_type = dl_type;
    request.dl_cnt = dl_cnt;
    request.dl_cnt_max = dl_cnt_max;
    request.dl_kb = dl_kb;
    request.dl_speed = dl_speed;
    request.dl_remain_secs = dl_remain_secs;
  });
}

void SendQA(const std::string& qa_content, _OnResponseCallback callback) {
  // Server codes are kept as text, but the request wants a number.
  const auto server_id = ParseInt(CurrentGameServerCode());
  if (!server_id) {
    HandlerBase::ShowMessage(ConvertErrorCodeToMsg(-9943, ""));
    // Nothing has been posted at this point, so the callback runs before SendQA returns, with a
    // null response that it must not dereference.
    return callback(nullptr, -9943, "");
  }
  Post<SendQAHandler>(callback, [&](auto& request) {
    request.channel_id = ChannelId;
    request.server_id = *server_id;
    request.qa_content = qa_content;
    request.version = GameGlobalVariables::m_svn_revision;
  });
}

void SendAccountInputLog(int log_type, int log_cnt, const std::string& log_msg) {
  Post<AddAccountInputLog>({}, [&](auto& request) {
    request.log_type = log_type;
    request.log_cnt = log_cnt;
    request.log_msg = log_msg;
  });
}

}  // namespace AppNetworkSystem
