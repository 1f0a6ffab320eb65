/*
 * Turns the effect types of items and their values into text for labels: a name by way of a
 * message key, a number with or without a percent sign, an aura's description. A type or aura that
 * isn't found gives a marker with its type or id in it, so the label still shows something. The
 * table of names and the switch for percentages are separate, so a new effect has to be considered
 * in both.
 */
#include "game/cards/EquipDesLabel.h"

#include "engine/formats/Text.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/StringTable.h"

// A flat effect and its percentage can share a message, as HP and HP_P do; then only the sign
// added by Number tells them apart. ItemHintUnit::ShowValues leaves out types that have no entry
// here.
const std::map<int, std::string> EquipDesLabel::m_DesDict{
    {ITEM_EFFECT::HP, "HP"},
    {ITEM_EFFECT::HP_P, "HP"},
    {ITEM_EFFECT::ATK, "ATK"},
    {ITEM_EFFECT::ATK_P, "ATK"},
    {ITEM_EFFECT::DEF, "DEF"},
    {ITEM_EFFECT::DEF_P, "DEF"},
    {ITEM_EFFECT::REV, "REV"},
    {ITEM_EFFECT::REV_P, "REV"},
    {ITEM_EFFECT::CRI, "CRI"},
    {ITEM_EFFECT::CDR, "CDR"},
    {ITEM_EFFECT::ANTI_CRI, "ANTI_CRI"},
    {ITEM_EFFECT::DEX, "DEX"},
    {ITEM_EFFECT::SPD, "SPD"},
    {ITEM_EFFECT::DMG, "DMG"},
    {ITEM_EFFECT::DMG_P, "DMG_P"},
    {ITEM_EFFECT::BE_DMG, "BE_DMG"},
    {ITEM_EFFECT::BE_DMG_P, "BE_DMG_P"},
    {ITEM_EFFECT::HEAL, "HEAL"},
    {ITEM_EFFECT::HEAL_P, "HEAL_P"},
    {ITEM_EFFECT::BE_HEAL, "BE_HEAL"},
    {ITEM_EFFECT::BE_HEAL_P, "BE_HEAL_P"},
    {ITEM_EFFECT::BREAK_ARMOR, "BREAK_ARMOR"},
    {ITEM_EFFECT::AURA_ASSET, "AURA_ASSET"},
    {ITEM_EFFECT::MATERIAL, "MATERIAL"},
    {ITEM_EFFECT::AP, "FORCE_AP"},
    {ITEM_EFFECT::FEAT_POINT, "FORCE_FEAT_POINT"},
    {ITEM_EFFECT::GOW, "FORCE_GOW"},
    {ITEM_EFFECT::CRI_P, "CRI_P"},
    {ITEM_EFFECT::CDR_P, "CDR_P"},
    {ITEM_EFFECT::ANTI_CRI_P, "ANTI_CRI_P"},
};

std::string EquipDesLabel::Name(int type) {
  const auto key = m_DesDict.find(type);
  return key == m_DesDict.end() ? "BASE_TYPE_" + std::to_string(type) : StringTable::GetStringByKey(key->second);
}

// A type not listed here is shown as a plain number: 250 reads as 250 and not as 2.5%.
bool EquipDesLabel::CheckPercentage(int type) {
  switch (type) {
    case ITEM_EFFECT::HP_P:
    case ITEM_EFFECT::ATK_P:
    case ITEM_EFFECT::DEF_P:
    case ITEM_EFFECT::REV_P:
    case ITEM_EFFECT::DMG_P:
    case ITEM_EFFECT::BE_DMG_P:
    case ITEM_EFFECT::HEAL_P:
    case ITEM_EFFECT::BE_HEAL_P:
    case ITEM_EFFECT::CRI_P:
    case ITEM_EFFECT::CDR_P:
    case ITEM_EFFECT::ANTI_CRI_P:
      return true;
    default:
      return false;
  }
}

std::string EquipDesLabel::Number(int type, int value) {
  return CheckPercentage(type) ? ToText(static_cast<float>(value) * 0.01f) + "%" : ::Number(value);
}

std::string EquipDesLabel::Aura(const std::string& aura_id) {
  const auto aura = Lookup(GameDataSystem::m_aura_dict, aura_id);
  return aura ? aura->aura_description : "NOT_FOUND:" + aura_id;
}
