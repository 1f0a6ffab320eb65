/*
 * Paints one table of the list from its record: owner, hero, seats taken out of five, and
 * portrait.
 */
#include "game/teams/TeamStageSelectRoomInterface.h"

#include "engine/ui/Markup.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"

REGISTER(TeamStageSelectRoomInterface)

void TeamStageSelectRoomInterface::Refresh(const Row<t_team_stage_room_list_data>& room) {
  m_info = room;
  object().name = "Table-" + room->room_id;
  // A player's own words go into a label that reads markup, so they pass through Markup::Harmless
  // first.
  m_labelPlayerName->SetText(Markup::Harmless(room->owner_name));
  m_labelHeroName->SetText(room->hero_name);
  m_labelTeamPeople->SetText("(" + std::to_string(room->numbers) + "/5)");
  m_spriteHeadBg->SetSprite("circle_frame_" + ListUITools::GetCharRankColor(room->hero_rank));
  Cards::Load(m_textureHeadIcon, room->hero_headTexName + "_h");
}
