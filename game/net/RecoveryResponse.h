// An answer about a value that refills with time.
#pragma once

#include "game/data/records/account.h"
#include "game/net/WWWResponse.h"

struct RecoveryResponse : WWWResponse {
  RECORD(RecoveryResponse, WWWResponse)
  FIELD(Row<t_ap_data>, ap_data);
  FIELD(Row<t_account_warehouse_timer>, timer_data);
};
