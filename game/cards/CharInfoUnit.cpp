/*
 * Fills one card from any of four kinds of rows. Each Refresh takes plain values such as cid,
 * rank, star and level out of its row and hands them to the same small setters; a friend is first
 * turned into a sender and goes that way. A hero of the account also gets his experience, and his
 * row is passed on to the panels for skills, bonds, values and fusion. ListUITools then dresses
 * the card by rank and element. A card needn't have all the widgets, so setters that touch one
 * directly test it first.
 */
#include "game/cards/CharInfoUnit.h"

#include "engine/formats/Text.h"
#include "engine/scenes/SceneCompletion.h"
#include "game/app/Number.h"
#include "game/battle/GameTypes.h"
#include "game/cards/Cards.h"
#include "game/cards/CharCapabilityUnit.h"
#include "game/cards/CharKarmaInfoUnit.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/cards/StarUpFusionUnit.h"
#include "game/data/ElementPowerMap.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/account.h"
#include "game/data/records/social.h"

REGISTER(CharInfoUnit)
SPARE_WIDGETS(CharInfoUnit);

// Takes channels from 0 to 255 and scales them to the 0 to 1 of Colour; the alpha left at 255
// becomes 1.
static Colour Rgb(float r, float g, float b, float a = 255) { return Colour(r, g, b, a) / 255.0f; }

void CharInfoUnit::Refresh(const Row<t_account_warehouse_char>& hero) {
  if (!hero) return;
  const auto key = Join("-", hero->cid, hero->rank);
  SetName(key, hero->level, hero->rank);
  SetLevel(hero->star, hero->level, GameDataSystem::GetCharMaxLevel(hero->rank, hero->star));
  SetStar(hero->star);
  SetStar2(hero->star, hero->rank);
  SetFightPoint(Number(FightPoint::UpdateCharFightPoint(hero->sn)));
  SetStrength(hero->strengthen);
  SetHeadTex(hero->cid);
  SetHeadNameTex(hero->cid, hero->level);
  SetExp(hero);
  SetSkill(hero);
  SetKarma(hero);
  SetCapability(hero);
  SetStarUpFusion(hero);
  SetLight(hero->rank);
  ListUITools::ResetWidgetsByChar(&object(), hero->rank, GameDataSystem::GetCharacterDef_Element(key), false);
}

void CharInfoUnit::Refresh(const Row<t_account_friends_info>& person) {
  if (!person) return;
  // The columns are turned into ints and the card is filled as for a sender, with an empty fight
  // point and without experience, skills or bonds.
  Refresh(MakeRow<t_sender_info>({.cid = person->cid,
                                  .rank = ToInt(person->rank),
                                  .star = ToInt(person->star),
                                  .level = ToInt(person->level),
                                  .strengthen = ToInt(person->strengthen)}));
}

void CharInfoUnit::Refresh(const Row<t_sender_info>& person) {
  if (!person) return;
  // The other setters aren't reached, so name, level and stars keep what they showed before.
  if (person->cid.empty()) return SetIcon("QVMZ0000");  // a shadow, for who has no leader
  const auto key = Join("-", person->cid, person->rank);
  // With level and rank left at 0 the name gets neither a level before it nor an ink.
  SetName(key);
  SetLevel(person->star, person->level, GameDataSystem::GetCharMaxLevel(person->rank, person->star));
  SetStar(person->star);
  SetFightPoint("");
  SetHeadTex(person->cid);
  SetHeadNameTex(person->cid);
  SetStrength(person->strengthen);
  ListUITools::ResetWidgetsByChar(&object(), person->rank, GameDataSystem::GetCharacterDef_Element(key), false);
}

void CharInfoUnit::Refresh(const Row<t_character_data>& hero, bool piece) {
  if (!hero) return;
  SetName(Join("-", hero->cid, hero->rank), 0, hero->rank);
  // A row of the tables has no level or stars of its own, so the card stands at level 1 of the
  // default 99 with zeros for the rest.
  SetLevel(1, 1);
  SetStar(0);
  SetStar2(0, hero->rank);
  SetFightPoint("");
  SetStrength(0);
  SetHeadTex(hero->cid);
  SetHeadNameTex(hero->cid);
  SetLight(hero->rank);
  ListUITools::ResetWidgetsByChar(&object(), hero->rank, hero->element, piece);
}

void CharInfoUnit::Refresh_SetBossElementHint(const Row<t_account_warehouse_char>& hero, int boss_element) {
  if (!hero) return;
  Refresh(hero);
  const auto def = GameDataSystem::GetCharacterDef(hero->cid);
  // Without a definition the hero counts as element 1, so the hint is still set anew and doesn't
  // stay from the hero before.
  SetBossElementHint(def ? def->element : 1, boss_element);
}

void CharInfoUnit::SetName(const std::string& key, int level, int rank) {
  const auto def = GameDataSystem::GetCharacterDef(key);
  // With no definition for the key the old name stays in the label.
  if (!m_labelName || !def) return;
  std::string text = def->c_name;
  // The flag alone isn't enough: callers that pass no level, as for senders and heroes of the
  // tables, get the bare name.
  if (m_nameMergeStrength && level > 0) {
    text = LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level) + " " + text;
  }
  // Names stand on paper, where the ranks' bright colours can't be read.
  static constexpr std::array kInks{"[4F8A3A]", "[2F6FA0]", "[7E3FA0]", "[A8671C]", "[B8402F]"};
  // Ranks 2 to 6 take the ink at rank - 2, so rank 4 gets the third, [7E3FA0]. Other ranks, among
  // them the default 0, keep the label's own colour, and the test also keeps the index inside the
  // array.
  Cards::Write(m_labelName, (rank >= 2 && rank <= 6 ? kInks[rank - 2] : "") + text);
}

