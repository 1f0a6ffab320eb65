#include "engine/formats/Text.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/StringUtility.h"
#include "game/battle/CharData.h"
#include "game/battle/SpellParametersMono.h"
#include "game/battle/hud/UISkills.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

namespace ListUITools {

static Row<CharData> DataOf(const std::string& sn) {
  const auto hero = GameDataSystem::GetChar(sn);
  return hero ? GameDataSystem::BuildCharData(hero->cid, hero->rank, hero->level, sn, GameMode::UI_MODE) : nullptr;
}

// ---- Panels

void SelectCharSupportSkill(const Cell& panel, const std::string& sn) {
  const auto skills = panel ? panel->GetComponent<UISkills>() : nullptr;
  const auto hero = sn == "0" ? nullptr : GameDataSystem::GetChar(sn);
  const auto def = hero ? GameDataSystem::GetCharacterDef(Join("-", hero->cid, hero->rank)) : nullptr;
  if (!skills || !def) return;
  const auto data = GameDataSystem::BuildCharData(def->cid, def->rank, 1, "", GameMode::UI_MODE);
  if (!data) return;
  skills->SetCharNormalSkill({GameDataSystem::GetItemDef(def->spell_id_1), GameDataSystem::GetItemDef(def->spell_id_2),
                              GameDataSystem::GetItemDef(def->spell_id_3)},
                             data->Spell_Spell_Ids, hero->spell_lvs, GameDataSystem::GetCharSupportSkillIdx(sn));
}

void SetCharSkillDetail(const Cell& cell, const std::string& sn, const std::string& spell_name) {
  const auto skills = UITools::GetComponentInChild<UISkills>(cell, "Skill");
  if (!skills) return;
  if (sn == "0") return skills->SetCharSkillDetail("", {}, spell_name, 0);
  const auto hero = GameDataSystem::GetChar(sn);
  const auto def = hero ? GameDataSystem::GetCharacterDef(hero->cid) : nullptr;
  if (!def) return;
  const int support = GameDataSystem::GetCharSupportSkillIdx(sn);
  const auto spell = GameDataSystem::GetItemDef(support < 1 ? def->spell_id_1 : def->support_spell_id);
  skills->SetCharSkillDetail(sn, GetCharNormalSkillData(sn), spell ? spell->c_name : "", support);
}

List<std::string> GetCharNormalSkillData(const std::string& sn) {
  const auto data = DataOf(sn);
  if (!data) return nullptr;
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
