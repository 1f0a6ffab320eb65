/*
 * Turns the server's answers about team stage rooms into the game's own data. The create, join,
 * room data and kick answers all end in UpdateTeamStageRoomData, and each fills what its answer
 * leaves out from the request that was sent. Exit and close drop a room by its stage type, the
 * same key under which the joined rooms and the extra reward flags are kept. The member answer
 * stores the others' heroes and gear and then builds a list of five places for the room.
 */
#include "game/net/operations/team_stages.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(328, TS_CreateRoomHandler)
ENTER_HANDLER(329, TS_JoinRoomHandler)
ENTER_HANDLER(330, TS_ExitRoomHandler)
ENTER_HANDLER(331, TS_CloseRoomHandler)
ENTER_HANDLER(332, TS_KickRoomMemberHandler)
ENTER_HANDLER(335, TS_GetRoomListHandler)
ENTER_HANDLER(336, TS_GetNowJionRoomHandler)
ENTER_HANDLER(337, TS_GetRoomDataHandler)
ENTER_HANDLER(338, TS_GetRoomMemberDataHandler)
ENTER_HANDLER(339, TS_GetMoreRewardHandler)
ENTER_HANDLER(340, TS_GetExRewardHandler)
ENTER_HANDLER(341, TS_GetMoreExRewardHandler)
ENTER_HANDLER(342, TS_CheckExRewardRecordHandler)

using namespace GameDataSystem;

// ---- The player's rooms, one for each kind of stage

void TS_GetNowJionRoomHandler::OnSuccess() {
  const auto& r = response();
  // Both maps are emptied first, so a type that the answer no longer lists doesn't keep its old
  // room or flag.
  own::m_team_stage_now_room_join.clear();
  own::m_team_stage_already_get_ex_reward_dic.clear();
  for (std::size_t i = 0; i < r.types.size(); ++i) {
    // The three lists run in step and must be equally long. With types {1, 3} and room_ids {"a",
    // "b"}, room "b" goes under type 3.
    own::m_team_stage_now_room_join[r.types[i]] = r.room_ids[i];
    own::m_team_stage_already_get_ex_reward_dic[r.types[i]] = r.get_ex_rewards[i];
  }
}

void TS_CreateRoomHandler::OnSuccess() {
  const auto& r = response();
  // A create answer has no owner, type or cid, so they come from the request: whoever sent it owns
  // the new room.
  UpdateTeamStageRoomData(r.room_id, sent().account_guid, sent().type, sent().cid, r.all_challenge_times,
                          r.complete_flag, r.numbers, r.members);
  own::m_team_stage_already_get_ex_reward_dic[sent().type] = r.get_ex_reward;
}
void TS_JoinRoomHandler::OnSuccess() {
  const auto& r = response();
  UpdateTeamStageRoomData(sent().room_id, r.guid, r.type, r.cid, r.all_challenge_times, r.complete_flag, r.numbers,
                          r.members);
  // The type must come from the answer here, because a join request knows just the room's id.
  own::m_team_stage_already_get_ex_reward_dic[r.type] = r.get_ex_reward;
}
void TS_GetRoomDataHandler::OnSuccess() {
  const auto& r = response();
  UpdateTeamStageRoomData(sent().room_id, r.guid, r.type, r.cid, r.all_challenge_times, r.complete_flag, r.numbers,
                          r.members);
}
// Only its owner sends others away.
void TS_KickRoomMemberHandler::OnSuccess() {
  const auto& r = response();
  UpdateTeamStageRoomData(sent().room_id, sent().account_guid, r.type, r.cid, r.all_challenge_times, r.complete_flag,
                          r.numbers, r.members);
}
void TS_ExitRoomHandler::OnSuccess() { RemoveTeamStageRoom(response().type); }
void TS_CloseRoomHandler::OnSuccess() { RemoveTeamStageRoom(response().type); }

// ---- Rooms of others, and who is in the player's

void TS_GetRoomListHandler::OnSuccess() {
  const auto& r = response();
  // The reset goes by the type that was asked for and comes before the loop, so it happens even
  // when no room is listed.
  ResetTeamStageRoomListData(sent().type);
  for (std::size_t i = 0; i < r.room_id_list.size(); ++i) {
    UpdateTeamStageRoomListData(r.room_id_list[i], r.type, r.cid_list[i], r.owner_name_list[i], r.numbers_list[i]);
  }
}

void TS_GetRoomMemberDataHandler::OnSuccess() {
  const auto& members = response().member_char_datas;
  for (const auto& m : members) {
    SetupOtherPlayerWarehouse(m->m_chars, m->m_books, m->m_weapons, m->m_armors, m->m_accs, m->m_artifacts, m->m_evos);
    SetupOtherPlayerMasterData(m->m_master_data);
    SetupOthersMagicWeaponData(m->m_magic_weapon_data);
  }
  own::m_team_stage_now_room_members_data = std::vector<Row<t_team_stage_member_data>>();
  // The list gets five rows whatever the answer holds. With three members, places 0 to 2 are
  // filled and places 3 and 4 become blanks with position 5 and guid "0"; a sixth member would get
  // no row.
  for (std::size_t place = 0; place < 5; ++place) {
    const auto member = MakeRow<t_team_stage_member_data>();
    if (place < members.size()) {
      member->player_hero_sn = members[place]->char_sn;
      member->player_name = members[place]->username;
      member->player_complete_flag = members[place]->complete_flag;
      member->player_pos = members[place]->pos;
      member->player_guid = members[place]->guid;
    } else {
      member->player_pos = 5;
      member->player_guid = "0";
    }
    own::m_team_stage_now_room_members_data.push_back(member);
  }
  m_team_stage_now_room_min_level = response().min_team_level;
}

void TS_GetExRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  // Replaces the list of the last answer, so boxes from two rooms don't mix.
  own::m_team_stage_now_ex_reward_data_list = TakeTeamStageRewards(response().reward_datas);
}
