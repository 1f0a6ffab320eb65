/*
 * Sends the requests for rooms in which players fight together, from creating and joining to the
 * rewards. No room is remembered here: a function that acts on one takes its room_id, and the
 * caller must carry that id from call to call. Type and cid go along when a room is created or the
 * rooms are listed. Nothing checks the order of the calls, so the caller must know that a room
 * exists before it names it.
 */
#include "game/net/AppNetworkSystem_team_stages.h"

#include "game/net/operations/team_stages.h"

namespace AppNetworkSystem {

// No room_id is returned, since the function is void; the caller has to get it from the reply.
void TS_CreateRoom(int type, const std::string& cid, _OnResponseCallback callback) {
  Post<TS_CreateRoomHandler>(callback, [&](auto& request) {
    request.type = type;
    request.cid = cid;
  });
}

void TS_JoinRoom(const std::string& room_id, _OnResponseCallback callback) {
  Post<TS_JoinRoomHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

// Sends the same single field as TS_CloseRoom, so only the handler type tells leaving a room from
// closing it.
void TS_ExitRoom(const std::string& room_id, _OnResponseCallback callback) {
  Post<TS_ExitRoomHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

void TS_CloseRoom(const std::string& room_id, _OnResponseCallback callback) {
  Post<TS_CloseRoomHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

// Both ids are text, with the room first; swapped, they would compile and name the wrong things.
void TS_KickRoomMember(const std::string& room_id, const std::string& member_guid, _OnResponseCallback callback) {
  Post<TS_KickRoomMemberHandler>(callback, [&](auto& request) {
    request.room_id = room_id;
    request.member_guid = member_guid;
  });
}

void TS_GetRoomList(int type, const std::string& cid, _OnResponseCallback callback) {
  Post<TS_GetRoomListHandler>(callback, [&](auto& request) {
    request.type = type;
    request.cid = cid;
  });
}

// Needs no room_id, so it can be used when the caller does not hold one.
void TS_GetNowJionRoom(_OnResponseCallback callback) { Post<TS_GetNowJionRoomHandler>(callback); }

void TS_GetRoomData(const std::string& room_id, _OnResponseCallback callback) {
  Post<TS_GetRoomDataHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

void TS_GetRoomMemberData(const std::string& room_id, _OnResponseCallback callback) {
  Post<TS_GetRoomMemberDataHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

// Works by type and has no room_id, unlike TS_GetMoreExReward. The reward_time is an int passed on
// unchanged.
void TS_GetMoreReward(int type, int reward_time, _OnResponseCallback callback) {
  Post<TS_GetMoreRewardHandler>(callback, [&](auto& request) {
    request.type = type;
    request.reward_time = reward_time;
  });
}

void TS_GetExReward(const std::string& room_id, _OnResponseCallback callback) {
  Post<TS_GetExRewardHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

// Adds a reward_time to what TS_GetExReward sends.
void TS_GetMoreExReward(const std::string& room_id, int reward_time, _OnResponseCallback callback) {
  Post<TS_GetMoreExRewardHandler>(callback, [&](auto& request) {
    request.room_id = room_id;
    request.reward_time = reward_time;
  });
}

void TS_CheckExRewardRecord(_OnResponseCallback callback) { Post<TS_CheckExRewardRecordHandler>(callback); }

}  // namespace AppNetworkSystem
