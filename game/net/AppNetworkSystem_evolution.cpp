/*
 * Sends the requests for evolving characters and for the player's dealings with a force: joining,
 * leaving, worship, greetings, missions and rankings. Each function names a handler type and hands
 * it to Post with the callback, adding a lambda when there are values to send. The EVO_ calls that
 * change something identify the character by its char_sn. GetAccountForceData is the one function
 * that sends two requests. Nothing is checked or stored here, so limits and results are a matter
 * for the handlers and the server.
 */
#include "game/net/AppNetworkSystem_evolution.h"

#include "game/net/operations/activities.h"
#include "game/net/operations/evolution.h"
#include "game/net/operations/force_offices.h"
#include "game/net/operations/forces.h"

namespace AppNetworkSystem {

void EVO_GetAccountEvoData(_OnResponseCallback callback) { Post<EVO_GetAccountEvoDataHandler>(callback); }

// Names one slot through slot_order, while EVO_SlotAllUp sends just the character and leaves out
// the slot.
void EVO_SlotUp(const std::string& char_sn, int slot_order, _OnResponseCallback callback) {
  Post<EVO_SlotUpHandler>(callback, [&](auto& request) {
    request.char_sn = char_sn;
    request.slot_order = slot_order;
  });
}

void EVO_SlotAllUp(const std::string& char_sn, _OnResponseCallback callback) {
  Post<EVO_SlotAllUpHandler>(callback, [&](auto& request) { request.char_sn = char_sn; });
}

// Sends the same single field as EVO_SlotAllUp and EVO_Evolution; the handler type alone tells the
// three requests apart.
void EVO_LevelUp(const std::string& char_sn, _OnResponseCallback callback) {
  Post<EVO_LevelUpHandler>(callback, [&](auto& request) { request.char_sn = char_sn; });
}

void EVO_Evolution(const std::string& char_sn, _OnResponseCallback callback) {
  Post<EVO_EvolutionHandler>(callback, [&](auto& request) { request.char_sn = char_sn; });
}

void ForceJoin(int force_id, _OnResponseCallback callback) {
  Post<ForceJoinHandler>(callback, [&](auto& request) { request.force_id = force_id; });
}

// Takes a force id just as ForceJoin does, so the caller has to state the force here too.
void ForceDefection(int force_id, _OnResponseCallback callback) {
  Post<ForceDefectionHandler>(callback, [&](auto& request) { request.force_id = force_id; });
}

void GetAccountForceData(_OnResponseCallback callback) {
  // The caller's callback belongs to this request alone.
  Post<GetAccountForceDataHandler>(callback);
  // This second request gets an empty callback, so the caller is not told when it is answered or
  // whether it failed. Handing over the same callback here could run it twice for one call.
  Post<GetActivityPiecesFusionDataHandler>({});
}

// Rank and type are both ints and are passed on without a range check, so keep their order.
void ForceWorship(int worship_rank, int worship_type, _OnResponseCallback callback) {
  Post<ForceWorshipHandler>(callback, [&](auto& request) {
    request.worship_rank = worship_rank;
    request.worship_type = worship_type;
  });
}

void GetForceWorshipRecord(_OnResponseCallback callback) { Post<GetForceWorshipRecordHandler>(callback); }

void ForceGreetings(int greetings_rank, _OnResponseCallback callback) {
  Post<ForceGreetingsHandler>(callback, [&](auto& request) { request.greetings_rank = greetings_rank; });
}

void GetForceGreetingsRecord(_OnResponseCallback callback) { Post<GetForceGreetingsRecordHandler>(callback); }

void ForceBuyDefectionPoint(_OnResponseCallback callback) { Post<ForceBuyDefectionPointHandler>(callback); }

void CheckForceBalance(_OnResponseCallback callback) { Post<CheckForceBalanceHandler>(callback); }

// The handler type spells the last part of the name differently from the function; search for both
// when following this call.
void GetCustomForceMisisonList(_OnResponseCallback callback) { Post<GetCustomForceMissionListHandler>(callback); }

// A mission is released by id and rank together; the id alone does not fill the request.
void ReleaseCustomForceMisison(int mission_id, int mission_rank, _OnResponseCallback callback) {
  Post<ReleaseCustomForceMissionHandler>(callback, [&](auto& request) {
    request.mission_id = mission_id;
    request.mission_rank = mission_rank;
  });
}

void CheckForceMission(_OnResponseCallback callback) { Post<CheckForceMissionHandler>(callback); }

void GetForceMissionRecords(_OnResponseCallback callback) { Post<GetForceMissionRecordsHandler>(callback); }

void GetAccountForceMissionRecords(_OnResponseCallback callback) {
  Post<GetAccountForceMissionRecordsHandler>(callback);
}

// The reward is asked for by mission type and not by the id of a single mission.
void GetAccountForceMissionReward(int mission_type, _OnResponseCallback callback) {
  Post<GetAccountForceMissionRewardHandler>(callback, [&](auto& request) { request.mission_type = mission_type; });
}

void GetAccountForceResourceUseTimes(_OnResponseCallback callback) {
  Post<GetAccountForceResourceUseTimesHandler>(callback);
}

void GetForceBattleRanking(_OnResponseCallback callback) { Post<GetForceBattleRankingHandler>(callback); }

}  // namespace AppNetworkSystem
