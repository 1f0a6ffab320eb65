/*
 * Fills a window with a team in two independent steps: SetLeader writes the name, strength and
 * portrait, and Show fills the five slots and opens the window.
 */
#include "game/pvp/OpponentTeamWindow.h"

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(OpponentTeamWindow)

void OpponentTeamWindow::SetLeader(const std::string& name, const std::string& fight_points, const std::string& cid) {
  m_labelTeamName->SetText(Markup::Harmless(name));
  m_labelFightPoint->SetText(Number(ToInt(fight_points)));
  const auto hero = GameDataSystem::GetCharacterDef(cid);
  // For an unknown cid the frame keeps the sprite it had.
  if (hero) m_spriteBackFrame->SetSprite("circle_frame_" + ListUITools::GetCharRankColor(hero->rank));
  m_textLeaderIcon->Load(GameDataSystem::GetCharHeadTexName(cid) + "_h");
}

void OpponentTeamWindow::Show(const t_account_team& team,
                              const OrderedMap<std::string, Row<t_account_warehouse_char>>& heroes) {
  for (int i = 0; i < std::ssize(m_teamMember); ++i) {
    // Slot i belongs to place i of the team. A place whose hero is not among heroes is hidden, and
    // the others do not move up.
    const auto hero = Lookup(heroes, team.GetCharSn(i));
    m_teamMember[i]->object().SetActive(hero != nullptr);
    if (hero) m_teamMember[i]->Refresh(hero);
  }
  object().SetActive(true);
}
