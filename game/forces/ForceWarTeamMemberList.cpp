#include "game/forces/ForceWarTeamMemberList.h"

#include "engine/assets/SceneCompletion.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarHealth.h"
#include "game/tutorial/TeachingDef.h"

REGISTER(ForceWarTeamMemberList)
REGISTER(ForceWarTeamMemberInterface)
SPARE_WIDGETS(ForceWarTeamMemberInterface);

int ForceWarLevelLimit() { return GameDataSystem::GetUnlockLevel(static_cast<int>(TeachingDef::FORCE_WAR)); }

Row<UITeamMemberData> ForceWarTeamMemberList::SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                                                  const t_character_data& char_data,
                                                                  SORTING_TYPE sort_type) {
  auto entry = MakeRow(UITowerTeamMemberData());
  static_cast<UITeamMemberData&>(*entry) = *TeamMemberListMgr::SetUITeamMemberData(now_char, char_data, sort_type);
  entry->hp = 100 * WarHealth(*now_char);
  const bool fallen = entry->hp <= 0;
  entry->sortName = (fallen == m_fallen_first ? "0-" : "1-") + entry->sortName;
  return entry;
}

void ForceWarTeamMemberInterface::Refresh(const Row<UITeamMemberData>& ui_data) {
  TeamMemberInterface::Refresh(ui_data);
  const float hp = static_cast<const UITowerTeamMemberData&>(*ui_data).hp;
  const int limit = ForceWarLevelLimit();
  const bool fallen = hp <= 0, young = ui_data->now_char->level < limit;
  spriteHp->object().SetActive(true);
  ShowWarHealth(spriteHp, hp / 100);
  LabelDead->SetActive(fallen);
  m_DieTipSp->SetActive(fallen);
  spriteMask->object().SetActive(fallen || young || ui_data->inTeam);
  LabelState->SetActive(!fallen && (young || ui_data->inTeam));
  Label_State->SetText(young ? StringUtility::StringFormat(LanguageStringTable::GetText("FORCE_NEED_LEVEL"), limit)
                             : LanguageStringTable::GetText("FORCE_IN_TEAM"));
}
