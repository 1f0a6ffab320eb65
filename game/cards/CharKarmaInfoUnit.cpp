/*
 * Shows a hero's bonds, one row of widgets for each. Refresh fetches the bonds of a cid, keeps
 * those of the types meant for this panel, turns their levels into CharKarmaDetail objects and
 * hands out the rows in order. Fill then writes the texts of a row and FillCells its pictures. The
 * first level speaks for the bond: its name, type and targets stand in the row, while the later
 * ones add to the sums and the lines of what comes next. GetKarmaCount and PlaceBelow go by the
 * rows that are switched on, so they belong after Refresh.
 */
#include "game/cards/CharKarmaInfoUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(CharKarmaInfoUnit)

using namespace KARMA_TYPE;

namespace {

using Theme::kGood, Theme::kPencil;

// What a bond asks for, and the line of a level that is still to come.
struct Wording {
  // These are the ends of the keys; Say puts the common beginning before them.
  const char* tip;
  const char* next = nullptr;
  const char* first = nullptr;  // what the levels of equipment bring: the first, and those above it
  const char* done = nullptr;
};
// Null for a type that isn't in the table, so callers have to test it. The pointer leads into a
// static map and stays valid.
const Wording* WordsOf(int type) {
  static const std::map<int, Wording> words{
      {CHAR, {"TIP_CHAR"}},
      {EQUIP, {"TIP_EQUIP"}},
      {ARTIFACT, {"TIP_EQUIP"}},
      {SPELL, {"TIP_SPELL_LEVEL", "TIP_SPELL_SUB"}},
      {CHAR_MAIN, {"DES_SELF_IN_TEAM"}},
      {CHAR_BACK, {"DES_SELF_IS_SUPPORT_CHAR"}},
      {CHAR_LEVEL, {"TIP_CHAR_LEVEL", "TIP_CHAR_LEVEL_SUB"}},
      {CHAR_STRENGTH, {"TIP_CHAR_STRENGTH", "TIP_CHAR_STRENGTH_SUB"}},
      {CHAR_STAR, {"TIP_CHAR_STAR", "TIP_CHAR_STAR_SUB"}},
      {WAREHOUSE_CHAR_LEVEL, {"TIP_CHAR_WAREHOUSE_LEVEL"}},
      {WAREHOUSE_CHAR_STRENGTH, {"TIP_CHAR_WAREHOUSE_STRENGTH"}},
      {WAREHOUSE_CHAR_STAR, {"TIP_CHAR_WAREHOUSE_STAR"}},
      {EQUIP_STRENGTH,
       {"TIP_EQUIP_STRENGTH", "TIP_EQUIP_STRENGTH_SUB", "TIP_EQUIP_DONE_STR", "TIP_EQUIP_STRENGTH_DONE"}},
      {EQUIP_STAR, {"TIP_EQUIP_STAR", "TIP_EQUIP_STAR_SUB", "TIP_EQUIP_DONE_STAR", "TIP_EQUIP_STAR_DONE"}},
      {ARTIFACT_STRENGTH,
       {"TIP_ARTIFACT_STRENGTH", "TIP_ARTIFACT_STRENGTH_SUB", "TIP_EQUIP_DONE_STR", "TIP_EQUIP_STRENGTH_DONE"}},
  };
  const auto found = words.find(type);
  return found == words.end() ? nullptr : &found->second;
}
template <class... Values> std::string Say(const char* key, const Values&... values) {
  // TIP_FULL is looked up as UI_KARMA_ACHIEVED_TIP_FULL, for example.
  return StringTable::GetStringByKey(std::string("UI_KARMA_ACHIEVED_") + key, values...);
}

bool IsPercent(int effect) {
  using namespace ITEM_EFFECT;
  static const std::set<int> effects{HP_P, ATK_P, DEF_P, REV_P, CRI, CDR, ANTI_CRI, DMG_P, BE_DMG_P, HEAL_P, BE_HEAL_P};
  return effects.contains(effect);
}
// Empty for an effect without a text. NextOf and FillCells then leave out its line.
std::string NameOf(int effect) {
  const auto key = Lookup(EquipDesLabel::m_DesDict, effect);
  return key.empty() ? "" : StringTable::GetStringByKey(key);
}
std::string AmountOf(int effect, int value) {
  // Percentages are kept in hundredths: 1250 is written as 12.5% and 1200 as 12%, while other
  // effects are plain numbers.
  return IsPercent(effect) ? StringUtility::StringFormat("{0:0.##}%", value * 0.01f) : Number(value);
}

bool OfAllHeroes(int type) {
  return type == WAREHOUSE_CHAR_LEVEL || type == WAREHOUSE_CHAR_STRENGTH || type == WAREHOUSE_CHAR_STAR;
}

void Write(const Ref<SceneObject>& cell, const char* name, const std::string& text) {
  // A cell without a child of this name is passed over silently, so the names must match those in
  // the scene.
  if (const auto label = UITools::GetComponentInChild<UILabel>(cell, name)) label->SetText(text);
}
void Fade(const Ref<SceneObject>& cell, const char* name, float alpha) {
  if (const auto widget = UITools::GetComponentInChild<UIWidget>(cell, name)) widget->SetAlpha(alpha);
}

// What all levels that hold have brought, each kind of value once. The first level's counts in any case.
std::string EarnedBy(const std::vector<CharKarmaDetail>& levels) {
  OrderedMap<int, int> sums;
  for (const auto& level : levels) {
    // The first level is known by its address. If three levels bring 100, 50 and 50 of the same
    // effect and just the second holds, the sum is 150.
    if (&level == &levels.front() || level.achieved) sums[level.plusType] += level.plusValue;
  }
  std::string text;
  for (const auto& [effect, sum] : sums) text += NameOf(effect) + " +" + AmountOf(effect, sum) + " ";
  return text;
}

// The next two levels that do not hold.
std::string NextOf(const std::vector<CharKarmaDetail>& levels) {
  std::string text;
  int lines = 0;
  // Begins with the second level, as the tip in Fill deals with the first.
  for (std::size_t i = 1; i < levels.size() && lines < 2; ++i) {
    const auto& level = levels[i];
    if (level.achieved) continue;
    // Counted before the wording is looked up, so a level without a text still takes one of the
    // two places.
    ++lines;
    const auto* words = WordsOf(level.type);
    const auto name = NameOf(level.plusType);
    if (!words || !words->next || name.empty()) continue;
    text += Say(words->next, level.required, name, AmountOf(level.plusType, level.plusValue)) + "\n";
  }
  return text;
}

}  // namespace

