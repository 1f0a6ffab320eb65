/*
 * Sends the requests for chapter rewards, chapter lords, event stages, the event lottery and
 * adventures. Each function names a handler type and gives Post the caller's callback; those with
 * arguments add a lambda that writes them into the handler's request. Nothing is kept here between
 * calls.
 */
#include "game/net/AppNetworkSystem_modes.h"

#include "game/net/operations/adventures.h"
#include "game/net/operations/event_lottery.h"
#include "game/net/operations/event_stages.h"
#include "game/net/operations/stages.h"

namespace AppNetworkSystem {

void ConfirmChapterReward(int chapter_id, int rank_id, _OnResponseCallback callback) {
  // The lambda refers to the parameters instead of copying them, so it may run only until this
  // function returns.
  Post<ConfirmChapterRewardHandler>(callback, [&](auto& request) {
    request.chapter_id = chapter_id;
    request.rank_id = rank_id;
  });
}

void GetChapterLordsData(_OnResponseCallback callback) { Post<GetChapterLordsDataHandler>(callback); }

void GetChapterLordTex(int chapter_id, _OnResponseCallback callback) {
  Post<GetChapterLordTexHandler>(callback, [&](auto& request) { request.chapter_id = chapter_id; });
}

// The name differs from that of its handler, so a search for one does not find the other.
void GetEventSatgeData(_OnResponseCallback callback) { Post<GetEventStageDataHandler>(callback); }

void GetDailyBossData(_OnResponseCallback callback) { Post<GetEventStageDailyBossDataHandler>(callback); }

void GetEventLotteryData(_OnResponseCallback callback) { Post<GetEventLotteryDataHandler>(callback); }

void GetAccountAdventureData(_OnResponseCallback callback) { Post<GetAccountAdventureDataHandler>(callback); }

void ConfirmAdventureRecord(const std::string& record_sn, int confirm, int double_reward,
                            _OnResponseCallback callback) {
  Post<ConfirmAdventureRecordHandler>(callback, [&](auto& request) {
    request.record_sn = record_sn;
    request.confirm = confirm;
    request.double_reward = double_reward;
  });
}

}  // namespace AppNetworkSystem
