/*
 * Fills a panel of labels with a hero's finished values, what destiny adds to them, the destiny
 * levels and the talent. Refresh has a CharData built from the account's row in UI mode and reads
 * the values and gains from it, while the destiny levels come straight from the row and the talent
 * from the hero's definition. The small helpers above Refresh turn the gains and destiny levels
 * into coloured text.
 */
#include "game/cards/CharCapabilityUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/battle/CharData.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"

REGISTER(CharCapabilityUnit)
SPARE_WIDGETS(CharCapabilityUnit);

// Without a gain the text is empty, which blanks the label instead of leaving a +0 in it.
static std::string Gain(const std::string& number, bool any) { return any ? "[4F8A3A]+" + number + "[-]" : ""; }
static std::string Gain(float value) {
  // The whole number is tested, not the float, so a gain that comes out as 0 shows nothing.
  const int whole = CutToInt(value);
  return Gain(Number(whole), whole >= 1);
}
// A percentage is tested as it is, with no whole number needed: 0.5 shows as +0.5%.
static std::string GainPercent(float value) { return Gain(StringUtility::StringFormat("{0:F1}%", value), value > 0); }

// A level below 1 keeps the label's own colour, one below the cap is green, and one at the cap or
// above it is red. Refresh passes the hero's level as the cap, so for a hero of level 20 a destiny
// of 5 is green and one of 20 is red.
static std::string DestinyLevel(int level, int most) {
  const auto number = std::to_string(level);
  return LanguageStringTable::GetText("CHARACTER_24_LEVEL") +
         (level < 1 ? number + " " : (level < most ? "[4F8A3A]" : "[B8402F]") + number + "[-]");
}

void CharCapabilityUnit::Refresh(const Row<t_account_warehouse_char>& hero) {
  const auto data = GameDataSystem::BuildCharData(hero->cid, hero->rank, hero->level, hero->sn, GameMode::UI_MODE);
  if (!data) return LogWarning("CharData is NULL!!! CID : " + hero->cid);
  const auto def = GameDataSystem::GetCharacterDef(hero->cid);
  // Both lookups are checked before the first label is written, so a failure leaves the panel as
  // it was and never half filled.
  if (!def) return LogWarning("character data is NULL!!! CID : " + hero->cid);

  Cards::Write(labelHpValue, Number(data->HpMaxFinal()));
  Cards::Write(labelAtkValue, Number(data->m_atk_final));
  Cards::Write(labelDefValue, Number(data->m_def_final));
  Cards::Write(labelRevValue, Number(data->m_rev_final));
  Cards::Write(labelCriValue, Number(data->m_cri_plus) + "%");
  Cards::Write(labelAntiCriValue, Number(data->m_anti_cri) + "%");
  Cards::Write(labelCdrValue, Number(data->m_cdr) + "%");

  Cards::Write(labelHpPlusValue, Gain(data->m_hp_max_ds));
  Cards::Write(labelAtkPlusValue, Gain(data->m_atk_ds));
  Cards::Write(labelDefPlusValue, Gain(data->m_def_ds));
  Cards::Write(labelRevPlusValue, Gain(data->m_rev_ds));
  Cards::Write(labelCriPlusValue, GainPercent(data->m_cri_ds));
  Cards::Write(labelAntiCriPlusValue, GainPercent(data->m_anti_cri_ds));
  Cards::Write(labelCdrPlusValue, GainPercent(data->m_cdr_ds));

  Cards::Write(labelDestinyHpLV, DestinyLevel(hero->destiny_hp, hero->level));
  Cards::Write(labelDestinyAtkLV, DestinyLevel(hero->destiny_atk, hero->level));
  Cards::Write(labelDestinyDefLV, DestinyLevel(hero->destiny_def, hero->level));
  Cards::Write(labelDestinyRevLV, DestinyLevel(hero->destiny_rev, hero->level));
  Cards::Write(labelDestinyCriLV, DestinyLevel(hero->destiny_cri, hero->level));
  Cards::Write(labelDestinyAntiCriLV, DestinyLevel(hero->destiny_anti_cri, hero->level));
  Cards::Write(labelDestinyCdrLV, DestinyLevel(hero->destiny_cdr, hero->level));

  Cards::Write(labelTalentValue, std::to_string(def->talent));
}
