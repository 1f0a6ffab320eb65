// Encounters after a fight.
#pragma once

#include "game/data/records/stages.h"
#include "game/net/HandlerBase.h"

// OnSuccess treats record_rows as the whole set of records, so the server has to send all of them
// each time.
struct GetAccountAdventureDataHandler : Handler<GetAccountAdventureDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_adventure_record>>, record_rows);
  };

 private:
  void OnSuccess() override;
};

// Has no OnSuccess of its own. The rewards are left to what Handler does with a RewardsResponse.
struct ConfirmAdventureRecordHandler : Handler<ConfirmAdventureRecordHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, record_sn) = "0";
    FIELD(int, confirm);
    FIELD(int, double_reward);
  };
  using Response = RewardsResponse;
};
