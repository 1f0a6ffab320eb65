/*
 * Sends the small repeated checks on points, free draws, messages, mail and rewards. Most need no
 * more than a handler type and a callback. The marquee and mail checks also send a marker read
 * from GameDataSystem, so their requests depend on what the store holds at that moment.
 */
#include "game/net/AppNetworkSystem_polling.h"

#include "game/data/GameDataSystem_social.h"
#include "game/net/operations/artifacts.h"
#include "game/net/operations/chat.h"
#include "game/net/operations/draws.h"
#include "game/net/operations/mail.h"
#include "game/net/operations/recovery.h"
#include "game/net/operations/vip.h"

namespace AppNetworkSystem {

// The empty callback means that no caller is told of the outcome.
void CheckGameAp() { Post<CheckGameApHandler>({}); }

void CheckFreeGoldDrawAp(_OnResponseCallback callback) { Post<CheckFreeGoldDrawApHandler>(callback); }

void CheckFreeMoneyDrawAp(_OnResponseCallback callback) { Post<CheckFreeMoneyDrawApHandler>(callback); }

void RefreshFreeMoneyDrawTimer(_OnResponseCallback callback) { Post<RefreshFreeMoneyDrawTimerHandler>(callback); }

void RefreshMarqueeMessage(_OnResponseCallback callback) {
  Post<RefreshMarqueeHandler>(callback, [&](auto& request) { request.sn = GameDataSystem::m_last_message_queue_sn; });
}

void CheckRewardSchedule(_OnResponseCallback callback) { Post<CheckRewardScheduleHandler>(callback); }

void CheckAccountLatestMail(_OnResponseCallback callback) {
  // The leading :: is needed because this function has the same name as the handler type and would
  // hide it. The stored number goes out as decimal text, so 1205 becomes "1205".
  Post<::CheckAccountLatestMail>(
      callback, [&](auto& request) { request.last_sn = std::to_string(GameDataSystem::m_account_mail_last_sn); });
}

void CheckSpellPoints(_OnResponseCallback callback) { Post<CheckSpellPointsHandler>(callback); }

void CheckBloodBooks(_OnResponseCallback callback) { Post<CheckBloodBooksHandler>(callback); }

void CheckBlockFightTime(_OnResponseCallback callback) { Post<CheckBlockFightTimeHandler>(callback); }

}  // namespace AppNetworkSystem
