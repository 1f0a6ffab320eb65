/*
 * Paints the tables already held in GameDataSystem and asks the server for nothing. Both public
 * calls end in Refresh_List, which fills in what the card needs to know of the hero, hands the
 * rows to the grid and scrolls back to the start.
 */
#include "game/teams/TeamStageSelectRoomListMgr.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/teams/TeamStageSelectRoomInterface.h"

REGISTER(TeamStageSelectRoomListMgr)

void TeamStageSelectRoomListMgr::Refresh_List_All(int mode) { Refresh_List(mode, nullptr); }
void TeamStageSelectRoomListMgr::Refresh_HeroRoom_List(int mode, const std::string& cid) { Refresh_List(mode, &cid); }

void TeamStageSelectRoomListMgr::Refresh_List(int mode, const std::string* cid) {
  m_genericGrid->OnSetValue = {this, &TeamStageSelectRoomListMgr::Refresh_ListData};
  auto& shown = m_genericGrid->GetListData();
  shown.clear();
  for (const auto& room : Lookup(GameDataSystem::m_team_stage_room_list_data, mode)) {
    // A null cid means no filter, while an empty string is still a filter and matches just rooms
    // with an empty cid.
    if (cid && room->cid != *cid) continue;
    const auto hero = GameDataSystem::GetCharacterDef(room->cid);
    room->hero_name = hero ? hero->c_name : "";
    room->hero_rank = hero ? hero->rank : 0;
    room->hero_headTexName = GameDataSystem::GetCharHeadTexName(room->cid);
    shown.push_back(room);
  }
  m_genericGrid->Refresh();
  m_scrollView->ResetPosition();
}

void TeamStageSelectRoomListMgr::Refresh_ListData(Ref<SceneObject> cell, const GridEntry& entry) {
  cell->GetComponent<TeamStageSelectRoomInterface>()->Refresh(entry.As<t_team_stage_room_list_data>());
}
