/*
 * Writes both players' names when their icons are set. The opponent's name has a different source
 * in each mode, and in a mode without one the label keeps its text. Each name passes through
 * Markup::Harmless before it reaches a label.
 */
#include "game/battle/hud/PvpbFightUI.h"

#include "engine/ui/Markup.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"

REGISTER(PvpbFightUI)

void PvpbFightUI::Awake() {
  Listen(this, Event::CHAR_ICON_SET,
         [this](GameEvent&) { m_user_name_label->SetText(Markup::Harmless(GameGlobalVariables::account_username)); });
  Listen(this, Event::OPPONENT_ICON_SET, &PvpbFightUI::SetOpponentName);
}

void PvpbFightUI::SetOpponentName() {
  using namespace GameDataSystem;
  if (GameGlobalMode::IsPvpbMode()) {
    std::string name;
    for (const auto& opponent : m_pvpb_match_opponents_data) {
      // The first opponent with the current team's guid gives the name. If none matches it stays
      // empty, which clears the label unless this is a revenge fight.
      if (name.empty() && m_pvpb_opponent_team && opponent->guid == m_pvpb_opponent_team->guid)
        name = opponent->username;
    }
    m_opponent_name_label->SetText(
        Markup::Harmless(GameGlobalVariables::m_bRevengeModeFlag ? m_now_revenge_opp_name : name));
  } else if (GameGlobalMode::IsExpeditionMode() && !m_pvpc_stage_records.empty()) {
    // The latest record is the last one; the check above keeps the index from wrapping round on an
    // empty list.
    m_opponent_name_label->SetText(Markup::Harmless(m_pvpc_stage_records[m_pvpc_stage_records.size() - 1]->username));
  } else if (GameGlobalMode::IsArtifactMode() && m_pvp_af_now_opponent_team) {
    const auto opponent =
        Lookup(m_pvp_af_opponent_data, m_pvp_af_now_artifact_piece_id, m_pvp_af_now_opponent_team->guid);
    if (opponent) m_opponent_name_label->SetText(Markup::Harmless(opponent->team_name));
  }
}
