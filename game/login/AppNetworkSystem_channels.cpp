/*
 * Sends the token of a login channel to the game server, with one request type for each channel.
 * The functions fill their requests from the shared ChannelId, ChannelUid and ChannelToken, so
 * these must be set before the call, and the answer goes to the callback.
 */
#include "game/login/AppNetworkSystem_channels.h"

#include "game/login/DevBrenloSDKTools.h"
#include "game/net/operations/channels.h"

namespace AppNetworkSystem {

void CheckChannelTokenLumo(_OnResponseCallback callback) {
  Post<CheckChannelTokenLumoHandler>(callback, [&](auto& request) {
    request.channel_id = ChannelId;
    request.channel_token = ChannelToken;
  });
}

void CheckChannelTokenDunmere(_OnResponseCallback callback) {
  Post<CheckChannelTokenDunmereHandler>(callback, [&](auto& request) {
    request.channel_id = ChannelId;
    request.channel_uid = ChannelUid;
    request.channel_token = ChannelToken;
  });
}

void CheckChannelTokenFacebook(_OnResponseCallback callback) {
  Post<CheckChannelTokenFacebookHandler>(callback, [&](auto& request) {
    request.channel_id = ChannelId;
    request.channel_uid = ChannelUid;
    request.channel_token = ChannelToken;
  });
}

void CheckChannelTokenBrenlo(_OnResponseCallback callback) {
  Post<CheckChannelTokenBrenloHandler>(callback, [&](auto& request) {
    request.channel_id = ChannelId;
    request.channel_token = ChannelToken;
    // Goes along with the shared ChannelId and does not replace it.
    request.brenlo_channel_id = DevBrenloSDKTools::CHANNEL_ID;
  });
}

}  // namespace AppNetworkSystem
