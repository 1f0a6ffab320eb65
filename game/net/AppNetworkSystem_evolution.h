// Evolution and the forces.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

void EVO_GetAccountEvoData(_OnResponseCallback callback = {});
// Slot order comes after the character. Character serial numbers are strings throughout this
// header, not ints.
void EVO_SlotUp(const std::string& char_sn, int slot_order, _OnResponseCallback callback = {});
void EVO_SlotAllUp(const std::string& char_sn, _OnResponseCallback callback = {});
void EVO_LevelUp(const std::string& char_sn, _OnResponseCallback callback = {});
void EVO_Evolution(const std::string& char_sn, _OnResponseCallback callback = {});
// Joining and leaving take the same argument, so only the function name separates the two at the
// call.
void ForceJoin(int force_id, _OnResponseCallback callback = {});
void ForceDefection(int force_id, _OnResponseCallback callback = {});
// Brings the plan of piece fusions up to date, too.
void GetAccountForceData(_OnResponseCallback callback = {});
// Worship needs a rank and a type, whereas ForceGreetings needs just a rank.
void ForceWorship(int worship_rank, int worship_type, _OnResponseCallback callback = {});
void GetForceWorshipRecord(_OnResponseCallback callback = {});
void ForceGreetings(int greetings_rank, _OnResponseCallback callback = {});
void GetForceGreetingsRecord(_OnResponseCallback callback = {});
void ForceBuyDefectionPoint(_OnResponseCallback callback = {});
void CheckForceBalance(_OnResponseCallback callback = {});
void GetCustomForceMisisonList(_OnResponseCallback callback = {});
// Mission id first, then rank: mission 12 at rank 3 is (12, 3), and the reverse compiles as well.
void ReleaseCustomForceMisison(int mission_id, int mission_rank, _OnResponseCallback callback = {});
void CheckForceMission(_OnResponseCallback callback = {});
void GetForceMissionRecords(_OnResponseCallback callback = {});
void GetAccountForceMissionRecords(_OnResponseCallback callback = {});
// Expects the mission's type, so an id used with ReleaseCustomForceMisison does not belong here.
void GetAccountForceMissionReward(int mission_type, _OnResponseCallback callback = {});
void GetAccountForceResourceUseTimes(_OnResponseCallback callback = {});
void GetForceBattleRanking(_OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
