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

using StringUtility::Replace;

namespace {

std::string TwoPlaces(float value) { return Format("{0:0.00}", value).text; }
std::string Message(const char* key) { return StringTable::GetStringByKey(key); }

Row<CharData> DataOf(const std::string& sn) {
  const auto hero = GameDataSystem::GetChar(sn);
  return hero ? GameDataSystem::BuildCharData(hero->cid, hero->rank, hero->level, sn, GameMode::UI_MODE) : nullptr;
}

}  // namespace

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

// ---- Descriptions

SkillDescription GetSkillDescription(const t_item_data& book, const SpellParametersMono& spell, int level,
                                     bool normal_skill, bool show_cd) {
  if (!normal_skill) {
    return {FormatPassiveSkillDes(book.description, false, level, false),
            FormatPassiveSkillDes(book.sub_description, true, level, true), ""};
  }
  const auto growth = spell.m_SpellGrowthParam.get();
  const auto values = growth ? growth->GetSpellAffectParameter(level) : nullptr;
  const float cd = spell.m_SpellCdTime - (values ? values->m_decSpellCD : 0);
  auto end = Message("PERIOD");
  if (show_cd) end += StringUtility::StringFormat(Message("CD_TIME_SPELL_PLUS") + end, TwoPlaces(cd));
  const auto fill = [&](const std::string& text) { return FormatNormalSkillDes(text + end, values.get()); };
  return {fill(book.description), fill(book.sub_description),
          growth ? ConvertSkillGrowthTypeToText(growth->GetSpellAffectTypeByLevel(level + 1)) : ""};
}

std::string FormatNormalSkillDes(std::string text, const SpellAffectParameter* values) {
  struct Place {
    const char* name;
    GrowthType type;
    float SpellAffectParameter::*value;
  };
  static const Place places[] = {{"[D]", GrowthType::DamageValue, &SpellAffectParameter::m_damageValue},
                                 {"[DP]", GrowthType::DamagePower, &SpellAffectParameter::m_damagePower},
                                 {"[DUR]", GrowthType::AuraExitTime, &SpellAffectParameter::m_auraExitTime},
                                 {"[HP]", GrowthType::HealPower, &SpellAffectParameter::m_healPower},
                                 {"[H]", GrowthType::HealValue, &SpellAffectParameter::m_healValue},
                                 {"[DT]", GrowthType::AuraDotPower, &SpellAffectParameter::m_auraDotPower},
                                 {"[CD]", GrowthType::DecSpellCD, &SpellAffectParameter::m_decSpellCD}};
  for (const auto& place : places) {
    Replace(text, place.name, values ? ConvertNormalSkillParamToText(place.type, values->*place.value) : "");
  }
  return text;
}

std::string ConvertNormalSkillParamToText(GrowthType type, float value) {
  if (value == 0 || std::isnan(value)) return "";
  std::string text;
  switch (type) {
    case GrowthType::DamagePower:
    case GrowthType::HealPower:
    case GrowthType::AuraDotPower:
      text = TwoPlaces(value * 0.01f) + "%";
      break;
    case GrowthType::DamageValue:
    case GrowthType::HealValue:
      text = ToText(value) + LanguageStringTable::GetText("POINT");
      break;
    case GrowthType::AuraExitTime:
      text = TwoPlaces(value) + LanguageStringTable::GetText("SECONDS");
      break;
    default:
      return "";
  }
  return "([00FF00]+" + text + "[-])";
}

std::string ConvertSkillGrowthTypeToText(GrowthType type) {
  switch (type) {
    case GrowthType::DamageValue:
    case GrowthType::DamagePower:
      return LanguageStringTable::GetText("SKILL_DAMAGE_UP");
    case GrowthType::HealPower:
    case GrowthType::HealValue:
      return LanguageStringTable::GetText("SKILL_HEAL_UP");
    case GrowthType::AuraExitTime:
      return LanguageStringTable::GetText("SKILL_DURATION");
    case GrowthType::AuraDotPower:
      return LanguageStringTable::GetText("SKILL_DOT");
    case GrowthType::DecSpellCD:
      return LanguageStringTable::GetText("SKILL_DEC_CD");
    default:
      return "";
  }
}

// "heals @10#2@ points": 10 at first, and 2 more with each level. "[B]" stands for what only holds in fights.
std::string FormatPassiveSkillDes(const std::string& text, bool total, int level, bool sub) {
  std::string made;
  const auto pieces = Split(text, "@");
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    if (i % 2 == 0) {
      made += pieces[i];
      continue;
    }
    const auto numbers = Split(pieces[i], "#");
    const float base = ToFloat(numbers[0]);
    const float bonus = static_cast<float>(level) * (numbers.size() > 1 ? ToFloat(numbers[1]) : 0);
    made += total ? "[00FF00]" + ToText(base + bonus) + "[-]" : "[FFFFFF]" + ToText(bonus) + "[-]";
  }
  Replace(made, "[H]", "");
  if (sub) {
    Replace(made, "[B]", "");
    return made;
  }
  Replace(made, "\r", "");
  Replace(made, "\n", Message("COMMA"));
  Replace(made, "[B]", Message("WHEN_BATTLE") + Message("COMMA"));
  return made + Message("PERIOD");
}

}  // namespace ListUITools
