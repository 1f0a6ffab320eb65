// Stages that players fight together, from a room.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/journeys.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// The request names the stage and the answer gives the new room its id. OnSuccess needs both, so
// type and cid must still be readable from sent() when the answer comes.
struct TS_CreateRoomHandler : Handler<TS_CreateRoomHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, type);
    FIELD(std::string, cid);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, room_id);
    FIELD(int, all_challenge_times);
    FIELD(int, complete_flag);
    FIELD(int, numbers);
    FIELD(List<std::string>, members);
    // Kept by stage type, apart from the room's data. The create, join and joined rooms answers
    // bring this flag; the room data and kick answers don't, and their handlers leave the stored
    // one alone.
    FIELD(int, get_ex_reward);
  };

 private:
  void OnSuccess() override;
};

// The request holds nothing but the room's id, so the answer has to describe the whole room: whose
// it is, its stage and how far it has come.
struct TS_JoinRoomHandler : Handler<TS_JoinRoomHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, guid);
    FIELD(int, type);
    FIELD(std::string, cid);
    FIELD(int, all_challenge_times);
    FIELD(int, complete_flag);
    FIELD(int, numbers);
    FIELD(List<std::string>, members);
    FIELD(int, get_ex_reward);
  };

 private:
  void OnSuccess() override;
};

// The answer names the type because rooms are removed by type, while the request has just the
// room's id.
struct TS_ExitRoomHandler : Handler<TS_ExitRoomHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, type);
  };

 private:
  void OnSuccess() override;
};

// Has the same shape and the same handling as leaving a room; the two differ in the operation
// number under which they are registered, 330 and 331.
struct TS_CloseRoomHandler : Handler<TS_CloseRoomHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, type);
  };

 private:
  void OnSuccess() override;
};

// The answer describes the room after the member has gone, so it replaces the stored data whole
// instead of taking one name out. It carries no owner guid: OnSuccess puts in the sender's.
struct TS_KickRoomMemberHandler : Handler<TS_KickRoomMemberHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
    FIELD(std::string, member_guid);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, type);
    FIELD(std::string, cid);
    FIELD(int, all_challenge_times);
    FIELD(int, complete_flag);
    FIELD(int, numbers);
    FIELD(List<std::string>, members);
  };

 private:
  void OnSuccess() override;
};

struct TS_GetRoomListHandler : Handler<TS_GetRoomListHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, type);
    FIELD(std::string, cid);
  };
  // Describes many rooms by columns: entry i of each of the four lists belongs to one room, so
  // they must be equally long and in the same order. The type is given once and holds for all of
  // them.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<std::string>, room_id_list);
    FIELD(int, type);
    FIELD(List<std::string>, cid_list);
    FIELD(List<std::string>, owner_name_list);
    FIELD(List<int>, numbers_list);
  };

 private:
  void OnSuccess() override;
};

// Declares no Request, as there is no room or stage to name: the answer itself lists the types in
// which the player has a room.
struct TS_GetNowJionRoomHandler : Handler<TS_GetNowJionRoomHandler> {
  // Three columns in step, read by one index that runs over types. The other two must not be
  // shorter.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<int>, types);
    FIELD(List<std::string>, room_ids);
    FIELD(List<int>, get_ex_rewards);
  };

 private:
  void OnSuccess() override;
};

// Reads a room again by its id. The answer is the join answer without get_ex_reward, and both are
// stored by the same call.
struct TS_GetRoomDataHandler : Handler<TS_GetRoomDataHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, guid);
    FIELD(int, type);
    FIELD(std::string, cid);
    FIELD(int, all_challenge_times);
    FIELD(int, complete_flag);
    FIELD(int, numbers);
    FIELD(List<std::string>, members);
  };

 private:
  void OnSuccess() override;
};

