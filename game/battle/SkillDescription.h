// What fights and lists say alike of heroes: what a skill does, and the colour of a rank.
#pragma once

#include "game/battle/SpellTypes.h"
#include "game/data/records/items.h"

struct SpellAffectParameter;
struct SpellParametersMono;

namespace ListUITools {

Colour GetCharRankTintColor(int rank);

struct SkillDescription {
  std::string main, sub;
  std::string level_up;  // what the next level improves
};
SkillDescription GetSkillDescription(const t_item_data& book, const SpellParametersMono& spell, int level,
                                     bool normal_skill, bool show_cd);
std::string FormatNormalSkillDes(std::string text, const SpellAffectParameter* values);
std::string FormatPassiveSkillDes(const std::string& text, bool total, int level, bool sub);
std::string ConvertNormalSkillParamToText(GrowthType type, float value);
std::string ConvertSkillGrowthTypeToText(GrowthType type);

}  // namespace ListUITools
