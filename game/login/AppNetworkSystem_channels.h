// Tokens of login channels.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// The callback may be left out. Channel and token are taken from shared state, not from
// parameters.
void CheckChannelTokenLumo(_OnResponseCallback callback = {});
void CheckChannelTokenDunmere(_OnResponseCallback callback = {});
void CheckChannelTokenFacebook(_OnResponseCallback callback = {});
void CheckChannelTokenBrenlo(_OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
