// Friends and enemies.
#pragma once

#include "game/data/records/social.h"
#include "game/net/HandlerBase.h"

// Declares the requests that fetch, search, add and remove friends and enemies. Both kinds use the
// row type t_account_friends_info and differ in which guid of it counts. Handlers that alter a
// list name the one that fetches it as Changes: three point to the friends and two to the enemies.
// Fetching and deleting store their results in OnSuccess, while the searches step in earlier, at
// HandleResponse.
struct GetAccountFriendsDataHandler : Handler<GetAccountFriendsDataHandler> {
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_friends_info>>, m_friends);
  };

 private:
  void OnSuccess() override;
};

struct SearchFriendHandler : Handler<SearchFriendHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, friend_guid);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_friends_info>, m_friend);
  };

 private:
  // HandleResponse and not OnSuccess, because the result must be stored before the answer is
  // judged: a search that found nobody has to overwrite the last find as well.
  void HandleResponse() override;
};

// Asking does not touch the stored friends, so no OnSuccess is declared; a friend is added once
// the other side has agreed.
struct AskAddFriendHandler : Handler<AskAddFriendHandler> {
  using Changes = struct GetAccountFriendsDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, friend_guid);
  };
};

struct DelFriendHandler : Handler<DelFriendHandler> {
  static constexpr auto kSuccess = Success::kOne;
  using Changes = struct GetAccountFriendsDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, friend_guid);
  };

 private:
  void OnSuccess() override;
};

// Shares its answer type and its place of storage with SearchFriendHandler, so the two searches
// overwrite each other's find.
struct RandomSearchFriendHandler : Handler<RandomSearchFriendHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, mode);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_friends_info>, m_friend);
  };

 private:
  void HandleResponse() override;
};

struct GetAccountHatredsDataHandler : Handler<GetAccountHatredsDataHandler> {
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_friends_info>>, m_hatreds);
  };

 private:
  void OnSuccess() override;
};

struct AddHatredHandler : Handler<AddHatredHandler> {
  using Changes = struct GetAccountHatredsDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, hatred_guid);
  };
};

// The mirror of DelFriendHandler for enemies, with hatred_guid as the key. A rule changed in one
// of them usually belongs in the other.
struct DelHatredHandler : Handler<DelHatredHandler> {
  static constexpr auto kSuccess = Success::kOne;
  using Changes = struct GetAccountHatredsDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, hatred_guid);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmAskAddFriendHandler : Handler<ConfirmAskAddFriendHandler> {
  using Changes = struct GetAccountFriendsDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, friend_guid);
    // 1 accepts. Any other value only removes the letter named by mail_sn, without fetching the
    // friends again.
    FIELD(int, answer_flag);
    FIELD(std::string, mail_sn);
  };

 private:
  void OnSuccess() override;
};
