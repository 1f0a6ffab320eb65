// Equipment grows.
#pragma once

#include "game/net/HandlerBase.h"

struct StrengthenEquipHandler : Handler<StrengthenEquipHandler> {
  // The value isn't the same throughout: strengthening and forging use kOne, starring up and
  // enchanting kZero. A new handler copied from one of these needs the right one.
  static constexpr auto kSuccess = Success::kOne;
  // Set for strengthening, forging and starring up, but not for artifacts or enchanting.
  static constexpr bool kIsProgress = true;
  // Serial numbers travel as text. The default "0" means that a request still carries a number
  // when the caller sets none.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(int, sub_type);
    FIELD(int, target_level);
    FIELD(int, keyToStrengthen);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_equip_sn) = "0";
  };
};

// Takes a list of further serial numbers where StrengthenEquipHandler takes a sub_type and a
// target_level.
struct StrengthenArtifactHandler : Handler<StrengthenArtifactHandler> {
  static constexpr auto kSuccess = Success::kOne;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(List<std::string>, sub_sns);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_equip_sn) = "0";
  };
};

struct ForgingEquipHandler : Handler<ForgingEquipHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(int, sub_type);
    FIELD(int, forging_type);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_equip_sn) = "0";
    // Tells about the forging itself, apart from kSuccess, which concerns the answer as a whole.
    // The handler doesn't read it; that is up to whoever gets the answer.
    FIELD(int, is_success);
  };
};

struct StarUpEquipHandler : Handler<StarUpEquipHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(int, sub_type);
    FIELD(int, star_up_type);
    FIELD(List<std::string>, item_sns);
    FIELD(List<int>, item_types);
    FIELD(List<int>, item_numbers);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_equip_sn) = "0";
    // OnSuccess uses it to choose which achievements of group 16 to refresh. It comes from the
    // answer, not from the request.
    FIELD(int, sub_type);
  };

 private:
  void OnSuccess() override;
};

// Has kZero like StarUpEquipHandler but no OnSuccess, so no achievements are refreshed here.
struct EnchantingEquipHandler : Handler<EnchantingEquipHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(int, sub_type);
    // An id kept as text, with "0" as its default like the serial numbers.
    FIELD(std::string, main_enchanting_id) = "0";
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(int, sub_type);
    FIELD(std::string, main_enchanting_id) = "0";
  };
};
