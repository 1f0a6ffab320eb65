/*
 * Keeps the tables of passives and specialities and works out which skills a hero has and which
 * one supports a team. Heroes are found by sn among those owned or by cid among the definitions,
 * and the sn variants lead to the cid ones. The support skill is handled as a position among the
 * hero's normal skills, and a choice kept in the preferences goes before the one from the
 * definition.
 */
#include "game/app/AppPlayerPrefs.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

void SetupCharacterPassive(const List<Row<t_character_passive_data>>& rows) {
  own::m_character_passive_data.clear();
  for (const auto& row : rows) own::m_character_passive_data[row->cid][row->passive_sn] = row->passive_id;
}

void SetupCharacterPassiveUnlock(const List<Row<t_character_passive_unlock_data>>& rows) {
  own::m_character_passive_unlock_data.clear();
  for (const auto& row : rows) AddOnce(own::m_character_passive_unlock_data, row->unlock_order, row->unlock_value);
}

// Null if the hero has no passives. The pointer goes into the table itself, so don't keep it past
// the next SetupCharacterPassive, which clears that table.
const OrderedMap<int, int>* GetCharacterPassive(const std::string& charKey) {
  const auto passives = m_character_passive_data.find(charKey);
  return passives == m_character_passive_data.end() ? nullptr : &passives->second;
}

std::vector<int> GetCharInnateSkillIds(const std::string& a_char_sn) {
  const auto hero = GetChar(a_char_sn);
  return hero ? GetCharInnateSkillIds_byCid(hero->cid) : std::vector<int>();
}

// The order is fixed: normal skills, then passives by number, then the support spell at the end.
// An unknown hero has an empty list.
std::vector<int> GetCharInnateSkillIds_byCid(const std::string& a_cid) {
  const auto hero = GetCharacterDef(a_cid);
  if (!hero) return {};
  const auto normal = hero->skills();
  std::vector<int> skills(normal.begin(), normal.end());
  if (const auto* const passives = GetCharacterPassive(a_cid)) {
    // Passives are expected to be numbered from 1 without gaps, as their count is the limit: three
    // of them are looked up as 1, 2 and 3.
    for (int sn = 1; sn <= static_cast<int>(passives->size()); ++sn) {
      if (const auto passive = passives->find(sn); passive != passives->end()) skills.push_back(passive->second);
    }
  }
  skills.push_back(hero->support_spell_id);
  return skills;
}

int GetCharSupportSkillIdx(const std::string& a_char_sn) {
  const auto hero = GetMyChar(a_char_sn);
  return hero ? GetCharSupportSkillIdx(GetCharacterDef(hero->cid)) : 0;
}

// Built from the cid, not the sn, so heroes with the same cid share one choice per team. Team 2
// and cid "7" give "Team2_7".
std::string SupportSkillKey(int team_id, const std::string& sn) {
  const auto hero = GetChar(sn);
  return hero ? "Team" + std::to_string(team_id) + "_" + hero->cid : "";
}
int GetSupportSkill(int team_id, const std::string& sn) {
  // Without a stored choice the position from the definition counts. The clamp covers both, so a 5
  // becomes 2.
  return std::clamp(AccountPrefsFile::GetInt(SupportSkillKey(team_id, sn), GetCharSupportSkillIdx(sn)), 0, 2);
}

// 0 stands for the first skill, but also for no hero, no support spell or a spell that isn't among
// the skills.
int GetCharSupportSkillIdx(const Row<t_character_data>& char_data) {
  if (!char_data || char_data->support_spell_id <= 0) return 0;
  const auto spells = char_data->skills();
  const auto found = std::find(spells.begin(), spells.end(), char_data->support_spell_id);
  return found == spells.end() ? 0 : static_cast<int>(found - spells.begin());
}

void SetupCharSpecialityData(const List<Row<t_character_speciality_data>>& rows) {
  // Without rows the former table stays, since this comes before the clearing.
  if (!rows) return;
  own::m_character_speciality_data.clear();
  for (const auto& row : rows) {
    // The text key in the row is overwritten by its translation, so a row should go through here
    // once.
    row->c_name = GetStringValue(row->c_name);
    own::m_character_speciality_data[row->cid].push_back(row->speciality_id);
  }
}

void SetupSpecialityDefData(const List<Row<t_speciality_def>>& data_rows) {
  if (!data_rows) return;
  own::m_speciality_def_data.clear();
  for (const auto& row : data_rows) {
    row->description = GetStringValue(row->description);
    AddOnce(own::m_speciality_def_data, row->speciality_id, row);
  }
}

List<Row<t_speciality_def>> GetCharSpecialityByCid(const std::string& cid) {
  List<Row<t_speciality_def>> specialities;
  for (const int id : Lookup(m_character_speciality_data, cid)) specialities.push_back(GetSpecailityDataById(id));
  return specialities;
}

}  // namespace GameDataSystem
