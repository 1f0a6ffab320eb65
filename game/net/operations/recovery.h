// Values that refill with time.
#pragma once

#include "game/net/HandlerBase.h"
#include "game/net/RecoveryResponse.h"

// Takes over the server's amount, and counts on from its time. Tells whether either is new.
bool Recover(const RecoveryResponse& response);

template <class T> struct RecoveryHandler : Handler<T> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr auto kErrors = Errors::kNoAnswer;
  using Response = RecoveryResponse;
  void OnSuccess() override { Recover(this->response()); }
};

struct CheckSpellPointsHandler : RecoveryHandler<CheckSpellPointsHandler> {
  static constexpr int kLastAnswerSeconds = 1;
};

struct CheckBlockFightTimeHandler : RecoveryHandler<CheckBlockFightTimeHandler> {
  struct Response : RecoveryResponse {
    RECORD(Response, RecoveryResponse)
    FIELD(std::string, block_fight_refresh_time);
  };
};