struct TS_GetRoomMemberDataHandler : Handler<TS_GetRoomMemberDataHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  // One member of the room with heroes and gear. The weapon, armor, accessory and artifact lists
  // share one row type, and SetupOtherPlayerWarehouse takes them by position, so two swapped in
  // that call would still compile.
  struct TS_MemberCharData {
    RECORD(TS_MemberCharData)
    FIELD(std::string, guid);
    FIELD(std::string, username);
    FIELD(std::string, char_sn);
    // Copied into the member's row as it comes. The row's place in the list is decided by the
    // order of the answer, not by this number.
    FIELD(int, pos);
    FIELD(int, complete_flag);
    FIELD(List<Row<t_account_warehouse_char>>, m_chars);
    FIELD(List<Row<t_account_warehouse_spell_book>>, m_books);
    FIELD(List<Row<t_account_warehouse_equip>>, m_weapons);
    FIELD(List<Row<t_account_warehouse_equip>>, m_armors);
    FIELD(List<Row<t_account_warehouse_equip>>, m_accs);
    FIELD(List<Row<t_account_warehouse_equip>>, m_artifacts);
    FIELD(List<Row<t_account_warehouse_char_evo_slot>>, m_evos);
    FIELD(Row<t_account_master_level>, m_master_data);
    FIELD(List<Row<t_account_magic_weapon_values>>, m_magic_weapon_data);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, min_team_level);
    // The order counts: the first five entries become the five places of the room, while the
    // warehouse data of later ones is still stored.
    FIELD(List<Row<TS_MemberCharData>>, member_char_datas);
  };

 private:
  void OnSuccess() override;
};

// Has no OnSuccess of its own, so the answer gets just the handling that Handler gives. It asks by
// stage type, where TS_GetMoreExRewardHandler asks by room.
struct TS_GetMoreRewardHandler : Handler<TS_GetMoreRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, type);
    FIELD(int, reward_time);
  };
  using Response = RewardsResponse;
};

struct TS_GetExRewardHandler : Handler<TS_GetExRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  // One box of the extra reward. Its guid is the one field that TakeTeamStageRewards doesn't copy.
  struct TS_ExRewardData {
    RECORD(TS_ExRewardData)
    FIELD(std::string, guid);
    FIELD(int, reward_time);
    FIELD(int, type);
    FIELD(std::string, cid);
    FIELD(int, reward_type);
    FIELD(int, item_id);
    FIELD(int, amount);
    FIELD(int, get_flag);
  };
  // Built on RewardsResponse, so one answer serves two steps: Handler::OnSuccess runs first, and
  // then reward_datas becomes the list of boxes.
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<TS_ExRewardData>>, reward_datas);
  };

 private:
  void OnSuccess() override;
};

// Changes no room data and no box list here, as it overrides nothing; compare
// TS_GetExRewardHandler, which replaces the list.
struct TS_GetMoreExRewardHandler : Handler<TS_GetMoreExRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
    FIELD(int, reward_time);
  };
  using Response = RewardsResponse;
};

// Needs no room or type, and so declares no Request.
struct TS_CheckExRewardRecordHandler : Handler<TS_CheckExRewardRecordHandler> {
  using Response = RewardsResponse;
};

// What boxes hold, as the screens keep it: nobody's yet.
template <class T> List<Row<t_team_stage_reward_data>> TakeTeamStageRewards(const List<Row<T>>& rewards) {
  // Starts from an empty vector, so an answer without boxes gives an empty list. T can be any row
  // with the seven fields read below.
  List<Row<t_team_stage_reward_data>> taken = std::vector<Row<t_team_stage_reward_data>>();
  for (const auto& r : rewards) {
    // The values go in by position and several are ints, so a swap such as reward_time with type
    // would compile and mix up the boxes. Keep the order of t_team_stage_reward_data.
    taken.push_back(MakeRow(t_team_stage_reward_data{"", r->reward_time, r->type, r->cid, r->reward_type, r->item_id,
                                                     r->amount, r->get_flag}));
  }
  return taken;
}
