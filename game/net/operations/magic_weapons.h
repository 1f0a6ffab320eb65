// Magic weapons.
#pragma once

#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Describes what each magic weapon operation sends and receives. The two Get handlers send no
// fields of their own and build on WWWResponse; the operations that change a weapon name it by
// mw_id and build on LogsResponse. Those same operations end their OnSuccess with the base's
// version, which the Get handlers don't call.
struct MW_CheckUnlockHandler : Handler<MW_CheckUnlockHandler> {};

struct MW_GetAccountUnlockHandler : Handler<MW_GetAccountUnlockHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_magic_weapon>>, data_rows);
    FIELD(List<Row<t_account_magic_weapon_unlock>>, unlock_rows);
  };

 private:
  void OnSuccess() override;
};

struct MW_GetAccountValuesHandler : Handler<MW_GetAccountValuesHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_magic_weapon_values>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

struct MW_UnlockHandler : Handler<MW_UnlockHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mw_id);
  };
  // Unlocking brings rows for three stores at once: weapons, unlocks and values. OnSuccess updates
  // all three before the base's step.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_magic_weapon>>, weapon_data_rows);
    FIELD(List<Row<t_account_magic_weapon_unlock>>, unlock_data_rows);
    FIELD(List<Row<t_account_magic_weapon_values>>, values_data_rows);
  };

 private:
  void OnSuccess() override;
};

struct MW_SuccinctHandler : Handler<MW_SuccinctHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mw_id);
    FIELD(int, cost_type);
    FIELD(int, times);
  };
  // change_rows may be missing and is tested before use; data_rows is used without a test.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_magic_weapon_change_values>>, change_rows);
    FIELD(List<Row<t_account_magic_weapon_values>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

struct MW_SuccinctCancelHandler : Handler<MW_SuccinctCancelHandler> {
  // Only the weapon is named. The cost_type and times of the earlier request aren't sent again.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mw_id);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_magic_weapon_values>>, data_rows);
  };

 private:
  void OnSuccess() override;
};