void CharInfoUnit::SetLevel(int star, int level, int most) {
  // A card may have either label, both or none.
  for (const auto& label : {m_labelLevel, m_labelLevel_info}) {
    if (label) label->object().SetActive(true);
  }
  ListUITools::SetCharLevel(m_labelLevel, star, level, most);
  ListUITools::SetCharLevel_Info(m_labelLevel_info, star, level, most);
}

void CharInfoUnit::SetStar(int value) {
  Cards::Write(m_labelStrength, "+" + Number(value));
  // At 0 the label is hidden unless m_activeDefaultStar is set; the text beneath has been written
  // in either case.
  Cards::Show(m_labelStrength, value > 0 || m_activeDefaultStar);
  Cards::Write(m_upLedderValue, Number(value));
}

void CharInfoUnit::SetStar2(int value, int rank) {
  // A rank below 1 has no colour code, and the text then begins with the bold tag. With a rank, 3
  // comes out as the rank's code followed by [b]+ 3[/b].
  const auto colour = rank >= 1 ? GameDataSystem::GetCharRankColor(rank) : "";
  Cards::Write(m_labelStrength_ColorBold, colour + "[b]+ " + Number(value) + "[/b]");
  Cards::Show(m_labelStrength_ColorBold, value > 0 || m_activeDefaultStar);
}

void CharInfoUnit::SetFightPoint(const std::string& text) { Cards::Write(m_labelFightPoint, text); }
void CharInfoUnit::SetStrength(int value) { Cards::ShowStars(m_spriteStars, value); }

void CharInfoUnit::SetHeadTex(const std::string& cid) {
  // A card without the picture leaves before the lookup, so it logs no warning.
  if (!m_textureIcon) return;
  const auto name = GameDataSystem::GetCharHeadTexName(cid);
  if (name.empty()) return LogWarning("headTexName data error!");
  SetIcon(name);
}

// Picture and shadow share one texture, so the outline of the shadow fits the hero.
void CharInfoUnit::SetIcon(const std::string& texture) {
  Cards::Load(m_textureIcon, texture);
  Cards::Load(m_textureShadow, texture);
}

void CharInfoUnit::SetHeadNameTex(const std::string& cid, int level) {
  if (m_LableCharName) Cards::Write(m_LableCharName, GameDataSystem::GetCharNameColorByCidAndRank(cid, level));
}

void CharInfoUnit::SetExp(const Row<t_account_warehouse_char>& hero) {
  if (!m_exp) return;
  int exp = 0, total = 0;
  GameDataSystem::GetCharExp(Join("-", hero->cid, hero->rank), hero->level, hero->add_exp, exp, total);
  // GetCharExp fills exp and total. A total of 0 would mean a division by zero, so the bar is then
  // empty; 30 of 120 gives 0.25.
  const float part = total > 0 ? static_cast<float>(exp) / static_cast<float>(total) : 0;
  // Two things are needed for the maximum: the highest level for this hero and a full bar. At the
  // highest level with half a bar it isn't reached yet.
  m_exp->isMax = GameDataSystem::GetCharMaxLevel(hero->sn) == hero->level && part >= 1;
  m_exp->Set(part);
}

void CharInfoUnit::SetSkill(const Row<t_account_warehouse_char>& hero) {
  if (m_skillInfoUnit) m_skillInfoUnit->Refresh(hero);
}
void CharInfoUnit::SetKarma(const Row<t_account_warehouse_char>& hero) {
  if (!m_karmaInfoUnit) return;
  if (hero) return m_karmaInfoUnit->Refresh(hero);
  m_karmaInfoUnit->object().SetActive(false);
}
void CharInfoUnit::SetCapability(const Row<t_account_warehouse_char>& hero) {
  if (m_capabilityUnit) m_capabilityUnit->Refresh(hero);
}
void CharInfoUnit::SetStarUpFusion(const Row<t_account_warehouse_char>& hero) {
  if (m_starUpFusion) m_starUpFusion->Refresh(hero);
}

void CharInfoUnit::SetLight(int rank) {
  // The alpha is taken over from the widget, so a new rank changes the tint and not how strongly
  // the light shows.
  if (m_light) m_light->SetColour(Colour(Vec3(ListUITools::GetCharRankTintColor(rank)), m_light->alpha()));
}

void CharInfoUnit::SetBossElementHint(int element, int boss_element) {
  if (!m_labelElement) return;
  // Emptied first, because neither branch below writes when the elements don't affect each other,
  // and the word for an earlier boss would stay.
  m_labelElement->SetText("");
  const bool strong = ElementPowerMap::Beats(element, boss_element);
  // The question is put both ways round. If neither element beats the other, the sprite is hidden.
  const bool weak = ElementPowerMap::Beats(boss_element, element);
  if (m_spriteWeek) {
    m_spriteWeek->object().SetActive(strong || weak);
    m_spriteWeek->SetSprite(strong ? "name_pad01" : "name_pad02");
  }
  if (strong) {
    Cards::Write(m_labelElement, LanguageStringTable::GetText("COMMON_TEXT_04_STRONG_TO_BOSS"));
    m_labelElement->SetGradient(true, Rgb(246, 239, 226), Rgb(251, 238, 27));
    m_labelElement->SetOutline(Rgb(242, 139, 1));
  } else if (weak) {
    Cards::Write(m_labelElement, LanguageStringTable::GetText("COMMON_TEXT_04_WEAK_TO_BOSS"));
    // Both ends have the same colour, which flattens a gradient left over from the strong case.
    m_labelElement->SetGradient(true, Colour(1), Colour(1));
    m_labelElement->SetOutline(Rgb(0, 52, 89));
  }
}
