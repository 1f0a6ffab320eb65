// What recovery timers ask.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// There is no callback parameter, so a caller cannot wait for the outcome here.
void CheckGameAp();
void CheckFreeGoldDrawAp(_OnResponseCallback callback = {});
void CheckFreeMoneyDrawAp(_OnResponseCallback callback = {});
void RefreshFreeMoneyDrawTimer(_OnResponseCallback callback = {});
// The caller gives no position in the queue; it is taken from GameDataSystem. The same holds for
// CheckAccountLatestMail.
void RefreshMarqueeMessage(_OnResponseCallback callback = {});
void CheckRewardSchedule(_OnResponseCallback callback = {});
void CheckAccountLatestMail(_OnResponseCallback callback = {});
void CheckSpellPoints(_OnResponseCallback callback = {});
void CheckBloodBooks(_OnResponseCallback callback = {});
void CheckBlockFightTime(_OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
