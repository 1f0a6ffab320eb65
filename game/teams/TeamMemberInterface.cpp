/*
 * Draws one hero's cell and keeps his entry, so that the list can later tell who was pressed.
 * Training takes precedence over the label for being in the team, while the mask covers either
 * case.
 */
#include "game/teams/TeamMemberInterface.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/cards/Cards.h"

REGISTER(TeamMemberInterface)
SPARE_WIDGETS(TeamMemberInterface);

void TeamMemberInterface::Refresh(const Row<UITeamMemberData>& ui_data) {
  m_ui_data = ui_data;
  if (charInfoUnit) charInfoUnit->Refresh(ui_data->now_char);
  Cards::Show(LabelInTeam, ui_data->inTeam && !ui_data->training);
  Cards::Show(spriteTraining, ui_data->training);
  Cards::Show(spriteKarmaHeart, ui_data->relateKarma);
  if (spriteMask) spriteMask->object().SetActive(ui_data->inTeam || ui_data->training);
  Cards::Switch(cross_mask, ui_data->inOtherCrossTeam);
}