void CharKarmaInfoUnit::Refresh(const Row<t_account_warehouse_char>& hero) { Refresh(hero->cid, hero); }
// Without a row of the account no level is achieved, so the bonds are shown as still to be
// reached.
void CharKarmaInfoUnit::Refresh_Info(const Row<t_character_data>& hero) { Refresh(hero->cid, nullptr); }

void CharKarmaInfoUnit::Refresh(const std::string& cid, const Row<t_account_warehouse_char>& hero) {
  List<List<Row<t_karma_data>>> bonds;
  GameDataSystem::TryGetKarmaByChar(cid, bonds);
  std::size_t used = 0;
  for (const auto& bond : bonds) {
    // The test for an empty bond must come before bond[0] is read. Once the rows are used up,
    // further bonds are left out.
    if (bond.empty() || used == karmas.size()) continue;
    if (std::ranges::find(show_karma_types, bond[0]->target_type) == show_karma_types.end()) continue;
    std::vector<CharKarmaDetail> levels;
    for (const auto& level : bond) levels.emplace_back(*level, hero);
    const auto& row = karmas[used++];
    row.root->SetActive(true);
    Fill(row, levels);
  }
  // Carries on from the first row that wasn't filled, or bonds of an earlier hero would remain in
  // view.
  for (; used < karmas.size(); ++used) karmas[used].root->SetActive(false);
}

int CharKarmaInfoUnit::GetKarmaCount() const {
  return static_cast<int>(std::ranges::count_if(karmas, [](auto& row) { return row.root && row.root->activeSelf(); }));
}

// The layout leaves room for three rows.
void CharKarmaInfoUnit::PlaceBelow(const Ref<CharKarmaInfoUnit>& other) {
  constexpr float kRow = 128;
  // With one row in use above, two are free and this panel moves by 2 * 128 = 256; with three in
  // use it gets the other's position unchanged. The position is a local one, so this fits panels
  // under the same parent.
  const auto rows = static_cast<float>(3 - other->GetKarmaCount());
  object().SetLocalPosition(other->object().localPosition() + Vec3(0, rows * kRow, 0));
}

