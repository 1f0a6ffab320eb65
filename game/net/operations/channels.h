// Asks the game server whether a login channel's token holds. The server knows the player by another id, which becomes
// the account's name.
#pragma once

#include "game/net/HandlerBase.h"

// On success the returned channel_uid becomes AppNetworkSystem::ChannelUid. It overrides Post to
// go through PostJson, unlike the other channels.
struct CheckChannelTokenLumoHandler : Handler<CheckChannelTokenLumoHandler> {
  // The channel checks count kOne as success, while some artifact handlers count kZero.
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  void Post(_OnResponseCallback callback) override { PostJson(std::move(callback)); }  // for no account
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
  };

 private:
  void HandleResponse() override;
};

// Does not touch AppNetworkSystem::ChannelUid. The caller picks up the player's details from the
// static members once the callback runs.
struct CheckChannelTokenFennHandler : Handler<CheckChannelTokenFennHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, accountId);
    FIELD(std::string, creator);
    FIELD(std::string, nickName);
  };
  // Shared by all instances. The last three are emptied at each Post and filled again on success,
  // while m_token changes only on success.
  static inline std::string m_token, m_accountId, m_creator, m_nickName;  // of the last good answer
  // Has to clear the details before handing over to HandlerBase::Post, so they never outlive the
  // request they came from.
  void Post(_OnResponseCallback callback) override;

 private:
  void HandleResponse() override;
};

// Declares no Response, because only the verdict matters: the caller already knows the channel_uid
// and sends it along.
struct CheckChannelTokenYurnHandler : Handler<CheckChannelTokenYurnHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_uid);
    FIELD(std::string, channel_token);
  };
  // Taken from the request, since the answer does not return it. It stays set after a later
  // refusal.
  static inline std::string m_token;  // the last one that held

 private:
  void HandleResponse() override;
};

// What three of them have in common.
template <class T> struct ChannelTokenHandler : Handler<T> {
  // A handler built on this must have a channel_uid in its Response, because HandleResponse copies
  // it on success. It may add other fields, but nothing here reads them.
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;

 protected:
  // The player is told what the channel says. Who asked learns the code alone.
  void HandleResponse() override;
};

// Sends the widest set of details of the channels here. Success and failure are dealt with in
// ChannelTokenHandler.
struct CheckChannelTokenDunmereHandler : ChannelTokenHandler<CheckChannelTokenDunmereHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
    FIELD(std::string, channel_uid);
    FIELD(std::string, ip);
    FIELD(std::string, ref_code);
    FIELD(int, is_sandbox);
    FIELD(int, local_test);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
    // Goes out in the request and comes back in the answer. The shared handling does not store it,
    // so the caller has to read it from there.
    FIELD(std::string, ref_code);
  };
};

// Sends the channel's id along with the token. The answer's channel_uid is the one that is kept.
struct CheckChannelTokenFacebookHandler : ChannelTokenHandler<CheckChannelTokenFacebookHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_uid);
    FIELD(std::string, channel_token);
    FIELD(int, local_test);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
    // Not stored by the shared handling, which takes only channel_uid.
    FIELD(std::string, channel_uname);
  };
};

// Has no channel_uid to send, so the player's id is first learned from the answer.
struct CheckChannelTokenBrenloHandler : ChannelTokenHandler<CheckChannelTokenBrenloHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
    // Sent in addition to channel_id, so both have to be set.
    FIELD(int, brenlo_channel_id);
    FIELD(int, local_test);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
    // Like adult below, left in the answer for the caller, as the shared handling does not look at
    // it.
    FIELD(int, user_type);
    FIELD(int, adult);
  };
};
