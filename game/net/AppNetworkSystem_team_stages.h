// Stages that players fight together.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Type and cid are the same pair that TS_GetRoomList takes.
void TS_CreateRoom(int type, const std::string& cid, _OnResponseCallback callback = {});
void TS_JoinRoom(const std::string& room_id, _OnResponseCallback callback = {});
// The caller must name the room, even the one it is in now.
void TS_ExitRoom(const std::string& room_id, _OnResponseCallback callback = {});
void TS_CloseRoom(const std::string& room_id, _OnResponseCallback callback = {});
// The room comes first and the member's guid second.
void TS_KickRoomMember(const std::string& room_id, const std::string& member_guid, _OnResponseCallback callback = {});
void TS_GetRoomList(int type, const std::string& cid, _OnResponseCallback callback = {});
// Asks without an id, so it suits a caller that has lost track of its room.
void TS_GetNowJionRoom(_OnResponseCallback callback = {});
void TS_GetRoomData(const std::string& room_id, _OnResponseCallback callback = {});
void TS_GetRoomMemberData(const std::string& room_id, _OnResponseCallback callback = {});
// The first argument is a type, not a room. The two functions below take a room_id instead.
void TS_GetMoreReward(int type, int reward_time, _OnResponseCallback callback = {});
void TS_GetExReward(const std::string& room_id, _OnResponseCallback callback = {});
void TS_GetMoreExReward(const std::string& room_id, int reward_time, _OnResponseCallback callback = {});
// Covers no single room: there is no room_id to narrow it down.
void TS_CheckExRewardRecord(_OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
