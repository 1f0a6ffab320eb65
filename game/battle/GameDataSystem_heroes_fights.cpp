/*
 * Makes the CharData that a fight or a screen works with, from a hero template, the warehouse
 * entry and the tables for growth and attributes. ReLoadCharSettings fills the dictionary of
 * templates and has to run before heroes are built. GetCharSettingById readies a template, and the
 * longest BuildCharData clones it and fills the clone; the shorter ones only pass their values on
 * to it. The GameMode decides whether the warehouse or the caller sets id, rank and level.
 */
#include "engine/assets/Settings.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/CharDataLink.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/settings.h"

namespace GameDataSystem {

Row<CharData> BuildCharData(const std::string& cid, int rank, int level, const Ref<CharDataLink>& data_link,
                            const Ref<CharDataLinkExtra>& data_link_extra, const std::string& warehouse_sn,
                            GameMode gameMode) {
  const auto settings = GetCharSettingById(cid);
  if (!settings) {
    LogWarning("There is no template of the hero " + cid);
    return nullptr;
  }
  // The values of this one hero go into a clone, so the template stays fit for the next.
  const auto data = settings->Clone();
  std::string id = cid;
  const auto hero = GetChar(warehouse_sn);
  if (hero) {
    // Screens also show heroes as they could be.
    if (gameMode != GameMode::UI_MODE) {
      // Outside of UI_MODE an owned hero's entry overrules the caller's cid, rank and level. The
      // template was already chosen by the caller's cid.
      id = hero->cid;
      rank = hero->rank;
      level = hero->level;
    }
    // Skill levels come from the entry in UI_MODE too, unlike rank and level.
    if (hero->spell_sns) {
      data->SetupSpellLevels(
          {hero->spell_lv_1, hero->spell_lv_2, hero->spell_lv_3, hero->passive_lv_1, hero->passive_lv_2});
    }
  }
  // Has to come before the values are worked out, as they depend on the rank. With ranks 3 to 5
  // allowed, 7 becomes 5 and 1 becomes 3; without an info row the rank stays.
  if (const auto info = Lookup(m_character_data_info, id)) rank = std::clamp(rank, info->rank_min, info->rank_max);

  data->m_rank = rank;
  data->m_lv = level;
  // Stands if the hero has no definition; the talent is then 0 and no element is set up.
  data->m_style_type = "char_value_near_attack";
  int talent = 0;
  if (const auto definition = GetCharacterDef(id)) {
    data->m_style_type = definition->style_type;
    talent = definition->talent;
    data->SetupElement(definition->element);
  }

  const int strengthen = hero ? hero->strengthen : 0;
  const auto growth = Get_Growth_Values(id, rank, strengthen);
  if (gameMode == GameMode::UI_MODE) growth->cri = growth->cdr = 0;
  // Two sets of attributes go in: one for the present level and strengthening, and one for the
  // highest level of this rank without strengthening.
  data->SetupValues(id, GetCharAttributeValue(id, rank, level, strengthen, talent),
                    GetCharAttributeValue(id, rank, GetCharMaxLevel(rank, 0), 0, talent), growth, hero, data_link,
                    data_link_extra, gameMode);
  data->m_char_sn = warehouse_sn;
  data->m_star = hero ? hero->star : 0;
  data->m_strengthen = strengthen;
  return data;
}

Row<CharData> BuildCharData(const Ref<CharDataLink>& data_link, const Ref<CharDataLinkExtra>& data_link_extra,
                            const std::string& warehouse_sn, GameMode gameMode) {
  return BuildCharData(data_link->m_char_id, data_link->m_char_rank, data_link->m_char_level, data_link,
                       data_link_extra, warehouse_sn, gameMode);
}

Row<CharData> BuildCharData(const std::string& cid, int rank, int level, const std::string& sn, GameMode gameMode) {
  return BuildCharData(cid, rank, level, nullptr, nullptr, sn, gameMode);
}

int GetCharHpMax(const t_account_warehouse_char& hero, GameMode gameMode) {
  return static_cast<int>(BuildCharData(hero.cid, hero.rank, hero.level, hero.sn, gameMode)->HpMaxFinal());
}

Row<CharData> GetCharSettingById(const std::string& cid) {
  const auto data = Lookup(m_char_settings_dict, cid);
  if (data) {
    // The final values start out equal to the basic ones, on the template itself, so a clone made
    // from it begins with them.
    data->m_atk_final = data->m_atk;
    data->m_def_final = data->m_def;
    data->m_rev_final = data->m_rev;
    data->m_hp_max_final = data->m_hp_max_final_temp = data->m_hp_max_init;
  }
  return data;
}

std::string GetCharHeadTexName(const std::string& cid) {
  const auto data = GetCharSettingById(cid);
  // An unknown hero and one without an icon both give a warning and an empty name.
  if (!data || data->m_char_icon.empty()) LogWarning("There is no portrait of the hero " + cid);
  return data ? data->m_char_icon : "";
}

void ReLoadCharSettings() {
  // Emptied before the load, so a failed load leaves no templates to look up.
  own::m_char_settings_dict.clear();
  const auto settings = Settings::Get<CharSettings>("CharSettings");
  if (!settings) return LogError("There are no hero templates");
  own::m_CharSettings = settings;
  int index = 0;
  for (const auto& data : settings->m_CharList) {
    if (data && !data->m_id.empty()) {
      AddOnce(own::m_char_settings_dict, data->m_id, data);
    } else {
      LogWarning("The hero template " + std::to_string(index) + " has no id");
    }
    // Counts skipped entries too, so the number in the warning is the place in m_CharList.
    ++index;
  }
  // Needs m_CharSettings from above, as it goes through that list.
  SetupCharSettingsWithDatabase();
}

void SetupCharSettingsWithDatabase() {
  if (!m_CharSettings) return;
  for (const auto& data : m_CharSettings->m_CharList) {
    if (!data) {
      LogWarning("A hero template is empty");
    } else if (const auto name = m_character_names.find(data->m_id); name != m_character_names.end()) {
      // A template whose id has no entry in m_character_names keeps its own name.
      data->m_name = name->second;
    }
  }
}

}  // namespace GameDataSystem
