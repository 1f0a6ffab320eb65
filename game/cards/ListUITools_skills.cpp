/*
 * Lists the icons of a hero's enabled normal or passive skills. Both functions build the hero's
 * battle data in UI mode through DataOf and ask it for one icon per enabled index.
 */
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace ListUITools {

static Row<CharData> DataOf(const std::string& sn) {
  const auto hero = GameDataSystem::GetChar(sn);
  return hero ? GameDataSystem::BuildCharData(hero->cid, hero->rank, hero->level, sn, GameMode::UI_MODE) : nullptr;
}

List<std::string> GetCharNormalSkillData(const std::string& sn) {
  const auto data = DataOf(sn);
  if (!data) return nullptr;
  // Starts as a real empty list, so a hero without enabled skills differs from an unknown hero,
  // who gives null.
  List<std::string> icons = std::vector<std::string>();
  for (const int i : data->GetNormalSpellIndexes_Enabled()) icons.push_back(data->Get_NormalSkill_Icon(i));
  return icons;
}
List<std::string> GetCharPassiveSkillData(const std::string& sn) {
  const auto data = DataOf(sn);
  if (!data) return nullptr;
  List<std::string> icons = std::vector<std::string>();
  for (const int i : data->GetPassiveSpellIndexes_Enabled()) icons.push_back(data->Get_PassiveSkill_Icon(i));
  return icons;
}

}  // namespace ListUITools