void CharKarmaInfoUnit::Fill(const UIKarma& row, const std::vector<CharKarmaDetail>& levels) {
  // There is at least one level here, because Refresh passes over empty bonds.
  const auto& first = levels.front();
  row.labelName->SetText(first.name);
  row.spriteKarmaIcon->SetSprite(first.achieved ? "karma_light" : "karma_dark");
  row.labelPlus->SetText(EarnedBy(levels));
  row.labelPlus->SetColour(first.achieved ? kGood : kPencil);

  const auto holds = std::ranges::count(levels, true, &CharKarmaDetail::achieved);
  const auto* words = WordsOf(first.type);
  std::string missing;
  // If all levels hold, the full text is shown; if none does, the tip for the first. In between
  // the text stays empty, and labelDesMulti names the next levels instead.
  if (holds == std::ssize(levels)) {
    missing = Say("TIP_FULL");
  } else if (holds == 0 && words) {
    missing = Say(words->tip, first.required);
  }
  const bool at_bottom = OfAllHeroes(first.type) && first.targets.size() > 3;
  // Both labels are written each time, so the one not in use is cleared of its former text.
  row.labelDes->SetText(at_bottom ? "" : missing);
  row.labelDesBottom->SetText(at_bottom ? missing : "");
  row.labelDesMulti->SetText(missing.empty() ? NextOf(levels) : "");
  FillCells(row, levels);
}

void CharKarmaInfoUnit::FillCells(const UIKarma& row, const std::vector<CharKarmaDetail>& levels) {
  const auto& first = levels.front();
  // What a piece of equipment brings at each level, for whoever asks about it.
  std::string earned;
  const auto* words = WordsOf(first.type);
  for (const auto& level : levels) {
    const auto name = NameOf(level.plusType);
    // An entry with done must have first as well, since the line below uses it without a test of
    // its own.
    if (!words || !words->done || name.empty()) continue;
    earned += Say(&level == &first ? words->first : words->done, level.required, name,
                  AmountOf(level.plusType, level.plusValue)) +
              "\n";
  }
  // For these types each target brings its own level; for the others the level of the first target
  // goes for all cells.
  const bool own_level = first.type == CHAR || OfAllHeroes(first.type);
  const std::set<int> without_level{CHAR_STRENGTH, CHAR_STAR, WAREHOUSE_CHAR_STRENGTH, WAREHOUSE_CHAR_STAR};

  const auto cells = row.root->GetComponentsInChildren<ItemInfoUnit>();
  for (std::size_t i = 0; i < cells.size(); ++i) {
    auto& cell = cells[i]->object();
    cell.SetActive(i < first.targets.size());
    // Has to stay before the targets are read: if there are none, each cell leaves here and
    // targets[0] isn't touched.
    if (i >= first.targets.size()) continue;
    Vec3 place = cell.localPosition();
    // With the default of -85 the cells stand at 0, -85, -170 and so on; height and depth stay as
    // they are.
    place.x = static_cast<float>(i) * offset_condition;
    cell.SetLocalPosition(place);

    const auto& target = first.targets[i];
    int level = own_level ? target.level : first.targets[0].level;
    if (target.hero) {
      cells[i]->Refresh(target.hero, 1);
      // A hero the account doesn't have shows no level, and neither do bonds about strengthen or
      // star. The 0 empties the label below.
      if (!target.exist || without_level.contains(first.type)) level = 0;
    } else {
      cells[i]->Refresh(target.item, earned, 1);
    }
    // This sprite lies over the cell at half strength until the target is met, and then vanishes.
    Fade(&cell, "Sprite - Achieved", target.achieved ? 0 : 0.5f);
    Fade(&cell, "Sprite - Exist", target.exist ? 1 : 0);
    Write(&cell, "Label - LV",
          level > 0 ? LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level) : "");
    const bool is_skill = target.item && target.item->item_type == ITEM_TYPE::SPELL;
    // Written for heroes and equipment too, since a cell may have shown a skill before.
    Fade(&cell, "Sprite - SkillBG", is_skill ? 1 : 0);
    if (is_skill) {
      CharSkillInfoUnit::SetBackColour(UITools::GetComponentInChild<UISprite>(&cell, "Sprite - SkillBG"),
                                       target.item->id_tag);
    }
  }
}
