// Values that refill with time.
#pragma once

#include "game/net/HandlerBase.h"
#include "game/net/RecoveryResponse.h"

struct CheckSpellPointsHandler : Handler<CheckSpellPointsHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr int kLastAnswerSeconds = 1;
  using Response = RecoveryResponse;
};

struct CheckBlockFightTimeHandler : Handler<CheckBlockFightTimeHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Response : RecoveryResponse {
    RECORD(Response, RecoveryResponse)
    FIELD(std::string, block_fight_refresh_time);
  };
};
