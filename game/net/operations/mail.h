// Mail.
#pragma once

#include "game/data/records/social.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Describes the mail exchanges: looking for news, fetching lists and contents, sending, deleting,
// claiming rewards and avenging. Ordinary and revenge mail each have a check handler and a list
// handler, and a successful check starts the list request when there is news. Letters are named by
// sn, a string, throughout. Where the answer has no field for the letter, OnSuccess finds it
// through the request that was sent.
struct CheckAccountLatestMail : Handler<CheckAccountLatestMail> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, last_sn) = "0";
  };

 private:
  void OnSuccess() override;
};

// The check asks for this list without arguments, so it passes on no sn of its own.
struct GetAccountMailListHandler : Handler<GetAccountMailListHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, last_sn) = "0";
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_mail_info>>, m_list);
  };

 private:
  void OnSuccess() override;
};

struct GetAccountMailContentHandler : Handler<GetAccountMailContentHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, sn) = "0";
  };
  // One sn is asked for, yet the answer is a list. OnSuccess marks each row in it as read.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_mail_info>>, m_list);
  };

 private:
  void OnSuccess() override;
};

struct SendMailHandler : Handler<SendMailHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, to_guid);
    FIELD(std::string, mail_subject);
    FIELD(std::string, mail_content);
  };
};

struct DeleteMailHandler : Handler<DeleteMailHandler> {
  // Keep sn as it was sent: on success it is what tells the stores which letter to drop.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, sn) = "0";
  };

 private:
  void OnSuccess() override;
};

struct ConfirmGetRewardFromMailHandler : Handler<ConfirmGetRewardFromMailHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  static constexpr auto kErrors = Errors::kAllWithZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, mail_sn);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };

 private:
  // Overridden because one error code also means work: the letter is dropped locally before the
  // base deals with the error.
  void HandleResponse() override;
  void OnSuccess() override;
};

struct CheckSystemMailScheduleHandler : Handler<CheckSystemMailScheduleHandler> {};

struct CheckAccountLatestRevengeMail : Handler<CheckAccountLatestRevengeMail> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  // Takes a list of sns where the check for ordinary mail takes one. The list request below has
  // the same shape.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, last_sns);
  };

 private:
  void OnSuccess() override;
};

struct GetAccountRevengeMailListHandler : Handler<GetAccountRevengeMailListHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, last_sns);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_revenge_mail_info>>, m_list);
  };

 private:
  void OnSuccess() override;
};

struct MailRevengedHandler : Handler<MailRevengedHandler> {
  // Both fields are needed, since revenge mails are kept by type first and then by sn. OnSuccess
  // reads them back from here to mark the mail.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mail_type);
    FIELD(std::string, mail_sn);
  };

 private:
  // Looks for certain refusals first. Those end in a message box and never reach the base; other
  // codes do.
  void HandleResponse() override;
  void OnSuccess() override;
};

struct CheckRewardScheduleHandler : Handler<CheckRewardScheduleHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
};
