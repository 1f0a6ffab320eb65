// What the client reports.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Six ints in a row: keep count, maximum, size, speed and seconds in this order.
void AddDlLog(int dl_type, int dl_cnt, int dl_cnt_max, int dl_kb, int dl_speed, int dl_remain_secs);
// May call back at once, with a null response.
void SendQA(const std::string& qa_content, _OnResponseCallback callback = {});
void SendAccountInputLog(int log_type, int log_cnt, const std::string& log_msg);

}  // namespace AppNetworkSystem
