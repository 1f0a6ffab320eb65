/*
 * Leads the player from the event menu to a team room. Enter notes the kind of table and asks
 * which rooms have been joined; the answer either opens the menu without a room or fetches the
 * joined room first. m_nowSelectMode carries the kind across both requests, and a failed answer
 * ends the chain.
 */
#include "game/events/EventStageTeamFightUIMgr.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/net/AppNetworkSystem_team_stages.h"
#include "game/teams/GameEventDef_teams.h"

REGISTER(EventStageTeamFightUIMgr)

void EventStageTeamFightUIMgr::EnterTeamStageRoom() {
  const auto& room = GameDataSystem::m_team_stage_now_room_data;
  // Only a cached room of the normal kind leads there; no room at all counts as hard.
  Enter(room && room->type == kNormal ? kNormal : kHard);
}

void EventStageTeamFightUIMgr::Enter(int kind) {
  MenuSoundManager::PlaySound("OPEN");
  m_nowSelectMode = kind;
  AppNetworkSystem::TS_GetNowJionRoom({this, &EventStageTeamFightUIMgr::GetNowJionRoom_Callback});
}

void EventStageTeamFightUIMgr::GetNowJionRoom_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  auto& room = GameDataSystem::own::m_team_stage_now_room_data;
  // A fresh record drops what was known of an earlier room. It keeps the kind, which
  // EnterTeamStageRoom reads next time.
  room = MakeRow<t_team_stage_room_data>();
  room->type = m_nowSelectMode;
  const auto joined = Lookup(GameDataSystem::m_team_stage_now_room_join, m_nowSelectMode);
  if (joined.empty()) return ShowRoom("");
  room->room_id = joined;
  AppNetworkSystem::TS_GetRoomData(joined, {this, &EventStageTeamFightUIMgr::GetRoomData_Callback});
}

void EventStageTeamFightUIMgr::GetRoomData_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  const auto joined = Lookup(GameDataSystem::m_team_stage_now_room_join, m_nowSelectMode);
  GameDataSystem::own::m_team_stage_now_room_data = Lookup(GameDataSystem::m_team_stage_room_data, m_nowSelectMode);
  ShowRoom(joined);
}

// Without a room: all that can be joined.
void EventStageTeamFightUIMgr::ShowRoom(const std::string& room_id) {
  dispatchEvent(Event::SHOW_TEAM_STAGE_ROOM_MENU,
                {.iData = m_nowSelectMode, .strData = room_id, .bData = !room_id.empty()});
}
