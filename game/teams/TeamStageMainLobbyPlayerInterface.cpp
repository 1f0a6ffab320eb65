/*
 * Draws one seat at the table, either waiting for somebody or with a member's name, head and
 * state. Refresh keeps the row it is given and writes the hero's picture and rank into that same
 * row, so others who hold the row see them too. ShowHead serves both cases.
 */
#include "game/teams/TeamStageMainLobbyPlayerInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"

REGISTER(TeamStageMainLobbyPlayerInterface)

using LanguageStringTable::GetText;

static constexpr auto kNobody = "QVMZ0000";  // a head without a face

void TeamStageMainLobbyPlayerInterface::Refresh(const Row<t_team_stage_member_data>& member, bool is_room_leader) {
  constexpr int kBlue = 3;
  m_info = member;
  // Hidden before the early return below, or an empty seat would keep the button of whoever sat
  // there before.
  m_kickButton->SetActive(false);
  if (member->player_guid == "0") {
    m_labelPlayerName->SetText(GetText("EVENTSTAGE_TEAM_STAGE_WAIT_JOIN_ROOM"));
    m_playerCompleteState->SetText("");
    return ShowHead(kBlue, kNobody);
  }
  // A hero that can't be found gives an empty picture name and the blue rank in the row, while the
  // seat shows the faceless head.
  const auto hero = GameDataSystem::GetChar(member->player_hero_sn);
  member->player_hero_texName = hero ? GameDataSystem::GetCharHeadTexName(hero->cid) : "";
  member->player_hero_rank = hero ? hero->rank : kBlue;
  m_labelPlayerName->SetText(Markup::Harmless(member->player_name));
  ShowHead(member->player_hero_rank, hero ? member->player_hero_texName : kNobody);

  // Only who has not fought yet can be sent away, and only by the owner.
  const bool myself = member->player_guid == GameGlobalVariables::account_guid;
  const bool complete = member->player_complete_flag != 0;
  // The owner sees the button at a member who hasn't fought, and no state beside it. At his own
  // seat, or at one who has fought, he sees the state and no button, as other members do at each
  // taken seat.
  const bool may_go = is_room_leader && !myself && !complete;
  m_kickButton->SetActive(may_go);
  m_playerCompleteState->SetText(may_go     ? ""
                                 : complete ? GetText("EVENTSTAGE_TEAM_STAGE_MISSION_COMPLETE")
                                            : GetText("EVENTSTAGE_TEAM_STAGE_MISSION_NOT_COMPLETE"));
}

// Takes the picture's name without its ending: "QVMZ0000" loads "QVMZ0000_h".
void TeamStageMainLobbyPlayerInterface::ShowHead(int rank, const std::string& texture) {
  m_spriteHeadBg->SetSprite("circle_frame_" + ListUITools::GetCharRankColor(rank));
  Cards::Load(m_textureHeadIcon, texture + "_h");
}
