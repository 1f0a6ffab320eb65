/*
 * Builds the texts that describe a skill, from templates in its book. For a normal skill, markers
 * such as [D] give way to what the spell's growth adds at this level, and the cooldown may follow.
 * For the others, numbers between @ signs are worked out from the level. The results carry colour
 * tags such as [00FF00], closed by [-].
 */
#include "game/battle/SkillDescription.h"

#include "engine/formats/Text.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/battle/SpellParametersMono.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

namespace ListUITools {

using StringUtility::Replace;

static std::string TwoPlaces(float value) { return Format("{0:0.00}", value).text; }
static std::string Message(const char* key) { return StringTable::GetStringByKey(key); }

// The colour follows the display rank from the game data, not the rank passed in; display ranks
// outside 2 to 6 give white.
Colour GetCharRankTintColor(int rank) {
  switch (GameDataSystem::GetCharDisplayRank(rank)) {
    case 2:
      return {0, 1, 0, 1};
    case 3:
      return {68 / 255.0f, 170 / 255.0f, 1, 1};
    case 4:
      return {215 / 255.0f, 0, 1, 1};
    case 5:
      return {1, 175 / 255.0f, 0, 1};
    case 6:
      return {1, 0, 0, 1};
    default:
      return Colour(1);
  }
}

SkillDescription GetSkillDescription(const t_item_data& book, const SpellParametersMono& spell, int level,
                                     bool normal_skill, bool show_cd) {
  if (!normal_skill) {
    // The main text shows only what the level adds, the sub text the total with the base.
    return {FormatPassiveSkillDes(book.description, false, level, false),
            FormatPassiveSkillDes(book.sub_description, true, level, true), ""};
  }
  const auto growth = spell.m_SpellGrowthParam.get();
  const auto values = growth ? growth->GetSpellAffectParameter(level) : nullptr;
  // Without growth values for this level the cooldown stays as the spell has it.
  const float cd = spell.m_SpellCdTime - (values ? values->m_decSpellCD : 0);
  auto end = Message("PERIOD");
  // The right side is put together before end grows: one period closes the description, then the
  // cooldown follows with a period of its own.
  if (show_cd) end += StringUtility::StringFormat(Message("CD_TIME_SPELL_PLUS") + end, TwoPlaces(cd));
  // The ending is added before the markers are replaced, so a marker in it would be filled as
  // well.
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
  // Ties each marker to the growth type that decides its wording and to the field that holds its
  // number. A new marker needs a row here and a case in ConvertNormalSkillParamToText, or it is
  // replaced by nothing.
  static const Place places[] = {{"[D]", GrowthType::DamageValue, &SpellAffectParameter::m_damageValue},
                                 {"[DP]", GrowthType::DamagePower, &SpellAffectParameter::m_damagePower},
                                 {"[DUR]", GrowthType::AuraExitTime, &SpellAffectParameter::m_auraExitTime},
                                 {"[HP]", GrowthType::HealPower, &SpellAffectParameter::m_healPower},
                                 {"[H]", GrowthType::HealValue, &SpellAffectParameter::m_healValue},
                                 {"[DT]", GrowthType::AuraDotPower, &SpellAffectParameter::m_auraDotPower},
                                 {"[CD]", GrowthType::DecSpellCD, &SpellAffectParameter::m_decSpellCD}};
  for (const auto& place : places) {
    // Without values the markers are still taken out, so that no reader sees them.
    Replace(text, place.name, values ? ConvertNormalSkillParamToText(place.type, values->*place.value) : "");
  }
  return text;
}

std::string ConvertNormalSkillParamToText(GrowthType type, float value) {
  // No growth shows nothing at all, rather than a bonus of zero.
  if (value == 0 || std::isnan(value)) return "";
  std::string text;
  switch (type) {
    case GrowthType::DamagePower:
    case GrowthType::HealPower:
    case GrowthType::AuraDotPower:
      // Powers count in hundredths of a percent: 1250 becomes 12.50%.
      text = TwoPlaces(value * 0.01f) + "%";
      break;
    case GrowthType::DamageValue:
    case GrowthType::HealValue:
      text = Number(value) + LanguageStringTable::GetText("POINT");
      break;
    case GrowthType::AuraExitTime:
      text = TwoPlaces(value) + LanguageStringTable::GetText("SECONDS");
      break;
    default:
      // DecSpellCD ends here, so [CD] vanishes from the text; GetSkillDescription has already
      // taken the reduction off the cooldown.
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
    // Splitting at @ puts plain text at even places and numbers at odd ones. A text that begins
    // with a number therefore needs an empty first piece.
    if (i % 2 == 0) {
      made += pieces[i];
      continue;
    }
    const auto numbers = Split(pieces[i], "#");
    const float base = ToFloat(numbers[0]);
    // With 10#2 at level 3 the bonus is 6 and the total 16. A piece without # has no growth, so
    // its bonus is 0.
    const float bonus = static_cast<float>(level) * (numbers.size() > 1 ? ToFloat(numbers[1]) : 0);
    made += total ? "[00FF00]" + Number(base + bonus) + "[-]" : "[FFFFFF]" + Number(bonus) + "[-]";
  }
  Replace(made, "[H]", "");
  if (sub) {
    // The sub text keeps its line breaks and gets no closing period.
    Replace(made, "[B]", "");
    return made;
  }
  // Goes before the line breaks are replaced, or a carriage return would be left beside each
  // comma.
  Replace(made, "\r", "");
  Replace(made, "\n", Message("COMMA"));
  Replace(made, "[B]", Message("WHEN_BATTLE") + Message("COMMA"));
  return made + Message("PERIOD");
}

}  // namespace ListUITools
