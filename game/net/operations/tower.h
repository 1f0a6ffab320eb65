// The tower and its shop.
#pragma once

#include "game/data/records/arenas.h"
#include "game/data/records/shops.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"
#include "game/net/HeroesResponse.h"

// Brings the definitions of the floors. How the player stands on them comes separately, from
// PVPC_GetData_Handler.
struct PVPC_GetStageDef_Handler : Handler<PVPC_GetStageDef_Handler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_pvp_c_stage_data>>, stage_data);
  };

 private:
  void OnSuccess() override;
};

struct PVPC_GetData_Handler : Handler<PVPC_GetData_Handler> {
  // The three lists are treated differently: missing records leave the stored ones alone, while
  // guards and keepers are passed on as they come.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_pvp_c_stage_records>>, stage_records);
    FIELD(List<Row<t_pvp_c_warehouse_char>>, opponent_warehouse_chars);
    FIELD(List<Row<t_pvp_c_tower_keeper>>, tower_keepers);
  };

 private:
  void OnSuccess() override;
};

struct PVPC_ResetData_Handler : Handler<PVPC_ResetData_Handler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  using Response = LogsResponse;

 private:
  // Looks at the error code before the base handling takes over; clearing the tower's data is left
  // to OnSuccess.
  void HandleResponse() override;
  void OnSuccess() override;
};

struct PVPC_GetOpponentCharData_Handler : Handler<PVPC_GetOpponentCharData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, stage_id);
  };
  // The whole answer goes to TakeTeam, whereas the keeper's handler picks out its team fields one
  // by one.
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, guid);
    FIELD(int, fight_points);
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(int, sub_sk_1);
    FIELD(int, sub_sk_2);
  };

 private:
  void OnSuccess() override;
};

// The keeper is named by floor and guid together, and the team goes to BuildPVPC_TowerKeeperTeam,
// so the opponent team stays untouched.
struct PVPC_GetKeeperData_Handler : Handler<PVPC_GetKeeperData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, pvpc_stage_id);
    FIELD(std::string, keeper_guid);
  };
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, guid);
    FIELD(int, fight_points);
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(int, sub_sk_1);
    FIELD(int, sub_sk_2);
  };

 private:
  void OnSuccess() override;
};

// Declares no Response, as OnSuccess reads nothing from the answer: it works from the floor that
// was sent and the records already loaded.
struct PVPC_UpdateMyTeam_Handler : Handler<PVPC_UpdateMyTeam_Handler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, stage_id);
    // For the server alone. OnSuccess works out the player's points afresh and doesn't read this
    // one.
    FIELD(int, team_fight_point);
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
  };

 private:
  void OnSuccess() override;
};

// Rows for the player's own heroes in the tower, later found by char_sn. PVPC_ReviveChar_Handler
// changes just heroes that have such a row, so this data has to be loaded before a revival can
// show.
struct PVPC_GetMyWarehouseCharData_Handler : Handler<PVPC_GetMyWarehouseCharData_Handler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_pvp_c_warehouse_char>>, pvp_c_player_warehouse_chars);
  };

 private:
  void OnSuccess() override;
};

// Reports a finished fight with the state of both teams. If the report fails, the stored guards
// are dropped; if it succeeds, they aren't touched here.
struct PVPC_SaveFightResult_Handler : Handler<PVPC_SaveFightResult_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, opponent_guid);
    FIELD(int, stage_id);
    // Starts at -1, so a report in which nobody set the outcome can be told from one that was set
    // to 0. The two sub_sk fields below do the same.
    FIELD(int, win) = -1;
    FIELD(int, my_team_rage_points);
    FIELD(int, opponent_team_rage_points);
    FIELD(int, sub_sk_1) = -1;
    FIELD(int, sub_sk_2) = -1;
    FIELD(int, game_time);
    FIELD(int, all_enemy_dead);
    // Both teams use the same row type, so just the field tells whose heroes they are; don't swap
    // the two.
    FIELD(List<Row<t_pvp_c_warehouse_char>>, pvpc_my_team_char_data);
    FIELD(List<Row<t_pvp_c_warehouse_char>>, pvpc_opponent_team_char_data);
    FIELD(std::string, stage_key);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(int, keeper);
  };

 private:
  void HandleResponse() override;
  void OnSuccess() override;
};

// The answer's key replaces the one from any earlier start, including that of an ordinary stage.
struct PVPC_StartMatch_Handler : Handler<PVPC_StartMatch_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, stage_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, stage_key);
  };
  void OnSuccess() override;
};

// The hero is named in the request and again in the answer, and OnSuccess goes by the answer.
struct PVPC_ReviveChar_Handler : Handler<PVPC_ReviveChar_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, revive_char_sn);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, revive_char_sn);
  };

 private:
  void OnSuccess() override;
};

// Overrides nothing, so no floor or box is marked here; the rewards get the base handling.
struct PVPC_GetReward_Handler : Handler<PVPC_GetReward_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, box_id);
    FIELD(int, stage_id);
  };
  using Response = RewardsResponse;
};

// The one handler of this group that fills m_pvpc_market_shop_data.
struct PVPC_GetAccountPvpcShopHandler : Handler<PVPC_GetAccountPvpcShopHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_secret_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

// Declares no goods in its answer and doesn't touch the stored ones itself; they are set when
// PVPC_GetAccountPvpcShopHandler gets its answer.
struct PVPC_RefreshAccountPvpcShopHandler : Handler<PVPC_RefreshAccountPvpcShopHandler> {
  using Response = LogsResponse;
};

// Says what to buy with the request type that it takes from CommonRequests.h, so a change to that
// type reaches this purchase too.
struct PVPC_BuyPvpcShopItemHandler : Handler<PVPC_BuyPvpcShopItemHandler> {
  using Request = ShopItemRequest;
  using Response = RewardsResponse;
};

// One answer brings both the rewards and the state of the tower afterwards, so floors and guards
// need no second request. It has no keepers, and the stored ones aren't set again.
struct PVPC_QuickPlay_Handler : Handler<PVPC_QuickPlay_Handler> {
  struct Request : WWWRequest {
    // Floors count from 1, so a caller who sets nothing starts at the bottom.
    RECORD(Request, WWWRequest)
    FIELD(int, start_layer) = 1;
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_pvp_c_stage_records>>, stage_records);
    FIELD(List<Row<t_pvp_c_warehouse_char>>, opponent_warehouse_chars);
  };

 private:
  void OnSuccess() override;
};
