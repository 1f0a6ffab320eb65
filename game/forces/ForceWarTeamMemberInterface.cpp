/*
 * Fills one hero's cell in the list: the health bar, the marks of the fallen, and a mask over
 * whoever can't be picked.
 */
#include "game/forces/ForceWarTeamMemberInterface.h"

#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarHealth.h"
#include "game/forces/ForceWarTeamMemberList.h"

REGISTER(ForceWarTeamMemberInterface)

void ForceWarTeamMemberInterface::Refresh(const Row<UITeamMemberData>& ui_data) {
  TeamMemberInterface::Refresh(ui_data);
  // The cast is unchecked, so each row must be a UITowerTeamMemberData, as ForceWarTeamMemberList
  // makes them. Its hp is a percentage: 45 fills the bar to 0.45.
  const float hp = static_cast<const UITowerTeamMemberData&>(*ui_data).hp;
  const int limit = ForceWarLevelLimit();
  const bool fallen = hp <= 0, young = ui_data->now_char->level < limit;
  spriteHp->object().SetActive(true);
  ShowWarHealth(spriteHp, hp / 100);
  LabelDead->SetActive(fallen);
  m_DieTipSp->SetActive(fallen);
  // The mask covers all three obstacles, but a fallen hero gets no reason here, as LabelDead
  // already tells it.
  spriteMask->object().SetActive(fallen || young || ui_data->inTeam);
  LabelState->SetActive(!fallen && (young || ui_data->inTeam));
  Label_State->SetText(young ? LanguageStringTable::GetText("FORCE_NEED_LEVEL", limit)
                             : LanguageStringTable::GetText("FORCE_IN_TEAM"));
}
