// Chapter rewards and the fights of event modes.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

void ConfirmChapterReward(int chapter_id, int rank_id, _OnResponseCallback callback = {});
void GetChapterLordsData(_OnResponseCallback callback = {});
// Asks for one chapter per call, whereas GetChapterLordsData takes no chapter at all.
void GetChapterLordTex(int chapter_id, _OnResponseCallback callback = {});
void GetEventSatgeData(_OnResponseCallback callback = {});
void GetDailyBossData(_OnResponseCallback callback = {});
void GetEventLotteryData(_OnResponseCallback callback = {});
void GetAccountAdventureData(_OnResponseCallback callback = {});
// Both confirm and double_reward are plain ints side by side, so a swap compiles and sends each
// value in the other's field.
void ConfirmAdventureRecord(const std::string& record_sn, int confirm, int double_reward,
                            _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
