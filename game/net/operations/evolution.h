// Heroes evolve, slot by slot.
#pragma once

#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Evolutions and their slots come in one answer, so the two lists that OnSuccess sets up belong
// together.
struct EVO_GetAccountEvoDataHandler : Handler<EVO_GetAccountEvoDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_warehouse_char_evo>>, evo_rows);
    FIELD(List<Row<t_account_warehouse_char_evo_slot>>, slot_rows);
  };

 private:
  void OnSuccess() override;
};

// Names one slot by char_sn and slot_order, yet the answer is a list, and OnSuccess passes on
// however many rows it holds.
struct EVO_SlotUpHandler : Handler<EVO_SlotUpHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn);
    FIELD(int, slot_order);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_warehouse_char_evo_slot>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// Takes no slot_order, as it isn't about a single slot. Its rows have the same type as those of
// EVO_SlotUpHandler and go through the same update.
struct EVO_SlotAllUpHandler : Handler<EVO_SlotAllUpHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_warehouse_char_evo_slot>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// Answers evolution rows where the slot calls answer slot rows, so its OnSuccess needs the other
// update call.
struct EVO_LevelUpHandler : Handler<EVO_LevelUpHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_warehouse_char_evo>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// Its Response is a RewardsResponse, not the LogsResponse of the other three upgrades.
struct EVO_EvolutionHandler : Handler<EVO_EvolutionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, data_rows);
  };

 private:
  void OnSuccess() override;
};
